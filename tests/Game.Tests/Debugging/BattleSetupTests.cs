using Engine;
using Xunit;

namespace Game.Tests;

public sealed class BattleSetupTests
{
    [Fact]
    public void A_hand_knows_the_names_that_the_shop_shows()
    {
        using var host = new Host(new HostOptions());
        Localization.LoadLanguage("de");
        try
        {
            var german = Localization.GetString(CardTypes.NameKey(CardType.Freeze));
            Assert.Equal([CardType.ICBM, CardType.ICBM, CardType.RoadRoller, CardType.Freeze], BattleSetup.Cards($"Rocket, icbm,road roller,{german}").Select(card => card.type));
            Assert.Throws<ArgumentException>(() => BattleSetup.Cards("7"));
        }
        finally
        {
            Localization.LoadLanguage("en");
        }
    }
}
