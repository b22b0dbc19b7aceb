/*
 * Keeps the card's counterparts of textures: makes them, fills them, binds them and deletes them.
 * Bind goes through HandleOf, which creates a Handle at first use, and sends the pixels when the
 * texture's version has moved on; SurfaceOf adds a framebuffer for drawing into a texture. BindId
 * goes by _bound and _activeUnit, a copy of the card's state that spares needless calls and
 * therefore has to match it. Handles are given up from Forget or from their finalizer into _trash,
 * and EmptyTrash deletes them where the graphics context can be used.
 */
using System.Collections.Concurrent;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Platform;

internal sealed unsafe partial class Gpu
{
    /// <summary>
    /// OpenGL 3.3 promises a fragment shader at least this many.
    /// </summary>
    private const int Units = 16;

    /// <summary>Textures are filled here, so that none is pushed out of the unit that a shader reads.</summary>
    private const int FillingUnit = Units - 1;

    /// <summary>
    /// The lower bound keeps clear pixels from a division by zero. It lies below 1/255 = 0.0039,
    /// the smallest alpha above zero in eight bits, so no visible pixel is changed by it. A red of
    /// 0.25 at alpha 0.5 becomes 0.5.
    /// </summary>
    private const string StraightSource = """
        #version 330 core
        in vec2 uv;
        out vec4 _result;
        uniform sampler2D _MainTex;
        void main()
        {
            vec4 color = texture(_MainTex, uv);
            _result = vec4(color.rgb / max(color.a, 0.002), color.a);
        }
        """;

    private const string CopySource = """
        #version 330 core
        in vec2 uv;
        out vec4 _result;
        uniform sampler2D _MainTex;
        void main()
        {
            _result = texture(_MainTex, uv);
        }
        """;

    /// <summary>
    /// Each pixel is the mean of what it covers, at most three texels each way. Squares stand for the brightness that a screen makes of
    /// a colour; without them thin bright lines would fade.
    /// </summary>
    private const string ReduceSource = """
        #version 330 core
        in vec2 uv;
        out vec4 _result;
        uniform sampler2D _MainTex;
        uniform vec2 _Reach;
        vec3 light(ivec2 at)
        {
            vec3 color = texelFetch(_MainTex, at, 0).rgb;
            return color * color;
        }
        vec3 row(ivec3 x, int y, vec3 share)
        {
            return light(ivec2(x.x, y)) * share.x + light(ivec2(x.y, y)) * share.y + light(ivec2(x.z, y)) * share.z;
        }
        void main()
        {
            ivec2 size = textureSize(_MainTex, 0);
            vec2 low = uv * vec2(size) - _Reach / 2.0;
            ivec2 first = ivec2(floor(low + 0.002));
            vec2 start = clamp(vec2(first + 1) - low, 0.0, 1.0);
            vec2 next = clamp(_Reach - start, 0.0, 1.0);
            vec2 last = _Reach - start - next;
            ivec3 x = clamp(first.x + ivec3(0, 1, 2), 0, size.x - 1);
            ivec3 y = clamp(first.y + ivec3(0, 1, 2), 0, size.y - 1);
            vec3 across = vec3(start.x, next.x, last.x) / _Reach.x;
            vec3 down = vec3(start.y, next.y, last.y) / _Reach.y;
            _result = vec4(sqrt(row(x, y.x, across) * down.x + row(x, y.y, across) * down.y + row(x, y.z, across) * down.z), 1.0);
        }
        """;

    private readonly Material _reduce = new(Shader.BuiltIn("reduce"));
    private readonly Material _copy = new(Shader.BuiltIn("copy"));
    private readonly Material _straight = new(Shader.BuiltIn("straight"));
    /// <summary>
    /// Used again by each Straighten, which clears it first.
    /// </summary>
    private readonly Batch _quad = new();
    /// <summary>
    /// The other half of the exchange in Straighten, kept for the next picture of the same size.
    /// </summary>
    private RenderTexture? _spare;
    /// <summary>
    /// Finalizers run on a thread of the runtime, where no graphics context is current, so they may
    /// queue names but not delete them; hence a queue that takes several threads.
    /// </summary>
    private readonly ConcurrentQueue<(uint Texture, uint Framebuffer)> _trash = new();
    /// <summary>
    /// The texture that each unit holds on the card; 0 stands for none.
    /// </summary>
    private readonly uint[] _bound = new uint[Units];
    /// <summary>
    /// Starts at -1, which equals no unit, so the first BindId selects one for certain.
    /// </summary>
    private int _activeUnit = -1;

    /// <summary>A texture's counterpart on the card. Whoever drops the texture need not think of it.</summary>
    internal sealed class Handle(Gpu owner, uint id)
    {
        public Gpu Owner { get; } = owner;
        public uint Id { get; } = id;
        /// <summary>
        /// 0 until SurfaceOf is first asked for the texture.
        /// </summary>
        public uint Framebuffer;
        /// <summary>
        /// The version of the pixels that were sent last. It starts at 0, so a texture at version 0
        /// counts as sent.
        /// </summary>
        public int Version;

        ~Handle() => Owner._trash.Enqueue((Id, Framebuffer));
    }

    private void Bind(int unit, Texture texture)
    {
        var handle = HandleOf(texture);
        // A texture without a source has nothing to send; its content is what was drawn into it.
        if (handle.Version != texture.Version && texture.Source is { } source)
        {
            handle.Version = texture.Version;
            BindId(FillingUnit, handle.Id);
            // The pixels need to stay in place just for this call, because the driver has taken
            // them when it returns.
            fixed (Color32* pixels = source.Pixels)
            {
                _gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, (uint)source.Width, (uint)source.Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
            }
            texture.Sent();
        }
        BindId(unit, handle.Id);
    }

    private void BindId(int unit, uint id)
    {
        // A shader reads its unit whichever one is active, so an equal name is enough there.
        // Filling acts on the active unit, so FillingUnit must be active too, or the pixels would
        // go into another texture.
        if (_bound[unit] == id && (unit != FillingUnit || _activeUnit == unit)) return;
        if (_activeUnit != unit)
        {
            _gl.ActiveTexture(TextureUnit.Texture0 + unit);
            _activeUnit = unit;
        }
        _gl.BindTexture(TextureTarget.Texture2D, id);
        _bound[unit] = id;
    }

    private Handle HandleOf(Texture texture)
    {
        if (texture.Handle is Handle known && known.Owner == this) return known;
        // A warning and no more: the texture is asked for all the same.
        if (texture.Width > MaximumSize || texture.Height > MaximumSize) Log.Once($"The picture '{texture.Name}' is larger than this graphics card can take ({MaximumSize}).");
        var handle = new Handle(this, _gl.GenTexture());
        texture.Handle = handle;
        BindId(FillingUnit, handle.Id);
        // Reserves the room without content; Bind sends the pixels later.
        _gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)texture.Width, (uint)texture.Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        var filter = (int)(texture.Smooth ? GLEnum.Linear : GLEnum.Nearest);
        var wrap = (int)(texture.Repeat ? GLEnum.Repeat : GLEnum.ClampToEdge);
        // There are no smaller levels of the picture. The card's own default filter expects them
        // and would treat the texture as incomplete, so this has to be set.
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, filter);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, wrap);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, wrap);
        return handle;
    }

    public Surface SurfaceOf(RenderTexture texture)
    {
        var handle = HandleOf(texture);
        if (handle.Framebuffer == 0)
        {
            handle.Framebuffer = _gl.GenFramebuffer();
            _gl.BindFramebuffer(FramebufferTarget.Framebuffer, handle.Framebuffer);
            _gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, handle.Id, 0);
            // Fresh room on the card has undefined content, so it is made transparent once, when
            // the framebuffer is new. Later calls leave the picture as it is.
            _gl.ClearColor(0, 0, 0, 0);
            _gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        return new Surface(handle.Framebuffer, texture.Width, texture.Height);
    }

    /// <summary>
    /// Blending leaves colours multiplied with their alpha; pictures that are used as textures later hold straight ones, like all others.
    /// </summary>
    public void Straighten(RenderTexture picture)
    {
        // Also true while _spare is null, since null differs from any width; the right side is
        // then not evaluated.
        if (_spare?.Width != picture.Width || _spare.Height != picture.Height)
        {
            if (_spare != null) Forget(_spare);
            _spare = new RenderTexture(picture.Width, picture.Height, "spare");
        }
        if (_straight.Shader.Program == null) _straight.Shader.Program = Link(StraightSource, out _);
        var surface = SurfaceOf(_spare);
        Begin(surface, null);
        _quad.Clear();
        _quad.Use(picture, _straight, null);
        _quad.Quad(Vector2.Zero, Vector2.UnitX, Vector2.UnitY, new Vector4(0, 0, 1, 1), Vector4.One);
        // A texture cannot be read and drawn into at once, hence the spare. Blending is off, as it
        // would multiply the colours by alpha again. The unit square is scaled to cover the whole
        // surface.
        Draw(_quad, surface, Matrix3x2.CreateScale(surface.Width, surface.Height), blend: false);
        (picture.Handle, _spare.Handle) = (_spare.Handle, picture.Handle);
    }

    /// <summary>
    /// Gives the texture up now and not whenever the collector comes. A handle of another Gpu is
    /// left alone.
    /// </summary>
    public void Forget(RenderTexture texture)
    {
        if (texture.Handle is not Handle handle || handle.Owner != this) return;
        texture.Handle = null;
        // Without this the finalizer would queue the same names a second time, and by then the
        // card might have given them to a new texture.
        GC.SuppressFinalize(handle);
        _trash.Enqueue((handle.Id, handle.Framebuffer));
    }

    /// <summary>
    /// Has to run where the graphics context is current.
    /// </summary>
    private void EmptyTrash()
    {
        while (_trash.TryDequeue(out var thing))
        {
            for (var unit = 0; unit < Units; unit++)
            {
                // Deleting a texture unbinds it on the card, and its name may be given out again.
                // If the old name stayed here, BindId would take the new texture for bound and
                // skip it.
                if (_bound[unit] == thing.Texture) _bound[unit] = 0;
            }
            if (thing.Framebuffer != 0) _gl.DeleteFramebuffer(thing.Framebuffer);
            _gl.DeleteTexture(thing.Texture);
        }
    }
}
