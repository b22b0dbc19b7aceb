/*
 * Runs the story loop against a scripted world and checks the order of its steps and the profile
 * it leaves behind. Script plays the battle runner, the presenter and the profile store at once,
 * so calls to the three end up in a single ordered list. Its first battle gives the outcome under
 * test and its second gives null, which ends the loop. The tests without a script call LadderSteps
 * and Rounds directly.
 */
using Xunit;

namespace Game.Tests;

public sealed class LadderTests
{
    /// <summary>Gives one scripted result, then none, and writes down what the loop asks for.</summary>
    private sealed class Script(ProfileState profile, string outcome) : IGameRunner, IPresenter, IProfileStateProvider
    {
        /// <summary>
        /// The first is set when the battle is handed out, the second when a pre-round story
        /// follows it. From then on Note drops what it gets, so the steps into the next battle stay
        /// out of the list.
        /// </summary>
        private bool _played, _over;

        /// <summary>From the end of the battle to the next opponent.</summary>
        public List<string> Steps { get; } = [];

        /// <summary>
        /// Turns false once the battle was handed out, so the round after a skipped one is not
        /// skipped too.
        /// </summary>
        public bool SkipsBattle => !_played && outcome == "skip";

        private Task Note(string step)
        {
            if (!_over) Steps.Add(step);
            return Task.CompletedTask;
        }

        public Task<GameResult?> RunGameCancellable(float difficulty, bool presentsEnabled)
        {
            if (_played) return Task.FromResult<GameResult?>(null);
            _played = true;
            // Forgets the steps before the battle, so the list begins with its end.
            Steps.Clear();
            // Both kinds of defeat give the same status and part later, at the game-over decision.
            // An outcome not named here is a victory, which covers both wins, the rush and
            // leaving.
            var status = outcome is "loss" or "give up" ? GameResultStatus.Loss : outcome == "skip" ? GameResultStatus.Skip : GameResultStatus.Victory;
            return Task.FromResult<GameResult?>(new GameResult(status, 7));
        }

        public Task<VictoryDecision> AskForVictoryDecision() => Task.FromResult(outcome switch
        {
            "rush" => VictoryDecision.Rush,
            "leave" => VictoryDecision.Exit,
            _ => VictoryDecision.Continue,
        });

        public Task<GameOverDecision> AskForGameOverDecision() => Task.FromResult(outcome == "loss" ? GameOverDecision.NewGame : GameOverDecision.Exit);

        public Task AdvanceRound()
        {
            // The profile really has to move on, because later notes and the asserts read the
            // round from it.
            LadderSteps.Advance(profile);
            return Note("next");
        }

        public Task ResetRoundCounter()
        {
            LadderSteps.Reset(profile);
            return Note("reset");
        }

        public Task PlayPreRoundStory()
        {
            _over = _played;
            return Task.CompletedTask;
        }

        /// <summary>
        /// The round in the note shows the order: the story must still name the old round, as it
        /// comes before the advance.
        /// </summary>
        public Task PlayPostRoundStory() => Note("story of " + profile.currentRoundId);
        /// <summary>
        /// The card count shows that a lost deck is still there while this shop is open; it is
        /// emptied afterwards.
        /// </summary>
        public Task CrossGameShopFlow() => Note($"figures with {profile.deck.Count} cards");
        public Task InterGameShopFlow(bool allowDuplicateCards) => Note("cards");
        public Task PowerupShopFlowCancellable() => Note("shrine");
        public Task ReturnToMainScreen() => Note("menu");
        public Task OnNewRun() => Note("run");
        public Task StartNewEndlessRound() => Note("endless");
        public Task ShowCredits() => Note("credits");
        public Task ShowFinalStory() => Note("finale");
        public Task PrepareSoundtrackForNextRound(string nextRoundId) => Note("music for " + nextRoundId);
        public Task ShowScrollHint() => Note("hint");

        public ProfileState GetInitialProfileState() => profile;
        public void SaveProfileState(ProfileState profileState) => _ = Note("save");
        public void ClearSaveFiles() { }
        public bool HasSaveFiles() => false;
    }

    /// <summary>
    /// Gives the profile something to lose in each place: a card, a figure, a favour, a powerup,
    /// mana and a list of survivors. An empty list differs from null, which brings the fallen back.
    /// </summary>
    private static ProfileState On(string round, bool ready = false) => new()
    {
        currentRoundId = round,
        maxAchievedRoundId = "Floor 104",
        readyToLeave = ready,
        storedMana = 20,
        maxReachedMana = 9,
        deck = [Card.Of(CardType.Wall)],
        purchasedItems = ["e2_pawn", "Wall", "powerup_Astute"],
        remainingFiguresThisRound = [],
    };

    /// <summary>
    /// A win on General leads to the shrine, but rushing leads to cards and straight to Vampire
    /// without an advance. Leaving stops before any shop and keeps the round. A loss passes the
    /// figure shop before the reset, while giving up resets at once and ends at the menu. The final
    /// round goes back to the Intro, and only a profile that is ready to leave sees the finale and
    /// the credits.
    /// </summary>
    [Theory]
    [InlineData("Floor 002", "win", "save, save, cards, save, story of Floor 002, next, music for Floor 003, save", "Floor 003", 7)]
    [InlineData("General", "win", "save, save, shrine, save, story of General, next, music for Floor 101, save", "Floor 101", 7)]
    [InlineData("General", "rush", "save, save, cards, save, story of General, music for Vampire, save", "Vampire", 12)]
    [InlineData("General", "leave", "save, save, menu", "General", 7)]
    [InlineData("General", "loss", "save, save, figures with 1 cards, reset, run, save", "Intro", 7)]
    [InlineData("General", "give up", "save, reset, run, save, menu", "Intro", 7)]
    [InlineData("General", "skip", "next, music for Floor 101, save, cards, save", "Floor 101", 7)]
    [InlineData("Blood Queen Final", "leave", "save, save, menu", "Blood Queen Final", 7)]
    [InlineData("Blood Queen Final", "win", "save, save, reset, run, save, hint", "Intro", 7)]
    [InlineData("Blood Queen Final", "win ready", "save, save, finale, reset, run, save, credits", "Intro", 7)]
    public async Task Each_result_leads_on_in_its_own_way(string round, string outcome, string steps, string next, int mana)
    {
        var profile = On(round, ready: outcome == "win ready");
        var script = new Script(profile, outcome);
        await new StoryMode(profile, script, script, script, null).RunCancellable();
        Assert.Equal(steps, string.Join(", ", script.Steps));
        // The 7 from the battle replaces the 20 stored before. A rush adds 5, and its 12 also
        // lifts the highest mana from 9; the other results stay below it.
        Assert.Equal((next, mana, Math.Max(9, mana)), (profile.currentRoundId, profile.storedMana, profile.maxReachedMana));
        // Winning the final round completes the loop, but escaping also needs the readiness set
        // before the battle.
        Assert.Equal((outcome.StartsWith("win") && round == Rounds.finalRound, outcome == "win ready"), (profile.completedLoopOnce, profile.escaped));
        // Neither a reset nor a rush to Vampire touches the furthest round.
        Assert.Equal("Floor 104", profile.maxAchievedRoundId);
    }

    [Fact]
    public async Task Leaving_keeps_favours_and_figures_while_a_new_run_keeps_figures_only_and_all_of_them()
    {
        async Task<string> After(string outcome)
        {
            var profile = On("Floor 002");
            var script = new Script(profile, outcome);
            await new StoryMode(profile, script, script, script, null).RunCancellable();
            // Written as deck size, then items, then a remark if the list of survivors was cleared
            // and the whole army returns.
            return $"{profile.deck.Count}: {string.Join(' ', profile.purchasedItems)}{(profile.remainingFiguresThisRound == null ? ", the fallen too" : "")}";
        }

        // Leaving costs the card and the bought Wall but keeps the powerup and the list of
        // survivors. A loss takes the powerup too and clears the list, and a win keeps it all.
        Assert.Equal("0: e2_pawn powerup_Astute", await After("leave"));
        Assert.Equal("0: e2_pawn, the fallen too", await After("loss"));
        Assert.Equal("1: e2_pawn Wall powerup_Astute", await After("win"));
    }

    /// <summary>
    /// The furthest round moves along only when the new round lies beyond it: Floor 003 does not
    /// push back Divire. An unknown name counts as behind and is replaced. The last round and
    /// Endless have no successor, so they stay where they are.
    /// </summary>
    [Theory]
    [InlineData("Intro", "Intro", "Floor 001", "Floor 001")]
    [InlineData("Floor 002", "Divire", "Floor 003", "Divire")]
    [InlineData("Floor 002", "no such round", "Floor 003", "Floor 003")]
    [InlineData("Blood Queen Final", "Blood Queen Final", "Blood Queen Final", "Blood Queen Final")]
    [InlineData("Endless", "Zezu", "Endless", "Zezu")]
    public void The_furthest_round_only_grows(string round, string furthest, string next, string furthestThen)
    {
        var profile = new ProfileState { currentRoundId = round, maxAchievedRoundId = furthest };
        LadderSteps.Advance(profile);
        Assert.Equal((next, furthestThen), (profile.currentRoundId, profile.maxAchievedRoundId));
    }

    /// <summary>
    /// From General, having reached Floor 104 is not enough but Floor 105 is. Floor 003 offers no
    /// rush even with Zezu reached, nor does the last round, and null counts as nothing known.
    /// </summary>
    [Theory]
    [InlineData("General", "Floor 104", false)]
    [InlineData("General", "Floor 105", true)]
    [InlineData("Intro", "Floor 005", true)]
    [InlineData("Floor 003", "Zezu", false)]
    [InlineData("Dance Monarch", "Floor 702", true)]
    [InlineData("Blood Queen Final", "Blood Queen Final", false)]
    [InlineData("General", null, false)]
    public void Only_known_floors_can_be_rushed(string from, string? furthest, bool possible) => Assert.Equal(possible, Rounds.CanRush(from, furthest));

    [Fact]
    public async Task Whoever_leaves_in_a_battle_comes_back_to_it_and_not_to_its_story()
    {
        var profile = new ProfileState();
        var script = new Script(profile, "win");
        await new StoryMode(profile, script, script, script, null).RunCancellable();
        // The second battle returned null, as when the player leaves in the middle of it. The
        // place kept in the profile must then be the battle, or the next start would tell the
        // story again.
        Assert.Equal(CampaignPlace.Battle, profile.stop?.place);
    }
}
