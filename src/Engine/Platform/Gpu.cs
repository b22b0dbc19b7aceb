using System.Diagnostics;
using System.Numerics;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine.Platform;

/// <summary>What can be drawn on: a picture on the graphics card, or the window (<see cref="Framebuffer"/> 0).</summary>
internal readonly record struct Surface(uint Framebuffer, int Width, int Height)
{
    public bool IsWindow => Framebuffer == 0;
}

/// <summary>The graphics card: sends it batches, textures and programs, and reads pictures back. All of OpenGL is in this class.</summary>
internal sealed unsafe partial class Gpu : IDisposable
{
    private readonly GL _gl;
    private readonly uint _layout, _corners, _indices;
    private int _cornerRoom, _indexRoom;
    private Vector3 _viewAcross, _viewUp;
    private int _viewVersion;

    public Gpu()
    {
        _gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        _layout = _gl.GenVertexArray();
        _gl.BindVertexArray(_layout);
        _corners = _gl.GenBuffer();
        _indices = _gl.GenBuffer();
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        var stride = (uint)sizeof(Corner);
        _gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, stride, (void*)0);
        _gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, stride, (void*)8);
        _gl.VertexAttribPointer(2, 4, VertexAttribPointerType.Float, false, stride, (void*)16);
        for (var i = 0u; i < 3; i++) _gl.EnableVertexAttribArray(i);
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        _gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        MaximumSize = _gl.GetInteger(GetPName.MaxTextureSize);
    }

    public int MaximumSize { get; }

    /// <summary>Time spent in the driver since it was last set to zero, in ticks of the stopwatch.</summary>
    public long Busy { get; set; }

    public string Name => $"{_gl.GetStringS(StringName.Renderer)}, OpenGL {_gl.GetStringS(StringName.Version)}";

    public void Begin(Surface surface, Color? clear)
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, surface.Framebuffer);
        _gl.Viewport(0, 0, (uint)surface.Width, (uint)surface.Height);
        if (clear is not { } color) return;
        _gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        _gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    /// <param name="toPixels">From the batch's coordinates to the surface's pixels, origin at the bottom left.</param>
    public void Draw(Batch batch, Surface surface, in Matrix3x2 toPixels, bool blend = true)
    {
        if (batch.IndexCount == 0) return;
        var since = Stopwatch.GetTimestamp();
        // Pictures keep their top row first, like everything else in memory; the window wants its bottom row first.
        var (width, height) = (2f / surface.Width, surface.IsWindow ? 2f / surface.Height : -2f / surface.Height);
        _viewAcross = new Vector3(toPixels.M11 * width, toPixels.M21 * width, toPixels.M31 * width - 1);
        _viewUp = new Vector3(toPixels.M12 * height, toPixels.M22 * height, toPixels.M32 * height - MathF.Sign(height));
        _viewVersion++;

        Send(BufferTargetARB.ArrayBuffer, batch.Corners, ref _cornerRoom);
        Send(BufferTargetARB.ElementArrayBuffer, batch.Indices, ref _indexRoom);
        if (blend) _gl.Enable(EnableCap.Blend);
        else _gl.Disable(EnableCap.Blend);
        Area? clip = null;
        foreach (ref readonly var call in batch.Calls)
        {
            if (call.IndexCount == 0 || !call.Texture.IsReady) continue;
            if (call.Clip != clip) Clip(clip = call.Clip, surface, toPixels);
            Apply(ProgramOf(call.Material.Shader), call);
            _gl.DrawElements(PrimitiveType.Triangles, (uint)call.IndexCount, DrawElementsType.UnsignedInt, (void*)(call.FirstIndex * sizeof(uint)));
        }
        if (clip != null) _gl.Disable(EnableCap.ScissorTest);
        Busy += Stopwatch.GetTimestamp() - since;
    }

    private void Send<T>(BufferTargetARB target, ReadOnlySpan<T> data, ref int room) where T : unmanaged
    {
        var size = data.Length * sizeof(T);
        if (size > room) room = size + size / 2;
        // A fresh store each time, so that the card need not finish with the old one first.
        _gl.BufferData(target, (nuint)room, null, BufferUsageARB.StreamDraw);
        _gl.BufferSubData(target, 0, data);
    }

    private void Clip(Area? area, Surface surface, in Matrix3x2 toPixels)
    {
        if (area is not { } part)
        {
            _gl.Disable(EnableCap.ScissorTest);
            return;
        }
        var box = part.Transform(toPixels);
        var (left, bottom) = ((int)MathF.Round(box.X), (int)MathF.Round(box.Y));
        var (right, top) = ((int)MathF.Round(box.Max.X), (int)MathF.Round(box.Max.Y));
        _gl.Enable(EnableCap.ScissorTest);
        _gl.Scissor(left, surface.IsWindow ? bottom : surface.Height - top, (uint)Math.Max(0, right - left), (uint)Math.Max(0, top - bottom));
    }

    /// <summary>
    /// Copies a picture up by a whole number, hard pixels kept; what is too much of it is cut evenly. The driver's own way to do this
    /// takes as long to start as all the rest of the first frame.
    /// </summary>
    public void Enlarge(RenderTexture from, Surface to, int scale)
    {
        _copy.Shader.Program ??= Link(CopySource, out _);
        var size = new Vector2(from.Width, from.Height) * scale;
        var corner = (new Vector2(to.Width, to.Height) - size) / 2;
        _quad.Clear();
        _quad.Use(from, _copy, null);
        _quad.Quad(new Vector2(MathF.Floor(corner.X), MathF.Floor(corner.Y)), size * Vector2.UnitX, size * Vector2.UnitY, new Vector4(0, 0, 1, 1), Vector4.One);
        Begin(to, null);
        Draw(_quad, to, Matrix3x2.Identity, blend: false);
    }

    /// <summary>Fills the window with a picture that may be larger or turned.</summary>
    public void Reduce(RenderTexture from, Surface to, in Matrix3x2 turn)
    {
        _reduce.Shader.Program ??= Link(ReduceSource, out _);
        _reduce.Values.Set("_Reach", new Vector4((float)from.Width / to.Width, (float)from.Height / to.Height, 0, 0));
        _quad.Clear();
        _quad.Use(from, _reduce, null);
        _quad.Quad(Vector2.Zero, to.Width * Vector2.UnitX, to.Height * Vector2.UnitY, new Vector4(0, 0, 1, 1), Vector4.One);
        Begin(to, Color.Black);
        Draw(_quad, to, turn, blend: false);
    }

    public void Read(Surface surface, Bitmap into)
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, surface.Framebuffer);
        fixed (Color32* pixels = into.Pixels)
        {
            _gl.ReadPixels(0, 0, (uint)into.Width, (uint)into.Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        }
    }

    public PendingPicture ReadLater(Surface surface) => new(_gl, surface);

    /// <summary>Waits for the card. Software rendering offscreen piles up memory without it.</summary>
    public void Finish()
    {
        var since = Stopwatch.GetTimestamp();
        _gl.Finish();
        EmptyTrash();
        Busy += Stopwatch.GetTimestamp() - since;
    }

    public void Dispose()
    {
        foreach (var program in _programs) _gl.DeleteProgram(program.Id);
        EmptyTrash();
        _gl.DeleteBuffer(_corners);
        _gl.DeleteBuffer(_indices);
        _gl.DeleteVertexArray(_layout);
        _gl.Dispose();
    }
}
