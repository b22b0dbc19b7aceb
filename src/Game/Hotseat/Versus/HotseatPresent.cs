using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>
/// A present for one side of a Versus: first a mark on its square, then a box that comes down by parachute and waits, on the ground or on
/// the head of whoever stands there. It hangs among the pieces, so it turns with the board.
/// </summary>
public sealed partial class HotseatPresent : Component
{
    private const float FallHeight = 1.85f, PerchedSeconds = 1.16f;
    private const float Pixel = 1 / Sprite.ArtPixelsPerUnit;

    private GameController _game = null!;
    private SpriteDrawing _mark = null!, _box = null!;

    /// <summary>Who carries the box, and how high its head is.</summary>
    private FigureRenderer? _perch;
    private float _head;

    /// <summary>Where the box lies, seen from its square.</summary>
    private Vector2 _rest;
    private Task _canopy = Task.CompletedTask;

    public PlayerSide Owner { get; private init; }

    public BoardPosition Square { get; private init; }

    /// <summary>It has come down and can be opened.</summary>
    public bool Landed { get; private set; }

    public Vector2 BoxCentre => _box.Bounds.Center;

    public static HotseatPresent Announce(GameController game, PlayerSide owner, BoardPosition square) =>
        new Node("Versus present", game.figureContainer) { Position2 = game.boardRenderer.GetCellCenter(square) }
            .Add(new HotseatPresent { _game = game, Owner = owner, Square = square });

    protected override void OnCreated()
    {
        var white = Owner == PlayerSide.White;
        _mark = Draw("Mark", Resources.Sprite("UI/Hotseat/PresentMark"), 0);
        _mark.Color = white ? CourtTheme.Paper : Color.Hex("6CC4E2");
        var picture = white ? "UI/Hotseat/PresentWhite" : "UI/Hotseat/PresentBlack";
        _box = Draw("Box", Resources.Sprite(picture, new Vector2(0.5f, Sprite.ArtPixelsPerUnit / 2 / Resources.Texture(picture).Height)), 1);
        _box.Enabled = false;
    }

    private SpriteDrawing Draw(string name, Sprite sprite, int order) =>
        new Node(name, Node).Add(new SpriteDrawing { Sprite = sprite, SortingLayer = SortingLayer.BoardIcons, Order = order });

    /// <summary>For a board that comes out of a file.</summary>
    public void LandAtRest()
    {
        _mark.Enabled = false;
        (_box.Enabled, _box.SortingLayer, _box.Node.LocalPosition, Landed) = (true, SortingLayer.BoardIcons, default, true);
    }

    /// <param name="under">Whoever stands on the square.</param>
    public async Task Drop(FigureRenderer? under = null)
    {
        if (under.Exists() && under.figureSprite.IsRunning) SitOn(under);
        (_box.Enabled, _box.SortingLayer) = (true, SortingLayer.BoardOverlay);
        _canopy = FlyCanopy();
        try
        {
            for (var age = 0f; age < (_perch != null ? PerchedSeconds : ParachuteFall.Seconds); age += HotseatMatch.FrameTime)
            {
                var give = _perch != null ? Give(age - ParachuteFall.Landing) : 0;
                var (offset, stretch, lean) = ParachuteFall.At(age, FallHeight, 1);
                Pose(offset - new Vector2(0, give * _head), stretch, lean);
                _box.Color = Color.White.WithAlpha(Ease.SmoothStep(age / 0.08f));
                _mark.Color = _mark.Color.WithAlpha(MathF.Max(0, 1 - age / ParachuteFall.Landing));
                if (_perch.Exists()) _perch.PoseBody(-give);
                if (age >= ParachuteFall.Landing && !Landed) Land();
                await Wait.NextFrame(Lifetime);
            }
        }
        finally
        {
            if (_perch.Exists()) _perch.PoseBody(0);
            if (_box.Exists()) Pose(default);
        }
    }

    /// <summary>Squashed and stretched above its lower edge, which lies half a cell below, in the steps of a piece.</summary>
    private void Pose(Vector2 offset, float stretch = 0, float lean = 0)
    {
        var box = _box.Node;
        stretch = MathF.Round(stretch * Sprite.ArtPixelsPerUnit) / Sprite.ArtPixelsPerUnit;
        box.LocalPosition = new Vector3(_rest + offset + new Vector2(0, stretch / 2), 0);
        (box.LocalScale, box.LocalRotation) = (new Vector2(1 - stretch, 1 + stretch), 2 * MathF.Round(lean / 2));
    }

    private void SitOn(FigureRenderer piece)
    {
        var (body, crown) = (piece.figureSprite.Bounds, piece.Head.Crown);
        (_perch, _head) = (piece, body.Height * crown.Y);
        // Two pixels deep, so that it does not float.
        _rest = PixelGrid.Snap(new Vector2(body.X + body.Width * crown.X - Node.Position2.X, body.Y + _head - Node.Position2.Y + 0.5f - 2 * Pixel), Pixel);
    }

    /// <summary>How far a head gives way under the box, so many seconds after it came down.</summary>
    private static float Give(float t) => t switch
    {
        <= 0 or >= 0.26f => 0,
        < 0.06f => 0.14f * Ease.SmoothStep(t / 0.06f),
        < 0.16f => 0.14f - 0.19f * Ease.SmoothStep((t - 0.06f) / 0.1f),
        _ => -0.05f + 0.05f * Ease.SmoothStep((t - 0.16f) / 0.1f),
    };

    /// <summary>It outlives the fall and sinks beside the box.</summary>
    private async Task FlyCanopy()
    {
        var canopy = ParachuteVfx.Create(Node, _game.boardRenderer, _box.SortingLayer, _box.Order - 1);
        try
        {
            for (var age = 0f; age < ParachuteFall.Seconds; age += HotseatMatch.FrameTime)
            {
                canopy.Draw(age, BoxCentre);
                await Wait.NextFrame(Lifetime);
            }
        }
        finally
        {
            canopy.Node.Destroy();
        }
    }

    private void Land()
    {
        (Landed, _mark.Enabled) = (true, false);
        _game.audioFx?.OnFigureHit();
        if (_perch != null) return;
        LandAtRest();
        PieceMotionVfx.Crush(_game.Node, Foot, _game.boardRenderer.cellSize);
        PieceBurst.Alone(_game.Node, Foot, PieceBurst.DropImpact);
    }

    private Vector2 Foot => Node.Position2 - new Vector2(0, 0.33f);
}
