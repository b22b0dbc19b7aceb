using Game.Ascension;
using Xunit;

namespace Game.Tests;

public class AscensionShopTests
{
    [Fact]
    public void A_visit_sells_recruits_and_cards_and_shows_the_same_after_a_reload()
    {
        var profile = AscensionSave.NewRun(Tier.Baron, 7);
        var shop = new AscensionShop(profile);
        Assert.Equal(["e2", shop.run.shop!.minorSlot, "a1"], shop.RecruitStock.Select(offer => offer.slot));
        Assert.Contains(shop.AvailableCards, card => card.type == CardType.Bounty);

        var pawn = shop.RecruitStock[0];
        Assert.True(shop.Buy(pawn));
        Assert.False(shop.Buy(pawn));
        Assert.Equal(20 - pawn.price, profile.storedMana);
        profile.storedMana = 3;
        Assert.True(shop.Buy(shop.AvailableCards.Find(card => card.type == CardType.Bounty)!));
        Assert.DoesNotContain(shop.AvailableCards, card => card.type == CardType.Bounty);
        Assert.False(shop.Reroll());

        var reloaded = new AscensionShop(new ProfileState(Newtonsoft.Json.JsonConvert.SerializeObject(profile)));
        Assert.Equal(shop.RecruitStock.Select(offer => (offer.slot, offer.price)), reloaded.RecruitStock.Select(offer => (offer.slot, offer.price)));
        Assert.Equal(shop.AvailableCards.Select(card => card.name), reloaded.AvailableCards.Select(card => card.name));
        Assert.True(reloaded.Owned("e2"));
        Assert.IsType<AscensionCardHandler>(reloaded.profile.deck[0].handler);
    }

    [Fact]
    public void New_goods_cost_two_more_each_time()
    {
        var profile = AscensionSave.NewRun(Tier.Baron, 7);
        profile.storedMana = 20;
        var shop = new AscensionShop(profile);
        foreach (var left in (int[])[19, 16, 11, 4])
        {
            Assert.True(shop.Reroll());
            Assert.Equal(left, profile.storedMana);
        }
        Assert.False(shop.Reroll());
    }

    [Theory]
    [InlineData("", 1, 20, 40)]
    [InlineData("e2 b1", 2, 40, 40)]
    [InlineData("e2 c2 g1 a1", 3, 40, 80)]
    public void Recruits_cost_more_with_every_one_of_their_kind(string army, params int[] prices)
    {
        var profile = AscensionSave.NewRun(Tier.Baron, 7);
        foreach (var slot in army.Split(' ', StringSplitOptions.RemoveEmptyEntries)) profile.ascension!.Recruit(profile, slot, AscensionShop.Type(slot), Flavour.None);
        Assert.Equal(prices, new AscensionShop(profile).RecruitStock.Select(offer => offer.price - Flavours.Price(offer.flavour)));
    }
}
