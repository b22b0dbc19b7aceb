using Engine;
using Xunit;

namespace Game.Tests.UI;

public sealed class LanguageChangeTests
{
    /// <summary>Cyrillic tells at once what has stayed English.</summary>
    [Fact]
    public void The_table_follows_a_change_of_language()
    {
        using var battle = new Battle(new ProfileState { currentRoundId = "General", storedMana = 5 }, "4k3/pppp4/8/8/8/8/PPPP4/4K2Q", hand: [Card.Of(CardType.Armor), Card.Of(CardType.Investment), Card.Of(CardType.Freeze)]);
        battle.Host.StepUntil(() => false, limit: 3);
        try
        {
            Localization.LoadLanguage("ru");
            for (var i = 0; i < 90; i++) battle.Host.Step();
            var left = Scenes.FindAll<Component>().OfType<IText>().Where(text => text.Block.Letters.Count > 0 && text.Text.Any(char.IsAsciiLetter)).Select(text => $"{((Component)text).Node.Path}: {text.Text}");
            Assert.Empty(left);
        }
        finally
        {
            Localization.LoadLanguage("en");
        }
    }
}
