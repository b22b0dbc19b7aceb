/*
 * Poses two mascots in the menu's lower right corner and answers the pointer. Attach decides
 * whether there is a view at all, and OnCreated builds the images and fixes the times of arrival.
 * From then on Refresh works out everything from the time since _start: when the view is counted,
 * when the hint is spoken, and which frame each mascot shows. Each Visitor turns its frame into
 * sprite, height and opacity, and its PointerHooks lead back to Enter, Exit and Open, which set
 * _hovered and the bubble's times.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Menu;

/// <summary>Two mascots hop into the menu's corner. One says that there is a version for phones; pointed at, each names its store.</summary>
public sealed partial class MobileVersionHintView : Component
{
    private const float Pixel = Image.UnitsPerTexel;
    /// <summary>
    /// Times are in seconds. The robot sets off 1.4 after the start, the apple at 1.7, touching
    /// down at 2.06. TipAt and Wave count from the end of Delay, so the apple tips at 2.3, after
    /// its landing frame has ended at 2.14.
    /// </summary>
    private const float Delay = 1.4f, Stagger = 0.3f, Arrival = 0.36f, Landing = 0.08f;
    private const float Tip = 0.12f, Rock = 0.1f, Bump = 0.14f, TipAt = 0.9f;
    private const float Wave = 1.4f, WaveStep = 0.14f, Fidget = 0.12f, Say = 4.5f;
    /// <summary>
    /// Indexes into the sprite sheets. Rest and Land hold for both mascots, but from 2 on the
    /// sheets differ: 2 is Flick for the apple and WaveOut for the robot.
    /// </summary>
    private const int Rest = 0, Land = 1, Flick = 2;
    private const int AppleUpright = 3, AppleTip = 4, AppleRock = 5;
    private const int WaveOut = 2, WaveUp = 3, RobotUpright = 4, Bumped = 5;

    public static Action<string> OpenUrl { get; set; } = url => Process.Start(new ProcessStartInfo(url) { UseShellExecute = true })?.Dispose();

    private MobileVersionHint _hint = null!;
    private Visitor _apple = null!, _robot = null!;
    private Visitor? _hovered;
    private double _start;
    private bool _shown, _spoke;

    public bool Shown => _shown;

    private static double Now => Clocks.Unscaled.Seconds;

    /// <summary>None on phones, or when there is nothing to tell.</summary>
    public static MobileVersionHintView? Attach(Node menu, MobileVersionHint hint)
    {
        if (MobilePlatform.Active || !hint.Due) return null;
        // A view that is already under the menu, even a hidden one, is used again, so repeated
        // calls add no second pair.
        return menu.GetInChildren<MobileVersionHintView>(inactive: true) ?? menu.AddRect("Mobile Version Hint").Node.Add(new MobileVersionHintView { _hint = hint });
    }

    protected override void OnCreated()
    {
        _start = Now;
        // Nodes are added from back to front: the shadows, the robot, the apple that tips over
        // onto it, and last the bubble.
        var (appleShadow, robotShadow) = (AddShadow("Apple Shadow"), AddShadow("Robot Shadow"));
        _robot = new Visitor(this, "Android", 26, robotShadow)
        {
            Store = "Google Play", Url = MobileVersionHint.GooglePlayUrl, Mouth = new Vector2(0, 17), X = -18, ArriveAt = _start + Delay,
            Upright = RobotUpright, Wiggle = [WaveOut, WaveUp, WaveOut],
        };
        _apple = new Visitor(this, "Apple", 24, appleShadow)
        {
            Store = "App Store", Url = MobileVersionHint.AppStoreUrl, Mouth = new Vector2(3, 18), X = -32, ShadowX = -2, ArriveAt = _start + Delay + Stagger,
            Upright = AppleUpright, Wiggle = [AppleTip, AppleRock],
        };
        BuildBubble();
        Refresh();
    }

    private Image AddShadow(string name)
    {
        var shadow = Node.AddImage(name);
        shadow.TakesHits = false;
        return shadow;
    }

    protected override void OnDisabled()
    {
        _hovered = null;
        // Puts the close time far enough back that the bubble is fully shut on return. A line held
        // by the pointer has no end of its own and would otherwise still stand there.
        _closeAt = Math.Min(_closeAt, Now - Pop);
    }

    protected override void OnLateUpdate() => Refresh();

    private void Refresh()
    {
        var now = Now;
        var age = now - _start - Delay;
        if (!_shown && age >= 0)
        {
            // Set once, so one view is counted once, and only when the delay has passed: a menu
            // left for good before that uses up none of the permitted views.
            _shown = true;
            _hint.RecordView();
        }
        if (_shown && !_spoke && age >= Wave)
        {
            // Set even when a mascot is pointed at, so the hint is then dropped, not put off. Its
            // times follow the schedule and not the clock: if the menu comes back ten seconds
            // after the start, the line has ended at 7.3 and does not appear.
            _spoke = true;
            if (_hovered == null) Speak(_robot, saysHint: true, _start + Delay + Wave, Say);
        }
        _apple.Pose(now, _shown, AppleFrame(age, now));
        _robot.Pose(now, _shown, RobotFrame(age, now));
        PlaceBubble(now);
    }

    /// <summary>It tips over onto the robot, rocks back, and later flicks its leaf twice.</summary>
    private int AppleFrame(double age, double now) => age switch
    {
        < TipAt => AppleUpright,
        < TipAt + Tip => AppleTip,
        < TipAt + Tip + Rock => AppleRock,
        _ => _apple.WiggleFrame(now) ?? (age - Wave is > 0.2 and < 0.38 or > 0.6 and < 0.78 ? Flick : Rest),
    };

    private int RobotFrame(double age, double now)
    {
        if (age < TipAt) return RobotUpright;
        if (age < TipAt + Bump) return Bumped;
        if (_robot.WiggleFrame(now) is { } frame) return frame;
        // Six steps of 0.14, from 1.4 to 2.24, alternate between the arm out and up. Floor matters
        // before the wave: a bare cast would turn -0.5 into step 0 and start it too early.
        var step = (int)Math.Floor((age - Wave) / WaveStep);
        return step is < 0 or > 5 ? Rest : step % 2 == 0 ? WaveOut : WaveUp;
    }

    /// <summary>
    /// The pointer counts only once the visitor's hop is over.
    /// </summary>
    private bool Arrived(Visitor visitor, double now) => _shown && now >= visitor.ArriveAt + Arrival;

    private void Enter(Visitor visitor)
    {
        var now = Now;
        if (!Arrived(visitor, now)) return;
        _hovered = visitor;
        // Held without end, until Exit or OnDisabled brings the close time forward.
        Speak(visitor, saysHint: false, now, double.PositiveInfinity);
        visitor.StartWiggle(now);
    }

    private void Exit(Visitor visitor)
    {
        // If the pointer has already entered the other mascot, a late exit from this one must not
        // silence that one.
        if (_hovered != visitor) return;
        _hovered = null;
        _closeAt = Math.Min(_closeAt, Now);
    }

    private void Open(Visitor visitor)
    {
        // An empty address opens nothing.
        if (Arrived(visitor, Now) && visitor.Url.Length > 0) OpenUrl(visitor.Url);
    }

    private sealed class Visitor
    {
        private readonly Image _image, _shadow;
        private readonly Sprite[] _frames, _shadows;
        private double _fidgetStart = double.NegativeInfinity;

        public required string Store { get; init; }
        public required string Url { get; init; }

        /// <summary>Where it speaks from, in art pixels from its foot.</summary>
        public required Vector2 Mouth { get; init; }

        /// <summary>Its foot's distance from the right edge, in art pixels.</summary>
        public required float X { get; init; }

        public float ShadowX { get; init; }
        public required double ArriveAt { get; init; }
        public required int Upright { get; init; }
        public required int[] Wiggle { get; init; }

        public static float Floor => 12;

        public Visitor(MobileVersionHintView view, string art, int width, Image shadow)
        {
            _frames = Frames("MobileHint" + art, width);
            _shadows = Frames("MobileHintShadow", 16);
            _shadow = shadow;
            _image = view.Node.AddImage(art, _frames[0]);
            _image.HitAlpha = 0.5f;
            _image.Node.Add(new PointerHooks { Entered = () => view.Enter(this), Left = () => view.Exit(this), Clicked = () => view.Open(this) });
        }

        public void StartWiggle(double now)
        {
            // A wiggle under way is not restarted by entering again: the robot's three frames take
            // 0.36 seconds.
            if (now - _fidgetStart > Fidget * Wiggle.Length) _fidgetStart = now;
        }

        /// <summary>
        /// After 0.3 seconds the step is 2.5, which picks the third frame. Before the first wiggle
        /// the step is infinite, and like a finished one it gives null, leaving the frame to the
        /// caller.
        /// </summary>
        public int? WiggleFrame(double now) => (now - _fidgetStart) / Fidget is var step && step >= 0 && step < Wiggle.Length ? Wiggle[(int)step] : null;

        public void Pose(double now, bool shown, int frame)
        {
            var since = (float)(now - ArriveAt);
            var hop = Math.Clamp(since / Arrival, 0, 1);
            // A parabola that is 0 at both ends and 24 * 0.25 = 6 art pixels at its middle,
            // rounded so that the art stays on its pixel grid.
            var lift = MathF.Round(24 * hop * (1 - hop));
            var opacity = shown ? Math.Clamp(since / Landing, 0, 1) : 0;
            // The hop and the landing override the frame that was passed in, so callers need not
            // know whether the visitor has landed.
            _image.Sprite = _frames[since < Arrival ? Upright : since < Arrival + Landing ? Land : frame];
            _shadow.Sprite = _shadows[lift >= 3 ? 1 : 0];
            Place(_image, X, Floor + lift, opacity);
            Place(_shadow, X + ShadowX, Floor - 1, opacity);
        }

        private static void Place(Image image, float x, float y, float opacity)
        {
            image.Color = Color.White.WithAlpha(opacity);
            var rect = image.Rect;
            (rect.Anchor, rect.Pivot, rect.Size) = (new Vector2(1, 0), new Vector2(0.5f, 0), image.NativeSize);
            // With the pivot at the middle of the lower edge, x and y are where the foot stands,
            // whatever the sprite's width.
            rect.AnchoredPosition = new Vector2(x, y) * Pixel;
        }
    }

    private static Sprite[] Frames(string name, int width)
    {
        // Cells as high as the sheet itself: all frames stand in one row.
        var sheet = Resources.Texture("UI/MobileArt/" + name);
        return Sprite.Sheet(sheet, width, sheet.Height);
    }

    private sealed class PointerHooks : Component, IPointerEnter, IPointerExit, IPointerClick
    {
        public required Action Entered { get; init; }
        public required Action Left { get; init; }
        public required Action Clicked { get; init; }

        public void OnPointerEnter(PointerEvent pointer) => Entered();
        public void OnPointerExit(PointerEvent pointer) => Left();
        public void OnPointerClick(PointerEvent pointer) => Clicked();
    }
}
