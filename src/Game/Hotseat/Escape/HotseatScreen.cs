using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>The score of an Escape after a half, counted up line by line. A click or a key skips the counting.</summary>
public sealed partial class HotseatScreen : HotseatPage<bool>
{
    private const float SheetWidth = 560, Column = 130, Line = 36, TotalLine = 56, RowDelay = 0.38f, CountTime = 0.35f, TotalTime = 0.8f, ButtonHeight = 48;

    private static readonly string MutedHex = "908582";

    private readonly List<Row> _rows = [];
    private readonly Label[] _names = new Label[2];
    private HotseatMatch _match = null!;
    private AudioFx? _audio;
    private Label _title = null!;
    private Image _crown = null!;
    private Group _actions = null!;
    private MenuPage? _focus;
    private PressAnywhere _skip = null!;
    private Button _continue = null!, _leave = null!;
    private float _y = 104;
    private float _clock, _revealAt;
    private bool _revealed;

    private sealed record Row(Group Group, Label[] Values, int[] Points, int[] Counts, bool[] Known, float Start, float CountFor)
    {
        /// <summary>How far its numbers have counted up.</summary>
        public float Shown { get; set; } = -1;
    }

    /// <summary>True when the players go on.</summary>
    public static Task<bool> Show(HotseatMatch match, AudioFx? audio) => Ask(new HotseatScreen { _match = match, _audio = audio }, "Hot-seat result", 90);

    protected override void Build()
    {
        Hall!.AwaitsCrown = _match is { Finished: true, Winner: not null };
        var skip = Node.AddImage("Skip", color: Color.Clear);
        skip.Node.SiblingIndex = Sheet.SiblingIndex;
        _skip = skip.Node.Add(new PressAnywhere { Pressed = Skip });

        _title = AddTitle(Title);
        // A draw is told in a whole sentence.
        (_title.Rect.Width, _title.Wraps) = (SheetWidth, IsDraw);
        for (var player = 0; player < 2; player++)
        {
            var person = player;
            _names[player] = AddValue(Sheet, player, 18, 76, 24);
            _names[player].Says(() => HotseatMatch.PlayerName(person));
        }
        _crown = Sheet.AddImage("Crown", Resources.Sprite("Ascension/Crowns/Sovereign"), Color.Clear);
        _crown.TakesHits = false;
        // A half that is still to come has nothing to show; its commander neither.
        bool[] fled = [_match.halves[0].finished, _match.halves[1].finished], commanded = [fled[1], fled[0]];
        AddRow("hotseat_tally_rounds", score => score.RoundPoints, score => score.roundsCleared, fled);
        AddRow("hotseat_tally_spare", score => score.SparePoints, score => score.spareTurns, fled);
        AddRow("hotseat_tally_taken", score => score.leaderTaken + score.commanderTaken, null, [true, true]);
        AddRow("hotseat_tally_stops", score => score.StopPoints, score => score.stops, commanded);
        Sheet.AddImage("Total rule", color: CourtTheme.Brass.WithAlpha(0.55f)).Rect.Top(0, _y + 5, SheetWidth, 2);
        _y += 10;
        AddRow("hotseat_tally_total", score => score.Total, null, [true, true], total: true);
        _revealAt = _rows[^1].Start + 0.48f + 0.8f;

        _y += 24;
        var actions = Sheet.AddRect("Match actions").Top(0, _y, SheetWidth, ButtonHeight);
        _actions = actions.Add(new Group { Opacity = 0, Interactable = false });
        _continue = actions.Node.AddButton("Continue", _match.Finished ? "hotseat_rematch" : "hotseat_begin", () => Answer(true), CourtButtonRole.Primary);
        _continue.Rect.Top(0, 0, 330, ButtonHeight);
        _leave = actions.Node.AddButton("Main Menu", "descent_result_menu", () => Answer(false), CourtButtonRole.Quiet);
        _leave.Rect.Top(330 + Gap, 0, SheetWidth - 330 - Gap, ButtonHeight);
        Open(_y + ButtonHeight, SheetWidth);
        Apply();
        // A match that has just been taken up again is still covered, and the page asks nothing before all is counted.
        MobileCourtTransition.Open().Forget();
    }

    private bool IsDraw => _match is { Finished: true, Winner: null };

    /// <summary>Nobody has won before the last line is counted.</summary>
    private string Title() => !_match.Finished ? Localization.GetString("hotseat_halftime_title")
        : !_revealed ? ""
        : _match.Winner is { } winner ? string.Format(Localization.GetString("hotseat_result_wins"), HotseatMatch.PlayerName(winner))
        : Localization.GetString("hotseat_result_draw");

    private static Label AddValue(Node parent, int player, float size, float y, float height)
    {
        var label = parent.AddLabel($"Player {player + 1}", "", size, alignment: Alignment.Right);
        label.Rect.Top(SheetWidth - (2 - player) * Column, y, Column - 4, height);
        (label.Wraps, label.MinimumSize) = (false, 14);
        return label;
    }

    private void AddRow(string key, Func<HotseatScore, int> points, Func<HotseatScore, int>? counts, bool[] known, bool total = false)
    {
        var height = total ? TotalLine : Line;
        var row = Sheet.AddRect(key).Top(0, _y, SheetWidth, height);
        var label = row.Node.AddLabel("Label", key, 20, alignment: Alignment.Left);
        label.Rect.Top(0, 0, SheetWidth - 2 * Column, height);
        label.Color = total ? CourtTheme.Brass : CourtTheme.Muted;
        var values = new Label[2];
        for (var player = 0; player < 2; player++)
        {
            values[player] = AddValue(row.Node, player, total ? 30 : 20, 0, height);
            if (total) values[player].Font = Font.Heading;
        }
        _rows.Add(new Row(row.Add(new Group { Opacity = 0 }), values, Array.ConvertAll(_match.scores, score => points(score)),
            Array.ConvertAll(_match.scores, score => counts?.Invoke(score) ?? 0), known, 0.45f + _rows.Count * RowDelay, total ? TotalTime : CountTime));
        _y += height;
    }

    private void Skip()
    {
        if (_clock < _revealAt) _clock = _revealAt + 0.2f;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (MobileCourtTransition.Current is { IsUp: true }) return;
        var before = _clock;
        _clock += HotseatMatch.FrameTime;
        bool Passed(float moment) => before < moment && _clock >= moment;

        if (_clock < _revealAt)
        {
            var appears = false;
            foreach (var row in _rows) appears |= Passed(row.Start);
            if (appears) _audio?.OnCardDraw();
        }
        if (Passed(_revealAt) && _match.Finished) _audio?.OnVictory();
        Apply();
        if (_focus == null && _clock >= _revealAt + 0.4f) OfferToGoOn();
    }

    private void OfferToGoOn()
    {
        _actions.Interactable = true;
        // From now on keys belong to the answers.
        _skip.Enabled = false;
        _focus = Node.Add(new MenuPage { First = _continue, Left = _leave.Press, IsFinal = true });
    }

    private void Apply()
    {
        var revealed = _clock >= _revealAt;
        foreach (var row in _rows)
        {
            var age = _clock - row.Start;
            row.Group.Opacity = Math.Clamp(age / 0.18f, 0, 1);
            var counted = Ease.OutCubic(Math.Clamp(age / row.CountFor, 0, 1));
            if (counted == row.Shown) continue;
            row.Shown = counted;
            for (var player = 0; player < 2; player++) row.Values[player].Text = Value(row, player, counted);
        }
        var winner = revealed && _match.Finished ? _match.Winner : null;
        for (var player = 0; player < 2; player++)
        {
            var color = winner == null || winner == player ? CourtTheme.Paper : CourtTheme.Muted;
            _names[player].Color = color;
            foreach (var row in _rows) row.Values[player].Color = color;
        }
        if (revealed && !_revealed)
        {
            _revealed = true;
            _title.Says(Title);
        }
        if (winner is { } crowned) Crown(crowned);
        _actions.Opacity = Math.Clamp((_clock - _revealAt - 0.2f) / 0.3f, 0, 1);
    }

    /// <summary>Over the winner's name, and over one of the two kings; the other one lies down.</summary>
    private void Crown(int winner)
    {
        if (_crown.Color.A == 0)
        {
            _crown.Color = Color.White;
            PlaceCrown();
            Hall!.Picture = winner == 0 ? "Scenes/DuelWhiteWon" : "Scenes/DuelBlackWon";
        }
        _crown.Node.LocalScale = new Vector2(Ease.OutBack(Math.Clamp((_clock - _revealAt) / 0.35f, 0, 1)));
    }

    private static string Value(Row row, int player, float progress)
    {
        if (!row.Known[player]) return "–";
        var points = MathF.Round(row.Points[player] * progress);
        return row.Counts[player] < 1 ? $"{points}" : $"<color=#{MutedHex}>{row.Counts[player]}×</color> {points}";
    }
}
