using Engine;
using Game;
using Game.Tutorial;

namespace Workbench;

/// <summary>Explanations in their places.</summary>
internal static class TutorialScenes
{
    private const double Beginning = 3;

    /// <summary>All those of a battle, one a second from the third on: <c>./dev gallery tutorials out.png --from 3.8 --to 19.8 --count 17</c>.</summary>
    [TestScene("tutorials")]
    private static void All()
    {
        BattleSetup.Default.Install();
        GameScene.Build();
        TutorialType[] elsewhere = [TutorialType.CardShop, TutorialType.FiguresShop, TutorialType.PermanentPowerUps];
        Show([.. TutorialController.tutorials.Select(tutorial => tutorial.type).Except(elsewhere)]).Forget();
    }

    /// <summary>As a pad's player sees it, over an opponent.</summary>
    [TestScene("tutorial-pad")]
    private static void Pad()
    {
        (BattleSetup.Default with { Round = Rounds.DANCE_MONARCH }).Install();
        GameScene.Build();
        Input.InjectPad(PadButton.Up);
        Show(TutorialType.Dance).Forget();
    }

    [TestScene("tutorial-card-shop")]
    private static void Cards()
    {
        ShopScenes.CardShop();
        Show(TutorialType.CardShop).Forget();
    }

    [TestScene("tutorial-figure-shop")]
    private static void Figures()
    {
        ShopScenes.FigureShop();
        Show(TutorialType.FiguresShop).Forget();
    }

    [TestScene("tutorial-shrine")]
    private static void Shrine()
    {
        ShopScenes.Shrine();
        Show(TutorialType.PermanentPowerUps).Forget();
    }

    [TestScene("tutorial-log")]
    private static void Log()
    {
        BattleSetup.Default.Install();
        GameScene.Build();
        OpenLog().Forget();
    }

    private static async Task OpenLog()
    {
        await Wait.Seconds(Beginning);
        GameController.instance!.menu!.ShowTutorialLog();
    }

    private static async Task Show(params TutorialType[] types)
    {
        await Wait.Seconds(Beginning);
        var controller = GameController.instance!.tutorialController!;
        foreach (var type in types)
        {
            controller.Clear();
            TutorialWindow.Show(controller.container, TutorialController.tutorials.First(tutorial => tutorial.type == type).Build(), () => { });
            await Wait.Seconds(1);
        }
    }
}
