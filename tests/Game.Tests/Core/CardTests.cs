using Newtonsoft.Json;
using Xunit;

namespace Game.Tests.Core;

public sealed class CardTests
{
    [Fact]
    public void ACardIsStoredByItsKindAndGetsItsHandlerBack()
    {
        var card = Card.combo;
        card.ascensionCardId = "7";
        var json = JsonConvert.SerializeObject(card);
        Assert.Contains("\"actionPointCost\":2", json);
        Assert.DoesNotContain("handler", json);

        var read = JsonConvert.DeserializeObject<Card>(json)!;
        Assert.Equal((CardType.Combo, "7"), (read.type, read.ascensionCardId));
        Assert.NotNull(read.handler);
        Assert.NotSame(card.handler, read.handler);
        Assert.Null(JsonConvert.DeserializeObject<Card>("{\"type\":-1}")!.handler);

        var copy = card.NewInstance();
        Assert.Same(card.handler, copy.handler);
        Assert.Null(copy.ascensionCardId);
    }

    [Fact]
    public void ReinforcementsAreCheapForTwoPeople()
    {
        Assert.Equal(5, CardTypes.ShopPrice(CardType.Reinforcements));
        GameArguments.gameMode = GameArguments.Mode.Hotseat;
        try { Assert.Equal(1, CardTypes.ShopPrice(CardType.Reinforcements)); }
        finally { GameArguments.gameMode = GameArguments.Mode.Story; }
    }

    [Fact]
    public void EveryKindThatCanBeOwnedHasItsPicture() =>
        Assert.All(Enum.GetValues<CardType>().Where(type => type <= CardType.Propaganda), type =>
            Assert.True(Engine.Resources.Exists(CardTypes.CardSprite(type).Name + ".png"), type.ToString()));
}
