using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>
/// Smoke that covers the whole screen while a shop comes or goes. As long as any of it is left, nothing behind it can be used, by mouse,
/// keys or pad.
/// </summary>
public sealed class DesktopShopTransition : Component
{
    private const float CoverSeconds = 0.4f, RevealSeconds = 0.72f;

    private static int _nextOwner;

    private readonly Material _smoke = new("UI/DesktopShopTransition");
    private Canvas _canvas = null!;
    private Image _shield = null!;
    private float _progress;
    private bool _revealing;
    private int _animation;
    private bool _blocking;
    private FocusManager? _focusManager;
    private BarrierContext _barrier = null!;
    private Node? _previousSelection;

    public static DesktopShopTransition? Current { get; private set; }

    /// <summary>The smoke hides everything.</summary>
    public bool Covered { get; private set; }

    public bool IsAnimating { get; private set; }

    /// <summary>How much is hidden, from 0 to 1.</summary>
    public float Visibility => _revealing ? 1 - _progress : _progress;

    /// <summary>Who covers at present. Whoever waited for smoke compares it before trusting that it is still his.</summary>
    public int Owner { get; private set; }

    /// <param name="host">Bears it in scenes without a match controller.</param>
    public static DesktopShopTransition Get(Component host) =>
        Current ?? new Node("Desktop shop transition", (GameController.instance.OrNull() ?? host).Node).Add<DesktopShopTransition>();

    public static Task Cover(Component host) => Get(host).CoverScene();

    public static Task Reveal(Action<float>? progressed = null) => Current?.RevealScene(progressed) ?? Task.CompletedTask;

    /// <summary>Takes the smoke away at once, whoever let it rise.</summary>
    public static void Abort() => Current?.Clear(invalidateOwner: true);

    protected override void OnCreated()
    {
        Current = this;
        _canvas = Widgets.AddCanvas("Desktop shop shadow", 500, Node);
        _shield = _canvas.Node.AddImage("Transition input shield");
        _shield.Material = _smoke;
        _shield.Node.Add(new Button { Colors = null, Navigable = false });
        _barrier = new BarrierContext($"DesktopShopTransition:{Node.Id}", _shield.Node);
        _canvas.Node.Active = false;
    }

    public async Task CoverScene()
    {
        var overtakesReveal = _revealing && IsAnimating;
        Owner = ++_nextOwner;
        _revealing = false;
        var own = ++_animation;
        _canvas.Node.Active = true;
        EnsureBarrier();
        if (!overtakesReveal && !Covered)
        {
            IsAnimating = true;
            var from = _progress;
            var (start, seconds) = (Clocks.Unscaled.Seconds, (1 - from) * CoverSeconds);
            while (Clocks.Unscaled.Seconds - start is var elapsed && elapsed < seconds)
            {
                _progress = from + (1 - from) * (float)(elapsed / seconds);
                await Wait.NextFrame();
                if (own != _animation || !this.Exists()) return;
            }
        }
        (_progress, Covered, IsAnimating) = (1, true, false);
    }

    public async Task RevealScene(Action<float>? progressed)
    {
        if (!_canvas.Node.Active) return;
        (_progress, _revealing, Covered, IsAnimating) = (0, true, true, true);
        var own = ++_animation;
        EnsureBarrier();
        try
        {
            await Wait.NextFrame();
            if (own != _animation || !this.Exists()) return;
            var start = Clocks.Unscaled.Seconds;
            while (Clocks.Unscaled.Seconds - start is var elapsed && elapsed < RevealSeconds)
            {
                _progress = (float)(elapsed / RevealSeconds);
                Covered = _progress <= 0;
                progressed?.Invoke(_progress);
                await Wait.NextFrame();
                if (own != _animation || !this.Exists()) return;
            }
            progressed?.Invoke(1);
        }
        finally
        {
            if (own == _animation && this.Exists()) Clear(invalidateOwner: false);
        }
    }

    /// <summary>Takes the smoke away at once.</summary>
    public void Clear(bool invalidateOwner)
    {
        if (invalidateOwner) Owner = ++_nextOwner;
        (_revealing, _progress, Covered, IsAnimating) = (false, 0, false, false);
        _animation++;
        _canvas.Node.Active = false;
        ReleaseBarrier();
    }

    protected override void OnLateUpdate()
    {
        if (!_canvas.Node.Active) return;
        EnsureBarrier();
        var window = Graphics.WindowSize;
        _smoke.Values.Set("_Progress", Ease.SmoothStep(_progress));
        _smoke.Values.Set("_Reveal", _revealing ? 1 : 0);
        _smoke.Values.Set("_Clock", (float)Clocks.Unscaled.Seconds);
        _smoke.Values.Set("_ViewPixels", new Vector4(window, _canvas.PixelsPerUnit * Image.UnitsPerTexel, 0));
    }

    protected override void OnDisabled() => Clear(invalidateOwner: true);

    protected override void OnDestroyed()
    {
        if (Current == this) Current = null;
    }

    private void EnsureBarrier()
    {
        if (!_blocking)
        {
            _blocking = true;
            _previousSelection = Focus.Selected;
            Interactions.Hold(_barrier.Id);
        }
        if (_focusManager != FocusManager.Instance)
        {
            LeaveFocusManager();
            _focusManager = FocusManager.Instance;
            _focusManager?.OnContextPushed += Reassert;
        }
        if (_focusManager != null && !_focusManager.IsContextActive(_barrier.Id))
        {
            _focusManager.RegisterContext(_barrier);
            _focusManager.PushContext(_barrier);
        }
        Focus.Select(_shield.Node);
    }

    /// <summary>A screen that opens behind the smoke must not take the pad.</summary>
    private void Reassert(FocusContext pushed)
    {
        if (_blocking && pushed != _barrier) EnsureBarrier();
    }

    private void ReleaseBarrier()
    {
        if (!_blocking) return;
        _blocking = false;
        if (Focus.Selected == _shield.Node) Focus.Select(null);
        LeaveFocusManager();
        if (Focus.Selected == null && _previousSelection is { IsGone: false, ActiveInTree: true }) Focus.Select(_previousSelection);
        _previousSelection = null;
        Interactions.Release(_barrier.Id);
    }

    private void LeaveFocusManager()
    {
        if (_focusManager == null) return;
        _focusManager.OnContextPushed -= Reassert;
        if (_focusManager.IsContextActive(_barrier.Id)) _focusManager.PopContext(_barrier.Id);
        _focusManager.UnregisterContext(_barrier.Id);
        _focusManager = null;
    }

    /// <summary>Swallows whatever a pad says.</summary>
    private sealed class BarrierContext : FocusContext
    {
        private readonly Node _shield;

        public BarrierContext(string id, Node shield) : base(id, NavigationType.LinearVertical)
        {
            _shield = shield;
            AllowWhenUxLocked = true;
            Order = Canvas.Of(shield)?.Order;
        }

        public override void OnActivate() => Focus.Select(_shield);

        public override bool Navigate((int X, int Y) direction) => true;

        public override bool HandleCancel() => true;
    }
}
