using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A line through points of the world, with a width and a colour along its way. Its texture is stretched from start to end.</summary>
public class LineDrawing : Drawing
{
    public List<Vector2> Points { get; } = [];

    public Texture Texture { get; set; } = Texture.White;

    /// <summary>Width in world units from 0 (start) to 1 (end).</summary>
    public Func<float, float> Width { get; set; } = _ => 0.05f;

    public Func<float, Color> Gradient { get; set; } = _ => Color.White;

    public override Area Bounds
    {
        get
        {
            if (Points.Count == 0) return default;
            Vector2 min = Points[0], max = Points[0];
            foreach (var point in Points) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
            return Area.Between(min, max);
        }
    }

    internal override void Render(Batch batch, in ViewFrame view)
    {
        var points = CollectionsMarshal.AsSpan(Points);
        var length = 0f;
        for (var i = 1; i < points.Length; i++) length += Vector2.Distance(points[i - 1], points[i]);
        if (length <= 0) return;

        batch.Use(Texture, Material, OwnValues, new Vector4(0, 0, 1, 1), new Vector2(Texture.Width, Texture.Height), Clip);
        var tint = Color.ToVector();
        var way = 0f;
        var side = Vector2.Zero;
        for (var i = 0; i < points.Length; i++)
        {
            if (i > 0) way += Vector2.Distance(points[i - 1], points[i]);
            var along = points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)];
            if (along.LengthSquared() > 1e-12f) side = Vector2.Normalize(new Vector2(-along.Y, along.X));
            var share = way / length;
            var half = side * (Width(share) / 2);
            batch.Strip(points[i] + half, points[i] - half, share, Gradient(share).ToVector() * tint, begins: i == 0);
        }
    }
}
