using Engine;
using Game;
using Game.Mobile;
using Game.UI;

namespace Workbench;

/// <summary>Goes through whatever lies between two battles, as somebody without a plan would.</summary>
internal static class BetweenBattles
{
    /// <summary>What leads from one page to the next.</summary>
    private static readonly string[] Ways = ["Leave shop", "Tap", "Rematch", "Continue"];

    /// <summary>Buys now and then, and burns what comes first.</summary>
    public static void Shop(Dice dice)
    {
        var profile = GameController.instance?.GetCurrentProfileState();
        if (Scenes.Find<DescentAltarView>() is { } altar && profile != null)
        {
            if (altar.RemainingSacrifices > 0 && profile.deck.Count > 8) altar.Toggle(dice.Pick(profile.deck));
            if (altar.SelectedCount > 0) altar.Burn();
            altar.Finish();
        }
        // A shop with empty shelves says so. The page that ends a run is left open, for whoever waits for it.
        if (profile?.ascension?.phase != Game.Ascension.RunPhase.Finished) Scenes.Find<Game.Ascension.AscensionView>()?.Node.GetInChildren<Button>()?.Click();
        if (Scenes.Find<MobileShopView>() is not { } shop) return;
        var offers = shop.Node.GetAllInChildren<Button>().FindAll(button => button.Name.StartsWith("Buy ", StringComparison.Ordinal) && button.CanBeUsed);
        if (offers.Count > 0 && dice.Float() < 0.8f) dice.Pick(offers).Click();
        else if (offers.Count == 0 || dice.Float() < 0.1f) shop.Finish();
    }

    public static void PressOn() => Scenes.FindAll<Button>().Find(button => Ways.Contains(button.Name) && button.CanBeUsed)?.Click();
}
