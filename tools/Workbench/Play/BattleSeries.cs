using Engine;
using Game;

namespace Workbench;

/// <summary>One battle of a series, as it ended.</summary>
internal sealed record BattleReport(GameResultStatus? Status, int Turns, int Figures, double GameSeconds, string Fen);

/// <summary>Plays battles one after another in the real game scene. Each is drawn from a seed of its own, so that it can be played alone.</summary>
internal sealed class BattleSeries(GameController game, int seed, int count, Func<ProfileState> profile, Dice player) : IGameLoop, IBoardSetupStrategy
{
    /// <summary>Who has not won by then never will; the battle is given up.</summary>
    private const int LongestBattle = 250;

    public List<BattleReport> Reports { get; } = [];

    public bool Finished { get; private set; }

    /// <summary>Looks at each battle before the next one begins.</summary>
    public Func<Task>? AfterBattle { get; init; }

    /// <summary>Plays on boards drawn by chance instead of the round's.</summary>
    public bool AnyBoard { get; init; }

    /// <summary>Whether those are danced on.</summary>
    public bool Danced { get; init; }

    /// <summary>Asked when the battle before has left the table, so that none of its last draws is one of this battle.</summary>
    public IBoardSetupStrategy GetBoardSetupStrategy()
    {
        var mine = seed + Reports.Count;
        Chance.Rules.Seed(mine);
        Chance.Decoration.Seed(mine + 1);
        player.Seed(mine + 7);
        Refresh(game.GetCurrentProfileState(), profile());
        return AnyBoard ? this : new GameProgressionBoardSetupStrategy(game.GetCurrentProfileState());
    }

    public BoardSetupConfig GetBoardSetup()
    {
        var board = RandomBoard.Create(Chance.Rules);
        board.useDanceMode = Danced;
        game.GetCurrentProfileState().purchasedFigures =
            [.. board.figures.Where(figure => figure is { side: PlayerSide.White, type: not FigureType.King }).Select(figure => figure.CloneFromInitialPosition())];
        return board;
    }

    public async Task RunCancellable()
    {
        for (var i = 0; i < count; i++)
        {
            var start = Clocks.Game.Seconds;
            var battle = game.RunGameCancellable(1, presentsEnabled: true);
            GiveUpInTime(battle).Forget();
            var result = await battle;
            var state = game.GetGameState()!;
            // Many defeats bring the silver queen's help: neither a repetition nor the next battle may depend on the ones before.
            game.GetCurrentProfileState().totalLostGames = 0;
            if (AfterBattle != null) await AfterBattle();
            Reports.Add(new BattleReport(result?.status, state.fullMoveNumber, state.figures.Count, Clocks.Game.Seconds - start, FenUtils.ToFen(state)));
        }
        Finished = true;
    }

    private async Task GiveUpInTime(Task battle)
    {
        await Wait.Until(() => battle.IsCompleted || game.GetGameState()?.fullMoveNumber > LongestBattle, game.Lifetime);
        if (!battle.IsCompleted) game.PlayerResign();
    }

    /// <summary>Each battle starts from the same army and deck.</summary>
    private static void Refresh(ProfileState profile, ProfileState fresh)
    {
        profile.currentRoundId = fresh.currentRoundId;
        profile.difficulty = fresh.difficulty;
        profile.purchasedFigures = fresh.purchasedFigures;
        profile.deck = fresh.deck;
        profile.remainingFiguresThisRound = null;
        profile.storedMana = 0;
    }

    /// <summary>A profile on a round with figures on White's home rows ("PPPPNBRQK" fills them as a game of chess does) and cards by name.</summary>
    public static ProfileState Profile(string round, string army, string hand)
    {
        var profile = new ProfileState { currentRoundId = round, difficulty = Difficulty.Nobility, seenTutorials = [.. Enum.GetValues<TutorialType>()] };
        profile.purchasedFigures = ArmyNotation.Figures(army);
        profile.deck = BattleSetup.Cards(hand);
        return profile;
    }

    /// <summary>A profile somewhere in the campaign with any cards; its boards are drawn by chance, too.</summary>
    public static ProfileState AnyProfile(Dice dice) => new()
    {
        currentRoundId = dice.Pick(Rounds.rounds.Where(Rounds.IsRandomFloor).ToList()),
        difficulty = dice.Pick([Difficulty.Royalty, Difficulty.Nobility]),
        deck = RandomBoard.Cards(dice, 15),
        // An explanation takes time, and only the first battle has one.
        seenTutorials = [.. Enum.GetValues<TutorialType>()],
        purchasedFigures = ArmyNotation.Figures("PPPPNNBBRR"),
    };
}
