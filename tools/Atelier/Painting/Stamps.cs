using Engine;

namespace Atelier.Painting;

/// <summary>
/// Typed stamps: small shapes drawn as text, one letter for each pixel. Rows end with "/" or a new line; "." and " " leave the ground alone.
/// </summary>
public static class Stamps
{
    extension(Bitmap picture)
    {
        /// <example><c>picture.Stamp(4, 4, ".k./kek/.k.", ('k', ink), ('e', eye))</c></example>
        public void Stamp(int x, int y, string rows, params ReadOnlySpan<(char Letter, Color32 Colour)> colours)
        {
            int column = 0, row = 0;
            foreach (var letter in rows)
            {
                if (letter is '/' or '\n')
                {
                    column = 0;
                    row++;
                    continue;
                }
                if (letter == '\r') continue;
                if (letter is not ('.' or ' ')) picture.Put(x + column, y + row, Find(letter, colours));
                column++;
            }
        }

        /// <summary>A stamp whose letters are the tones of a ramp: "0" is the darkest.</summary>
        public void Stamp(int x, int y, string rows, Ramp ramp)
        {
            Span<(char, Color32)> colours = stackalloc (char, Color32)[ramp.Count];
            for (var tone = 0; tone < ramp.Count; tone++) colours[tone] = ((char)('0' + tone), ramp[tone]);
            picture.Stamp(x, y, rows, colours);
        }
    }

    private static Color32 Find(char letter, ReadOnlySpan<(char Letter, Color32 Colour)> colours)
    {
        foreach (var (known, colour) in colours)
        {
            if (known == letter) return colour;
        }
        throw new ArgumentException($"The stamp has no colour for '{letter}'.");
    }
}
