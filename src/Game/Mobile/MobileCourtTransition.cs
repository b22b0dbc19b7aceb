using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>
/// Smoke that rises over the whole screen between the scenes of a battle, for touch play. As long as any of it is left, no finger reaches
/// what lies behind. Elsewhere every call is over at once. Whoever waits for it ends with the scene, so that nothing goes on in one that is left.
/// </summary>
public sealed class MobileCourtTransition : Component
{
    private const float CoverSeconds = 0.58f, RevealSeconds = 0.72f;

    private readonly Material _smoke = new("UI/MobileArt/RisingSmoke");
    private Canvas _canvas = null!;
    private float _fill;
    private float _clear;
    private int _animation;
    private int _wish;
    private Task _covering = Task.CompletedTask;

    public static MobileCourtTransition? Current { get; private set; }

    /// <summary>The smoke hides everything.</summary>
    public bool Covered => _fill >= 1 && _clear <= 0;

    /// <summary>It stands or moves, also before any of it is seen.</summary>
    public bool IsUp => _canvas.Node.Active;

    /// <summary>How much of the screen it hides, from 0 to 1.</summary>
    public float Opacity => _fill * (1 - _clear);

    /// <summary>Ends when the smoke covers the screen; it stays until somebody lifts it.</summary>
    public static Task Close() => Get()?.Cover() ?? Task.CompletedTask;

    public static void CoverImmediate()
    {
        if (Get() is not { } smoke) return;
        smoke._wish++;
        smoke._animation++;
        smoke.Show(1, 0);
    }

    /// <summary>Lifts the smoke that stands.</summary>
    public static Task Open() => MobilePlatform.Active && Current is { } smoke ? smoke.Reveal() : Task.CompletedTask;

    private static MobileCourtTransition? Get()
    {
        if (!MobilePlatform.Active || GameController.instance.OrNull() is not { } game) return null;
        return Current ?? new Node("Mobile scene transition", game.Node).Add<MobileCourtTransition>();
    }

    protected override void OnCreated()
    {
        Current = this;
        _canvas = Widgets.AddCanvas("Rising smoke", 500, Node);
        _canvas.Node.AddImage("Transition input shield").Material = _smoke;
        _canvas.Node.Active = false;
    }

    /// <summary>Whoever else wants it covered meanwhile waits for the same smoke.</summary>
    private Task Cover()
    {
        _wish++;
        if (Covered) return Task.CompletedTask;
        if (_covering.IsCompleted) _covering = Move(1, 0, CoverSeconds * (1 - Opacity), ++_animation);
        return _covering;
    }

    /// <summary>What is still being covered goes first, or it would be seen again. The newest wish holds.</summary>
    private async Task Reveal()
    {
        if (!_canvas.Node.Active) return;
        var wish = ++_wish;
        await _covering;
        // What it uncovers has to be laid out.
        for (var frame = 0; frame < 2; frame++) await Wait.NextFrame(Lifetime);
        if (wish != _wish) return;
        var own = ++_animation;
        await Move(_fill, 1, RevealSeconds * (1 - _clear), own);
        if (own != _animation) return;
        Show(0, 0);
        _canvas.Node.Active = false;
    }

    /// <summary>A newer movement ends it where it stands.</summary>
    private async Task Move(float fill, float clear, float seconds, int own)
    {
        var (start, fromFill, fromClear) = (Clocks.Unscaled.Seconds, _fill, _clear);
        while (Clocks.Unscaled.Seconds - start is var elapsed && elapsed < seconds)
        {
            var share = (float)(elapsed / seconds);
            Show(float.Lerp(fromFill, fill, share), float.Lerp(fromClear, clear, share));
            await Wait.NextFrame(Lifetime);
            if (own != _animation) return;
        }
        Show(fill, clear);
    }

    private void Show(float fill, float clear)
    {
        (_fill, _clear) = (fill, clear);
        _canvas.Node.Active = true;
    }

    protected override void OnLateUpdate()
    {
        if (!_canvas.Node.Active) return;
        _smoke.Values.Set("_Fill", _fill);
        _smoke.Values.Set("_Clear", _clear);
        _smoke.Values.Set("_Clock", (float)Clocks.Unscaled.Seconds);
        _smoke.Values.Set("_ViewPixels", new Vector4(Graphics.WindowSize, _canvas.PixelsPerUnit * Image.UnitsPerTexel, 0));
    }

    protected override void OnDestroyed()
    {
        if (Current == this) Current = null;
    }
}
