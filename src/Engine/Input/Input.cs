using System.Numerics;

namespace Engine;

/// <summary>
/// What the player does. It comes as events, so that no quick press is lost, and every press has one consumer: the interface under
/// the pointer, or else the topmost listener that wants it, or else the selected control, or else the first to <see cref="Take(Key)"/>.
/// </summary>
public static partial class Input
{
    private static readonly List<Listener> Listeners = [];
    private static readonly List<InputEvent> Left = [];
    private static readonly HashSet<Key> Keys = [];
    private static readonly HashSet<PointerButton> Buttons = [];

    private readonly record struct Listener(Component Owner, Func<InputEvent, bool> Wants, int Order);

    /// <summary>Sees everything before it is handed out, and can keep nothing: for telling the mouse's player from the pad's.</summary>
    public static event Action<InputEvent>? Happened;

    /// <summary>
    /// Hears the presses of keys and pads, typed text, and the pointer's presses where nothing takes them, while its owner runs.
    /// Higher orders are asked first, then those that came last. Whoever answers true has the press for itself.
    /// </summary>
    public static void Listen(Component owner, Func<InputEvent, bool> wants, int order = 0)
    {
        Listeners.RemoveAll(listener => listener.Owner.IsGone);
        var at = Listeners.Count;
        while (at > 0 && Listeners[at - 1].Order > order) at--;
        Listeners.Insert(at, new Listener(owner, wants, order));
    }

    /// <summary>Whether this went down in this frame and nobody has had it yet. Whoever asks first has it.</summary>
    public static bool Take(Key key) => Take(new InputEvent(InputKind.KeyDown) { Key = key });

    public static bool Take(PadButton button) => Take(new InputEvent(InputKind.PadDown) { PadButton = button });

    /// <summary>As above; a press that something under the pointer took is never left over.</summary>
    public static bool Take(PointerButton button) => Take(new InputEvent(InputKind.PointerDown) { Button = button });

    /// <summary>Whether anything at all went down in this frame that nobody has had; takes all of it.</summary>
    public static bool TakeAny()
    {
        var any = Left.Count > 0;
        Left.Clear();
        return any;
    }

    private static bool Take(in InputEvent wanted)
    {
        for (var i = 0; i < Left.Count; i++)
        {
            var left = Left[i];
            if (left.Kind != wanted.Kind || left.Key != wanted.Key || left.PadButton != wanted.PadButton || left.Button != wanted.Button) continue;
            Left.RemoveAt(i);
            return true;
        }
        return false;
    }

    public static bool IsHeld(Key key) => Keys.Contains(key);

    public static bool IsHeld(PointerButton button) => Buttons.Contains(button);

    internal static void BeginFrame()
    {
        Left.Clear();
        AgeTouches();
    }

    internal static void Leave(in InputEvent happened) => Left.Add(happened);

    internal static bool Ask(in InputEvent happened)
    {
        for (var i = Listeners.Count - 1; i >= 0; i--)
        {
            // A listener may end others, or bring new ones.
            if (i >= Listeners.Count) continue;
            var listener = Listeners[i];
            if (!listener.Owner.IsRunning || listener.Owner.IsGone) continue;
            try
            {
                if (listener.Wants(happened)) return true;
            }
            catch (Exception error)
            {
                Log.Error(error, $"{listener.Owner} failed on {happened.Kind}");
            }
        }
        return false;
    }

    internal static void Tell(in InputEvent happened) => Happened?.Invoke(happened);

    internal static void Remember(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.KeyDown: Keys.Add(happened.Key); break;
            case InputKind.KeyUp: Keys.Remove(happened.Key); break;
            case InputKind.PointerDown: Buttons.Add(happened.Button); break;
            case InputKind.PointerUp: Buttons.Remove(happened.Button); break;
            case InputKind.FocusLost:
                // Whatever is let go now is never heard of.
                Keys.Clear();
                Buttons.Clear();
                PadButtons.Clear();
                Axes.Clear();
                LiftFingers();
                break;
            default: RememberPad(happened); break;
        }
    }

    internal static void Reset()
    {
        Happened = null;
        Listeners.Clear();
        Left.Clear();
        Keys.Clear();
        Buttons.Clear();
        PadButtons.Clear();
        Axes.Clear();
        Plugged.Clear();
        Fingers.Clear();
        (MouseIsFinger, FingerIsMouse, MousePlace, _mouseFinger) = (false, false, default, null);
    }

    // As if the player did it, in the next frame.

    public static void Inject(in InputEvent happened) => Inputs.Post(happened);

    public static void InjectKey(Key key)
    {
        Inputs.Post(new InputEvent(InputKind.KeyDown) { Key = key });
        Inputs.Post(new InputEvent(InputKind.KeyUp) { Key = key });
    }

    public static void InjectPad(PadButton button)
    {
        Inputs.Post(new InputEvent(InputKind.PadDown) { PadButton = button });
        Inputs.Post(new InputEvent(InputKind.PadUp) { PadButton = button });
    }

    /// <summary>In window pixels from the top left.</summary>
    public static void InjectMove(Vector2 pixel) => Inputs.Post(new InputEvent(InputKind.PointerMove) { Point = pixel });

    public static void InjectDown(Vector2 pixel, PointerButton button = PointerButton.Left) =>
        Inputs.Post(new InputEvent(InputKind.PointerDown) { Point = pixel, Button = button });

    public static void InjectUp(Vector2 pixel, PointerButton button = PointerButton.Left) =>
        Inputs.Post(new InputEvent(InputKind.PointerUp) { Point = pixel, Button = button });

    public static void InjectClick(Vector2 pixel, PointerButton button = PointerButton.Left)
    {
        InjectMove(pixel);
        InjectDown(pixel, button);
        InjectUp(pixel, button);
    }

    /// <summary>In window pixels from the top left.</summary>
    public static void InjectTouch(TouchPhase phase, Vector2 pixel, long finger = 0)
    {
        var kind = phase switch { TouchPhase.Began => InputKind.TouchDown, TouchPhase.Ended => InputKind.TouchUp, _ => InputKind.TouchMove };
        Inputs.Post(new InputEvent(kind) { Point = pixel, Device = finger });
    }

    /// <summary>A finger that comes and goes at once.</summary>
    public static void InjectTap(Vector2 pixel, long finger = 0)
    {
        InjectTouch(TouchPhase.Began, pixel, finger);
        InjectTouch(TouchPhase.Ended, pixel, finger);
    }

    public static void InjectWheel(float notches) => Inputs.Post(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, notches) });
}
