using Engine;
using Game;
using Game.UI;
using Xunit;

namespace Workbench.Tests;

/// <summary>Somebody with a pad, who believes what the screen says.</summary>
public sealed class SignsTests
{
    /// <summary>Nobody waits there for the answer, or the scene has a hand of its own, or all is too dear and the sign only shows which offer is chosen.</summary>
    private static readonly string[] Unheard = ["victory", "victory-film", "defeat", "presents", "difficulty", "celebration", "explained", "tooltip", "tutorials", "descent-figures"];

    private static readonly Dictionary<GamepadInputManager.ButtonType, PadButton> Buttons = new()
    {
        [GamepadInputManager.ButtonType.Confirm] = PadButton.South,
        [GamepadInputManager.ButtonType.Cancel] = PadButton.East,
        [GamepadInputManager.ButtonType.Switch] = PadButton.North,
        [GamepadInputManager.ButtonType.Consume] = PadButton.West,
        [GamepadInputManager.ButtonType.LeftBumper] = PadButton.LeftShoulder,
        [GamepadInputManager.ButtonType.RightBumper] = PadButton.RightShoulder,
    };

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_button_whose_sign_is_shown_does_something(bool phone)
    {
        var silent = Stage.TestScenes.Keys.Except(Unheard).SelectMany(scene => Silent(scene, phone, [], Visit(scene, phone, []))).ToList();
        Assert.True(silent.Count == 0, string.Join("\n", silent));
    }

    [Theory]
    [InlineData("first-turn", PadButton.North, PadButton.South)]
    [InlineData("first-turn", PadButton.North, PadButton.Start, PadButton.East)]
    [InlineData("versus-hand", PadButton.North, PadButton.LeftShoulder)]
    [InlineData("versus-hand", PadButton.LeftShoulder, PadButton.North)]
    [InlineData("versus-hand", PadButton.LeftShoulder, PadButton.South)]
    [InlineData("versus-hand", PadButton.North, PadButton.Right, PadButton.South, PadButton.South)]
    [InlineData("ascension-deck", PadButton.South, PadButton.Right, PadButton.South)]
    [InlineData("card-shop", PadButton.Right)]
    public void So_it_does_after_some_presses_and_no_other_leads_away_from_a_page(string scene, params PadButton[] way)
    {
        var here = Visit(scene, phone: false, way);
        Assert.Empty(Silent(scene, phone: false, way, here));
        if (!here.IsPage) return;
        var others = Buttons.Values.Except([PadButton.South, PadButton.East, .. here.Signs.ConvertAll(sign => sign.Button)]);
        Assert.DoesNotContain(others, button => !Visit(scene, phone: false, way, button).Sight.SetEquals(here.Sight));
    }

    private static IEnumerable<string> Silent(string scene, bool phone, PadButton[] way, Moment here) =>
        from sign in here.Signs.DistinctBy(sign => sign.Button)
        let then = Visit(scene, phone, way, sign.Button)
        where then.Missed || then.Sight.SetEquals(here.Sight)
        select $"{scene}: {sign.Button} on {sign.Place}";

    /// <param name="Sight">What there is to see a second later.</param>
    /// <param name="Missed">The control with the sign has heard nothing, and still waits with it: the press did something else.</param>
    private sealed record Moment(List<(PadButton Button, string Place)> Signs, bool IsPage, HashSet<string> Sight, bool Missed);

    /// <summary>Five seconds into a scene, and at the end of a way through it.</summary>
    private static Moment Visit(string scene, bool phone, PadButton[] way, PadButton? pressed = null)
    {
        var data = Directory.CreateTempSubdirectory("velmora-signs");
        try
        {
            using var stage = Stage.Open(new Arguments(["--data", data.FullName, .. phone ? ["--phone"] : Array.Empty<string>()]), View.None);
            void Wait(double seconds) => stage.Host.StepUntil(() => false, seconds);
            stage.Load(scene);
            Input.InjectPad(PadButton.LeftStick);
            for (var frame = 0; frame < 60; frame++) stage.Host.Step(1 / 12f);
            // Some scenes have a mouse of their own.
            Input.InjectPad(PadButton.LeftStick);
            stage.Host.Step();
            foreach (var button in way)
            {
                Input.InjectPad(button);
                Wait(0.6);
            }
            // What has only just appeared does not answer yet.
            var before = Signs();
            Wait(0.6);
            var (signs, isPage) = (Signs().Intersect(before).ToList(), MenuPage.IsInUse);
            var named = Shown().FindAll(sign => Buttons[sign.buttonType] == pressed && sign.Node.GetInParents<Button>() != null);
            var heard = named.Count == 0;
            foreach (var sign in named) sign.Node.GetInParents<Button>()!.Clicked += () => heard = true;
            if (pressed is { } last) Input.InjectPad(last);
            Wait(1);
            return new Moment(signs, isPage, Sight(), !heard && named.Intersect(Shown()).Any());
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    private static List<ControllerGlyph> Shown() =>
        Scenes.FindAll<ControllerGlyph>().FindAll(sign => sign.Get<Image>() is { Enabled: true } || sign.Get<SpriteDrawing>() is { Enabled: true });

    private static List<(PadButton Button, string Place)> Signs() => Shown().ConvertAll(sign => (Buttons[sign.buttonType], sign.Node.Parent!.Path));

    private static HashSet<string> Sight() =>
    [
        Scenes.Name, $"{Focus.Selected?.Path}", $"{FocusManager.Instance!.GetActiveContext()?.GetFocusedElement()}", $"{GameController.instance?.HoldsPiece} {GameController.instance?.CardInPlay}",
        .. Scenes.FindAll<Label>().Select(label => $"{label.Node.Path} {label.Text}"),
        .. Scenes.FindAll<Selectable>().Select(control => $"{control.Node.Path} {control.CanBeUsed}"),
    ];
}
