using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Clicks, taps, drags and presses whatever there is, in an order that nobody would think of. It keeps what no press may ever bring about:
/// input that stays locked, a screen that nothing changes any more, a page that is open twice or over a verdict.
/// </summary>
public sealed partial class Monkey : Component
{
    private const int RememberedPresses = 15;

    /// <summary>What ends a battle or the program before much has happened; it is pressed less often than the rest.</summary>
    private static readonly string[] Shunned = ["Exit", "Resign", "Main Menu", "Delete", "Quit"];

    private readonly Queue<InputEvent> _planned = new();
    private readonly Queue<string> _done = new();
    private int _rest;

    public Dice Dice { get; init; } = new(1);

    /// <summary>It wants to get on: it plays moves, and looks for the way out of whatever is open.</summary>
    public bool IsSober { get; set; }

    public int Presses { get; private set; }

    /// <summary>Hears of each press as it is begun.</summary>
    public Action<string>? Pressed { get; init; }

    /// <summary>The last presses, the latest at the end.</summary>
    public string LastPresses => string.Join("; ", _done);

    protected override void OnUpdate()
    {
        Look();
        if (_planned.Count == 0 && --_rest < 0) Press();
        // A quick hand does several things within one frame.
        while (_planned.TryDequeue(out var next))
        {
            if (next.Kind == InputKind.Resized) Display.Resize((int)next.Point.X, (int)next.Point.Y);
            Input.Inject(next);
            if (Dice.Float() > 0.2f) return;
        }
    }

    private void Press()
    {
        // Mostly in haste, at times long enough for something to end.
        _rest = Dice.Float() switch { < 0.6f => 0, < 0.95f => Dice.Int(12), _ => Dice.Int(150) };
        Presses++;
        var what = IsSober ? GetOn() : Dice.Float() switch
        {
            < 0.33f => PressControl(),
            < 0.50f => PlayMove(),
            < 0.60f => PlayCard(),
            < 0.67f => Click("cell", AnyCell(), AnyButton()),
            < 0.73f => Drag("somewhere", AnyPixel(), AnyPixel()),
            < 0.78f => Click("somewhere", AnyPixel(), AnyButton()),
            < 0.88f => PressKey(Dice.Pick(Keys)),
            < 0.95f => PressPad((PadButton)Dice.Int(Enum.GetValues<PadButton>().Length)),
            < 0.97f => PushStick(),
            < 0.98f => Turn(),
            < 0.985f => PlugPad(),
            < 0.992f => Resize(),
            _ => LeaveWindow(),
        };
        _done.Enqueue(what);
        if (_done.Count > RememberedPresses) _done.Dequeue();
        Pressed?.Invoke(what);
    }

    private string GetOn()
    {
        _rest = 15;
        return Dice.Float() switch
        {
            < 0.5f => PlayMove(),
            < 0.9f => PressControl(),
            < 0.95f => Click("the middle", Graphics.WindowSize / 2, PointerButton.Left),
            _ => PressKey(Key.Escape),
        };
    }

    private PointerButton AnyButton() => Dice.Float() < 0.8f ? PointerButton.Left : PointerButton.Right;

    private Vector2 AnyPixel() => new(Dice.Float(0, Graphics.WindowSize.X), Dice.Float(0, Graphics.WindowSize.Y));

    private Vector2 AnyCell() => GameController.instance is { } game && Camera.Main != null ? At(game, new BoardPosition(Dice.Int(8), Dice.Int(8))) : AnyPixel();

    private static Vector2 At(GameController game, BoardPosition cell) => Camera.Main!.WorldToScreen(game.boardRenderer.GetCellCenter(cell));

    private string PressControl()
    {
        var controls = Scenes.FindAll<Selectable>().FindAll(control => control.CanBeUsed);
        if (controls.Count == 0) return Click("somewhere", AnyPixel(), PointerButton.Left);
        var control = Dice.Pick(controls);
        if (Shunned.Contains(control.Name) && Dice.Float() < 0.8f) control = Dice.Pick(controls);
        return Click(control.Name, control.Rect.ToScreen(control.Rect.Area.Center), PointerButton.Left);
    }

    /// <summary>Without some sense battles never end, and nobody sees what comes after them.</summary>
    private string PlayMove()
    {
        if (GameController.instance is not { } game || Camera.Main == null || !game.IsRunningGame()) return PressControl();
        if (game.OfferedFigures is { Count: > 0 } figures) return Click("a target", At(game, Dice.Pick(figures).position), PointerButton.Left);
        if (game.OfferedCells is { Count: > 0 } cells) return Click("a target", At(game, Dice.Pick(cells)), PointerButton.Left);
        if (Interactions.uxLocked || AutoPlayer.ChooseMove(game, Dice) is not { } set) return PressControl();
        var (from, to) = (At(game, set.primaryMove.figure.position), At(game, set.primaryMove.toPosition));
        if (Dice.Float() < 0.7f) return Drag("a move", from, to);
        Click("a piece", from, PointerButton.Left);
        return Click("its goal", to, PointerButton.Left);
    }

    private string PlayCard()
    {
        var cards = Scenes.FindAll<CardRenderer3D>();
        if (cards.Count == 0 || Camera.Main is not { } camera) return PressControl();
        var card = camera.WorldToScreen(Dice.Pick(cards).Node.Position2);
        return Dice.Float() < 0.8f ? Click("a card", card, AnyButton()) : Drag("a card", card, AnyCell());
    }
}
