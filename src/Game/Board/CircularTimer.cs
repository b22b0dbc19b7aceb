using System.Numerics;
using Engine;

namespace Game;

/// <summary>The beat as a dial that fills; it jumps when the moment for a perfect move begins.</summary>
public sealed class CircularTimer : Component
{
    private const float PunchSeconds = 0.2f, PerfectPunch = 0.08f;

    private static readonly Color GoodColor = new(0.654902f, 0.8980392f, 0.8039216f);
    private static readonly Color PerfectColor = new(1, 0.7619048f, 0);

    private SpriteDrawing _frame = null!;
    private SpriteDrawing _ring = null!;
    private DanceFloor.TimingQuality _previous;
    private float _punchAge = PunchSeconds;

    public required DanceFloor danceFloor { get; init; }

    protected override void OnCreated()
    {
        _frame = Node.Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/BeatDialFrame"), Material = new Material("BeatDialFrame") });
        _ring = new Node("Ring", Node).Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/BeatDial"), Order = 1, Material = new Material("BeatDial") });
    }

    protected override void OnLateUpdate()
    {
        var quality = danceFloor.GetCurrentTimingQuality();
        if (quality == DanceFloor.TimingQuality.Perfect && _previous != quality) _punchAge = 0;
        _punchAge = MathF.Min(_punchAge + Clocks.Unscaled.Step, PunchSeconds);
        _previous = quality;

        var pulse = MathF.Sin(_punchAge / PunchSeconds * MathF.PI);
        var color = quality switch
        {
            DanceFloor.TimingQuality.Perfect => PerfectColor,
            DanceFloor.TimingQuality.Good => GoodColor,
            _ => Color.White,
        };
        _ring.Node.LocalScale = new Vector2(1 + PerfectPunch * pulse);
        _ring.Values.Set("_RevealAmount", danceFloor.CurrentBeatProgress);
        _ring.Color = color;
        _frame.Values.Set("_BeatColor", new Vector4(color.R, color.G, color.B, 1));
        _frame.Values.Set("_Ready", quality == DanceFloor.TimingQuality.OffBeat ? 0 : 1);
        _frame.Values.Set("_Pulse", pulse);
    }
}
