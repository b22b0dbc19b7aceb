/*
 * Feeds pad, stick, key and pointer input into small node trees and checks which node ends up
 * selected and what it did with the press. A test builds its nodes, steps the host first where
 * places on screen matter, injects input and steps again before it reads the outcome. Selection is
 * read from the static Focus and input goes in through the static Input, so the only field the
 * tests need is the host. xUnit creates the class anew for each test, which gives each one its own
 * host, disposed when the test ends.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class FocusTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Gives each button a frame of its own, so that a later press in the sequence acts on what an
    /// earlier one selected or opened. Returns the name of the node selected after the last frame,
    /// or "nothing" when there is no selection.
    /// </summary>
    private string Press(params PadButton[] buttons)
    {
        foreach (var button in buttons)
        {
            Input.InjectPad(button);
            _host.Step();
        }
        return Focus.Selected?.Name ?? "nothing";
    }

    [Fact]
    public void A_pad_walks_a_settings_page()
    {
        var canvas = new Node("canvas").Add(new Canvas()).Node;
        var view = new Node("list", canvas).Add<ScrollView>();
        view.Rect.Top(100, 100, 400, 200);
        var column = view.Content.Node;
        // Eight rows of 40 with seven gaps of 10 make 390 units in a window of 200, so the last
        // rows start out of sight and have to be scrolled in.
        column.Add(new Column { Spacing = 10, ExpandsWidth = true });
        column.Add(new Fitter { Height = Fit.Preferred });
        T Row<T>(string name) where T : Component, new()
        {
            var node = new Node(name, column);
            node.Add(new Image());
            node.Add(new LayoutElement { PreferredHeight = 40 });
            return node.Add<T>();
        }
        var languages = Row<DropDown>("languages");
        languages.SetOptions(["English", "Deutsch", "Türkçe"]);
        var volume = Row<Slider>("volume");
        for (var i = 0; i < 6; i++) Row<Toggle>($"toggle {i}");
        var leave = new Node("leave", canvas);
        leave.Add(new Image()).Rect.Top(200, 340, 100, 40);
        leave.Add<Button>();
        _host.Step();

        Assert.Equal("languages", Press(PadButton.Down));
        // South opens the options and Down goes from item 0 to item 1. The South that follows
        // takes the item, closes the options and hands the selection back to the drop-down.
        Assert.Equal("Item 1", Press(PadButton.South, PadButton.Down));
        Assert.True(languages.IsExpanded);
        Assert.Equal("languages", Press(PadButton.South));
        Assert.Equal((1, false), (languages.Value, languages.IsExpanded));
        // East closes the options without taking the one that Down had reached, so the value stays
        // at 1.
        Assert.Equal("languages", Press(PadButton.South, PadButton.Down, PadButton.East));
        Assert.Equal((1, false), (languages.Value, languages.IsExpanded));

        // Three steps to the right and one to the left leave two, each a tenth of the slider's
        // range: 0.2.
        Assert.Equal("volume", Press(PadButton.Down, PadButton.Right, PadButton.Right, PadButton.Right, PadButton.Left));
        Assert.Equal(0.2f, volume.Value, 0.001f);

        Assert.Equal("toggle 5", Press(PadButton.Down, PadButton.Down, PadButton.Down, PadButton.Down, PadButton.Down, PadButton.Down));
        // A vertical position of 0 is the lower end of the list, so selecting the last toggle has
        // scrolled it all the way down.
        Assert.Equal(0, view.Position.Y, 0.01f);
        Press(PadButton.South);
        Assert.True(Focus.Selected!.Get<Toggle>()!.IsOn);
        // The list ends at 100 + 200 = 300 and this button starts at 340, so Down leads out of the
        // list once no row is left.
        Assert.Equal("leave", Press(PadButton.Down));
    }

    [Fact]
    public void A_held_stick_steps_on_after_a_pause()
    {
        var canvas = new Node("canvas").Add(new Canvas()).Node;
        for (var i = 0; i < 5; i++)
        {
            var node = new Node($"{i}", canvas);
            node.Add(new Image()).Rect.Top(100, 60 * i, 100, 40);
            node.Add<Button>();
        }
        _host.Step();
        Focus.Select(canvas.Find("0"));
        // One event is enough to hold the stick, as the value stands until another event changes
        // it. A negative Y moves the selection down.
        Input.Inject(new InputEvent(InputKind.PadAxis) { PadAxis = PadAxis.LeftY, Value = -0.9f });
        _host.Step();
        Assert.Equal("1", Focus.Selected!.Name);
        // The condition is never true, so this runs for the full 0.3 seconds. The selection must
        // not move on within that pause.
        _host.StepUntil(() => false, 0.3);
        Assert.Equal("1", Focus.Selected.Name);
        // About 0.55 seconds after the first move, two repeats have followed: from "1" over "2" to
        // "3".
        _host.StepUntil(() => false, 0.25);
        Assert.Equal("3", Focus.Selected.Name);
    }

    [Fact]
    public void What_cannot_be_taken_back_lights_up_when_presses_begin_to_count()
    {
        var clicks = 0;
        var node = new Node("button", new Node("canvas").Add(new Canvas()).Node);
        node.Add(new Image());
        var button = node.Add(new Button { IsFinal = true });
        button.Clicked += () => clicks++;
        button.Select();
        // Sends a click on the button's place and an Enter in the same frame, so a button that
        // accepts presses counts two for one call.
        void Press()
        {
            Input.InjectClick(new Vector2(640, 360));
            Input.InjectKey(Key.Enter);
            _host.Step();
        }
        Press();
        Assert.Equal((0, ControlState.Normal), (clicks, button.State));
        // Stops as soon as the state changes, with one second as the limit. The state is the
        // visible sign that presses count from here on, so both of the next ones must arrive.
        _host.StepUntil(() => button.State != ControlState.Normal, 1);
        Press();
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_group_that_is_switched_off_takes_its_controls_out()
    {
        var canvas = new Node("canvas").Add(new Canvas()).Node;
        var page = new Node("page", canvas);
        var group = page.Add(new Group());
        var clicks = 0;
        var node = new Node("button", page);
        node.Add(new Image());
        var button = node.Add<Button>();
        button.Clicked += () => clicks++;
        _host.Step();
        // The button's state follows the group at once, with no step between.
        group.Interactable = false;
        Assert.Equal(ControlState.Disabled, button.State);
        Input.InjectClick(new Vector2(640, 360));
        Input.InjectKey(Key.Enter);
        _host.Step();
        Assert.Equal(0, clicks);
        // Only a click is sent this time, without Enter, so exactly one is expected.
        group.Interactable = true;
        Input.InjectClick(new Vector2(640, 360));
        _host.Step();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Buttons_in_the_world_stay_in_place_and_serve_every_device()
    {
        new Node("Camera").Add<Camera>();
        var clicked = new List<string>();
        for (var i = 0; i < 4; i++)
        {
            var node = new Node($"{i}") { Position2 = new Vector2(i, 1) };
            // Areas of 0.9 at a distance of 1 leave a gap between neighbours. There is no canvas
            // here, so clicks and moves have to find the buttons by their places in the world.
            node.Add(new BoxArea { Size = new Vector2(0.9f) });
            node.Add<Button>().Clicked += () =>
            {
                clicked.Add(node.Name);
                node.Get<Button>()!.Interactable = false;
            };
        }
        _host.Step();
        Input.InjectClick(Camera.Main!.WorldToScreen(new Vector2(1, 1)));
        _host.Step();
        // The one that was clicked can't be used again, and the way goes on from there.
        Assert.Equal("2", Press(PadButton.Right, PadButton.South));
        // From "2" the move passes over "1", which is switched off by now, and reaches "0". Enter
        // comes in the same frame and already acts on the new selection.
        Input.InjectKey(Key.Left);
        Input.InjectKey(Key.Enter);
        _host.Step();
        Assert.Equal(["1", "2", "0"], clicked);
    }

    /// <summary>
    /// Notes submits and moves in the order of their arrival, each followed by a space, which is
    /// why the expected text ends in one.
    /// </summary>
    private sealed class Lever : Component, ISubmit, IMove
    {
        public string Seen { get; private set; } = "";
        public void OnSubmit() => Seen += "submit ";
        public bool OnMove(Direction direction)
        {
            Seen += $"{direction} ";
            return true;
        }
    }

    [Fact]
    public void What_is_selected_hears_keys_without_being_a_control()
    {
        var lever = new Node("lever").Add(new Lever());
        Focus.Select(lever);
        Assert.Equal("lever", Press(PadButton.Up, PadButton.South));
        Assert.Equal("Up submit ", lever.Seen);
    }

    [Fact]
    public void Keys_stay_with_what_is_seen()
    {
        var canvas = new Node("canvas").Add(new Canvas()).Node;
        void Put(string name, Node parent, float x, float y, float width)
        {
            var node = new Node(name, parent);
            node.Add(new Image()).Rect.Top(x, y, width, 40);
            node.Add<Button>();
        }
        var view = new Node("list", canvas).Add<ScrollView>();
        view.Rect.Top(0, 100, 400, 200);
        view.Content.Height = 2000;
        for (var i = 0; i < 40; i++) Put($"row {i}", view.Content.Node, 0, i * 50, 400);
        Put("upper", canvas, 420, 100, 200);
        Put("lower", canvas, 420, 400, 200);
        _host.Step();
        // Shows the lower end: the window covers 1800 to 2000 of the content, and row 36 starts at
        // 36 * 50 = 1800. It is therefore the first row in sight.
        view.Position = Vector2.Zero;

        Assert.Equal("row 36", Press(PadButton.Down));
        Assert.Equal("row 35", Press(PadButton.Up));
        // The one straight below comes before the rows beside, and from the last one nothing leads to rows below the list's window.
        Assert.Equal("lower", Press(PadButton.Right, PadButton.Down));
        // Back at the top, row 7 would lie at 100 + 350 = 450, below "lower" at 400, but the
        // list's window ends at 300. The selection has to stay where it is.
        view.Position = Vector2.UnitY;
        Assert.Equal("lower", Press(PadButton.Down));
    }

    private sealed class Question : Component, ICancel
    {
        public bool OnCancel()
        {
            Node.Destroy();
            return true;
        }
    }

    [Fact]
    public void A_question_covers_the_page_and_is_left_after_a_click_beside_it()
    {
        var page = new Node("page").Add(new Canvas()).Node;
        var behind = new Node("behind", page);
        behind.Add<Image>().Rect.Fill();
        var clicks = 0;
        behind.Add<Button>().Clicked += () => clicks++;
        var question = new Node("question", page);
        question.Add(new Canvas { Order = 1 });
        question.Add<Image>();
        question.Add<Question>();
        new Node("no", question).Add<Button>().Select();
        _host.Step();

        // This click must not reach the button behind, and the Escape after it must still find its
        // way to the question.
        Input.InjectClick(new Vector2(20, 20));
        _host.Step();
        Input.InjectKey(Key.Escape);
        _host.Step();
        Assert.Equal((0, true), (clicks, question.IsGone));
        // The same click counts now, which shows that only the question had kept it away.
        Input.InjectClick(new Vector2(20, 20));
        _host.Step();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_slider_takes_its_limits_in_any_order()
    {
        // Initializers run in the order written, so the value arrives before its limits. It must
        // not be cut to the limits that hold at that moment; rounding then gives 1250.
        var slider = new Node("slider").Add(new Slider { Value = 1250.4f, Maximum = 1300, Minimum = 1000, WholeNumbers = true });
        Assert.Equal(1250, slider.Value);
        slider = new Node("slider").Add(new Slider { Value = 5000, Maximum = 1300 });
        Assert.Equal(1300, slider.Value);
    }

    [Fact]
    public void A_control_that_can_no_longer_be_used_holds_nobody()
    {
        var canvas = new Node("canvas").Add(new Canvas()).Node;
        Button Add(string name, float x)
        {
            var node = new Node(name, canvas);
            node.Add(new Image()).Rect.Top(x, 100, 100, 40);
            return node.Add<Button>();
        }
        Add("left", 100);
        var right = Add("right", 300);
        _host.Step();
        Focus.Select(right);
        // Nothing lies to the right of this button, so the selection can reach "left" only because
        // the unusable button no longer serves as the starting point.
        right.Interactable = false;
        Assert.Equal("left", Press(PadButton.Right));
    }
}
