using Engine;
using Game;
using Workbench.Commands;
using Xunit;

namespace Workbench.Tests;

/// <summary>For whoever has no mouse. The board itself is not played by keys.</summary>
public sealed class ArrowKeysTests
{
    private static readonly string[] ForFingers = ["card-details", "present-details"];

    [Fact]
    public void They_reach_every_control_of_every_page()
    {
        using var stage = Stage.Open(new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-arrows").FullName]), View.None);
        var missed = new List<string>();
        var reached = 0;
        foreach (var (scene, at) in PhoneCommand.Screens.Where(screen => !ForFingers.Contains(screen.Scene)))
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
