using System.Numerics;

namespace Atelier.Modelling;

/// <summary>Where a model is seen from, how large, and in which light. The defaults are those of every piece on the board.</summary>
public sealed record Viewpoint
{
    public int Width { get; init; } = 48;
    public int Height { get; init; } = 64;

    /// <summary>Degrees that the camera looks down.</summary>
    public float Pitch { get; init; } = 17;

    /// <summary>Degrees that the camera has walked around the model; the light walks with it.</summary>
    public float Yaw { get; init; }

    public float Scale { get; init; } = 1;

    /// <summary>Rows between the picture's lower edge and the model's origin.</summary>
    public float Foot { get; init; } = 6;

    /// <summary>Moves the model by parts of a pixel, right and up, so that thin edges fall on whole pixels.</summary>
    public Vector2 Shift { get; init; }

    /// <summary>Rays for each pixel and direction.</summary>
    public int Rays { get; init; } = 6;

    public Vector3 Light { get; init; } = Vector3.Normalize(new Vector3(-0.62f, 0.72f, 0.55f));
    public float Key { get; init; } = 0.80f;
    public float Ambient { get; init; } = 0.22f;

    /// <summary>How much darker a surface in a cast shadow is.</summary>
    public float CastShadow { get; init; } = 0.30f;

    /// <summary>How much darker corners and folds are, and how far that reaches.</summary>
    public float Occlusion { get; init; } = 0.55f;

    public float OcclusionReach { get; init; } = 3;

    /// <summary>Depth in pixels from which one part counts as standing behind another.</summary>
    public float CreaseDepth { get; init; } = 2.2f;

    /// <summary>The pixel in which a point of the model is seen.</summary>
    public (int X, int Y) Project(float x, float y, float z)
    {
        var (right, up, _) = Axes();
        var point = new Vector3(x, y, z);
        return ((int)MathF.Floor(Width * 0.5f + Shift.X + Vector3.Dot(point, right) * Scale), (int)MathF.Floor(Height - Foot - Shift.Y - Vector3.Dot(point, up) * Scale));
    }

    internal (Vector3 Right, Vector3 Up, Vector3 Into) Axes()
    {
        var (sine, cosine) = MathF.SinCos(Pitch * MathF.PI / 180);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Yaw * MathF.PI / 180);
        return (Vector3.Transform(Vector3.UnitX, turn), Vector3.Transform(new Vector3(0, cosine, -sine), turn), Vector3.Transform(new Vector3(0, -sine, -cosine), turn));
    }
}
