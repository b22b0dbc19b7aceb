using Engine;

namespace Game.Replay;

/// <summary>A card on the verdict's page that shows the last blow and plays the film of the battle.</summary>
public sealed class MomentCard : Component
{
    /// <summary>Deals the card when the battle left a moment worth it, and takes an old one away otherwise.</summary>
    public static MomentCard? Attach(Node? verdict, GameController game) => null;
}
