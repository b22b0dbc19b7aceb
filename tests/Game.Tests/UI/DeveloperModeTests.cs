using Engine;
using Xunit;

namespace Game.Tests;

public sealed class DeveloperModeTests
{
    [Fact]
    public void The_tenth_click_on_the_version_opens_the_developers_mode()
    {
        using var visitor = new Visitor();
        Scenes.Load(MainMenuScene.Name);
        visitor.WaitForScene(MainMenuScene.Name);
        var toggle = Scenes.Find<DeveloperModeToggle>()!;
        void Click()
        {
            visitor.Host.Step();
            Input.InjectClick(toggle.Node.Rect!.ToScreen(toggle.Node.Rect.Area.Center));
            visitor.Host.Step();
            visitor.Host.Step();
        }

        for (var i = 0; i < 9; i++) Click();
        Assert.Equal((false, false), (Cheats.developerMode, toggle.developerModeIndicator!.Active));
        Click();
        Assert.Equal((true, true), (Cheats.developerMode, toggle.developerModeIndicator.Active));
    }
}
