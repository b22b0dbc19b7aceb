/*
 * Paints the mana gem and a strip of ten frames in which light passes over it. Shine calls Gem
 * again and uses its pixels as a mask, so a change to the gem's shape carries over to the light.
 * Both take their cell size from the same constants.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Interface;

/// <summary>Mana: the gem beside every sum, and its shine.</summary>
internal static class ManaParts
{
    private const int GemWidth = 19, GemHeight = 23, ShineFrames = 10;

    [Paints("interface")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/Hud/Mana.png", Gem()),
        ("UI/Hud/ManaShine.png", Shine()),
    ];

    /// <summary>Six facets, one tone each.</summary>
    private static Bitmap Gem()
    {
        var mana = Palette.Mana;
        var gem = new Bitmap(GemWidth, GemHeight);
        // Neighbouring facets share their corner points, so moving one means moving it in each
        // facet that uses it. Tones fall from 5 at the upper left to 1 at the lower right.
        gem.Fill(new Shape(6, 2).Line(13, 2).Line(12.5f, 9).Line(6.5f, 9), mana[4]);
        gem.Fill(new Shape(6, 2).Line(6.5f, 9).Line(2, 8), mana[5]);
        gem.Fill(new Shape(13, 2).Line(17, 8).Line(12.5f, 9), mana[3]);
        gem.Fill(new Shape(2, 8).Line(6.5f, 9).Line(9.5f, 21), mana[3]);
        gem.Fill(new Shape(6.5f, 9).Line(12.5f, 9).Line(9.5f, 21), mana[2]);
        gem.Fill(new Shape(12.5f, 9).Line(17, 8).Line(9.5f, 21), mana[1]);
        gem.Stamp(7, 4, "ww/w.", ('w', mana[5]));
        // The outline comes last so that it goes round the joined facets; the shapes keep two
        // pixels from the sides to leave it room.
        return gem.Outline(Color32.Hex("08141F"));
    }

    /// <summary>Played over the gem when mana is gained: a band of light crosses it and ends in a star.</summary>
    private static Bitmap Shine()
    {
        var gem = Gem();
        var strip = new Bitmap(GemWidth * ShineFrames, GemHeight);
        for (var frame = 0; frame < ShineFrames; frame++)
        {
            for (var y = 1; y < GemHeight - 1; y++)
            {
                for (var x = 1; x < GemWidth - 1; x++)
                {
                    // The band lies aslant and moves six pixels a frame. In frame 3 it lights x +
                    // y from 14 to 18, the leading three diagonals white. Frames 0 and 9 stay
                    // empty.
                    var behind = frame * 6 - (x + y);
                    if (gem[x, y].Luminance > 0.08f && behind is >= 0 and < 5) strip[frame * GemWidth + x, y] = behind < 3 ? Color32.White : Palette.Mana[4];
                }
            }
            // At its largest, 4, the star covers columns 9 to 17 and rows 1 to 9, inside its own
            // cell. Zero must skip the loop, or a lone pixel would be painted.
            var reach = frame switch { 5 => 1, 6 => 3, 7 => 4, 8 => 2, _ => 0 };
            for (var step = -reach; reach > 0 && step <= reach; step++)
            {
                var colour = Math.Abs(step) == reach ? Palette.Mana[4] : Color32.White;
                strip.Put(frame * GemWidth + 13 + step, 5, colour);
                strip.Put(frame * GemWidth + 13, 5 + step, colour);
            }
        }
        return strip;
    }
}
