using Engine;
using Game.UI;
using Xunit;

namespace Game.Tests;

public sealed class PagesTests
{
    [Fact]
    public void The_deck_is_turned_and_left_by_keys_without_opening_the_pause_menu()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        battle.Game.menu!.Show();
        battle.Game.menu.ShowDeck();
        var deck = Scenes.Find<DeckView>()!;
        deck.ShowCards([.. Enumerable.Repeat(0, 13).Select(_ => Card.Of(CardType.Wall))]);
        battle.Host.Step();
        Assert.True(Interactions.uxLocked);
        deck.PrevPage();
        deck.NextPage();
        deck.NextPage();
        Assert.Equal((1, 2), (deck.CurrentPage, deck.TotalPages));

        Input.InjectKey(Key.Escape);
        battle.Host.Step();
        battle.Host.Step();
        Assert.False(deck.Exists());
        Assert.False(battle.Game.menu.Node.Active);
        Assert.False(Interactions.uxLocked);
        Assert.Empty(battle.Errors);
    }
}
