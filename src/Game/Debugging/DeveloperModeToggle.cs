using Engine;

namespace Game;

/// <summary>Ten clicks on its graphic open the developers' mode for the rest of the run.</summary>
public sealed class DeveloperModeToggle : Component, IPointerClick
{
    private const int Clicks = 10;

    /// <summary>Shown while the mode is on.</summary>
    public Node? developerModeIndicator;

    private int _counter;

    public void OnClick()
    {
        if (++_counter >= Clicks) EnableDeveloperMode();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer) => OnClick();

    public void EnableDeveloperMode() => Cheats.developerMode = true;

    protected override void OnUpdate()
    {
        if (developerModeIndicator.Exists()) developerModeIndicator.Active = Cheats.developerMode;
    }
}
