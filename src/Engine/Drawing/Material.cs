using System.Numerics;

namespace Engine;

/// <summary>A program of the graphics card by name; its source is <c>assets/shaders/NAME.glsl</c>.</summary>
public sealed class Shader
{
    private static readonly Dictionary<string, Shader> Known = [];
    private ShaderText? _text;
    private bool _read;

    private Shader(string name) => Name = name;

    public string Name { get; }

    /// <summary>One whose program the renderer itself provides.</summary>
    internal static Shader BuiltIn(string name) => new(name) { _read = true };

    /// <summary>Null when a file is missing.</summary>
    internal ShaderText? Text
    {
        get
        {
            if (_read) return _text;
            _read = true;
            return _text = ShaderText.Read(Name);
        }
    }

    internal bool KnowsSprite => Text is { KnowsSprite: true };

    /// <summary>What the graphics card made of it.</summary>
    internal object? Program { get; set; }

    public static Shader Find(string name)
    {
        if (!Known.TryGetValue(name, out var shader)) Known[name] = shader = new Shader(name);
        return shader;
    }

    public override string ToString() => Name;
}

/// <summary>How something is drawn: a shader and values for its inputs. Comparable by identity; copy it to change it for one thing only.</summary>
public sealed class Material(Shader shader, string name = "")
{
    public static Material Default { get; } = new(Shader.Find("Sprite"), "default");

    public Material(string shader) : this(Shader.Find(shader), shader) { }

    public string Name { get; } = name;
    public Shader Shader { get; set; } = shader;
    public Values Values { get; } = new();

    /// <summary>How many art pixels beyond its sprite the shader may paint on each side, for rims and glows.</summary>
    public int Margin { get; set; }

    public Material Copy()
    {
        var copy = new Material(Shader, Name) { Margin = Margin };
        copy.Values.CopyFrom(Values);
        return copy;
    }

    public override string ToString() => Name;
}

/// <summary>
/// Inputs of a shader by name, of a material or of one drawing. They can be read, changed and written back; what a drawing sets
/// holds over what its material sets.
/// </summary>
public sealed class Values
{
    private readonly Dictionary<string, Vector4> _numbers = [];
    private readonly Dictionary<string, Texture> _textures = [];

    public bool IsEmpty => _numbers.Count == 0 && _textures.Count == 0;

    /// <summary>Grows with every change, so that the renderer can see at a glance whether it must send them again.</summary>
    public int Version { get; private set; }

    public IReadOnlyDictionary<string, Vector4> Numbers => _numbers;
    public IReadOnlyDictionary<string, Texture> Textures => _textures;

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));
    public void Set(string name, Vector2 value) => Set(name, new Vector4(value, 0, 0));
    public void Set(string name, Color value) => Set(name, value.ToVector());

    public void Set(string name, Vector4 value)
    {
        if (_numbers.TryGetValue(name, out var old) && old == value) return;
        _numbers[name] = value;
        Version++;
    }

    public void Set(string name, Texture value)
    {
        if (_textures.TryGetValue(name, out var old) && old == value) return;
        _textures[name] = value;
        Version++;
    }

    public float Float(string name, float fallback = 0) => _numbers.TryGetValue(name, out var value) ? value.X : fallback;

    public Vector4 Vector(string name, Vector4 fallback = default) => _numbers.GetValueOrDefault(name, fallback);

    internal bool TryNumber(string name, out Vector4 value) => _numbers.TryGetValue(name, out value);

    public Texture? Texture(string name) => _textures.GetValueOrDefault(name);

    public bool Has(string name) => _numbers.ContainsKey(name) || _textures.ContainsKey(name);

    public void Remove(string name)
    {
        if (_numbers.Remove(name) | _textures.Remove(name)) Version++;
    }

    public void Clear()
    {
        if (IsEmpty) return;
        _numbers.Clear();
        _textures.Clear();
        Version++;
    }

    /// <summary>Whether both hold the same inputs with the same values.</summary>
    public bool SameAs(Values other)
    {
        if (_numbers.Count != other._numbers.Count || _textures.Count != other._textures.Count) return false;
        foreach (var (name, value) in _numbers)
        {
            if (!other._numbers.TryGetValue(name, out var theirs) || theirs != value) return false;
        }
        foreach (var (name, value) in _textures)
        {
            if (!other._textures.TryGetValue(name, out var theirs) || theirs != value) return false;
        }
        return true;
    }

    public void CopyFrom(Values other)
    {
        Clear();
        foreach (var (name, value) in other._numbers) _numbers[name] = value;
        foreach (var (name, value) in other._textures) _textures[name] = value;
        Version++;
    }
}
