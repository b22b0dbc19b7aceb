using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>
/// Small cards that fan out beside a piece while somebody points at it, one for each thing that is special about it. A click on one shows
/// it in full.
/// </summary>
public sealed partial class HotseatPieceInfo : Component
{
    private const float Rise = 0.32f, Stagger = 0.055f, Fall = 0.14f, Linger = 0.35f, Small = 0.5f, Gap = 8, Margin = 12;
    private const float Fan = -5, Arch = 0.04f, Bob = 0.035f, Sway = 1.5f, GlowWidth = 9;

    private static readonly Vector2 CardSize = new Vector2(146, 192) * Small;

    private readonly List<Floating> _cards = [];
    private GameController _game = null!;
    private Canvas _canvas = null!;
    private Figure? _target, _next, _shown;
    private Vector2 _from;
    private float _age, _left;

    /// <summary>Seconds since the cards began to fall back into their piece; negative while they are up.</summary>
    private float _leaving = -1;

    private sealed record Floating(Rect Card, Group Fade, Image Glow, Vector2 Rest, float Angle);

    public static HotseatPieceInfo Create(GameController game)
    {
        var canvas = Widgets.AddCanvas("Piece cards", 22);
        return canvas.Node.Add(new HotseatPieceInfo { _game = game, _canvas = canvas });
    }

    /// <summary>Null hides the cards at once. Another piece has to wait: the pointer crosses some on its way to a card.</summary>
    public void Inspect(Figure? figure)
    {
        if (figure == null || _cards.Count == 0 || _leaving >= 0) (_target, _next, _left) = (figure, null, 0);
        else (_next, _left) = figure == _target ? (null, 0) : (figure, Linger);
    }

    /// <summary>They stay for a moment, so that the pointer can reach them.</summary>
    public void HoverEnded(Figure figure)
    {
        if (figure == _next) _next = null;
        if (figure == _target || _next == null) _left = Linger;
    }

    protected override void OnLateUpdate()
    {
        if (_target == null && _shown == null) return;
        if (_left > 0 && !IsPointedAt && (_left -= HotseatMatch.FrameTime) <= 0) (_target, _next) = (_next, null);
        if (_target != null && !_game.CanExplainPiece(_target)) _target = null;
        _age += HotseatMatch.FrameTime;
        if (_leaving >= 0) _leaving += HotseatMatch.FrameTime;
        if (_target == null && _leaving < 0) _leaving = 0;
        // Also anew when the window takes another shape.
        if (_target != null && (_target != _shown || _leaving >= 0 || _from != PlaceOf(_target))) Show(_target);
        else if (_leaving >= Fall) Show(null);
        for (var i = 0; i < _cards.Count; i++) Pose(_cards[i], i);
    }

    private void Pose(Floating card, int i)
    {
        var falls = _leaving >= 0;
        var up = falls ? 1 - _leaving / Fall : Math.Clamp((_age - Stagger * i) / Rise, 0, 1);
        var way = falls ? Ease.OutCubic(up) : Ease.OutBack(up);
        var bob = new Vector2(0, Bob * CardSize.Y * MathF.Sin(1.3f * i + 2.1f * _age));
        card.Card.AnchoredPosition = Vector2.Lerp(_from, card.Rest + bob, way);
        card.Card.Node.LocalScale = new Vector2(Small * (0.25f + 0.75f * way));
        card.Card.Node.LocalRotation = Math.Clamp(way, 0, 1) * card.Angle + Sway * MathF.Sin(1.6f * _age + i);
        card.Fade.Opacity = Math.Clamp(2.5f * up, 0, 1);
        card.Glow.Color = Color.White.WithAlpha(Math.Clamp(1.5f * up, 0, 1) * (0.65f + 0.25f * MathF.Sin(3 * _age + i)));
        // On its way it covers the piece, which somebody may be about to take.
        card.Fade.TakesHits = up >= 1 && !falls;
    }

    private bool IsPointedAt => !Inputs.IsGamepadMode() && _cards.Exists(entry => entry.Card.ContainsScreen(Pointer.Position));

    private Vector2 OnCanvas(Vector2 world) => _canvas.Rect.FromScreen(Camera.Main!.WorldToScreen(world));

    private Vector2 PlaceOf(Figure figure) => OnCanvas(_game.boardRenderer.GetCellCenter(figure.position));

    private void Show(Figure? figure)
    {
        foreach (var entry in _cards) entry.Card.Node.Destroy();
        _cards.Clear();
        (_shown, _age, _leaving) = (figure, 0, -1);
        if (figure == null) return;

        var types = HotseatPieceCards.For(_game, figure);
        var board = _game.boardRenderer;
        var cell = OnCanvas(Vector2.UnitX).X - OnCanvas(Vector2.Zero).X;
        _from = PlaceOf(figure);
        // Above the piece, or below it where the screen ends; in a narrow window the shop lies above the board.
        var height = cell / 2 + CardSize.Y / 2 + Gap;
        var top = MobileViewport.IsNarrow ? OnCanvas(board.Node.Position2).Y + (board.height / 2f + 0.5f) * cell : _canvas.Size.Y / 2 - Margin;
        var y = _from.Y + height + CardSize.Y / 2 <= top ? _from.Y + height : _from.Y - height;
        // Over the board only, since the shop lies beside it. Where that is narrow, they overlap.
        var room = board.width * cell;
        var step = MathF.Min(CardSize.X + Gap, (room - CardSize.X) / Math.Max(1, types.Count - 1));
        var (center, reach) = (OnCanvas(board.Node.Position2).X, MathF.Max(0, (room - types.Count * step) / 2));
        var middle = Math.Clamp(_from.X, center - reach, center + reach);
        for (var i = 0; i < types.Count; i++)
        {
            var aside = i - (types.Count - 1) / 2f;
            _cards.Add(Add(figure, Card.Of(types[i]), new Vector2(MathF.Round(middle + aside * step), MathF.Round(y - Arch * aside * aside * CardSize.Y)), Fan * aside));
        }
    }

    private Floating Add(Figure figure, Card card, Vector2 rest, float angle)
    {
        var root = Node.AddRect($"Floating {card.type}").Pin(Alignment.Center, size: CardSize / Small);
        // As in a hand, the left card lies in front.
        root.Node.SiblingIndex = 0;
        var glow = root.Node.AddImage("Light", HotseatPlate.Load("CardGlow"));
        (glow.Kind, glow.TakesHits) = (ImageKind.Sliced, false);
        glow.Rect.Fill(new Edges(-2 * GlowWidth));
        var picture = CardPicture.Create(root.Node, card);
        picture.Node.Get<Image>()!.TakesHits = true;
        var button = picture.Node.Add<Button>();
        (button.Colors, button.Navigable) = (null, false);
        // What works on enemies, too, may be the reader's own doing, if they have cards at all.
        var mayBeTheReaders = CardTypes.Vicious(card.type) && _game.BattleRules.IsHero(_game.ControlledSide);
        int? owner = mayBeTheReaders || figure.side == PlayerSide.Corrupted ? null : _game.PlayerOf(figure.side);
        button.Clicked += () => HotseatCardDetail.Show(card, root, owner).Forget();
        return new Floating(root, root.Add(new Group()), glow, rest, angle);
    }
}
