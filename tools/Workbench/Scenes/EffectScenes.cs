using System.Numerics;
using Engine;
using Game;
using Game.Fx;
using Game.UI;

namespace Workbench;

/// <summary>What cards and rewards show on a running battle's table.</summary>
internal static class EffectScenes
{
    /// <summary>A battle in which something happens at second 3.</summary>
    private static void OnTable(Func<GameController, Task> play)
    {
        BattleSetup.Default.Install();
        GameScene.Build();
        async Task Play()
        {
            await Wait.Until(() => GameController.instance is { } game && game.IsRunningGame() && !Interactions.uxLocked && Clocks.Game.Seconds >= 3);
            await play(GameController.instance!);
        }
        Play().Forget();
    }

    private static FigureRenderer Piece(GameController game, int x, int y) => game.GetFigureRenderer(game.GetFigure(new BoardPosition(x, y))!)!;

    /// <summary>Pills come one after the other; the pointer rests on one, and another one ends.</summary>
    [TestScene("pills")]
    private static void Pills() => OnTable(async game =>
    {
        var effects = game.activeEffectsManager!;
        effects.RegisterEffect("investment", Card.Of(CardType.Investment), 3);
        await Wait.Seconds(0.5);
        effects.RegisterEffect("memory", Card.Of(CardType.Memory), null);
        effects.RegisterEffect("echo", Card.Of(CardType.Echo), null);
        await Wait.Seconds(0.5);
        Input.InjectMove(Camera.Main!.WorldToScreen(effects.Node.Position2 - new Vector2(0.75f, 0)));
        await Wait.Seconds(0.5);
        await effects.RemoveEffect("memory");
    });
}
