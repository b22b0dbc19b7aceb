using System.Numerics;
using Engine;
using Game;
using Game.Menu;
using Workbench.Commands;
using Xunit;

namespace Workbench.Tests;

/// <summary>Whoever turns the window upright and back finds every page as if it had never been turned.</summary>
public sealed class TurnedWindowTests
{
    /// <summary>What floats or follows the pointer may be on its way.</summary>
    private const float Slack = 12;

    /// <summary>An altar that the window has left becomes a screen and stays one.</summary>
    private static readonly string[] Altars = ["shrine", "shrine-scroll", "shrine-refusal", "tutorial-shrine"];

    /// <summary>Their pointer rests where something else lies meanwhile.</summary>
    private static readonly string[] Pointing =
        ["tooltip", "pills", "held", "touched-piece", "touched-signs", "touched-card", "newcomer-cards", "ascension-cards", "ascension-first"];

    /// <summary>Where somebody stands.</summary>
    private readonly record struct Look(Vector2 From, Vector2 To, string Text)
    {
        public bool Resembles(Look other) => Text == other.Text && Vector2.Distance(From, other.From) < Slack && Vector2.Distance(To, other.To) < Slack;
    }

    private static readonly (int Width, int Height) Wide = (1280, 720), Upright = (390, 844), Lying = (844, 390);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_window_that_was_upright_looks_as_ever(bool fromTheStart) =>
        Compare(Stage.TestScenes.Keys, phone: false, [Wide, Wide, Wide], [fromTheStart ? Upright : Wide, Upright, Wide]);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void So_does_a_phone_that_is_turned(bool onItsSide)
    {
        var (before, after) = onItsSide ? (Upright, Lying) : (Lying, Upright);
        Compare(PhoneCommand.Screens.Select(screen => screen.Scene), phone: true, [after, after, after], [before, before, after]);
    }

    [Theory]
    [InlineData("finale")]
    [InlineData("story-options")]
    [InlineData("card-shop")]
    [InlineData("versus")]
    public void So_does_a_page_that_is_turned_behind_the_pause_menu(string scene) =>
        Compare([scene], phone: false, [Wide, Wide, Upright], [Wide, Upright, Upright], paused: true);

    [Theory]
    [InlineData(844, 390, 390, 844)]
    [InlineData(390, 844, 844, 390)]
    public void The_menu_behind_another_page_turns_with_the_phone(int width, int height, int turnedWidth, int turnedHeight)
    {
        using var stage = Stage.Open(new Arguments(["--phone", "--data", Directory.CreateTempSubdirectory("velmora-turned").FullName]), View.None);
        Display.Resize(width, height);
        stage.Load(MainMenuScene.Name);
        stage.Host.StepUntil(() => false, 0.5);
        var menu = Scenes.Find<MainMenu>()!;
        menu.ShowModes();
        Display.Resize(turnedWidth, turnedHeight);
        stage.Host.StepUntil(() => false, 0.2);
        menu.ShowHome();
        stage.Host.StepUntil(() => false, 0.2);
        var window = new Area(0, 0, turnedWidth, turnedHeight);
        Assert.All(Scenes.FindAll<Button>().FindAll(button => button.Node.ActiveInTree), button =>
        {
            Assert.True(window.Contains(button.Rect.ToScreen(button.Rect.Area.Min)), button.Name);
            Assert.True(window.Contains(button.Rect.ToScreen(button.Rect.Area.Max)), button.Name);
        });
    }

    /// <summary>Each window has three sizes: while the page opens, for a while after that, and at last.</summary>
    private static void Compare(IEnumerable<string> scenes, bool phone, (int Width, int Height)[] still, (int Width, int Height)[] turning, bool paused = false)
    {
        var differences = new List<string>();
        foreach (var scene in scenes.Except(Altars).Except(Pointing))
        {
            var (usual, turned) = (See(scene, phone, still, paused), See(scene, phone, turning, paused));
            foreach (var path in usual.Keys.Union(turned.Keys))
            {
                if (!usual.TryGetValue(path, out var before)) differences.Add($"{scene}{path} came with the turn");
                else if (!turned.TryGetValue(path, out var after)) differences.Add($"{scene}{path} is gone");
                else if (!before.Resembles(after)) differences.Add($"{scene}{path}: {before}, then {after}");
            }
        }
        Assert.True(differences.Count == 0, string.Join("\n", differences));
    }

    private static Dictionary<string, Look> See(string scene, bool phone, (int Width, int Height)[] sizes, bool paused)
    {
        var data = Directory.CreateTempSubdirectory("velmora-turned");
        var seen = new Dictionary<string, Look>();
        using (var stage = Stage.Open(new Arguments(phone ? ["--phone", "--lang", "de", "--data", data.FullName] : ["--data", data.FullName]), View.None))
        {
            Display.Resize(sizes[0].Width, sizes[0].Height);
            stage.Load(scene);
            for (var frame = 0; frame < 60; frame++) stage.Host.Step(1 / 12f);
            void SwitchPause()
            {
                if (!paused) return;
                Input.InjectKey(Key.Escape);
                stage.Host.Step();
                stage.Host.Step();
            }
            SwitchPause();
            Display.Resize(sizes[1].Width, sizes[1].Height);
            for (var frame = 0; frame < 30; frame++) stage.Host.Step(1 / 30f);
            SwitchPause();
            Display.Resize(sizes[2].Width, sizes[2].Height);
            for (var frame = 0; frame < 60; frame++) stage.Host.Step(1 / 30f);
            Collect(Scenes.Current, "", seen);
            Collect(Scenes.Persistent, "", seen);
        }
        data.Delete(recursive: true);
        return seen;
    }

    /// <summary>What lies on canvases; in the world many things wander.</summary>
    private static void Collect(Node node, string path, Dictionary<string, Look> seen)
    {
        if (!node.Active || node.IsGone || node.Get<Group>() is { Opacity: < 0.05f }) return;
        path += "/" + node.Name;
        if (node.Rect is { } rect)
        {
            var name = path;
            for (var i = 2; seen.ContainsKey(name); i++) name = $"{path} {i}";
            var text = node.Get<Label>() is { } label ? $"'{label.Text}' in {label.LineCount} lines of {(label.Font == Font.Heading ? "heading" : "text")} letters at {label.DrawnSize}" : "";
            seen[name] = new Look(rect.ToScreen(rect.Area.Min), rect.ToScreen(rect.Area.Max), text);
        }
        foreach (var child in node.Children) Collect(child, path, seen);
    }
}
