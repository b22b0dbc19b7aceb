namespace Atelier.Portraits;

/// <summary>Somebody who sits for a portrait: a bust without features, and the faces it makes.</summary>
internal sealed record Sitter(string Name, Func<Easel> Bust, Face Face, Dictionary<Mood, Expression> Moods)
{
    public IEnumerable<Picture> Paint()
    {
        var bust = Bust();
        foreach (var (mood, expression) in Moods)
        {
            var portrait = bust.Copy();
            Face.Draw(portrait, expression);
            yield return ($"Portraits/{Name}/{mood.ToString().ToLowerInvariant()}.png", portrait.Picture);
        }
    }
}
