using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>Shows both players the card that was in a present. A click or a key shortens it.</summary>
public sealed partial class HotseatCardReveal : Component
{
    private const float Rise = 0.62f, TurnsAt = 0.45f, Edge = 0.07f, Hold = 1.6f, LeastHold = 0.25f, Leave = 0.34f, Flicker = 0.14f, WidestText = 400;

    private static readonly Vector2 CardSize = new(146, 192);

    private Canvas _canvas = null!;
    private GameController _game = null!;
    private Image _shade = null!;
    private Rect _card = null!;
    private Image _shine = null!;
    private Group _texts = null!;
    private Label _name = null!, _rules = null!;
    private bool _skipped;

    /// <param name="toHand">Into the hand on the screen; otherwise it leaves downwards, to be found there later.</param>
    public static async Task Show(GameController game, Card card, Vector2 from, int owner, bool toHand)
    {
        var canvas = Widgets.AddCanvas("Present card", 26);
        try
        {
            var reveal = canvas.Node.Add(new HotseatCardReveal { _canvas = canvas, _game = game });
            reveal.Build(card, owner);
            await reveal.Play(from, toHand);
        }
        finally
        {
            if (canvas.Exists()) canvas.Node.Destroy();
        }
    }

    private Vector2 OnCanvas(Vector2 world) => _canvas.Rect.FromScreen(Camera.Main!.WorldToScreen(world));

    /// <summary>Somebody may turn the window meanwhile, so places are asked for in every frame.</summary>
    private Vector2 Middle => OnCanvas(_game.boardRenderer.Node.Position2) + new Vector2(0, Lies ? 0 : 60);

    /// <summary>A phone that lies down has room beside the card only.</summary>
    private static bool Lies => MobileViewport.IsNarrow && MobileViewport.Current.Lies;

    private void Build(Card card, int owner)
    {
        _shade = Node.AddImage("Shade", color: Color.Clear);
        _shade.Node.Add(new PressAnywhere { Pressed = () => _skipped = true });

        _texts = Node.AddRect("Texts").Add(new Group { Opacity = 0, TakesHits = false });
        Label Add(string name, Func<string> text, float size, Color color, bool heading = false)
        {
            var label = _texts.Node.AddLabel(name, "", size, heading, Alignment.Top);
            label.Color = color;
            label.Says(text, withSigns: true);
            return label;
        }

        Add("Owner", () => string.Format(Localization.GetString("hotseat_versus_present_for"), HotseatMatch.PlayerName(owner)), 20, CourtTheme.Brass).Rect.Along(Alignment.Top, 24, new Edges(0, 128, 0, 0));
        _name = Add("Name", () => card.name, 24, CourtTheme.Paper, heading: true);
        _rules = Add("Text", () => card.description, 20, CourtTheme.Paper);
        _shine = Node.AddImage("Shine", Resources.Sprite("UI/Hotseat/Shine0"), Color.Clear);
        _shine.TakesHits = false;
        _card = CardPicture.Create(Node, card);
        _card.Pin(Alignment.Center, size: CardSize);
    }

    private async Task Play(Vector2 from, bool toHand)
    {
        for (var t = 0f; t < Rise; t += HotseatMatch.FrameTime)
        {
            var way = Ease.OutCubic(t / Rise);
            // It rises with its edge towards the players and turns its face to them.
            var face = MathF.Max(Edge, Ease.OutBack(Math.Clamp((t / Rise - TurnsAt) / (1 - TurnsAt), 0, 1)));
            Pose(Vector2.Lerp(OnCanvas(from), Middle, way) + new Vector2(0, 48 * MathF.Sin(MathF.PI * way)), 0.2f + 0.8f * way, way, face);
            await Wait.NextFrame(Lifetime);
        }
        _game.audioFx?.OnCardDraw();
        var hover = Vector2.Zero;
        for (var t = 0f; t < (_skipped ? LeastHold : Hold); t += HotseatMatch.FrameTime)
        {
            hover.Y = Image.UnitsPerTexel * MathF.Round(3 * MathF.Sin(3 * t));
            Pose(Middle + hover, 1, 1);
            _shine.Sprite = Resources.Sprite((int)(t / Flicker) % 2 == 0 ? "UI/Hotseat/Shine0" : "UI/Hotseat/Shine1");
            _shine.Color = Color.White.WithAlpha(MathF.Min(1, 6 * t));
            await Wait.NextFrame(Lifetime);
        }
        for (var t = 0f; t < Leave; t += HotseatMatch.FrameTime)
        {
            var way = Ease.InCubic(t / Leave);
            var end = toHand ? OnCanvas(_game.handRenderer.Node.Position2) : Middle with { Y = -_canvas.Size.Y };
            Pose(Vector2.Lerp(Middle + hover, end, way), 1 - 0.3f * way, 1 - way);
            _shine.Color = Color.White.WithAlpha(MathF.Max(0, 1 - 4 * way));
            await Wait.NextFrame(Lifetime);
        }
    }

    private void Pose(Vector2 at, float scale, float opacity, float face = 1)
    {
        (_card.AnchoredPosition, _card.Node.LocalScale) = (at, new Vector2(scale * face, scale));
        (_texts.Opacity, _shade.Color) = (opacity, CourtTheme.Ink.WithAlpha(0.8f * opacity));
        PlaceTexts();
        _shine.Rect.Pin(Alignment.Center, Middle, _shine.NativeSize);
    }

    private void PlaceTexts()
    {
        var (middle, below) = (Middle, 368f);
        var width = MathF.Min(WidestText, _canvas.Size.X - 24);
        if (Lies)
        {
            var left = middle.X + CardSize.X / 2 + 24;
            width = MathF.Min(WidestText, _canvas.Size.X / 2 - left - 12);
            (middle.X, below) = (left + width / 2, 164);
        }
        _texts.Node.Rect!.Pin(Alignment.Center, middle, new Vector2(width, 520));
        _name.Rect.Along(Alignment.Top, 32, new Edges(0, below, 0, 0));
        _rules.Rect.Along(Alignment.Top, 156, new Edges(0, below + 36, 0, 0));
    }
}
