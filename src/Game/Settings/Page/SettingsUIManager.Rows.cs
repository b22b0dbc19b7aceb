using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>What the page offers. Its sections stand in two columns, on phones below one another.</summary>
public sealed partial class SettingsUIManager
{
    private const float HeadingHeight = 28, SectionGap = 18;

    private static readonly Section[] Sections =
    [
        new("settings_language", [List("Language Dropdown", LanguageDropDown.Fill)]),
        new("settings_graphics",
        [
            Switch(nameof(GameSettings.Fullscreen), "settings_fullscreen", savedAtOnce: true) with { DesktopOnly = true },
            List("Resolution", ResolutionDropDown.Fill) with { DesktopOnly = true },
        ]),
        new("settings_audio", [.. Enum.GetValues<VolumeSlider.AudioCategory>().Select(Volume)]) { Right = true },
    ];

    private readonly List<(Section Section, List<(Rect Rect, float Height)> Lines)> _built = [];

    private sealed record Section(string Heading, Row[] Rows)
    {
        public bool Right { get; init; }
    }

    /// <param name="Height">With the room below it.</param>
    /// <param name="Build">Makes it in the panel, as wide as a column.</param>
    private sealed record Row(float Height, Func<Node, Node> Build)
    {
        /// <summary>A phone's game fills its screen, and its buttons say how loud it is.</summary>
        public bool DesktopOnly { get; init; }
    }

    private static Row List(string name, Action<DropDown> fill) => new(44, panel =>
    {
        var list = SettingsControls.AddDropDown(panel, name, Column);
        fill(list);
        return list.Node;
    });

    /// <summary>Turns a setting on and off.</summary>
    private static Row Switch(string setting, string key, bool savedAtOnce = false) => new(44, panel =>
    {
        var toggle = SettingsControls.AddToggle(panel, setting, key, Column);
        toggle.Changed += on => Store.UpdateSetting(setting, on, savedAtOnce);
        var property = typeof(GameSettings).GetProperty(setting)!;
        SettingsManager.Follow(toggle, settings => toggle.SetSilently((bool)property.GetValue(settings)!));
        return toggle.Node;
    });

    private static Row Volume(VolumeSlider.AudioCategory category) => new Row(62, panel =>
    {
        var row = panel.AddRect($"{category} Volume").Top(0, 0, Column, 58).Node;
        row.Add(new VolumeSlider { audioCategory = category });
        return row;
    }) with { DesktopOnly = true };

    private static void Build(Node panel, List<(Section Section, List<(Rect Rect, float Height)> Lines)> built)
    {
        foreach (var section in Sections)
        {
            var rows = section.Rows.Where(row => !(row.DesktopOnly && MobilePlatform.Active)).ToList();
            if (rows.Count == 0) continue;
            var heading = panel.AddLabel(section.Heading, section.Heading, 20, alignment: Alignment.Left);
            heading.Rect.Top(0, 0, Column, 24);
            heading.Color = CourtTheme.Brass;
            built.Add((section, [(heading.Rect, HeadingHeight), .. rows.Select(row => (row.Build(panel).Rect!, row.Height))]));
        }
    }

    /// <summary>Puts sections below one another, and returns where they end.</summary>
    private float Place(Func<Section, bool> which, float x, float top, float width, float closer = 0)
    {
        foreach (var (section, lines) in _built)
        {
            if (!which(section)) continue;
            foreach (var (rect, height) in lines)
            {
                rect.Top(x, top, width, rect.Height);
                top += height - closer;
            }
            top += SectionGap - 2 * closer;
        }
        return top - SectionGap + 2 * closer;
    }
}
