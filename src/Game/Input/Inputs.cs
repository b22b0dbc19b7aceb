using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The player's actions in this frame, whatever device they come from. Each press is had by whoever asks first, so ask only for what
/// you will act on.
/// </summary>
public static class Inputs
{
    private static GamepadInputManager? Devices => GamepadInputManager.Instance;

    public static bool Confirm() => Devices?.Confirm() == true || InputSimulator.Consume("Confirm");

    public static bool Cancel() => Devices?.Cancel() == true || InputSimulator.Consume("Cancel");

    /// <summary>Leaves the page in front. A pad's cancel comes to it through <see cref="FocusManager"/>.</summary>
    public static bool LeavePage() => Input.Take(Key.Escape) || InputSimulator.Consume("Cancel");

    public static bool OpenMenu()
    {
        if (Devices?.Menu() == true) return true;
        // A simulated Cancel that found nothing to cancel is spent here, and opens nothing.
        InputSimulator.Consume("Cancel");
        return false;
    }

    public static bool SecondaryAction() => Devices?.Secondary() == true;

    public static bool TertiaryAction() => Devices?.Tertiary() == true;

    public static bool TabLeft() => Devices?.TabLeft() == true;

    public static bool TabRight() => Devices?.TabRight() == true;

    /// <summary>Where nothing can be chosen, the keys that press a chosen button lead on as well.</summary>
    public static bool GoOn() => Confirm() || Input.Take(Key.Enter) || Input.Take(Key.Space);

    public static bool HideCelebrationPopup() => Cancel() || GoOn();

    public static bool CheatSkip() => Cheats.skipButton && Input.Take(Key.X) || InputSimulator.Consume("Skip Battle");

    public static bool ForcedDialogueSkip() => Cheats.skipButton && Input.Take(Key.X) || InputSimulator.Consume("Skip Dialogue");

    public static bool CheatLose() => InputSimulator.Consume("Lose Battle");

    public static bool IsGamepadMode() => Devices?.CurrentMode == GamepadInputManager.InputMode.Gamepad;

    /// <summary>Whether a pad is used and its Confirm and Cancel reach the table and the shops. An explanation in front takes them, to be closed.</summary>
    public static bool PadActs => IsGamepadMode() && GameController.instance.OrNull()?.tutorialController.OrNull() is not { IsExplaining: true };

    /// <summary>One step of arrow keys, WASD, stick or d-pad; y is 1 for up.</summary>
    public static (int X, int Y) GetNavigationDirection()
    {
        var x = Input.Take(Key.Right) || Input.Take(Key.D) ? 1 : Input.Take(Key.Left) || Input.Take(Key.A) ? -1 : 0;
        var y = Input.Take(Key.Down) || Input.Take(Key.S) ? -1 : Input.Take(Key.Up) || Input.Take(Key.W) ? 1 : 0;
        if ((x, y) == (0, 0)) return Devices?.GetNavigationDirection() ?? (0, 0);
        Pointer.Rest();
        return (x, y);
    }

    public static Vector2? GetPointerWorldPosition() =>
        VirtualCursorManager.Instance is { IsActive: true } cursor ? cursor.GetCursorWorldPosition() : Camera.Main?.ScreenToWorld(Pointer.Position);

    public static bool PointerClicked() =>
        VirtualCursorManager.Instance is { IsActive: true } cursor ? cursor.WasConfirmPressedThisFrame() : Input.Take(PointerButton.Left);

    /// <summary>Until the player wants to go on.</summary>
    public static async Task WaitForProceed(CancellationToken token = default)
    {
        while (!GoOn() && !PointerClicked() && !IsTap()) await Wait.NextFrame(token);
        token.ThrowIfCancellationRequested();
    }

    private static bool IsTap() => Mobile.MobilePlatform.Active && Input.Touches is [{ Phase: TouchPhase.Ended }];
}
