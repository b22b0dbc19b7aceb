/*
 * Stamps one heart shape in two sets of colours, full and empty, so that the two pictures can be
 * exchanged without a shift.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Interface;

/// <summary>The hearts at the feet of kings who may be struck more than once.</summary>
internal static class HeartParts
{
    private const string Heart = """
        .kkk.kkk.
        kwrrkrrrk
        kwrrrrrdk
        krrrrrrdk
        .krrrrdk.
        ..krrdk..
        ...kdk...
        ....k....
        """;

    [Paints("interface")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/Hotseat/HeartFull.png", Stamp(Palette.Danger[3], Palette.Danger[2], Palette.Danger[5])),
        ("UI/Hotseat/HeartEmpty.png", Stamp(Color32.Hex("3A303C"), Color32.Hex("2C2430"), Color32.Hex("4A3E4C"))),
    ];

    /// <summary>
    /// The bitmap has the exact size of the Heart text, 9 letters by 8 rows; change them together.
    /// The ink is shared, and body, shade and shine differ.
    /// </summary>
    private static Bitmap Stamp(Color32 body, Color32 shade, Color32 shine)
    {
        var heart = new Bitmap(9, 8);
        heart.Stamp(0, 0, Heart, ('k', Palette.Ink), ('r', body), ('d', shade), ('w', shine));
        return heart;
    }
}
