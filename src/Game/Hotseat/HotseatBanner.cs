using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>The ribbon across the board that says whose turn it is, or what has happened. It stays until whoever raised it settles it.</summary>
public sealed partial class HotseatBanner : Component
{
    private const float Height = 150, EnterTime = 0.38f, LeaveTime = 0.26f, Travel = 260, EmblemSize = 104, PhoneEmblem = 78, Gap = 22, LineHeight = 24;

    private BoardRenderer _board = null!;
    private Canvas _canvas = null!;
    private Rect _ribbon = null!, _band = null!, _content = null!, _glint = null!;
    private Group _ribbonGroup = null!, _contentGroup = null!;
    private Image _emblem = null!;
    private Label _title = null!, _detail = null!;
    private float _entering = -1, _leaving = -1;
    private int _direction = 1;
    private int _notices;

    public static HotseatBanner Create(BoardRenderer board)
    {
        var canvas = Widgets.AddCanvas("Hot-seat turn", 120);
        return canvas.Node.Add(new HotseatBanner { _board = board, _canvas = canvas });
    }

    protected override void OnCreated()
    {
        _ribbon = Node.AddRect("Turn ribbon");
        (_ribbon.AnchorMin, _ribbon.AnchorMax, _ribbon.SizeDelta) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f), new Vector2(0, Height));
        _ribbonGroup = _ribbon.Add(new Group { TakesHits = false, Opacity = 0 });

        _band = _ribbon.Node.AddImage("Band", color: CourtTheme.Ink.WithAlpha(0.93f)).Rect;
        _band.Add(new Mask());
        foreach (var (edge, inset, thickness, opacity) in new[] { (1, 0, 4, 1f), (0, 0, 4, 1f), (1, -8, 2, 0.45f), (0, 8, 2, 0.45f) })
        {
            var rule = _band.Node.AddImage("Rule", color: CourtTheme.Brass.WithAlpha(opacity)).Rect;
            (rule.AnchorMin, rule.AnchorMax, rule.Pivot) = (new Vector2(0, edge), new Vector2(1, edge), new Vector2(0.5f, edge));
            (rule.SizeDelta, rule.AnchoredPosition) = (new Vector2(0, thickness), new Vector2(0, inset));
        }
        _glint = _band.Node.AddImage("Glint", color: CourtTheme.Paper.WithAlpha(0.16f)).Rect.Pin(Alignment.Center, size: new Vector2(46, Height * 1.4f));
        _glint.Node.LocalRotation = -16;

        _content = _ribbon.Node.AddRect("Turn content");
        _contentGroup = _content.Add(new Group { TakesHits = false });
        _emblem = _content.Node.AddImage("Emblem");
        _emblem.KeepsAspect = true;
        _title = _content.Node.AddLabel("Title", "", 60, heading: true, Alignment.Left);
        _detail = _content.Node.AddLabel("Detail", "", 20, alignment: Alignment.TopLeft);
        (_detail.Color, _detail.CharacterSpacing) = (CourtTheme.Brass, 3);
        _title.Wraps = false;
        Localization.Follow(this, Arrange);
    }

    /// <summary>Whose turn begins, and what they play.</summary>
    public int Announce(int player, bool hero)
    {
        var versus = HotseatMatch.Current is { mode: HotseatMode.Versus };
        var role = versus ? hero ? "hotseat_versus_role_white" : "hotseat_versus_role_black" : hero ? "hotseat_role_hero" : "hotseat_role_commander";
        var piece = versus || hero ? FigureType.King : FigureType.Knight;
        return Notice(() => HotseatMatch.PlayerName(player), () => Localization.GetString(role), Assets.Figure(piece, hero ? PlayerSide.White : PlayerSide.Black), hero ? 1 : -1);
    }

    /// <param name="from">1 comes from the left, −1 from the right.</param>
    /// <returns>What <see cref="Settle"/> wants to know.</returns>
    public int Notice(Func<string> title, Func<string> detail, Sprite emblem, int from)
    {
        _title.Says(() => Localization.ToUpper(title()));
        _detail.Says(() => Localization.ToUpper(detail()));
        (_emblem.Sprite, _direction) = (emblem, from);
        Arrange();
        (_entering, _leaving) = (0, -1);
        Animate();
        return ++_notices;
    }

    /// <summary>Lets the ribbon go, unless it says something newer by now.</summary>
    public void Settle(int notice)
    {
        if (notice == _notices && _entering >= 0 && _leaving < 0) _leaving = 0;
    }

    /// <summary>Lets the ribbon go, whatever it says.</summary>
    public void Settle() => Settle(_notices);

    private void Arrange()
    {
        var narrow = MobileViewport.IsNarrow;
        var emblem = narrow ? PhoneEmblem : EmblemSize;
        (_title.FontSize, _title.MinimumSize) = narrow ? (28, 14) : (60, (float?)null);
        var words = 2 * MathF.Ceiling(MathF.Max(_title.PreferredSize.X, _detail.PreferredSize.X) / 2);
        if (narrow) words = MathF.Min(words, _canvas.Size.X - emblem - Gap - 16);
        var left = -(emblem + Gap + words) / 2;
        _content.Pin(Alignment.Center, size: new Vector2(-2 * left, Height));
        _emblem.Rect.Pin(Alignment.Left, new Vector2(0, 4), new Vector2(emblem));
        // On a phone a sentence takes two lines, or three, for which the title makes room.
        _detail.Wraps = narrow;
        var height = narrow ? _detail.Block.Measure(words).Y : LineHeight;
        var lift = MathF.Max(0, height - 2 * LineHeight);
        _title.Rect.Pin(Alignment.Left, new Vector2(emblem + Gap, 16 + lift), new Vector2(words, 70));
        _detail.Rect.Pin(Alignment.Left, new Vector2(emblem + Gap, lift - height / 2 - (narrow ? 10 : 26)), new Vector2(words, height));
    }

    protected override void OnLateUpdate()
    {
        if (_entering < 0) return;
        _entering += HotseatMatch.FrameTime;
        if (_leaving >= 0) _leaving += HotseatMatch.FrameTime;
        Animate();
    }

    private void Animate()
    {
        static float Share(float seconds, float from, float length) => Math.Clamp((seconds - from) / length, 0, 1);

        var leaving = _leaving < 0 ? 0 : Share(_leaving, 0, LeaveTime);
        var gone = Ease.InCubic(leaving);
        var center = Camera.Main is { } camera ? _canvas.Rect.FromScreen(camera.WorldToScreen(_board.Node.Position2)) : Vector2.Zero;
        _ribbon.AnchoredPosition = new Vector2(0, MathF.Round(center.Y));
        _ribbonGroup.Opacity = Share(_entering, 0, EnterTime / 4) * (1 - leaving);
        _band.Node.LocalScale = new Vector2(1, MathF.Max(0, Ease.OutBack(Share(_entering, 0, EnterTime / 1.25f)) * (1 - gone)));

        var way = Travel * _direction * (gone - 1 + Ease.OutCubic(Share(_entering, 0.06f, 0.32f)));
        // Where the board stands at the window's side, the words keep inside.
        var room = MathF.Max(0, (_canvas.Size.X - _content.Width) / 2 - 8);
        _content.AnchoredPosition = new Vector2(MathF.Round(Math.Clamp(center.X, -room, room) + way), 0);
        _contentGroup.Opacity = Share(_entering, 0.04f, 0.2f) * (1 - leaving);
        _emblem.Node.LocalScale = new Vector2(Ease.OutBack(Share(_entering, 0.1f, 0.3f)));

        var sweep = Share(_entering, 0.14f, 0.5f);
        _glint.Node.Active = sweep is > 0 and < 1;
        _glint.AnchoredPosition = new Vector2(_direction * _band.Width * (1.2f * Ease.OutCubic(sweep) - 0.6f), 0);
        if (leaving >= 1) (_entering, _leaving) = (-1, -1);
    }
}
