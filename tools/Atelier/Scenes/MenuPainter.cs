/*
 * Paints the main menu as separate layers and yields each with its output path. Layers gathers
 * them from MenuSky, MenuLand, Logo and Pennant; Together runs Layers again and stacks the results
 * from back to front on a copy of the sky. Positions are scene coordinates, so Stage.Left and
 * Stage.Top are taken off to reach a bitmap's own pixels.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Scenes;

/// <summary>The main menu's picture in layers, so that clouds drift and pennants wave.</summary>
internal static class MenuPainter
{
    private const int PennantFrames = 8;

    [Paints("menu")]
    private static IEnumerable<Picture> Layers()
    {
        yield return ("Scenes/Menu/Sky.png", MenuSky.Sky());
        yield return ("Scenes/Menu/Moon.png", MenuSky.Moon());
        yield return ("Scenes/Menu/FarClouds.png", MenuSky.FarClouds());
        yield return ("Scenes/Menu/NearClouds.png", MenuSky.NearClouds());
        yield return ("Scenes/Menu/Hills.png", MenuLand.Hills());
        yield return ("Scenes/Menu/Castle.png", MenuLand.Mount());
        yield return ("Scenes/Menu/Wood.png", MenuLand.Wood());
        yield return ("Scenes/Menu/Pennant.png", Pennant());
        yield return ("Scenes/Menu/Logo.png", Logo.Paint());
    }

    /// <summary>Everything as the game puts it together.</summary>
    [Paints("menu-preview", Preview = true)]
    private static IEnumerable<Picture> Together()
    {
        // The keys are file names without extension, so renaming a picture in Layers makes the
        // lookups below throw.
        var art = Layers().ToDictionary(picture => Path.GetFileNameWithoutExtension(picture.Path), picture => picture.Bitmap);
        var scene = art["Sky"].Copy();
        scene.Draw(art["Moon"], 432 - 63 - Stage.Left, 112 - 63 - Stage.Top);
        scene.Draw(art["FarClouds"], 0, MenuSky.CloudTop - Stage.Top);
        scene.Draw(art["NearClouds"], 0, MenuSky.CloudTop - Stage.Top);
        scene.Draw(art["Hills"], 0, MenuLand.HillTop - Stage.Top);
        scene.Draw(art["Castle"], 0, MenuLand.MountTop - Stage.Top);
        // Only the first frame is shown. Its 18 rows are raised by 17, so that the pole's last row
        // lands on y.
        foreach (var (x, y) in ChessCastle.Poles) scene.Draw(art["Pennant"].Cut(0, 0, 20, 18), 215 + x - Stage.Left, y - 17 - Stage.Top);
        scene.Draw(art["Wood"], 0, MenuLand.WoodTop - Stage.Top);
        scene.Draw(art["Logo"], 14 - Stage.Left, 46 - Stage.Top);
        yield return ("Wide.png", scene);
        yield return ("Window.png", scene.Window());
    }

    /// <summary>Frames side by side; the pole is the first column.</summary>
    private static Bitmap Pennant()
    {
        const int width = 20, height = 18, length = 17;
        var sheet = new Bitmap(width * PennantFrames, height);
        for (var frame = 0; frame < PennantFrames; frame++)
        {
            var left = frame * width;
            sheet.Fill(left, 2, 1, height - 2, Stage.Tone("2A1430"));
            for (var i = 1; i < length; i++)
            {
                // The cloth tapers from a half height of 3 at the pole to 0 at the tip: i = 1
                // gives (int)7.59 / 2 = 3, i = 16 gives (int)1.41 / 2 = 0.
                var half = (int)(7 * (1 - i / (float)length) + 1) / 2;
                // Each frame shifts the sine by an eighth of a turn, so the last leads back to the
                // first; i / 5 holds the cloth still near the pole.
                var wave = (int)MathF.Round(1.6f * MathF.Min(1, i / 5f) * MathF.Sin(i * 0.5f - frame * MathF.Tau / PennantFrames));
                for (var j = -half; j <= half; j++) sheet.Put(left + i, 5 + j + wave, Stage.Tone(j < 0 ? "E0584A" : "9C2A40"));
            }
        }
        return sheet;
    }
}
