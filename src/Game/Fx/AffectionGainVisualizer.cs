using Engine;

namespace Game.Fx;

/// <summary>Marks a place where the player sees that a character likes them a little more. Conversations will place it.</summary>
public sealed partial class AffectionGainVisualizer : Component
{
    public static Task AffectionGained() => Task.WhenAll(Scenes.FindAll<AffectionGainVisualizer>().Select(place => place.Play()));

    public Task Play() => Task.CompletedTask;
}
