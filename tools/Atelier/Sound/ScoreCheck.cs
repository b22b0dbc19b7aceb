/*
 * Checks a score against itself and writes no sound file. Report gets the score and the band from
 * SoundStudio, then goes part by part: it gathers the notes and levels of the part's tracks and
 * yields a line of text per track. Fit holds a track against the chords, while Clash and Rub hold
 * it against the tracks listed before it, so a pair is reported once, at the later track. Report
 * is an iterator: reading and measuring happen as the caller enumerates.
 */
namespace Atelier.Sound;

/// <summary>Reads a score as a teacher would: does the tune fit the chords, do the voices stay out of each other's way, who is too loud?</summary>
public static class ScoreCheck
{
    public static IEnumerable<string> Report(string name)
    {
        var score = SoundStudio.ReadScore(name);
        var band = SoundStudio.Assemble();
        yield return $"{score.Title}: {score.Beats / score.BarLength:0} bars, {score.Samples / (double)Synth.Rate:0.0} s";
        foreach (var part in score.Parts)
        {
            var tracks = score.Tracks.Where(track => track.Parts.Contains(part)).ToList();
            var notes = tracks.ToDictionary(track => track, score.NotesOf);
            // AsOrdered keeps levels[i] in step with tracks[i] although the tracks are measured in
            // parallel; the loop below indexes both with the same i.
            var levels = tracks.AsParallel().AsOrdered().Select(track => band.LevelOf(score, track)).ToList();
            var loudest = levels.Max();
            yield return $"Part {part}";
            for (var i = 0; i < tracks.Count; i++)
            {
                var own = notes[tracks[i]];
                // A silent track must leave here: Min and Max throw on an empty list, and Clash
                // divides by the number of notes.
                if (own.Count == 0)
                {
                    yield return $"  {tracks[i].Name,-12} plays nothing";
                    continue;
                }
                var line = $"  {tracks[i].Name,-12} {tracks[i].Patch,-12} {levels[i] - loudest,6:0.0} dB  {Pitch.Name(own.Min(note => note.Pitch)),4} to {Pitch.Name(own.Max(note => note.Pitch)),-4}";
                if (IsDrum(tracks[i])) yield return line;
                else yield return $"{line} {Fit(score, own)}{Clash(own, tracks, notes, tracks[i])}{Rub(score, own, tracks, notes, tracks[i])}";
            }
        }
    }

    private static bool IsDrum(Track track) => track.Bars.Values.Any(bars => bars.Any(bar => bar.Any(word => word[0] == 'x')));

    private static string Fit(Score score, List<Note> notes)
    {
        // A strong note lasts at least 0.45 beats and starts on beat 0 or 2 of a four-beat bar, or
        // on the first beat of other bars. With three beats, beat 6 counts (6 % 3 = 0) and beat 5
        // does not.
        var strong = notes.Where(note => note.Length >= 0.45 && note.Beat % (score.BarLength == 4 ? 2 : score.BarLength) < 0.01).ToList();
        var wrong = strong.Where(note => !score.ChordAt(note.Beat).Holds(note.Pitch)).ToList();
        if (wrong.Count == 0) return "fits";
        return $"{wrong.Count} of {strong.Count} strong notes outside the chord: " + string.Join(", ", wrong.Take(6).Select(note =>
            $"{Pitch.Name(note.Pitch)} over {score.ChordAt(note.Beat).Symbol} in bar {(int)(note.Beat / score.BarLength) + 1}"));
    }

    /// <summary>A semitone between two voices that stays for a whole beat and belongs to no chord; shorter ones only pass.</summary>
    private static string Rub(Score score, List<Note> own, List<Track> tracks, Dictionary<Track, List<Note>> notes, Track track)
    {
        var rubs = new List<string>();
        foreach (var other in tracks.TakeWhile(other => other != track).Where(other => !IsDrum(other)))
        {
            foreach (var note in own)
            {
                foreach (var against in notes[other])
                {
                    var from = Math.Max(note.Beat, against.Beat);
                    // Notes at beat 4 for 2 beats and at beat 5 for 1 beat share 6 - 5 = 1 beat,
                    // which is enough; notes that never meet give a negative span. The remainder
                    // by 12 lets distances of 11, 13 and 23 semitones count like 1.
                    if (Math.Min(note.Beat + note.Length, against.Beat + against.Length) - from < 0.9 || Math.Abs(note.Pitch - against.Pitch) % 12 is not (1 or 11)) continue;
                    var chord = score.ChordAt(from);
                    if (!chord.Holds(note.Pitch) || !chord.Holds(against.Pitch)) rubs.Add($"{other.Name} in bar {(int)(from / score.BarLength) + 1}");
                }
            }
        }
        return rubs.Count == 0 ? "" : $"; rubs {rubs.Count} times: {string.Join(", ", rubs.Distinct().Take(6))}";
    }

    /// <summary>Two voices that strike the same pitch together make one loud note instead of two.</summary>
    private static string Clash(List<Note> own, List<Track> tracks, Dictionary<Track, List<Note>> notes, Track track)
    {
        var text = "";
        foreach (var other in tracks.TakeWhile(other => other != track))
        {
            if (IsDrum(other)) continue;
            // Beats are rounded to twelfths, which hold both thirds (4) and quarters (3) of a
            // beat, so tiny rounding differences do not hide a unison. Pitches must be equal;
            // octaves do not count.
            var struck = notes[other].Select(note => (Math.Round(note.Beat * 12), note.Pitch)).ToHashSet();
            var share = own.Count(note => struck.Contains((Math.Round(note.Beat * 12), note.Pitch))) / (double)own.Count;
            if (share > 0.2) text += $"; {share:P0} in unison with {other.Name}";
        }
        return text;
    }
}
