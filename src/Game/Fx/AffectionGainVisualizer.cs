using Engine;

namespace Game.Fx;

/// <summary>Marks a place where the player sees that a character likes them a little more.</summary>
public sealed class AffectionGainVisualizer : Component
{
    private const float Seconds = 2;
    private const int FrameSize = 96;

    public static Task AffectionGained() => Task.WhenAll(Scenes.FindAll<AffectionGainVisualizer>().Select(place => place.Play()));

    public async Task Play()
    {
        var frames = SheetRun.FramesOf("UI/GeneralFx/Affection", FrameSize);
        var hearts = Node.AddImage("Hearts", frames[0]);
        hearts.TakesHits = false;
        await Wait.For(Tween.Run(Seconds, share => hearts.Sprite = frames[Math.Min((int)(share * frames.Length), frames.Length - 1)], owner: hearts.Node), Lifetime);
        hearts.Node.Destroy();
    }
}
