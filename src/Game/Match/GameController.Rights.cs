using Engine;

namespace Game;

/// <summary>
/// What whoever sits before the table may do now. Pieces, cards, the shop, the clock and the verdicts all ask here, so that none of them
/// offers what another one refuses.
/// </summary>
public sealed partial class GameController
{
    /// <summary>The side that a person moves now. Null while the computer thinks, the board turns or is laid anew, or nothing is left to decide.</summary>
    public PlayerSide? SideToAct =>
        !BattleGoesOn || BoardTurning || LaysBoard ? null
        : CommanderToMove ? PlayerSide.Black
        : IsWhiteTurn() ? PlayerSide.White
        : null;

    /// <summary>The round's next board takes the place of a won one.</summary>
    public bool LaysBoard => _battle.settingUpSubround;

    /// <summary>Nothing that was begun still waits for its end: no card, no choice, no animation, no open page.</summary>
    private bool HandsAreFree => _battle.activeCard == null && _mode == Mode.Normal && !Interactions.uxLocked;

    /// <summary>Whoever wanders about while the dance goes on is taken up where it arrives.</summary>
    public bool MayPickUp(Figure figure) =>
        HandsAreFree && SideToAct == figure.side && StandsOnBoard(figure) && GetFigureRenderer(figure).OrNull()?.IsTeleporting != true;

    /// <summary>Only heroes play cards, and only in their own turn. A sacrifice is finished first.</summary>
    public bool CanPlayCards => !Sacrificing && SideToAct is { } side && BattleRules.IsHero(side);

    /// <summary>Whether it can be paid, and would come to anything.</summary>
    public bool Offers(Card card) => HasEnoughActionPoints(card) && card.handler?.Applicable(new CardHandler.Context { game = this }) == true;

    /// <summary>Whether it is up to a person to go on: by a move, a card, a target, or by calling off what waits for one.</summary>
    public bool SomebodyCanAct => CanCancelCard || Sacrificing || HandsAreFree && SideToAct is { } side && CanAct(side);

    /// <summary>A side that can neither move nor play is beaten.</summary>
    private bool CanAct(PlayerSide side) => HasLegalMove(side) || _gameState!.hand.Exists(Offers);
}
