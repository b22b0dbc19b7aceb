using Engine;

namespace Game.Mobile;

/// <summary>
/// A screen with a form of its own for narrow windows: phones, and whatever is taller than wide. Without one it keeps the places that it
/// has in a wide window.
/// </summary>
public interface IPhoneLayout
{
    /// <summary>
    /// Places everything in points. Called before the screen is first seen, and again after every change of the window's size. What it
    /// changes is put back by itself when the window becomes wide.
    /// </summary>
    void LayOut(MobileViewport viewport);

    /// <summary>For the little that is not put back by itself: what was built for the narrow form alone.</summary>
    void LayOutWide() { }
}

/// <summary>The narrow form of a screen that is no component: <c>panel.Add(new PhoneForm(viewport => panel.Rect.Place(viewport.Safe)))</c>.</summary>
public sealed class PhoneForm(Action<MobileViewport> layOut) : Component, IPhoneLayout
{
    /// <inheritdoc cref="IPhoneLayout.LayOutWide"/>
    public Action? LaysOutWide { get; init; }

    public void LayOut(MobileViewport viewport) => layOut(viewport);

    public void LayOutWide() => LaysOutWide?.Invoke();
}
