/*
 * Plays the ride to a floor on a canvas of its own. PrepareArrival shuts the gates and sets
 * Travelling; Arrive then runs Ride with the interface locked, and Ride hides the canvas again.
 * Ride is a chain of calls to Step, which feeds a progress from 0 to 1 to a callback and redraws
 * the shaft each frame. BuildLift has to come before all of these.
 */
using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>The ride: down the shaft, a jolt, and the gates open onto the board.</summary>
public sealed partial class DescentLiftView
{
    private Canvas _lift = null!;
    private DescentLiftArt _shaft = null!;
    private Group _dial = null!;
    private Label _dialNumber = null!;
    private int _destination;

    /// <summary>A ride is prepared and not over yet.</summary>
    public bool Travelling { get; private set; }

    private void BuildLift()
    {
        _lift = Widgets.AddCanvas("Dungeon lift", 600, Node);
        // The initializer runs after the constructor, which turns hits off, so the shaft does take
        // them here.
        _shaft = _lift.Node.AddRect("Lift shaft and iron gates").Add(new DescentLiftArt { Shaft = true, TakesHits = true });
        var dial = _lift.Node.AddPanel("Lift floor dial");
        dial.TakesHits = false;
        dial.Rect.Pin(Alignment.Center, size: new Vector2(210, 148));
        _dial = dial.Node.Add(new Group { TakesHits = false });

        var title = Add(_mode, 14, 50);
        title.CharacterSpacing = 4;
        title.Says(() => Localization.ToUpper(Localization.GetString(_mode)));
        _dialNumber = Add("", 96, 2);
        _dialNumber.Font = Font.Heading;
        Add("descent_hud_round", 14, -46);
        _lift.Node.Active = false;

        // An empty key marks the number, which gets the paper colour and its text later on.
        Label Add(string key, float size, float y)
        {
            var label = dial.Node.AddLabel("Dial text", key, size);
            label.Rect.Pin(Alignment.Center, new Vector2(0, y), new Vector2(180, size + 10));
            (label.Color, label.Wraps) = (key.Length > 0 ? CourtTheme.Brass : CourtTheme.Paper, false);
            return label;
        }
    }

    /// <summary>Closes the gates before the board, ready to go down to a floor.</summary>
    public void PrepareArrival(int round)
    {
        (_destination, Travelling) = (round, true);
        (_shaft.Open, _shaft.Shake, _shaft.Distance) = (0, 0, 0);
        // The dial starts one floor above the destination: for round 4 it shows 03 until Ride
        // turns it to 04, for round 1 it starts at 00.
        _dialNumber.Text = $"{Math.Max(0, round - 1):00}";
        _dial.Opacity = 1;
        _lift.Node.Active = true;
        _shaft.MarkDirty();
    }

    /// <summary>
    /// Without a prepared ride there is nothing to wait for, and the task is complete at once.
    /// </summary>
    public Task Arrive() => Travelling ? Interactions.LockingUxAsync("Descent elevator", Ride) : Task.CompletedTask;

    private async Task Ride()
    {
        try
        {
            await Step(1.35f, t =>
            {
                _shaft.Distance = 680 * Ease.SmoothStep(t);
                // The second sine is 0 at both ends, so the rattle swells and dies away within the
                // ride.
                _shaft.Shake = 0.7f * MathF.Sin(95 * t) * MathF.Sin(MathF.PI * t);
                if (t > 0.52f) _dialNumber.Text = $"{_destination:00}";
            });
            _owner.audioFx?.OnPieceMove();
            // Three half swings that weaken: about 2.5 up, 1.5 down, 0.5 up, and back to 0.
            await Step(0.22f, t => _shaft.Shake = 3 * (1 - t) * MathF.Sin(3 * MathF.PI * t));
            await Step(0.46f, t =>
            {
                (_shaft.Shake, _shaft.Open) = (0, Ease.SmoothStep(t));
                _dial.Opacity = 1 - t;
            });
        }
        finally
        {
            // Also reached when a step is broken off; by then the canvas may be gone, hence the
            // check.
            Travelling = false;
            if (_lift.Exists()) _lift.Node.Active = false;
        }
    }

    private async Task Step(float seconds, Action<float> show)
    {
        for (var age = 0f; age < seconds; age += Clocks.Unscaled.Step)
        {
            show(age / seconds);
            _shaft.MarkDirty();
            await Wait.NextFrame(_owner.Lifetime);
        }
        // The loop ends short of 1, so the final state is shown here. No frame is awaited after
        // it, so the next step should begin with the values this one ends on.
        show(1);
        _shaft.MarkDirty();
    }
}
