using Engine;

namespace Game.Hotseat;

/// <summary>The end of a Versus: who won and how, what it cost, and whether they play again.</summary>
public sealed partial class HotseatVersusResult : HotseatPage<bool>
{
    private const float Column = 232, ButtonHeight = 48, SideHeight = 84;

    private static readonly Color Dim = Color.Lerp(CourtTheme.Muted, CourtTheme.Paper, 0.6f);

    private VersusSummary _summary = null!;

    protected override string Wallpaper => _summary.Winner == PlayerSide.White ? "Scenes/DuelWhiteWon" : "Scenes/DuelBlackWon";

    /// <summary>True for a rematch.</summary>
    public static Task<bool> Ask(VersusSummary summary) => Ask(new HotseatVersusResult { _summary = summary }, "Versus result");

    protected override void Build()
    {
        AddTitle(() => string.Format(Localization.GetString("hotseat_result_wins"), _summary.WinnerName));
        Add("Reason", () => _summary.Reason, 20, Dim, 0, 64, Width, 48);
        Sheet.AddImage("Rule", color: CourtTheme.Brass.WithAlpha(0.45f)).Rect.Top(0, 120, Width, 2);
        Add("Turns", () => Say("hotseat_versus_stat_turns", _summary.Turns), 20, CourtTheme.Brass, 0, 132, Column, 26);
        Add("Time", () => Say("hotseat_versus_stat_time", _summary.Duration), 20, CourtTheme.Brass, Width - Column, 132, Column, 26);
        AddSide(PlayerSide.White, 0);
        AddSide(PlayerSide.Black, Width - Column);

        const float y = 276;
        var again = Sheet.AddButton("Rematch", "hotseat_rematch", () => Answer(true), CourtButtonRole.Primary);
        again.Rect.Top(0, y, 292, ButtonHeight);
        var back = Sheet.AddButton("Back", "cta_back", () => Answer(false), CourtButtonRole.Quiet);
        back.Rect.Top(292 + Gap, y, Width - 292 - Gap, ButtonHeight);
        Open(y + ButtonHeight);
        Node.Add(new MenuPage { First = again, Left = back.Press, IsFinal = true });
    }

    private static string Say(string key, object value) => string.Format(Localization.GetString(key), value);

    private void Add(string name, Func<string> text, float size, Color color, float x, float y, float width, float height, Node? parent = null)
    {
        var label = (parent ?? Sheet).AddLabel(name, "", size, alignment: height > 30 ? Alignment.TopLeft : Alignment.Left);
        label.Rect.Top(x, y, width, height);
        (label.Color, label.MinimumSize) = (color, 14);
        label.Says(text);
    }

    private void AddSide(PlayerSide side, float x)
    {
        var (won, counts) = (side == _summary.Winner, _summary.State.Of(side)!);
        var plate = Sheet.AddRect($"Side {side}").Top(x, 172, Column, SideHeight).Node;
        var king = plate.AddImage("King", Assets.Figure(FigureType.King, side));
        king.KeepsAspect = true;
        king.Rect.Top(0, 0, 44, 80);
        Add("Name", () => won ? _summary.WinnerName : _summary.LoserName, 20, won ? CourtTheme.Paper : Dim, 56, 2, Column - 56, 24, plate);
        Add("Lost", () => Say("hotseat_versus_stat_lost", counts.lost), 20, Dim, 56, 28, Column - 56, 24, plate);
        Add("Cards", () => Say("hotseat_versus_stat_cards", counts.cardsPlayed), 20, Dim, 56, 54, Column - 56, 24, plate);
    }
}
