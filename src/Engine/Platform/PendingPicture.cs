/*
 * Reads a surface back without holding up the frame: the constructor queues a copy into a buffer
 * on the card and a fence behind it. The caller may poll IsReady, then calls Take, which fetches
 * the bytes and frees both. A _buffer of 0 means taken.
 */
using Silk.NET.OpenGL;

namespace Engine.Platform;

/// <summary>Pixels that the card copies while the game goes on.</summary>
internal sealed unsafe class PendingPicture
{
    private readonly GL _gl;
    private readonly int _bytes;
    private uint _buffer;
    private nint _fence;

    public PendingPicture(GL gl, Surface surface)
    {
        _gl = gl;
        _bytes = surface.Width * surface.Height * sizeof(Color32);
        _buffer = gl.GenBuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, surface.Framebuffer);
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, _buffer);
        gl.BufferData(BufferTargetARB.PixelPackBuffer, (nuint)_bytes, null, BufferUsageARB.StreamRead);
        // With a pack buffer bound, null is an offset into it, not an address.
        gl.ReadPixels(0, 0, (uint)surface.Width, (uint)surface.Height, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        // Left bound, it would turn the pointer in Gpu.Read into an offset.
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, 0);
        _fence = gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
    }

    public bool IsReady => _buffer == 0 || Reached(nanoseconds: 0);

    /// <summary>
    /// The flush bit sends the fence off; unsent, it might never signal.
    /// </summary>
    private bool Reached(ulong nanoseconds) =>
        _gl.ClientWaitSync(_fence, SyncObjectMask.Bit, nanoseconds) is GLEnum.AlreadySignaled or GLEnum.ConditionSatisfied;

    /// <summary>Waits if need be, fills the picture once and frees the card's copy.</summary>
    public void Take(Bitmap into)
    {
        if (_buffer == 0) return;
        Reached(nanoseconds: 1_000_000_000);
        _gl.BindBuffer(BufferTargetARB.PixelPackBuffer, _buffer);
        // The bitmap needs room for _bytes.
        fixed (Color32* pixels = into.Pixels) _gl.GetBufferSubData(BufferTargetARB.PixelPackBuffer, 0, (nuint)_bytes, pixels);
        _gl.BindBuffer(BufferTargetARB.PixelPackBuffer, 0);
        _gl.DeleteSync(_fence);
        _gl.DeleteBuffer(_buffer);
        _buffer = 0;
    }
}
