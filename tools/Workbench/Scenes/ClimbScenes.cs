using Engine;
using Game;

namespace Workbench;

/// <summary>The way up, floor by floor: every storey looks different.</summary>
internal static class ClimbScenes
{
    private const double SecondsEach = 4;

    private static readonly string[] Way =
        [Rounds.INTRO, "Floor 003", "Floor 101", Rounds.VAMPIRE, "Floor 203", "Floor 304", "Floor 402", "Floor 501", "Floor 603", "Floor 702", Rounds.BLOOD_QUEEN_FINAL];

    /// <summary>Eleven battles, four seconds each.</summary>
    [TestScene("climb")]
    private static void Climb()
    {
        BattleSetup.Default.Install();
        GameController.LoopOverride = game => new Climber(game);
        GameScene.Build();
    }

    /// <summary>The same hosts at home, four seconds each.</summary>
    [TestScene("hosts")]
    private static void Hosts()
    {
        BattleSetup.Default.Install();
        GameController.LoopOverride = game => new Visitor(game);
        GameScene.Build();
    }

    private sealed class Visitor(GameController game) : IGameLoop
    {
        public IBoardSetupStrategy GetBoardSetupStrategy() => new GameProgressionBoardSetupStrategy(game.GetCurrentProfileState());

        public async Task RunCancellable()
        {
            foreach (var round in Rounds.rounds.Where(round => !Rounds.IsRandomFloor(round)))
            {
                game.GetCurrentProfileState().currentRoundId = round;
                Leave().Forget();
                await game.PlayPreRoundStory();
            }
        }

        private async Task Leave()
        {
            await Wait.Seconds(SecondsEach, game.Lifetime);
            game.storyController?.dialogueRunner.Stop();
        }
    }

    private sealed class Climber(GameController game) : IGameLoop
    {
        public IBoardSetupStrategy GetBoardSetupStrategy() => new GameProgressionBoardSetupStrategy(game.GetCurrentProfileState());

        public async Task RunCancellable()
        {
            for (var step = 0; step < Way.Length; step++)
            {
                game.GetCurrentProfileState().currentRoundId = Way[step];
                GoOn(step + 1).Forget();
                if (await game.RunGameCancellable(1, presentsEnabled: false) == null) return;
            }
        }

        private async Task GoOn(int steps)
        {
            await Wait.Seconds(SecondsEach, game.Lifetime);
            if (steps < Way.Length) game.OnWhiteVictory();
        }
    }
}
