using Engine;
using Game;

namespace Workbench;

/// <summary>One battle of a series, as it ended.</summary>
internal sealed record BattleReport(GameResultStatus? Status, int Turns, int Figures, double GameSeconds, string Fen);

/// <summary>Plays battles of one round, one after another, in the real game scene without a window.</summary>
internal sealed class BattleSeries : IGameLoop
{
    private readonly GameController _game;
    private readonly string _round;
    private readonly int _count;
    private readonly Func<ProfileState> _profile;

    public List<BattleReport> Reports { get; } = [];

    public bool Finished { get; private set; }

    public BattleSeries(GameController game, string round, int count, Func<ProfileState> profile) => (_game, _round, _count, _profile) = (game, round, count, profile);

    public IBoardSetupStrategy GetBoardSetupStrategy() => new GameProgressionBoardSetupStrategy(_game.GetCurrentProfileState());

    public async Task RunCancellable()
    {
        for (var i = 0; i < _count; i++)
        {
            Refresh(_game.GetCurrentProfileState(), _profile());
            var start = Clocks.Game.Seconds;
            var result = await _game.RunGameCancellable(1, presentsEnabled: true);
            var state = _game.GetGameState()!;
            Reports.Add(new BattleReport(result?.status, state.fullMoveNumber, state.figures.Count, Clocks.Game.Seconds - start, FenUtils.ToFen(state)));
        }
        Finished = true;
    }

    /// <summary>Each battle starts from the same army and deck.</summary>
    private void Refresh(ProfileState profile, ProfileState fresh)
    {
        profile.currentRoundId = _round;
        profile.purchasedFigures = fresh.purchasedFigures;
        profile.deck = fresh.deck;
        profile.remainingFiguresThisRound = null;
        profile.storedMana = 0;
    }

    /// <summary>A profile on a round with figures on White's home rows ("PPPPNBRQK" fills them as a game of chess does) and cards by name.</summary>
    public static ProfileState Profile(string round, string army, string hand)
    {
        var profile = new ProfileState { currentRoundId = round, difficulty = Difficulty.Nobility };
        profile.purchasedFigures = ArmyNotation.Figures(army);
        profile.deck = [.. hand.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(name => Card.Of(Enum.Parse<CardType>(name, ignoreCase: true)))];
        return profile;
    }
}
