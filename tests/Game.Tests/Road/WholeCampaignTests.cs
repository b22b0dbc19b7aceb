using Engine;
using Game.Settings;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>The whole campaign in one go: every battle begins, every shop and shrine can be left, and the last round is reached.</summary>
public class WholeCampaignTests
{
    [Fact]
    public void Every_round_leads_to_the_next()
    {
        using var visitor = new Visitor();
        SaveSlotManager.SetCurrentSlot(0);
        ProfileSaver.SaveProfileState(new ProfileState { difficulty = Difficulty.Nobility, purchasedFigures = ArmyNotation.Figures("PPPPPPPPNNBBRR") });
        LanguageChoice.Make();
        ConsentManager.Record(accepted: false);
        visitor.WaitForScene("Main Menu");
        visitor.Click("Play");
        visitor.Click("Campaign");
        visitor.Click("Slot");

        foreach (var round in Rounds.rounds)
        {
            visitor.WaitFor($"The battle of {round}", () => GoOn(visitor) && GameController.instance is { } game && game.IsRunningGame() && game.GetCurrentProfileState().currentRoundId == round, 120);
            visitor.PlayBattle(turns: 1);
            visitor.Click("Continue");
        }
        visitor.WaitFor("The end", () => Scenes.Name != GameScene.Name, 120);
        Assert.True(ProfileSaver.LoadProfileState().completedLoopOnce);
        Assert.Empty(visitor.Errors);
    }

    /// <summary>Leaves whatever lies between two battles.</summary>
    private static bool GoOn(Visitor visitor)
    {
        if (Scenes.FindAll<Button>().Find(button => button.Name == "Leave shop" && button.CanBeUsed) is { } leave)
        {
            Input.InjectClick(leave.Rect.ToScreen(leave.Rect.Area.Center));
            visitor.Host.Step();
        }
        else if (Scenes.FindAll<Button3D>().Find(button => button.Name == "Skip") is { } skip)
        {
            Input.InjectClick(Camera.Main!.WorldToScreen(skip.Node.Position2));
            visitor.Host.Step();
        }
        return true;
    }
}
