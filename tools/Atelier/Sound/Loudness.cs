/*
 * Computes decibel figures from finished stereo samples, interleaved left and right. The loudness
 * measure filters each channel, gathers power in short steps and joins these into overlapping
 * blocks, which are then gated and averaged, or searched for the loudest. The share measure runs
 * the same kind of filter as a band split on the mono sum. Filters are made anew for each call, so
 * nothing carries over between sounds.
 */
namespace Atelier.Sound;

/// <summary>What can be told about a sound without hearing it.</summary>
public static class Loudness
{
    /// <summary>
    /// How loud stereo samples seem, in LUFS (ITU-R BS.1770: weighted for the ear, silent stretches left out). With a window the
    /// loudest stretch of that length counts.
    /// </summary>
    public static double Measure(ReadOnlySpan<float> samples, double window = 0)
    {
        var frames = samples.Length / 2;
        var block = (int)(Engine.Mixer.Rate * (window > 0 ? window : 0.4));
        // Blocks overlap by three quarters: each spans four hops and starts one hop after the
        // last.
        var hop = Math.Max(block / 4, 1);
        var powers = new double[frames / hop + 1];
        for (var channel = 0; channel < 2; channel++)
        {
            // These coefficients belong to 48000 samples a second; another rate needs others. Each
            // channel gets its own pair because a filter remembers what went through it.
            var (shelf, high) = (new Filter(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585), new Filter(1, -2, 1, -1.99004745483398, 0.99007225036621));
            for (var i = 0; i < frames; i++)
            {
                var value = high.Next(shelf.Next(samples[i * 2 + channel]));
                powers[i / hop] += value * value;
            }
        }
        var blocks = new List<double>();
        // A sound with fewer than four steps still yields one block, and what it lacks counts as
        // silence.
        for (var i = 0; i + 4 <= Math.Max(powers.Length, 4); i++)
        {
            var power = 0.0;
            for (var j = i; j < Math.Min(i + 4, powers.Length); j++) power += powers[j];
            blocks.Add(power / block);
        }
        if (window > 0) return Level(blocks.Max());
        var loud = blocks.Where(power => Level(power) > -70).ToList();
        if (loud.Count == 0) return -70;
        var gate = Level(loud.Average()) - 10;
        // Never an average of nothing: the loudest block is at least as loud as the mean, so it
        // passes a gate 10 dB below.
        return Level(loud.Where(power => Level(power) > gate).Average());
    }

    /// <summary>
    /// The tiny addend keeps silence finite, at about -120.7.
    /// </summary>
    private static double Level(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    public static double Peak(ReadOnlySpan<float> samples)
    {
        var peak = 0f;
        foreach (var sample in samples) peak = Math.Max(peak, Math.Abs(sample));
        return 20 * Math.Log10(peak + 1e-9);
    }

    /// <summary>The share of the sound's power above or below a frequency, in decibels.</summary>
    public static double Share(ReadOnlySpan<float> samples, double frequency, bool above)
    {
        // Two steep filters in a row, 24 dB an octave together.
        var (sin, cos) = Math.SinCos(2 * Math.PI * frequency / Engine.Mixer.Rate);
        // These two qualities in a row stay flat up to the edge and are 3 dB down at the frequency
        // itself.
        var (first, second) = (Pass(0.5412), Pass(1.3066));
        var (part, whole) = (0.0, 1e-12);
        for (var i = 0; i + 1 < samples.Length; i += 2)
        {
            // What is opposite in the two channels cancels here and counts in neither sum.
            var value = (samples[i] + samples[i + 1]) / 2.0;
            var kept = second.Next(first.Next(value));
            part += kept * kept;
            whole += value * value;
        }
        return 10 * Math.Log10(part / whole + 1e-12);

        Filter Pass(double quality)
        {
            var width = sin / (2 * quality);
            var middle = above ? -(1 + cos) : 1 - cos;
            var side = Math.Abs(middle) / 2;
            return new Filter(side / (1 + width), middle / (1 + width), side / (1 + width), -2 * cos / (1 + width), (1 - width) / (1 + width));
        }
    }

    private struct Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double _x, _y;

        public double Next(double value)
        {
            // The order matters: _x needs the old _y, so _y is renewed last.
            var result = b0 * value + _x;
            _x = b1 * value - a1 * result + _y;
            _y = b2 * value - a2 * result;
            return result;
        }
    }
}
