using Engine;
using Game;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Workbench;

/// <summary>
/// Tries one card after another before each move of whoever may play cards, and notes those that were offered and came to nothing. Somebody
/// else in the scene chooses the targets and makes the moves.
/// </summary>
internal sealed class CardTrier : Component
{
    public const string ChangesNothing = "changes nothing";

    private const int MostInTurn = 4, Points = 4;

    private readonly Queue<Card> _cards = new();
    private (GameState? Battle, int Turn, bool White) _turn;
    private int _left;
    private (Card Card, Task Play, string Before, string Board)? _trial;

    public required IEnumerable<Card> Cards { get; init; }

    public Dice Dice { get; init; } = new(1);

    /// <summary>How often each was played to its end.</summary>
    public Dictionary<CardType, int> Played { get; } = [];

    /// <summary>Each with the board on which it happened.</summary>
    public List<(CardType Card, string What, string Board)> Oddities { get; } = [];

    protected override void OnUpdate()
    {
        if (GameController.instance is not { } game || !game.IsRunningGame() || game.HasVerdict) return;
        var state = game.GetGameState()!;
        if (_trial is { } trial)
        {
            if (!trial.Play.IsCompleted) return;
            _trial = null;
            Judge(game, state, trial.Card, trial.Before, trial.Board);
        }
        if (Interactions.uxLocked || game.CardInPlay || !game.CanPlayCards) return;
        var turn = (state, state.fullMoveNumber, state.isWhiteTurn);
        // Where each beat counts a turn, there are rests in which the watcher sees whether the player could act.
        if (turn != _turn) (_turn, _left) = (turn, state.isDanceModeActive && Dice.Float() < 0.9f ? 0 : Dice.Int(MostInTurn + 1));
        while (_left > 0 && Next() is { } card)
        {
            _left--;
            state.hand.Add(card);
            state.actionPoints = Points;
            if (game.Offers(card))
            {
                var (before, board) = (Things(game, card), BattleWatcher.Describe(state));
                _trial = (card, game.OnCardSelectedCancellable(card).WithUxLock("OnCardSelected"), before, board);
                return;
            }
            state.hand.Remove(card);
        }
    }

    /// <summary>One of each kind, in an order of chance; then all of them again.</summary>
    private Card? Next()
    {
        if (_cards.Count == 0)
        {
            foreach (var card in Cards.GroupBy(card => card.type).Select(kind => Dice.Pick(kind.ToList())).OrderBy(_ => Dice.Float()).ToList()) _cards.Enqueue(card);
        }
        return _cards.TryDequeue(out var next) ? next : null;
    }

    private void Judge(GameController game, GameState state, Card card, string before, string board)
    {
        Played[card.type] = Played.GetValueOrDefault(card.type) + 1;
        var cameBack = state.hand.Remove(card);
        if (cameBack) game.RenderState(false);
        // Whom it was meant for may have danced away, and each beat may undo what it did.
        if (state.isDanceModeActive) return;
        if (cameBack) Oddities.Add((card.type, "was offered and leads nowhere", board));
        // With the next turn Waldo may have come back to where it left.
        else if (state.fullMoveNumber == _turn.Turn && Things(game, null) == before) Oddities.Add((card.type, ChangesNothing, board));
    }

    /// <summary>Whatever a card may change, without what it takes to play it.</summary>
    private static string Things(GameController game, Card? played)
    {
        var state = game.GetGameState()!;
        var lasting = JObject.FromObject(state.ascensionBattle!, JsonSerializer.Create(new JsonSerializerSettings { ReferenceLoopHandling = ReferenceLoopHandling.Ignore }));
        lasting.Remove(nameof(Game.Ascension.BattleState.cardsPlayed));
        lasting.Remove(nameof(Game.Ascension.BattleState.pendingPassTurn));
        var figures = state.figures.Select(figure => $"{figure} {figure.shapeShifterNextType} {string.Join('+', figure.qualifiers)}");
        var roster = game.AscensionRun?.roster.Select(entry => $"{entry.flavour} {entry.training}");
        var hearts = $"{game.Versus?.Hearts(PlayerSide.White)} {game.Versus?.Hearts(PlayerSide.Black)}";
        var cards = state.hand.Where(card => card != played).Concat(state.currentDeck).Select(card => card.type);
        var points = state.actionPoints - (played?.actionPointCost ?? 0);
        return string.Join('\n', [.. figures, .. roster ?? [], .. state.minePositions, .. cards, hearts, state.mana, points, lasting.ToString(Formatting.None)]);
    }
}
