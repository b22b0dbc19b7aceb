using Game.Ascension;

namespace Game;

/// <summary>Tells what cards have left behind when a turn begins or ends, a card is played, a figure falls or a battle is taken up again.</summary>
public sealed partial class GameController
{
    private void RestoreAscensionEffects()
    {
        foreach (var effect in ILastingEffect.All) effect.BattleResumed(this);
    }

    /// <summary>When the turn of the side to move begins.</summary>
    private void TickAscensionEffects()
    {
        EndWhatIsDue();
        foreach (var effect in ILastingEffect.All) effect.TurnBegins(this);
        foreach (var figure in _gameState!.figures.FindAll(figure => figure.side == ActingSide && !figure.eaten))
        {
            foreach (var effect in ILastingEffect.All) effect.TurnBegins(this, figure);
        }
    }

    /// <summary>What goes by the number of full turns, whether or not one of White's begins.</summary>
    private void EndWhatIsDue()
    {
        // Nobody stops dancing for it.
        if (_gameState!.isDanceModeActive) Interactions.WithoutLocks(End);
        else End();

        void End()
        {
            EndTimedEffects();
            foreach (var effect in ILastingEffect.All) effect.TurnsCounted(this);
        }
    }

    private void EndTimedEffects()
    {
        var rows = AscensionEffects.timed;
        foreach (var row in rows.FindAll(row => row.due <= _gameState!.fullMoveNumber && row.caster == ActingSide))
        {
            rows.Remove(row);
            if (row.figure != null && !StandsOnBoard(row.figure)) continue;
            if (row.kind == TimedEffect.Qualifier) row.figure?.qualifiers.Remove(row.qualifier);
            else Array.Find(ILastingEffect.All, effect => effect.TimedKind == row.kind)?.FallDue(this, row);
        }
    }

    internal bool StandsOnBoard(Figure? figure) => figure != null && _gameState!.figures.Contains(figure);

    /// <summary>When any turn has ended.</summary>
    private async Task AscensionTurnEndEffects()
    {
        foreach (var effect in ILastingEffect.All) await effect.TurnEnded(this);
    }

    private async Task AscensionRemovalEffects(Figure figure)
    {
        foreach (var effect in ILastingEffect.All) await effect.FigureRemoved(this, figure);
    }

    private void PayAscensionInsurance(Figure figure)
    {
        foreach (var effect in ILastingEffect.All) effect.FigureLeft(this, figure);
    }

    private async Task AscensionPostCardEffects(Card card)
    {
        // They change the run itself: nobody copies, repeats or refunds them.
        if (card.type is CardType.Commission or CardType.Drill) return;
        foreach (var effect in ILastingEffect.All) await effect.CardPlayed(this, card);
    }
}
