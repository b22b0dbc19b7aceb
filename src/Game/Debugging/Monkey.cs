using System.Numerics;
using Engine;
using Game.UI;

namespace Game;

/// <summary>
/// Clicks, drags and presses whatever there is, in an order that nobody would think of. It keeps what no press may ever bring about: input
/// that stays locked, a screen that nothing changes any more, a page that is open twice or over a verdict.
/// </summary>
public sealed class Monkey : Component
{
    /// <summary>Seconds of play and presses after which a screen that has not changed never will.</summary>
    private const double LongestLock = 120, Passing = 5;
    private const int PatientPresses = 1500, RememberedPresses = 15;

    private static readonly Key[] Keys = [Key.Escape, Key.Escape, Key.Enter, Key.Space, Key.Tab, Key.Left, Key.Right, Key.Up, Key.Down, Key.Q, Key.E, Key.Shift, Key.Backspace, Key.A];

    private readonly Queue<InputEvent> _planned = new();
    private readonly Queue<string> _done = new();
    private double _freeSince, _singleSince;
    private int _rest, _lastChange;
    private int _lastSight;

    public Dice Dice { get; init; } = new(1);

    public int Presses { get; private set; }

    public List<string> Findings { get; } = [];

    /// <summary>The last presses, the latest at the end.</summary>
    public string LastPresses => string.Join("; ", _done);

    protected override void OnUpdate()
    {
        Look();
        if (_planned.TryDequeue(out var next)) Input.Inject(next);
        else if (--_rest < 0) Press();
    }

    private void Press()
    {
        // Mostly in haste, at times long enough for something to end.
        _rest = Dice.Float() switch { < 0.6f => 0, < 0.95f => Dice.Int(12), _ => Dice.Int(150) };
        Presses++;
        var what = Dice.Float() switch
        {
            < 0.35f => PressControl(),
            < 0.50f => PlayMove(),
            < 0.60f => PlayCard(),
            < 0.68f => Click("cell", AnyCell(), AnyButton()),
            < 0.74f => Drag("somewhere", AnyPixel(), AnyPixel()),
            < 0.80f => Click("somewhere", AnyPixel(), AnyButton()),
            < 0.92f => PressKey(Dice.Pick(Keys)),
            < 0.985f => PressPad((PadButton)Dice.Int(Enum.GetValues<PadButton>().Length)),
            _ => LeaveWindow(),
        };
        _done.Enqueue(what);
        if (_done.Count > RememberedPresses) _done.Dequeue();
    }

    private PointerButton AnyButton() => Dice.Float() < 0.8f ? PointerButton.Left : PointerButton.Right;

    private Vector2 AnyPixel() => new(Dice.Float(0, Graphics.WindowSize.X), Dice.Float(0, Graphics.WindowSize.Y));

    private Vector2 AnyCell() =>
        GameController.instance is { } game && Camera.Main is { } camera ? camera.WorldToScreen(game.boardRenderer.GetCellCenter(Dice.Int(8), Dice.Int(8))) : AnyPixel();

    private string PressControl()
    {
        var controls = Scenes.FindAll<Selectable>().FindAll(control => control.CanBeUsed);
        if (controls.Count == 0) return Click("somewhere", AnyPixel(), PointerButton.Left);
        var control = Dice.Pick(controls);
        return Click(control.Name, control.Rect.ToScreen(control.Rect.Area.Center), PointerButton.Left);
    }

    /// <summary>Without some sense battles never end, and nobody sees what comes after them.</summary>
    private string PlayMove()
    {
        if (GameController.instance is not { } game || !game.IsRunningGame() || Interactions.uxLocked || AutoPlayer.ChooseMove(game, Dice) is not { } set) return PressControl();
        var (from, to) = (game.boardRenderer.GetCellCenter(set.primaryMove.figure.position), game.boardRenderer.GetCellCenter(set.primaryMove.toPosition));
        return Drag("a move", Camera.Main!.WorldToScreen(from), Camera.Main.WorldToScreen(to));
    }

    private string PlayCard()
    {
        var cards = Scenes.FindAll<CardRenderer3D>();
        if (cards.Count == 0 || Camera.Main is not { } camera) return PressControl();
        var card = camera.WorldToScreen(Dice.Pick(cards).Node.Position2);
        return Dice.Float() < 0.8f ? Click("a card", card, AnyButton()) : Drag("a card", card, AnyCell());
    }

    private string Click(string what, Vector2 pixel, PointerButton button)
    {
        Plan(InputKind.PointerMove, pixel, button);
        Plan(InputKind.PointerDown, pixel, button);
        // Now and then it is held for a while.
        for (var i = Dice.Float() < 0.1f ? Dice.Int(60) : 0; i > 0; i--) Plan(InputKind.PointerMove, pixel, button);
        Plan(InputKind.PointerUp, pixel, button);
        return $"{(button == PointerButton.Left ? "click" : "right click")} on {what} at {pixel.X:0},{pixel.Y:0}";
    }

    private string Drag(string what, Vector2 from, Vector2 to)
    {
        Plan(InputKind.PointerMove, from, PointerButton.Left);
        Plan(InputKind.PointerDown, from, PointerButton.Left);
        for (var i = 1; i <= 3; i++) Plan(InputKind.PointerMove, Vector2.Lerp(from, to, i / 3f), PointerButton.Left);
        // Something else may happen while it is in the air.
        if (Dice.Float() < 0.1f) _planned.Enqueue(new InputEvent(InputKind.KeyDown) { Key = Dice.Pick(Keys) });
        Plan(InputKind.PointerUp, to, PointerButton.Left);
        return $"drag of {what} from {from.X:0},{from.Y:0} to {to.X:0},{to.Y:0}";
    }

    private void Plan(InputKind kind, Vector2 pixel, PointerButton button) => _planned.Enqueue(new InputEvent(kind) { Point = pixel, Button = button });

    private string PressKey(Key key)
    {
        _planned.Enqueue(new InputEvent(InputKind.KeyDown) { Key = key });
        _planned.Enqueue(new InputEvent(InputKind.KeyUp) { Key = key });
        return $"key {key}";
    }

    private string PressPad(PadButton button)
    {
        _planned.Enqueue(new InputEvent(InputKind.PadDown) { PadButton = button });
        _planned.Enqueue(new InputEvent(InputKind.PadUp) { PadButton = button });
        return $"pad {button}";
    }

    private string LeaveWindow()
    {
        _planned.Enqueue(new InputEvent(InputKind.FocusLost));
        _planned.Enqueue(new InputEvent(InputKind.FocusGained));
        return "away and back";
    }

    private void Look()
    {
        var now = Clocks.Unscaled.Seconds;
        if (!Interactions.uxLocked) _freeSince = now;
        else if (now - _freeSince > LongestLock && Presses - _lastChange > PatientPresses / 3) Report($"The input stays locked by {Interactions.Holders}");
        if (Clocks.Frame % 30 != 0) return;

        var sight = Sight();
        if (sight != _lastSight) (_lastSight, _lastChange) = (sight, Presses);
        else if (Presses - _lastChange > PatientPresses) Report("No press changes anything any more");

        if (PagesInEachOthersWay() is not { } pages) _singleSince = now;
        else if (now - _singleSince > Passing) Report(pages);
    }

    /// <summary>What a person would say is on the screen.</summary>
    private static int Sight()
    {
        var sight = new HashCode();
        sight.Add(Scenes.Name);
        foreach (var control in Scenes.FindAll<Selectable>()) sight.Add(control.Name);
        if (GameController.instance?.GetGameState() is not { } state) return sight.ToHashCode();
        sight.Add(state.fullMoveNumber);
        sight.Add(state.hand.Count);
        sight.Add(state.mana);
        foreach (var figure in state.figures) sight.Add(figure.position);
        return sight.ToHashCode();
    }

    private static string? PagesInEachOthersWay()
    {
        var pages = Scenes.FindAll<MenuPage>();
        var twice = pages.GroupBy(page => page.Name).FirstOrDefault(group => group.Count() > 1);
        if (twice != null) return $"{twice.Key} is open {twice.Count()} times";
        if (pages.Count(page => page.IsOnTop) > 1) return $"Several pages hold themselves for the topmost: {string.Join(", ", pages.Where(page => page.IsOnTop).Select(page => page.Name))}";
        return GameController.instance is { MenuOpen: true } game && Scenes.Find<GameOverOverlay>() != null ? "The pause menu is open over the verdict" : null;
    }

    private void Report(string what)
    {
        Findings.Add($"{what}; scene {Scenes.Name}");
        (_freeSince, _singleSince, _lastChange) = (double.PositiveInfinity, double.PositiveInfinity, int.MaxValue / 2);
    }
}
