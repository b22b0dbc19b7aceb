namespace Game.Powerups;

/// <summary>Every new run begins with a Wall in the deck.</summary>
public sealed class CraftsmanHandler : IPowerupHandler
{
    public void OnRunStart(GameController gameController)
    {
        if (gameController.GetCurrentProfileState() is not { } profile) return;
        profile.deck.Add(Card.wall);
        Logging.Info("Craftsman: Added Wall card to deck at start of new run");
    }
}
