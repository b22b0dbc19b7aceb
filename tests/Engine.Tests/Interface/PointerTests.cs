/*
 * Checks who hears of the pointer, in which order, and who doesn't. Square puts a witness on a
 * canvas and Box puts one into the world; all of them write to the shared list _seen, so the order
 * across nodes can be compared. After empties that list, runs an action, steps the host once and
 * returns what was heard in between. Scenes that have to be in place before the pointer acts are
 * stepped once beforehand.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class PointerTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());
    private readonly List<string> _seen = [];

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Writes each call down with the name of its node.
    /// </summary>
    private sealed class Witness(List<string> seen) : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IDrag, IDragEnd
    {
        void IPointerEnter.OnPointerEnter(PointerEvent pointer) => seen.Add($"{Name} enter");
        void IPointerExit.OnPointerExit(PointerEvent pointer) => seen.Add($"{Name} exit");
        void IPointerDown.OnPointerDown(PointerEvent pointer) => seen.Add($"{Name} down");
        void IPointerUp.OnPointerUp(PointerEvent pointer) => seen.Add($"{Name} up");
        /// <summary>
        /// A click that comes while the pointer is dragging gets a different text, so it can't pass
        /// for a plain click in a comparison.
        /// </summary>
        void IPointerClick.OnPointerClick(PointerEvent pointer) => seen.Add($"{Name} click{(pointer.IsDragging ? " dragging" : "")}");
        void IDrag.OnDrag(PointerEvent pointer) => seen.Add($"{Name} drag");
        void IDragEnd.OnDragEnd(PointerEvent pointer) => seen.Add($"{Name} dropped");
    }

    private Canvas Sheet(string name, int order) => new Node(name).Add(new Canvas { Order = order });

    /// <summary>A square that takes the pointer, its corner so far from the window's upper left.</summary>
    private Image Square(Canvas canvas, string name, float x, float y)
    {
        var image = new Node(name, canvas.Node).Add(new Image());
        image.Rect.Top(x, y, 100, 100);
        image.Add(new Witness(_seen));
        return image;
    }

    /// <summary>
    /// The BoxArea gives the node its extent for the pointer, and the drawing's order decides which
    /// of several overlapping boxes is on top.
    /// </summary>
    private Node Box(string name, Vector2 place, int order)
    {
        var node = new Node(name) { Position = new Vector3(place, 0) };
        node.Add(new SpriteDrawing { Order = order });
        node.Add(new BoxArea());
        node.Add(new Witness(_seen));
        return node;
    }

    /// <summary>
    /// Clearing first keeps the events of earlier steps out of the result. The caller gets a copy,
    /// because the next call empties the list again.
    /// </summary>
    private List<string> After(Action act)
    {
        _seen.Clear();
        act();
        _host.Step();
        return [.. _seen];
    }

    [Fact]
    public void The_topmost_canvas_takes_the_click_and_nothing_below_hears_of_it()
    {
        var low = Square(Sheet("low", 1), "low", 0, 0);
        var high = Square(Sheet("high", 2), "high", 50, 50);
        new Node("Camera").Add<Camera>();
        // The squares cover 0 to 100 and 50 to 150, so the point (75, 75) lies in both, and the
        // cell is put at the same point in the world. Each change below takes away the uppermost
        // and uncovers the next.
        Box("cell", Camera.Main!.ScreenToWorld(new Vector2(75, 75)), 0);
        _host.Step();

        Assert.Equal(["high enter", "high down", "high up", "high click"], After(() => Input.InjectClick(new Vector2(75, 75))));
        high.TakesHits = false;
        Assert.Equal(["high exit", "low enter", "low down", "low up", "low click"], After(() => Input.InjectClick(new Vector2(75, 75))));
        // The group sits on the canvas node and takes everything below it out, so the click falls
        // through to the world.
        low.Node.Parent!.Add(new Group { TakesHits = false });
        Assert.Equal(["low exit", "cell enter", "cell down", "cell up", "cell click"], After(() => Input.InjectClick(new Vector2(75, 75))));
    }

    [Fact]
    public void In_the_world_the_drawing_on_top_is_hit_and_a_lock_leaves_only_the_menu()
    {
        new Node("Camera").Add<Camera>();
        var piece = Box("piece", Vector2.Zero, 5);
        Box("cell", Vector2.Zero, 0);
        var button = Box("button", new Vector2(0.2f, 0), -3);
        button.Layer = Layers.Menu;
        var middle = new Vector2(640, 360);

        Assert.Contains("piece click", After(() => Input.InjectClick(middle)));
        // The group's order replaces the drawing's own 5 in the comparison with the cell, so -1
        // puts the piece below the cell's 0.
        piece.GetOrAdd<SortingGroup>().Order = -1;
        Assert.Contains("cell click", After(() => Input.InjectClick(middle)));
        // The button is lowest by order, but with this mask only its layer is hit.
        Pointer.WorldMask = Layers.Mask(Layers.Menu);
        Assert.Contains("button click", After(() => Input.InjectClick(middle)));
        // The button lies a little to the right, so this point misses it. The piece and the cell
        // are masked out, which leaves nothing but the exit.
        Assert.Equal(["button exit"], After(() => Input.InjectClick(new Vector2(610, 360))));
    }

    [Theory]
    [InlineData("hidden")]
    [InlineData("destroyed")]
    [InlineData("covered")]
    public void What_vanishes_under_the_pointer_hears_that_it_left(string how)
    {
        var canvas = Sheet("canvas", 1);
        var square = Square(canvas, "square", 0, 0);
        After(() => Input.InjectMove(new Vector2(20, 20)));
        Assert.Equal(square.Node, Pointer.Over);

        // The pointer itself doesn't move again; the exit has to come from the change in the scene
        // alone.
        Assert.Contains("square exit", After(() =>
        {
            if (how == "hidden") square.Node.Active = false;
            else if (how == "destroyed") square.Node.Destroy();
            else new Node("cover", canvas.Node).Add(new Image()).Rect.Fill();
        }));
    }

    [Fact]
    public void Dragging_a_list_does_not_click_the_button_under_the_finger()
    {
        var view = new Node("list", Sheet("canvas", 1).Node).Add<ScrollView>();
        view.Rect.Top(0, 0, 200, 100);
        // The content is 400 high in a window of 100, which leaves 300 to scroll.
        view.Content.SizeDelta = new Vector2(0, 400);
        var clicks = 0;
        var node = new Node("button", view.Content.Node);
        node.Add(new Image()).Rect.Top(0, 0, 200, 60);
        node.Add<Button>().Clicked += () => clicks++;
        _host.Step();

        Input.InjectDown(new Vector2(50, 50));
        Input.InjectMove(new Vector2(50, 30));
        Input.InjectMove(new Vector2(50, 20));
        _host.Step();
        // The content has moved 30 up, so this point is at 50 in the content and still on the
        // button, which is 60 high. Only the drag keeps it from being a click. The position is 1 -
        // 30 / 300 = 0.9.
        Input.InjectUp(new Vector2(50, 20));
        _host.Step();
        Assert.Equal(0, clicks);
        Assert.Equal(0.9f, view.Position.Y, 0.001f);

        // Far more than needed, so the list stops at its lower end. The click in the same frame
        // must already meet the scrolled content, where the button is out of sight.
        Input.InjectWheel(-1000);
        Input.InjectClick(new Vector2(50, 20));
        _host.Step();
        Assert.Equal(0, view.Position.Y, 0.001f);
        Assert.Equal(0, clicks);
        view.Position = Vector2.One;
        Input.InjectClick(new Vector2(50, 20));
        _host.Step();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_lost_window_ends_the_press_without_a_click()
    {
        Square(Sheet("canvas", 1), "square", 0, 0);
        _host.Step();
        // The enter and the down heard here are dropped; only what follows the loss is compared.
        After(() => Input.InjectDown(new Vector2(20, 20)));
        Assert.Equal(["square up", "square exit"], After(() => Input.Inject(new InputEvent(InputKind.FocusLost))));
        // The press is over already, so the late release reaches nobody.
        Assert.Empty(After(() => Input.InjectUp(new Vector2(20, 20))));
        Assert.False(Input.IsHeld(PointerButton.Left));
    }
}
