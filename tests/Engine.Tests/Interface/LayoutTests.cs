/*
 * Checks the sizes and places that anchors, rows, columns, grids, fitters and canvases give to
 * their rects. Child makes an element with a preferred size, and PlaceOf turns the result into
 * numbers counted from the parent's upper left corner. Anchored rects are read straight after a
 * change. Rows, grids and the aspect fitter are read after a step of the host, and the column
 * after LayOutNow, which lays out without a frame.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class LayoutTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Only a LayoutElement is added, yet the node has a Rect afterwards, and that is what the
    /// caller gets. The size is a wish, which a row may stretch or squeeze and a grid ignores.
    /// </summary>
    private static Rect Child(Node parent, string name, float width, float height)
    {
        var node = new Node(name, parent);
        node.Add(new LayoutElement { Preferred = new Vector2(width, height) });
        return node.Rect!;
    }

    /// <summary>Left, top, width and height as seen from the parent's upper left corner.</summary>
    private static (float, float, float, float) PlaceOf(Rect rect)
    {
        var parent = rect.Node.Parent!.Rect!.Area;
        // A rect's area is relative to its own node, so the node's local position is added to
        // bring it into the parent's space. Rotation and scale are left out. Y grows upwards
        // there, so the distance from the top is the parent's upper edge minus the child's: 50 -
        // 30 = 20 in the first case below.
        var own = new Area(rect.Area.X + rect.Node.LocalPosition.X, rect.Area.Y + rect.Node.LocalPosition.Y, rect.Width, rect.Height);
        return (own.X - parent.X, parent.Max.Y - own.Max.Y, own.Width, own.Height);
    }

    [Fact]
    public void Anchors_follow_the_parent_and_the_nodes_own_moves_stay()
    {
        var parent = new Node("parent").Add(new Rect { Size = new Vector2(200, 100) });
        // The edges are left, top, right and bottom: 200 - 10 - 30 = 160 wide and 100 - 20 - 40 =
        // 40 high.
        var child = new Node("child", parent.Node).Add(new Rect()).Fill(new Edges(10, 20, 30, 40));
        Assert.Equal((10, 20, 160, 40), PlaceOf(child));
        parent.Size = new Vector2(300, 200);
        Assert.Equal((10, 20, 260, 140), PlaceOf(child));
        // The node's own move of 5 comes on top of the anchored place and must outlast the new
        // layout that the changed pivot causes: 10 + 5 = 15.
        child.Node.LocalPosition += new Vector3(5, 0, 0);
        parent.Pivot = Vector2.Zero;
        Assert.Equal((15, 20, 260, 140), PlaceOf(child));

        // The offset counts from the upper right corner: 300 - 4 - 20 = 276 from the left, and 6
        // from the top.
        var badge = new Node("badge", parent.Node).Add(new Rect()).Pin(Alignment.TopRight, new Vector2(-4, -6), new Vector2(20, 10));
        Assert.Equal((276, 6, 20, 10), PlaceOf(badge));
        // The badge keeps its place in the world under the new parent, so it is now 276 - 15 = 261
        // and 6 - 20 = -14 from the child's corner. Moving the common ancestor changes neither
        // number.
        badge.Node.SetParent(child.Node);
        parent.Node.Position2 += new Vector2(50, 50);
        Assert.Equal((261, -14, 20, 10), PlaceOf(badge));
    }

    /// <summary>
    /// The strip keeps its thickness of 50 and stretches along the other axis. For the right side
    /// that is 300 - 30 - 50 = 220 from the left and 200 - 20 - 40 = 140 high; the edge opposite
    /// the chosen side has no effect.
    /// </summary>
    [Theory]
    [InlineData(Alignment.Left, 10, 20, 50, 140)]
    [InlineData(Alignment.Right, 220, 20, 50, 140)]
    [InlineData(Alignment.Top, 10, 20, 260, 50)]
    [InlineData(Alignment.Bottom, 10, 110, 260, 50)]
    public void A_strip_lies_along_a_side(Alignment side, float left, float top, float width, float height)
    {
        var parent = new Node("parent").Add(new Rect { Size = new Vector2(100, 100) });
        var strip = new Node("strip", parent.Node).Add<Rect>().Along(side, 50, new Edges(10, 20, 30, 40));
        // The parent grows only after the strip is set, so the expected numbers hold only if the
        // strip follows.
        parent.Size = new Vector2(300, 200);
        Assert.Equal((left, top, width, height), PlaceOf(strip));
    }

    [Fact]
    public void Rows_share_out_what_is_left_and_squeeze_what_is_too_large()
    {
        var row = new Node("row");
        row.Add(new Row { Spacing = 10, Padding = new Edges(5) });
        row.Rect!.Size = new Vector2(300, 50);
        var fixedOne = Child(row, "fixed", 60, 20);
        var flexible = Child(row, "flexible", 40, 20);
        // Of 300, padding takes 10, spacing 10 and the wishes 100. The remaining 180 go to the
        // only flexible child: 40 + 180 = 220.
        flexible.Node.Get<LayoutElement>()!.FlexibleWidth = 1;
        _host.Step();
        Assert.Equal((5, 5, 60, 20), PlaceOf(fixedOne));
        Assert.Equal((75, 5, 220, 20), PlaceOf(flexible));

        // Now 70 - 10 - 10 = 50 are left for wishes of 100, so each child gets half of its own: 30
        // and 20.
        row.Rect.Width = 70;
        _host.Step();
        Assert.Equal(30, fixedOne.Width, 0.01f);
        Assert.Equal(20, flexible.Width, 0.01f);

        // An inactive child takes neither room nor spacing, so the other one starts at the padding
        // and fills 70 - 10 = 60.
        fixedOne.Node.Active = false;
        _host.Step();
        Assert.Equal((5, 5, 60, 20), PlaceOf(flexible));
    }

    [Fact]
    public void Rows_close_up_when_a_child_moves_away_or_goes()
    {
        Node Line(string name)
        {
            var node = new Node(name);
            node.Add(new Row());
            node.Rect!.Size = new Vector2(300, 50);
            return node;
        }
        var (one, two) = (Line("one"), Line("two"));
        var (a, b, c) = (Child(one, "a", 60, 20), Child(one, "b", 50, 20), Child(one, "c", 40, 20));
        var d = Child(two, "d", 30, 20);
        _host.Step();
        Assert.Equal((110, 0, 40, 20), PlaceOf(c));
        // The moved child joins the end of the second row, behind "d" with its 30, while "c"
        // closes up from 110 to 50.
        a.Node.SetParent(two);
        _host.Step();
        Assert.Equal((50, 0, 40, 20), PlaceOf(c));
        Assert.Equal((30, 0, 60, 20), PlaceOf(a));
        b.Node.DestroyNow();
        // Changing the order alone must also lead to a new layout: "a" goes first and pushes "d"
        // to 60.
        a.Node.SiblingIndex = 0;
        _host.Step();
        Assert.Equal((0, 0, 40, 20), PlaceOf(c));
        Assert.Equal((60, 0, 30, 20), PlaceOf(d));
    }

    [Fact]
    public void A_column_grows_with_its_texts_at_once_when_asked()
    {
        var column = new Node("column");
        column.Add(new Column { Spacing = 4, ExpandsWidth = true });
        column.Add(new Fitter { Height = Fit.Preferred });
        column.Rect!.Width = 100;
        var label = new Node("text", column).Add(new Label { Text = "one" });
        column.Rect.LayOutNow();
        // With one child and no padding the column is as high as one line, and the spacing of 4
        // doesn't count. That makes it the measure for the wrapped text below.
        var single = column.Rect.Height;
        label.Text = "one two three four five six";
        column.Rect.LayOutNow();
        Assert.Equal(100, label.Rect.Width);
        Assert.True(label.LineCount >= 3);
        Assert.Equal(single * label.LineCount, column.Rect.Height, 0.01f);
    }

    [Fact]
    public void A_grid_wraps_and_a_picture_keeps_its_proportion()
    {
        var grid = new Node("grid");
        grid.Add(new Grid { Cell = new Vector2(30, 20), Spacing = new Vector2(5) });
        // Three cells need 3 * 30 + 2 * 5 = 100 of the 105, and a fourth would need 135. Cell 4 is
        // therefore the second in the second line, at 35 and 25.
        grid.Rect!.Size = new Vector2(105, 100);
        var cells = Enumerable.Range(0, 5).Select(i => Child(grid, $"{i}", 1, 1)).ToArray();
        _host.Step();
        Assert.Equal((70, 0, 30, 20), PlaceOf(cells[2]));
        Assert.Equal((35, 25, 30, 20), PlaceOf(cells[4]));

        var frame = new Node("frame").Add(new Rect { Size = new Vector2(200, 50) });
        // The largest size with a ratio of 2 that fits: the height limits it first (100 by 50),
        // then the narrower frame's width (60 by 30).
        var picture = new Node("picture", frame.Node).Add(new AspectFitter { Mode = AspectMode.FitsInside, Ratio = 2 }).Rect;
        _host.Step();
        Assert.Equal(new Vector2(100, 50), picture.Size);
        frame.Size = new Vector2(60, 50);
        _host.Step();
        Assert.Equal(new Vector2(60, 30), picture.Size);
    }

    [Theory]
    [InlineData(1280, 720, 1280, 720)]
    [InlineData(1920, 1080, 1280, 720)]
    [InlineData(1600, 900, 1280, 720)]
    [InlineData(1366, 768, 1366, 768)]
    [InlineData(1024, 768, 1280, 960)]
    [InlineData(2560, 2048, 1280, 1024)]
    [InlineData(2560, 1440, 1280, 720)]
    public void A_canvas_keeps_art_pixels_whole(int width, int height, float units, float unitsHigh)
    {
        // Needs a window of its own size, so it makes a second host beside the one of the class.
        // The units follow from the scale: 1920 / 1.5 = 1280, while 1366 by 768 stays at a scale
        // of 1.
        using var host = new Host(new HostOptions { Width = width, Height = height });
        Assert.Equal(new Vector2(units, unitsHigh), new Node("canvas").Add(new Canvas()).Size);
    }
}
