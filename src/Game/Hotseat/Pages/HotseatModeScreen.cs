using Engine;

namespace Game.Hotseat;

public enum HotseatEntry
{
    Escape = 0,
    Versus = 1,

    /// <summary>The saved match.</summary>
    Continue = 2,
}

/// <summary>The first page of a match for two: which game, or the one that was left.</summary>
public sealed partial class HotseatModeScreen : HotseatPage<HotseatEntry?>
{
    private const float OptionHeight = 104, BackHeight = 44;

    private HotseatSave.Data? _saved;
    private float _y = TitleHeight;

    /// <summary>Null when the players go back.</summary>
    public static Task<HotseatEntry?> Show(HotseatSave.Data? saved) => Ask(new HotseatModeScreen { _saved = saved }, "Hot-seat mode");

    protected override void Build()
    {
        AddTitle(() => Localization.GetString("hotseat_mode_title"));
        var proceed = _saved == null ? null : Add("Continue", "hotseat_continue", () => Describe(_saved), HotseatEntry.Continue, CourtButtonRole.Primary);
        var versus = Add("Versus", "hotseat_mode_versus", () => Localization.GetString("hotseat_mode_versus_detail"), HotseatEntry.Versus);
        Add("Escape", "hotseat_mode_escape", () => Localization.GetString("hotseat_mode_escape_detail"), HotseatEntry.Escape);
        Sheet.AddButton("Back", "cta_back", () => Answer(null), CourtButtonRole.Quiet).Rect.Top(0, _y + Gap, Width, BackHeight);
        Open(_y + Gap + BackHeight);
        Node.Add(new MenuPage { First = proceed ?? versus, Left = () => Answer(null) });
    }

    private static string Describe(HotseatSave.Data saved)
    {
        if (saved.IsOver) return Localization.GetString("hotseat_continue_over");
        var mover = HotseatMatch.PlayerName(saved.playerToMove);
        return saved.mode == HotseatMode.Versus
            ? string.Format(Localization.GetString("hotseat_continue_versus"), mover)
            : string.Format(Localization.GetString("hotseat_continue_escape"), Math.Max(1, saved.round), mover);
    }

    private Button Add(string name, string key, Func<string> detail, HotseatEntry entry, CourtButtonRole role = CourtButtonRole.Secondary)
    {
        var option = Sheet.AddButton(name, key, () => Answer(entry), role);
        option.Rect.Top(0, _y, Width, OptionHeight);
        _y += OptionHeight + Gap;

        var title = option.Node.GetInChildren<Label>()!;
        title.Rect.Top(20, 11, Width - 40, 28);
        (title.Font, title.FontSize, title.Alignment, title.Margins) = (Font.Heading, 24, Alignment.Left, default);
        var text = option.Node.AddLabel("Detail", "", 20, alignment: Alignment.TopLeft);
        text.Rect.Top(20, 42, Width - 40, 48);
        (text.Color, text.TakesHits) = (role == CourtButtonRole.Primary ? CourtTheme.Paper : CourtTheme.Muted, false);
        text.Says(detail);
        return option;
    }
}
