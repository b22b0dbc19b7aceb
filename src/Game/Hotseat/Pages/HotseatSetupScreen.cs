using Engine;
using Game.Mobile;

namespace Game.Hotseat;

public enum HotseatSetupChoice
{
    Start = 0,
    Back = 1,
    HowToPlay = 2,
}

/// <summary>The rules that the players agree on before a match.</summary>
public sealed partial class HotseatSetupScreen : HotseatPage<HotseatSetupChoice>
{
    private const float RowHeight = 72, ButtonHeight = 48, FirstWidth = 180;

    private HotseatMatch _match = null!;
    private readonly List<(Label Label, Button[] Options)> _choices = [];
    private float _y = TitleHeight;

    public static Task<HotseatSetupChoice> Show(HotseatMatch match) => Ask(new HotseatSetupScreen { _match = match }, "Hot-seat rules");

    protected override void Build()
    {
        var settings = _match.settings;
        AddTitle(() => Localization.GetString($"hotseat_mode_{_match.ModeName}"));
        AddChoice("hotseat_rules_timer", [.. HotseatSettings.TimerChoices.Select(seconds => (Func<string>)(() => TimerName(seconds)))],
            HotseatSettings.TimerChoices.ToList().IndexOf(settings.turnSeconds), i => settings.turnSeconds = HotseatSettings.TimerChoices[i]);
        AddChoice("hotseat_rules_turn", [Says("hotseat_rules_turn_on"), Says("hotseat_rules_turn_off")],
            settings.turnBoard ? 0 : 1, i => settings.turnBoard = i == 0);
        if (MobilePlatform.Active)
        {
            AddChoice("hotseat_rules_seating", [Says("hotseat_rules_seating_side"), Says("hotseat_rules_seating_face")],
                settings.faceToFace ? 1 : 0, i => settings.faceToFace = i == 1);
        }

        _y += Gap;
        var begin = Sheet.AddButton("Begin", "hotseat_rules_begin", () => Choose(HotseatSetupChoice.Start), CourtButtonRole.Primary);
        begin.Rect.Top(0, _y, Width, ButtonHeight);
        // It takes the place of a match that was left, and "Escape" on the page before stands here, too.
        begin.IsFinal = true;
        void AddHalf(string name, string key, HotseatSetupChoice choice, float x) =>
            Sheet.AddButton(name, key, () => Choose(choice), CourtButtonRole.Quiet).Rect.Top(x, _y + ButtonHeight + Gap, (Width - Gap) / 2, ButtonHeight);

        AddHalf("How to play", "hotseat_rules_how", HotseatSetupChoice.HowToPlay, 0);
        AddHalf("Back", "cta_back", HotseatSetupChoice.Back, (Width + Gap) / 2);
        Open(_y + 2 * ButtonHeight + Gap);
        Node.Add(new MenuPage { First = begin, Left = () => Choose(HotseatSetupChoice.Back) });
    }

    /// <summary>Whatever they do next, the next match knows what they chose.</summary>
    private void Choose(HotseatSetupChoice choice)
    {
        _match.settings.Save();
        Answer(choice);
    }

    private static Func<string> Says(string key) => () => Localization.GetString(key);

    public static string TimerName(int seconds) => seconds switch
    {
        0 => Localization.GetString("hotseat_rules_timer_off"),
        >= 120 when seconds % 60 == 0 => string.Format(Localization.GetString("hotseat_rules_minutes"), seconds / 60),
        _ => string.Format(Localization.GetString("hotseat_rules_seconds"), seconds),
    };

    private void AddChoice(string key, Func<string>[] options, int selected, Action<int> picked)
    {
        var label = Sheet.AddLabel(key, key, 16, alignment: Alignment.Left);
        label.Rect.Top(0, _y, Width, 20);
        label.Color = CourtTheme.Brass;

        var (buttons, columns) = (new Button[options.Length], HotseatSettings.TimerChoices.Count);
        var width = (Width - (columns - 1) * CourtTheme.ButtonGap) / columns;
        // Two options take the room of four, so that longer words fit.
        if (options.Length == 2) width = 2 * width + CourtTheme.ButtonGap;
        // "No limit" is longer than any number.
        var first = options.Length > 2 ? FirstWidth : width;
        if (options.Length > 2) width -= (FirstWidth - width) / (options.Length - 1);
        for (var i = 0; i < options.Length; i++)
        {
            var option = i;
            buttons[i] = Sheet.AddButton(options[i](), "", () =>
            {
                picked(option);
                Mark(buttons, option);
            });
            buttons[i].Node.GetInChildren<Label>()!.Says(options[i]);
            buttons[i].Rect.Top(i == 0 ? 0 : first + CourtTheme.ButtonGap + (i - 1) * (width + CourtTheme.ButtonGap), _y + 24, i == 0 ? first : width, 42);
        }
        Mark(buttons, Math.Max(0, selected));
        _choices.Add((label, buttons));
        _y += RowHeight + Gap;
    }

    private static void Mark(Button[] buttons, int chosen)
    {
        for (var i = 0; i < buttons.Length; i++) CourtTheme.Button(buttons[i], i == chosen ? CourtButtonRole.Primary : CourtButtonRole.Secondary);
    }
}
