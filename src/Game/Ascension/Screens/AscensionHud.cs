/*
 * Shows the state of an Ascension battle on a small plate and keeps the last values shown.
 * OnCreated builds the labels once; Render compares its input with the stored tuple and rewrites
 * texts and colours only on a change. A change in the remaining turns also restarts a short pulse,
 * which OnUpdate then plays on the turn counter.
 */
using System.Numerics;
using Engine;

namespace Game.Ascension;

/// <summary>The plate beside the board: rank, battle, points against the score to reach, and the turns that are left.</summary>
public sealed partial class AscensionHud : Component
{
    private const int FewTurns = 10, LastTurns = 3;
    private const float PulseSeconds = 0.32f;

    private static readonly Vector2 PlateSize = new(244, 116);
    private static readonly Color Alarm = Color.Hex("E58569");

    private Canvas _canvas = null!;
    private DescentLiftArt _iron = null!;
    private Label _rank = null!, _round = null!, _score = null!, _scoreLabel = null!, _turns = null!;
    /// <summary>
    /// The -1 for battle and turns match no real state, so the first Render goes through.
    /// </summary>
    private (Tier, int, int, int, int, int?) _shown = (default, -1, 0, 0, -1, null);
    /// <summary>
    /// Starts at its end, so nothing pulses before the first Render.
    /// </summary>
    private float _pulse = PulseSeconds;

    /// <summary>Never below 0.</summary>
    public int TurnsRemaining { get; private set; }

    /// <summary>
    /// The points booked so far, also while the plate shows a preview instead.
    /// </summary>
    public int DisplayedScore { get; private set; }

    public static AscensionHud Create(GameController owner) => new Node("Ascension HUD", owner.Node).Add<AscensionHud>();

    protected override void OnCreated()
    {
        _canvas = Widgets.AddCanvas("Ascension counters", 8, Node);
        // Where opponents of the campaign have their portrait.
        var plate = _canvas.Node.AddRect("Round plate").OnTable(56, 18, PlateSize.X, PlateSize.Y).Node;
        _iron = plate.AddRect("Iron").Add(new DescentLiftArt { TotalRounds = Rules.RoundCount });
        _rank = Add(plate, "Rank", -58, 38, 116, 20, CourtTheme.Brass);
        _round = Add(plate, "Round", -58, 16, 112, 26, CourtTheme.Paper);
        Add(plate, "Turns caption", 58, 38, 116, 20, CourtTheme.Brass).Says(() => Caption("ascension_turns_left"));
        _turns = Add(plate, "Turns remaining", 58, 16, 112, 26, CourtTheme.Paper);
        _scoreLabel = Add(plate, "Score caption", -58, -18, 104, 20, CourtTheme.Brass);
        _score = Add(plate, "Score", 40, -18, 150, 26, CourtTheme.Paper);
    }

    /// <summary>
    /// The place is the label's centre, measured from the centre of the plate.
    /// </summary>
    private static Label Add(Node plate, string name, float x, float y, float width, float size, Color color)
    {
        var label = plate.AddLabel(name, "", size);
        label.Rect.Pin(Alignment.Center, new Vector2(x, y), new Vector2(width, size + 4));
        (label.Color, label.Wraps, label.MinimumSize) = (color, false, 14);
        return label;
    }

    private static string Caption(string key) => Localization.ToUpper(Localization.GetString(key));

    public void Show(bool visible) => _canvas.Node.Active = visible;

    /// <summary>Costs nothing when nothing has changed.</summary>
    /// <param name="preview">What the capture that the player is about to make would score.</param>
    public void Render(Tier tier, int battle, int points, int target, int remaining, int? preview)
    {
        if (_shown == (tier, battle, points, target, remaining, preview)) return;
        // Has to come before the tuple is replaced, since Item5 still holds the turns shown last.
        if (remaining != _shown.Item5) _pulse = 0;
        _shown = (tier, battle, points, target, remaining, preview);
        (TurnsRemaining, DisplayedScore) = (Math.Max(0, remaining), points);

        _rank.Says(() => Localization.ToUpper(Rules.Name(tier)));
        // Battle 7 reads "07 /24".
        _round.Text = $"{battle:00}<size=20><color=#C4B49C> /{Rules.RoundCount}</color></size>";
        _scoreLabel.Says(() => Caption(preview == null ? "ascension_points" : "ascension_capture"));
        // A preview takes the place of score and target, as "+150", and the caption above changes
        // with it.
        _score.Text = preview is { } gain ? $"+{gain}" : $"{points}<size=20><color=#C4B49C> /{target}</color></size>";
        _score.Color = preview == null ? CourtTheme.Paper : CourtTheme.Brass;
        _turns.Text = $"{TurnsRemaining}";
        // Ten turns or more are plain, nine to four brass, three or fewer in the alarm colour. The
        // plate's warning starts at nine as well.
        _turns.Color = remaining <= LastTurns ? Alarm : remaining < FewTurns ? CourtTheme.Brass : CourtTheme.Paper;
        (_iron.Round, _iron.WarningColor, _iron.Warning) = (battle, _turns.Color, remaining < FewTurns ? 0.65f : 0);
        _iron.MarkDirty();
    }

    protected override void OnUpdate()
    {
        if (_pulse >= PulseSeconds) return;
        // Capped at the full time, so the last step lands on a sine of 0 and the number returns to
        // its normal size.
        _pulse = MathF.Min(PulseSeconds, _pulse + Clocks.Unscaled.Step);
        // Grows by 4.5 percent until half time, 0.16 seconds, and shrinks back; with ten or more
        // turns left the time runs out without any scaling.
        if (TurnsRemaining < FewTurns) _turns.Node.LocalScale = new Vector2(1 + 0.045f * MathF.Sin(MathF.PI * _pulse / PulseSeconds));
    }
}
