using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>
/// Lays painted layers behind a scene. They are composed on 960×540 art pixels; where a window shows more, their outermost pixels go on.
/// </summary>
public static class Backdrop
{
    public const int Width = 960, Height = 540;

    /// <summary>How far they go on, in art pixels.</summary>
    private const float Beyond = 640;

    /// <param name="top">Where the layer begins, counted from the top of the whole.</param>
    public static MeshDrawing Lay(string picture, int order, int top = 0, Node? parent = null)
    {
        var texture = Resources.Texture(picture);
        var (above, below) = (top == 0 ? Beyond : 0, top + texture.Height >= Height ? Beyond : 0);
        var area = Area.Between(
            new Vector2(-texture.Width / 2f - Beyond, Height / 2f - top - texture.Height - below) / Sprite.ArtPixelsPerUnit,
            new Vector2(texture.Width / 2f + Beyond, Height / 2f - top + above) / Sprite.ArtPixelsPerUnit);
        var (aside, up, down) = (Beyond / texture.Width, above / texture.Height, below / texture.Height);
        return new Node(System.IO.Path.GetFileName(picture), parent).Add(new MeshDrawing
        {
            Texture = texture,
            SortingLayer = SortingLayer.Background,
            Order = order,
            Reach = area,
            Fill = mesh => mesh.Quad(area, new Vector4(-aside, -up, 1 + aside, 1 + down), Color32.White),
        });
    }
}
