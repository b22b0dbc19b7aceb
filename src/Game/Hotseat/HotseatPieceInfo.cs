using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>
/// Small cards that rise beside a piece while somebody points at it, one for each thing that is special about it. A click on one shows it
/// in full.
/// </summary>
public sealed partial class HotseatPieceInfo : Component
{
    private const float Rise = 0.32f, Stagger = 0.055f, Linger = 0.35f, Small = 0.5f, Gap = 8, Margin = 12;

    private static readonly Vector2 CardSize = new Vector2(146, 192) * Small;

    private readonly List<(Rect Card, Vector2 Place)> _cards = [];
    private GameController _game = null!;
    private Canvas _canvas = null!;
    private Figure? _target, _next, _shown;
    private Vector2 _from;
    private float _age, _left;

    public static HotseatPieceInfo Create(GameController game)
    {
        var canvas = Widgets.AddCanvas("Piece cards", 22);
        return canvas.Node.Add(new HotseatPieceInfo { _game = game, _canvas = canvas });
    }

    /// <summary>Null hides the cards at once. Another piece has to wait: the pointer crosses some on its way to a card.</summary>
    public void Inspect(Figure? figure)
    {
        if (figure == null || _cards.Count == 0) (_target, _next, _left) = (figure, null, 0);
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
        if (_target != _shown) Show(_target);
        _age += HotseatMatch.FrameTime;
        for (var i = 0; i < _cards.Count; i++)
        {
            var risen = Math.Clamp((_age - Stagger * i) / Rise, 0, 1);
            var (card, rest) = _cards[i];
            card.AnchoredPosition = Vector2.Lerp(_from, rest, Ease.OutBack(risen));
            card.Node.LocalScale = new Vector2(Small * (0.25f + 0.75f * Ease.OutCubic(risen)));
        }
    }

    private bool IsPointedAt => !Inputs.IsGamepadMode() && _cards.Exists(entry => entry.Card.ContainsScreen(Pointer.Position));

    private void Show(Figure? figure)
    {
        foreach (var (card, _) in _cards) card.Node.Destroy();
        _cards.Clear();
        (_shown, _age) = (figure, 0);
        if (figure == null) return;

        var types = HotseatPieceCards.For(_game, figure);
        var board = _game.boardRenderer;
        Vector2 OnCanvas(Vector2 world) => _canvas.Rect.FromScreen(Camera.Main!.WorldToScreen(world));
        var cell = OnCanvas(Vector2.UnitX).X - OnCanvas(Vector2.Zero).X;
        _from = OnCanvas(board.GetCellCenter(figure.position));
        // Above the piece, or below it where the screen ends; in a narrow window the shop lies above the board.
        var height = cell / 2 + CardSize.Y / 2 + Gap;
        var top = MobileViewport.IsNarrow ? OnCanvas(board.Node.Position2).Y + (board.height / 2f + 0.5f) * cell : _canvas.Size.Y / 2 - Margin;
        var y = _from.Y + height + CardSize.Y / 2 <= top ? _from.Y + height : _from.Y - height;
        var step = CardSize.X + Gap;
        // Over the board only: the shop lies beside it.
        var (center, reach) = (OnCanvas(board.Node.Position2).X, MathF.Max(0, (board.width * cell - types.Count * step) / 2));
        var middle = Math.Clamp(_from.X, center - reach, center + reach);
        for (var i = 0; i < types.Count; i++)
        {
            var card = Card.Of(types[i]);
            var picture = CardPicture.Create(Node, card);
            picture.Pin(Alignment.Center, size: 2 * CardSize);
            picture.Node.Get<Image>()!.TakesHits = true;
            var button = picture.Node.Add<Button>();
            (button.Colors, button.Navigable) = (null, false);
            button.Clicked += () => HotseatCardDetail.Show(card).Forget();
            _cards.Add((picture, new Vector2(MathF.Round(middle + (i - (types.Count - 1) / 2f) * step), MathF.Round(y))));
        }
    }
}
