/*
 * Gives six kinds of death their own flight, on top of the cutting and drawing in PieceChips. A
 * static Create sets the fields in the initializer and calls Begin, which reads ChipSize, Life and
 * Delay and runs Launch once for each chip, so whatever these need must be there before. At is
 * asked again whenever the mesh is filled and works out a chip's pose from the age alone, with
 * nothing kept between frames.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Struck from above: the piece is flattened for a moment, then its two halves burst apart.</summary>
public sealed class MeleeCrushVfx : PieceChips
{
    protected override float Life => 0.46f;

    protected override float Erosion => 0.2f;

    public static MeleeCrushVfx Create(SpriteDrawing source, Node owner, float cell) =>
        Begin(new MeleeCrushVfx(), "Melee crushed piece", owner, source, cell, SortingLayer.Destroyed, 1);

    protected override void Launch(ref Chip chip, int index)
    {
        var side = chip.Side < 0 ? -1 : 1;
        chip.Velocity = Cell * new Vector2(side * (0.9f + 1.5f * chip.Seed), 0.18f + 0.45f * chip.Seed);
        // The top lets go first: from 0.075 seconds near the top to at most 0.122 near the foot.
        chip.Release = 0.075f + 0.035f * (1 - chip.Height) + 0.012f * chip.Seed;
        chip.Spin = side * (2 + 2 * chip.Seed);
    }

    protected override Pose At(in Chip chip, float age)
    {
        // Age stops at Release, so a chip keeps the squash it had when it took off. Fully pressed
        // it is 1 − 0.78 = 0.22 high and 1 + 0.15 × 0.78 = 1.117 wide.
        var flat = 1 - 0.78f * Ease.SmoothStep(Math.Min(age, chip.Release) / 0.085f);
        var scale = new Vector2(1 + 0.15f * (1 - flat), flat);
        var flight = Fly(chip, age, 2.6f);
        var squashed = Foot + (chip.Center - Foot) * scale;
        // Fly starts from the chip's resting place, so that is taken off again and only the way
        // flown is added to the squashed place.
        return flight with { Center = squashed + flight.Center - chip.Center, Scale = scale };
    }
}

/// <summary>Torn away along the line of a shot.</summary>
public sealed class SniperDeathVfx : PieceChips
{
    private const float Timeline = 0.68f;

    private Vector2 _direction;
    /// <summary>
    /// Has to be above zero, because At divides by it.
    /// </summary>
    private float _seconds;

    protected override float Life => _seconds;

    public static SniperDeathVfx Create(SpriteDrawing source, Node owner, Vector2 direction, float cell, float seconds) =>
        Begin(new SniperDeathVfx { _direction = direction, _seconds = seconds }, "Sniper shattered piece", owner, source, cell, SortingLayer.BoardOverlay, 1224);

    protected override void Launch(ref Chip chip, int index)
    {
        var aside = new Vector2(-_direction.Y, _direction.X);
        chip.Velocity = Cell * (_direction * (1.3f + 2 * chip.Seed) + aside * ((chip.Other - 0.5f) * 2.2f) + new Vector2(0, 0.4f + 0.8f * chip.Height));
        chip.Release = 0.055f + 0.045f * (1 - chip.Height) + 0.025f * chip.Seed;
        chip.Spin = (3 + 3 * chip.Seed) * (chip.Seed > 0.5f ? 1 : -1);
    }

    /// <summary>
    /// With _seconds at 1.36, an age of 0.68 counts as 0.34: the flight runs at half speed and
    /// still ends at 0.68.
    /// </summary>
    protected override Pose At(in Chip chip, float age) => Fly(chip, age * Timeline / _seconds, 3.2f);
}

/// <summary>Blown away from a rocket's impact; what stands farther off breaks a little later.</summary>
public sealed class IcbmDeathVfx : PieceChips
{
    private static readonly Color Soot = Color.Hex("3A202B").WithAlpha(0.75f);

    private Vector2 _away;

    /// <summary>
    /// Counted from the end of Delay, so the whole effect takes up to 1.02 + 0.16 = 1.18 seconds.
    /// </summary>
    protected override float Life => 1.02f;

    public static IcbmDeathVfx Create(SpriteDrawing source, Node owner, Vector2 impact, float cell)
    {
        var away = source.Node.Position2 - impact;
        // Needs the true distance, so it comes before normalizing: one cell away waits 0.085
        // seconds, and from about 1.9 cells on the wait stays at 0.16.
        var delay = Math.Min(0.085f * away.Length() / cell, 0.16f);
        // Normalizing a zero vector gives NaN, so a piece right at the impact keeps its tiny one
        // and its chips fly by spread and lift.
        if (away.LengthSquared() > 0.001f) away = Vector2.Normalize(away);
        var death = Begin(new IcbmDeathVfx { _away = away, Delay = delay }, "ICBM scorched piece", owner, source, cell, SortingLayer.BoardOverlay, 1224);
        death.Node.Get<MeshDrawing>()!.Values.Set("_Stain", Soot);
        return death;
    }

    protected override void Launch(ref Chip chip, int index)
    {
        var spread = 1.5f * new Vector2(chip.Side, chip.Height - 0.5f);
        chip.Velocity = Cell * (_away * (1.6f + chip.Seed) + spread + new Vector2(0, 1.2f + 0.9f * chip.Other));
        chip.Release = 0.15f + 0.075f * (1 - chip.Height) + 0.025f * chip.Seed;
        chip.Spin = (1.3f + chip.Seed) * (chip.Seed > 0.5f ? 1 : -1);
    }

    protected override Pose At(in Chip chip, float age) => Fly(chip, age, 2.8f);
}

/// <summary>One of the small pieces of an army whose last royal has fallen.</summary>
public sealed class RoyalRuinVfx : PieceChips
{
    private Vector2 _away;

    protected override float Life => 0.96f;

    protected override (int Width, int Height) ChipSize => (3, 3);

    public static RoyalRuinVfx Create(SpriteDrawing source, Node owner, Vector2 origin, float cell, float delay)
    {
        var away = source.Bounds.Center - origin;
        if (away.Length() > 0.00001f) away = Vector2.Normalize(away);
        return Begin(new RoyalRuinVfx { _away = away, Delay = delay }, "Royal army crumbling", owner, source, cell, SortingLayer.BoardOverlay, 1220);
    }

    /// <summary>
    /// Spin stays 0, so Fly adds no quarter turns and Slant does all the turning.
    /// </summary>
    protected override void Launch(ref Chip chip, int index)
    {
        chip.Velocity = Cell * (_away * 0.34f + new Vector2((chip.Other - 0.5f) * 1.4f, 0.35f + 0.65f * chip.Seed));
        chip.Release = 0.13f + 0.09f * (1 - chip.Height) + 0.03f * chip.Seed;
    }

    protected override Pose At(in Chip chip, float age)
    {
        var time = Math.Max(0, age - chip.Release);
        // Chips shrink towards 0.45 of their size and turn by up to 4.5 radians a second, one way
        // or the other as Seed lies above or below 0.5.
        return Fly(chip, age, 2.5f) with { Scale = new Vector2(1 - 0.55f * Math.Min(time / 0.85f, 1)), Slant = 9 * (chip.Seed - 0.5f) * time };
    }
}

/// <summary>The soul of a linked piece is drawn together and rises when its partner has fallen.</summary>
public sealed class SoulLinkDeathVfx : PieceChips
{
    private Vector2 _direction;

    protected override float Life => 0.98f;

    protected override (int Width, int Height) ChipSize => (5, 5);

    public static SoulLinkDeathVfx Create(SpriteDrawing source, Node owner, Vector2 direction, float cell, float delay) =>
        Begin(new SoulLinkDeathVfx { _direction = direction, Delay = delay }, "Link soul collapse", owner, source, cell, SortingLayer.BoardOverlay, 1224);

    protected override void Launch(ref Chip chip, int index)
    {
        var aside = new Vector2(-_direction.Y, _direction.X);
        chip.Velocity = Cell * (_direction * (0.2f + 0.5f * chip.Seed) + aside * (1.5f * (chip.Other - 0.5f)) + new Vector2(0, 0.8f + 0.7f * chip.Seed));
        // No chip leaves before 0.26 seconds, when the gathering in At is complete.
        chip.Release = 0.26f + 0.065f * (1 - chip.Height) + 0.025f * chip.Seed;
    }

    protected override Pose At(in Chip chip, float age)
    {
        var gathered = Ease.SmoothStep((age - 0.1f) / 0.16f);
        var flight = Fly(chip, age, 0.5f);
        // The pull stays on during the flight: a chip 10 pixels from the middle is brought to 1.8
        // pixels from it and rises from there at 0.55 of its size.
        return new Pose(flight.Center + (Middle - chip.Center) * (0.82f * gathered), new Vector2(1 - 0.45f * gathered));
    }
}

/// <summary>Nine large fragments that spin away, for a piece that breaks by itself.</summary>
public sealed class ShatterVfx : PieceChips
{
    public const float Duration = 0.8f;

    private (int Width, int Height) _size;

    protected override float Life => Duration;

    protected override (int Width, int Height) ChipSize => _size;

    /// <summary>
    /// Rounding up keeps the grid at three by three: 32 texels give chips of 11, 11 and 10, while a
    /// size of 10 would need a fourth column.
    /// </summary>
    public static ShatterVfx Create(SpriteDrawing source, Node owner, float cell) => Begin(
        new ShatterVfx { _size = ((source.Sprite!.Width + 2) / 3, (source.Sprite.Height + 2) / 3) },
        "Fragments", owner, source, cell, SortingLayer.Default, 1);

    /// <summary>The middle fragments reach into their neighbours or leave a gap.</summary>
    protected override Vector4 Cut(Vector4 texels, int column, int row)
    {
        // Each call rolls anew, so the two edges of a fragment move independently; a size of 11
        // allows up to 5 texels each, which leaves a width of at least 1.
        float Uneven(int size) => MathF.Round(Chance.Decoration.Float(-0.45f, 0.45f) * size);
        if (column == 1) (texels.X, texels.Z) = (texels.X + Uneven(_size.Width), texels.Z + Uneven(_size.Width));
        if (row == 1) (texels.Y, texels.W) = (texels.Y + Uneven(_size.Height), texels.W + Uneven(_size.Height));
        return texels;
    }

    protected override void Launch(ref Chip chip, int index)
    {
        var dice = Chance.Decoration;
        var away = chip.Center - Middle;
        // The middle fragment has no clear way outwards, so its index, taken as an angle, gives it
        // a direction of length 1.
        away = away.Length() > 0.1f * Cell ? Vector2.Normalize(away) : new Vector2(MathF.Cos(index), MathF.Sin(index));
        chip.Velocity = Cell * (away * dice.Float(2, 4) + new Vector2(0, dice.Float(1, 2.5f)));
        chip.Spin = dice.Float(2, 4) * (dice.Float() > 0.5f ? 1 : -1);
    }

    /// <summary>
    /// Fly multiplies gravity by the time squared, without a half: after 0.8 seconds a fragment is
    /// 5 × 0.64 = 3.2 cells below its straight path.
    /// </summary>
    protected override Pose At(in Chip chip, float age) => Fly(chip, age, 5);
}
