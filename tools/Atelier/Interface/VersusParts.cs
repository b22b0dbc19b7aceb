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
        ("UI/Hotseat/Gem.png", Gem()),
        ("UI/Hotseat/PlateLit.png", Plate("C2A06B", "2A2E36")),
        ("UI/Hotseat/PlateDim.png", Plate("756044", "20242B")),
        ("UI/Hotseat/PlateFlash.png", PlateFlash()),
        ("UI/Hotseat/CardGlow.png", CardGlow()),
        ("UI/Hotseat/Track.png", Track()),
        ("UI/Hotseat/Shine0.png", Shine(0)),
        ("UI/Hotseat/Shine1.png", Shine(0.5f)),
    ];

    private static Bitmap Present(Ramp wrapping) => (Piece.Present with { Model = _ => Things.Present(wrapping) }).Sprite(Side.White);

    /// <summary>To be drawn nine-sliced: a rim, a bright line below the upper edge, and a rivet in each corner.</summary>
    private static Bitmap Plate(string rim, string face)
    {
        const int size = 24;
        var (plate, ink) = (new Bitmap(size, size), Color32.Hex("0D1118"));
        plate.Fill(ink);
        plate.Frame(1, 1, size - 2, size - 2, Color32.Hex(rim));
        plate.Fill(3, 3, size - 6, size - 6, Color32.Hex(face));
        plate.Fill(4, 4, size - 8, 1, Color32.Hex("55606A"));
        foreach (var x in (int[])[4, size - 7])
        {
            foreach (var y in (int[])[4, size - 7])
            {
                plate.Fill(x, y, 3, 3, ink);
                plate[x + 1, y + 1] = Color32.Hex("C2A06B");
            }
        }
        return plate;
    }

    /// <summary>White, to be tinted and laid over a plate: its rim, and less of its face.</summary>
    private static Bitmap PlateFlash()
    {
        const int size = 24;
        var flash = new Bitmap(size, size);
        flash.Frame(1, 1, size - 2, size - 2, Color32.White);
        flash.Fill(3, 3, size - 6, size - 6, Color32.White.WithAlpha(70));
        return flash;
    }

    /// <summary>To be drawn nine-sliced behind a card: light in three steps, with its corners cut.</summary>
    private static Bitmap CardGlow()
    {
        const int size = 24, step = 3;
        var glow = new Bitmap(size, size);
        foreach (var (ring, alpha) in new[] { (0, 50), (1, 100), (2, 170) })
        {
            var (inset, color) = (ring * step, Palette.Brass[4].WithAlpha((byte)alpha));
            glow.Fill(inset + step, inset, size - 2 * (inset + step), size - 2 * inset, color);
            glow.Fill(inset, inset + step, size - 2 * inset, size - 2 * (inset + step), color);
        }
        return glow;
    }

    /// <summary>Sand in a groove, with a grain in every fourth column.</summary>
    private static Bitmap Track()
    {
        var track = new Bitmap(4, 4);
        track.Fill(Color32.Hex("D8B270"));
        track.Fill(3, 1, 1, 3, Color32.Hex("A8854F"));
        return track;
    }

    private static Bitmap Gem()
    {
        var gem = new Bitmap(7, 8);
        gem.Stamp(0, 0, ".54443./5544332/4443322/.44322./.44322./..432../..432../...2...", Palette.Mana);
        return gem;
    }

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

    /// <summary>Flat rays that stand behind a card; two pictures in turn let them flicker.</summary>
    private static Bitmap Shine(float turn)
    {
        const int size = 196, rays = 18;
        var shine = new Bitmap(size, size);
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                float across = x + 0.5f - size / 2, down = y + 0.5f - size / 2, away = MathF.Sqrt(across * across + down * down);
                var sector = MathF.Atan2(down, across) / MathF.Tau * rays + turn;
                var ray = (int)MathF.Floor(sector);
                if (sector - ray > 0.5f || away > (ray % 2 == 0 ? 96 : 80)) continue;
                // Words stand above and below the card.
                if (MathF.Abs(down) > 50) continue;
                shine[x, y] = Palette.Brass[away < 62 ? 4 : away < 78 ? 3 : 2].WithAlpha((byte)(away < 62 ? 150 : away < 78 ? 110 : 70));
            }
        }
        return shine;
    }

    private static Bitmap Stamp(Color32 body, Color32 shade, Color32 shine)
    {
        var heart = new Bitmap(9, 8);
        heart.Stamp(0, 0, Heart, ('k', Palette.Ink), ('r', body), ('d', shade), ('w', shine));
        return heart;
    }
}
