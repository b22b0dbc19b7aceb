using System.Numerics;

namespace Engine;

/// <summary>
/// The mouse and the fingers: where they are, what they are over, and what they tell the components there. The interface is hit
/// before the world; there, the topmost drawing is.
/// </summary>
public static class Pointer
{
    private static readonly Hand Mouse = new(-1);
    private static readonly List<Hand> Fingers = [];

    /// <summary>In window pixels from the top left; far outside while the mouse is elsewhere, or the finger lifted that stood for it.</summary>
    public static Vector2 Position => Mouse.Event.Position;

    /// <summary>Where it was seen last, wherever it has gone since.</summary>
    public static Vector2 LastPosition => Mouse.LastPosition;

    /// <summary>A button of the mouse is down, or a finger.</summary>
    public static bool IsDown => Mouse.Holds || Fingers.Exists(static finger => !finger.IsFree);

    /// <summary>What the mouse is over, in the interface or the world.</summary>
    public static Node? Over => Mouse.Event.Over;

    /// <summary>Whether the interface lies under the mouse.</summary>
    public static bool IsOverInterface => Mouse.IsOverInterface;

    /// <summary>The object layers of the world that can be hit; the interface is hit in any case.</summary>
    public static uint WorldMask { get; set; } = Layers.All;

    /// <summary>Whether the arrow, or the picture in its place, is shown.</summary>
    public static bool Visible
    {
        get => Display.ShowsPointer;
        set => Display.ShowsPointer = value;
    }

    /// <summary>The mouse's picture, shown at the size of the art's pixels; null is the system's arrow.</summary>
    public static Sprite? Cursor
    {
        get;
        set
        {
            field = value;
            ShowCursor();
        }
    }

    /// <summary>The pixel of <see cref="Cursor"/> that points, from its top left.</summary>
    public static Vector2 CursorHotSpot
    {
        get;
        set
        {
            field = value;
            ShowCursor();
        }
    }

    /// <summary>Again after the window's size changed, since the art's pixels may have another size then.</summary>
    internal static void ShowCursor()
    {
        var scale = Math.Max(1, (int)MathF.Round(Graphics.PixelScale * Graphics.ShownSize.X / Graphics.WindowSize.X));
        var picture = Cursor?.Texture.Source?.Cut(Cursor.X, Cursor.Y, Cursor.Width, Cursor.Height).Enlarge(scale);
        Display.SetPointer(picture, (int)CursorHotSpot.X * scale, (int)CursorHotSpot.Y * scale);
    }

    /// <summary>What lies at a place of the window: the topmost graphic that takes hits, else the topmost box in the world.</summary>
    public static Node? At(Vector2 pixel) => InterfaceAt(pixel)?.Node ?? BoxArea.At(pixel)?.Node;

    /// <summary>The topmost graphic there that takes hits.</summary>
    public static Graphic? InterfaceAt(Vector2 pixel) => Hits.At(pixel);

    /// <summary>Window pixels that a finger may slip before it drags.</summary>
    public static float FingerSlip { get; set; } = UsualSlip;

    private const float UsualSlip = 24;

    /// <summary>Nobody holds the mouse. Wherever it lies, it is over nothing, until a hand moves it or presses.</summary>
    public static bool Rests => Mouse.Rests;

    /// <summary>For whoever hears from another device. A mouse that holds something goes on.</summary>
    public static void Rest() => Mouse.Rest();

    internal static void Moved(Vector2 pixel) => Mouse.Move(pixel);

    /// <summary>It went out of the window, or the window moved under it. Where it is will be told when it moves.</summary>
    internal static void Left() => Mouse.Leave();

    /// <summary>Whether anything there takes the press.</summary>
    internal static bool Pressed(Vector2 pixel, PointerButton button)
    {
        Mouse.Wake();
        Mouse.Move(pixel);
        return Mouse.Press(button);
    }

    internal static void Released(Vector2 pixel, PointerButton button)
    {
        Mouse.Move(pixel);
        Mouse.Release(button);
    }

    internal static bool Scrolled(Vector2 notches)
    {
        Mouse.Wake();
        Mouse.Look(everyFrame: false);
        return Mouse.Scroll(notches);
    }

    /// <summary>For a wheel whose mouse is nowhere: it turns over a place and leaves nothing lit there.</summary>
    internal static bool ScrolledAt(Vector2 pixel, Vector2 notches)
    {
        Mouse.Wake();
        Mouse.Move(pixel);
        var taken = Mouse.Scroll(notches);
        Mouse.Leave();
        return taken;
    }

    internal static void Touched(in InputEvent happened)
    {
        var finger = Fingers.Find(happened.Device, static (hand, device) => hand.Device == device && !hand.IsFree);
        if (happened.Kind == InputKind.TouchDown)
        {
            finger ??= Fingers.Find(0L, static (hand, _) => hand.IsFree);
            if (finger == null) Fingers.Add(finger = new Hand(Fingers.Count));
            (finger.Device, finger.IsFree) = (happened.Device, false);
            finger.Move(happened.Point);
            // Whoever waits for a click anywhere is content with a touch.
            var press = new InputEvent(InputKind.PointerDown) { Point = happened.Point };
            if (!finger.Press(PointerButton.Left) && !Input.Ask(press)) Input.Leave(press);
            return;
        }
        if (finger == null) return;
        finger.Move(happened.Point);
        if (happened.Kind != InputKind.TouchUp) return;
        finger.Release(PointerButton.Left);
        finger.Leave();
        finger.IsFree = true;
    }

    private static Hand? Find(this List<Hand> hands, long device, Func<Hand, long, bool> fits)
    {
        foreach (var hand in hands)
        {
            if (fits(hand, device)) return hand;
        }
        return null;
    }

    /// <summary>Looks again at what lies under the pointers after things have moved, come or gone.</summary>
    internal static void Follow()
    {
        Mouse.Look(everyFrame: true);
        foreach (var finger in Fingers)
        {
            if (!finger.IsFree) finger.Look(everyFrame: true);
        }
    }

    /// <summary>The window lost the player's attention: presses end without a click, and whoever comes back takes the mouse anew.</summary>
    internal static void LetGo()
    {
        Mouse.LetGo();
        Mouse.Rest();
        Mouse.Leave();
        foreach (var finger in Fingers)
        {
            if (finger.IsFree) continue;
            finger.LetGo();
            finger.Leave();
            finger.IsFree = true;
        }
    }

    internal static void Reset()
    {
        Mouse.Reset();
        Fingers.Clear();
        (WorldMask, Visible, Cursor, CursorHotSpot, FingerSlip) = (Layers.All, true, null, default, UsualSlip);
    }
}
