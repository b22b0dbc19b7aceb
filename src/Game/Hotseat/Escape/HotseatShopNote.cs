using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>Says above an Escape's shop whose money is being spent. Disposing of it takes it away.</summary>
public sealed partial class HotseatShopNote : Component, IDisposable
{
    private const float Height = 64, TextLeft = 52;

    private HotseatMatch _match = null!;
    private Group _fade = null!;
    private Rect _plate = null!;
    private float _age, _scale;

    public static HotseatShopNote Show(HotseatMatch match) => Widgets.AddCanvas("Hot-seat shop note", 110).Node.Add(new HotseatShopNote { _match = match });

    protected override void OnCreated()
    {
        _fade = Node.Add(new Group { Opacity = 0, TakesHits = false });
        _plate = Node.AddPanel("Leader's shop").Rect.Pin(Alignment.TopLeft, new Vector2(16, -12), new Vector2(0, Height));
        var king = _plate.Node.AddImage("Leader", Assets.Figure(FigureType.King, PlayerSide.White));
        king.KeepsAspect = true;
        king.Rect.Pin(Alignment.Left, new Vector2(10, 0), new Vector2(32, 40));
        Add("Title", "hotseat_shop_title", 20, CourtTheme.Paper, 8);
        Add("Detail", "hotseat_shop_detail", 20, CourtTheme.Muted, 32);
    }

    private void Add(string name, string key, float size, Color color, float y)
    {
        var label = _plate.Node.AddLabel(name, "", size, alignment: Alignment.Left);
        (label.Color, label.Wraps) = (color, false);
        label.Rect.Top(TextLeft, y, 0, 24);
        label.Says(() => string.Format(Localization.GetString(key), HotseatMatch.PlayerName(_match.Hero)));
        Localization.Follow(label, () => _scale = 0);
    }

    /// <summary>As wide as its words, which depends on the window's scale, too.</summary>
    private void Fit()
    {
        var scale = Canvas.Of(Node)!.PixelsPerUnit;
        if (_scale == scale || _isNarrow || MobileViewport.IsNarrow) return;
        _scale = scale;
        var widest = 0f;
        foreach (var name in (string[])["Title", "Detail"])
        {
            var label = _plate.Node.Find(name)!.Get<Label>()!;
            label.Rect.Width = 2 * MathF.Ceiling(label.PreferredSize.X / 2);
            widest = MathF.Max(widest, label.Rect.Width);
        }
        _plate.Width = TextLeft + widest + 16;
    }

    protected override void OnLateUpdate()
    {
        Fit();
        _age += HotseatMatch.FrameTime;
        _fade.Opacity = Math.Clamp((_age - 0.2f) / 0.3f, 0, 1);
        _plate.Node.LocalScale = new Vector2(0.94f + 0.06f * Ease.OutBack(Math.Clamp((_age - 0.2f) / 0.35f, 0, 1)));
    }

    public void Dispose()
    {
        if (this.Exists()) Node.Destroy();
    }
}
