using Atelier.Painting;
using Engine;

namespace Atelier.Portraits;

/// <summary>Somebody who sits for a portrait: a bust without features, and the faces it makes.</summary>
internal sealed record Sitter(string Name, Func<Easel> Bust, Face Face, Dictionary<Mood, Expression> Moods)
{
    /// <summary>Three dark tones for the wall behind.</summary>
    public string Wall { get; init; } = "241024 301630 44223E";

    public IEnumerable<Picture> Paint()
    {
        yield return ($"Portraits/{Name}/wall.png", PaintWall());
        var bust = Bust();
        foreach (var (mood, expression) in Moods)
        {
            var portrait = bust.Copy();
            Face.Draw(portrait, expression);
            yield return ($"Portraits/{Name}/{mood.ToString().ToLowerInvariant()}.png", portrait.Picture);
        }
    }

    /// <summary>Hangings in folds and one disc of light behind the head.</summary>
    private Bitmap PaintWall()
    {
        var tones = new Ramp(Wall);
        var wall = new Bitmap(Easel.Width, Easel.Height);
        for (var y = 0; y < wall.Height; y++)
        {
            for (var x = 0; x < wall.Width; x++)
            {
                var lit = (x - 56) * (x - 56) + (y - 58) * (y - 58) < 54 * 54;
                wall[x, y] = tones[lit ? 2 : x / 8 % 2];
            }
        }
        return wall;
    }
}
