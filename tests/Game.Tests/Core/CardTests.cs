using Engine;
using Newtonsoft.Json;
using Xunit;

namespace Game.Tests;

public sealed class CardTests
{
    [Fact]
    public void A_card_is_stored_by_its_kind_and_gets_its_handler_back()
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
    public void Every_kind_keeps_its_number()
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
    public void Reinforcements_are_cheap_for_two_people()
    {
        Assert.Equal(5, CardTypes.ShopPrice(CardType.Reinforcements));
        using var host = new Host(new HostOptions());
        GameArguments.gameMode = GameArguments.Mode.Hotseat;
        Assert.Equal(1, CardTypes.ShopPrice(CardType.Reinforcements));
    }

    [Fact]
    public void Every_kind_has_its_picture() =>
        Assert.All(Enum.GetValues<CardType>(), type => Assert.True(Engine.Resources.Exists(CardTypes.CardSprite(type).Name + ".png"), type.ToString()));
}
