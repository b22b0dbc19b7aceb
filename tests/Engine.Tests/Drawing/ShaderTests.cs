using Xunit;

namespace Engine.Tests;

public sealed class ShaderTests : IDisposable
{
    private readonly string _assets = Path.Combine(Path.GetTempPath(), $"velmora-shaders-{Guid.NewGuid():N}");
    private readonly string _usual = Resources.Root;
    private readonly Easel _easel;

    public ShaderTests()
    {
        Directory.CreateDirectory(Path.Combine(_assets, "shaders/include"));
        Write("include/half", "vec4 half_of(vec4 color)\n{\n    return vec4(color.rgb * _Share, color.a);\n}\n");
        Resources.Root = _assets;
        _easel = new Easel();
    }

    public void Dispose()
    {
        _easel.Dispose();
        Resources.Root = _usual;
        Directory.Delete(_assets, recursive: true);
    }

    private void Write(string name, string text) => File.WriteAllText(Path.Combine(_assets, $"shaders/{name}.glsl"), text);

    [Fact]
    public void What_a_drawing_sets_holds_over_its_material_and_that_over_the_shader()
    {
        Write("Dim", "uniform float _Share = 1.0;\n#include \"half\"\nvec4 paint() { return half_of(texture(_MainTex, uv) * tint); }\n");
        var square = _easel.Square("FFFFFF");
        square.Material = new Material("Dim");
        Assert.Equal("FFFFFF", _easel.At(0, 0));
        square.Material.Values.Set("_Share", 0.6f);
        Assert.Equal("999999", _easel.At(0, 0));
        square.Values.Set("_Share", 0.2f);
        Assert.Equal("333333", _easel.At(0, 0));
        square.Values.Remove("_Share");
        Assert.Equal("999999", _easel.At(0, 0));
    }

    [Fact]
    public void A_sprite_knows_its_place_in_the_sheet_and_its_size_in_art_pixels()
    {
        Write("Where", "vec4 paint() { return vec4((uv - _SpriteRect.xy) / _SpriteRect.zw, _NativeSize.x / 255.0, 1); }\n");
        var sheet = new Texture(new Bitmap(80, 40));
        var node = new Node { LocalScale = new(2, 1) };
        node.Add(new SpriteDrawing { Sprite = new Sprite(sheet, 40, 0, 40, 40), Material = new Material("Where") });
        var color = Color32.Hex(_easel.At(0.5f, 0.25f));
        Assert.InRange(color.R, 188, 194);
        Assert.InRange(color.G, 61, 67);
        Assert.Equal(80, color.B);
    }

    [Theory]
    [InlineData("Broken", "// Nothing wrong here.\nvec4 paint()\n{\n    return oops;\n}\n", "shaders/Broken.glsl:4")]
    [InlineData("Outer", "#include \"faulty\"\nvec4 paint() { return vec4(1); }\n", "shaders/include/faulty.glsl:2")]
    [InlineData("Lost", "#include \"nowhere\"\n", "shaders/include/nowhere.glsl")]
    public void A_faulty_shader_names_its_file_and_line_and_still_draws_something(string name, string text, string named)
    {
        Write("include/faulty", "float fine() { return 1.0; }\nfloat bad() { return vec2(1); }\n");
        Write(name, text);
        _easel.Square("FFFFFF").Material = new Material(name);
        var picture = Graphics.Screenshot();
        _easel.Step();
        Assert.Contains(named, Assert.Single(_easel.Troubles));
        Assert.Contains("FF00DB", Enumerable.Range(0, 40).Select(x => _easel.At(picture, x / 40f - 0.5f, 0)));
    }

    [Fact]
    public void Passes_change_the_whole_picture_in_their_order()
    {
        Write("Sprite", "vec4 paint() { return texture(_MainTex, uv) * tint; }\n");
        Write("Swap", "vec4 paint() { return texture(_MainTex, vec2(1.0 - uv.x, uv.y)).gbra; }\n");
        Write("Dark", "vec4 paint() { vec4 c = texture(_MainTex, uv); return vec4(c.rgb - vec3(0, 0, place.y > 0.5 ? 1.0 : 0.0), 1); }\n");
        _easel.Square("FF0000", new(-1, 0, 0));
        ScreenPass.All.Add(new ScreenPass("dark", new Material("Dark"), order: 2) { Enabled = true });
        ScreenPass.All.Add(new ScreenPass("swap", new Material("Swap"), order: 1) { Enabled = true, Essential = true });
        Assert.Equal("000000", _easel.At(1, 0.25f));
        Assert.Equal("0000FF", _easel.At(1, -0.25f));
        Graphics.Quality = 0;
        Assert.Equal("0000FF", _easel.At(1, 0.25f));
    }
}
