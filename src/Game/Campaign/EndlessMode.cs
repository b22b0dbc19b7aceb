namespace Game;

/// <summary>A ladder without an end: full armies, a shop before each battle, and opponents that grow twice as strong with every win. No menu leads here.</summary>
public sealed class EndlessMode(IGameRunner gameRunner, IPresenter presenter, ProfileState profileState, IProfileStateProvider profileStateProvider) : IGameLoop
{
    private const int InitialMana = 20, DealtCards = 4;
    private const float InitialDifficulty = 0.02f;

    private bool _stopped;

    public bool IsStopped() => _stopped;

    public IBoardSetupStrategy GetBoardSetupStrategy() => new EndlessBoardSetupStrategy(profileState);

    public async Task RunCancellable()
    {
        profileState.storedMana = InitialMana + (Cheats.infiniteManaInEndless ? 1000 : 0);
        var difficulty = InitialDifficulty;
        while (!_stopped)
        {
            Logging.Info("Showing inter round shop");
            await presenter.InterGameShopFlow(allowDuplicateCards: true);
            profileStateProvider.SaveProfileState(profileState);
            if (await gameRunner.RunGameCancellable(difficulty, presentsEnabled: false) is not { } result) return;
            Logging.Info($"Game result: {result}");
            profileState.storedMana = result.leftoverMana;
            if (result.status == GameResultStatus.Loss) await EndRun();
            if (result.status != GameResultStatus.Victory) continue;
            if (await presenter.AskForVictoryDecision() == VictoryDecision.Exit) await Stop(presenter.ReturnToMainScreen);
            else profileStateProvider.SaveProfileState(profileState);
            difficulty *= 2;
        }
    }

    private async Task EndRun() =>
        await Stop(await presenter.AskForGameOverDecision() == GameOverDecision.Exit ? presenter.ReturnToMainScreen : presenter.StartNewEndlessRound);

    private Task Stop(Func<Task> goOn)
    {
        _stopped = true;
        return goOn();
    }

    /// <summary>Four different cards to begin with.</summary>
    public void DealInitialCardSet()
    {
        profileState.deck = [];
        while (profileState.deck.Count < DealtCards)
        {
            var card = Engine.Chance.Rules.Pick(Card.allCards);
            if (!profileState.deck.Exists(other => other.type == card.type)) profileState.deck.Add(card.NewInstance());
        }
    }
}

/// <summary>Two full armies, White's as far as it has survived.</summary>
public sealed class EndlessBoardSetupStrategy : IBoardSetupStrategy
{
    private const int InitialMana = 5;

    private readonly ProfileState _profileState;

    public EndlessBoardSetupStrategy(ProfileState profileState)
    {
        _profileState = profileState;
        profileState.purchasedFigures = Army(PlayerSide.White);
    }

    public BoardSetupConfig GetBoardSetup() => new() { figures = [.. WhiteFigures(), .. Army(PlayerSide.Black)], initialMana = InitialMana };

    public List<Figure> WhiteFigures() => _profileState.remainingFiguresThisRound is { Count: > 0 } survivors ? survivors : Army(PlayerSide.White);

    private static List<Figure> Army(PlayerSide side) => StandardArmy.Create().FindAll(figure => figure.side == side);
}
