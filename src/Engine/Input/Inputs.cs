namespace Engine;

/// <summary>Hands the frame's events to whoever wants them: the interface, listeners, the selected control, or nobody.</summary>
internal static class Inputs
{
    private static readonly Queue<InputEvent> Posted = new();

    /// <summary>Takes what the window saw, or what a test injects; it is handed out in the next frame.</summary>
    public static void Post(in InputEvent happened)
    {
        lock (Posted) Posted.Enqueue(happened);
    }

    public static void Dispatch()
    {
        Input.BeginFrame();
        while (Next(out var happened))
        {
            if (Input.MouseIsFinger ? !Input.AsFinger(ref happened) : Input.FingerIsMouse && !Input.AsMouse(ref happened)) continue;
            Input.Remember(happened);
            try
            {
                Route(happened);
            }
            catch (Exception error)
            {
                Log.Error(error, $"Handling {happened.Kind} failed");
            }
        }
        Focus.RepeatPad();
    }

    private static bool Next(out InputEvent happened)
    {
        lock (Posted) return Posted.TryDequeue(out happened);
    }

    private static void Route(in InputEvent happened)
    {
        Input.Tell(happened);
        switch (happened.Kind)
        {
            case InputKind.Quit:
                Host.Quit();
                break;
            case InputKind.PointerMove:
                Pointer.Moved(happened.Point);
                break;
            case InputKind.PointerDown:
                if (!Pointer.Pressed(happened.Point, happened.Button) && !Input.Ask(happened)) Input.Leave(happened);
                break;
            case InputKind.PointerUp:
                Pointer.Released(happened.Point, happened.Button);
                break;
            case InputKind.PointerLeave:
                Pointer.Left();
                break;
            case InputKind.Wheel:
                if (!(Input.MouseIsFinger ? Pointer.ScrolledAt(Input.MousePlace, happened.Point) : Pointer.Scrolled(happened.Point))) Input.Ask(happened);
                break;
            case InputKind.TouchDown or InputKind.TouchMove or InputKind.TouchUp:
                Pointer.Touched(happened);
                break;
            case InputKind.KeyDown when happened.Repeat:
                Focus.Key(happened.Key, repeated: true);
                break;
            case InputKind.KeyDown:
                if (!Input.Ask(happened) && !Focus.Key(happened.Key, repeated: false)) Input.Leave(happened);
                break;
            case InputKind.PadDown:
                if (!Input.Ask(happened) && !Focus.Pad(happened.PadButton)) Input.Leave(happened);
                break;
            case InputKind.Text:
                Input.Ask(happened);
                break;
            case InputKind.FocusLost:
                Pointer.LetGo();
                break;
            case InputKind.Resized:
                Pointer.ShowCursor();
                Pointer.Left();
                break;
        }
    }

    public static void Reset()
    {
        lock (Posted) Posted.Clear();
        Input.Reset();
    }
}
