using System.Numerics;
using Engine;
using Game;
using Game.UI;
using Slider = Engine.Slider;

namespace Workbench;

/// <summary>Somebody who knows one device only, and changes every row of the settings with it. What they cannot do is an exception.</summary>
internal sealed class SettingsVisitor(SettingsVisitor.Device device)
{
    public enum Device
    {
        Mouse,
        Keys,
        Pad,
    }

    /// <summary>Long enough for a hand, and for the window to follow.</summary>
    private const double Pause = 0.06;

    /// <summary>More presses than the page has controls in a column.</summary>
    private const int FarEnough = 10;

    private static readonly string[] Volumes = [.. Enum.GetNames<VolumeSlider.AudioCategory>()];

    /// <summary>What the player reads, row by row.</summary>
    public static string Shown
    {
        get
        {
            var volumes = Volumes.Select(name => $"{name} {Volume(name).Value:0.00}");
            return string.Join(", ", [
                Shows("Language Dropdown"), $"full screen {Find<Toggle>("Fullscreen").IsOn}", Shows("Resolution"), .. volumes]);
        }
    }

    /// <summary>From the main menu.</summary>
    public async Task Open()
    {
        await Until(() => Scenes.FindAll<Button>().Exists(button => button.Name == "Settings"), "The main menu");
        await Settle();
        await Press(Find<Button>("Settings"));
        await Until(() => Scenes.Find<SettingsUIManager>() != null, "The page");
        var window = new Area(0, 0, Graphics.WindowSize.X, Graphics.WindowSize.Y);
        foreach (var control in Scenes.Find<SettingsUIManager>()!.Node.GetAllInChildren<Selectable>())
        {
            var (low, high) = (control.Rect.ToScreen(control.Rect.Area.Min), control.Rect.ToScreen(control.Rect.Area.Max));
            if (!window.Contains(low) || !window.Contains(high)) throw new InvalidOperationException($"{control.Name} lies outside the window of {Graphics.WindowSize}.");
        }
    }

    /// <summary>Every row, to something else than it says.</summary>
    public async Task ChangeAll(int language, float volume)
    {
        await Choose(Find<DropDown>("Language Dropdown"), language);
        if (Localization.CurrentLanguage != Languages.Codes[language]) throw new InvalidOperationException($"{device}: the language is {Localization.CurrentLanguage}.");
        foreach (var name in Volumes) await Slide(Volume(name), volume);
        var full = Find<Toggle>("Fullscreen");
        if (full.IsOn) await Press(full);
        var sizes = Find<DropDown>("Resolution");
        await Choose(sizes, sizes.Options.Count - 1 - (sizes.Value == sizes.Options.Count - 1 ? 1 : 0));
    }

    public async Task Press(string button) => await Press(Find<Button>(button));

    private static T Find<T>(string name) where T : Component =>
        Scenes.FindAll<T>().Find(control => control.Name == name) ?? throw new InvalidOperationException($"There is no {name}.");

    private static string Shows(string list) => Find<DropDown>(list).Caption!.Text;

    private static Slider Volume(string category) => Find<VolumeSlider>($"{category} Volume").Node.GetInChildren<Slider>()!;

    private async Task Press(Selectable control)
    {
        if (!control.CanBeUsed) throw new InvalidOperationException($"{device}: {control.Name} is dark.");
        // They look before they press what can't be taken back.
        for (var i = 0; i < 10 && control is Button { IsFinal: true }; i++) await Rest();
        if (device == Device.Mouse)
        {
            Input.InjectClick(MiddleOf(control.Rect));
            await Rest();
            return;
        }
        await Reach(control);
        await Confirm();
    }

    private async Task Choose(DropDown list, int option)
    {
        var wanted = list.Options[option];
        await Press(list);
        if (!list.IsExpanded) throw new InvalidOperationException($"{device}: {list.Name} does not open.");
        var row = list.List!.Content.Node.Children[option].Get<Toggle>()!;
        if (device == Device.Mouse)
        {
            bool IsSeen() => list.List!.Viewport.ContainsScreen(MiddleOf(row.Rect));
            for (var i = 0; i < 40 && !IsSeen(); i++)
            {
                Input.InjectMove(MiddleOf(list.List!.Viewport));
                Input.InjectWheel(i < 20 ? -1 : 1);
                await Rest();
            }
            Input.InjectClick(MiddleOf(row.Rect));
            await Rest();
        }
        else
        {
            for (var i = 0; i < list.Options.Count && Focus.Selected != row.Node; i++) await Go(list.Value < option ? Direction.Down : Direction.Up);
            if (Focus.Selected != row.Node) throw new InvalidOperationException($"{device}: {wanted} cannot be reached.");
            await Confirm();
        }
        if (list.IsExpanded || Shows(list.Name) != wanted) throw new InvalidOperationException($"{device}: {list.Name} shows {Shows(list.Name)} instead of {wanted}.");
    }

    private async Task Slide(Slider slider, float value)
    {
        if (device == Device.Mouse)
        {
            var track = slider.Handle!.Node.Parent!.Rect!;
            var target = track.ToScreen(new Vector2(track.Area.X + value * track.Width, track.Area.Center.Y));
            Input.InjectMove(MiddleOf(slider.Handle));
            Input.InjectDown(MiddleOf(slider.Handle));
            await Rest();
            Input.InjectMove(target);
            await Rest();
            Input.InjectUp(target);
            await Rest();
        }
        else
        {
            await Reach(slider);
            for (var i = 0; i < FarEnough && MathF.Abs(slider.Value - value) > 0.05f; i++) await Go(slider.Value > value ? Direction.Left : Direction.Right);
        }
        if (MathF.Abs(slider.Value - value) > 0.05f) throw new InvalidOperationException($"{device}: {slider.Node.Parent!.Name} stays at {slider.Value:0.00}.");
    }

    /// <summary>Down to the buttons, along them, and up: whoever goes sideways on a slider moves it.</summary>
    private async Task Reach(Selectable control)
    {
        foreach (var direction in (Direction[])[Direction.Up, Direction.Down, Direction.Left, Direction.Up, Direction.Down, Direction.Right, Direction.Up])
        {
            Node? before = null;
            while (Focus.Selected != control.Node && Focus.Selected != before)
            {
                before = Focus.Selected;
                await Go(direction);
            }
        }
        if (Focus.Selected != control.Node) throw new InvalidOperationException($"{device}: {control.Name} cannot be reached; {Focus.Selected?.Name ?? "nothing"} is chosen.");
    }

    private Task Confirm() => Tap(Key.Enter, PadButton.South);

    private Task Go(Direction direction) => direction switch
    {
        Direction.Up => Tap(Key.Up, PadButton.Up),
        Direction.Down => Tap(Key.Down, PadButton.Down),
        Direction.Left => Tap(Key.Left, PadButton.Left),
        _ => Tap(Key.Right, PadButton.Right),
    };

    private async Task Tap(Key key, PadButton button)
    {
        if (device == Device.Keys)
        {
            Input.InjectKey(key);
        }
        else
        {
            Input.Inject(new InputEvent(InputKind.PadDown) { PadButton = button });
            await Rest();
            Input.Inject(new InputEvent(InputKind.PadUp) { PadButton = button });
        }
        await Rest();
    }

    private static Vector2 MiddleOf(Rect rect) => rect.ToScreen(rect.Area.Center);

    private static async Task Rest()
    {
        await Wait.Seconds(Pause, clock: Clocks.Real);
        await Wait.NextFrame();
    }

    /// <summary>Nobody clicks into a window that is still changing its size.</summary>
    private static async Task Settle()
    {
        Vector2 size;
        do
        {
            size = Graphics.WindowSize;
            await Wait.Seconds(0.3, clock: Clocks.Real);
        }
        while (size != Graphics.WindowSize);
    }

    private static async Task Until(Func<bool> condition, string what)
    {
        var end = Clocks.Real.Seconds + 20;
        while (!condition())
        {
            if (Clocks.Real.Seconds > end) throw new TimeoutException($"{what} never came.");
            await Wait.NextFrame();
        }
        await Rest();
    }
}
