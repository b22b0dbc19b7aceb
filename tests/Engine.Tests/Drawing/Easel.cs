using System.Numerics;

namespace Engine.Tests;

/// <summary>A small offscreen game for looking at single pixels: one world unit is 40 of them, and the middle is at (0, 0).</summary>
internal sealed class Easel : IDisposable
{
    private readonly Host _host;

    public Easel(int width = 120, int height = 80)
    {
        (Width, Height) = (width, height);
        _host = new Host(new HostOptions { View = View.Memory, Width = width, Height = height });
        // Far smaller than any window, and yet drawn pixel by pixel.
        Graphics.Framing = window => window;
        Log.Written += (text, _, level) =>
        {
            if (level != LogLevel.Message) Troubles.Add(text);
        };
        Camera = new Node("camera").Add(new Camera { Background = Color.Black });
    }

    public int Width { get; }
    public int Height { get; }
    public Camera Camera { get; }
    public List<string> Troubles { get; } = [];

    public void Dispose() => _host.Dispose();

    public void Step(float seconds = 1 / 60f) => _host.Step(seconds);

    /// <summary>What a place of the world shows, as "RRGGBB".</summary>
    public string At(float x, float y) => At(Graphics.Screenshot(), x, y);

    public string At(Bitmap picture, float x, float y) => Hex(picture[(int)(Width / 2 + x * 40), (int)(Height / 2 - y * 40)]);

    public static string Hex(Color32 color) => $"{color.R:X2}{color.G:X2}{color.B:X2}";

    public SpriteDrawing Square(string color, Vector3 at = default, Node? parent = null, float size = 1)
    {
        var bitmap = new Bitmap((int)(size * 40), (int)(size * 40));
        Array.Fill(bitmap.Pixels, Color32.Hex(color));
        return new Node(color, parent) { LocalPosition = at }.Add(new SpriteDrawing { Sprite = new Sprite(new Texture(bitmap, color)) });
    }

    /// <summary>Reads one letter for each pixel: r, g, b, w, k and "." for nothing.</summary>
    public static Texture Letters(params string[] rows)
    {
        var bitmap = new Bitmap(rows[0].Length, rows.Length);
        for (var y = 0; y < rows.Length; y++)
        {
            for (var x = 0; x < rows[y].Length; x++)
            {
                bitmap[x, y] = rows[y][x] switch
                {
                    'r' => new Color32(255, 0, 0),
                    'g' => new Color32(0, 255, 0),
                    'b' => new Color32(0, 0, 255),
                    'w' => Color32.White,
                    'k' => Color32.Black,
                    _ => Color32.Clear,
                };
            }
        }
        return new Texture(bitmap, "letters");
    }

    /// <summary>The same letters for a part of the window, counted from its top left.</summary>
    public static string[] Spell(Bitmap picture, int left, int top, int width, int height) =>
        [.. Enumerable.Range(top, height).Select(y => string.Concat(Enumerable.Range(left, width).Select(x => Hex(picture[x, y]) switch
        {
            "FF0000" => 'r', "00FF00" => 'g', "0000FF" => 'b', "FFFFFF" => 'w', "000000" => '.', _ => '?',
        })))];
}
