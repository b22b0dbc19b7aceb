using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>
/// The player's settings over whatever screen is open. What is heard changes at once; leaving without applying takes everything back.
/// </summary>
public sealed partial class SettingsUIManager : Component, IOverTable
{
    private const float Width = 620, Column = 266, Margin = 24, Top = 66;

    private Button _applyButton = null!;

    private static SettingsManager Store => SettingsManager.Instance!;

    public static void Open()
    {
        if (SettingsManager.Instance == null || Scenes.Find<SettingsUIManager>() != null) return;
        var canvas = Widgets.AddCanvas("Settings", 300);
        canvas.Node.AddImage("Settings scrim", color: CourtTheme.Ink.WithAlpha(0.82f));
        canvas.Node.AddRect("Content").Node.Add<SettingsUIManager>();
    }

    protected override void OnCreated()
    {
        var panel = Node.AddPanel("Panel").Node;
        panel.AddLabel("Settings heading", "cta_settings", 24, heading: true).Rect.Top(20, 18, Width - 40, 30);

        Build(panel, _built);
        var end = MathF.Max(Place(section => !section.Right, Margin, Top, Column), Place(section => section.Right, Width - Margin - Column, Top, Column));
        panel.Rect!.Pin(Alignment.Center, size: new Vector2(Width, end + 110));

        Button Add(int index, string name, string key, Action clicked, CourtButtonRole role)
        {
            var button = panel.AddButton(name, key, clicked, role);
            button.Rect.Pin(Alignment.Bottom, new Vector2((index - 1) * 188, 22), new Vector2(180, 44));
            return button;
        }

        Add(0, "Reset", "cta_reset_defaults", Store.ResetToDefaults, CourtButtonRole.Quiet).IsFinal = true;
        Add(1, "Cancel", "cta_cancel", Cancel, CourtButtonRole.Quiet);
        _applyButton = Add(2, "Apply", "cta_apply", Store.CommitSettings, CourtButtonRole.Primary);
        Node.Add(new MenuPage { First = panel.GetInChildren<DropDown>(), Left = Cancel });
        SettingsManager.Follow(this, _ => _applyButton.Interactable = Store.HasUnsavedChanges());
    }

    /// <summary>However the page was left. At the program's end the window need not follow any more.</summary>
    protected override void OnDestroyed()
    {
        if (!Host.IsQuitting && SettingsManager.Instance is { } store && store.HasUnsavedChanges()) store.RevertSettings();
    }

    private void Cancel()
    {
        Store.RevertSettings();
        Close();
    }

    void IOverTable.Leave() => Cancel();

    private void Close() => Node.Parent!.Destroy();
}
