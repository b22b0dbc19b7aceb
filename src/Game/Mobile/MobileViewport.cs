using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>
/// How a narrow window is divided. All areas are in points, from the lower left corner; one point is one art pixel, which takes
/// <see cref="PixelsPerPoint"/> pixels of the window.
/// </summary>
public sealed record MobileViewport
{
    /// <summary>The framed board in the world, and in art pixels.</summary>
    public const float BoardUnits = 8.4f;

    internal const float BoardPoints = BoardUnits * Sprite.ArtPixelsPerUnit;

    /// <summary>The smallest window, in points, and the side at which all sizes double.</summary>
    public static readonly Vector2 Smallest = new(360, 640);

    /// <summary>An ordinary phone.</summary>
    public static readonly Vector2 Usual = new(390, 844);

    private const float Margin = 12, Row = 48, Gap = 8;

    /// <summary>The smallest upright window, in points, with room for a board of twice the size.</summary>
    private static readonly Vector2 Large = new(860, 1010);

    /// <summary>Windows so wide, in points, get a picture for their size; narrower ones keep every pixel of a phone's layout as it is.</summary>
    private const float Fitted = 540, AsWideAsTwo = 900;

    /// <summary>How much smaller than its points a control may be shown.</summary>
    private const float SmallestPoint = 0.85f;

    /// <summary>Two cards beside each other, for each art pixel's size.</summary>
    private const float NarrowestColumn = 146;

    /// <summary>Beside a board that is as high as the window, a column is needed as soon as there is room for one.</summary>
    private const float SmallestColumn = 260, NarrowestLying = BoardPoints + SmallestColumn + 3 * Margin;

    private static MobileViewport? _current;

    /// <param name="pixels">The window's size.</param>
    /// <param name="safe">What no camera or rounded corner hides of it; without it, all.</param>
    public MobileViewport(Vector2 pixels, float pixelsPerPoint, Area safe = default)
    {
        PixelsPerPoint = MathF.Max(pixelsPerPoint, 0.1f);
        Size = pixels / PixelsPerPoint;
        var free = safe.Intersect(new Area(0, 0, pixels.X, pixels.Y));
        if (free.Width <= 0 || free.Height <= 0) free = new Area(0, 0, pixels.X, pixels.Y);
        Safe = Area.Between(free.Min / PixelsPerPoint, free.Max / PixelsPerPoint);
        Expanded = Safe.Width > Safe.Height && Safe.Width >= (Lies ? NarrowestLying : 700);
        if (Expanded) DivideWide();
        else if (Safe.Width >= Large.X && Safe.Height >= Large.Y) DivideLarge();
        else DivideNarrow();
        ArtScale = Math.Max(1, (int)((Board.Width + 2 * Margin) / BoardPoints));
    }

    /// <summary>Of the window as it is now.</summary>
    public static MobileViewport Current
    {
        get
        {
            var pixels = Graphics.WindowSize;
            if (_current == null || _current.Pixels != pixels) _current = new MobileViewport(pixels, PointsFit(pixels)) { Pixels = pixels };
            return _current;
        }
    }

    /// <summary>Whether screens take their narrow form now.</summary>
    public static bool IsNarrow => MobilePlatform.Active || Graphics.WindowSize.X < Graphics.WindowSize.Y;

    public float PixelsPerPoint { get; }

    /// <summary>The whole window.</summary>
    public Vector2 Size { get; }

    /// <summary>Where controls may stand.</summary>
    public Area Safe { get; }

    /// <summary>There is room for a column beside the board.</summary>
    public bool Expanded { get; }

    /// <summary>A phone that lies on its side: what stands in a column elsewhere has to stand side by side.</summary>
    public bool Lies => Safe.Height < 560;

    public Area Board { get; private set; }

    /// <summary>The opponent and what it says.</summary>
    public Area Header { get; private set; }

    public Area Hand { get; private set; }

    /// <summary>Mana and action points.</summary>
    public Area Resources { get; private set; }

    /// <summary>The one button of a battle.</summary>
    public Area Actions { get; private set; }

    /// <summary>Points that one art pixel of the world takes, so that the board fills its place.</summary>
    public int ArtScale { get; }

    public float WorldUnitsPerPoint => 1f / (Sprite.ArtPixelsPerUnit * ArtScale);

    /// <summary>Between the board as it is drawn and the window's upper edge; with a column beside the board, the header.</summary>
    public Area AboveBoard => Expanded ? Header
        : Area.Between(new Vector2(Header.X, Board.Center.Y + BoardPoints * ArtScale / 2 + 2), new Vector2(Header.Max.X, Safe.Max.Y - 4));

    private Vector2 Pixels { get; init; }

    /// <summary>The largest whole number of pixels at which the smallest layout fits.</summary>
    public static int PointsFit(Vector2 pixels) => Math.Max(1, (int)(Share(pixels, Smallest) + 0.001f));

    /// <summary>
    /// The size of the picture for a window that shows narrow screens, null for any other. Between a phone's size and twice that, the board
    /// takes the room that there is: the whole layout grows, or a large board stands above controls that are shown a little smaller.
    /// </summary>
    internal static Vector2? PictureFor(Vector2 window)
    {
        if (!MobilePlatform.Active && window.X >= window.Y) return null;
        var points = PointsFit(window);
        if (window.X >= window.Y || window.X / points is < Fitted or >= AsWideAsTwo) return window;
        var (phone, large) = (Share(window, Smallest), Share(window, Large));
        return Graphics.InWholePixels(window, large >= SmallestPoint * points && 2 * large > phone ? large : phone);
    }

    private static float Share(Vector2 window, Vector2 layout) => MathF.Min(window.X / layout.X, window.Y / layout.Y);

    /// <summary>The largest window in a phone's shape that keeps whole pixels on a screen with so much room.</summary>
    public static Vector2 WindowFor(Vector2 room)
    {
        var scale = (int)MathF.Min(room.X / Usual.X, room.Y / Usual.Y);
        return scale > 0 ? Usual * scale : new Vector2(Usual.X, Math.Clamp(MathF.Floor(room.Y), Smallest.Y, Usual.Y));
    }

    private void DivideNarrow()
    {
        var (header, hand) = Safe is { Width: < 360, Height: < 600 } ? (48, 124) : Safe.Height < 650 ? (84, 122) : (104, 154);
        var column = MathF.Min(Safe.Width - 2 * Margin, 600);
        var left = Safe.Center.X - column / 2;
        Header = new Area(left, Safe.Max.Y - Margin - header, column, header);
        DivideFoot(left, column);
        Hand = new Area(left, Safe.Y + Margin + Row + Gap, column, hand);
        var free = MathF.Max(1, Header.Y - Hand.Max.Y - 2 * Gap);
        var side = MathF.Min(column, free);
        Board = new Area(Safe.Center.X - side / 2, Hand.Max.Y + Gap + (free - side) / 2, side, side);
    }

    /// <summary>Half of a large screen: the board is twice as large, and counters and button stand at both sides of the hand.</summary>
    private void DivideLarge()
    {
        const float side = 2 * BoardPoints, counters = 164, button = Row + 2 * Margin, header = 104, hand = 212;
        Header = new Area(Safe.Center.X - side / 2, Safe.Max.Y - Gap - header, side, header);
        // Kings reach beyond the frame.
        var spare = Math.Clamp(Header.Y - Gap - side - hand - Safe.Y, 0, 16);
        Board = new Area(Safe.Center.X - side / 2, Header.Y - Gap - spare - side, side, side);
        Resources = new Area(Safe.X + Margin, Safe.Y + Margin, counters, Row);
        Actions = new Area(Safe.Max.X - Margin - Row, Safe.Y + Margin, Row, Row);
        Hand = new Area(Resources.Max.X, Safe.Y, Safe.Width - Margin - counters - button, Board.Y - Safe.Y);
    }

    private void DivideWide()
    {
        // What the board leaves free at the scale that suits it, since its pixels stay whole.
        var scale = Math.Max(1, (int)MathF.Min(Safe.Height / BoardPoints, (Safe.Width - 3 * Margin) / (BoardPoints + NarrowestColumn)));
        var column = MathF.Max(Math.Clamp(0.32f * Safe.Width, SmallestColumn, 340), Safe.Width - 3 * Margin - scale * BoardPoints);
        var left = Safe.Max.X - column - Margin;
        Header = new Area(left, Safe.Max.Y - Margin - 104, column, 104);
        DivideFoot(left, column);
        var foot = Safe.Y + Margin + Row + Gap;
        Hand = new Area(left, foot, column, MathF.Max(100, Header.Y - foot - Gap));
        var room = Safe.Width - column - 3 * Margin;
        var side = MathF.Min(Safe.Height - 2 * Margin, room);
        Board = new Area(Safe.X + Margin + (room - side) / 2, Safe.Center.Y - side / 2, side, side);
    }

    private void DivideFoot(float left, float column)
    {
        Resources = new Area(left, Safe.Y + Margin, column - Row - Gap, Row);
        Actions = new Area(left + column - Row, Safe.Y + Margin, Row, Row);
    }
}
