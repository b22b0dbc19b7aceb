namespace Game;

/// <summary>Whose turn it is, whose the cards are, who comes home: what a battle keeps count of.</summary>
public sealed partial class BattleWatcher
{
    private readonly HashSet<Card> _cards = new(ReferenceEqualityComparer.Instance);
    private List<Card> _deckBefore = [];
    private object? _runBefore;
    private bool _whiteMayMove = true, _sacrificed;

    private void ReadTurns(GameController game, GameState state, string text)
    {
        if (text.StartsWith(Plays, StringComparison.Ordinal)) _sacrificed |= text[Plays.Length..] == Card.sacrifice.name;
        // On the dance floor everybody moves when they like; a film plays moves again.
        if (state.isDanceModeActive || game.IsReplaying) return;
        if (text.StartsWith("[Lifecycle] On player turn start", StringComparison.Ordinal))
        {
            _whiteMayMove = true;
        }
        else if (text == "[Lifecycle] Making player turn")
        {
            if (!_whiteMayMove) Report("White moves twice in one turn");
            _whiteMayMove = false;
        }
        else if (text == "[Lifecycle] Making AI turn" && state.isWhiteTurn)
        {
            Report("Black moves in White's turn");
        }
    }

    private void BeginRecords(GameState? state)
    {
        var profile = state == null ? null : GameController.instance!.GetCurrentProfileState();
        (_deckBefore, _runBefore, _whiteMayMove) = ([.. profile?.deck ?? []], RunOf(profile), true);
        // One may still wait in a battle that is taken up again.
        _sacrificed = state?.ascensionBattle?.effects.sacrifice == true;
    }

    /// <summary>A new run begins with new cards.</summary>
    private static object? RunOf(ProfileState? profile) => (object?)profile?.descent ?? (object?)profile?.ascension ?? profile;

    private void CheckRecords(GameState state)
    {
        if (state.mana < 0 || state.actionPoints < 0) Report($"More was spent than there was: {state.mana} mana and {state.actionPoints} points are left");
        _cards.Clear();
        foreach (var card in state.hand) CheckCard(card);
        foreach (var card in state.currentDeck) CheckCard(card);

        // What a card has left behind goes with the piece.
        if (state.ascensionBattle is not { effects: var effects } battle) return;
        CheckDurations(state, battle);
        foreach (var link in effects.links)
        {
            if ((!Stands(state, link.first) || !Stands(state, link.second)) && Stays(link, false)) Report($"A link holds somebody who has gone: {link.first} and {link.second}");
        }
        foreach (var policy in effects.insurance)
        {
            if (!Stands(state, policy.figure) && Stays(policy, false)) Report($"A policy is left of somebody who has gone: {policy.figure}");
        }
    }

    private void CheckCard(Card card)
    {
        if (!_cards.Add(card) && Stays(card, true)) Report($"One and the same card is there twice: {card.type}");
    }

    private static bool Stands(GameState state, Figure? figure) => figure != null && state.figures.Contains(figure);

    /// <summary>A battle uses up no cards but those that say so, and whoever has survived it comes home.</summary>
    private void CheckHomecoming(GameController game, GameState battle)
    {
        var profile = game.GetCurrentProfileState();
        if (RunOf(profile) != _runBefore) return;
        if (!_sacrificed && _deckBefore.Find(card => !CardTypes.SingleUse(card.type) && !profile.deck.Contains(card)) is { } lost) Report($"A card is missing after the battle: {lost.type}");
        if ((game.IsDescent ? profile.purchasedFigures : profile.remainingFiguresThisRound) is not { } army) return;
        var missing = battle.figures.Find(figure => figure is { initialSide: PlayerSide.White, side: PlayerSide.White, temporary: false, eaten: false, initialPosition.y: <= 1 }
            && !army.Exists(other => other.initialPosition == figure.initialPosition));
        if (missing != null) Report($"Survived, but not in the next army: {missing}");
    }
}
