/*
 * Paints the splash screen as three separate pictures, a full-screen wall, a notched banner and a
 * cauldron, plus a preview that lays them over each other. Splash and Together call the same
 * painters, so the preview shows the very shapes that are delivered. Wall picks a colour for a
 * place in the composition and runs through Stage.Wash; Stripe fills a bitmap of its own; Pot
 * builds a solid model and bakes it.
 */
using System.Numerics;
using Atelier.Modelling;
using Atelier.Painting;
using Atelier.Pieces;
using Engine;
using static Atelier.Modelling.Solids;

namespace Atelier.Scenes;

/// <summary>The first thing anybody sees: the maker's banner on a wall, with the pot in which everything here was cooked.</summary>
internal static class SplashPainter
{
    private const int Width = 190, Height = 236;

    private static readonly Color32 Ink = Color32.Hex("120A14");
    private static readonly Ramp Cloth = new("160A1E 28103A 3C1A4C 562A5E 7A4270");

    [Paints("scenes")]
    private static IEnumerable<Picture> Splash()
    {
        yield return ("Scenes/Splash/Wall.png", Stage.Layer().Wash(Wall));
        yield return ("Scenes/Splash/Stripe.png", Stripe());
        yield return ("Scenes/Splash/Pot.png", Pot());
    }

    [Paints("splash-preview", Preview = true)]
    private static IEnumerable<Picture> Together()
    {
        var scene = Stage.Layer().Wash(Wall);
        Bitmap stripe = Stripe(), pot = Pot();
        // Draw counts from the layer's corner, not the composition's: the banner lands at 385, 152
        // of the 960×540 layer and the pot over it at 421, 164.
        scene.Draw(stripe, (Stage.Width - stripe.Width) / 2, (Stage.Height - stripe.Height) / 2);
        scene.Draw(pot, (Stage.Width - pot.Width) / 2, Stage.Height / 2 - 106);
        yield return ("Splash.png", scene.Window());
    }

    /// <summary>Dressed stone; one lamp above the banner.</summary>
    private static Color32 Wall(int x, int y)
    {
        const int course = 30, length = 62;
        // Floor is needed because y starts at -90: y = -1 belongs to row -1 with down = 29, where
        // integer division would give row 0.
        var row = (int)MathF.Floor(y / (float)course);
        // Odd courses shift by half a stone, 31. A negative odd row gives -31, the same joint
        // modulo 62, and the 20 added stones keep the sum positive, so that the division for stone
        // rounds down.
        int along = ((x + row % 2 * length / 2 + 20 * length) % length + length) % length, down = y - row * course;
        var light = 2.9f - MathF.Sqrt((x - 320) * (x - 320) / 26000f + (y - 90) * (y - 90) / 15000f) * 1.6f;
        var stone = (x + row % 2 * length / 2 + 20 * length) / length;
        light += Hash.Share(stone, row, 8) * 0.5f - (down is 0 || along is 0 ? 1.6f : down == course - 1 || along == length - 1 ? 0.6f : 0) + (down is 1 || along is 1 ? 0.5f : 0);
        return Palette.Cloth[Math.Clamp(Dither.Tone(light, x, y), 0, 4)];
    }

    private static Bitmap Stripe()
    {
        var banner = new Bitmap(Width, Height);
        for (var y = 10; y < Height; y++)
        {
            for (var x = 12; x < Width - 12; x++)
            {
                // The lower edge is notched: the cloth ends at row 205 in the middle but at row
                // 234 beside the edges, where 0.36 per pixel has used up nearly all of the 30.
                float fromMiddle = MathF.Abs(x + 0.5f - Width / 2f), tail = Height - 2 - Math.Max(0, 30 - fromMiddle * 0.36f) - y;
                // Depth from the nearest edge, which picks the border band below. The top edge
                // does not count, since the rod hides it.
                var inside = Math.Min(Math.Min(x - 12, Width - 13 - x), (int)tail);
                if (inside < 0) continue;
                var wave = MathF.Sin(x * 0.085f + y * 0.012f) * 0.55f;
                // Before dithering the light stays between about 0.1 and 2.8, and raised damask
                // adds a tone; brighter constants must still fit the five tones of Cloth.
                var tone = Dither.Tone(1.7f + wave - (x - Width / 2f) / 160f - y / 420f, x, y) + (Damask.IsRaised(x + 1, y) ? 1 : 0);
                banner[x, y] = inside switch
                {
                    0 => Ink,
                    < 3 => Cloth[Math.Max(0, tone - 1)],
                    3 => Palette.Brass[x < Width / 2 ? 4 : 3],
                    4 => Palette.Brass[x < Width / 2 ? 3 : 2],
                    5 => Palette.Brass[0],
                    _ => Cloth[tone],
                };
            }
        }
        // The rod comes after the cloth and covers its first rows, 10 and 11, so that no gap
        // shows.
        for (var x = 2; x < Width - 2; x++)
        {
            for (var y = 3; y < 12; y++) banner[x, y] = Palette.Brass[y is 3 or 11 ? 0 : y < 6 ? 4 : y < 8 ? 3 : y < 10 ? 2 : 1];
        }
        foreach (var x in new[] { 5, Width - 6 })
        {
            banner.Disc(x, 7, 6, Palette.Brass[0]);
            banner.Disc(x, 7, 5, Palette.Brass[2]);
            banner.Disc(x - 1, 6, 3, Palette.Brass[4]);
        }
        return banner;
    }

    /// <summary>A cauldron whose lid is a pawn's hat.</summary>
    private static Bitmap Pot()
    {
        var dress = Wardrobe.Of(Side.White);
        var copper = new Finish(Palette.Copper) { Steps = [0.12f, 0.30f, 0.52f, 0.74f, 0.98f], Ink = Ink, Gloss = 0.6f, GlossPower = 14, Edge = 0.3f };
        var trim = dress.Trim with { Ink = Ink, LitInk = Ink };
        var belly = new Shape(-4, 4).Line(10, 4).Curve(23, 8, 24, 20).Curve(24, 29, 18, 32).Line(20, 35).Line(16, 35).Line(14, 31).Line(-4, 22).Lathe();
        // The lid and its trim take the same turn about the same pivot at height 50; change both
        // together or the rim leaves the lid.
        var model = new Model()
            .Add(copper, belly)
            .Add(trim, Ring(Axis.Y, 0, 35, 0, 18.6f, 1.9f), Ring(Axis.Y, 0, 20, 0, 24, 1.2f))
            .Add(trim, Ring(Axis.Z, -26, 25, 0, 5, 1.5f), Ring(Axis.Z, 26, 25, 0, 5, 1.5f))
            .Add(dress.Body with { Ink = Ink, LitInk = Ink, Bias = 0.38f }, Sphere(1, 43, 2, 10.5f))
            .Add(copper, Turn(new Shape(-4, 50).Line(15, 50).Curve(14, 57, 3, 59).Line(-4, 59).Lathe(), Axis.Z, 9, new Vector3(0, 50, 0)))
            .Add(trim, Turn(Join(Ring(Axis.Y, 0, 50, 0, 15, 1.4f), Sphere(0, 61, 0, 3)), Axis.Z, 9, new Vector3(0, 50, 0)));
        foreach (var x in new[] { -13f, 0, 13 }) model.Add(trim, Rod(new Vector3(x, 7, x == 0 ? 15 : 8), new Vector3(x * 1.25f, -1, x == 0 ? 18 : 10), 2.6f, 1.8f));
        model.Touch((picture, view) =>
        {
            foreach (var side in new[] { -3.2f, 4.6f })
            {
                // The eyes are pixels of fixed size at a projected point, so they don't grow with
                // Scale. Their height, 43, is that of the sphere's middle and must follow it.
                var (x, y) = view.Project(side, 43, 11);
                picture.Fill(x - 1, y - 4, 3, 7, Ink);
                picture.Fill(x, y - 4, 1, 2, Palette.Ivory[5]);
            }
        });
        return model.Bake(new Viewpoint { Width = 118, Height = 134, Foot = 14, Scale = 1.85f, Pitch = 13, Rays = 4 });
    }
}
