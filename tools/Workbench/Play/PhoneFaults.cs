/*
 * Walks the node trees of the current and the persistent scene and lists what a thumb or an eye
 * would miss. Find starts one depth-first Search per root; each visible node has its control,
 * table button and label checked, and the checks add to one shared list. Places are reported in
 * window pixels, while sizes are judged in points by the viewport's pixels per point. Nothing is
 * kept between calls, so a result holds only for the moment it was taken.
 */
using System.Numerics;
using Engine;
using Game.Mobile;
using Game.UI;

namespace Workbench;

/// <summary>What is wrong on the screen that is shown now. <paramref name="Place"/> is in window pixels from the top left.</summary>
internal readonly record struct PhoneFault(string What, Area Place);

/// <summary>Measures interface for thumbs: texts that are cut, things outside the window, controls that are too small.</summary>
internal static class PhoneFaults
{
    /// <summary>
    /// SmallestControl is in points and the accents are in the label's own units, while Tolerance
    /// serves for both window pixels and label units.
    /// </summary>
    private const float SmallestControl = 44, Tolerance = 1.5f, HighestAccent = 8, LowestAccent = 4;

    public static List<PhoneFault> Find()
    {
        var faults = new List<PhoneFault>();
        foreach (var root in (Node[])[Scenes.Current, Scenes.Persistent]) Search(root, faults, scrolls: false);
        return faults;
    }

    /// <summary>
    /// The scrolls flag is passed by value: once a mask or scroll view is met it holds for
    /// everything below that node, but not for its siblings. It excuses controls and texts that lie
    /// outside, not a small control or a cut text.
    /// </summary>
    private static void Search(Node node, List<PhoneFault> faults, bool scrolls)
    {
        if (!node.Active || node.IsGone || node.Get<Group>() is { Opacity: < 0.05f }) return;
        scrolls |= node.Get<Mask>() != null || node.Get<ScrollView>() != null;
        if (node.Get<Selectable>() is { IsRunning: true, Navigable: true } control && node.Rect != null && control.CanBeUsed)
        {
            var place = PlaceOf(control.Rect, control.Rect.Area);
            if (!scrolls && IsOutside(place))
            {
                // Returning after this skips the children too, so a label on the control is not
                // reported a second time.
                faults.Add(new PhoneFault($"{Short(control.Node)} lies outside the window", place));
                return;
            }
            // With 2 pixels to a point, 80 by 120 pixels become 40 by 60 points, and the shorter
            // side, 40, is too small. The 0.01 below forgives rounding in the division.
            var size = place.Size / MobileViewport.Current.PixelsPerPoint;
            if (MathF.Min(size.X, size.Y) < SmallestControl - 0.01f) faults.Add(new PhoneFault(FormattableString.Invariant($"{Short(control.Node)} is {size.X:0}×{size.Y:0} points"), place));
        }
        if (node.Get<Button3D>() is { IsRunning: true }) CheckWorldButton(node, faults);
        if (node.Get<Label>() is { IsRunning: true, Color.A: > 0.05f, Text.Length: > 0 } label) CheckText(label, faults, scrolls);
        foreach (var child in node.Children) Search(child, faults, scrolls);
    }

    /// <summary>Those that lie on the table.</summary>
    private static void CheckWorldButton(Node node, List<PhoneFault> faults)
    {
        if (node.Get<BoxArea>() is not { IsRunning: true } box || Camera.Main is not { } camera) return;
        var half = box.Size * node.Scale / 2;
        var (a, b) = (camera.WorldToScreen(node.Position2 - half), camera.WorldToScreen(node.Position2 + half));
        var place = Area.Between(Vector2.Min(a, b), Vector2.Max(a, b));
        var size = place.Size / MobileViewport.Current.PixelsPerPoint;
        if (IsOutside(place)) faults.Add(new PhoneFault($"{Short(node)} lies outside the window", place));
        else if (MathF.Min(size.X, size.Y) < SmallestControl - 0.01f) faults.Add(new PhoneFault(FormattableString.Invariant($"{Short(node)} is {size.X:0}×{size.Y:0} points"), place));
    }

    /// <summary>
    /// A label gets one fault at most, the first that fits. Letters count as missing only beyond
    /// one per line: of 20 characters on 2 lines, 18 letters pass and 17 are a cut.
    /// </summary>
    private static void CheckText(Label label, List<PhoneFault> faults, bool scrolls)
    {
        var text = (label.Text.Length > 30 ? label.Text[..30] + "…" : label.Text).ReplaceLineEndings(" ");
        Area? written = null;
        // Each line may swallow the space at its end.
        var missing = label.Overflow != Overflow.Shows && label.Letters.Count + label.LineCount < label.CharacterCount;
        foreach (var letter in label.Letters)
        {
            if (letter.VertexCount > 0) written = written?.Union(letter.Area) ?? letter.Area;
        }
        if (written is not { } ink) return;
        var place = PlaceOf(label.Rect, ink);
        if (missing) faults.Add(new PhoneFault($"\"{text}\" is cut", place));
        else if (!scrolls && IsOutside(place)) faults.Add(new PhoneFault($"\"{text}\" runs out of the window", place));
        else if (!scrolls && Exceeds(ink, WithAccents(label.Rect.Area))) faults.Add(new PhoneFault($"\"{text}\" has no room", place));
    }

    /// <summary>Above and below a line stands nothing that the accents of its capitals could touch.</summary>
    private static Area WithAccents(Area line) => new(line.X, line.Y - LowestAccent, line.Width, line.Height + HighestAccent + LowestAccent);

    private static bool Exceeds(Area inner, Area outer) =>
        inner.X < outer.X - Tolerance || inner.Y < outer.Y - Tolerance || inner.Max.X > outer.Max.X + Tolerance || inner.Max.Y > outer.Max.Y + Tolerance;

    private static bool IsOutside(Area place) => Exceeds(place, new Area(0, 0, Graphics.WindowSize.X, Graphics.WindowSize.Y));

    private static Area PlaceOf(Rect rect, Area area)
    {
        // Sorting the corners afterwards keeps the area upright where the screen's axes run
        // against the rect's.
        var (a, b) = (rect.ToScreen(area.Min), rect.ToScreen(area.Max));
        return Area.Between(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    private static string Short(Node node) => node.Parent is { } parent ? $"{parent.Name}/{node.Name}" : node.Name;
}
