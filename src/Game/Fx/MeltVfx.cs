using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>A poisoned piece sinks into itself and runs away in drops.</summary>
public sealed class MeltVfx : PieceChips
{
    protected override float Life => 1;

    protected override (int Width, int Height) ChipSize => (3, 2);

    public static MeltVfx Create(SpriteDrawing source, Node owner, float cell)
    {
        var melt = Begin(new MeltVfx(), "Poison liquefying figure", owner, source, cell, SortingLayer.Destroyed, 2);
        melt.Node.Get<MeshDrawing>()!.Values.Set("_Stain", Color.Hex("A5D63C"));
        return melt;
    }

    protected override void Launch(ref Chip chip, int index) => chip.Release = 0.1f + 0.25f * (1 - chip.Height) + 0.12f * PixelGrid.Hash((int)chip.Texels.X);

    protected override Pose At(in Chip chip, float age)
    {
        var melted = Ease.SmoothStep((age - chip.Release) / 0.45f);
        var height = (chip.Center.Y - Foot.Y) * (1 - 0.92f * melted);
        var spread = 1 + 0.5f * melted * (1 - chip.Height);
        return new Pose(new Vector2(Foot.X + (chip.Center.X - Foot.X) * spread, Foot.Y + height + Pixel), Vector2.One);
    }
}

/// <summary>Two halves that a blade has parted fall to both sides.</summary>
public sealed class KatanaCutVfx : PieceChips
{
    private const float FallenDegrees = 10;

    protected override float Life => 0.6f;

    protected override float Erosion => 0.5f;

    protected override (int Width, int Height) ChipSize => (2, 2);

    public static KatanaCutVfx Create(SpriteDrawing source, Node owner, float cell) =>
        Begin(new KatanaCutVfx(), "Katana separated silhouette", owner, source, cell, SortingLayer.BoardOverlay, 1224);

    // The cut runs up to the right; the upper half slides down along it.
    protected override void Launch(ref Chip chip, int index) => chip.Spin = chip.Height > 0.5f + 0.18f * chip.Side ? 1 : -1;

    protected override Pose At(in Chip chip, float age)
    {
        var parted = Math.Clamp((age - 0.05f) / 0.47f, 0, 1);
        var upper = chip.Spin > 0;
        var way = upper ? new Vector2(-0.2f * parted, (0.08f - 0.26f * parted) * parted) : new Vector2(0.2f, -0.09f) * parted;
        // Rows slide and columns sink by whole pixels, which tilts a half without tearing its chips apart.
        var tilt = MathF.Tan(FallenDegrees * MathF.PI / 180) * parted * (upper ? -1 : 1);
        var arm = chip.Center - Middle;
        return new Pose(chip.Center + PixelGrid.Snap(way * Cell, Pixel) + PixelGrid.Snap(new Vector2(arm.Y, -arm.X) * tilt, Pixel), Vector2.One);
    }
}
