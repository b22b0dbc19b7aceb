namespace Game.Tests;

/// <summary>A battle to play cards in. Black sits still unless a test moves it.</summary>
internal sealed class CardTable : IDisposable
{
    public CardTable(string fen, string changes = "", params List<Card> hand) : this(new ProfileState(), fen, changes, hand) { }

    public CardTable(ProfileState profile, string fen, string changes = "", params List<Card> hand) : this(new Battle(profile, fen, changes, hand)) { }

    public CardTable(Battle battle)
    {
        Battle = battle;
        battle.BlackPlays = _ => new MoveSet([]);
    }

    public Battle Battle { get; }

    public GameController Game => Battle.Game;

    public GameState State => Battle.State;

    public void Dispose() => Battle.Dispose();

    /// <summary>Plays a card of the hand onto up to two cells, however many points are left.</summary>
    public void Play(Card card, string targets = "") => Battle.Run(Start(card, targets));

    /// <summary>As <see cref="Play"/>, for whoever interferes meanwhile.</summary>
    public Task Start(Card card, string targets = "")
    {
        State.actionPoints = GameController.MAX_ACTION_POINTS;
        var cells = targets.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(cell => (BoardPosition?)BoardPosition.FromFen(cell)).ToArray();
        return Game.OnCardSelectedCancellable(card, cells.ElementAtOrDefault(0), cells.ElementAtOrDefault(1));
    }

    /// <summary>White's move, such as "e2e4", and Black's answer, up to the next turn of White.</summary>
    public void Turn(string white, string? black = null)
    {
        var turn = State.fullMoveNumber;
        Battle.BlackPlays = state => black == null ? new MoveSet([]) : Move(state, black);
        Battle.Run(Begin(white));
        if (!Battle.Host.StepUntil(() => State.fullMoveNumber > turn && State.isWhiteTurn && !Interactions.uxLocked)) throw new TimeoutException("Black does not answer.");
    }

    /// <summary>White's move with all that belongs to it, for whoever interferes meanwhile.</summary>
    public Task Begin(string white) => Game.MakePlayerTurn(Game.FindMatchingMoveSet(State.At(white), BoardPosition.FromFen(white[2..]))!);

    private static MoveSet Move(GameState state, string move) => MoveSet.FromMove(new Move(state.At(move), BoardPosition.FromFen(move[2..])));

    /// <summary>Who stands where: "e2 White Pawn Armored".</summary>
    public Dictionary<string, string> Board() => State.figures.ToDictionary(
        figure => figure.position.ToFen(),
        figure => string.Join(' ', figure.qualifiers.Select(qualifier => qualifier.ToString()).Prepend($"{figure.side} {figure.type}")));

    /// <summary>What has changed since then, by cell; an empty cell is "-".</summary>
    public string Since(Dictionary<string, string> before)
    {
        var now = Board();
        return string.Join(", ", before.Keys.Union(now.Keys).Order().Where(cell => before.GetValueOrDefault(cell) != now.GetValueOrDefault(cell))
            .Select(cell => $"{cell} {now.GetValueOrDefault(cell, "-")}"));
    }
}
