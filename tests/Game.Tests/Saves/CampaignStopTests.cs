using Engine;
using Game.UI;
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

    /// <summary>The conversation ends as soon as the player opens the bag.</summary>
    [Fact]
    public void A_present_is_stored_with_all_that_comes_of_it_before_the_battle_begins()
    {
        var (before, logs) = (DataFolder.Path, Log.ToConsole);
        var folder = Directory.CreateTempSubdirectory("velmora-gift").FullName;
        Log.ToConsole = false;
        try
        {
            using var host = new Host(new HostOptions { Data = folder });
            ProfileSaver.SaveProfileState(new ProfileState { presents = [PresentType.Keyring], storyState = { booleans = { ["Guard_Intro_1"] = true } } }, 0);
            GameStart.Begin();
            Scenes.Load(GameScene.Name);
            void Until(Func<bool> happens, string? answer)
            {
                Assert.True(host.StepUntil(() =>
                {
                    Scenes.Find<LinePresenter>()?.RequestHurryUp();
                    Scenes.FindAll<Button>().Find(button => button.CanBeUsed && button.Name == answer)?.Click();
                    return happens();
                }, 60));
            }
            Until(() => Scenes.Find<SelectPresentView>() != null, "Option 1");
            for (var i = 0; i < 120; i++) host.Step();
            Assert.Null(ProfileSaver.LoadProfileState(0).stop);
            Until(() => GameController.instance!.IsRunningGame(), nameof(PresentType.Keyring));
            var stored = ProfileSaver.LoadProfileState(0);
            Assert.Equal((CampaignPlace.Battle, 3f), (stored.stop!.place, stored.storyState.AffectionLevel("Guard")));
            Assert.NotNull(stored.stop.dice);
            Assert.Empty(stored.presents);
            Assert.Contains(PresentType.Keyring, stored.correctlyGiftedPresents);
        }
        finally
        {
            (DataFolder.Path, Log.ToConsole) = (before, logs);
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void Whoever_leaves_a_battle_comes_back_to_the_same_board_and_hand()
    {
        var (before, logs) = (DataFolder.Path, Log.ToConsole);
        var folder = Directory.CreateTempSubdirectory("velmora-again").FullName;
        Log.ToConsole = false;
        string Begin(int seed)
        {
            using var host = new Host(new HostOptions { Data = folder, Seed = seed });
            GameScenes.Register();
            Scenes.Load(GameScene.Name);
            Assert.True(host.StepUntil(() => GameController.instance is { } game && game.IsRunningGame() && game.GetGameState()!.hand.Count > 3, 60));
            var state = GameController.instance!.GetGameState()!;
            return $"{state.ToFEN()} {string.Join(' ', state.hand.Take(4).Select(card => card.type))}";
        }
        try
        {
            DataFolder.Path = folder;
            ProfileSaver.SaveProfileState(new ProfileState
            {
                currentRoundId = "Floor 103",
                difficulty = Difficulty.Nobility,
                stop = new CampaignStop { place = CampaignPlace.Battle, dice = Chance.Rules.State },
                purchasedFigures = ArmyNotation.Figures("PPPPNB"),
                unlockedPowerups = [PowerupType.Enlightenment],
                deck = [.. Card.allCards.Take(20).Select(card => card.NewInstance())],
            }, 0);
            Assert.Equal(Begin(1), Begin(2));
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
