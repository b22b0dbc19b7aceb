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

    /// <summary>Decks of players hold these numbers: a new kind comes last.</summary>
    [Fact]
    public void EveryKindKeepsItsNumber()
    {
        const string stored =
            "RoadRoller Politician RollCall ShapeShifter Combo Waldo Sage Wall Garden ICBM EnPassant Corruption GuardianAngel Reinforcements Echo "
            + "Sacrifice Yassify Investment Sniper Treat Armor Freeze Pony Assemble Dance Link Berserker HighNoon Promotion Insurance Blizzard Nope Party "
            + "Ghost Memory Outstaff Drift Chameleon TaxCollector Amulet Cure EnergyDrink Fold Recall Poison Propaganda Commission Drill Bounty DoubleDown "
            + "Formation Reprisal ColdBlood";
        Assert.Equal(stored, string.Join(' ', Enum.GetValues<CardType>().Take(53)));
        Assert.All(Enum.GetValues<CardType>(), type => Assert.NotNull(Card.Of(type).handler));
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
