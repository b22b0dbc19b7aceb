using System.Numerics;
using Engine;

namespace Game.Replay;

/// <summary>
/// Plays one showing of a film: its own clock, and tracks that move values along it. Its routines are stepped once a frame by the viewer:
/// null waits for the next frame, another routine is played first. The clock follows real time, so captions keep their pace while the board
/// runs fast or slow. What happens when stands in the script.
/// </summary>
public sealed partial class ReelDirector
{
    public const float OpeningLength = 1.6f;
    public const float CardBeatLength = 2.3f;
    public const float MoveBeatLength = 1.6f;
    public const float FinishLength = 8.4f;
    private const float WideCells = 9.4f;

    /// <summary>Of the opponent's answer; a long one stays until it has been read.</summary>
    private const float ShortestAnswer = 2.2f, LongestAnswer = 5, LettersReadInASecond = 20;

    /// <summary>However slow a frame is, the film skips nothing.</summary>
    private const float LongestStep = 0.05f;

    private readonly GameController? _game;
    private readonly ReelRig _rig;
    private readonly VictoryMoment _moment;
    private readonly List<Track> _tracks = [];
    private readonly List<Task> _running = [];
    private Vector2 _center = new(3.5f);
    private float _cells = WideCells;

    /// <summary>Of the panel, in pixels.</summary>
    private float _shake;
    private Track? _camera;
    private float _baseTimeScale = 1;
    private bool _playing;

    public ReelDirector(GameController? game, ReelRig rig, VictoryMoment moment)
    {
        (_game, _rig, _moment) = (game, rig, moment);
        Length = FinishLength + AnswerLength - ShortestAnswer;
        if (moment.HasStory) Length += OpeningLength + moment.story.Sum(beat => beat.card != null ? CardBeatLength : MoveBeatLength);
    }

    public float Time { get; private set; }

    /// <summary>How long it should take; the board may need longer.</summary>
    public float Length { get; }

    public bool Aborted { get; private set; }
    public bool Finished { get; private set; }
    public float Progress => Finished ? 1 : Math.Clamp(Time / Length, 0, 1);

    /// <summary>What was started on the board; the battle is handed back when all of it has ended.</summary>
    public IReadOnlyList<Task> Running => _running;

    /// <summary>Raised when the last blow lands.</summary>
    public event Action? Impact;

    private float AnswerLength => Math.Clamp(1.2f + _moment.line.Length / LettersReadInASecond, ShortestAnswer, LongestAnswer);

    private static float Delta => MathF.Min(Clocks.Unscaled.Step, LongestStep);

    public void Abort()
    {
        if (_playing && !Aborted && !Finished) Clocks.Game.Scale = _baseTimeScale;
        Aborted = true;
    }

    private Task Run(Task task)
    {
        _running.Add(task);
        return task;
    }

    /// <summary>Moves something from 0 to 1, ending with exactly one call at 1.</summary>
    private Track Fade(float start, float length, Action<float> apply)
    {
        var track = new Track(start, length, apply);
        _tracks.Add(track);
        return track;
    }

    /// <summary>One track at a time moves the view; a new one cuts the last off where it was.</summary>
    private void MoveCamera(Track? track)
    {
        if (_camera != null) _tracks.Remove(_camera);
        _camera = track;
    }

    private void Tick()
    {
        for (var i = _tracks.Count - 1; i >= 0; i--)
        {
            var track = _tracks[i];
            if (track.Start > Time) continue;
            var progress = track.Length <= 0 ? 1 : Math.Clamp((Time - track.Start) / track.Length, 0, 1);
            track.Apply(progress);
            if (progress >= 1) _tracks.Remove(track);
        }
        _rig.PanelNudge = _shake > 0 ? new Vector2(Noise(Time * 40, 1) - 0.5f, Noise(1, Time * 40) - 0.5f) * 2 * _shake : Vector2.Zero;
        _rig.FrameBoard(_center, _cells);
    }

    private IEnumerator<object?> Hold(float seconds)
    {
        for (var end = Time + seconds; !Aborted && Time < end;) yield return Frame();
    }

    /// <summary>Waits for the board, but never less than one time or more than the other.</summary>
    private IEnumerator<object?> Until(Func<bool> done, float min, float max)
    {
        for (var start = Time; !Aborted && Time - start < max && !(Time - start >= min && done());) yield return Frame();
    }

    private object? Frame()
    {
        Tick();
        Time += Delta;
        return null;
    }

    private void Pop(float start, ReelRig.Caption caption) => Fade(start, 0.22f, share =>
    {
        caption.Alpha = MathF.Min(share * 2, 1);
        caption.Scale = 0.85f + 0.15f * Math.Clamp(EaseOutBack(share), 0, 1);
    });

    private void Slam(float start, ReelRig.Caption caption) => Fade(start, 0.18f, share =>
    {
        caption.Alpha = 1;
        caption.Scale = 1.8f - 0.8f * Math.Clamp(EaseOutBack(share), 0, 1);
    });

    private void Punch()
    {
        Fade(Time, 0.3f, share => _shake = 5 * (1 - share));
        Fade(Time, 0.25f, share => _rig.BoardFlash = 0.35f * (1 - share));
    }

    public static float EaseOutBack(float share) => 1 + 2.70158f * MathF.Pow(share - 1, 3) + 1.70158f * MathF.Pow(share - 1, 2);

    /// <summary>Smooth, from 0 to 1, and the same at every showing.</summary>
    private static float Noise(float x, float y)
    {
        var (column, row) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (right, up) = (x - column, y - row);
        var lower = float.Lerp(Slope(column, row, right, up), Slope(column + 1, row, right - 1, up), ReelRig.Smooth(right));
        var upper = float.Lerp(Slope(column, row + 1, right, up - 1), Slope(column + 1, row + 1, right - 1, up - 1), ReelRig.Smooth(right));
        return Math.Clamp(0.5f + float.Lerp(lower, upper, ReelRig.Smooth(up)) * 0.7f, 0, 1);
    }

    private static float Slope(int column, int row, float right, float up)
    {
        var angle = (uint)(column * 374761393 + row * 668265263) * 2654435761u / (float)uint.MaxValue * MathF.Tau;
        return MathF.Cos(angle) * right + MathF.Sin(angle) * up;
    }

    private sealed record Track(float Start, float Length, Action<float> Apply);
}
