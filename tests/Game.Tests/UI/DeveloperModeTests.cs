using Engine;
using Game.Tests.Road;
using Xunit;

namespace Game.Tests.UI;

public sealed class DeveloperModeTests
{
    [Fact]
    public void TheTenthClickOnTheVersionOpensTheDevelopersMode()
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

        try
        {
            for (var i = 0; i < 9; i++) Click();
            Assert.Equal((false, false), (Cheats.developerMode, toggle.developerModeIndicator!.Active));
            Click();
            Assert.Equal((true, true), (Cheats.developerMode, toggle.developerModeIndicator.Active));
        }
        finally
        {
            Cheats.developerMode = false;
        }
    }
}
