namespace Atelier.Sound;

/// <summary>Reads the bars of one phrase into notes. A note's length holds on until another one is given.</summary>
internal sealed class BarReader(Score score, Track track, List<Note> notes)
{
    private double _length = 1;
    private int _lastBass;

    public void Read(string[] bar, double start, string place)
    {
        var beat = start;
        foreach (var word in bar)
        {
            if (word[^1] == ':')
            {
                _length = LengthOf(word[..^1]);
                continue;
            }
            if (word == "~") notes[^1] = notes[^1] with { Length = notes[^1].Length + _length };
            else if (word != "-") Add(word, beat);
            beat += _length;
        }
        if (Math.Abs(beat - start - score.BarLength) > 0.01) throw new FormatException($"{place} lasts {beat - start:0.##} beats instead of {score.BarLength:0.##}");
    }

    /// <summary>"4" is a quarter, "8." a dotted eighth, "8t" one of a triplet.</summary>
    private static double LengthOf(string word)
    {
        var length = 4 / TextLines.Number(word.TrimEnd('.', 't'));
        return word[^1] == '.' ? length * 1.5 : word[^1] == 't' ? length * 2 / 3 : length;
    }

    private void Add(string word, double beat)
    {
        var strength = 1f;
        var length = _length;
        var shake = false;
        for (; word.Length > 1 && "!'?^".Contains(word[^1]); word = word[..^1])
        {
            if (word[^1] == '!') strength = 1.3f;
            if (word[^1] == '?') strength = 0.6f;
            if (word[^1] == '\'') length *= 0.5;
            if (word[^1] == '^') shake = true;
        }
        foreach (var part in word == "*" ? ["l", "m", "h"] : word.Split('+'))
        {
            var pitch = PitchOf(part, beat) + track.Shift;
            if (shake)
            {
                // The ornament of the time: the note, its upper neighbour, and the note again.
                notes.Add(new Note(beat, 0.11, pitch, strength));
                notes.Add(new Note(beat + 0.11, 0.11, score.Key.Step(pitch, 1), strength * 0.9f));
                notes.Add(new Note(beat + 0.22, length - 0.22, pitch, strength));
            }
            else notes.Add(new Note(beat, length, pitch, strength));
        }
    }

    private int PitchOf(string word, double beat)
    {
        var chord = score.ChordAt(beat);
        switch (word)
        {
            case "x": return track.Low;
            case "l": return chord.Voice(track.Low, 0);
            case "m": return chord.Voice(track.Low, 1);
            case "h": return chord.Voice(track.Low, 2);
            case "H": return chord.Voice(track.Low, 3);
            case ">": return Approach(beat);
        }
        if (!char.IsDigit(word[0])) return Pitch.Parse(word);

        // A step above the chord's root: 1, 3, 5 and 7 are its own tones, the others belong to the key.
        var step = word[0] - '1';
        var root = Up(step == 0 ? chord.Bass : chord.Root);
        var octave = step / 7 * 12;
        var pitch = root + octave + (step % 7) switch
        {
            0 => 0,
            2 => chord.Tones[1],
            4 => chord.Tones[2],
            6 when chord.Tones.Length > 3 => chord.Tones[3],
            var other => score.Key.Step(root, other) - root,
        };
        if (word.EndsWith(',')) pitch -= 12;
        return _lastBass = pitch;
    }

    /// <summary>
    /// A neighbour of the next chord's bass: rather one that the chord of the moment holds, never one that rubs against it if there is
    /// another, and otherwise the one on the side that the line comes from.
    /// </summary>
    private int Approach(double beat)
    {
        var chord = score.ChordAt(beat);
        var next = Up(score.ChordAt(beat + _length).Bass);
        var below = chord.Holds(next - 1) ? next - 1 : score.Key.Step(next, -1);
        var above = score.Key.Step(next, 1);
        int Fault(int pitch) => chord.Holds(pitch) ? 0 : chord.Holds(pitch - 1) || chord.Holds(pitch + 1) ? 2 : 1;
        var fromAbove = Fault(above) == Fault(below) ? _lastBass > next : Fault(above) < Fault(below);
        return _lastBass = fromAbove ? above : below;
    }

    private int Up(int pitchClass) => track.Low + (pitchClass - track.Low % 12 + 12) % 12;
}
