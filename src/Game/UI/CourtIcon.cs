using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>Small signs made of rectangles, in any size and colour.</summary>
public static class CourtIcon
{
    public enum Kind
    {
        Trash = 0,
        Chevron = 1,
    }

    /// <summary>Left, bottom, width and height as shares of the icon.</summary>
    private static readonly Vector4[] Trash =
    [
        new(0.18f, 0.72f, 0.64f, 0.075f), new(0.38f, 0.83f, 0.24f, 0.075f), new(0.27f, 0.16f, 0.07f, 0.5f), new(0.66f, 0.16f, 0.07f, 0.5f),
        new(0.27f, 0.13f, 0.46f, 0.07f), new(0.43f, 0.27f, 0.055f, 0.32f), new(0.54f, 0.27f, 0.055f, 0.32f),
    ];

    private static readonly Vector4[] Chevron =
    [
        new(0.05f, 0.65f, 0.25f, 0.15f), new(0.2f, 0.5f, 0.25f, 0.15f), new(0.35f, 0.35f, 0.3f, 0.15f), new(0.55f, 0.5f, 0.25f, 0.15f),
        new(0.7f, 0.65f, 0.25f, 0.15f),
    ];

    public static readonly Vector2 LockSize = new(14, 18);

    /// <summary>A small padlock, at the size of the interface's pixels.</summary>
    public static Rect AddLock(Node parent)
    {
        var badge = parent.AddRect("Locked");
        badge.Size = LockSize;
        foreach (var (x, y, width, height, color) in new[] { (2, 0, 3, 1, "A7A0A3"), (1, 1, 1, 3, "A7A0A3"), (5, 1, 1, 3, "A7A0A3"), (0, 4, 7, 5, "A7A0A3"), (3, 5, 1, 2, "211A25") })
        {
            var pixel = badge.Node.AddImage("Pixel", color: Color.Hex(color));
            pixel.Rect.Top(2 * x, 2 * y, 2 * width, 2 * height);
            pixel.TakesHits = false;
        }
        return badge;
    }

    public static MeshGraphic Create(Kind kind, Color color) => new()
    {
        Color = color,
        TakesHits = false,
        Filling = (mesh, area) =>
        {
            foreach (var part in kind == Kind.Trash ? Trash : Chevron)
            {
                var corner = area.Min + new Vector2(part.X, part.Y) * area.Size;
                mesh.Quad(new Area(corner.X, corner.Y, part.Z * area.Width, part.W * area.Height), new Vector4(0, 0, 1, 1), Color32.White);
            }
        },
    };
}
