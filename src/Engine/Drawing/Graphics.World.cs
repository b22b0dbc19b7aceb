using System.Numerics;
using Engine.Platform;

namespace Engine;

public static partial class Graphics
{
    private static RenderTexture? _world;
    private static RenderTexture? _passed;

    /// <summary>The picture of the world: one texel for each art pixel, and enough of them to fill the window.</summary>
    private static Vector2 WorldPixels => new(MathF.Ceiling(WindowSize.X / PixelScale), MathF.Ceiling(WindowSize.Y / PixelScale));

    private static ViewFrame FrameOf(Camera camera, Vector2 offset, out Vector2 pixels)
    {
        if (camera.Target is { } target)
        {
            pixels = new Vector2(target.Width, target.Height);
            return ViewFrame.Of(camera, pixels, target.Height / (camera.HalfHeight * 2), offset);
        }
        pixels = WindowSize / PixelScale;
        return ViewFrame.Of(camera, WorldPixels, Sprite.ArtPixelsPerUnit, offset);
    }

    private static void DrawScreen(Surface screen)
    {
        var gpu = _window!.Gpu;
        Calls = 0;
        Order.Sort();
        foreach (var camera in Cameras)
        {
            if (camera.Target != null) DrawInto(camera.Target, camera, camera.Background, FrameOf(camera, Vector2.Zero, out _));
        }

        var (width, height) = ((int)WorldPixels.X, (int)WorldPixels.Y);
        if (_world == null || _world.Width != width || _world.Height != height)
        {
            _world?.Dispose();
            _passed?.Dispose();
            (_world, _passed) = (new RenderTexture(width, height, "world"), null);
        }
        Color? clear = Color.Black;
        foreach (var camera in Cameras)
        {
            if (camera.Target != null) continue;
            DrawInto(_world, camera, clear == null ? null : camera.Background, FrameOf(camera, CameraShake.Offset, out _));
            clear = null;
        }
        if (clear != null) gpu.Begin(gpu.SurfaceOf(_world), clear);
        RunPasses(gpu);
        gpu.Enlarge(_world, screen, PixelScale);

        Batch.Clear();
        Painter.Size = WindowSize;
        Canvases.Draw(Painter);
        gpu.Draw(Batch, screen, Matrix3x2.Identity);
        Calls += Batch.CallCount;
    }

    /// <param name="only">Leaves out whatever does not stand below this node.</param>
    private static void DrawInto(RenderTexture picture, Camera? camera, Color? clear, in ViewFrame view, Node? only = null)
    {
        var gpu = _window!.Gpu;
        Batch.Clear();
        foreach (var drawing in Order.Drawings)
        {
            if ((view.Sees & 1u << drawing.Node.Layer) == 0 || only != null && !Stands(drawing.Node, only)) continue;
            try
            {
                drawing.Render(Batch, view);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{drawing} could not be drawn");
                drawing.Enabled = false;
            }
        }
        var surface = gpu.SurfaceOf(picture);
        gpu.Begin(surface, clear);
        gpu.Draw(Batch, surface, view.ToPixels);
        Calls += Batch.CallCount;
        if (camera?.Target != null && Canvases.Any(camera))
        {
            Batch.Clear();
            Painter.Size = new Vector2(picture.Width, picture.Height);
            Canvases.Draw(Painter, camera, view.ToPixels);
            gpu.Draw(Batch, surface, Matrix3x2.Identity);
            Calls += Batch.CallCount;
        }
        if (camera?.Target != null && clear is { A: < 1 }) gpu.Straighten(picture);
    }

    private static bool Stands(Node node, Node below)
    {
        for (var above = node; above != null; above = above.Parent)
        {
            if (above == below) return true;
        }
        return false;
    }

    private static void RunPasses(Gpu gpu)
    {
        foreach (var pass in ScreenPass.InOrder())
        {
            if (!pass.Enabled || Quality == 0 && !pass.Essential) continue;
            _passed ??= new RenderTexture(_world!.Width, _world.Height, "passes");
            var surface = gpu.SurfaceOf(_passed);
            gpu.Begin(surface, null);
            Batch.Clear();
            Batch.Use(_world!, pass.Material, null, new Vector4(0, 0, 1, 1), new Vector2(_world!.Width, _world.Height));
            Batch.Quad(Vector2.Zero, Vector2.UnitX, Vector2.UnitY, new Vector4(0, 0, 1, 1), Vector4.One);
            gpu.Draw(Batch, surface, Matrix3x2.CreateScale(surface.Width, surface.Height), blend: false);
            Calls++;
            (_world, _passed) = (_passed, _world);
        }
    }

    internal static void DrawNow(Camera camera)
    {
        if (_window == null || camera.Target is not { } target) return;
        Order.Sort();
        DrawInto(target, camera, camera.Background, FrameOf(camera, Vector2.Zero, out _));
    }

    /// <summary>
    /// Draws a node and all below it into a picture of its own, one texel for each art pixel, and returns that as a sprite which
    /// covers the node exactly when it is put in its place. Null when there is nothing to see. Dispose of its texture after use.
    /// </summary>
    public static Sprite? Capture(Node node)
    {
        var (position, rotation, scale) = (node.Position, node.Rotation, node.LocalScale);
        (node.Position, node.Rotation, node.Scale) = (Vector3.Zero, 0, Vector2.One);
        try
        {
            Area? reach = null;
            foreach (var drawing in node.GetAllInChildren<Drawing>())
            {
                if (drawing.IsRunning && drawing.Bounds is { Width: > 0, Height: > 0 } bounds) reach = reach?.Union(bounds) ?? bounds;
            }
            if (reach is not { } all) return null;
            const float density = Sprite.ArtPixelsPerUnit;
            // A pixel of air on each side, for rims.
            var min = new Vector2(MathF.Floor(all.X * density) - 1, MathF.Floor(all.Y * density) - 1);
            var size = new Vector2(MathF.Ceiling(all.Max.X * density) + 1, MathF.Ceiling(all.Max.Y * density) + 1) - min;
            size = Vector2.Clamp(size, Vector2.One, new Vector2(2048));
            var picture = new RenderTexture((int)size.X, (int)size.Y, $"capture of {node.Name}");
            if (_window != null)
            {
                Order.Sort();
                var view = new ViewFrame(new Area(min.X / density, min.Y / density, size.X / density, size.Y / density), density, 0, Layers.All);
                DrawInto(picture, null, Color.Clear, view, node);
                _window.Gpu.Straighten(picture);
            }
            return new Sprite(picture) { Pivot = -min / size };
        }
        finally
        {
            (node.Position, node.Rotation, node.LocalScale) = (position, rotation, scale);
        }
    }
}
