/*
 * Builds a small tilted card beside the battle's verdict and opens the reel viewer when it is
 * pressed. Attach decides whether a card is wanted, reuses the one already under the verdict, and
 * hands it the moment through Show, which restarts its age and refreshes its contents.
 * OnLateUpdate then runs the fade and the drop from that age and calls Arrange, which measures the
 * page's word and buttons and fits the card into free space. Refresh clears the remembered window
 * size, so changed words or a late picture lead to a new placement.
 */
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Replay;

/// <summary>
/// A card on the verdict's page that shows the last blow and plays the film of the battle. It lies below the buttons, beside the word, or, in
/// a low window, on the emblem: never on what one reads or presses.
/// </summary>
[UpdateOrder(MobileSceneLayout.Order + 1)]
public sealed class MomentCard : Component
{
    /// <summary>
    /// Seconds of the card's age: it starts to show at 1.1 and has arrived at 1.5. Heights are
    /// those of the untilted card in page units.
    /// </summary>
    private const float Appear = 1.1f, FadeIn = 0.4f, Tilt = -6, Gap = 4, MinHeight = 92, MaxHeight = 168;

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
        (_game, _moment, _age) = (game, moment, 0);
        Refresh();
        ReelEvents.Offered(moment);
    }

    public void Open()
    {
        // A second press while a viewer is open does nothing.
        if (_moment != null && ReelViewer.Current == null) ReelViewer.Open(_game, _moment);
    }

    protected override void OnCreated()
    {
        _card = Node.AddRect("Card").Pin(Alignment.Center, size: Size);
        _card.Node.LocalRotation = Tilt;
        _fade = _card.Node.Add<Group>();
        // Hidden until OnLateUpdate has an age to work with.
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

    /// <summary>
    /// The event is static: a handler left behind would keep the destroyed card alive and refresh
    /// it.
    /// </summary>
    protected override void OnDestroyed() => Localization.OnLanguageChanged -= Refresh;

    private Image AddPicture(string name, float inset)
    {
        var image = _card.Node.AddImage(name);
        image.TakesHits = false;
        // The inset shrinks the picture evenly about the same middle: 8 gives a corner at (21, 63)
        // and a size of 146 by 150.
        image.Rect.Pin(Alignment.BottomLeft, new Vector2(13 + inset, 55 + inset), new Vector2(162 - 2 * inset, 166 - 2 * inset));
        return image;
    }

    private void Refresh()
    {
        if (_moment == null) return;
        // No window has this size, so the card is measured and placed again even after it has
        // settled.
        _placedFor = default;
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
        // Presses count from the middle of the fade, at an age of 1.3 s, and not while the viewer
        // is open.
        _fade.Interactable = _fade.TakesHits = share > 0.5f && ReelViewer.Current == null;
        // The sine starts at zero when the fade ends, so the pulse sets in without a jump.
        _play.Node.LocalScale = new Vector2(share >= 1 ? 1 + 0.05f * MathF.Sin((_age - Appear - FadeIn) * 2.6f) : 1);
        // Once it lies there, only another window or other words move it.
        if (share >= 1 && _placedFor == Graphics.WindowSize) return;
        // Stored before the last Arrange, which runs with a drop of 0; later frames return above.
        if (share >= 1) _placedFor = Graphics.WindowSize;
        Arrange((1 - ReelRig.Smooth(share)) * 18);
    }

    private void Arrange(float drop)
    {
        if (Node.Parent is not { Rect: { } page } verdict || verdict.GetInChildren<ResultPresentation>() is not { } word) return;
        var letters = Cover(page, word.Node, word.Letters);
        // The card's own button is left out, or the card would dodge itself. Min and Max below
        // throw on an empty list, so the page needs another button.
        var buttons = verdict.GetAllInChildren<Button>().Where(button => button != Button).Select(button => Cover(page, button.Node, button.Rect.Area)).ToList();
        var (left, bottom) = (page.Area.X, page.Area.Y);
        var top = MobileViewport.IsNarrow && !MobileViewport.Current.Expanded ? bottom + MobileViewport.Current.Header.Y : page.Area.Max.Y;
        Area[] places =
        [
            Area.Between(page.Area.Min, new Vector2(page.Area.Max.X, buttons.Min(button => button.Y))),
            Area.Between(new Vector2(left, buttons.Max(button => button.Max.Y)), new Vector2(letters.X, top)),
            Area.Between(new Vector2(left, letters.Max.Y), new Vector2(page.Area.Max.X, top)),
        ];
        // Order is preference: below the buttons, left of the word, above the word. A place 300
        // wide and 120 high allows min(292 / 0.910, 112 / 1.079) = 103.8, which passes the minimum
        // of 92. If none passes, the last is taken however low it is.
        var place = places.FirstOrDefault(place => HeightIn(place) >= MinHeight, places[^1]);
        _card.Node.LocalScale = new Vector2(HeightIn(place) / Size.Y);
        _card.AnchoredPosition = Node.ToLocal(verdict.ToWorld(place.Center + new Vector2(0, drop))) - Node.Rect!.Area.Center;
    }

    /// <summary>
    /// Carries two opposite corners into the page's space, which is exact only for nodes not
    /// rotated against the page.
    /// </summary>
    private static Area Cover(Rect page, Node node, Area area) => Area.Between(page.Node.ToLocal(node.ToWorld(area.Min)), page.Node.ToLocal(node.ToWorld(area.Max)));

    private static float HeightIn(Area place) => MathF.Min(MathF.Min((place.Width - 2 * Gap) / TiltedWidth, (place.Height - 2 * Gap) / TiltedHeight), MaxHeight);
}
