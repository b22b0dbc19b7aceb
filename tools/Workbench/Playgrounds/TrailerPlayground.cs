using Engine;
using Game;

namespace Workbench;

/// <summary>The boards for trailers, each in a battle that is driven from outside.</summary>
internal sealed class TrailerPlayground : Component
{
    private const string Scene = "trailer";

    private static readonly Func<BoardSetupConfig>[] Boards =
        [TrailerBoards.SocialCircle, TrailerBoards.Ponys, TrailerBoards.Corruption, TrailerBoards.FogOfWar, TrailerBoards.Storm, TrailerBoards.Wall, TrailerBoards.Icbm];

    private static int _shown;

    /// <summary>The digits 1 to 7 choose the board.</summary>
    [TestScene(Scene)]
    private static void Build()
    {
        TestModeGameLoop.CurrentBoard(Boards[_shown]());
        GameArguments.gameMode = GameArguments.Mode.Test;
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(new ProfileState());
        GameScene.Build();
        new Node("Trailer").Add<TrailerPlayground>();
    }

    protected override void OnUpdate()
    {
        for (var i = 0; i < Boards.Length; i++)
        {
            if (!Input.Take(Key.Digit1 + i)) continue;
            _shown = i;
            Scenes.Load(Scene);
        }
        // A battle that is over is followed by the same one.
        if (TestModeGameLoop.LastGameResult() != null && GameController.instance is { } game && !game.IsRunningGame()) TestModeGameLoop.NewGame();
    }
}
