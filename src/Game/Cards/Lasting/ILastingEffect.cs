using Game.Ascension;

namespace Game.Cards;

/// <summary>
/// What a card leaves behind for later turns. The card's class answers for it, but keeps nothing: all that it has to remember is a row
/// in the battle's <see cref="PersistentEffects"/>, so that a battle can be stored, copied and taken up again by its state alone.
/// </summary>
public interface ILastingEffect
{
    /// <summary>In the order of the cards' rows.</summary>
    internal static readonly ILastingEffect[] All =
        [.. CardRow.All.Select(row => row.NewHandler(Flavour.None)).OfType<ILastingEffect>().DistinctBy(effect => effect.GetType()).OrderBy(effect => effect.Repeats)];

    /// <summary>Names its rows among those that wait for a turn.</summary>
    string? TimedKind => null;

    /// <summary>It plays cards again, and so comes after everything else that the first play has set off.</summary>
    bool Repeats => false;

    /// <summary>The turn of one of its timed rows has come. Its figure, if it has one, still stands.</summary>
    void FallDue(GameController game, TimedEffect row) { }

    /// <summary>Another full turn may have passed.</summary>
    void TurnsCounted(GameController game) { }

    /// <summary>The turn of the acting side begins; what was due has been done.</summary>
    void TurnBegins(GameController game) { }

    /// <summary>Then, for each figure of the acting side.</summary>
    void TurnBegins(GameController game, Figure figure) { }

    /// <summary>The turn has just passed to the other side. True gives it straight back.</summary>
    bool TakesTurnBack(GameController game) => false;

    /// <summary>A turn of either side is over, and the other one is to move.</summary>
    Task TurnEnded(GameController game) => Task.CompletedTask;

    Task CardPlayed(GameController game, Card card) => Task.CompletedTask;

    /// <summary>A figure has just left the rules' board, promoted ones among them.</summary>
    void FigureLeft(GameController game, Figure figure) { }

    /// <summary>Its view has gone, too.</summary>
    Task FigureRemoved(GameController game, Figure figure) => Task.CompletedTask;

    /// <summary>A stored battle goes on: pills and multipliers are made again from the rows, and what stands on the board.</summary>
    void BattleResumed(GameController game) => ShowOnBoard(game);

    /// <summary>Another moment of the battle is on the board: flowers and beams are made again from its rows.</summary>
    void ShowOnBoard(GameController game) { }
}
