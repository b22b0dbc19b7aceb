using System.Numerics;
using Engine;

namespace Game.Cards;

/// <summary>Whoever is quicker than the show of the last card: the click is kept, and counts when the table is free.</summary>
public sealed partial class HandRenderer
{
    /// <summary>The card in play is on its way to its target, where nobody calls it back.</summary>
    private bool _isThrown;

    /// <summary>It has struck, or the pointer has left the place where it was chosen. Until then, another click there belongs to the first.</summary>
    private bool _clickIsOver;
    private Vector2 _chosenAt;
    private CardRenderer3D? _next;

    public bool HasNext => _next.Exists();

    private void ChooseNext(CardRenderer3D chosen)
    {
        FollowPointer();
        if (!_isThrown || !_clickIsOver || GameController.instance is not { MayPlayAnotherCard: true }) return;
        ForgetNext();
        (_next = chosen).IsNext = true;
    }

    /// <summary>Taken back like whatever else waits.</summary>
    public void ForgetNext()
    {
        _next.OrNull()?.IsNext = false;
        _next = null;
    }

    /// <summary>A double click strays no further than a finger that slips.</summary>
    private void FollowPointer() => _clickIsOver |= Vector2.Distance(Pointer.LastPosition, _chosenAt) > Pointer.FingerSlip;

    private void PlayNext()
    {
        if (_staging)
        {
            FollowPointer();
            return;
        }
        if (_next.OrNull() is not { } next) return;
        ForgetNext();
        // The turn may have passed, or a page have come.
        if (next.state == CardRenderer3D.State.Default && !Interactions.uxLocked) onCardClicked?.Invoke(next.card);
    }
}
