using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Reads every non-interlaced PNG of 1 to 8 bits a channel; writes a palette when the colours fit into one, else RGBA. The same picture always gives the same bytes.
/// </summary>
public static class Png
{
    private static ReadOnlySpan<byte> Signature => [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];

    private const int MaximumSide = 16384;

    /// <summary>Width and height from the first bytes of the file.</summary>
    public static (int Width, int Height) SizeOf(string path)
    {
        using var file = File.OpenHandle(path);
        Span<byte> head = stackalloc byte[24];
        if (RandomAccess.Read(file, head, 0) < head.Length || !head[..8].SequenceEqual(Signature)) throw new InvalidDataException("This is not a PNG file.");
        return Checked(BinaryPrimitives.ReadInt32BigEndian(head[16..]), BinaryPrimitives.ReadInt32BigEndian(head[20..]));
    }

    private static (int, int) Checked(int width, int height) =>
        width is > 0 and <= MaximumSide && height is > 0 and <= MaximumSide ? (width, height) : throw new InvalidDataException($"A PNG file of {width}×{height} cannot be read.");

    public static Bitmap Read(Stream stream)
    {
        Span<byte> head = stackalloc byte[8];
        stream.ReadExactly(head);
        if (!head.SequenceEqual(Signature)) throw new InvalidDataException("This is not a PNG file.");

        int width = 0, height = 0, depth = 0, kind = 0;
        byte[] palette = [], transparency = [];
        using var packed = new MemoryStream();
        for (var ended = false; !ended;)
        {
            stream.ReadExactly(head);
            var length = BinaryPrimitives.ReadInt32BigEndian(head);
            if (length < 0 || length > 1 << 28) throw new InvalidDataException("The PNG file is damaged.");
            var type = System.Text.Encoding.ASCII.GetString(head[4..]);
            var data = new byte[length];
            stream.ReadExactly(data);
            stream.ReadExactly(head[..4]);
            switch (type)
            {
                case "IHDR":
                    (width, height) = Checked(BinaryPrimitives.ReadInt32BigEndian(data), BinaryPrimitives.ReadInt32BigEndian(data.AsSpan(4)));
                    depth = data[8];
                    kind = data[9];
                    if (depth > 8 || data[12] != 0) throw new InvalidDataException("Only PNG files with up to 8 bits a channel and without interlacing can be read.");
                    break;
                case "PLTE": palette = data; break;
                case "tRNS": transparency = data; break;
                case "IDAT": packed.Write(data); break;
                case "IEND": ended = true; break;
            }
        }

        packed.Position = 0;
        using var unpacked = new ZLibStream(packed, CompressionMode.Decompress);
        return Unfilter(unpacked, width, height, depth, kind, palette, transparency);
    }

    private static Bitmap Unfilter(Stream rows, int width, int height, int depth, int kind, byte[] palette, byte[] transparency)
    {
        var channels = kind switch { 0 or 3 => 1, 2 => 3, 4 => 2, 6 => 4, _ => throw new InvalidDataException($"PNG colour type {kind} is unknown.") };
        var stride = (width * channels * depth + 7) / 8;
        var step = Math.Max(1, channels * depth / 8);
        byte[] row = new byte[stride], above = new byte[stride];
        var bitmap = new Bitmap(width, height);
        var colours = kind == 3 && depth == 8 ? Colours(palette, transparency) : null;
        for (var y = 0; y < height; y++)
        {
            var filter = rows.ReadByte();
            rows.ReadExactly(row);
            Unfilter(row, above, filter, step);
            var line = bitmap.Pixels.AsSpan(y * width, width);
            if (colours != null)
            {
                for (var x = 0; x < line.Length; x++) line[x] = colours[row[x]];
            }
            else if (kind == 6)
            {
                row.CopyTo(MemoryMarshal.AsBytes(line));
            }
            else
            {
                for (var x = 0; x < line.Length; x++) line[x] = Pixel(row, x, depth, kind, palette, transparency);
            }
            (row, above) = (above, row);
        }
        return bitmap;
    }

    private static void Unfilter(byte[] row, byte[] above, int filter, int step)
    {
        switch (filter)
        {
            case 0:
                break;
            case 1:
                for (var i = step; i < row.Length; i++) row[i] += row[i - step];
                break;
            case 2:
                var done = 0;
                for (; done <= row.Length - Vector<byte>.Count; done += Vector<byte>.Count) (new Vector<byte>(row, done) + new Vector<byte>(above, done)).CopyTo(row, done);
                for (; done < row.Length; done++) row[done] += above[done];
                break;
            case 3 or 4:
                for (var i = 0; i < row.Length; i++)
                {
                    int left = i >= step ? row[i - step] : 0, up = above[i], corner = i >= step ? above[i - step] : 0;
                    row[i] += (byte)(filter == 3 ? (left + up) / 2 : Paeth(left, up, corner));
                }
                break;
            default:
                throw new InvalidDataException("The PNG file is damaged.");
        }
    }

    /// <summary>All 256 numbers a byte can hold; those beyond the palette are clear.</summary>
    private static Color32[] Colours(byte[] palette, byte[] transparency)
    {
        var colours = new Color32[256];
        for (var i = 0; i < palette.Length / 3 && i < 256; i++)
        {
            colours[i] = new Color32(palette[i * 3], palette[i * 3 + 1], palette[i * 3 + 2], i < transparency.Length ? transparency[i] : (byte)255);
        }
        return colours;
    }

    private static Color32 Pixel(byte[] row, int x, int depth, int kind, byte[] palette, byte[] transparency)
    {
        switch (kind)
        {
            case 2: return new Color32(row[x * 3], row[x * 3 + 1], row[x * 3 + 2]);
            case 4: return new Color32(row[x * 2], row[x * 2], row[x * 2], row[x * 2 + 1]);
            case 6: return new Color32(row[x * 4], row[x * 4 + 1], row[x * 4 + 2], row[x * 4 + 3]);
        }

        var bit = x * depth;
        var value = row[bit / 8] >> (8 - depth - bit % 8) & (1 << depth) - 1;
        if (kind == 0)
        {
            var grey = (byte)(value * 255 / ((1 << depth) - 1));
            return new Color32(grey, grey, grey);
        }
        return new Color32(palette[value * 3], palette[value * 3 + 1], palette[value * 3 + 2], value < transparency.Length ? transparency[value] : (byte)255);
    }

    private static int Paeth(int left, int up, int corner)
    {
        var guess = left + up - corner;
        int toLeft = Math.Abs(guess - left), toUp = Math.Abs(guess - up), toCorner = Math.Abs(guess - corner);
        return toLeft <= toUp && toLeft <= toCorner ? left : toUp <= toCorner ? up : corner;
    }

    public static void Write(Bitmap bitmap, Stream stream)
    {
        var numbers = Numbers(bitmap);
        stream.Write(Signature);
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, bitmap.Width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), bitmap.Height);
        header[8] = 8;
        header[9] = (byte)(numbers != null ? 3 : 6);
        Chunk(stream, "IHDR"u8, header);
        if (numbers != null)
        {
            var colours = numbers.OrderBy(pair => pair.Value).Select(pair => pair.Key).ToList();
            Chunk(stream, "PLTE"u8, [.. colours.SelectMany(colour => new[] { colour.R, colour.G, colour.B })]);
            Chunk(stream, "tRNS"u8, [.. colours.Select(colour => colour.A)]);
        }

        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.SmallestSize, leaveOpen: true))
        {
            if (numbers != null) WriteNumbers(bitmap, numbers, zip);
            else WriteColours(bitmap, zip);
        }
        Chunk(stream, "IDAT"u8, packed.ToArray());
        Chunk(stream, "IEND"u8, []);
    }

    /// <summary>Up to 256 colours in the order in which they appear, or nothing when there are more. Pixel art has few, and loads four times as fast this way.</summary>
    private static Dictionary<Color32, byte>? Numbers(Bitmap bitmap)
    {
        var numbers = new Dictionary<Color32, byte>();
        var last = default(Color32);
        foreach (var colour in bitmap.Pixels)
        {
            if (colour == last && numbers.Count > 0) continue;
            last = colour;
            if (numbers.ContainsKey(colour)) continue;
            if (numbers.Count == 256) return null;
            numbers.Add(colour, (byte)numbers.Count);
        }
        return numbers;
    }

    private static void WriteNumbers(Bitmap bitmap, Dictionary<Color32, byte> numbers, Stream zip)
    {
        var row = new byte[bitmap.Width + 1];
        for (var y = 0; y < bitmap.Height; y++)
        {
            for (var x = 0; x < bitmap.Width; x++) row[x + 1] = numbers[bitmap[x, y]];
            zip.Write(row);
        }
    }

    private static void WriteColours(Bitmap bitmap, Stream zip)
    {
        var bytes = MemoryMarshal.AsBytes(bitmap.Pixels.AsSpan());
        var stride = bitmap.Width * 4;
        var row = new byte[stride + 1];
        row[0] = 2;
        for (var y = 0; y < bitmap.Height; y++)
        {
            for (var i = 0; i < stride; i++) row[i + 1] = (byte)(bytes[y * stride + i] - (y > 0 ? bytes[(y - 1) * stride + i] : 0));
            zip.Write(row);
        }
    }

    private static void Chunk(Stream stream, ReadOnlySpan<byte> type, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        stream.Write(number);
        stream.Write(type);
        stream.Write(data);
        BinaryPrimitives.WriteUInt32BigEndian(number, Checksum(type, data));
        stream.Write(number);
    }

    private static readonly uint[] Remainders = [.. Enumerable.Range(0, 256).Select(n =>
    {
        var value = (uint)n;
        for (var bit = 0; bit < 8; bit++) value = (value & 1) != 0 ? 0xEDB88320 ^ value >> 1 : value >> 1;
        return value;
    })];

    private static uint Checksum(ReadOnlySpan<byte> type, ReadOnlySpan<byte> data)
    {
        var sum = uint.MaxValue;
        foreach (var value in type) sum = Remainders[(byte)(sum ^ value)] ^ sum >> 8;
        foreach (var value in data) sum = Remainders[(byte)(sum ^ value)] ^ sum >> 8;
        return ~sum;
    }
}
