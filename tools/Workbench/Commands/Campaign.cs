using Engine;
using Game;

namespace Workbench.Commands;

/// <summary>Walks the campaign's ladder with results given beforehand, through the real loop.</summary>
internal static class Campaign
{
    [Command("campaign --results win,loss,skip --seed S", "plays the ladder with scripted results and prints each step and save")]
    private static int Run(Arguments arguments)
    {
        Log.ToConsole = false;
        DataFolder.Path = arguments.Option("data", Directory.CreateTempSubdirectory("velmora-campaign").FullName);
        using var host = new Host(new HostOptions { Seed = arguments.Number("seed", 1), Data = DataFolder.Path });
        Log.Written += (text, _, level) =>
        {
            if (level == LogLevel.Error || text.StartsWith("Profile state saved", StringComparison.Ordinal)) Console.WriteLine($"    {text}");
        };
        var script = new ScriptedSteps(arguments.Option("results", "win,win,loss,win").Split(','));
        var loop = new StoryMode(script.Profile, script, script, null, null).RunCancellable();
        host.StepUntil(() => loop.IsCompleted);
        if (loop.IsFaulted) Console.WriteLine(loop.Exception!.InnerException);
        Console.WriteLine($"The files are in {SaveSlotManager.Folder}");
        return loop.IsFaulted ? 1 : 0;
    }

    /// <summary>Answers for the match and its screens, and tells what it was asked.</summary>
    private sealed class ScriptedSteps(string[] results) : IGameRunner, IPresenter
    {
        private int _next;

        public ProfileState Profile { get; } = ProfileSaver.LoadProfileState(0);

        public async Task<GameResult?> RunGameCancellable(float difficulty, bool presentsEnabled)
        {
            await Wait.NextFrame();
            if (_next == results.Length) return null;
            var status = results[_next++].Trim() switch
            {
                "win" => GameResultStatus.Victory,
                "loss" => GameResultStatus.Loss,
                "skip" => GameResultStatus.Skip,
                var other => throw new ArgumentException($"'{other}' is no result; use win, loss or skip."),
            };
            Console.WriteLine($"{Profile.currentRoundId}: {status}");
            return new GameResult(status, Profile.storedMana + 3);
        }

        private Task Tell(string step)
        {
            Console.WriteLine($"  {step} (round {Profile.currentRoundId}, {Profile.storedMana} mana, {Profile.deck.Count} cards)");
            return Task.CompletedTask;
        }

        public Task PlayPreRoundStory() => Task.CompletedTask;
        public Task PlayPostRoundStory() => Task.CompletedTask;

        public Task AdvanceRound()
        {
            LadderSteps.Advance(Profile);
            return Tell("on to the next round");
        }

        public Task CrossGameShopFlow() => Tell("figure shop");
        public Task InterGameShopFlow(bool allowDuplicateCards) => Tell("card shop");
        public Task PowerupShopFlowCancellable() => Tell("shrine");
        public Task<GameOverDecision> AskForGameOverDecision() => Task.FromResult(GameOverDecision.NewGame);
        public Task ReturnToMainScreen() => Tell("main menu");

        public Task ResetRoundCounter()
        {
            LadderSteps.Reset(Profile);
            return Tell("back to the first round");
        }

        public Task OnNewRun() => Task.CompletedTask;
        public Task<VictoryDecision> AskForVictoryDecision() => Task.FromResult(VictoryDecision.Continue);
        public Task StartNewEndlessRound() => Task.CompletedTask;
        public Task ShowCredits() => Tell("credits");
        public Task ShowFinalStory() => Tell("final story");
        public Task PrepareSoundtrackForNextRound(string nextRoundId) => Task.CompletedTask;
        public Task ShowScrollHint() => Tell("scroll hint");
    }
}
