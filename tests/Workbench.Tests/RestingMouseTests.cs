using System.Numerics;
using Engine;
using Game.Mobile;
using Game.UI;
using Xunit;

namespace Workbench.Tests;

/// <summary>A mouse that lies somewhere while keys or a pad are used: whatever is under it, the screen looks as if there were none.</summary>
public sealed class RestingMouseTests
{
    private static readonly Vector2 Aside = new(-50);

    [Fact]
    public void A_page_opens_on_its_own_choice_wherever_the_mouse_lies() => Inspect((host, places) =>
    {
        if (Scenes.FindAll<MenuPage>().Find(page => page.IsOnTop) is not { } page) return [];
        string[] OpenWith(Vector2 mouse)
        {
            Lay(host, mouse);
            page.Node.Active = false;
            Step(host, 2);
            page.Node.Active = true;
            Tremble(host, mouse);
            return Look(page.Node);
        }
        return OpenWith(Aside)[0] == Chosen(null) ? ["nothing is chosen"] : Compare(places, OpenWith);
    });

    [Fact]
    public void In_a_hand_it_lights_nothing_but_what_it_is_over() => Inspect((host, places) =>
    {
        if (Scenes.Find<MobileShopView>()?.Node is not { } page && (page = Scenes.FindAll<MenuPage>().Find(page => page.IsOnTop)?.Node) == null) return [];
        List<string> LitWith(Vector2 mouse)
        {
            // Keys have chosen something before.
            Input.InjectKey(Key.Right);
            Lay(host, Aside);
            Lay(host, mouse);
            return [.. from control in page.GetAllInChildren<Selectable>() where control.Navigable && IsLit(control) select control.Node.Path];
        }
        return from place in places
               let lit = LitWith(place.Pixel)
               where lit.Count > 1
               select $"over {place.Name}: {string.Join(" | ", lit)}";
    });

    private static void Inspect(Func<Host, List<(string Name, Vector2 Pixel)>, IEnumerable<string>> faultsOf)
    {
        var data = Directory.CreateTempSubdirectory("velmora-mouse");
        var faults = new List<string>();
        // In some a finger holds something.
        foreach (var scene in Stage.TestScenes.Keys.Where(name => !name.StartsWith("touched", StringComparison.Ordinal)))
        {
            using var stage = Stage.Open(new Arguments(["--data", data.FullName]), View.None);
            stage.Load(scene);
            for (var frame = 0; frame < 60; frame++) stage.Host.Step(1 / 12f);
            faults.AddRange(faultsOf(stage.Host, Places()).Select(fault => $"{scene}: {fault}"));
        }
        data.Delete(recursive: true);
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>The middle of everything that answers to a pointer.</summary>
    private static List<(string Name, Vector2 Pixel)> Places() =>
    [
        .. from control in Scenes.FindAll<Selectable>() where control.CanBeUsed && Canvas.Of(control.Node) != null select (control.Node.Path, control.Rect.ToScreen(control.Rect.Area.Center)),
        .. from box in Scenes.FindAll<BoxArea>() where Camera.Main != null select (box.Node.Path, Camera.Main!.WorldToScreen(box.Node.ToWorld(box.Area.Center))),
    ];

    private static IEnumerable<string> Compare(List<(string Name, Vector2 Pixel)> places, Func<Vector2, string[]> lookWith)
    {
        var before = lookWith(Aside);
        foreach (var (name, pixel) in places)
        {
            var now = lookWith(pixel);
            if (now.SequenceEqual(before)) continue;
            // Much changes by itself.
            var after = lookWith(Aside);
            var own = now.Except(before).Except(after).Concat(before.Intersect(after).Except(now)).ToList();
            if (own.Count > 0) yield return $"over {name}: {string.Join(" | ", own)}";
            before = after;
        }
    }

    private static void Lay(Host host, Vector2 mouse)
    {
        Input.InjectMove(mouse);
        Step(host, 2);
    }

    private static void Tremble(Host host, Vector2 mouse)
    {
        foreach (var aside in (float[])[1, 0])
        {
            Step(host, 1);
            Input.InjectMove(mouse + new Vector2(aside, 0));
        }
        Step(host, 2);
    }

    private static void Step(Host host, int frames)
    {
        for (var i = 0; i < frames; i++) host.Step();
    }

    private static bool IsLit(Selectable control) => control.State is ControlState.Hovered or ControlState.Pressed or ControlState.Selected;

    private static string Chosen(Node? node) => $"chosen {node?.Path}";

    /// <summary>What is chosen, what is lit, and all words; numbers count by themselves.</summary>
    private static string[] Look(Node root) =>
    [
        Chosen(Focus.Selected),
        .. from control in root.GetAllInChildren<Selectable>() where IsLit(control) select $"lit {control.Node.Path}",
        .. from label in root.GetAllInChildren<Label>() where !label.Text.Any(char.IsDigit) select label.Text,
    ];
}
