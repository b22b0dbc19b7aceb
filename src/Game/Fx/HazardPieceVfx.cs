/*
 * A copy of a piece's picture is split into chips that fly off, blow away or assemble, depending
 * on the kind. Create hands the source drawing to the base class, ties the node's cleanup to the
 * end of the game and clips the mesh to the board. Launch gives a chip its velocity and the moment
 * it is let go, and At turns the chip's age into a position and scale. Life, Erosion and ChipSize
 * must fit those timings, so change them together.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

public enum HazardPieceKind
{
    Mine = 0,
    Storm = 1,
    Wall = 2,
}

/// <summary>
/// A piece blown up by a mine or carried off by the storm, and a wall that is laid brick by brick. It belongs to the battle, not to the
/// piece, and shows nothing outside the board.
/// </summary>
public sealed class HazardPieceVfx : PieceChips
{
    private Vector2 _wind;

    public HazardPieceKind Kind { get; private init; }

    protected override float Life => Kind switch { HazardPieceKind.Mine => 1.12f, HazardPieceKind.Storm => 1.32f, _ => 1.02f };

    protected override float Erosion => Kind == HazardPieceKind.Wall ? 0 : 0.5f;

    protected override (int Width, int Height) ChipSize => Kind == HazardPieceKind.Wall ? (6, 4) : (2, 2);

    public static HazardPieceVfx Create(GameController game, SpriteDrawing source, HazardPieceKind kind, Vector2 wind)
    {
        var board = game.boardRenderer;
        var effect = Begin(new HazardPieceVfx { Kind = kind, _wind = wind }, $"{kind} piece pixels", game.Node, source, board.cellSize, SortingLayer.BoardOverlay, 1224);
        game.RegisterCleanupOnGameEnd(effect.Node);
        var size = new Vector2(board.width, board.height) * board.cellSize;
        effect.Node.Get<MeshDrawing>()!.Clip = Area.Around(board.Node.Position2, size);
        return effect;
    }

    /// <summary>
    /// Release grows with the chip's Height, so low chips go first. A wall also holds back
    /// alternate brick columns by 0.025 seconds; the 6 in that division is the brick width from
    /// ChipSize.
    /// </summary>
    protected override void Launch(ref Chip chip, int index)
    {
        chip.Velocity = Cell * new Vector2((chip.Other - 0.5f) * 2.1f, 1.5f + 1.2f * chip.Seed);
        chip.Release = Kind switch
        {
            HazardPieceKind.Mine => 0.09f + 0.09f * chip.Height + 0.05f * chip.Seed,
            HazardPieceKind.Storm => 0.12f + 0.46f * chip.Height + 0.1f * chip.Seed,
            _ => 0.08f + 0.46f * chip.Height + (chip.Texels.X / 6 % 2 == 0 ? 0 : 0.025f),
        };
    }

    protected override Pose At(in Chip chip, float age)
    {
        // Time since release, held at 0 before it, so a waiting storm chip has no offset and stays
        // in its place in the picture.
        var time = Math.Max(0, age - chip.Release);
        switch (Kind)
        {
            case HazardPieceKind.Mine:
                return Fly(chip, age, 3.7f) with { Scale = new Vector2(1 - 0.8f * Ease.SmoothStep((time - 0.26f) / 0.6f)) };
            case HazardPieceKind.Storm:
                // Wind carries the chip faster and faster: one second after release it is 2.22
                // cells along for a wind of length 1, and has risen 0.96 cells.
                var carried = _wind * Cell * (0.42f * time + 1.8f * time * time);
                var sway = 0.28f * time * time * MathF.Sin(5 * chip.Seed + 7 * time);
                var offset = carried + Cell * new Vector2(sway, 0.44f * time + 0.52f * time * time);
                return new Pose(chip.Center + PixelGrid.Snap(offset, Pixel), new Vector2(1 - 0.94f * Ease.SmoothStep(time / 0.73f)));
            default:
                // A brick that has not been let go is not there yet.
                if (age < chip.Release) return new Pose(chip.Center, Vector2.Zero);
                // A brick drops 0.38 cells in 0.24 seconds, then dips up to one art pixel for 0.1
                // seconds and comes back. With Height 1 in a late column it starts at 0.565, lands
                // at 0.805 and rests at 0.905, inside the wall's life of 1.02.
                var fallen = Math.Min(time / 0.24f, 1);
                var dip = fallen < 1 ? 0 : MathF.Sin(Math.Min((time - 0.24f) / 0.1f, 1) * MathF.PI) * Pixel;
                var above = Cell * new Vector2((chip.Seed - 0.5f) * 0.32f * (1 - fallen), (1 - fallen * fallen) * 0.38f);
                return new Pose(chip.Center + PixelGrid.Snap(above - new Vector2(0, dip), Pixel), Vector2.One);
        }
    }
}
