using Engine;

namespace Game.Ascension;

/// <summary>A visit before a battle: the recruits, then the cards. Whoever left after the first comes back to the second.</summary>
public sealed class AscensionShopPresentation : Component
{
    public static async Task Run(GameController game, AscensionShop shop)
    {
        var host = new Node("Ascension shop visit", game.Node).Add<AscensionShopPresentation>();
        if (shop.run.shop!.visitStep == 0)
        {
            if (!shop.ArmyIsComplete) await Visit(figures: true);
            shop.run.shop.visitStep = 1;
            game.SaveAscensionBoundary();
        }
        await Visit(figures: false);
        host.Node.Destroy();

        Task Visit(bool figures)
        {
            var session = new AscensionShopSession(game, shop, figures);
            return Mobile.MobileShopView.Run(host, session, session.GetAvailableItems());
        }
    }
}
