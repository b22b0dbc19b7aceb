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
        Assert.False(shop.Reroll());

        var reloaded = new AscensionShop(new ProfileState(Newtonsoft.Json.JsonConvert.SerializeObject(profile)));
        Assert.Equal(shop.RecruitStock.Select(offer => (offer.slot, offer.price)), reloaded.RecruitStock.Select(offer => (offer.slot, offer.price)));
        Assert.Equal(shop.AvailableCards.Select(card => card.name), reloaded.AvailableCards.Select(card => card.name));
        Assert.True(reloaded.Owned("e2"));
        Assert.IsType<AscensionCardHandler>(reloaded.profile.deck[0].handler);
    }
}
