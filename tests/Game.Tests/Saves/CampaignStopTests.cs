using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>A player who stops between two battles, in whatever way, finds everything as it was.</summary>
public sealed class CampaignStopTests
{
    /// <summary>The short form of <c>./dev campaign-stops</c>.</summary>
    [Fact]
    public void Nothing_is_lost_or_doubled_wherever_the_campaign_is_left()
    {
        var (before, logs) = (DataFolder.Path, Log.ToConsole);
        var folder = Directory.CreateTempSubdirectory("velmora-stops").FullName;
        Log.ToConsole = false;
        try
        {
            var wanderer = new CampaignWanderer(folder, seed: 3);
            wanderer.Run(stops: 25, every: 3);
            Assert.Empty(wanderer.Faults);
            Assert.Contains(nameof(CampaignPlace.Shop), wanderer.Stops.Keys);
        }
        finally
        {
            (DataFolder.Path, Log.ToConsole) = (before, logs);
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void An_open_shop_keeps_its_goods_its_empty_stands_and_the_price_of_new_ones()
    {
        using var host = new Host(new HostOptions());
        var profile = new ProfileState { storedMana = 90, currentRoundId = "Floor 103", purchasedItems = ["e2_pawn"], stop = new CampaignStop { place = CampaignPlace.Shop } };
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(profile);
        var session = ShopSessions.Cards(profile, new PowerupManager(), allowDuplicates: true);
        session.GetAvailableItems();
        session.WithdrawMoney(1);
        var goods = session.GetAvailableItems();
        session.OnPurchase(goods[1]);
        session.WithdrawMoney(goods[1].price);

        var later = new ProfileState(profile.ToJson());
        var again = ShopSessions.Cards(later, new PowerupManager(), allowDuplicates: true);
        Assert.Equal(goods.Select(item => (item.id, item.price)), again.GetAvailableItems().Select(item => (item.id, item.price)));
        Assert.Equal([false, true, false], again.GetAvailableItems().Select(again.IsSold));
        Assert.Equal((89 - goods[1].price, 1, 1), (later.storedMana, later.deck.Count, later.stop!.shopRerolls));
        Assert.DoesNotContain("\"stop\"", new ProfileState().ToJson());
    }

    [Fact]
    public void The_scroll_of_escape_leaves_an_empty_altar()
    {
        using var host = new Host(new HostOptions());
        var profile = new ProfileState { stop = new CampaignStop { place = CampaignPlace.Shop } };
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(profile);
        var scroll = new EscapeScrollShopSession(profile);
        scroll.OnPurchase(scroll.GetAvailableItems()[0]);
        Assert.True(profile.readyToLeave);
        Assert.Empty(ShopSessions.Shrine(profile, new PowerupManager()).GetAvailableItems());
    }
}
