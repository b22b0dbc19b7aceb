using Engine;

namespace Game;

/// <summary>A single battle outside the campaign: a round, an army as letters ("PPPPNBRQK"), and cards by name.</summary>
public sealed record BattleSetup(string Round, string Army, string Hand)
{
    public static BattleSetup Default { get; } = new(Rounds.FLOOR_003, "PPPPPPPPNNBBRR", "Armor,Freeze,Ghost,Sage,Poison");

    public ProfileState Profile() => new()
    {
        currentRoundId = Round,
        difficulty = Difficulty.Nobility,
        purchasedFigures = ArmyNotation.Figures(Army),
        deck = Cards(Hand),
    };

    /// <summary>By their names, with commas between them.</summary>
    public static List<Card> Cards(string names) =>
    [
        .. names.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(name => Card.Of(CardTypes.Named(name) ?? throw new ArgumentException($"There is no card '{name}'."))),
    ];

    /// <summary>The next game scene plays this battle, again and again until the player leaves. Nothing of it is saved.</summary>
    public void Install()
    {
        if (Rounds.IndexOf(Round) < 0) throw new ArgumentException($"There is no round '{Round}'. There are: {string.Join(", ", Rounds.rounds)}");
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(Profile());
        GameController.LoopOverride = game => new RepeatedBattle(game, this);
    }

    /// <summary>The next game scene is the player's own again.</summary>
    public static void Uninstall()
    {
        (ProfileStateProviderFactory.stateProviderOverride, GameController.LoopOverride, GameController.EnemyOverride) = (null, null, null);
        GameArguments.gameMode = GameArguments.Mode.Story;
    }
}

/// <summary>Plays one and the same battle until the player has had enough.</summary>
public sealed class RepeatedBattle(GameController game, BattleSetup setup) : IGameLoop
{
    public IBoardSetupStrategy GetBoardSetupStrategy() => new GameProgressionBoardSetupStrategy(game.GetCurrentProfileState());

    public async Task RunCancellable()
    {
        while (game.Exists())
        {
            var (profile, fresh) = (game.GetCurrentProfileState(), setup.Profile());
            (profile.currentRoundId, profile.purchasedFigures, profile.deck) = (fresh.currentRoundId, fresh.purchasedFigures, fresh.deck);
            (profile.remainingFiguresThisRound, profile.storedMana) = (null, 0);
            var result = await game.RunGameCancellable(1, presentsEnabled: true);
            if (result is not { } ended) return;
            var leaves = ended.status == GameResultStatus.Victory
                ? await game.AskForVictoryDecision() == VictoryDecision.Exit
                : await game.AskForGameOverDecision() == GameOverDecision.Exit;
            if (!leaves) continue;
            await game.ReturnToMainScreen();
            return;
        }
    }
}
