using Engine;

namespace Game.Replay;

/// <summary>
/// Shows the film of a victory over the result page. The first whole showing is recorded; afterwards it can be watched again, kept and sent
/// around. Whenever it closes, the battle below is as it was.
/// </summary>
public sealed partial class ReelViewer : Component
{
    private const string Lock = "Victory reel";

    /// <summary>What the share button can say; nobody needs to be told twice that they may boast.</summary>
    private static readonly string[] ShareLabels = ["brag", "show_off", "victory_lap", "rival"];

    private readonly Stack<IEnumerator<object?>> _steps = new();
    private GameController? _game;
    private VictoryMoment _moment = null!;
    private ReelRig _rig = null!;
    private ReelDirector? _director;
    private ReelCapture? _capture;
    private Task _handBack = Task.CompletedTask;
    private string? _videoPath;
    private string _label = ShareLabels[0];
    private bool _busy;
    private bool _stepped;
    private bool _ended;
    private bool _quiet;

    /// <summary>Seconds since the controls appeared; below zero while they are hidden.</summary>
    private float _controlsAge = -1;

    /// <summary>There is at most one.</summary>
    public static ReelViewer? Current { get; private set; }

    public bool Playing => _director is { Finished: false, Aborted: false };
    public string? VideoPath => File.Exists(_videoPath) ? _videoPath : null;
    public bool PreparingVideo => _capture != null;
    public ReelRig Rig => _rig;
    public ReelDirector? Director => _director;

    public static ReelViewer Open(GameController? game, VictoryMoment moment)
    {
        if (Current is { } open) return open;
        var viewer = Current = new Node("Victory reel viewer").Add(new ReelViewer { _game = game, _moment = moment });
        ReelEvents.Opened(moment);
        viewer.Begin(quiet: false);
        return viewer;
    }

    protected override void OnCreated()
    {
        ReelExport.Clear();
        Interactions.Hold(Lock);
        _rig = ReelRig.Create(_game);
        _label = Chance.Decoration.Pick(ShareLabels);
        BuildScreen();
        Localization.OnLanguageChanged += RefreshLabels;
        RefreshLabels();
    }

    public void Play()
    {
        if (!_busy) Begin(quiet: false);
    }

    public void Close()
    {
        if (!_busy) Node.Destroy();
    }

    /// <param name="quiet">Only to make the film's file.</param>
    private void Begin(bool quiet)
    {
        Drop();
        if (_capture is { Capturing: true })
        {
            _capture.Cancel();
            _capture = null;
        }
        _director = new ReelDirector(_game, _rig, _moment);
        _steps.Push(Start(_director));
        (_stepped, _ended, _quiet, _controlsAge) = (false, false, quiet, -1);
        if (VideoPath == null && _capture == null)
        {
            _capture = ReelCapture.Start(_rig.Output);
            Keep(_capture).Forget();
        }
        // Nobody watches: a slow machine then makes the same film as a fast one.
        if (quiet && _capture != null) Host.CaptureRate = ReelCapture.Fps;
        ShowControls(false);
        _status.Text = "";
    }

    /// <summary>The battle may still be on its way back from the last showing.</summary>
    private IEnumerator<object?> Start(ReelDirector director)
    {
        while (!_handBack.IsCompleted) yield return null;
        yield return director.Play();
    }

    private void Drop()
    {
        _director?.Abort();
        while (_steps.TryPop(out var step)) step.Dispose();
    }

    protected override void OnUpdate()
    {
        if (_steps.Count > 0)
        {
            // The picture holds what was drawn after the last step.
            if (_stepped && _capture is { Capturing: true }) _capture.Frame();
            Advance();
            _stepped = true;
            if (_steps.Count == 0 && !_ended) EndShowing();
        }
        if (_capture is { Capturing: true }) _capture.Pump();
        AnimateScreen();
    }

    private void Advance()
    {
        try
        {
            while (_steps.TryPeek(out var step))
            {
                if (!step.MoveNext())
                {
                    _steps.Pop().Dispose();
                    continue;
                }
                if (step.Current is not IEnumerator<object?> inner) return;
                _steps.Push(inner);
            }
        }
        catch (Exception error)
        {
            Logging.Error(error);
            Drop();
        }
    }

    private void EndShowing()
    {
        _ended = true;
        _game?.soundtrackController?.EndReel(0.3f);
        _handBack = _game?.EndReplay() ?? Task.CompletedTask;
        _handBack.Forget();
        if (_director!.Finished) _capture?.End();
        else _capture?.Cancel();
        LeaveQuietPace();
        if (_controlsAge < 0)
        {
            _controlsAge = 0;
            ShowControls(true);
        }
        if (!_quiet) ReelEvents.Watched(_moment, _director!.Finished, _label);
    }

    private void LeaveQuietPace()
    {
        if (_quiet) Host.CaptureRate = 0;
    }

    /// <summary>Waits for the film's end, whichever it takes, so that a broken film can be made anew.</summary>
    private async Task Keep(ReelCapture? capture)
    {
        if (capture == null) return;
        var path = await capture.Result;
        if (_capture == capture) (_capture, _videoPath) = (null, path);
    }

    private async Task Deliver(bool share)
    {
        if (_busy || Playing) return;
        if (!ReelShare.CanSave)
        {
            _status.Text = Localization.GetString("reel_needs_ffmpeg");
            return;
        }
        _busy = true;
        SetInteractable(false);
        try
        {
            if (VideoPath == null && _capture == null)
            {
                Begin(quiet: true);
                _controlsAge = 0;
                ShowControls(true);
            }
            while (_capture != null)
            {
                var progress = _capture.Capturing && _director != null ? MathF.Min(_director.Progress, 0.99f) : 0.99f;
                _status.Text = string.Format(Localization.GetString("reel_preparing_progress"), MathF.Round(progress * 100));
                await Wait.NextFrame(Lifetime);
            }
            var done = await ReelShare.Save(VideoPath);
            var shown = done && share && ReelShare.ShowFolder();
            _status.Text = shown ? "" : Localization.GetString(done ? "reel_saved" : "reel_failed");
            if (done) ReelEvents.Delivered(_moment, share, _label);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Logging.Error(error);
            _status.Text = Localization.GetString("reel_failed");
        }
        finally
        {
            _busy = false;
            if (!IsGone) SetInteractable(true);
        }
    }

    protected override void OnDestroyed()
    {
        if (Current == this) Current = null;
        Localization.OnLanguageChanged -= RefreshLabels;
        Drop();
        LeaveQuietPace();
        _capture?.Cancel();
        _capture = null;
        if (_game.OrNull() is { IsReplaying: true } game)
        {
            game.soundtrackController?.EndReel(0.3f);
            game.EndReplay().Forget();
        }
        if (_rig.Exists()) _rig.Node.Destroy();
        Interactions.Release(Lock);
    }
}
