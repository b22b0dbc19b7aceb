using Engine;
using Game;
using Game.Ascension;
using Game.Hotseat;

namespace Workbench;

/// <summary>The boards of all modes by name, each with the cards that somebody may hold there: "Floor 102", "Ascension 9", "Descent 20", "Escape 3", "Versus".</summary>
internal static class TrialBoards
{
    private const string Ascension = "Ascension", Descent = "Descent", Escape = "Escape", Versus = "Versus";

    /// <summary>Every round of the campaign, and the rounds of the runs in which others wait than before.</summary>
    public static readonly string[] All =
    [
        .. Rounds.rounds,
        .. Rows(Ascension, 1, 6, 12, 18, 24), .. Rows(Descent, 1, 8, 16, 24, 37), .. Rows(Escape, 1, 3, 5), Versus,
    ];

    private static IEnumerable<string> Rows(string mode, params int[] rounds) => rounds.Select(round => $"{mode} {round}");

    private static string ModeOf(string board) => board.Split(' ')[0];

    private static int RoundOf(string board) => int.Parse(board.Split(' ')[1], System.Globalization.CultureInfo.InvariantCulture);

    public static IEnumerable<Card> Cards(string board) => ModeOf(board) switch
    {
        Versus => VersusRules.CardPool.Select(Card.Of),
        Ascension => [.. Card.allCards.Select(card => card.NewInstance()), .. ModeCards.All()],
        Descent or Escape => Card.allCards.Select(card => card.NewInstance()),
        _ => [.. Card.allCards.Select(card => card.NewInstance()), Card.Of(CardType.Combo), Card.Of(CardType.Treat)],
    };

    /// <summary>The next game scene begins with a battle there.</summary>
    public static void Install(string board, int seed, Dice dice)
    {
        GameController.EnemyOverride = (_, _) => new FallbackAi();
        switch (ModeOf(board))
        {
            case Ascension:
                Play(GameArguments.Mode.Endless, AscensionRun(RoundOf(board), seed, dice));
                break;
            case Descent:
                var run = DescentSave.NewRun();
                (run.descent!.round, run.descent.phase) = (RoundOf(board), DescentPhase.Battle);
                Play(GameArguments.Mode.Descent, run);
                break;
            case Escape or Versus:
                GameArguments.gameMode = GameArguments.Mode.Hotseat;
                var match = HotseatMatch.Start();
                match.ready = true;
                if (board == Versus) match.UseVersus();
                else match.UseEscape();
                if (board != Versus) (match.profile.descent!.round, match.profile.descent.phase) = (RoundOf(board), DescentPhase.Battle);
                match.profile.seenTutorials = [.. Enum.GetValues<TutorialType>()];
                break;
            default:
                var favours = Enum.GetValues<PowerupType>().Where(_ => dice.Float() < 0.3f).ToList();
                ProfileState Fresh()
                {
                    var profile = BattleSeries.Profile(board, BattleSetup.Default.Army, "");
                    profile.difficulty = seed % 2 == 0 ? Difficulty.Royalty : Difficulty.Nobility;
                    profile.unlockedPowerups = [.. favours];
                    return profile;
                }
                ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(Fresh());
                GameController.LoopOverride = game => new BattleSeries(game, seed, 1, Fresh, dice);
                break;
        }
    }

    private static void Play(GameArguments.Mode mode, ProfileState profile)
    {
        GameArguments.gameMode = mode;
        profile.seenTutorials = [.. Enum.GetValues<TutorialType>()];
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(profile);
    }

    /// <summary>A full army of which everybody has a perk.</summary>
    private static ProfileState AscensionRun(int round, int seed, Dice dice)
    {
        var profile = AscensionSave.NewRun((Tier)dice.Int((int)Tier.Sovereign + 1), seed);
        var run = profile.ascension!;
        (run.round, run.phase) = (round, RunPhase.Battle);
        foreach (var figure in DescentRules.StartingArmy())
        {
            if (run.roster.Exists(known => known.slot == figure.position.ToFen())) continue;
            run.Recruit(profile, figure.position.ToFen(), figure.type, dice.Pick(Rules.Eligible(figure.type)));
        }
        return profile;
    }
}
