using Engine;
using Game.Mobile;
using Game.UI;
using Xunit;

namespace Game.Tests;

public sealed class ImpatientFingerTests
{
    /// <summary>What closes the card lies below some of them.</summary>
    [Theory]
    [InlineData(390, 844)]
    [InlineData(844, 390)]
    public void Whoever_taps_a_card_of_the_deck_twice_reads_it(int width, int height)
    {
        MobilePlatform.Preview = true;
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        Display.Resize(width, height);
        DeckView.Create().ShowCards([.. Enumerable.Repeat(Card.armor, 12)]);
        battle.Host.StepUntil(() => false, 1);
        foreach (var card in Scenes.FindAll<Button>().FindAll(button => button.Name == "Thing"))
        {
            for (var tap = 0; tap < 2; tap++)
            {
                Input.InjectTap(card.Rect.ToScreen(card.Rect.Area.Center));
                battle.Host.StepUntil(() => false, 0.15);
            }
            Assert.NotNull(MobileCardInspector.Current);
            MobileCardInspector.Current.Close();
            battle.Host.StepUntil(() => false, 0.5);
        }
    }
}
