/*
 * Draws the two traces of a road roller: the treads behind it and the flattened picture of a
 * piece. The drive effect collects points in Marks as its caller reports the roller's foot, and
 * Fill turns them into quads. The flatten effect has no such input; it computes a pose from age
 * alone, squeezing the picture towards its foot.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>The track that a road roller leaves.</summary>
public sealed class RoadRollerDriveVfx : GroundMarks
{
    private const int MostTreads = 256;

    private static readonly Color32 Pressed = (Color32)new Color(0.26f, 0.2f, 0.13f, 0.78f);

    private Vector2 _direction;

    public static RoadRollerDriveVfx Create(Node owner, Vector2 trackStart, Vector2 direction, float cell) =>
        Begin(new RoadRollerDriveVfx { _direction = direction }, "Road Roller tracks", owner, trackStart, cell, -5);

    /// <summary>Lays treads up to this point, one every three art pixels.</summary>
    public void Drive(Vector2 foot)
    {
        if (Released) return;
        // Treads keep an even spacing however far the foot moves between calls. With the foot 10
        // pixels ahead, treads land at 3, 6 and 9, and the last pixel counts towards the next
        // call. At 256 treads no more are added.
        var step = 3 * Pixel;
        var way = foot - Last;
        if (way.Length() < step) return;
        way = Vector2.Normalize(way) * step;
        while (Vector2.Distance(foot, Last) >= step && Marks.Count < MostTreads) Marks.Add(Last += way);
        Redraw();
    }

    protected override void Fill(Mesh mesh)
    {
        // Both axes come from the direction given at creation, not from the way between marks. It
        // should have length 1, since its length scales the treads.
        var (along, right) = (_direction * Pixel, new Vector2(_direction.Y, -_direction.X) * Pixel);
        for (var i = 0; i < Marks.Count; i++)
        {
            // Wide and narrow ones in turns.
            var across = right * (i % 2 == 0 ? 2 : 1.5f);
            for (var side = -1; side <= 1; side += 2)
            {
                var center = Marks[i] + right * (side * 6.4f);
                mesh.Quad(At(center - across - along), At(center + across - along), At(center + across + along), At(center - across + along), Pressed);
            }
        }
        Vector2 At(Vector2 corner) => PixelGrid.Snap(corner, Pixel);
    }
}

/// <summary>What a road roller leaves of a piece: its picture, pressed into the board.</summary>
public sealed class RoadRollerFlattenVfx : PieceChips
{
    private const float PressSeconds = 0.24f;

    private double _pressedAt;

    protected override float Life => 1.8f;

    protected override float Erosion => 0.3f;

    protected override (int Width, int Height) ChipSize => (64, 64);

    /// <summary>
    /// Turns true 0.24 s after creation, the same span over which At presses the picture.
    /// </summary>
    public bool IsFlattened => Clocks.Game.Seconds >= _pressedAt;

    public static RoadRollerFlattenVfx Create(SpriteDrawing source, Node owner, float cell) => Begin(
        new RoadRollerFlattenVfx { _pressedAt = Clocks.Game.Seconds + PressSeconds }, "Road Roller flattened figure", owner, source, cell, SortingLayer.Destroyed, 2);

    protected override void Launch(ref Chip chip, int index) { }

    protected override Pose At(in Chip chip, float age)
    {
        var pressed = Ease.SmoothStep(age / PressSeconds);
        var scale = new Vector2(1 + 0.48f * pressed, 1 - 0.925f * pressed);
        // The centre is scaled about the foot along with the size, so the picture sinks to the
        // ground instead of shrinking in place. Fully pressed it is 1.48 times as wide and 0.075
        // times as high.
        return new Pose(Foot + (chip.Center - Foot) * scale, scale);
    }
}
