/*
 * Turns sound files into one array of floats with its channel count and rate, and writes such an
 * array back as 16-bit WAV. Read goes through ReadSamples, which picks the decoder by extension,
 * and makes a Recording of the result. The WAV path walks the file's chunks and leaves the sample
 * formats to Decode. Nothing is kept between calls.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using NVorbis;

namespace Engine;

/// <summary>Reads WAV and OGG files and writes WAV files.</summary>
public static class SoundFile
{
    internal static Recording Read(string file)
    {
        var (samples, channels, rate) = ReadSamples(file);
        var recording = Recording.From(samples, channels, rate);
        recording.MeetItself();
        return recording;
    }

    /// <summary>The file as it stands: samples from −1 to 1, the channels side by side.</summary>
    public static (float[] Samples, int Channels, int Rate) ReadSamples(string file)
    {
        (float[] Samples, int Channels, int Rate) found = Path.GetExtension(file) == ".ogg" ? ReadOgg(file) : ReadWav(File.ReadAllBytes(file));
        // Checked once for both decoders, after decoding, so callers can count on mono or stereo.
        if (found.Channels is < 1 or > 2) throw new InvalidDataException($"{found.Channels} channels");
        return found;
    }

    private static (float[], int, int) ReadOgg(string file)
    {
        using var reader = new VorbisReader(file);
        // TotalSamples counts for one channel: 1000 of them in stereo need 2000 floats.
        var samples = new float[reader.TotalSamples * reader.Channels];
        var filled = 0;
        while (filled < samples.Length)
        {
            var read = reader.ReadSamples(samples, filled, Math.Min(samples.Length - filled, 1 << 16));
            // If the decoder runs dry before the announced length, the rest of the array stays
            // zero, which is silence.
            if (read <= 0) break;
            filled += read;
        }
        return (samples, reader.Channels, reader.SampleRate);
    }

    private static (float[], int, int) ReadWav(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file[8..12].SequenceEqual("WAVE"u8)) throw new InvalidDataException("not a WAV file");
        var (format, channels, rate, bits) = (0, 0, 0, 0);
        for (var rest = file[12..]; rest.Length >= 8;)
        {
            // The stated length is cut to the bytes that are left, so a file that breaks off still
            // gives the samples it has.
            var length = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]), (uint)(rest.Length - 8));
            var chunk = rest.Slice(8, length);
            if (rest[..4].SequenceEqual("fmt "u8) && length >= 16)
            {
                format = BinaryPrimitives.ReadUInt16LittleEndian(chunk);
                channels = BinaryPrimitives.ReadUInt16LittleEndian(chunk[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
                bits = BinaryPrimitives.ReadUInt16LittleEndian(chunk[14..]);
                // 0xFFFE marks the extensible header, whose real format code is the first two
                // bytes of the sub-format at offset 24.
                if (format == 0xFFFE && length >= 26) format = BinaryPrimitives.ReadUInt16LittleEndian(chunk[24..]);
            }
            else if (rest[..4].SequenceEqual("data"u8) && channels > 0 && rate > 0)
            {
                // A data chunk ahead of a usable fmt chunk is skipped, since its layout isn't
                // known yet.
                return (Decode(chunk, format, bits), channels, rate);
            }
            // Chunks are padded to an even length: one of 5 bytes moves on by 8 + 5 + 1 = 14. Min
            // allows for a missing last padding byte.
            rest = rest[Math.Min(8 + length + (length & 1), rest.Length)..];
        }
        throw new InvalidDataException("no samples");
    }

    private static float[] Decode(ReadOnlySpan<byte> data, int format, int bits)
    {
        switch (format, bits)
        {
            case (1, 16):
                var shorts = MemoryMarshal.Cast<byte, short>(data);
                var samples = new float[shorts.Length];
                // −32768 becomes exactly −1, while 32767 stays just below 1.
                for (var i = 0; i < samples.Length; i++) samples[i] = shorts[i] / 32768f;
                return samples;
            case (3, 32):
                return MemoryMarshal.Cast<byte, float>(data).ToArray();
            default:
                throw new InvalidDataException($"{bits} bits in format {format}; 16 bits or floats are read");
        }
    }

    /// <summary>Writes 16 bits a sample.</summary>
    public static void WriteWav(string file, ReadOnlySpan<float> samples, int channels, int rate = Mixer.Rate)
    {
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write("RIFF"u8);
        // Counts the bytes after this field: 4 for WAVE, 24 for the fmt chunk, 8 for the data
        // header, then the samples.
        writer.Write(36 + samples.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels);
        writer.Write(rate);
        writer.Write(rate * channels * 2);
        writer.Write((short)(channels * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);
        // 1 and −1 become 32767 and −32767; 1.5 is clamped, as the cast alone could not hold it.
        foreach (var sample in samples) writer.Write((short)Math.Clamp(MathF.Round(sample * 32767), -32767, 32767));
    }
}
