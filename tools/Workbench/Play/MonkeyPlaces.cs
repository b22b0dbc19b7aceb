/*
 * Puts the game at a starting point given by name, or by the seed where no name is given. Enter
 * sorts the name into a story round, a match of two, a mode or a plain scene, and its helpers
 * prepare the profile, run or match before they load the game scene. One Dice built from the seed
 * serves the choices in turn, so a draw added or moved changes where an existing seed leads.
 */
using Engine;
using Game;
using Game.Ascension;
using Game.Hotseat;
using Game.Story;

namespace Workbench;

/// <summary>Where a monkey begins: it would hardly find its way everywhere by itself.</summary>
internal static class MonkeyPlaces
{
    private const string Versus = "Versus", Escape = "Escape";

    /// <summary>Two ends that random presses never reach.</summary>
    private const string Verdict = "Verdict", Finale = "Finale";

    /// <summary>
    /// Repeats are weights: Story fills four of the thirteen places. The index is the seed's
    /// remainder, so seed 15 gives 15 % 13 = 2, Versus, and an inserted entry shifts what later
    /// seeds give.
    /// </summary>
    private static readonly string[] All =
    [
        GameScenes.First, nameof(GameArguments.Mode.Story), Versus, nameof(GameArguments.Mode.Descent), nameof(GameArguments.Mode.Story),
        nameof(GameArguments.Mode.Endless), MainMenuScene.Name, nameof(GameArguments.Mode.Story), Escape, nameof(GameArguments.Mode.Hotseat),
        nameof(GameArguments.Mode.Story), Verdict, Finale,
    ];

    /// <param name="from">A scene, a mode, a round of the campaign, the verdict of a Versus or the finale; the seed chooses where none is named.</param>
    public static void Enter(string from, int seed)
    {
        var dice = new Dice(seed);
        // Without a name the seed must not be negative, as % keeps the sign and would index before
        // the array.
        var place = from.Length > 0 ? from : All[seed % All.Length];
        // The words known only here are tested before the modes, because whatever is no mode is
        // loaded as a scene of that name.
        if (Rounds.IndexOf(place) >= 0) Climb(place, dice);
        else if (place == Finale) Climb(Rounds.finalRound, dice, new CampaignStop { place = CampaignPlace.Finale });
        else if (place is Versus or Escape or Verdict) Meet(place != Escape);
        else if (!Enum.TryParse<GameArguments.Mode>(place, out var mode)) Scenes.Load(place);
        else if (mode == GameArguments.Mode.Story) Climb(dice.Pick(Rounds.rounds), dice);
        else if (mode == GameArguments.Mode.Hotseat) Begin(mode);
        else Go(mode, dice, seed);
        // Runs on after Enter returns and waits for the battle itself, since the scene has only
        // just been asked for.
        if (place == Verdict) FellAKing(dice.Pick([PlayerSide.White, PlayerSide.Black])).Forget();
    }

    private static void Begin(GameArguments.Mode mode)
    {
        GameArguments.gameMode = mode;
        Scenes.Load(GameScene.Name);
    }

    /// <summary>Somewhere on the ladder, sometimes with every explanation still to come.</summary>
    private static void Climb(string round, Dice dice, CampaignStop? stop = null)
    {
        SaveSlotManager.SetCurrentSlot(dice.Int(3));
        var profile = new ProfileState
        {
            stop = stop,
            readyToLeave = stop != null,
            currentRoundId = round,
            difficulty = dice.Pick(Enum.GetValues<Difficulty>()),
            storedMana = dice.Int(80),
            purchasedFigures = ArmyNotation.Figures(dice.Pick(["PPPP", "PPPPPPPPNNBBRR", "PPPPPPPPNNBBRRQQ"])),
            deck = RandomBoard.Cards(dice, dice.Int(16)),
            seenTutorials = dice.Float() < 0.3f ? [] : [.. Enum.GetValues<TutorialType>()],
        };
        // Some would come along to the finale.
        foreach (var friend in Enum.GetValues<Character>())
        {
            // Outside the finale the null stop ends the test before a draw is taken, so ordinary
            // climbs spend no chance here.
            if (stop != null && dice.Float() < 0.5f && StoryFunctions.FinalePrerequisiteNode(friend) is { } node) profile.storyState.booleans[node] = true;
        }
        ProfileSaver.SaveProfileState(profile);
        Begin(GameArguments.Mode.Story);
    }

    private static void Go(GameArguments.Mode mode, Dice dice, int seed)
    {
        if (mode == GameArguments.Mode.Endless)
        {
            var run = AscensionSave.NewRun((Tier)dice.Int(6), seed);
            run.ascension!.round = dice.Int(1, Rules.RoundCount + 1);
            AscensionSave.Write(run);
        }
        else
        {
            var run = DescentSave.NewRun();
            run.descent!.round = dice.Int(1, 12);
            run.deck = RandomBoard.Cards(dice, dice.Int(12));
            DescentSave.Write(run);
        }
        Begin(mode);
    }

    /// <summary>Blow by blow, while the monkey goes on.</summary>
    private static async Task FellAKing(PlayerSide side)
    {
        await Wait.Until(() => GameController.instance is { CardInPlay: false } game && game.IsRunningGame() && !Interactions.uxLocked);
        var game = GameController.instance!;
        // The king is looked up anew after each blow, since one removal need not be the end of it;
        // the loop ends once none is found or the game stops.
        while (game.Exists() && game.IsRunningGame() && game.VersusKing(side) is { } king)
        {
            await game.RemoveFigureCancellable(king, animated: true, shatter: true, replaced: false);
            await Wait.NextFrame(game.Lifetime);
        }
    }

    private static void Meet(bool versus)
    {
        GameArguments.gameMode = GameArguments.Mode.Hotseat;
        var match = HotseatMatch.Start();
        match.ready = true;
        if (versus) match.UseVersus();
        Scenes.Load(GameScene.Name);
    }
}
