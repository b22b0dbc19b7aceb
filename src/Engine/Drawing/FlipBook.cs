namespace Engine;

/// <summary>
/// Plays frames one after the other and shows them on the sprite drawing of its node, if there is one. It also runs where nothing is
/// drawn, since effects and rules wait for it.
/// </summary>
public sealed class FlipBook : Component, IEnding
{
    private double _elapsed;

    public IReadOnlyList<Sprite> Frames { get; set; } = [];

    public float FramesPerSecond { get; set; } = 12;

    public bool Loop { get; set; }

    public Clock Clock { get; set; } = Clocks.Game;

    /// <summary>Starts by itself when its node first becomes active.</summary>
    public bool PlaysAtOnce { get; set; } = true;

    public bool IsPlaying { get; private set; }

    public float Duration => Frames.Count / FramesPerSecond;

    /// <summary>0 at the start, 1 at the end; a loop counts on, one for each round.</summary>
    public float Progress => Duration <= 0 ? 1 : Loop ? (float)(_elapsed / Duration) : (float)Math.Min(1, _elapsed / Duration);

    /// <summary>Whether everything was shown; never true for a loop that plays, and true for what stands still.</summary>
    public bool Ended => IsGone || !IsPlaying;

    /// <summary>From the first frame, with other frames if some are given.</summary>
    public void Play(IReadOnlyList<Sprite>? frames = null)
    {
        if (frames != null) Frames = frames;
        _elapsed = 0;
        IsPlaying = Frames.Count > 0;
        Show();
    }

    /// <summary>Stays at the frame that it shows.</summary>
    public void Stop() => IsPlaying = false;

    protected override void OnCreated()
    {
        if (PlaysAtOnce && !IsPlaying) Play();
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying) return;
        _elapsed += Clock.Step;
        if (!Loop && _elapsed >= Duration) IsPlaying = false;
        Show();
    }

    private void Show()
    {
        if (Frames.Count == 0 || Node?.Get<SpriteDrawing>() is not { } drawing) return;
        var frame = (int)(_elapsed * FramesPerSecond + 1e-4);
        drawing.Sprite = Frames[Loop ? frame % Frames.Count : Math.Min(frame, Frames.Count - 1)];
    }
}
