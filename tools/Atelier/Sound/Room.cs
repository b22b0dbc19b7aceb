namespace Atelier.Sound;

/// <summary>A small panelled hall: eight echoes of unlike length that feed each other and lose their highs.</summary>
internal static class Room
{
    private static readonly int[] Lengths = [1123, 1361, 1549, 1787, 1999, 2251, 2473, 2693];

    /// <summary>Adds the room's answer to what was sent into it.</summary>
    public static void Answer(float[] sent, float[] left, float[] right, double seconds = 0.9)
    {
        var lines = Lengths.Select(length => new float[length]).ToArray();
        var keep = Lengths.Select(length => (float)Math.Pow(10, -3 * length / (seconds * Synth.Rate))).ToArray();
        var at = new int[8];
        var soft = new float[8];
        var read = new float[8];
        const int first = 480;
        for (var i = 0; i < sent.Length; i++)
        {
            var sum = 0f;
            for (var line = 0; line < 8; line++)
            {
                soft[line] += 0.42f * (lines[line][at[line]] - soft[line]);
                sum += read[line] = soft[line] * keep[line];
            }
            var fresh = i >= first ? sent[i - first] : 0;
            for (var line = 0; line < 8; line++)
            {
                lines[line][at[line]] = fresh + read[line] - sum / 4;
                if (++at[line] == Lengths[line]) at[line] = 0;
            }
            left[i] += 0.35f * (read[0] - read[2] + read[4] - read[6]);
            right[i] += 0.35f * (read[1] - read[3] + read[5] - read[7]);
        }
    }
}
