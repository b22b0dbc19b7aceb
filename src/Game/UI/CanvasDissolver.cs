using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>Lets a part of the interface crumble away as one picture.</summary>
public static class CanvasDissolver
{
    private const float PhoneSeconds = 0.18f;

    /// <summary>Shows the picture of a part crumbling in its place, above the other things on its parent. The part itself ends inactive.</summary>
    public static async Task Dissolve(Rect part, float seconds, CancellationToken token = default)
    {
        if (MobilePlatform.Active)
        {
            await Fade(part, token);
            return;
        }
        var picture = part.Capture();
        var copy = part.Node.Parent!.AddImage($"{part.Name}, dissolving", picture);
        try
        {
            (copy.TakesHits, copy.Material) = (false, Materials.Dissolve);
            copy.Rect.Pin(Alignment.Center, size: part.Size);
            copy.Node.Position2 = part.Node.ToWorld(part.Area.Center);
            part.Node.Active = false;
            await Wait.For(Tween.Run(seconds, share => copy.Values.Set("_DissolveAmount", share), owner: copy.Node), token);
        }
        finally
        {
            copy.Node.Destroy();
            (picture.Texture as RenderTexture)?.Dispose();
        }
    }

    /// <summary>On a phone it is gone before a finger comes back.</summary>
    private static async Task Fade(Rect part, CancellationToken token)
    {
        var group = part.Node.GetOrAdd<Group>();
        var before = group.Opacity;
        try
        {
            await Wait.For(Tween.Value(before, 0, PhoneSeconds, opacity => group.Opacity = opacity, owner: part.Node).On(Clocks.Unscaled), token);
        }
        finally
        {
            group.Opacity = before;
            part.Node.Active = false;
        }
    }
}
