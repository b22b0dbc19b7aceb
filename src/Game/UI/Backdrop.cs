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
    /// <param name="weave">After how many rows its pattern repeats; an upright window then sees it go on above and below.</param>
    public static MeshDrawing Lay(string picture, int order, int top = 0, Node? parent = null, int weave = 0)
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
            Fill = mesh =>
            {
                if (weave == 0) mesh.Quad(area, new Vector4(-aside, -up, 1 + aside, 1 + down), Color32.White);
                else Weave(mesh, area, aside, weave, texture.Height);
            },
        });
    }

    private static void Weave(Mesh mesh, Area area, float aside, int weave, int height)
    {
        void Rows(float from, float to, int row) => mesh.Quad(
            Area.Between(new Vector2(area.X, -to / Sprite.ArtPixelsPerUnit), new Vector2(area.Max.X, -from / Sprite.ArtPixelsPerUnit)),
            new Vector4(-aside, row / (float)height, 1 + aside, (row + to - from) / height), Color32.White);
        var half = height / 2f;
        Rows(-half, half, 0);
        for (var beyond = 0; beyond < Beyond; beyond += weave)
        {
            Rows(-half - beyond - weave, -half - beyond, 0);
            Rows(half + beyond, half + beyond + weave, height - weave);
        }
    }
}
