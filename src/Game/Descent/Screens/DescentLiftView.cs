/*
 * Shows the round and the turns left on a plate, and holds the lift for the ride between floors.
 * OnCreated builds both, the lift through BuildLift. Render takes new numbers, writes the labels
 * and restarts the animations; OnUpdate moves _warningBlend and _pulse on in unscaled time. Both
 * end in DrawWarning, which alone turns these two values into positions, size and colours.
 */
using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>The lift of a run: a plate beside the board that says how deep it is, and the ride down to each new floor.</summary>
public sealed partial class DescentLiftView : Component
{
    /// <summary>
    /// Both limits are read differently: the warning begins at 9 turns, below FewTurns, the alarm
    /// colour at 3, LastTurns included.
    /// </summary>
    private const int FewTurns = 10, LastTurns = 3;
    private const float WarningSeconds = 0.32f, PulseSeconds = 0.4f;

    private static readonly Vector2 PlateSize = new(280, 72);
    private static readonly Color Alarm = Color.Hex("E78B79");

    private readonly GameController _owner;
    private readonly string _mode;
    private Canvas _hud = null!;
    private Rect _roundGroup = null!, _warningGroup = null!;
    private Group _warningAlpha = null!;
    private Label _roundNumber = null!, _turnsNumber = null!;
    private DescentLiftArt _plate = null!;
    /// <summary>
    /// Runs evenly from 0 to 1 and is smoothed only when drawn.
    /// </summary>
    private float _warningBlend;
    /// <summary>
    /// Seconds since the count changed. It starts at the end, so nothing nods before the first
    /// change.
    /// </summary>
    private float _pulse = PulseSeconds;

    private DescentLiftView(GameController owner, string mode) => (_owner, _mode) = (owner, mode);

    /// <summary>
    /// Starts at 0, so the first Render of round 1 or later differs and fills the labels.
    /// </summary>
    public int DisplayedRound { get; private set; }

    public int TurnsRemaining { get; private set; } = DescentRules.TurnLimit;

    /// <summary>The turns are told from the first one on, and not only when they run out.</summary>
    public bool AlwaysCountsTurns { get; set; }

    public bool TurnWarningVisible => TurnsRemaining < FewTurns;

    /// <summary>
    /// A ride counts as hidden although the canvas stays as ShowHud left it.
    /// </summary>
    public bool HudVisible => _hud.Node.Active && !Travelling;

    public static DescentLiftView Create(GameController game, string mode) => new Node("Descent lift", game.Node).Add(new DescentLiftView(game, mode));

    protected override void OnCreated()
    {
        _hud = Widgets.AddCanvas("Descent floor indicator", 8, Node);
        // Where opponents of the campaign have their portrait.
        var plate = _hud.Node.AddRect("Floor plate").OnTable(38, 10, PlateSize.X, PlateSize.Y);
        _plate = plate.Node.AddRect("Iron").Add(new DescentLiftArt());

        _roundGroup = plate.Node.AddRect("Round display").Pin(Alignment.Center, size: PlateSize);
        AddCaption(_roundGroup, "descent_hud_round");
        _roundNumber = AddNumber(_roundGroup, "Round");
        // Half as wide as the plate, since it shares the plate with the round once both are shown.
        _warningGroup = plate.Node.AddRect("Turn warning").Pin(Alignment.Center, size: new Vector2(PlateSize.X / 2, PlateSize.Y));
        _warningAlpha = _warningGroup.Add(new Group { Opacity = 0, TakesHits = false });
        AddCaption(_warningGroup, "descent_hud_turns");
        _turnsNumber = AddNumber(_warningGroup, "Turns remaining");
        BuildLift();
    }

    private static void AddCaption(Rect group, string key)
    {
        // The layout for narrow windows finds this label by its name, so the two must change
        // together. The width comes from the group, which has to be pinned before.
        var caption = group.Node.AddLabel("Caption", key, 20);
        caption.Rect.Pin(Alignment.Center, new Vector2(0, 20), new Vector2(group.Width - 16, 28));
        (caption.Color, caption.Wraps, caption.MinimumSize) = (CourtTheme.Brass, false, 14);
    }

    private static Label AddNumber(Rect group, string name)
    {
        var number = group.Node.AddLabel(name, "", 30);
        number.Rect.Pin(Alignment.Center, new Vector2(0, -6), new Vector2(group.Width, 32));
        number.Wraps = false;
        return number;
    }

    public void ShowHud(bool visible) => _hud.Node.Active = visible;

    /// <summary>Costs nothing when nothing has changed.</summary>
    public void Render(int round, int turnsRemaining, int totalRounds)
    {
        // The plate itself remembers the total, so no further field is needed for the comparison.
        if ((round, turnsRemaining, totalRounds) == (DisplayedRound, TurnsRemaining, _plate.TotalRounds)) return;
        // On a new floor the turns vanish at once and, if they are still to be shown, slide in
        // afresh.
        if (round != DisplayedRound) _warningBlend = 0;
        if (turnsRemaining != TurnsRemaining) _pulse = 0;
        (DisplayedRound, TurnsRemaining) = (round, turnsRemaining);
        _turnsNumber.Text = $"{turnsRemaining}";
        // Round 4 of 12 reads "04 / 12", with the total smaller and greyer.
        _roundNumber.Text = $"{round:00}<size=20><color=#908582> / {totalRounds}</color></size>";
        (_plate.Round, _plate.TotalRounds) = (round, totalRounds);
        _plate.MarkDirty();
        DrawWarning();
    }

    protected override void OnUpdate()
    {
        var target = TurnWarningVisible || AlwaysCountsTurns ? 1 : 0;
        // The exact comparison works because the blend is clamped to precisely 0 or 1 below;
        // without the clamps the plate would be redrawn for ever.
        if (_warningBlend == target && _pulse >= PulseSeconds) return;
        var step = Clocks.Unscaled.Step / WarningSeconds;
        _warningBlend = target > 0 ? MathF.Min(1, _warningBlend + step) : MathF.Max(0, _warningBlend - step);
        _pulse = MathF.Min(PulseSeconds, _pulse + Clocks.Unscaled.Step);
        DrawWarning();
    }

    /// <summary>The round makes room for the turns that are left, and each of them is counted with a nod.</summary>
    private void DrawWarning()
    {
        var shown = Ease.SmoothStep(_warningBlend);
        // Goes from 0 to 1 and back within PulseSeconds, so the number is largest, at 1.16, after
        // 0.2 seconds.
        var nod = MathF.Sin(MathF.PI * _pulse / PulseSeconds);
        // Fully shown, the round stands at -68 and the turns at 70; hidden, the round is centred
        // and the turns wait transparent at 88.
        _roundGroup.AnchoredPosition = new Vector2(-68 * shown, 0);
        _warningGroup.AnchoredPosition = new Vector2(70 + 18 * (1 - shown), 0);
        _warningAlpha.Opacity = shown;
        _turnsNumber.Node.LocalScale = new Vector2(1 + 0.16f * nod);
        // The plate's rim borrows this colour, brightened by the nod, but only while the turns are
        // few. With AlwaysCountsTurns and 15 turns left, the count shows and the rim keeps its
        // usual colour.
        _turnsNumber.Color = TurnsRemaining > LastTurns ? CourtTheme.Brass : Alarm;
        (_plate.Warning, _plate.WarningColor) = (TurnWarningVisible ? shown : 0, Color.Lerp(_turnsNumber.Color, CourtTheme.Paper, 0.3f * nod));
        _plate.MarkDirty();
    }
}
