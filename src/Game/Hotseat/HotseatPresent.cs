using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>
/// A present for one side of a Versus: first a mark on its square, then a box that comes down by parachute and waits. It hangs among the
/// pieces, so it turns with the board.
/// </summary>
public sealed class HotseatPresent : Component
{
    private const float FallSeconds = 0.9f, FallHeight = 1.85f, CanopySeconds = 1.65f, OpenSeconds = 0.3f;

    private GameController _game = null!;
    private SpriteDrawing _mark = null!, _box = null!;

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

    public async Task Drop()
    {
        var canopy = Draw("Parachute", _box.Sprite!, 1209);
        var frames = SheetRun.FramesOf("UI/SpiritFx/Parachute", 96);
        (_box.Enabled, _box.SortingLayer, canopy.SortingLayer) = (true, SortingLayer.BoardOverlay, SortingLayer.BoardOverlay);
        try
        {
            for (var age = 0f; age < CanopySeconds; age += HotseatMatch.FrameTime)
            {
                var fallen = MathF.Min(1, age / FallSeconds);
                _box.Node.LocalPosition = new Vector3(0.08f * (1 - fallen) * MathF.Sin(7 * age), FallHeight * (1 - fallen * fallen), 0);
                _box.Color = Color.White.WithAlpha(Ease.SmoothStep(age / 0.08f));
                _mark.Enabled = fallen < 1;
                canopy.Sprite = frames[Math.Min((int)(age * 60), frames.Length - 1)];
                if (age < 0.68f) canopy.Node.Position2 = BoxCentre + new Vector2(0, 0.75f);
                if (fallen >= 1 && !Landed) Land();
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
        LandAtRest();
        _game.audioFx?.OnFigureHit();
        PieceMotionVfx.Crush(_game.Node, Node.Position2 - new Vector2(0, 0.33f), _game.boardRenderer.cellSize);
    }

    /// <param name="collected">Opened by its owner; the other side stamps it flat.</param>
    public async Task Open(bool collected)
    {
        (Landed, _box.SortingLayer) = (false, SortingLayer.BoardOverlay);
        if (collected) PieceBurst.Alone(_game.Node, BoxCentre, PieceBurst.Recruit);
        else PieceMotionVfx.Crush(_game.Node, Node.Position2 - new Vector2(0, 0.33f), _game.boardRenderer.cellSize);
        if (!collected) _game.audioFx?.OnFigureHit();
        for (var t = 0f; t < OpenSeconds; t += HotseatMatch.FrameTime)
        {
            var share = t / OpenSeconds;
            _box.Node.LocalScale = collected ? new Vector2(1 - 0.3f * share, 1 + 0.5f * share) : new Vector2(1 + 0.4f * share, 1 - 0.9f * share);
            _box.Color = Color.White.WithAlpha(1 - share);
            await Wait.NextFrame(Lifetime);
        }
        Node.Destroy();
    }
}
