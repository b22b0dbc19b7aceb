using Engine;
using Game;
using Game.Mobile;
using Workbench.Commands;
using Xunit;

namespace Workbench.Tests;

/// <summary>For whoever has no mouse. The board itself is not played by keys.</summary>
public sealed class ArrowKeysTests
{
    /// <summary>They have no form for wide windows.</summary>
    private static readonly string[] OnlyNarrow = ["card-details", "present-details"];

    [Theory]
    [InlineData("1280x720")]
    [InlineData("390x844")]
    public void They_reach_every_control_of_every_page(string size)
    {
        using var stage = Stage.Open(new Arguments(["--size", size, "--data", Directory.CreateTempSubdirectory("velmora-arrows").FullName]), View.None);
        var missed = new List<string>();
        var reached = 0;
        foreach (var (scene, at) in PhoneCommand.Screens.Where(screen => MobileViewport.IsNarrow || !OnlyNarrow.Contains(screen.Scene)))
        {
            BattleSetup.Uninstall();
            stage.Load(scene, "en");
            stage.Host.StepUntil(() => false, at + 1);
            var controls = Scenes.FindAll<Selectable>().FindAll(control => control is { CanBeUsed: true, Navigable: true });
            var found = Walk(stage.Host);
            reached += found.Count;
            missed.AddRange(controls.Where(control => !found.Contains(control)).Select(control => $"{scene}: {control.Node.Path}"));
        }
        Assert.Empty(missed);
        Assert.True(reached > 150);
    }

    /// <summary>From what is chosen, or what the first arrow chooses, in all directions.</summary>
    private static HashSet<Selectable> Walk(Host host)
    {
        Selectable? Press(Key key)
        {
            Input.InjectKey(key);
            host.Step();
            host.Step();
            return Focus.Selected?.Get<Selectable>();
        }
        var found = new HashSet<Selectable>();
        var next = new Queue<Selectable>();
        void Note(Selectable? control)
        {
            if (control != null && found.Add(control)) next.Enqueue(control);
        }
        Note(Focus.Selected?.Get<Selectable>() ?? Press(Key.Down));
        while (next.TryDequeue(out var from))
        {
            foreach (var key in (Key[])[Key.Left, Key.Right, Key.Up, Key.Down])
            {
                from.Select();
                Note(Press(key));
            }
        }
        return found;
    }
}
