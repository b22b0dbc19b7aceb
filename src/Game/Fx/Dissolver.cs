using Engine;

namespace Game.Fx;

/// <summary>Lets things of several drawings crumble away as one picture.</summary>
public static class Dissolver
{
    public const float Seconds = 0.45f;

    /// <summary>Hides the node and shows its picture dissolving in its place. The node itself stays, inactive.</summary>
    public static async Task Dissolve(Node node, SortingLayer layer, int order, CancellationToken token)
    {
        if (Graphics.Capture(node) is not { } picture)
        {
            node.Active = false;
            return;
        }
        var copy = new Node($"{node.Name}, dissolving") { Position = node.Position, LocalRotation = node.Rotation, LocalScale = node.Scale };
        try
        {
            var drawing = copy.Add(new SpriteDrawing { Sprite = picture, Material = Materials.Dissolve, SortingLayer = layer, Order = order });
            node.Active = false;
            await Wait.For(Tween.Run(Seconds, t => drawing.Values.Set("_DissolveAmount", t), owner: copy), token);
        }
        finally
        {
            copy.Destroy();
            (picture.Texture as RenderTexture)?.Dispose();
        }
    }
}
