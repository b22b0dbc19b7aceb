using System.Numerics;

namespace Engine;

/// <summary>
/// A value on its way. Tweens move once a frame, after the updates. Bind one to a component (<c>Scope.Bind(tween)</c>) or to the
/// node it moves, and it ends with that. Cancelling skips the completion callback; whoever waits for the tween goes on normally.
/// </summary>
public sealed class Tween : IEnding, IDisposable
{
    private static readonly List<Tween> Running = [];
    private static int _lastId;

    private readonly Action<float> _apply;
    private readonly float _duration;
    private float _elapsed;
    private bool _hasBegun;

    internal Tween(float duration, Action<float> apply)
    {
        _duration = duration;
        _apply = apply;
        Id = ++_lastId;
        Running.Add(this);
    }

    public int Id { get; }

    /// <summary>The node it moves; its destruction ends the tween, and <see cref="CancelAll"/> finds it by this.</summary>
    public Node? Owner { get; set; }

    /// <summary>What of its owner only one tween can move at a time.</summary>
    internal NodePart Part { get; init; }

    public Func<float, float> Curve { get; set; } = Engine.Ease.Linear;

    public float Delay { get; set; }

    /// <summary>How often it runs; 0 means until it is cancelled.</summary>
    public int Loops { get; set; } = 1;

    /// <summary>Every second run goes backwards.</summary>
    public bool PingPong { get; set; }

    public Clock Clock { get; set; } = Clocks.Game;

    /// <summary>Called once when the tween has arrived; may be read and replaced until then.</summary>
    public Action? Completed { get; set; }

    public bool Ended { get; private set; }

    /// <summary>Calls <paramref name="apply"/> with the eased share of the way, each frame, lastly with that of 1.</summary>
    public static Tween Run(float seconds, Action<float> apply, Func<float, float>? ease = null, Node? owner = null)
    {
        var tween = new Tween(seconds, apply) { Owner = owner };
        if (ease != null) tween.Curve = ease;
        return tween;
    }

    public static Tween Value(float from, float to, float seconds, Action<float> apply, Func<float, float>? ease = null, Node? owner = null) =>
        Run(seconds, t => apply(from + (to - from) * t), ease, owner);

    public Tween After(float seconds)
    {
        Delay = seconds;
        return this;
    }

    public Tween Then(Action completed)
    {
        Completed = completed;
        return this;
    }

    public Tween On(Clock clock)
    {
        Clock = clock;
        return this;
    }

    public Tween Repeat(int times = 0, bool pingPong = false)
    {
        (Loops, PingPong) = (times, pingPong);
        return this;
    }

    public void Cancel() => Ended = true;

    void IDisposable.Dispose() => Cancel();

    public static void Cancel(int id) => Running.Find(tween => tween.Id == id)?.Cancel();

    /// <summary>Cancels every tween that moves this node.</summary>
    public static void CancelAll(Node owner)
    {
        foreach (var tween in Running)
        {
            if (tween.Owner == owner) tween.Cancel();
        }
    }

    public static bool IsRunning(int id) => Running.Exists(tween => tween.Id == id && !tween.Ended);

    internal static void RunAll()
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++) Running[i].Advance();
        for (var i = Running.Count - 1; i >= 0; i--)
        {
            if (Running[i].Ended) Running.RemoveAt(i);
        }
    }

    internal static void Reset() => Running.Clear();

    private void Begin()
    {
        _hasBegun = true;
        if (Part == NodePart.None) return;
        foreach (var other in Running)
        {
            if (other != this && other._hasBegun && other.Owner == Owner && other.Part == Part) other.Cancel();
        }
    }

    private void Advance()
    {
        if (Ended) return;
        if (Owner is { IsGone: true })
        {
            Cancel();
            return;
        }
        _elapsed += Clock.Step;
        var time = _elapsed - Delay;
        if (time < 0) return;
        if (!_hasBegun) Begin();

        var runs = _duration <= 0 ? Math.Max(Loops, 1) : time / _duration;
        var arrived = Loops > 0 && runs >= Loops;
        var share = arrived ? 1 : runs - MathF.Floor(runs);
        var run = arrived ? Loops - 1 : (int)runs;
        if (PingPong && run % 2 == 1) share = 1 - share;
        try
        {
            _apply(Curve(share));
            if (!arrived || Ended) return;
            Ended = true;
            Completed?.Invoke();
        }
        catch (Exception error)
        {
            Ended = true;
            Log.Error(error, $"A tween of {Owner?.Path ?? "nobody"} failed");
        }
    }
}

internal enum NodePart { None, Place, Scale, Rotation }

/// <summary>
/// The usual tweens of a node's transform. Each sets out from where the node is when its turn comes, and then ends an earlier one that
/// still moves (or scales, or turns) the same node.
/// </summary>
public static class NodeTweens
{
    public static Tween MoveTo(this Node node, Vector3 to, float seconds, Func<float, float>? ease = null)
    {
        Vector3? from = null;
        return Run(node, NodePart.Place, seconds, t => node.Position = Vector3.Lerp(from ??= node.Position, to, t), ease);
    }

    public static Tween MoveLocalTo(this Node node, Vector3 to, float seconds, Func<float, float>? ease = null)
    {
        Vector3? from = null;
        return Run(node, NodePart.Place, seconds, t => node.LocalPosition = Vector3.Lerp(from ??= node.LocalPosition, to, t), ease);
    }

    public static Tween ScaleTo(this Node node, Vector2 to, float seconds, Func<float, float>? ease = null)
    {
        Vector2? from = null;
        return Run(node, NodePart.Scale, seconds, t => node.LocalScale = Vector2.Lerp(from ??= node.LocalScale, to, t), ease);
    }

    public static Tween RotateTo(this Node node, float to, float seconds, Func<float, float>? ease = null)
    {
        float? from = null;
        return Run(node, NodePart.Rotation, seconds, t => node.LocalRotation = float.Lerp(from ??= node.LocalRotation, to, t), ease);
    }

    private static Tween Run(Node node, NodePart part, float seconds, Action<float> apply, Func<float, float>? ease) =>
        new(seconds, apply) { Owner = node, Part = part, Curve = ease ?? Ease.Linear };
}
