/*
 * Makes the flying things of the machines group. Flying bakes one Rocket model at two scales, each
 * with a viewpoint sized to fit, and adds a projectile that is stamped directly as pixels.
 */
using Atelier.Modelling;
using Atelier.Painting;
using Engine;
using static Atelier.Modelling.Solids;

namespace Atelier.Machines;

/// <summary>What flies and hits. Rockets stand on their fins with the nozzle at the picture's lower edge.</summary>
internal static class Rockets
{
    /// <summary>
    /// Finish.Tone counts the steps reached: brightness 0.6 passes three of Hull's, giving tone 3.
    /// </summary>
    private static readonly Finish
        Hull = new(Palette.Ivory) { Steps = [0.12f, 0.32f, 0.53f, 0.73f, 0.99f], Ink = Palette.IvoryInk, Gloss = 0.5f, GlossPower = 24, Edge = 0.25f, Bevel = 5 },
        Paint = new(Palette.Danger) { Steps = [0.12f, 0.30f, 0.54f, 0.82f, 1.15f], Ink = Palette.IvoryInk, Gloss = 0.3f },
        Iron = new(Palette.Steel) { Ink = Palette.IvoryInk, Gloss = 0.6f },
        Glass = new(Palette.Sapphire) { Ink = Palette.IvoryInk, Gloss = 0.8f };

    [Paints("machines")]
    private static IEnumerable<Picture> Flying()
    {
        yield return ("Pieces/Icbm.png", Rocket(1).Bake(new Viewpoint { Width = 32, Height = 60, Foot = 4, Pitch = 12 }));
        yield return ("Pieces/SmallRocket.png", Rocket(0.58f).Bake(new Viewpoint { Width = 20, Height = 36, Foot = 3, Pitch = 12 }));
        yield return ("Pieces/Projectile.png", Projectile());
    }

    private static Model Rocket(float scale)
    {
        // The outline starts and ends at -4, left of the axis, so that the lathe leaves no hollow
        // core.
        var hull = new Shape(-4, 4).Line(5.4f, 4).Curve(9.6f, 14, 9, 27).Curve(7.6f, 41, 0.6f, 51).Line(-4, 51).Lathe();
        var model = new Model();
        // Solids are distances, negative inside, so Y - 36 keeps what lies below 36; the next line
        // keeps the nose above it.
        model.Add(Hull, Common(hull, point => point.Y - 36));
        model.Add(Paint, Common(hull, point => 36 - point.Y));
        model.Add(Iron, Cylinder(Axis.Y, 0, 3, 0, 5.6f, 2.4f, 0.8f));
        foreach (var angle in new[] { -72f, 18, 108, 198 })
        {
            // The root at 5 lies inside the hull, so no gap shows, and the tip reaches down to
            // height 0.
            var fin = new Shape(5, 5).Line(12.5f, 0).Line(13, 7).Curve(11, 14, 7, 19).Line(5, 19).Thicken(1.4f, 0.6f);
            model.Add(Paint, Turn(fin, Axis.Y, angle));
        }
        model.Add(Iron, Cylinder(Axis.Z, 0, 28, 7.6f, 4.2f, 2, 0.8f));
        // The glass reaches z 10.6, beyond the hull's radius of about 9 here, so it shows.
        model.Add(Glass, Sphere(0, 28, 7.4f, 3.2f));
        // Scaling last keeps the proportions: at 0.58 the tip drops from 51 to about 29.6.
        return scale == 1 ? model : model.Reshape(solid => Scale(solid, scale));
    }

    /// <summary>A hot shell that flies to the right.</summary>
    private static Bitmap Projectile()
    {
        var shell = new Bitmap(15, 9);
        // Thirteen by seven pixels set at (1, 1) leave a free border for the outline.
        shell.Stamp(1, 1, "..1122333..../.1223344443../1223344444443/123344444444./1223344444443/.1223344443../..1122333....", Palette.Fire);
        return shell.Outline(Palette.Fire[0]);
    }
}
