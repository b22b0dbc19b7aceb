/*
 * Paints the five pictures that Paint lists. Echo and Nope compute their background pixel by pixel
 * from the distance to a centre, and the others start from a ready Backdrop. Models are then set
 * on top, and flat marks such as arrows and stamps come last so that nothing covers them.
 */
using Atelier.Modelling;
using Atelier.Painting;
using Atelier.Pieces;
using Engine;
using static Atelier.Cards.Materials;
using static Atelier.Cards.Props;
using static Atelier.Modelling.Solids;

namespace Atelier.Cards;

/// <summary>Cards that play with the hand, with time and with places.</summary>
internal static class Tricks
{
    [Paints("cards")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("Cards/echo.png", Echo()),
        ("Cards/memory.png", Memory()),
        ("Cards/fold.png", Fold()),
        ("Cards/nope.png", Nope()),
        ("Cards/wall.png", Wall()),
    ];

    private static Bitmap Echo()
    {
        var picture = Backdrop.Rings("1C1440 34246A", 30, 26, 60);
        for (var y = 0; y < picture.Height; y++)
        {
            for (var x = 0; x < picture.Width; x++)
            {
                float across = x + 0.5f - 30, down = y + 0.5f - 30, distance = MathF.Sqrt(across * across + down * down * 1.1f);
                // Skips the wedges above and below the centre, so the rings show only at the left
                // and right, like sound leaving the bell. Pixel (52, 30) lies about 22.5 away and
                // falls in the brightest ring.
                if (MathF.Abs(down) > MathF.Abs(across) * 0.9f) continue;
                if (distance is > 20 and < 23) picture[x, y] = Color32.Hex("B49CE8");
                else if (distance is > 25.5f and < 28) picture[x, y] = Color32.Hex("7C5CC0");
                else if (distance is > 30.5f and < 32.5f) picture[x, y] = Color32.Hex("54409A");
            }
        }
        // The beam is added after Reshape and stays level, while bell and clapper swing about (0,
        // 34), just below it.
        var bell = new Model()
            .Add(Gold,
                new Shape(-4, 4).Line(14.5f, 4).Curve(15, 6, 13, 8).Curve(9.5f, 13, 9, 21).Curve(8.6f, 28, 2, 30).Line(-4, 30).Lathe(),
                Ring(Axis.Y, 0, 10, 0, 11.6f, 1), Ring(Axis.Z, 0, 32.4f, 0, 2.6f, 1.2f))
            .Add(Steel, Sphere(0, 2.4f, 3, 3.6f))
            .Reshape(solid => Tilt(solid, 12, 0, 34))
            .Add(Wood, Box(0, 37, 0, 14, 2.3f, 3, 0.8f));
        return picture.Set(bell, 30, 50, 1.15f, 8);
    }

    /// <summary>A card leaves, and what one remembers of it comes back.</summary>
    private static Bitmap Memory()
    {
        var picture = Backdrop.Rings("241A48 42307A 7858A8 B898C8 F0D8D8", 30, 28, 10);
        // Each card gets an empty bitmap of its own, since Recolour works on a whole bitmap and
        // would otherwise tint the backdrop and the other card too.
        var played = new Bitmap(Backdrop.Width, Backdrop.Height).Set(Card(10, 14, solid => Tilt(solid, -14)), 41, 25, 1.1f, 0);
        var remembered = new Bitmap(Backdrop.Width, Backdrop.Height).Set(Card(10, 14, solid => Tilt(solid, 12)), 19, 34, 1.1f, 0);
        picture.Draw(played, 0, 0);
        picture.Draw(remembered.Recolour(new Ramp("1E3A6C 3C78A8 6CB4D4 A8E4F0 F0FFFF"), 0.1f, 0.24f, 0.42f, 0.7f), 0, 0);
        // Negative turns lie above the centre, so the arrow starts near (45, 10), passes over the
        // top and ends near (14, 14), above the remembered card.
        picture.Arrow(31, 22, 19, 17, -0.12f, -0.42f, Color32.Hex("FFF4D8"), Color32.Hex("241A48"));
        return picture.Glint(7, 50, 2, Feather[5], Feather[5]).Glint(33, 51, 2, Feather[5], Feather[5]);
    }

    private static Bitmap Fold()
    {
        var hand = new Model();
        for (var card = 0; card < 5; card++)
        {
            // Leans run from 50 to -50 in steps of 25. Each card is first raised by 22 and then
            // tilted about the origin, which spreads the fan from one point; the growing depth
            // keeps the cards from cutting into each other. Both variables belong to one pass, so
            // each lambda keeps its own.
            float lean = 50 - card * 25, depth = card * 2.2f;
            hand.Add(Card(8.4f, 12.5f, solid => Tilt(Move(solid, 0, 22, depth), lean)));
        }
        var picture = Backdrop.Rays("14282A 20403A 3A6A4E 74A468 C8D890", 30, 44, 14, 12).Set(hand, 30, 52, 1.08f, 0);
        picture.Stamp(22, 42, """
            .....kkkkkkk.....
            .....kwwwwwk.....
            .....kwwwwwk.....
            .....kwwwwwk.....
            .....kwwwwwk.....
            kkkkkkwwwwwkkkkkk
            .kwwwwwwwwwwwwwk.
            ..kwwwwwwwwwwwk..
            ...kwwwwwwwwwk...
            ....kwwwwwwwk....
            .....kwwwwwk.....
            ......kwwwk......
            .......kwk.......
            ........k........
            """, ('k', Color32.Hex("14282A")), ('w', Color32.Hex("FFF4C8")));
        return picture;
    }

    /// <summary>A rook falls through a whirl and comes out somewhere else.</summary>
    private static Bitmap Nope()
    {
        var violet = new Ramp("120C2A 2A1858 5A30A0 A868D8 F0C0F8");
        var picture = new Bitmap(Backdrop.Width, Backdrop.Height);
        for (var y = 0; y < picture.Height; y++)
        {
            for (var x = 0; x < picture.Width; x++)
            {
                float across = x + 0.5f - 32, down = (y + 0.5f - 30) * 1.12f, distance = MathF.Sqrt(across * across + down * down);
                // Three turns of tone per circle give three arms, and the logarithm of the
                // distance winds them. Atan2 jumps by a full turn, which is three whole steps
                // here, so no seam shows. Adding 3 keeps the logarithm finite at the centre.
                var arm = MathF.Atan2(down, across) / MathF.Tau * 3 + MathF.Log(distance + 3) * 2.1f;
                // Only the fraction counts: up to 0.35 is the brightest part of an arm, and the
                // rest falls off in steps.
                var tone = (arm - MathF.Floor(arm)) switch { < 0.35f => 3, < 0.55f => 2, < 0.8f => 1, _ => 0 };
                picture[x, y] = distance < 5 ? violet[4] : violet[distance > 26 ? tone - 1 : tone];
            }
        }
        // Lowering the rook by 18 brings its body to the origin, so that it tilts about its middle
        // and not its foot.
        var rook = new Model().Add(Piece.Rook.Model(Side.White)).Reshape(solid => Tilt(Move(solid, 0, -18), -32));
        return picture.Set(rook, 29, 28, 1.12f, 14);
    }

    private static Bitmap Wall()
    {
        // The parts of the tool are modelled round the origin and all pass through here, so blade,
        // neck and grip share one move and one tilt and stay joined.
        Solid Hold(Solid solid) => Tilt(Move(solid, 11, 15, 15), 38, 11, 15);
        var wall = Piece.Wall.Model(Side.White)
            .Add(Steel,
                Hold(new Shape(-6.5f, 0).Line(6.5f, 0).Line(0, -17).Thicken(1.1f, 0.5f)), Hold(Rod(new(0, 0, 0), new(0, 4, 2), 1)),
                Hold(Rod(new(0, 4, 2), new(0, 7, 2), 1)))
            .Add(Enamel(Palette.Wine), Hold(Rod(new(0, 8, 2), new(0, 15, 2), 2.3f)));
        return Backdrop.Rays("2C2440 544060 907070 D0A880 F4DCA8", 24, 16, 12, 13).Floor(51, "544060 2C2440").Set(wall, 29, 55, 1.2f, 12);
    }
}
