/*
 * Runs the real StoryMode with battles, shops and screens replaced by scripted ones, and prints
 * what happens. Run loads the game scene with a loop override that builds a ScriptedLoop around
 * StoryMode; ScriptedSteps serves StoryMode as both game runner and presenter. The loop hands its
 * task back to Run, which steps the host until that task is complete. The exit code is 0 if the
 * loop ended successfully and no error was logged.
 */
using Engine;
using Game;

namespace Workbench.Commands;

/// <summary>Walks the campaign's ladder with results given beforehand, through the real loop.</summary>
internal static class Campaign
{
    [Command("campaign --results win,rush,loss,skip --mana N --seed S", "plays the ladder with scripted results and prints each step, purchase and save")]
    private static int Run(Arguments arguments)
    {
        Log.ToConsole = false;
        var data = arguments.Option("data", Directory.CreateTempSubdirectory("velmora-campaign").FullName);
        using var host = new Host(new HostOptions { Seed = arguments.Number("seed", 1), Data = data });
        var errors = 0;
        // The console log is off, so errors and the save messages are picked out here and printed
        // between the steps they belong to.
        Log.Written += (text, _, level) =>
        {
            if (level == LogLevel.Error) errors++;
            if (level == LogLevel.Error || text.StartsWith("Profile state saved", StringComparison.Ordinal)) Console.WriteLine($"    {text}");
        };

        var results = arguments.Option("results", "win,win,loss,win").Split(',', StringSplitOptions.TrimEntries);
        Task? loop = null;
        GameController.LoopOverride = game => new ScriptedLoop(new ScriptedSteps(game, results, arguments.Number("mana", 8)), task => loop = task);
        Scenes.Register(GameScene.Name, GameScene.Build);
        Scenes.Load(GameScene.Name);
        // The task is null until the scene has started the loop. A failed or cancelled task also
        // counts as completed and ends the wait; the return below tells them apart.
        host.StepUntil(() => loop?.IsCompleted == true);
        Console.WriteLine($"The files are in {SaveSlotManager.Folder}");
        return errors == 0 && loop?.IsCompletedSuccessfully == true ? 0 : 1;
    }

    /// <summary>
    /// Passes the calls on to StoryMode and reports the running task through started, since Run has
    /// no other hold on it.
    /// </summary>
    private sealed class ScriptedLoop(ScriptedSteps steps, Action<Task> started) : IGameLoop
    {
        private readonly StoryMode _story = new(steps.Profile, steps, steps, null, null);

        public IBoardSetupStrategy GetBoardSetupStrategy() => _story.GetBoardSetupStrategy();

        public Task RunCancellable()
        {
            var run = _story.RunCancellable();
            started(run);
            return run;
        }
    }

    /// <summary>Stands in for battles and screens, tells what it was asked, and buys what it can.</summary>
    private sealed class ScriptedSteps(GameController game, string[] results, int reward) : IGameRunner, IPresenter
    {
        /// <summary>
        /// Index of the next result to hand out. After a battle, _next - 1 is the result of the
        /// battle just played, which AskForVictoryDecision relies on.
        /// </summary>
        private int _next;

        /// <summary>
        /// Taken once at construction. The printed numbers and the purchases go through this
        /// object, so it has to remain the one the game works on.
        /// </summary>
        public ProfileState Profile { get; } = game.GetCurrentProfileState();

        public async Task<GameResult?> RunGameCancellable(float difficulty, bool presentsEnabled)
        {
            // Giving up a frame keeps a scripted battle from completing within the call, so the
            // host gets its turn between battles.
            await Wait.NextFrame();
            // The script is used up; null stands for no result and keeps the index below in range.
            if (_next == results.Length) return null;
            // A rush is a victory here; the difference shows only later, in the victory decision.
            // An unknown word throws instead of passing for a loss.
            var status = results[_next++] switch
            {
                "win" or "rush" => GameResultStatus.Victory,
                "loss" => GameResultStatus.Loss,
                "skip" => GameResultStatus.Skip,
                var other => throw new ArgumentException($"'{other}' is no result; use win, rush, loss or skip."),
            };
            Console.WriteLine($"{Profile.currentRoundId}: {status}");
            // The reward is added whatever the status: with 20 mana stored and the default of 8,
            // the result carries 28 even after a loss.
            return new GameResult(status, Profile.storedMana + reward);
        }

        private Task Tell(string step)
        {
            Console.WriteLine($"  {step} (round {Profile.currentRoundId}, {Profile.storedMana} mana, {Profile.deck.Count} cards, {Profile.purchasedFigures.Count} figures)");
            return Task.CompletedTask;
        }

        /// <summary>
        /// Lets AutoShopper buy in the session and prints the list. The list is put together before
        /// Tell reads the profile, so the mana and the counts shown are those after the purchases.
        /// </summary>
        private Task Shop(string name, IShopSession session)
        {
            var bought = AutoShopper.Visit(session).Select(item => $"{item.DisplayTitle} for {item.price}");
            return Tell($"{name}: {(string.Join(", ", bought) is { Length: > 0 } list ? list : "nothing")}");
        }

        public Task PlayPreRoundStory() => Task.CompletedTask;
        public Task PlayPostRoundStory() => Task.CompletedTask;

        /// <summary>
        /// The game advances first, so that the printed line already names the new round.
        /// </summary>
        public async Task AdvanceRound()
        {
            await game.AdvanceRound();
            await Tell("on to the next round");
        }

        public Task CrossGameShopFlow() => Shop("figure shop", ShopSessions.Figures(Profile, game.Powerups));

        public Task InterGameShopFlow(bool allowDuplicateCards) => Shop("card shop", ShopSessions.Cards(Profile, game.Powerups, allowDuplicateCards));

        public Task PowerupShopFlowCancellable()
        {
            // The powerups are set up from the profile before the shrine session is made from
            // them.
            game.Powerups.Initialize(Profile);
            return Shop("shrine", ShopSessions.Shrine(Profile, game.Powerups));
        }

        /// <summary>
        /// Must follow a battle, as it looks at the last result handed out. For "win,rush" the
        /// second battle leaves _next at 2, and results[1] gives Rush.
        /// </summary>
        public Task<VictoryDecision> AskForVictoryDecision() => Task.FromResult(results[_next - 1] == "rush" ? VictoryDecision.Rush : VictoryDecision.Continue);

        public Task<GameOverDecision> AskForGameOverDecision() => Task.FromResult(GameOverDecision.NewGame);

        public Task ReturnToMainScreen() => Tell("main menu");

        public async Task ResetRoundCounter()
        {
            await game.ResetRoundCounter();
            await Tell("back to the first round");
        }

        public Task OnNewRun() => game.OnNewRun();
        public Task StartNewEndlessRound() => Task.CompletedTask;
        public Task ShowCredits() => Tell("credits");
        public Task ShowFinalStory() => Tell("final story");
        public Task PrepareSoundtrackForNextRound(string nextRoundId) => Task.CompletedTask;
        public Task ShowScrollHint() => Tell("scroll hint");
    }
}
