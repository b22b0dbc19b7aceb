/*
 * Plays sprite-sheet animations for music on the board, either a short flourish at a dancer's foot
 * or a party with a boombox and lit floor tiles. Step and Party both go through Create, which
 * stamps the start time and draws the first frame. From then on OnUpdate derives the age from the
 * game clock, lets Draw pick the frames, and destroys the node when the time is up. Only a party
 * fills _floor, so the tile loop does nothing for a step.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Music on the board: notes where a dancer steps, and a party with its machine and lit cells.</summary>
public sealed class RhythmVfx : Component
{
    private const float FramesPerSecond = 60;
    private const float PartySeconds = 1.5f;
    private const int StepFrames = 44;

    private SpriteDrawing _drawing = null!;
    private (SpriteDrawing Drawing, float Delay)[] _floor = [];
    private int _color;
    private bool _party;
    private double _started;

    /// <summary>When the music reaches a dancer so many cells from its middle.</summary>
    public static float Delay(float cells) => cells * 0.045f + 0.24f;

    /// <param name="dancer">Its number; even and odd ones have different colours.</param>
    public static RhythmVfx Step(Node owner, Vector2 foot, int dancer) =>
        Create("Dance musical flourish", owner, foot, new RhythmVfx { _color = dancer % 2 });

    public static RhythmVfx Party(GameController game, BoardPosition center)
    {
        var board = game.GetBoardRenderer();
        var middle = board.GetCellCenter(center);
        var party = Create("Party boombox and rhythm floor", game.Node, middle, new RhythmVfx { _party = true });
        // The boombox stands 0.88 cells above the middle, but at most 0.3 cells above the topmost
        // cell centres, so that a party on the top row does not push it far off the board.
        party._drawing.Node.Position2 = middle with { Y = Math.Min(middle.Y + 0.88f * board.cellSize, board.MaxCellCenter.Y + 0.3f * board.cellSize) };
        party._floor = [.. center.GetNeighbours().Prepend(center).Select(cell =>
        {
            var tile = new Node($"Beat tile {cell.ToFen()}", party.Node) { Position2 = board.GetCellCenter(cell) };
            var drawing = tile.Add(new SpriteDrawing { SortingLayer = SortingLayer.BoardIcons, Order = -9, Enabled = false });
            // Each tile waits for its distance from the middle: the centre lights at 0.24 s, a
            // tile one cell away at 0.285 s.
            return (drawing, Delay(Vector2.Distance(middle, tile.Position2) / board.cellSize));
        })];
        return party;
    }

    private static RhythmVfx Create(string name, Node owner, Vector2 at, RhythmVfx effect)
    {
        var node = new Node(name, owner) { Position2 = at };
        effect._drawing = new Node("Music", node).Add(new SpriteDrawing { SortingLayer = SortingLayer.BoardOverlay, Order = 1205 });
        effect._started = Clocks.Game.Seconds;
        effect.Draw(0);
        return node.Add(effect);
    }

    protected override void OnUpdate()
    {
        var age = (float)(Clocks.Game.Seconds - _started);
        if (age >= (_party ? PartySeconds : StepFrames / FramesPerSecond)) Node.Destroy();
        else Draw(age);
    }

    private void Draw(float age)
    {
        var frame = (int)(age * FramesPerSecond);
        // The dance sheet holds two colours of 44 frames one after the other, so frame 10 of
        // colour 1 is 54. Capping the frame at 43 keeps colour 0 from running into colour 1.
        _drawing.Sprite = _party ? Frame("Boombox", 96, 90, frame) : Frame("Dance", 64, 2 * StepFrames, Math.Min(frame, StepFrames - 1) + StepFrames * _color);
        foreach (var (tile, delay) in _floor)
        {
            // Lit for one second, which at 60 frames a second plays the 60 floor frames once.
            tile.Enabled = age >= delay && age < delay + 1;
            if (tile.Enabled) tile.Sprite = Frame("Floor", 40, 60, (int)((age - delay) * FramesPerSecond));
        }
    }

    private static Sprite Frame(string sheet, int size, int count, int frame) =>
        SheetRun.FramesOf($"UI/RhythmFx/{sheet}Atlas", size)[Math.Clamp(frame, 0, count - 1)];
}
