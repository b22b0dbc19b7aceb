using System.Numerics;
using Engine;

namespace Game;

/// <summary>The beat as a dial that fills; it jumps when the moment for a perfect move begins.</summary>
public sealed class CircularTimer : Component
{
    private const float PunchSeconds = 0.2f, PerfectPunch = 0.08f;

    private static readonly Color GoodColor = new(0.654902f, 0.8980392f, 0.8039216f);
    private static readonly Color PerfectColor = new(1, 0.7619048f, 0);

    private SpriteDrawing _ring = null!;
    private DanceFloor.TimingQuality _previous;
    private float _punchAge = PunchSeconds;

    public required DanceFloor danceFloor { get; init; }

    protected override void OnCreated()
    {
        Node.Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/BeatDialFrame") });
        _ring = new Node("Ring", Node).Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/BeatDial"), Order = 1, Material = new Material("BeatDial") });
    }

    protected override void OnLateUpdate()
    {
        var quality = danceFloor.IsWaveActive ? danceFloor.EvaluateMoveTiming(danceFloor.CurrentBeatProgress) : DanceFloor.TimingQuality.OffBeat;
        if (quality == DanceFloor.TimingQuality.Perfect && _previous != quality) _punchAge = 0;
        _punchAge = MathF.Min(_punchAge + Clocks.Unscaled.Step, PunchSeconds);
        _previous = quality;

        _ring.Node.LocalScale = new Vector2(1 + PerfectPunch * MathF.Sin(_punchAge / PunchSeconds * MathF.PI));
        _ring.Values.Set("_RevealAmount", danceFloor.CurrentBeatProgress);
        _ring.Color = quality switch
        {
            DanceFloor.TimingQuality.Perfect => PerfectColor,
            DanceFloor.TimingQuality.Good => GoodColor,
            _ => Color.White,
        };
    }
}
