using System.Numerics;
using Engine;

namespace Game.Replay;

/// <summary>
/// A card on the verdict's page that shows the last blow and plays the film of the battle. It lies below the buttons, or between them and the
/// board, or beside the board where it hides the fewest pieces.
/// </summary>
public sealed class MomentCard : Component
{
    private const float Appear = 1.1f, FadeIn = 0.4f, Tilt = -6, Gap = 10, SideMargin = 4;
    private const float MinHeight = 92, MaxHeight = 168, HiddenSquares = 3.5f;

    /// <summary>Of a card that is tilted, for one point of its height.</summary>
    private const float TiltedWidth = 0.9104342f, TiltedHeight = 1.079226f;

    private static readonly Vector2 Size = new(188, 232);
    private static readonly Color CardInk = Color.Hex("3A2C28");

    private GameController _game = null!;
    private VictoryMoment? _moment;
    private Rect _card = null!;
    private Group _fade = null!;
    private Image _picture = null!;
    private Image _fallback = null!;
    private Image _play = null!;
    private Label _ribbon = null!;
    private float _age;
    private Vector2 _placedFor;

    public VictoryMoment? Moment => _moment;
    public Button Button { get; private set; } = null!;

    /// <summary>Deals the card when the battle left a moment worth it, and takes an old one away otherwise.</summary>
    public static MomentCard? Attach(Node? verdict, GameController game)
    {
        if (verdict == null) return null;
        var card = verdict.GetInChildren<MomentCard>(inactive: true);
        if (GameController.RecordsBattles && VictoryMoment.From(game) is { } moment)
        {
            card ??= verdict.AddRect("Moment Card").Node.Add<MomentCard>();
            card.Show(game, moment);
            return card;
        }
        card?.Node.Destroy();
        return null;
    }

    public void Show(GameController game, VictoryMoment moment)
    {
        (_game, _moment, _age, _placedFor) = (game, moment, 0, default);
        Refresh();
        ReelEvents.Offered(moment);
    }

    public void Open()
    {
        if (_moment != null && ReelViewer.Current == null) ReelViewer.Open(_game, _moment);
    }

    protected override void OnCreated()
    {
        _card = Node.AddRect("Card").Pin(Alignment.Center, size: Size);
        _fade = _card.Node.Add<Group>();
        _fade.Opacity = 0;
        var shadow = _card.Node.AddImage("Shadow", color: Color.Black with { A = 0.45f });
        shadow.Rect.Fill(new Edges(6, 8, -6, -8));
        shadow.TakesHits = false;
        var front = _card.Node.AddImage("Front", Resources.Sprite("UI/Reel/ReelCardFront"));
        front.Rect.Fill();
        Button = front.Node.Add(new Button { Navigable = false });
        Button.Clicked += Open;
        _picture = AddPicture("Picture", 0);
        _picture.Material = BoardFilm.NewMaterial();
        _fallback = AddPicture("Fallback", 8);
        _fallback.KeepsAspect = true;
        _play = _card.Node.AddImage("Play", ReelViewer.Art("ReelPlay"));
        _play.TakesHits = false;
        _play.Rect.Pin(Alignment.BottomLeft, size: _play.NativeSize);
        (_play.Rect.Pivot, _play.Rect.AnchoredPosition) = (new Vector2(0.5f), new Vector2(150, 80));
        _ribbon = _card.Node.AddLabel("Ribbon", "", 17);
        (_ribbon.Color, _ribbon.MinimumSize, _ribbon.Wraps) = (CardInk, 9, false);
        _ribbon.Rect.Pin(Alignment.BottomLeft, new Vector2(14, 20), new Vector2(160, 32));
        Localization.OnLanguageChanged += Refresh;
    }

    protected override void OnDestroyed() => Localization.OnLanguageChanged -= Refresh;

    private Image AddPicture(string name, float inset)
    {
        var image = _card.Node.AddImage(name);
        image.TakesHits = false;
        image.Rect.Pin(Alignment.BottomLeft, new Vector2(13 + inset, 55 + inset), new Vector2(162 - 2 * inset, 166 - 2 * inset));
        return image;
    }

    private void Refresh()
    {
        if (_moment == null) return;
        _ribbon.Text = _moment.Headline;
        if (_game.VictoryPoster is var (picture, area)) (_picture.Texture, _picture.TextureArea) = (picture, area);
        _picture.Enabled = _game.VictoryPoster != null;
        (_fallback.Sprite, _fallback.Enabled) = (_moment.finisherSprite, !_picture.Enabled && _moment.finisherSprite != null);
    }

    protected override void OnLateUpdate()
    {
        _age += Clocks.Unscaled.Step;
        // The picture may be taken a little after the verdict.
        if (!_picture.Enabled && _game.VictoryPoster != null) Refresh();
        var share = Math.Clamp((_age - Appear) / FadeIn, 0, 1);
        _fade.Opacity = share;
        _fade.Interactable = _fade.TakesHits = share > 0.5f && ReelViewer.Current == null;
        _play.Node.LocalScale = new Vector2(share >= 1 ? 1 + 0.05f * MathF.Sin((_age - Appear - FadeIn) * 2.6f) : 1);
        // Once it lies there, only another window moves it.
        if (share >= 1 && _placedFor == Graphics.WindowSize) return;
        if (share >= 1) _placedFor = Graphics.WindowSize;
        Arrange((1 - ReelRig.Smooth(share)) * 18);
    }

    private void Arrange(float drop)
    {
        if (Node.Parent?.Rect is not { } page) return;
        var (actionsTop, actionsBottom) = (page.Area.Y + 80, page.Area.Max.Y);
        foreach (var button in Node.Parent.GetAllInChildren<Button>())
        {
            if (button == Button) continue;
            actionsTop = MathF.Max(actionsTop, page.Node.ToLocal(button.Node.ToWorld(button.Rect.Area.Max)).Y);
            actionsBottom = MathF.Min(actionsBottom, page.Node.ToLocal(button.Node.ToWorld(button.Rect.Area.Min)).Y);
        }
        // Below the buttons it hides nothing.
        if (RoomBetween(page.Area.Y, actionsBottom) is { } below)
        {
            Place(below.Height, Tilt, new Vector2(page.Area.Center.X, below.Middle + drop));
            return;
        }
        var boardBottom = BoardPoint(page, new Vector2(3.5f, -1.15f))?.Y ?? actionsTop + 220;
        if (RoomBetween(actionsTop, boardBottom) is { } above) Place(above.Height, Tilt, new Vector2(page.Area.Center.X, above.Middle + drop));
        else if (DealBeside(page, actionsTop) is var (tall, tilt, center)) Place(tall, tilt, center + new Vector2(0, drop));
        else _card.Node.Active = false;
    }

    private static (float Height, float Middle)? RoomBetween(float bottom, float top) =>
        MathF.Min(top - bottom - 2 * Gap, MaxHeight) is >= MinHeight and var height ? (height, (bottom + top) / 2) : null;

    private void Place(float height, float tilt, Vector2 center)
    {
        _card.Node.Active = true;
        _card.Node.LocalScale = new Vector2(height / Size.Y);
        _card.Node.LocalRotation = tilt;
        _card.AnchoredPosition = Node.ToLocal(Node.Parent!.ToWorld(center)) - Node.Rect!.Area.Center;
    }

    /// <summary>A point of the board in the page's own coordinates; (0, 0) is the middle of a1.</summary>
    private Vector2? BoardPoint(Rect page, Vector2 cell)
    {
        if (_game.boardRenderer.OrNull() is not { } board || Camera.Main is not { } camera) return null;
        var (origin, file, rank) = (board.GetCellCenter(0, 0), board.GetCellCenter(1, 0), board.GetCellCenter(0, 1));
        return page.FromScreen(camera.WorldToScreen(origin + (file - origin) * cell.X + (rank - origin) * cell.Y));
    }

    private (float Height, float Tilt, Vector2 Center)? DealBeside(Rect page, float actionsTop)
    {
        if (BoardPoint(page, Vector2.Zero) is not { } origin || BoardPoint(page, Vector2.UnitX) is not { } next || MathF.Abs(next.X - origin.X) is not (>= 1 and var cell)) return null;
        var board = new Area(origin.X - cell / 2, origin.Y - cell / 2, cell * 8, cell * 8);
        (float Height, float Tilt, Vector2 Center)? best = null;
        var fewest = int.MaxValue;
        foreach (var right in (bool[])[true, false])
        {
            for (var height = MaxHeight; height >= MinHeight; height -= 2)
            {
                var box = new Vector2(height * TiltedWidth, height * TiltedHeight);
                var area = new Area(right ? page.Area.Max.X - SideMargin - box.X : page.Area.X + SideMargin, actionsTop + Gap, box.X, box.Y);
                var hidden = area.Intersect(board);
                if (MathF.Max(hidden.Width, 0) * MathF.Max(hidden.Height, 0) > HiddenSquares * cell * cell) continue;
                var pieces = _game.GetGameState()?.figures.Count(figure =>
                    !figure.eaten && BoardPoint(page, new Vector2(figure.position.x, figure.position.y)) is { } place && area.Contains(place)) ?? 0;
                if (best == null || pieces < fewest || pieces == fewest && height > best.Value.Height) (best, fewest) = ((height, right ? Tilt : -Tilt, area.Center), pieces);
                break;
            }
        }
        return best;
    }
}
