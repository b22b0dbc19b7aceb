/*
 * Compiles shaders into programs for the card and feeds their inputs for each draw. ProgramOf
 * finds or makes the program of a shader; Link joins its fragment source to the one vertex source
 * that all share, and InputsOf lists the inputs that the result really uses. Apply then makes a
 * program current and sends the inputs whose values have changed. Since uniforms belong to their
 * program and stay there between draws, each Input and Program remembers what was sent last. The
 * values remembered hold just as long as nothing else writes the uniforms.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Platform;

internal sealed unsafe partial class Gpu
{
    /// <summary>
    /// The three locations have to agree with the layout of the vertices, and fragment sources read
    /// place, uv and tint by these names. The view comes as two rows, one for each axis: with
    /// _ViewAcross = (2/800, 0, -1) a corner at x = 400 lands at 0, the middle, and one at 800
    /// lands at 1, the right edge.
    /// </summary>
    private const string VertexSource = """
        #version 330 core
        layout(location = 0) in vec2 _corner;
        layout(location = 1) in vec2 _texture;
        layout(location = 2) in vec4 _color;
        uniform vec3 _ViewAcross;
        uniform vec3 _ViewUp;
        out vec2 place;
        out vec2 uv;
        out vec4 tint;
        void main()
        {
            place = _corner;
            uv = _texture;
            tint = _color;
            gl_Position = vec4(dot(_ViewAcross, vec3(_corner, 1)), dot(_ViewUp, vec3(_corner, 1)), 0, 1);
        }
        """;

    // Stands in for a shader that does not work: nobody overlooks it.
    private const string FaultySource = """
        #version 330 core
        in vec2 uv;
        out vec4 _result;
        uniform sampler2D _MainTex;
        void main()
        {
            vec2 checker = floor(gl_FragCoord.xy / 4.0);
            _result = vec4(mod(checker.x + checker.y, 2.0) < 1.0 ? vec3(1, 0, 0.86) : vec3(0), 1) * step(0.01, texture(_MainTex, uv).a);
        }
        """;

    /// <summary>
    /// Link adds each program that it completes, _faulty included.
    /// </summary>
    private readonly List<Program> _programs = [];
    /// <summary>
    /// Linked when the first shader fails, then shared by all that do.
    /// </summary>
    private Program? _faulty;
    /// <summary>
    /// What Apply made current last; null when another program may be in use, so that the next
    /// Apply binds anew.
    /// </summary>
    private Program? _current;

    /// <summary>
    /// Where Apply takes an input's value from. InputsOf settles it once by name, so that no names
    /// of built-in inputs are compared while drawing.
    /// </summary>
    private enum Source { Values, ViewAcross, ViewUp, MainTexture, SpriteRect, NativeSize, Time }

    private sealed class Input(string name, int location, UniformType type, int unit, Source source)
    {
        public readonly string Name = name;
        public readonly int Location = location;
        public readonly UniformType Type = type;
        /// <summary>
        /// Has a meaning for samplers; other inputs carry 0.
        /// </summary>
        public readonly int Unit = unit;
        public readonly Source Source = source;
        /// <summary>
        /// The shader's own default, read after linking. Apply returns to it when neither the call
        /// nor the material gives a number, so a value from an earlier draw does not linger.
        /// </summary>
        public Vector4 Initial;
        /// <summary>
        /// What the card holds now; Set compares with it and skips equal values.
        /// </summary>
        public Vector4 Current;
    }

    private sealed class Program(Gpu owner, uint id, Input[] inputs)
    {
        public readonly Gpu Owner = owner;
        public readonly uint Id = id;
        public readonly Input[] Inputs = inputs;
        /// <summary>
        /// The _viewVersion whose view this program has received.
        /// </summary>
        public int ViewVersion;
    }

    private Program ProgramOf(Shader shader)
    {
        // A program is good on the Gpu that linked it; one from another owner is replaced by a new
        // one.
        if (shader.Program is Program known && known.Owner == this) return known;
        var program = shader.Text is { } text ? Compile(text) : null;
        shader.Program = program ??= _faulty ??= Link(FaultySource, out _)!;
        return program;
    }

    private Program? Compile(ShaderText text)
    {
        var program = Link(text.Text, out var complaint);
        if (program == null) Log.Once($"The shader '{text.Name}' does not work:\n{text.Explain(complaint)}", LogLevel.Error);
        return program;
    }

    /// <summary>
    /// Gives null when either part or the linking fails, with the log in complaint. After success
    /// complaint may still hold remarks of the driver, so the result tells success, not the text.
    /// </summary>
    private Program? Link(string source, out string complaint)
    {
        var program = _gl.CreateProgram();
        var vertex = Part(ShaderType.VertexShader, VertexSource, out complaint);
        var fragment = vertex == 0 ? 0 : Part(ShaderType.FragmentShader, source, out complaint);
        if (fragment != 0)
        {
            _gl.AttachShader(program, vertex);
            _gl.AttachShader(program, fragment);
            _gl.LinkProgram(program);
            complaint = _gl.GetProgramInfoLog(program);
        }
        // A part that is attached lives on until its program goes, so it can be given up here
        // whether or not linking worked.
        if (vertex != 0) _gl.DeleteShader(vertex);
        if (fragment != 0) _gl.DeleteShader(fragment);
        // A fragment of 0 also covers a failed vertex part, because the second is then not
        // compiled.
        if (fragment == 0 || _gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
        {
            _gl.DeleteProgram(program);
            return null;
        }
        var linked = new Program(this, program, InputsOf(program));
        _programs.Add(linked);
        return linked;
    }

    /// <summary>
    /// Gives 0, which is no valid shader name, when the source does not compile; the log is then in
    /// complaint and the shader is already deleted.
    /// </summary>
    private uint Part(ShaderType type, string source, out string complaint)
    {
        var shader = _gl.CreateShader(type);
        _gl.ShaderSource(shader, source);
        _gl.CompileShader(shader);
        complaint = "";
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0) return shader;
        complaint = _gl.GetShaderInfoLog(shader);
        _gl.DeleteShader(shader);
        return 0;
    }

    private Input[] InputsOf(uint program)
    {
        // Uniform1 writes to the program in use, so it must be this one before any sampler gets
        // its unit.
        Use(program);
        var count = _gl.GetProgram(program, ProgramPropertyARB.ActiveUniforms);
        var inputs = new List<Input>();
        // Unit 0 belongs to _MainTex and the last to FillingUnit. A shader with _MainTex and two
        // more samplers reads from 0, 1 and 2.
        var unit = 1;
        // Sixteen floats have room for a 4 by 4 matrix, the largest that GetUniform writes here;
        // four of them are kept.
        Span<float> initial = stackalloc float[16];
        for (var i = 0u; i < count; i++)
        {
            var name = _gl.GetActiveUniform(program, i, out _, out var type);
            var location = _gl.GetUniformLocation(program, name);
            // Uniforms inside a block and the language's own have no location and cannot be set
            // one by one.
            if (location < 0) continue;
            var source = name switch
            {
                "_ViewAcross" => Source.ViewAcross,
                "_ViewUp" => Source.ViewUp,
                "_MainTex" => Source.MainTexture,
                "_SpriteRect" => Source.SpriteRect,
                "_NativeSize" => Source.NativeSize,
                "_Time" => Source.Time,
                _ => Source.Values,
            };
            var input = new Input(name, location, type, type != UniformType.Sampler2D || source == Source.MainTexture ? 0 : unit++, source);
            if (type == UniformType.Sampler2D)
            {
                _gl.Uniform1(location, input.Unit);
            }
            else
            {
                // A float fills one place; without clearing, the other three would keep those of
                // the input before.
                initial.Clear();
                _gl.GetUniform(program, location, initial);
                input.Initial = input.Current = new Vector4(initial[0], initial[1], initial[2], initial[3]);
            }
            inputs.Add(input);
        }
        return [.. inputs];
    }

    private void Use(uint program)
    {
        _current = null;
        _gl.UseProgram(program);
    }

    private void Apply(Program program, in Call call)
    {
        if (_current != program)
        {
            _gl.UseProgram(program.Id);
            _current = program;
        }
        foreach (var input in program.Inputs)
        {
            switch (input.Source)
            {
                case Source.ViewAcross:
                    if (program.ViewVersion != _viewVersion) _gl.Uniform3(input.Location, _viewAcross);
                    break;
                case Source.ViewUp:
                    if (program.ViewVersion != _viewVersion) _gl.Uniform3(input.Location, _viewUp);
                    break;
                case Source.MainTexture:
                    Bind(0, call.Texture);
                    break;
                case Source.Time:
                    Set(input, new Vector4((float)Clocks.Game.Seconds, 0, 0, 0));
                    break;
                case Source.SpriteRect:
                    Set(input, Number(call, input.Name, call.SpriteRect));
                    break;
                case Source.NativeSize:
                    Set(input, Number(call, input.Name, new Vector4(call.NativeSize, 0, 0)));
                    break;
                default:
                    if (input.Type == UniformType.Sampler2D) Bind(input.Unit, call.Values?.Texture(input.Name) ?? call.Material.Values.Texture(input.Name) ?? Texture.White);
                    else Set(input, Number(call, input.Name, input.Initial));
                    break;
            }
        }
        // Comes after the loop because both rows of the view compare with the old version; set
        // earlier, the second would not be sent.
        program.ViewVersion = _viewVersion;
    }

    /// <summary>
    /// The call's own value goes before the material's, and that before the fallback. This lets a
    /// draw override even _SpriteRect and _NativeSize.
    /// </summary>
    private static Vector4 Number(in Call call, string name, Vector4 fallback)
    {
        if (call.Values != null && call.Values.TryNumber(name, out var own)) return own;
        return call.Material.Values.TryNumber(name, out var shared) ? shared : fallback;
    }

    /// <summary>
    /// Needs the input's program in use, which Apply sees to. Whole numbers and truth values travel
    /// as floats and are cut: 2.7 arrives as 2.
    /// </summary>
    private void Set(Input input, Vector4 value)
    {
        if (input.Current == value) return;
        input.Current = value;
        switch (input.Type)
        {
            case UniformType.Float: _gl.Uniform1(input.Location, value.X); break;
            case UniformType.FloatVec2: _gl.Uniform2(input.Location, value.X, value.Y); break;
            case UniformType.FloatVec3: _gl.Uniform3(input.Location, value.X, value.Y, value.Z); break;
            case UniformType.FloatVec4: _gl.Uniform4(input.Location, value); break;
            case UniformType.Int or UniformType.Bool: _gl.Uniform1(input.Location, (int)value.X); break;
            default: Log.Once($"The shader input '{input.Name}' is of a kind that cannot be set."); break;
        }
    }
}
