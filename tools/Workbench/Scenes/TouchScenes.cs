using System.Numerics;
using Engine;
using Game;
using Game.Mobile;

namespace Workbench;

/// <summary>Fingers at work; look at them with <c>--phone</c>.</summary>
internal static class TouchScenes
{
    /// <summary>A finger rests on a card until 3 s, carries it over the board until 4.5 s, and lets it go there.</summary>
    [TestScene("touched-card")]
    private static void Card()
    {
        Begin();
        Carry().Forget();
    }

    /// <summary>A finger holds a knight until 3 s, and then rests on an enemy's.</summary>
    [TestScene("touched-piece")]
    private static void Piece()
    {
        Begin();
        Move().Forget();
    }

    /// <summary>A finger rests on the sign of a card that lasts, and from 4 s on on the mana.</summary>
    [TestScene("touched-signs")]
    private static void Signs()
    {
        Begin();
        Rest().Forget();
    }

    private static async Task Rest()
    {
        await Wait.Seconds(2);
        if (GameController.instance is not { activeEffectsManager: { } effects } game) return;
        effects.RegisterEffect("investment", Game.Card.Of(CardType.Investment), 3);
        effects.RegisterEffect("memory", Game.Card.Of(CardType.Memory), null);
        effects.RegisterEffect("echo", Game.Card.Of(CardType.Echo), null);
        await Wait.Seconds(0.5);
        Input.InjectTouch(TouchPhase.Began, Camera.Main!.WorldToScreen(effects.Node.Position2));
        await Wait.Seconds(1.5);
        Input.InjectTouch(TouchPhase.Ended, Camera.Main.WorldToScreen(effects.Node.Position2));
        Input.InjectTouch(TouchPhase.Began, Camera.Main.WorldToScreen(game.manaCounter!.Node.Position2), finger: 1);
    }

    private static void Begin()
    {
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(new ProfileState { seenTutorials = [.. Enum.GetValues<TutorialType>()] });
        CardType[] hand = [CardType.RoadRoller, CardType.Drift, CardType.Wall, CardType.Pony, CardType.ICBM];
        GameController.LoopOverride = game => new OneBattle(game, () => new BoardSetupConfig
        {
            figures = FenUtils.ParseFen("r1bqkb1r/ppp2ppp/2np4/4p3/2B1P3/2N2N2/PP3PPP/R1BQK2R"),
            initialHand = [.. hand.Select(Game.Card.Of)],
        });
        GameScene.Build();
    }

    private static async Task Move()
    {
        await Wait.Seconds(2);
        if (GameController.instance is not { } game) return;
        Vector2 At(int x, int y) => Camera.Main!.WorldToScreen(game.boardRenderer.GetCellCenter(new BoardPosition(x, y)));
        Input.InjectTouch(TouchPhase.Began, At(5, 2));
        for (var way = 0f; way <= 1; way += 0.1f)
        {
            await Wait.NextFrame();
            Input.InjectTouch(TouchPhase.Moved, Vector2.Lerp(At(5, 2), At(6, 4), way));
        }
        await Wait.Seconds(1);
        Input.InjectTouch(TouchPhase.Ended, At(5, 2));
        await Wait.Seconds(0.5);
        Input.InjectTouch(TouchPhase.Began, At(2, 5));
    }

    /// <summary>What a tap on a card of the deck tells.</summary>
    [TestScene("card-details")]
    private static void Details() => MobileCardInspector.ShowAction(Game.Card.Of(CardType.Politician), "cta_buy", () => { }, () => true);

    private static async Task Carry()
    {
        await Wait.Seconds(2);
        if (GameController.instance is not { } game || game.handRenderer.GetCardRenderer(game.GetCurrentHand()![2]) is not { } card) return;
        var from = Camera.Main!.WorldToScreen(card.Node.Position2);
        var to = Camera.Main.WorldToScreen(game.boardRenderer.GetCellCenter(new BoardPosition(5, 3)));
        Input.InjectTouch(TouchPhase.Began, from);
        await Wait.Seconds(1);
        for (var way = 0f; way <= 1; way += 0.1f)
        {
            Input.InjectTouch(TouchPhase.Moved, Vector2.Lerp(from, to, way));
            await Wait.NextFrame();
        }
        await Wait.Seconds(1.3);
        Input.InjectTouch(TouchPhase.Ended, to);
    }
}
