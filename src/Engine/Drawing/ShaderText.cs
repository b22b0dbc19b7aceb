using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// A shader's source, put together from its file and what that includes. A file holds <c>vec4 paint()</c>, which returns a straight
/// colour; <c>assets/shaders/README.md</c> lists what it may read.
/// </summary>
internal sealed partial class ShaderText
{
    private const string Before = """
        #version 330 core
        in vec2 place;
        in vec2 uv;
        in vec4 tint;
        out vec4 _result;
        uniform sampler2D _MainTex;
        uniform vec4 _SpriteRect;
        uniform vec2 _NativeSize;
        uniform float _Time;

        """;

    private const string After = """

        void main()
        {
            vec4 color = paint();
            _result = vec4(color.rgb * color.a, color.a);
        }
        """;

    private readonly List<string> _files = [];
    private readonly StringBuilder _text = new(Before);

    private ShaderText(string name)
    {
        Name = name;
        Append($"shaders/{name}.glsl", within: null);
        KnowsSprite = _text.ToString(Before.Length, _text.Length - Before.Length) is var own && (own.Contains("_SpriteRect") || own.Contains("_NativeSize"));
        _text.Append(After);
    }

    public string Name { get; }

    public string Text => _text.ToString();

    /// <summary>Whether it works in the pixels of the sprite that it draws, so that sprites of different places cannot share a call.</summary>
    public bool KnowsSprite { get; }

    /// <summary>Null, with the reason in the log, where a file is missing.</summary>
    public static ShaderText? Read(string name)
    {
        try
        {
            return new ShaderText(name);
        }
        catch (IOException error)
        {
            Log.Once($"The shader '{name}' cannot be read: {error.Message}", LogLevel.Error);
            return null;
        }
    }

    /// <summary>The driver's complaint with the names of our files in place of its numbers.</summary>
    public string Explain(string complaint) => FileAndLine().Replace(complaint.Trim('\0', '\n', ' '), match =>
    {
        var file = int.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture);
        return file > 0 && file <= _files.Count ? $"{_files[file - 1]}:{match.Groups[2].Value}" : match.Value;
    });

    private void Append(string file, string? within)
    {
        if (_files.Contains(file)) return;
        var path = Resources.PathOf(file);
        if (!File.Exists(path)) throw new FileNotFoundException(within == null ? $"there is no file '{file}'." : $"'{within}' includes '{file}', which does not exist.");
        _files.Add(file);
        var index = _files.Count;
        _text.Append(CultureInfo.InvariantCulture, $"#line 1 {index}\n");
        var number = 0;
        foreach (var line in File.ReadLines(path))
        {
            number++;
            if (Include().Match(line) is { Success: true } include)
            {
                Append($"shaders/include/{include.Groups[1].Value}.glsl", file);
                _text.Append(CultureInfo.InvariantCulture, $"#line {number + 1} {index}\n");
            }
            else
            {
                _text.Append(line).Append('\n');
            }
        }
    }

    [GeneratedRegex("""^\s*#include\s+"([^"]+)"\s*$""")]
    private static partial Regex Include();

    // Drivers write "1:12(5): error", "1(12) : error" or "ERROR: 1:12:".
    [GeneratedRegex(@"\b(\d+)[:(](\d+)\)?(?:\(\d+\))?")]
    private static partial Regex FileAndLine();
}
