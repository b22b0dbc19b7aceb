using Engine;
using Game;

namespace Workbench;

/// <summary>Hands of every size: what a card costs must be read on each of them.</summary>
internal static class HandScenes
{
    private static readonly CardType[] Cards =
    [
        CardType.RoadRoller, CardType.Poison, CardType.Freeze, CardType.GuardianAngel, CardType.ICBM, CardType.Wall, CardType.Armor, CardType.Reinforcements, CardType.Corruption,
    ];

    /// <summary>One card, from the fourth second on one more each second, and at last the middle one is drawn out.</summary>
    [TestScene("hands", Lasts = 14)]
    private static void Hands()
    {
        GameController.LoopOverride = game => new OneBattle(game, () => new BoardSetupConfig
        {
            figures = FenUtils.ParseFen("r1bqkb1r/ppp2ppp/2np4/4p3/2B1P3/2N2N2/PP3PPP/R1BQK2R"),
            initialHand = [Card.Of(Cards[0])],
        });
        GameScene.Build();
        Deal().Forget();
    }

    private static async Task Deal()
    {
        await Wait.Seconds(3);
        var game = GameController.instance!;
        foreach (var type in Cards.Skip(1))
        {
            await Wait.Seconds(1);
            if (GameController.instance != game) return;
            await game.AddCardToHand(Card.Of(type));
        }
        await Wait.Seconds(1);
        game.handRenderer.GetCardRenderer(game.GetCurrentHand()![4])!.OnFocusEnter();
    }
}
