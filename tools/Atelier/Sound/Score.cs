namespace Atelier.Sound;

/// <summary>One line of music: an instrument, how it stands in the room, and what it plays in each phrase.</summary>
internal sealed class Track(string name, string patch)
{
    public string Name { get; } = name;
    public string Patch { get; } = patch;
    public Dictionary<string, List<string[]>> Bars { get; } = [];

    public string Parts { get; set; } = "ABC";
    public float Volume { get; set; }
    public float Pan { get; set; }
    public float Room { get; set; } = 0.25f;

    /// <summary>How much of its written length a note is held.</summary>
    public float Hold { get; set; } = 0.92f;

    /// <summary>Where chords and basses are built from.</summary>
    public int Low { get; set; } = 48;

    /// <summary>Plays what another track plays, moved by steps of the scale and by semitones.</summary>
    public string? Like { get; set; }
    public int Steps { get; set; }
    public int Shift { get; set; }
}

/// <summary>A note with its place in beats from the beginning of the piece.</summary>
internal readonly record struct Note(double Beat, double Length, int Pitch, float Strength);

/// <summary>
/// A piece of music as text: key, tempo, chords and phrases, and tracks that play written notes, patterns over the chords, or what another
/// track plays. <c>Scores/README.md</c> explains the writing.
/// </summary>
internal sealed class Score
{
    private readonly Dictionary<string, List<Chord[]>> _chords = [];

    public string Title { get; private set; } = "";
    public double Tempo { get; private set; } = 100;

    /// <summary>Quarter notes in a bar.</summary>
    public double BarLength { get; private set; } = 4;
    public Key Key { get; private set; } = new("c", "major");
    public string[] Form { get; private set; } = [];
    public List<Track> Tracks { get; } = [];

    /// <summary>How late the second of two eighths comes, as a share of their beat; half a beat is straight.</summary>
    public double Swing { get; private set; } = 0.5;

    public double Beats => Form.Sum(phrase => _chords[phrase].Count) * BarLength;
    public int Samples => (int)Math.Round(Beats * 60 / Tempo * Synth.Rate);
    public string Parts => new([.. "ABC".Where(part => Tracks.Exists(track => track.Parts.Contains(part)))]);

    public static Score Read(string text, string name)
    {
        var score = new Score();
        foreach (var (number, indented, words) in TextLines.Of(text))
        {
            try
            {
                if (indented) score.ReadTrackLine(score.Tracks[^1], words);
                else score.ReadHead(words);
            }
            catch (Exception error) when (error is FormatException or ArgumentException or IndexOutOfRangeException or KeyNotFoundException)
            {
                throw new FormatException($"{name}, line {number}: {error.Message}");
            }
        }
        return score;
    }

    private void ReadHead(string[] words)
    {
        switch (words[0])
        {
            case "title": Title = string.Join(' ', words[1..]); break;
            case "tempo": Tempo = TextLines.Number(words[1]); break;
            case "swing": Swing = TextLines.Number(words[1]); break;
            case "meter":
                var parts = words[1].Split('/');
                BarLength = TextLines.Number(parts[0]) * 4 / TextLines.Number(parts[1]);
                break;
            case "key": Key = new Key(words[1], words[2]); break;
            case "form": Form = words[1..]; break;
            case "chords":
                if (!_chords.TryGetValue(words[1], out var bars)) _chords[words[1]] = bars = [];
                bars.AddRange(BarsOf(words[2..]).Select(bar => bar.Select(symbol => new Chord(symbol)).ToArray()));
                break;
            case "track": Tracks.Add(new Track(words[1], words[2])); break;
            default: throw new FormatException($"'{words[0]}' is not known here");
        }
    }

    private void ReadTrackLine(Track track, string[] words)
    {
        switch (words[0])
        {
            case "parts": track.Parts = string.Concat(words[1..]); break;
            case "volume": track.Volume = TextLines.Number(words[1]); break;
            case "pan": track.Pan = TextLines.Number(words[1]); break;
            case "room": track.Room = TextLines.Number(words[1]); break;
            case "hold": track.Hold = TextLines.Number(words[1]); break;
            case "low": track.Low = Pitch.Parse(words[1]); break;
            case "like": track.Like = words[1]; break;
            case "steps": track.Steps = (int)TextLines.Number(words[1]); break;
            case "shift": track.Shift = (int)TextLines.Number(words[1]); break;
            default:
                if (words[0] != "*" && !_chords.ContainsKey(words[0])) throw new FormatException($"there is no phrase '{words[0]}'");
                if (!track.Bars.TryGetValue(words[0], out var bars)) track.Bars[words[0]] = bars = [];
                bars.AddRange(BarsOf(words[1..]));
                break;
        }
    }

    private static IEnumerable<string[]> BarsOf(string[] words)
    {
        var bar = new List<string>();
        foreach (var word in words)
        {
            if (word != "|") bar.Add(word);
            else if (bar.Count > 0)
            {
                yield return [.. bar];
                bar.Clear();
            }
        }
        if (bar.Count > 0) yield return [.. bar];
    }

    public Chord ChordAt(double beat)
    {
        var bar = (int)Math.Floor(beat / BarLength + 1e-6);
        var total = (int)Math.Round(Beats / BarLength);
        var place = Math.Max(beat - bar * BarLength, 0);
        bar = (bar + total) % total;
        foreach (var phrase in Form)
        {
            var bars = _chords[phrase];
            if (bar >= bars.Count)
            {
                bar -= bars.Count;
                continue;
            }
            // Of two chords in a bar of three the first one gets two beats.
            var chords = bars[bar];
            var share = Math.Ceiling(BarLength / chords.Length);
            return chords[Math.Min((int)(place / share + 1e-6), chords.Length - 1)];
        }
        throw new InvalidOperationException("The piece has no chords.");
    }

    public List<Note> NotesOf(Track track)
    {
        if (track.Like != null)
        {
            var other = Tracks.First(candidate => candidate.Name == track.Like);
            return [.. NotesOf(other).Select(note => note with { Pitch = Follow(note, track.Steps) + track.Shift })];
        }
        var notes = new List<Note>();
        var start = 0.0;
        foreach (var phrase in Form)
        {
            var count = _chords[phrase].Count;
            var bars = track.Bars.GetValueOrDefault(phrase) ?? track.Bars.GetValueOrDefault("*");
            if (bars != null)
            {
                var reader = new BarReader(this, track, notes);
                for (var bar = 0; bar < count; bar++) reader.Read(bars[bar % bars.Count], start + bar * BarLength, $"{track.Name}, {phrase}, bar {bar % bars.Count + 1}");
            }
            start += count * BarLength;
        }
        return notes;
    }

    /// <summary>A second voice keeps to the scale, and to the chord where the beat is strong.</summary>
    private int Follow(Note note, int steps)
    {
        if (steps == 0) return note.Pitch;
        var pitch = Key.Step(note.Pitch, steps);
        if (Math.Abs(note.Beat - Math.Round(note.Beat)) > 0.01 || note.Length < 0.5) return pitch;
        var chord = ChordAt(note.Beat);
        for (var distance = 0; distance < 4; distance++)
        {
            if (chord.Holds(pitch - distance)) return pitch - distance;
            if (chord.Holds(pitch + distance) && Math.Abs(pitch + distance - note.Pitch) > 2) return pitch + distance;
        }
        return pitch;
    }
}
