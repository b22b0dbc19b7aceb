using Engine;
using Xunit;

namespace Game.Tests;

public sealed class TestModeTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());

    public void Dispose() => _host.Dispose();

    /// <summary>Somebody outside the game gives boards, asks for battles and reads how they ended; their board stays as it is.</summary>
    [Fact]
    public void Battles_are_driven_from_outside()
    {
        var board = TrailerBoards.SocialCircle();
        var pieces = board.figures.Count;
        TestModeGameLoop.CurrentBoard(board);
        GameArguments.gameMode = GameArguments.Mode.Test;
        GameController.EnemyOverride = (_, _) => new FallbackAi();
        Scenes.Register(GameScene.Name, GameScene.Build);
        Scenes.Load(GameScene.Name);
        _host.Step();
        new Node("Auto Player", Scenes.Persistent).Add<AutoPlayer>();

        Assert.True(_host.StepUntil(() => TestModeGameLoop.LastGameResult() != null, limit: 5000, seconds: 1 / 30f));
        Assert.Equal((pieces, true), (board.figures.Count, board.figures.TrueForAll(figure => !figure.eaten)));
        var first = GameController.instance!.GetGameState();
        _host.StepUntil(() => false, limit: 2);
        Assert.Same(first, GameController.instance.GetGameState());
        TestModeGameLoop.NewGame();
        Assert.True(_host.StepUntil(() => GameController.instance.GetGameState() != first && GameController.instance.IsRunningGame(), limit: 30));
    }
}
