using Engine;
using Game;
using Game.UI;
using Workbench.Commands;
using Xunit;

namespace Workbench.Tests;

public sealed class EscapeTests
{
    [Fact]
    public void It_leads_back_from_every_page_that_has_a_way_back()
    {
        var deaf = new List<string>();
        var tried = 0;
        using var stage = Stage.Open(new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-escape").FullName]), View.None);
        // Nobody waits for a present there.
        foreach (var (scene, at) in PhoneCommand.Screens.Where(screen => screen.Scene != "presents"))
        {
            BattleSetup.Uninstall();
            stage.Load(scene, "en");
            stage.Host.StepUntil(() => false, at + 1);
            if (Scenes.FindAll<MenuPage>().Find(page => page.IsOnTop) is not { } page || !page.Node.GetAllInChildren<Button>().Exists(button => button.Name is "Back" or "Close")) continue;
            tried++;
            Input.InjectKey(Key.Escape);
            if (!stage.Host.StepUntil(() => !page.Exists() || !page.Node.ActiveInTree, 2)) deaf.Add(scene);
        }
        Assert.Empty(deaf);
        Assert.True(tried > 10);
    }
}
