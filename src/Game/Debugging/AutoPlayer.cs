using Engine;

namespace Game;

/// <summary>
/// Plays by itself through the same gestures as a person: picks a piece up, drops it, plays a card now and then. In a match for two it
/// is both people. Tools and tests let whole battles run with it.
/// </summary>
public sealed class AutoPlayer : Component
{
    /// <summary>How often a playable card is played before the move, from 0 to 1.</summary>
    public float CardShare { get; init; } = 0.3f;

    /// <summary>Its own chance, so that it draws nothing from the rules.</summary>
    public Dice Dice { get; init; } = new(1);

    /// <summary>Decides by the battle alone, so that one that was saved and taken up again is played on like an unbroken one.</summary>
    public bool Steady { get; init; }

    /// <summary>Seconds of play that it may take for a decision; most take less.</summary>
    public float LongestThought { get; init; }

    private double _thinksUntil;
    private (int Turn, int Played, int Cards, int Mana) _decidedFor;

    protected override void OnUpdate()
    {
        if (GameController.instance.OrNull() is not { } game) return;
        if (game.celebrationPopup is { IsVisible: true } popup) popup.Hide(false).Forget();
        if (!game.IsRunningGame()) return;
        if (game.CanCancelCard) ChooseTarget(game);
        if (Interactions.uxLocked || !(game.CanPlayCards || game.CommanderToMove) || game.CardInPlay) return;
        if (Clocks.Game.Seconds < _thinksUntil) return;
        if (LongestThought > 0) _thinksUntil = Clocks.Game.Seconds + LongestThought * Dice.Float() * Dice.Float();
        if (game.IsVersus) game.BuyVersusCard(Dice.Int(VersusRules.ShopSlots));
        var again = Steady && Prepare(game.GetGameState()!);
        if (!again && game.CanPlayCards && Dice.Float() < CardShare && PlayCard(game)) return;
        if (ChooseMove(game, Dice) is not { } set) return;
        var figure = set.primaryMove.figure;
        game.OnStartDragFigure(figure);
        game.OnDropFigure(figure, game.GetBoardRenderer().GetCellCenter(set.primaryMove.toPosition)).Forget();
    }

    /// <summary>True when nothing has changed since the last decision: that card came back, and would come back for ever.</summary>
    private bool Prepare(GameState state)
    {
        var chance = Chance.Rules.State;
        var played = state.ascensionBattle?.cardsPlayed ?? 0;
        var battle = (state.fullMoveNumber, played, state.hand.Count, state.mana);
        Dice.Seed(chance.S0 ^ chance.S3 ^ 7919 * state.fullMoveNumber ^ 104729 * played ^ 613 * state.hand.Count);
        var again = battle == _decidedFor;
        _decidedFor = battle;
        return again;
    }

    private bool PlayCard(GameController game)
    {
        var cards = game.GetCurrentHand()!.FindAll(game.Offers);
        if (cards.Count == 0) return false;
        var card = Dice.Pick(cards);
        game.OnCardSelectedCancellable(card).WithUxLock("OnCardSelected").Forget();
        return true;
    }

    /// <summary>Any of what is offered; a card without a target goes back into the hand.</summary>
    private void ChooseTarget(GameController game)
    {
        if (game.OfferedFigures is { Count: > 0 } figures) game.OnFigureClicked(Dice.Pick(figures));
        else if (game.OfferedCells is { Count: > 0 } cells) game.OnCellClicked(Dice.Pick(cells)).Forget();
        else game.CancelActiveCard();
    }

    /// <summary>Takes the dearest piece that it can, or moves by chance; the king only when nothing else can.</summary>
    public static MoveSet? ChooseMove(GameController game, Dice dice)
    {
        var state = game.GetGameState()!;
        var evaluator = new LegalMoveEvaluator(state);
        var sets = state.figures.FindAll(figure => figure.side == game.ControlledSide).SelectMany(figure => evaluator.FindLegalMoves(figure, true))
            .Where(set => game.IsLegalMove(set.primaryMove.figure, set.primaryMove.toPosition)).ToList();
        if (sets.Count == 0) return null;
        return sets.MaxBy(set => Worth(state, set, dice));
    }

    private static float Worth(GameState state, MoveSet set, Dice dice)
    {
        var move = set.primaryMove;
        var worth = dice.Float();
        if (state.GetFigureAtPosition(move.toPosition) is { } victim) worth += 1 + FigureTypeUtils.GetPointReward(victim, null) + (victim.type == FigureType.King ? 100 : 0);
        if (move.figure.type == FigureType.King) worth -= 0.8f;
        return worth;
    }
}
