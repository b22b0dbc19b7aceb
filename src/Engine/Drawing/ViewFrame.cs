using System.Numerics;

namespace Engine;

/// <summary>What a camera shows in one picture: which part of the world, on how many pixels.</summary>
internal readonly record struct ViewFrame(Area World, float PixelsPerUnit, float Rotation, uint Sees)
{
    /// <param name="pixels">The picture's size.</param>
    public static ViewFrame Of(Camera camera, Vector2 pixels, float pixelsPerUnit, Vector2 offset)
    {
        var size = pixels / pixelsPerUnit;
        // The picture's edge lies on the world's grid of art pixels, or else whatever stands still would flicker while the camera moves.
        var corner = (camera.Node.Position2 + offset - size / 2) * pixelsPerUnit;
        corner = new Vector2(MathF.Round(corner.X), MathF.Round(corner.Y)) / pixelsPerUnit;
        return new ViewFrame(new Area(corner.X, corner.Y, size.X, size.Y), pixelsPerUnit, camera.Node.Rotation, camera.Sees);
    }

    /// <summary>From the world to the picture's pixels, origin at the bottom left.</summary>
    public Matrix3x2 ToPixels
    {
        get
        {
            var scale = Matrix3x2.CreateScale(PixelsPerUnit);
            return Rotation == 0
                ? Matrix3x2.CreateTranslation(-World.Min) * scale
                : Matrix3x2.CreateTranslation(-World.Center) * Matrix3x2.CreateRotation(-Rotation * MathF.PI / 180) * Matrix3x2.CreateTranslation(World.Size / 2) * scale;
        }
    }

    /// <summary>The upright part of the world that can be seen, whichever way the camera is turned.</summary>
    public Area Reach => Rotation == 0 ? World : Area.Around(World.Center, new Vector2(World.Size.Length()));

    /// <summary>The nearest place whose distance from the picture's corner is a whole number of pixels.</summary>
    public Vector2 Snap(Vector2 place)
    {
        // The small push keeps places that lie halfway, up to rounding errors, on one side.
        var pixels = (place - World.Min) * PixelsPerUnit + new Vector2(0.501f);
        return World.Min + new Vector2(MathF.Floor(pixels.X), MathF.Floor(pixels.Y)) / PixelsPerUnit;
    }
}
