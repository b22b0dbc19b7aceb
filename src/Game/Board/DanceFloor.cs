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

    /// <summary>Seconds before the first beat.</summary>
    public float waveStartDelay;

    /// <summary>One beat follows another until somebody stops the floor.</summary>
    public bool loopWave = true;

    public bool enableBeatEvents = true;

    /// <summary>Moves are graded, and the grade is shown.</summary>
    public bool enableTimingFeedback = true;

    private MeshDrawing? _tiles;
    private double _position;
    private double _delay;
    private int _beat;
    private bool _joined;
    private bool _prepared;
    private bool _once;

    /// <summary>How far the music has come, in seconds; null while none plays, and the floor counts by itself.</summary>
    public Func<double?>? MusicPosition { get; set; }

    /// <summary>Beats in a minute.</summary>
    public float Bpm { get; private set; } = 120;

    /// <summary>How often the light runs over all rows in one beat.</summary>
    public float BoardsPerBeat { get; private set; } = 1;

    public float BeatInterval => 60 / Bpm;

    public float CurrentBeatProgress { get; private set; }

    public bool IsWaveActive { get; private set; }

    /// <summary>Nobody dances while the player reads a menu.</summary>
    private static bool Rests => Interactions.ScreenIsOpen;

    /// <summary>The row that lights up next, from 0 on.</summary>
    public int GetCurrentRow() => IsWaveActive && _joined ? (int)(CurrentBeatProgress * BoardsPerBeat * Rows) % Rows + 1 : 0;

    public Action? OnBeatStart { get; set; }

    /// <summary>Hears in each frame how far the beat has come, from 0 to 1.</summary>
    public Action<float>? OnBeatProgress { get; set; }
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

    /// <summary>The first beat begins with the music's next bar, or at once where there is no music.</summary>
    public void StartDanceFloor()
    {
        if (IsWaveActive) return;
        CreateDanceFloorTiles();
        (IsWaveActive, _joined, _once, _position, _delay) = (true, false, false, 0, waveStartDelay);
        _beat = MusicPosition?.Invoke() is { } music ? BeatAt(music) : -1;
    }

    public void StopDanceFloor()
    {
        (IsWaveActive, CurrentBeatProgress) = (false, 0);
        Darken();
    }

    public void ToggleWave()
    {
        if (IsWaveActive) StopDanceFloor();
        else StartDanceFloor();
    }

    /// <summary>Dances one more beat, from the next bar on, and then stops.</summary>
    public void TriggerSingleWave()
    {
        if (IsWaveActive) (_once, _joined) = (true, false);
    }

    /// <summary>The running beat is given up, and the next one keeps the new time.</summary>
    public void SetBPM(float bpm)
    {
        (Bpm, _joined) = (bpm, false);
        _beat = BeatAt(_position);
    }

    public void SetBoardsPerBeat(float boards) => BoardsPerBeat = boards;

    protected override void OnDisabled() => StopDanceFloor();

    private int BeatAt(double position) => (int)Math.Floor(position / BeatInterval);

    protected override void OnUpdate()
    {
        if (!IsWaveActive) return;
        // Always the music's own place, never a sum of frames: the two would part within minutes.
        _position = MusicPosition?.Invoke() ?? _position + Clocks.Unscaled.Step;
        var beat = BeatAt(_position);
        var isNew = beat != _beat;
        _beat = beat;
        if (_delay > 0)
        {
            _delay -= Clocks.Unscaled.Step;
            if (MusicPosition?.Invoke() == null) (_position, _beat) = (0, -1);
            return;
        }
        if (Rests)
        {
            if (_joined) Darken();
            (_joined, CurrentBeatProgress) = (false, 0);
            return;
        }
        if (isNew && _joined)
        {
            CurrentBeatProgress = 1;
            if (enableBeatEvents) OnBeatComplete?.Invoke();
            if (_once || !loopWave) StopDanceFloor();
            if (!IsWaveActive) return;
        }
        CurrentBeatProgress = (float)Math.Clamp(_position / BeatInterval - beat, 0, 1);
        if (isNew)
        {
            (_joined, _prepared) = (true, false);
            if (enableBeatEvents) OnBeatStart?.Invoke();
        }
        // Until it joins in, the floor is dark; the dial already tells the beat.
        if (!_joined) return;
        Glow();
        if (!enableBeatEvents) return;
        OnBeatProgress?.Invoke(CurrentBeatProgress);
        if (_prepared || CurrentBeatProgress < AI_PREPARATION_TRIGGER) return;
        _prepared = true;
        OnAIPreparation?.Invoke();
    }

    /// <summary>Each row lights up in its turn and fades; the last ones still glow when the next sweep begins.</summary>
    private void Glow()
    {
        _tiles?.Values.Set("_LowerRows", new Vector4(RowGlow(0), RowGlow(1), RowGlow(2), RowGlow(3)));
        _tiles?.Values.Set("_UpperRows", new Vector4(RowGlow(4), RowGlow(5), RowGlow(6), RowGlow(7)));
    }

    private void Darken()
    {
        _tiles?.Values.Set("_LowerRows", Vector4.Zero);
        _tiles?.Values.Set("_UpperRows", Vector4.Zero);
    }

    /// <summary>Counted in sweeps.</summary>
    private float RowGlow(int row)
    {
        const float rise = 1f / Rows;
        var fall = waveActiveDuration * BoardsPerBeat - rise;
        var age = CurrentBeatProgress * BoardsPerBeat % 1 - row * rise;
        if (age < 0) age += 1;
        return age < rise ? Ease.SmoothStep(age / rise) : fall > 0 ? Ease.SmoothStep(1 - (age - rise) / fall) : 0;
    }

    /// <summary>The beat lies where one sweep ends and the next begins, so the windows reach over both sides of it.</summary>
    public TimingQuality EvaluateMoveTiming(float beatProgress)
    {
        var distance = MathF.Min(beatProgress, 1 - beatProgress);
        return distance <= perfectWindow ? TimingQuality.Perfect : distance <= goodWindow ? TimingQuality.Good : TimingQuality.OffBeat;
    }

    public TimingQuality GetCurrentTimingQuality() =>
        IsWaveActive && !Rests ? EvaluateMoveTiming(CurrentBeatProgress) : TimingQuality.OffBeat;

    /// <summary>Grades a move that is made now, and shows the grade where it leads. Null while nobody dances.</summary>
    public TimingQuality? ReportPlayerMove(Vector2 worldPosition)
    {
        if (!enableTimingFeedback || !IsWaveActive || Rests) return null;
        var quality = GetCurrentTimingQuality();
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
