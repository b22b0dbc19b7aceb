/*
 * Bakes the candle and its tray from solid models and stamps flame and smoke on them from letter
 * pictures. Lit and Spent each take a fresh Candle and add the first frame of Flames or Smokes,
 * while Strip lays all the frames of the same art side by side for the moving versions.
 */
using Atelier.Cards;
using Atelier.Modelling;
using Atelier.Painting;
using Engine;
using static Atelier.Modelling.Solids;

namespace Atelier.Interface;

/// <summary>Action points are candles on a brass tray; a spent one only smokes.</summary>
internal static class Candles
{
    private const int Width = 22, Height = 34;

    /// <summary>
    /// Rows are parted by a slash: 9 letters wide, 11 rows high. The two lowest rows are alike in
    /// all frames, so the flame sways while its base stays put.
    /// </summary>
    private static readonly string[] Flames =
    [
        "....r..../....ro.../...ro..../...rooo../..royoo../..oyyyor./.royywyor/.roywwyor/.roywwyor/..oywwyo./...oyyo..",
        "...r...../...or..../....or.../...ooor../..ooyor../.royyyo../.royywyor/.roywwyor/.roywwyor/..oywwyo./...oyyo..",
        "........./....r..../....or.../...roor../..rooyo../..oyyyor./.royywyor/.roywwyor/.roywwyor/..oywwyo./...oyyo..",
        "........./.....r.../....ro.../...ooo.../..royoor./..oyyyor./.roywyyor/.roywwyor/.roywwyor/..oywwyo./...oyyo..",
    ];

    /// <summary>
    /// Also 9 wide, but 10 rows high. The lowest row is the same throughout, which ties the smoke
    /// to the wick.
    /// </summary>
    private static readonly string[] Smokes =
    [
        "..a....../...a...../...a...../..a....../.a......./.a......./..a....../...b...../...b...../..b......",
        "........./..a....../...a...../...a...../..a....../.b......./.b......./..b....../...b...../..b......",
        ".a......./.a......./..a....../...a...../...b...../..b....../..b....../.b......./..b....../..b......",
        "...a...../........./..a....../..a....../...a...../...b...../..b....../..b....../...b...../..b......",
    ];

    /// <summary>
    /// The heights 11 and 10 are the row counts of the art. Flame and smoke colours are repeated in
    /// Lit and Spent; change both places, or the still picture and the strip will differ.
    /// </summary>
    [Paints("interface")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/Hud/Candle.png", Lit()),
        ("UI/Hud/CandleSpent.png", Spent()),
        ("UI/Hud/CandleFlame.png", Strip(Flames, 11, ('r', Color32.Hex("C2442E")), ('o', Palette.Fire[2]), ('y', Palette.Fire[3]), ('w', Color32.Hex("FFFBE0")))),
        ("UI/Hud/CandleSmoke.png", Strip(Smokes, 10, ('a', Color32.Hex("4E4052")), ('b', Color32.Hex("7A6A78")))),
        ("UI/Hud/CandleTray.png", Tray()),
    ];

    private static Bitmap Lit()
    {
        var candle = Candle();
        // Covers rows 4 to 14, so the wick's one visible pixel at row 15 sits right below the
        // flame.
        candle.Stamp(6, 4, Flames[0], ('r', Color32.Hex("C2442E")), ('o', Palette.Fire[2]), ('y', Palette.Fire[3]), ('w', Color32.Hex("FFFBE0")));
        candle.Put(10, 15, Color32.Hex("3A1A20"));
        return candle;
    }

    private static Bitmap Spent()
    {
        var candle = Candle();
        // Without a flame over it the wick shows three pixels, rows 13 to 15. The smoke ends at
        // row 11, just above.
        candle.Fill(10, 13, 1, 3, Color32.Hex("3A1A20"));
        candle.Stamp(7, 2, Smokes[0], ('a', Color32.Hex("4E4052")), ('b', Color32.Hex("7A6A78")));
        return candle;
    }

    /// <summary>
    /// Builds and bakes anew at each call, so the stamps of Lit cannot show up in Spent. Melt joins
    /// the two runs of wax to the cylinder; the saucer is a profile turned by Lathe.
    /// </summary>
    private static Bitmap Candle()
    {
        var wax = new Finish(Palette.Ivory) { Steps = [0.06f, 0.20f, 0.36f, 0.52f, 0.86f], Ink = Color32.Hex("1A0F18") };
        var model = new Model()
            .Add(wax,
                Melt(1.5f, Cylinder(Axis.Y, 0, 9, 0, 3.4f, 6.5f, 1), Rod(new(-2.4f, 14, 2), new(-3, 8, 2.2f), 1.3f), Rod(new(2, 14, 2.6f), new(2.2f, 10.5f, 2.8f), 1.2f)))
            .Add(Materials.Gold, new Shape(-3, 0).Line(3, 0).Curve(2, 1.5f, 6.6f, 2.6f).Line(7.2f, 4.2f).Line(6.4f, 4.2f).Line(4, 3.4f).Line(-3, 3.4f).Lathe());
        return model.Bake(new Viewpoint { Width = Width, Height = Height, Foot = 3 });
    }

    /// <summary>Lined with wine-red velvet, so that the candles' saucers stand out.</summary>
    private static Bitmap Tray()
    {
        var velvet = new Finish(Palette.Wine) { Steps = [0.05f, 0.30f, 0.9f, 1.2f, 1.4f], Ink = Materials.Ink };
        // The velvet measures 41 by 5.4 against a hollow of 41.5 by 5.8, so it lies inside the
        // gold rim. The rings at -46 and 46 sit at the ends as handles.
        var tray = new Model()
            .Add(Materials.Gold with { Steps = [0.10f, 0.30f, 0.56f, 0.84f, 1.12f] },
                Cut(Box(0, 2, 0, 44, 2.6f, 8, 2), Box(0, 4.6f, 0, 41.5f, 2, 5.8f, 1)), Ring(Axis.Y, -46, 2, 0, 3.2f, 1.3f), Ring(Axis.Y, 46, 2, 0, 3.2f, 1.3f))
            .Add(velvet, Box(0, 2.8f, 0, 41, 0.5f, 5.4f, 0.2f));
        return tray.Bake(new Viewpoint { Width = 104, Height = 26, Foot = 12, Pitch = 38, CastShadow = 0 });
    }

    /// <summary>
    /// Frame n begins at column 9 * n, the third at 18. Wider art would run into its neighbour.
    /// </summary>
    private static Bitmap Strip(string[] frames, int height, params ReadOnlySpan<(char, Color32)> colours)
    {
        const int width = 9;
        var strip = new Bitmap(width * frames.Length, height);
        for (var frame = 0; frame < frames.Length; frame++) strip.Stamp(frame * width, 0, frames[frame], colours);
        return strip;
    }
}
