using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>Celebrates something found: the table darkens, rays burst out, and the thing grows out of them under its name.</summary>
public sealed partial class CelebrationPopup : Component
{
    private const string LockId = "Celebration";
    private const float FadeSeconds = 0.2f, RaysSeconds = 0.25f, RaysOvershoot = 1.2f, GrowSeconds = 0.2f, TitleDelay = 0.1f, TurnSeconds = 24;
    private static readonly Vector2[] SparklePlaces = [new(-150, 90), new(130, 120), new(170, -30), new(-180, -50), new(-70, 150), new(90, -130)];

    private readonly List<Image> _sparkles = [];
    private Group _all = null!;
    private Image _rays = null!;
    private Image _item = null!;
    private Label _title = null!;
    private Sprite[] _sparkle = null!;
    private bool _hiding;

    public bool IsVisible { get; private set; }

    public static CelebrationPopup Create()
    {
        var canvas = Widgets.AddCanvas("Celebration", 110);
        canvas.Node.Active = false;
        return canvas.Node.Add<CelebrationPopup>();
    }

    protected override void OnCreated()
    {
        _all = Node.AddRect("Content").Node.Add<Group>();
        var content = _all.Node;
        var veil = content.AddImage("Veil", color: new Color(0.03f, 0.02f, 0.05f, 0.8f));
        veil.Node.Add(new Button { Colors = null }).Clicked += () => Hide(false).Forget();
        _rays = content.AddImage("Rays", Resources.Sprite("UI/Celebration/Rays"));
        _rays.Node.Add(new Spin { secondsPerRotation = TurnSeconds });
        _item = content.AddImage("Item", Resources.Sprite("UI/Presents/keyring"));
        _sparkle = SheetRun.FramesOf("UI/Celebration/Sparkle", 9);
        foreach (var place in SparklePlaces)
        {
            var sparkle = content.AddImage("Sparkle", _sparkle[0]);
            sparkle.Rect.Pin(Alignment.Center, place);
            _sparkles.Add(sparkle);
        }
        _title = content.AddLabel("Title", "", 30, heading: true);
        _title.Rect.Pin(Alignment.Center, new Vector2(0, -272), new Vector2(1000, 60));
        var wayOn = content.AddLabel("Way on", "", 20);
        wayOn.Rect.Pin(Alignment.Bottom, new Vector2(0, 24), new Vector2(600, 24));
        wayOn.Color = CourtTheme.Aside;
        wayOn.Node.Add(new WayOnHint { Key = MobilePlatform.Active ? "cta_close" : "tutorial_dismiss" });
        foreach (var image in content.GetAllInChildren<Image>(inactive: true)) image.TakesHits = image == veil;
    }

    /// <summary>As with every page over the table, nobody dances behind it.</summary>
    protected override void OnEnabled() => Interactions.Hold(LockId);

    protected override void OnDisabled() => Interactions.Release(LockId);

    protected override void OnUpdate()
    {
        for (var i = 0; i < _sparkles.Count; i++) _sparkles[i].Sprite = _sparkle[(int)(Clocks.Game.Seconds * 10 + i * 3) % _sparkle.Length];
    }

    /// <summary>Ends when everything is shown.</summary>
    public async Task Celebrate(string titleKey, Sprite icon)
    {
        if (Cheats.skipCelebrationPopups) return;
        Node.Active = true;
        _title.Says(() => Localization.GetString(titleKey));
        (_item.Sprite, _all.Opacity) = (icon, 0);
        _rays.Node.LocalScale = _item.Node.LocalScale = Vector2.Zero;
        ShowTitle(0);
        ShowSparkles(false);
        await Play(FadeSeconds, share => _all.Opacity = share);
        await Play(RaysSeconds * 0.6f, share => _rays.Node.LocalScale = new Vector2(RaysOvershoot * share));
        await Play(RaysSeconds * 0.4f, share => _rays.Node.LocalScale = new Vector2(RaysOvershoot + (1 - RaysOvershoot) * share));
        ShowSparkles(true);
        await Wait.Seconds(TitleDelay, Lifetime, Clocks.Unscaled);
        await Play(GrowSeconds, share =>
        {
            _item.Node.LocalScale = new Vector2(2 * share);
            ShowTitle(share);
        });
        IsVisible = true;
    }

    private void ShowTitle(float share)
    {
        _title.Node.LocalScale = new Vector2(share);
        _title.Color = _title.Color with { A = share };
    }

    private void ShowSparkles(bool shown)
    {
        foreach (var sparkle in _sparkles) sparkle.Enabled = shown;
    }

    /// <summary>Also waits for what is only just appearing.</summary>
    public async Task WaitForHide()
    {
        while (Node.Active) await Wait.NextFrame(Lifetime);
    }

    /// <param name="forceWaitForCompletion">Whether to wait when it is already on its way out.</param>
    public async Task Hide(bool forceWaitForCompletion)
    {
        if (!IsVisible) return;
        if (_hiding)
        {
            if (forceWaitForCompletion) await WaitForHide();
            return;
        }
        _hiding = true;
        ShowSparkles(false);
        await Play(FadeSeconds, share => _item.Node.LocalScale = new Vector2(2 * (1 - share)));
        await Play(FadeSeconds, share =>
        {
            _rays.Node.LocalScale = new Vector2(1 - share);
            ShowTitle(1 - share);
        });
        await Play(FadeSeconds, share => _all.Opacity = 1 - share);
        (IsVisible, _hiding, Node.Active) = (false, false, false);
    }

    private ValueTask Play(float seconds, Action<float> apply) => Wait.For(Tween.Run(seconds, apply, owner: Node), Lifetime);
}
