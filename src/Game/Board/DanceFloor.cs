using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The board as a dance floor: once in every beat a wave of light runs over its rows. The beat keeps the music's time, whatever speed the
/// pieces move at.
/// </summary>
public sealed class DanceFloor : Component
{
    public enum TimingQuality
    {
        OffBeat = 0,
        Good = 1,
        Perfect = 2,
    }

    private const int Rows = 8;

    /// <summary>So late in the beat the opponent makes up its mind.</summary>
    private const float AI_PREPARATION_TRIGGER = 0.85f;

    /// <summary>How long a row glows, as a share of the beat.</summary>
    public float waveActiveDuration = 0.5f;

    /// <summary>Before and after the beat, as shares of it; moves closer than this are perfect, or good.</summary>
    public float perfectWindow = 0.1f;

    public float goodWindow = 0.3f;

    private MeshDrawing? _tiles;
    private double _beatStart;
    private bool _prepared;

    /// <summary>Sweeps in a minute; the music counts one for each bar.</summary>
    public float Bpm { get; private set; } = 126 / 4f;

    public float BeatInterval => 60 / Bpm;

    public float CurrentBeatProgress { get; private set; }

    public bool IsWaveActive { get; private set; }

    public Action? OnBeatStart { get; set; }
    public Action? OnAIPreparation { get; set; }
    public Action? OnBeatComplete { get; set; }

    public void CreateDanceFloorTiles()
    {
        if (_tiles != null) return;
        var reach = Area.Around(Vector2.Zero, new Vector2(Rows));
        _tiles = Node.Add(new MeshDrawing
        {
            Material = new Material("DanceFloor"),
            Order = -14,
            Reach = reach,
            Fill = mesh => mesh.Quad(reach, new Vector4(0, 0, 1, 1), Color32.White),
        });
    }

    /// <param name="musicPosition">How far the music has come, in seconds; the sweeps begin with its bars.</param>
    public void StartDanceFloor(double musicPosition = 0)
    {
        if (IsWaveActive) return;
        CreateDanceFloorTiles();
        IsWaveActive = true;
        BeginBeat();
        _beatStart -= musicPosition % BeatInterval;
    }

    public void StopDanceFloor()
    {
        IsWaveActive = false;
        CurrentBeatProgress = 0;
        Glow(float.PositiveInfinity);
    }

    public void SetBPM(float bpm) => Bpm = bpm;

    protected override void OnDisabled() => StopDanceFloor();

    private void BeginBeat()
    {
        (_beatStart, _prepared, CurrentBeatProgress) = (Clocks.Unscaled.Seconds, false, 0);
        OnBeatStart?.Invoke();
    }

    protected override void OnUpdate()
    {
        if (!IsWaveActive) return;
        var elapsed = (float)(Clocks.Unscaled.Seconds - _beatStart);
        CurrentBeatProgress = Math.Clamp(elapsed / BeatInterval, 0, 1);
        Glow(elapsed);
        if (!_prepared && CurrentBeatProgress >= AI_PREPARATION_TRIGGER)
        {
            _prepared = true;
            OnAIPreparation?.Invoke();
        }
        if (CurrentBeatProgress < 1) return;
        OnBeatComplete?.Invoke();
        if (IsWaveActive) BeginBeat();
    }

    /// <summary>Each row lights up in its turn and fades; the last ones still glow when the next beat begins.</summary>
    private void Glow(float elapsed)
    {
        if (_tiles == null) return;
        _tiles.Values.Set("_LowerRows", new Vector4(RowGlow(0, elapsed), RowGlow(1, elapsed), RowGlow(2, elapsed), RowGlow(3, elapsed)));
        _tiles.Values.Set("_UpperRows", new Vector4(RowGlow(4, elapsed), RowGlow(5, elapsed), RowGlow(6, elapsed), RowGlow(7, elapsed)));
    }

    private float RowGlow(int row, float elapsed)
    {
        var rise = BeatInterval / Rows;
        var fall = waveActiveDuration * BeatInterval - rise;
        var age = elapsed - row * rise;
        if (age < 0) age += BeatInterval;
        return age < rise ? Ease.SmoothStep(age / rise) : fall > 0 ? Ease.SmoothStep(1 - (age - rise) / fall) : 0;
    }

    /// <summary>The beat lies where one sweep ends and the next begins, so the windows reach over both sides of it.</summary>
    public TimingQuality EvaluateMoveTiming(float beatProgress)
    {
        var distance = MathF.Min(beatProgress, 1 - beatProgress);
        return distance <= perfectWindow ? TimingQuality.Perfect : distance <= goodWindow ? TimingQuality.Good : TimingQuality.OffBeat;
    }

    /// <summary>Grades a move that is made now, and shows the grade where it leads. Null while nothing is danced.</summary>
    public TimingQuality? ReportPlayerMove(Vector2 worldPosition)
    {
        if (!IsWaveActive) return null;
        var quality = EvaluateMoveTiming(CurrentBeatProgress);
        Log.Message(string.Create(CultureInfo.InvariantCulture, $"Player move timing: {quality} at beat progress {CurrentBeatProgress:F2}"));
        var node = new Node("Timing", Node) { Position2 = worldPosition + new Vector2(0, 0.6f) };
        var sign = node.Add(new SpriteDrawing { Sprite = Resources.Sprite($"Board/Timing{quality}"), SortingLayer = SortingLayer.BoardOverlay, Order = 1300 });
        Tween.Run(0.9f, t =>
        {
            node.LocalPosition = node.LocalPosition with { Y = worldPosition.Y + 0.6f + 0.35f * Ease.OutCubic(t) };
            sign.Color = Color.White.WithAlpha(t < 0.7f ? 1 : 0);
        }, owner: node).Then(node.Destroy);
        return quality;
    }
}
