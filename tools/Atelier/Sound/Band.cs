/*
 * Mixes a score's tracks, or a handful of loose notes, into interleaved stereo samples. For a
 * part, each track is recorded as mono, kept, and then mixed with its own volume, pan and room.
 * Those three act at mixing time, while whatever else shapes a recording is fixed once the track
 * has been recorded. Loose notes take a shorter path with nothing kept: one dry buffer, the room's
 * answer, a trim and a fade.
 */
using System.Collections.Concurrent;

namespace Atelier.Sound;

/// <summary>Plays scores with the instruments of <c>Patches.txt</c>.</summary>
internal sealed class Band(Dictionary<string, Patch> patches)
{
    private const int Tail = 3 * Synth.Rate;

    /// <summary>
    /// Keyed by the track object itself. The arrays are handed out uncopied, so callers may only
    /// read them.
    /// </summary>
    private readonly ConcurrentDictionary<Track, float[]> _played = new();

    /// <summary>
    /// One part of a piece as stereo samples. What still rings at the end sounds on at the beginning, so that the part can follow
    /// itself; with <paramref name="loops"/> off the ringing is added at the end instead.
    /// </summary>
    public float[] Play(Score score, char part, bool loops)
    {
        var length = score.Samples;
        var (left, right, sent) = (new float[length + Tail], new float[length + Tail], new float[length + Tail]);
        // The list is complete before mixing begins, so the sums below run on one thread and in
        // track order, which keeps float rounding the same. An exception from a recording arrives
        // inside an AggregateException.
        var played = score.Tracks.Where(track => track.Parts.Contains(part)).AsParallel().AsOrdered().Select(track => (track, samples: Play(score, track))).ToList();
        foreach (var (track, samples) in played)
        {
            var volume = Math.Pow(10, track.Volume / 20);
            // Cosine and sine keep the power of both sides together equal at any pan from -1 to 1:
            // -1 gives 1 and 0, the middle gives 0.707 twice.
            var (l, r) = ((float)(volume * Math.Cos((track.Pan + 1) * Math.PI / 4)), (float)(volume * Math.Sin((track.Pan + 1) * Math.PI / 4)));
            var send = (float)(volume * track.Room);
            for (var i = 0; i < samples.Length; i++)
            {
                left[i] += samples[i] * l;
                right[i] += samples[i] * r;
                sent[i] += samples[i] * send;
            }
        }
        Room.Answer(sent, left, right);

        var mixed = new float[(loops ? length : length + Tail) * 2];
        for (var i = 0; i < length + Tail; i++)
        {
            // With a length of 1000, frame 1003 lands on frame 3; a tail longer than the part
            // wraps round more than once.
            var to = loops ? i % length : i;
            mixed[to * 2] += left[i];
            mixed[to * 2 + 1] += right[i];
        }
        return mixed;
    }

    /// <summary>How loud one track is in the mix.</summary>
    public double LevelOf(Score score, Track track)
    {
        var samples = Play(score, track);
        var stereo = new float[samples.Length * 2];
        for (var i = 0; i < stereo.Length; i++) stereo[i] = samples[i / 2];
        // Volume is in decibels and can simply be added; pan and room do not count here.
        return Loudness.Measure(stereo) + track.Volume;
    }

    /// <summary>A short sound as stereo samples, up to where nothing is left of it.</summary>
    public float[] Play(IEnumerable<(string Patch, double At, double Length, int Pitch, float Volume)> notes, float room, float dying)
    {
        var dry = new float[8 * Synth.Rate];
        var chance = new Random(1);
        foreach (var (patch, at, length, pitch, volume) in notes)
        {
            Synth.Play(patches[patch], new Tone(at, length, Pitch.Frequency(pitch), (float)Math.Pow(10, volume / 20)), dry, chance);
        }
        var (left, right) = ((float[])dry.Clone(), (float[])dry.Clone());
        Room.Answer([.. dry.Select(sample => sample * room)], left, right, 0.5);

        // The cut lies 60 dB under the dry peak. Silence finds no index, so the end becomes 0 and
        // the result is empty.
        var floor = dry.Max(Math.Abs) * 0.001f;
        var end = Math.Min(Array.FindLastIndex(left, sample => Math.Abs(sample) > floor) + 1, dry.Length);
        var mixed = new float[end * 2];
        for (var i = 0; i < end; i++)
        {
            var fade = Math.Min((end - i) / (dying * Synth.Rate), 1);
            (mixed[i * 2], mixed[i * 2 + 1]) = (left[i] * fade, right[i] * fade);
        }
        return mixed;
    }

    private float[] Play(Score score, Track track) => _played.GetOrAdd(track, _ => Record(score, track));

    private float[] Record(Score score, Track track)
    {
        var samples = new float[score.Samples + Tail];
        var patch = patches.GetValueOrDefault(track.Patch) ?? throw new FormatException($"{score.Title}: there is no instrument '{track.Patch}'");
        // Seeded from the name, so that a track draws the same numbers in each run; the notes are
        // sorted because each one draws in turn.
        var chance = new Random(track.Name.Length * 7919 + track.Name[0]);
        var second = 60 / score.Tempo;
        foreach (var note in score.NotesOf(track).OrderBy(note => note.Beat))
        {
            var start = Swing(score, note.Beat) * second;
            var end = Swing(score, note.Beat + note.Length * track.Hold) * second;

            // People lean on the bar's first beat and are never quite together.
            var place = note.Beat % score.BarLength;
            var weight = place < 0.01 ? 1.06f : Math.Abs(place - Math.Round(place)) < 0.01 ? 0.98f : 0.9f;
            var strength = note.Strength * weight * (0.96f + 0.08f * chance.NextSingle());
            // At most 4 ms late and never early, so no note can begin before the buffer does. The
            // end stays put, hence the minimum length below.
            start += Math.Abs(chance.NextDouble() - 0.5) * 0.008;
            Synth.Play(patch, new Tone(start, Math.Max(end - start, 0.03), Pitch.Frequency(note.Pitch), strength), samples, chance);
        }
        return samples;
    }

    /// <summary>
    /// Bends time inside a beat and leaves whole beats alone. With a swing of 0.6, beat 2.5 moves
    /// to 2.6 and 2.75 to 2.8.
    /// </summary>
    private static double Swing(Score score, double beat)
    {
        var whole = Math.Floor(beat + 1e-6);
        var part = beat - whole;
        return whole + (part < 0.5 ? part * 2 * score.Swing : score.Swing + (part - 0.5) * 2 * (1 - score.Swing));
    }
}
