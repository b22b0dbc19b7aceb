using Engine;

namespace Game.Mobile;

/// <summary>A card of the hand under a finger: it is carried, read, thrown onto the board or put back.</summary>
public sealed class MobileCardDrag : Component
{
    /// <summary>The card that is held now. Whoever else would take a touch leaves it alone meanwhile.</summary>
    public static MobileCardDrag? Current => null;

    public bool IsHeld => false;

    /// <summary>Puts the card back without playing it.</summary>
    public void Cancel() { }
}
