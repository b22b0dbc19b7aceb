using Engine;
using Game.Mobile;
using Xunit;

namespace Game.Tests;

/// <summary>What the player has opened as the battle ends must not lie over its verdict.</summary>
public sealed class VerdictTests
{
    private const string ReadCard = "a card of the deck";

    [Theory]
    [InlineData(null)]
    [InlineData("Deck")]
    [InlineData("Items")]
    [InlineData("Rules")]
    [InlineData("Settings")]
    [InlineData(ReadCard)]
    [InlineData("Main Menu")]
    [InlineData("Resign")]
    public void Whoever_opens_a_menu_as_the_last_enemy_falls_still_gets_to_the_verdict(string? button)
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4R1K1");
        battle.Game.tutorialController!.Clear();
        var board = battle.Game.GetBoardRenderer();
        var rook = battle.State.figures.Find(figure => figure.type == FigureType.Rook)!;
        battle.Game.OnDropFigure(rook, board.GetCellCenter(4, 7)).Forget();
        for (var i = 0; i < 5; i++) battle.Host.Step();
        Input.InjectKey(Key.Escape);
        battle.Host.Step();
        battle.Host.Step();
        Assert.True(battle.Game.MenuOpen);
        if (button == ReadCard)
        {
            Click(battle, "Deck");
            MobileCardInspector.Show(Card.armor);
        }
        else if (button != null)
        {
            Click(battle, button);
        }

        Assert.True(battle.Host.StepUntil(() => battle.Result != null, limit: 20));
        // The next press comes before the verdict is shown.
        Input.InjectKey(Key.Escape);
        battle.Host.Step();
        battle.Host.Step();
        var decision = battle.Game.AskForVictoryDecision();
        for (var i = 0; i < 30; i++) battle.Host.Step();
        Assert.False(battle.Game.MenuOpen);
        Assert.False(Interactions.uxLocked);

        Input.InjectKey(Key.Escape);
        battle.Host.Step();
        battle.Host.Step();
        Assert.False(battle.Game.MenuOpen);
        Click(battle, "Continue");
        Assert.Equal(VictoryDecision.Continue, battle.Run(decision));
        Assert.Empty(battle.Errors);
    }

    private static void Click(Battle battle, string name)
    {
        var rect = Scenes.FindAll<Button>().Find(button => button.Name == name && button.CanBeUsed)!.Rect;
        Input.InjectClick(rect.ToScreen(rect.Area.Center));
        battle.Host.Step();
        battle.Host.Step();
    }
}
