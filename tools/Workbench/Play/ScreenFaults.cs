using System.Numerics;
using Engine;
using Game.Mobile;
using Game.UI;

namespace Workbench;

/// <summary>What is wrong on the screen that is shown now. <paramref name="Place"/> is in the picture's pixels from the top left.</summary>
internal readonly record struct ScreenFault(string What, Area Place);

/// <summary>
/// Measures a screen: what lies outside the window or sticks out of the panel behind it, texts that are cut, and for thumbs, controls that
/// are too small.
/// </summary>
internal static class ScreenFaults
{
    private const float SmallestControl = 44, Tolerance = 1.5f, HighestAccent = 8, LowestAccent = 4;

    /// <summary>Of a panel's edge, on which nothing may be written.</summary>
    private const float FrameWidth = 4;

    public static List<ScreenFault> Find()
    {
        var faults = new List<ScreenFault>();
        foreach (var root in (Node[])[Scenes.Current, Scenes.Persistent]) Search(root, faults, [], scrolls: false);
        return faults;
    }

    /// <param name="plates">What has been drawn on this canvas so far that others may lie on.</param>
    private static void Search(Node node, List<ScreenFault> faults, List<Rect> plates, bool scrolls)
    {
        if (!node.Active || node.IsGone || node.Get<Group>() is { Opacity: < 0.05f }) return;
        var masked = node.Get<Mask>() != null || node.Get<ScrollView>() != null;
        scrolls |= masked;
        if (masked || node.Get<Canvas>() != null) plates = [];
        if (node.Get<Selectable>() is { IsRunning: true, Navigable: true } control && node.Rect != null && control.CanBeUsed)
        {
            var place = PlaceOf(control.Rect, control.Rect.Area);
            if (!scrolls && IsOutside(place))
            {
                faults.Add(new ScreenFault($"{Short(control.Node)} lies outside the window", place));
                return;
            }
            CheckSize(control.Node, place, faults);
            // What has a shape of its own, like a price tag, may hang below the panel.
            var lies = control.Node.Get<Image>() is { Kind: not ImageKind.Plain };
            if (lies && LeavesPlate(control.Rect, control.Rect.Area, plates)) faults.Add(new ScreenFault($"{Short(control.Node)} leaves its plate", place));
        }
        // What a camera takes into a picture of its own is shown elsewhere.
        if (node.Get<Canvas>() is { Kind: CanvasKind.Camera, Camera.Target: not null }) return;
        if (node.Get<BoxArea>() is { IsRunning: true } box && TakesClicks(node)) CheckInWorld(box, faults);
        var plate = plates.Count;
        var picture = node.Get<Image>() is { IsRunning: true, Color.A: > 0.3f, Sprite: not null } image ? image : null;
        if (picture != null) plates.Add(picture.Rect);
        if (node.Get<Label>() is { IsRunning: true, Color.A: > 0.05f, Text.Length: > 0 } label) CheckText(label, faults, plates, scrolls);
        foreach (var child in node.Children) Search(child, faults, plates, scrolls);
        // A panel lies behind whatever follows, a picture only behind what it bears.
        if (picture is { Kind: ImageKind.Plain }) plates.RemoveAt(plate);
    }

    private static bool TakesClicks(Node? node)
    {
        for (; node != null; node = node.Parent)
        {
            if (node.Get<IPointerClick>() is Component { IsRunning: true }) return true;
        }
        return false;
    }

    /// <summary>What lies on the table.</summary>
    private static void CheckInWorld(BoxArea box, List<ScreenFault> faults)
    {
        if (Camera.Main is not { } camera) return;
        var (a, b) = (camera.WorldToScreen(box.Node.ToWorld(box.Area.Min)), camera.WorldToScreen(box.Node.ToWorld(box.Area.Max)));
        var place = Area.Between(Vector2.Min(a, b), Vector2.Max(a, b));
        if (IsOutside(place)) faults.Add(new ScreenFault($"{Short(box.Node)} lies outside the window", place));
        else if (box.Node.Get<Button3D>() != null) CheckSize(box.Node, place, faults);
    }

    private static void CheckSize(Node control, Area place, List<ScreenFault> faults)
    {
        if (!MobilePlatform.Active) return;
        var size = place.Size / MobileViewport.Current.PixelsPerPoint;
        if (MathF.Min(size.X, size.Y) < SmallestControl - 0.01f) faults.Add(new ScreenFault(FormattableString.Invariant($"{Short(control)} is {size.X:0}×{size.Y:0} points"), place));
    }

    private static void CheckText(Label label, List<ScreenFault> faults, List<Rect> plates, bool scrolls)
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
        if (missing) faults.Add(new ScreenFault($"\"{text}\" is cut", place));
        else if (!scrolls && IsOutside(place)) faults.Add(new ScreenFault($"\"{text}\" runs out of the window", place));
        else if (!scrolls && Exceeds(ink, WithAccents(label.Rect.Area))) faults.Add(new ScreenFault($"\"{text}\" has no room", place));
        else if (LeavesPlate(label.Rect, ink, plates)) faults.Add(new ScreenFault($"\"{text}\" leaves its plate", place));
    }

    /// <summary>Whether something sticks out of what lies right behind it; measured as the plate is turned.</summary>
    private static bool LeavesPlate(Rect rect, Area area, List<Rect> plates)
    {
        for (var i = plates.Count - 1; i >= 0; i--)
        {
            var (a, b) = (OnPlate(area.Min), OnPlate(area.Max));
            var place = Area.Between(Vector2.Min(a, b), Vector2.Max(a, b));
            if (plates[i].Area.Contains(place.Center)) return Exceeds(place, new Edges(FrameWidth).Inside(plates[i].Area));

            Vector2 OnPlate(Vector2 point) => plates[i].Node.ToLocal(rect.Node.ToWorld(point));
        }
        return false;
    }

    /// <summary>Above and below a line stands nothing that the accents of its capitals could touch.</summary>
    private static Area WithAccents(Area line) => new(line.X, line.Y - LowestAccent, line.Width, line.Height + HighestAccent + LowestAccent);

    private static bool Exceeds(Area inner, Area outer) =>
        inner.X < outer.X - Tolerance || inner.Y < outer.Y - Tolerance || inner.Max.X > outer.Max.X + Tolerance || inner.Max.Y > outer.Max.Y + Tolerance;

    private static bool IsOutside(Area place) => Exceeds(place, new Area(0, 0, Graphics.WindowSize.X, Graphics.WindowSize.Y));

    private static Area PlaceOf(Rect rect, Area area)
    {
        var (a, b) = (rect.ToScreen(area.Min), rect.ToScreen(area.Max));
        return Area.Between(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    private static string Short(Node node) => node.Parent is { } parent ? $"{parent.Name}/{node.Name}" : node.Name;
}
