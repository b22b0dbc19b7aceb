using Atelier.Painting;
using Atelier.Pieces;
using Engine;

namespace Atelier.Interface;

/// <summary>What a match of equal armies adds to the board: the kings' hearts, and a present for each side.</summary>
internal static class VersusParts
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
        ("UI/Hotseat/PresentWhite.png", Present(Palette.Parchment)),
        ("UI/Hotseat/PresentBlack.png", Present(Palette.Ice)),
        ("UI/Hotseat/PresentMark.png", Mark()),
    ];

    private static Bitmap Present(Ramp wrapping) => (Piece.Present with { Model = _ => Things.Present(wrapping) }).Sprite(Side.White);

    /// <summary>White, to be tinted: a dashed ring where something will land, and an arrow into it.</summary>
    private static Bitmap Mark()
    {
        const int size = 40;
        var mark = new Bitmap(size, size);
        for (var i = 0; i < 360; i++)
        {
            if (i / 15 % 2 == 1) continue;
            var (sine, cosine) = MathF.SinCos(i * MathF.PI / 180);
            for (var thick = 0; thick < 2; thick++) mark[(int)(20 + cosine * (15 - thick)), (int)(22 + sine * (11 - thick))] = Color32.White;
        }
        for (var row = 0; row < 6; row++)
        {
            for (var x = row - 5; x <= 5 - row; x++) mark[20 + x, 20 + row] = Color32.White;
        }
        mark.Fill(18, 11, 5, 9, Color32.White);
        return mark;
    }

    private static Bitmap Stamp(Color32 body, Color32 shade, Color32 shine)
    {
        var heart = new Bitmap(9, 8);
        heart.Stamp(0, 0, Heart, ('k', Palette.Ink), ('r', body), ('d', shade), ('w', shine));
        return heart;
    }
}
