/*
 * Composes small scenes by drawing finished art onto one bitmap, Picture. The constructor cuts the
 * background from the board; the other public methods draw on it and return the diorama, so that
 * calls can be chained, and Framed ends the chain with the bitmap itself. Later calls cover
 * earlier ones, so a backdrop such as Counter or Chapel comes first. Cells are numbered from 0 at
 * the left, and LeftOf turns them into pixels. Methods that change a sprite work on a copy, as the
 * art is shared.
 */
using Atelier.Cards;
using Atelier.Painting;
using Engine;

namespace Atelier.Interface;

/// <summary>A strip of the board, four cells wide, on which finished pictures are arranged. Things are drawn in the order of the calls.</summary>
internal sealed class Diorama
{
    public const int Width = 150, Height = 58;
    /// <summary>
    /// Cells start at -5, 35, 75 and 115, so the outer two lose 5 pixels each. The near row begins
    /// at y = 18 and fills the remaining 40; above it shows a part of the row behind.
    /// </summary>
    private const int Cell = 40, FirstCell = -5, Ground = 18;

    private readonly IReadOnlyDictionary<string, Bitmap> _art;

    /// <param name="art">By path below <c>assets</c>, without its ending.</param>
    public Diorama(IReadOnlyDictionary<string, Bitmap> art)
    {
        _art = art;
        // Starts at x = 5 and y = 102 on the board, so that the row at 120 lands on Ground.
        Picture = art["Board/Cells"].Cut(-FirstCell, 3 * Cell - Ground, Width, Height);
    }

    public Bitmap Picture { get; }

    /// <summary>
    /// Returns Picture itself, not a copy. Whatever is drawn afterwards would cover the frame.
    /// </summary>
    public Bitmap Framed()
    {
        Picture.Frame(0, 0, Width, Height, Palette.Brass[1]);
        return Picture;
    }

    private static int LeftOf(int cell) => FirstCell + cell * Cell;

    public Diorama Lay(string path, int x, int y)
    {
        Picture.Draw(_art[path], x, y);
        return this;
    }

    public Diorama Mark(string sign, int cell) => Lay($"Board/{sign}", LeftOf(cell), Ground);

    /// <summary>
    /// Looks the piece up and leaves the placing to the overload below, which Armored, Halved and
    /// Crumbling also use for sprites they have altered.
    /// </summary>
    public Diorama Stand(string piece, int cell, bool mirrored = false, bool shadow = true, int lift = 0) => Stand(_art[$"Pieces/{piece}"], cell, mirrored, shadow, lift);

    private Diorama Stand(Bitmap piece, int cell, bool mirrored = false, bool shadow = true, int lift = 0)
    {
        var middle = LeftOf(cell) + Cell / 2;
        // Drawn before the piece to lie under it. It ignores lift, so a raised piece seems to
        // float.
        if (shadow) Picture.Ellipse(middle + 5, Ground + 33, piece.Width > Cell ? 20 : 15, piece.Width > Cell ? 7 : 4.6f, Palette.Shadow, Palette.ShadowShare);
        // Centred on the cell, with its lowest row on the picture's lower edge when lift is 0.
        Picture.Draw(piece, middle - piece.Width / 2, Height - lift - piece.Height, mirrored);
        return this;
    }

    /// <summary>On something higher than the board.</summary>
    public Diorama Set(string piece, int middle, int foot)
    {
        var sprite = _art[$"Pieces/{piece}"];
        Picture.Ellipse(middle + 3, foot - 4, 13, 3.4f, Palette.Shadow, Palette.ShadowShare);
        Picture.Draw(sprite, middle - sprite.Width / 2, foot - sprite.Height);
        return this;
    }

    public Diorama Glint(int x, int y)
    {
        Picture.Glint(x, y, 3, Color32.Hex("FFFFFF"), Palette.Brass[4]);
        return this;
    }

    /// <summary>Where somebody should stand.</summary>
    public Diorama Missing(string piece, int cell)
    {
        var sprite = _art[$"Pieces/{piece}"];
        // The same spot that Stand would choose, so a missing piece lines up with those present.
        Picture.Shade(sprite, LeftOf(cell) + Cell / 2 - sprite.Width / 2, Height - sprite.Height, Palette.Shadow, 0.4f);
        return this;
    }

    /// <summary>What somebody really is.</summary>
    public Diorama Phantom(string piece, int cell)
    {
        var sprite = _art[$"Pieces/{piece}"].Recolour(new Ramp("3A1A5A 5A2C86 8A52B4 C08CDC"), 0.08f, 0.25f, 0.5f);
        // Shifted 7 pixels right and up. Call it before Stand for the same cell, so that the piece
        // stands in front of its phantom.
        Picture.Draw(sprite, LeftOf(cell) + Cell / 2 - sprite.Width / 2 + 7, Height - 7 - sprite.Height);
        return this;
    }

    /// <summary>As in the game: steel up to a pawn's neck, a brass collar, and White's shield before it.</summary>
    public Diorama Armored(string piece, int cell)
    {
        var armored = _art[$"Pieces/{piece}"].Copy();
        var steel = armored.Recolour(Palette.Steel, 0.15f, 0.4f, 0.62f, 0.84f, 0.97f);
        var neck = armored.Height - 21;
        for (var y = neck; y < armored.Height; y++)
        {
            for (var x = 0; x < armored.Width; x++)
            {
                // Pixels with an empty neighbour to the left or right keep their old colour, which
                // preserves the outline.
                var inside = !armored.IsEmpty(x - 1, y) && !armored.IsEmpty(x, y) && !steel.IsEmpty(x + 1, y);
                // The first row of the neck is Brass[4], the second Brass[2], and all below is
                // steel.
                if (inside) armored[x, y] = y < neck + 2 ? Palette.Brass[4 - 2 * (y - neck)] : steel[x, y];
            }
        }
        Stand(armored, cell);
        Picture.Draw(_art["Pieces/Parts/Shields"].Cut(0, 0, 16, 16), LeftOf(cell) + Cell / 2 - 15, Height - 19);
        return this;
    }

    /// <summary>Two sprites of one size, each by half.</summary>
    public Diorama Halved(string left, string right, int cell)
    {
        var (one, other) = (_art[$"Pieces/{left}"], _art[$"Pieces/{right}"]);
        var both = other.Copy();
        for (var y = 0; y < both.Height; y++)
        {
            // The border steps one pixel to either side every three rows, so the halves meet in a
            // jagged line. Both sprites are read at the same x and y, hence the need for one size.
            for (var x = 0; x < both.Width / 2 + (y / 3 % 2 == 0 ? 1 : -1); x++) both[x, y] = one[x, y];
        }
        return Stand(both, cell);
    }

    /// <summary>Falls into crumbs from the top.</summary>
    public Diorama Crumbling(string piece, int cell, int seed)
    {
        var sprite = _art[$"Pieces/{piece}"].Copy();
        for (var y = 0; y < sprite.Height; y++)
        {
            for (var x = 0; x < sprite.Width; x++)
            {
                // The share that is lost falls from 0.95 at 36 rows above the foot to below 0 in
                // the lowest 11 rows, which stay whole.
                var gone = 0.95f - (y - (sprite.Height - 36)) / 26f;
                // Dividing by 3 gives neighbouring pixels one hash, so the sprite breaks in blocks
                // of 3 by 3.
                if (sprite[x, y].A == 0 || Hash.Share(x / 3, y / 3, seed) > gone) continue;
                var crumb = sprite[x, y];
                sprite[x, y] = default;
                // About a fifth of what is lost reappears 9 rows lower, pushed away from column
                // 20: x = 10 moves 5 to the left, x = 30 moves 5 to the right. It goes straight
                // onto Picture, behind the sprite that Stand draws afterwards.
                if (Hash.Share(x / 2, y / 2, seed + 9) < 0.2f) Picture.Put(LeftOf(cell) + x + (x - 20) / 2, Height - sprite.Height + y + 9, crumb);
            }
        }
        return Stand(sprite, cell);
    }

    /// <summary>Clouds from the left edge up to a column, and the hatching of what they take next.</summary>
    public Diorama Storm(int reach)
    {
        var clouds = _art["Board/Storm"];
        for (var y = 0; y < Height; y++)
        {
            // Two waves of different length move the edge by less than 5 pixels around reach, so
            // it looks ragged without chance.
            var edge = reach + (int)(3 * MathF.Sin(y * 0.35f) + 2 * MathF.Sin(y * 0.8f + 1));
            for (var x = 0; x < reach + 38; x++)
            {
                if (x < edge) Picture.Put(x, y, clouds[x, y + 30]);
                else if (x < edge + 2) Picture.Put(x, y, Palette.Ice[4]);
                else if ((x + y) % 5 == 0) Picture.Blend(x, y, Palette.Ice[4], 0.4f);
            }
        }
        return this;
    }

    /// <summary>A light from one heart to the other.</summary>
    public Diorama Beam(int from, int to)
    {
        var soul = new Ramp("5E2458 A8488A E88AB0 FFD0C8 FFF8E8");
        // An arch: y is 36 at both ends and 27 halfway. The end must lie to the right of the
        // start, as their distance is the divisor.
        int At(int x) => 36 - (int)(9 * MathF.Sin((x - from) * MathF.PI / (to - from)));
        for (var x = from; x <= to; x++)
        {
            // Brightest in the middle, one tone darker per pixel outwards; the outermost rows are
            // blended thinly to soften the edge.
            for (var away = -3; away <= 3; away++) Picture.Blend(x, At(x) + away, soul[4 - Math.Abs(away)], away is 3 or -3 ? 0.35f : 1);
        }
        for (var x = from + 11; x < to; x += 16) Picture.Glint(x, At(x), 3, soul[4], soul[3]);
        return this;
    }

    public Diorama Mine(int cell)
    {
        // One 64-pixel square from the sheet; 12 pixels of overhang on either side centre it on
        // the 40-pixel cell.
        Picture.Draw(_art["UI/HazardFx/Mine"].Cut(0, 0, 64, 64), LeftOf(cell) - 12, Ground - 12);
        return this;
    }

    /// <summary>Somebody comes quickly.</summary>
    public Diorama Dashes(int x, int y)
    {
        for (var dash = 0; dash < 3; dash++) Picture.Fill(x + dash * 9, y, 6 - dash, 1, Palette.Ivory[5]);
        return this;
    }

    public Diorama Puddle(int cell)
    {
        Picture.Ellipse(LeftOf(cell) + 20, Height - 6, 19, 5, Palette.RoyalBlue[2]);
        Picture.Ellipse(LeftOf(cell) + 19, Height - 7, 16, 3.4f, Palette.RoyalBlue[3]);
        return this;
    }

    /// <summary>A small cloud of one's own.</summary>
    public Diorama Rain(int cell)
    {
        var left = LeftOf(cell);
        // The remainder scatters the drops without chance: 0, 11, 5, 16, 10, 4, 15 below row 14.
        // The cloud is drawn after them and covers any overlap.
        for (var drop = 0; drop < 7; drop++) Picture.Fill(left + 5 + drop * 5, 14 + drop * 11 % 17, 1, 3, Palette.Ice[3]);
        Picture.Puffs(new Ramp("23263E 4A5578 7C8CB0 B8C6DC"), (left + 10, 7, 6), (left + 20, 5, 7), (left + 30, 7, 6));
        return this;
    }

    /// <summary>Cells in the colours of the dance floor.</summary>
    public Diorama Lights()
    {
        Color32[] colours = [Color32.Hex("5AA8C8"), Color32.Hex("B05AC0"), Color32.Hex("E0B050"), Color32.Hex("D0587A")];
        for (var cell = 0; cell < 4; cell++)
        {
            for (var y = 0; y < Height; y++)
            {
                // Column 0 of a cell and the row at Ground are left untinted, so the joints stay
                // visible. The row behind is shifted by two colours, so no cell matches the one
                // before it.
                for (var x = 1; x < Cell; x++) Picture.Blend(LeftOf(cell) + x, y, colours[(cell + (y < Ground ? 2 : 0)) % 4], y == Ground ? 0 : 0.7f);
            }
        }
        return this;
    }

    public Diorama Notes()
    {
        foreach (var (x, y) in new[] { (8, 5), (66, 5), (124, 6) })
        {
            // Rows are parted by line breaks here, where other stamps use slashes.
            Picture.Stamp(x, y, """
                ..kkkkkk
                ..kwwwwk
                ..kwkkwk
                ..kwk.kw
                .kkwkkkw
                kwwwkwww
                kwwkkwwk
                .kk..kk.
                """, ('k', Palette.Ink), ('w', Palette.Ivory[5]));
        }
        return this;
    }

    /// <summary>A counter with cloth instead of the board.</summary>
    public Diorama Counter(Ramp cloth)
    {
        // Fills the whole picture, so it must come before anything that stands on the counter.
        Picture.Fill(0, 0, Width, Height, Palette.Cloth[2]);
        for (var x = 7; x < Width; x += 17) Picture.Fill(x, 0, 1, 36, Palette.Cloth[3]);
        Picture.Fill(0, 36, Width, 12, cloth[3]);
        Picture.Fill(0, 36, Width, 1, cloth[4]);
        Picture.Fill(0, 48, Width, 2, Palette.Brass[3]);
        // The hanging cloth repeats every 18 columns: 6 in the darkest tone for a deep fold, then
        // tones 1, 2, 1, 2 in threes.
        for (var x = 0; x < Width; x++) Picture.Fill(x, 50, 1, Height - 50, cloth[x / 6 % 3 == 0 ? 0 : x / 3 % 2 + 1]);
        return this;
    }

    /// <summary>The wall behind the altar.</summary>
    public Diorama Chapel()
    {
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < Width; x++)
            {
                // Courses are 10 rows high with upright joints 26 apart. Each course shifts by 13,
                // half a stone: joints at 0 and 26 in the first, at 13 and 39 in the second.
                var joint = y % 10 == 0 || (x + y / 10 * 13) % 26 == 0;
                Picture[x, y] = joint ? Color32.Hex("15142A") : Color32.Hex("22223E");
            }
        }
        return this;
    }

    public Diorama Relic(string name, int middle)
    {
        // Largest disc first, leaving a brass ring 2 pixels wide around the blue. The relic is
        // placed as a 48-pixel picture about the same centre.
        Picture.Disc(middle, Height / 2, 24, Palette.Brass[3]);
        Picture.Disc(middle, Height / 2, 22, Palette.RoyalBlue[0]);
        Picture.Disc(middle, Height / 2, 18, Palette.RoyalBlue[1]);
        return Lay($"UI/Powerups/{name}", middle - 24, Height / 2 - 24);
    }
}
