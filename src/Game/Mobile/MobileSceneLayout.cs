using Engine;

namespace Game.Mobile;

/// <summary>
/// Watches the window. While it is narrow, canvases measure in points, the world keeps whole pixels that fit, and every screen that has a
/// narrow form takes it. Stands for the whole run, after everything else in a frame, so that nobody sees a screen before it is laid out.
/// </summary>
[UpdateOrder(Order)]
public sealed partial class MobileSceneLayout : Component
{
    /// <summary>Whoever follows the screens' new places comes after it.</summary>
    public const int Order = 1000;

    /// <summary>Points that an art pixel of the world takes where there is no board: as many as one of the interface.</summary>
    private const int SceneryScale = (int)Image.UnitsPerTexel;

    /// <summary>How far a finger slips, in points, before it drags.</summary>
    private const float Slip = 12;

    private readonly List<Screen> _screens = [];
    private MobileViewport? _viewport;

    private sealed class Screen(Component component)
    {
        public Component Component => component;
        public bool Awaits = true;
        public MobileViewport? LaidOutFor;
    }

    public static MobileSceneLayout? Current { get; private set; }

    /// <summary>Lays a screen out once more at the end of this frame, after it got new parts.</summary>
    public static void Refresh(IPhoneLayout form)
    {
        foreach (var screen in Current?._screens ?? [])
        {
            if (screen.Component == form) screen.Awaits = true;
        }
    }

    protected override void OnCreated()
    {
        Current = this;
        (Input.MouseIsFinger, Input.FingerIsMouse) = (MobilePlatform.Active, !MobilePlatform.Active);
        Graphics.Framing = MobileViewport.PictureFor;
        Awoke += Meet;
        foreach (var form in Scenes.FindAll<IPhoneLayout>()) Meet((Component)form);
        Scenes.Loaded += _ => Measure();
        // Other words take another room.
        Localization.Follow(this, () => _screens.ForEach(static screen => screen.Awaits = true));
        Measure();
    }

    protected override void OnDestroyed()
    {
        Awoke -= Meet;
        if (Current != this) return;
        Current = null;
        Graphics.Framing = null;
    }

    protected override void OnUpdate() => Measure();

    protected override void OnLateUpdate()
    {
        // Laying out may bring new screens.
        for (var i = 0; i < _screens.Count; i++)
        {
            var screen = _screens[i];
            if (screen.Component is { IsRunning: true, IsGone: false } && (screen.Awaits || screen.LaidOutFor != _viewport)) LayOut(screen);
        }
        _screens.RemoveAll(static screen => screen.Component.IsGone);
    }

    private void Meet(Component component)
    {
        if (component is not IPhoneLayout) return;
        foreach (var screen in _screens)
        {
            if (screen.Component != component) continue;
            screen.Awaits = true;
            return;
        }
        _screens.Add(new Screen(component));
    }

    private void Measure()
    {
        _viewport = MobileViewport.IsNarrow ? MobileViewport.Current : null;
        var pixels = (int)(_viewport?.PixelsPerPoint ?? 0);
        Canvas.WindowFactor = pixels;
        Graphics.PixelScale = pixels * (GameController.instance.Exists() ? _viewport?.ArtScale ?? 0 : SceneryScale);
        if (pixels > 0) Pointer.FingerSlip = Slip * pixels;
    }

    private void LayOut(Screen screen)
    {
        (screen.Awaits, var before, screen.LaidOutFor) = (false, screen.LaidOutFor, _viewport);
        if (before == null && _viewport == null) return;
        var top = TopOf(screen.Component.Node);
        // The canvas takes its size from the window only later in the frame.
        _ = top.Get<Canvas>()?.Size;
        var places = top.GetOrAdd<WidePlaces>();
        var form = (IPhoneLayout)screen.Component;
        try
        {
            if (_viewport != null)
            {
                places.Remember();
                form.LayOut(_viewport);
                places.Compare();
            }
            else
            {
                places.PutBack();
                form.LayOutWide();
            }
        }
        catch (Exception error)
        {
            Log.Error(error, $"{screen.Component} could not be laid out");
        }
    }

    /// <summary>The canvas that covers the window; for what lies in the world, the whole scene.</summary>
    private static Node TopOf(Node node)
    {
        Node? canvas = null;
        var top = node;
        for (var above = node; above != null; above = above.Parent)
        {
            if (above.Get<Canvas>() != null) canvas = above;
            top = above;
        }
        return canvas ?? top;
    }
}
