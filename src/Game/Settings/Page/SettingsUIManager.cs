using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>
/// The player's settings over whatever screen is open. What is heard changes at once; leaving without applying takes everything back.
/// </summary>
public sealed partial class SettingsUIManager : Component, IOverTable
{
    private const float Width = 620, Height = 452, Column = 266, Margin = 24;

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
        panel.Rect!.Pin(Alignment.Center, size: new Vector2(Width, Height));
        panel.AddLabel("Settings heading", "cta_settings", 24, heading: true).Rect.Top(20, 18, Width - 40, 30);

        var language = SettingsControls.AddDropDown(panel, "Language Dropdown", Margin, 94, Column);
        LanguageDropDown.Fill(language);
        Section(panel, "settings_language", Margin, 66);
        Section(panel, "settings_graphics", Margin, 156);
        GraphicsSettings.Build(panel, Margin, 184, Column);
        Section(panel, "settings_audio", Width - Margin - Column, 66);
        foreach (var category in Enum.GetValues<VolumeSlider.AudioCategory>())
        {
            var row = panel.AddRect($"{category} Volume").Top(Width - Margin - Column, 94 + (int)category * 62, Column, 58).Node;
            row.Add(new VolumeSlider { audioCategory = category });
        }

        Button Add(int index, string name, string key, Action clicked, CourtButtonRole role)
        {
            var button = panel.AddButton(name, key, clicked, role);
            button.Rect.Pin(Alignment.Bottom, new Vector2((index - 1) * 188, 22), new Vector2(180, 44));
            return button;
        }

        Add(0, "Reset", "cta_reset_defaults", Store.ResetToDefaults, CourtButtonRole.Quiet);
        Add(1, "Cancel", "cta_cancel", Cancel, CourtButtonRole.Quiet);
        _applyButton = Add(2, "Apply", "cta_apply", Store.CommitSettings, CourtButtonRole.Primary);
        Node.Add(new MenuPage { First = language, Left = Cancel });
        SettingsManager.Follow(this, _ => _applyButton.Interactable = Store.HasUnsavedChanges());
    }

    /// <summary>However the page was left. At the program's end the window need not follow any more.</summary>
    protected override void OnDestroyed()
    {
        if (!Host.IsQuitting && SettingsManager.Instance is { } store && store.HasUnsavedChanges()) store.RevertSettings();
    }

    private static void Section(Node panel, string key, float x, float y)
    {
        var label = panel.AddLabel(key, key, 20, alignment: Alignment.Left);
        label.Rect.Top(x, y, Column, 24);
        label.Color = CourtTheme.Brass;
    }

    private void Cancel()
    {
        Store.RevertSettings();
        Close();
    }

    void IOverTable.Leave() => Cancel();

    private void Close() => Node.Parent!.Destroy();
}
