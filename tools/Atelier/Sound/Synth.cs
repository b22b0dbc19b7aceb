/*
 * Adds single notes to a buffer of samples that the caller owns. Play finds the note's place in
 * the buffer, lets the patch's kind choose Pluck, Hold or Strike, and then lays Noise over the
 * result. Pluck sums decaying partials, Hold reads two wave tables built for the note, and Strike
 * sums freely ringing modes. Everything is added to what is already there, so notes may overlap.
 * Random numbers come from the caller's generator in a fixed order, so adding or moving a draw
 * changes the sounds that follow.
 */
using System.Numerics;

namespace Atelier.Sound;

/// <summary>One note to be played: when and for how long (in seconds), how high (in hertz) and how strongly (1 is usual).</summary>
internal readonly record struct Tone(double Start, double Length, double Frequency, float Strength);

/// <summary>Turns notes into samples, one instrument at a time. Nothing above 11 kHz is ever made.</summary>
internal static class Synth
{
    public const int Rate = Engine.Mixer.Rate;
    private const double Highest = 11000;
    private const int Slow = 16;
    /// <summary>
    /// Must stay a power of two, because table positions are wrapped with "&amp; (Cycle - 1)".
    /// </summary>
    private const int Cycle = 1 << 13;
    private static readonly float[] Sine = [.. Enumerable.Range(0, Cycle).Select(i => MathF.Sin(2 * MathF.PI * i / Cycle))];

    public static void Play(Patch patch, in Tone tone, float[] into, Random chance)
    {
        var start = (int)(tone.Start * Rate);
        // A note that starts behind the buffer is dropped; one with a negative start begins at
        // sample 0. The span makes index 0 the start of the note for the methods below.
        if (start >= into.Length) return;
        var room = into.AsSpan(Math.Max(start, 0));
        switch (patch.Kind)
        {
            case Kind.Pluck:
                Pluck(patch, tone, room);
                break;
            case Kind.Hold:
                Hold(patch, tone, room, chance);
                break;
            default:
                Strike(patch, tone, room);
                break;
        }
        Noise(patch, tone, room, chance);
    }

    /// <summary>Each partial is a spinning pointer that shrinks a little with every sample, the high ones faster.</summary>
    private static void Pluck(Patch patch, in Tone tone, Span<float> into)
    {
        // High notes ring shorter. With the default of 2 the time is 2 s at 262 Hz and about 1.37
        // s an octave above, since 0.5^0.55 is 0.68.
        var ring = patch.Get("ring", 2) * Math.Pow(262 / tone.Frequency, 0.55);
        var release = patch.Get("release", 0.09f);
        var level = tone.Strength * patch.Get("level", 0.3f);
        var (place, tilt) = (patch.Get("place", 0.13f), patch.Get("tilt", -3));
        var pointers = new Pointers();

        // Two strings a hair apart, and one an octave higher if the instrument has it.
        for (var choir = 0; choir < 3; choir++)
        {
            var share = choir == 2 ? patch.Get("octave", 0) : 0.5f;
            // Detune is in cents. With 3, the two strings lie 1.5 cents below and above the pitch,
            // and the octave string 4.5 cents above its octave.
            var frequency = tone.Frequency * Math.Pow(2, (choir == 2 ? 1 : 0) + (choir - 0.5) * patch.Get("detune", 3) / 1200);
            for (var k = 1; k <= patch.Get("partials", 20); k++)
            {
                // Stiffness pushes upper partials sharp: with 0.0001 the tenth lies at 10 *
                // sqrt(1.01), about half a percent too high.
                var f = frequency * k * Math.Sqrt(1 + patch.Get("stiff", 0.0001f) * k * k);
                if (f > Highest) break;
                // The sine silences partials that have a node where the string is plucked: a place
                // of 0.5 removes the even ones. Tilt comes on top of the 1/k and is in decibels
                // per octave.
                var strength = Math.Abs(Math.Sin(Math.PI * k * place)) / k * Math.Pow(10, tilt * Math.Log2(k) / 20) * Body(patch, f) * share * level;
                // e^-6.9 is about a thousandth, so the first partial falls by 60 dB in the ring
                // time. With a damp of 0.25 the fifth falls twice as fast.
                if (strength > 1e-5) pointers.Add(f / Rate, strength, k, Math.Exp(-6.9 * (1 + patch.Get("damp", 0.25f) * (k - 1)) / (ring * Rate)));
            }
        }

        var gate = (int)(tone.Length * Rate);
        // Stops where nothing is left to hear: the damper has fallen by about 74 dB after three
        // release times, the string by about 90 dB after 1.5 ring times.
        var end = Math.Min(into.Length, Math.Min(gate + (int)(release * 3 * Rate), (int)(ring * 1.5 * Rate)));
        var attack = (int)(patch.Get("attack", 0.001f) * Rate) + 1;
        var (damper, tail) = (1f, MathF.Exp(-1 / (release * 0.35f * Rate)));
        for (var i = 0; i < end; i++)
        {
            if (i >= gate) damper *= tail;
            into[i] += pointers.Next() * damper * (i < attack ? (float)i / attack : 1);
        }
    }

    /// <summary>Many spinning pointers that are turned together.</summary>
    private sealed class Pointers
    {
        private readonly List<float> _x = [], _y = [], _cos = [], _sin = [];
        private Vector<float>[]? _state;

        public void Add(double turns, double strength, double phase, double shrink)
        {
            var (sin, cos) = Math.SinCos(2 * Math.PI * turns);
            _x.Add((float)(strength * Math.Cos(phase)));
            _y.Add((float)(strength * Math.Sin(phase)));
            _cos.Add((float)(cos * shrink));
            _sin.Add((float)(sin * shrink));
        }

        /// <summary>
        /// Turns every pointer by one sample and returns the sum of their y values. The first call
        /// packs the lists, so pointers added after it would not sound.
        /// </summary>
        public float Next()
        {
            var state = _state ??= Pack();
            var sum = Vector<float>.Zero;
            for (var i = 0; i < state.Length; i += 4)
            {
                var (x, y, cos, sin) = (state[i], state[i + 1], state[i + 2], state[i + 3]);
                state[i] = x * cos - y * sin;
                sum += state[i + 1] = x * sin + y * cos;
            }
            return Vector.Sum(sum);
        }

        private Vector<float>[] Pack()
        {
            var width = Vector<float>.Count;
            // Four vectors (x, y, cos, sin) stand side by side per group. Ten pointers at a width
            // of 8 need (10 + 7) / 8 = 2 groups, so 8 vectors; the padding of zeros adds nothing
            // to the sum.
            var state = new Vector<float>[(_x.Count + width - 1) / width * 4];
            foreach (var (place, values) in new[] { _x, _y, _cos, _sin }.Index())
            {
                while (values.Count % width != 0) values.Add(0);
                for (var i = 0; i < values.Count; i += width) state[i / width * 4 + place] = new Vector<float>([.. values.Skip(i).Take(width)]);
            }
            return state;
        }
    }

    /// <summary>All harmonics of a phase that may waver; the upper ones open and close with the breath.</summary>
    private static void Hold(Patch patch, in Tone tone, Span<float> into, Random chance)
    {
        var attack = patch.Get("attack", 0.04f);
        var release = patch.Get("release", 0.08f);
        var sustain = patch.Get("sustain", 0.8f);
        var fall = patch.Get("fall", 0.25f);
        var (rate, depth, delay) = (patch.Get("vibrato", 5), patch.Get("vibrato", 0, 1) / 1200, patch.Get("vibrato", 0.25f, 2));
        var (bend, bendTime) = (patch.Get("bend", 0) / 12, patch.Get("bend", 0.03f, 1));
        var open = patch.Get("open", 1);
        var players = Math.Max((int)patch.Get("players", 1), 1);
        var spread = patch.Get("detune", 0) / 1200;
        // Players with unrelated phases add up in power, not in height, so four of them play at
        // half strength each.
        var level = tone.Strength * patch.Get("level", 0.3f) / Math.Sqrt(players);
        var (low, high) = Waves(Spectrum(patch, tone.Frequency));
        var end = Math.Min(into.Length, (int)((tone.Length + release) * Rate));

        for (var player = 0; player < players; player++)
        {
            var offset = players == 1 ? 0 : spread * (2.0 * player / (players - 1) - 1);
            // The first player starts at phase zero, where the wave is zero; the others start
            // anywhere, so that they do not sound like one.
            var phase = player == 0 ? 0 : chance.NextDouble();
            var wave = chance.NextDouble();
            var (gain, shine) = (0.0, 0.0);
            for (var i = 0; i < end; i += Slow)
            {
                // Breath and pitch are slow: they are worked out now and then, and the volume glides in between.
                var t = (double)(i + Slow) / Rate;
                // Breath rises to 1 during the attack and then sinks towards the sustain level. It
                // is taken at the block's end, the point the glide has to reach.
                var breath = t < attack ? Smooth(t / attack) : sustain + (1 - sustain) * Math.Exp(-(t - attack) / fall);
                if (t > tone.Length) breath *= Smooth(1 - (t - tone.Length) / release);
                var waver = depth * Math.Sin(2 * Math.PI * (rate * t + wave)) * Math.Clamp((t - delay) / 0.3, 0, 1);
                var drop = bend == 0 ? 0 : bend * Math.Exp(-t / bendTime);
                // 0.6931 is ln 2: 1 + x * ln 2 stands in for 2^x, with x in octaves. That is close
                // for small shifts (50 cents give 1.0289 instead of 1.0293) but gives 1.69 instead
                // of 2 for a whole octave.
                var turn = tone.Frequency * (1 + (offset + waver + drop) * 0.6931) / Rate;
                var (gainStep, shineStep) = ((level * breath - gain) / Slow, (Math.Pow(breath, open) - shine) / Slow);
                foreach (ref var sample in into[i..Math.Min(i + Slow, end)])
                {
                    phase += turn;
                    gain += gainStep;
                    shine += shineStep;
                    var index = (int)(phase * Cycle) & (Cycle - 1);
                    sample += (float)(gain * (low[index] + shine * high[index]));
                }
                // Whole turns are dropped so that the phase stays small and exact; within a block
                // the mask on the index does the wrapping.
                phase -= Math.Floor(phase);
            }
        }
    }

    /// <summary>One turn of the wave, its three lowest harmonics apart from the rest.</summary>
    private static (float[] Low, float[] High) Waves(double[] spectrum)
    {
        var (low, high) = (new float[Cycle], new float[Cycle]);
        for (var k = 0; k < spectrum.Length; k++)
        {
            var wave = k < 3 ? low : high;
            // Harmonic k + 1 walks the sine table k + 1 entries at a time. For the second one, i =
            // 5000 gives 10000, which wraps to 1808.
            for (var i = 0; i < Cycle; i++) wave[i] += (float)spectrum[k] * Sine[i * (k + 1) & (Cycle - 1)];
        }
        return (low, high);
    }

    /// <summary>The harmonics' strengths: "odd 1" leaves the even ones out, "tilt" lets the high ones sink.</summary>
    private static double[] Spectrum(Patch patch, double frequency)
    {
        var odd = patch.Get("odd", 0);
        var tilt = patch.Get("tilt", -6);
        var count = Math.Max(1, (int)Math.Min(patch.Get("partials", 24), Highest / frequency));
        var spectrum = new double[count];
        for (var k = 1; k <= count; k++)
        {
            // Harmonics fade out between 8000 and 11000 Hz (9500 gives 0.5), so one that drops out
            // as the pitch rises was nearly silent already.
            var fade = Math.Clamp((Highest - frequency * k) / 3000, 0, 1);
            spectrum[k - 1] = Math.Pow(10, tilt * Math.Log2(k) / 20) * (k % 2 == 0 ? 1 - odd : 1) * Body(patch, frequency * k) * fade;
        }
        // Scales the squares to a sum of 1, so tilt, odd and body change the colour of a note and
        // not its overall strength.
        var sum = Math.Sqrt(spectrum.Sum(strength => strength * strength));
        return [.. spectrum.Select(strength => strength / sum)];
    }

    /// <summary>Each "mode" is a ratio to the pitch, a level and a time to ring.</summary>
    private static void Strike(Patch patch, in Tone tone, Span<float> into)
    {
        var modes = patch.All("modes");
        var (bend, bendTime) = (patch.Get("bend", 0), patch.Get("bend", 0.03f, 1));
        var level = tone.Strength * patch.Get("level", 0.3f);
        var attack = patch.Get("attack", 0.0008f);
        for (var mode = 0; mode + 2 < modes.Length; mode += 3)
        {
            var (ratio, strength, ring) = (modes[mode], modes[mode + 1], modes[mode + 2]);
            // Skips instead of stopping, because modes may stand in any order.
            if (tone.Frequency * ratio > Highest) continue;
            var end = Math.Min(into.Length, (int)(ring * 1.4 * Rate));
            var phase = 0.0;
            for (var i = 0; i < end; i++)
            {
                var t = (double)i / Rate;
                // The phase is summed up step by step because the pitch moves: a bend of 12 starts
                // an octave high and sinks to the note.
                phase += tone.Frequency * ratio * (bend == 0 ? 1 : Math.Pow(2, bend / 12 * Math.Exp(-t / bendTime))) / Rate;
                // The last factor fades the final hundredth of a second to zero, so the cut at 1.4
                // ring times does not click. The note's length plays no part.
                var volume = Math.Exp(-6.9 * t / ring) * Math.Min(t / attack, 1) * Math.Min((ring * 1.4 - t) * 100, 1);
                into[i] += (float)(level * strength * volume * Math.Sin(2 * Math.PI * phase));
            }
        }
    }

    /// <summary>Breath, bow and knock: noise around a pitch. Levels come in groups of level, hertz (or, below 30, times the note's), width, attack, fall.</summary>
    private static void Noise(Patch patch, in Tone tone, Span<float> into, Random chance)
    {
        var noise = patch.All("noise");
        for (var n = 0; n + 4 < noise.Length; n += 5)
        {
            var (level, centre, width, attack, fall) = (noise[n], (double)noise[n + 1], noise[n + 2], noise[n + 3], noise[n + 4]);
            if (centre < 30) centre *= tone.Frequency;
            centre = Math.Min(centre, Highest);
            // In a Hold patch, a fall of zero or less means noise that lasts as long as the note
            // and fades in the 0.05 s after it.
            var held = patch.Kind == Kind.Hold && fall <= 0;
            var end = Math.Min(into.Length, (int)((held ? tone.Length + 0.05 : attack + fall * 1.2) * Rate));
            // This is the step of a state-variable filter, whose band output is used. The cap at
            // 0.16 of the rate holds f below 1 (about 0.96), because such a filter can run away
            // when f is large.
            var f = 2 * Math.Sin(Math.PI * Math.Min(centre / Rate, 0.16));
            var (low, band) = (0.0, 0.0);
            for (var i = 0; i < end; i++)
            {
                var t = (double)i / Rate;
                var volume = t < attack ? t / attack : held ? Math.Clamp((tone.Length + 0.05 - t) / 0.05, 0, 1) : Math.Exp(-6.9 * (t - attack) / fall);
                low += f * band;
                band += f * (chance.NextDouble() * 2 - 1 - low - width * band);
                // A narrow band peaks higher at its centre; the root of the width evens the power
                // out, so width changes the colour more than the level.
                into[i] += (float)(level * tone.Strength * volume * band * Math.Sqrt(width));
            }
        }
    }

    /// <summary>The wooden body: resonances as hertz, decibels and width in octaves.</summary>
    private static double Body(Patch patch, double frequency)
    {
        var body = patch.All("body");
        var gain = 1.0;
        for (var i = 0; i + 2 < body.Length; i += 3)
        {
            // The distance is counted in widths. A resonance of 6 dB gives 6 dB at its centre and
            // 6 / e, about 2.2 dB, one width away.
            var distance = Math.Log2(frequency / body[i]) / body[i + 2];
            gain *= Math.Pow(10, body[i + 1] / 20 * Math.Exp(-distance * distance));
        }
        return gain;
    }

    private static double Smooth(double t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
