/*
 * Builds the list anew on each opening and destroys it on each closing; a set List is what counts
 * as open. Show adds two children, a shield that catches presses elsewhere and a scroll view with
 * a toggle for each option. Clicks and submits on the control go through Flip, while a row ends in
 * Choose, which closes the list and then sets Value. That setter clamps, so the options must be
 * given before the value.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows one of its options and, when clicked, a list of all.</summary>
public sealed class DropDown : Selectable, IPointerClick, ISubmit, ICancel
{
    private const float Inset = 4;

    private Node? _shield;

    public IReadOnlyList<string> Options { get; private set; } = [];

    /// <summary>Which option is chosen.</summary>
    public int Value
    {
        get;
        set
        {
            // The inner Max keeps the bounds valid without options: 0 to 0 instead of 0 to -1, for
            // which Clamp throws.
            value = Math.Clamp(value, 0, Math.Max(Options.Count - 1, 0));
            var changed = value != field;
            field = value;
            // Runs for an unchanged index too, since SetOptions may have put another text there.
            RefreshCaption();
            if (changed) Changed?.Invoke(value);
        }
    }

    /// <summary>Shows the chosen option.</summary>
    public Label? Caption
    {
        get;
        set
        {
            field = value;
            RefreshCaption();
        }
    }

    public bool IsExpanded => List != null;

    /// <summary>The open list, on the child "Dropdown List".</summary>
    public ScrollView? List { get; private set; }

    public float RowHeight { get; set; } = 40;

    /// <summary>Dresses the list each time it opens. Its panel is the image on its node; its rows are there already.</summary>
    public Action<ScrollView>? DressList { get; set; }

    /// <summary>Dresses the row of an option.</summary>
    public Action<Toggle, int>? DressRow { get; set; }

    public event Action<int>? Changed;

    /// <summary>Sets the value without telling anyone.</summary>
    public void SetSilently(int value)
    {
        var changed = Changed;
        // The setter raises whatever Changed holds, so the listeners are taken off while it runs.
        Changed = null;
        Value = value;
        Changed = changed;
    }

    public void SetOptions(IEnumerable<string> options, int value = 0)
    {
        Options = [.. options];
        SetSilently(value);
    }

    private void RefreshCaption()
    {
        if (Caption != null) Caption.Text = Value < Options.Count ? Options[Value] : "";
    }

    public void Show()
    {
        if (IsExpanded || Options.Count == 0 || !CanBeUsed) return;
        // The list lies above everything, and a press beside it only closes it.
        _shield = new Node("Blocker", Node);
        var canvas = _shield.Add(new Canvas { Order = (Canvas.Of(Node)?.Order ?? 0) + 1000 });
        _shield.Add(new Image { Color = Color.Clear });
        _shield.Add(new Button { Navigable = false, Colors = null }).Clicked += Hide;
        _shield.Rect!.Size = new Vector2(20000);

        var node = new Node("Dropdown List", Node);
        node.Add(new Canvas { Order = canvas.Order + 1 });
        node.Add(new Image { Color = Color.Hex("211A25") });
        List = node.Add<ScrollView>();
        List.Viewport.Fill(new Edges(Inset));
        Place(node.Rect!);
        List.Content.SizeDelta = new Vector2(0, Options.Count * RowHeight);
        Toggle? chosen = null;
        var group = new ToggleGroup();
        for (var i = 0; i < Options.Count; i++)
        {
            var row = AddRow(List.Content, i);
            // Comes before the listener is added, or marking the chosen row would already choose
            // it and close the list.
            row.SetSilently(i == Value);
            row.Group = group;
            if (i == Value) chosen = row;
            // A for loop has one i for all its lambdas; without the copy each row would choose
            // Options.Count.
            var option = i;
            row.Changed += on =>
            {
                if (on) Choose(option);
            };
            row.Add(new Chooser(() => Choose(option)));
        }
        // Comes before the scrolling, which measures the viewport as dressed. With 20 rows of 40
        // in a height of 200, 600 are hidden and row 10 gives 1 - (400 - 80) / 600, about 0.47.
        DressList?.Invoke(List);
        // The chosen row stands in the middle.
        if (List.Hidden.Y > 0) List.Position = new Vector2(0, 1 - (RowHeight * Value - (List.Viewport.Height - RowHeight) / 2) / List.Hidden.Y);
        chosen?.Select();
    }

    public void Hide()
    {
        if (!IsExpanded) return;
        // Asked before the nodes go, as a selectable that stops running gives up the selection.
        var hadFocus = Focus.Selected is { } selected && selected.GetInParents<DropDown>() == this;
        List!.Node.Destroy();
        _shield?.Destroy();
        (List, _shield) = (null, null);
        // Switched also hides the list when the control stops, and then it must not take the
        // selection.
        if (hadFocus && IsRunning) Select();
    }

    private void Choose(int option)
    {
        // A click may arrive from both the toggle and its Chooser; the second finds the list
        // closed.
        if (!IsExpanded) return;
        // Closed first, so that listeners of Changed find no open list and may call Show again.
        Hide();
        Value = option;
    }

    /// <summary>Below the control, or above it when there is more room, with as many rows as fit into the window; the others are scrolled.</summary>
    private void Place(Rect list)
    {
        var scale = Canvas.Of(Node)?.PixelsPerUnit ?? 1;
        var below = Node.Rect!.ToScreen(Node.Rect.Area.Min).Y;
        var above = Node.Rect.ToScreen(Node.Rect.Area.Max).Y;
        // Screen heights count downwards, in pixels. In a window 600 high at scale 1, a control
        // from 300 to 340 has 260 below and 300 above. Ten rows of 40 want 408, so the list goes
        // up, with 7 whole rows and a height of 288.
        var (roomBelow, roomAbove) = ((Graphics.WindowSize.Y - below) / scale, above / scale);
        var wanted = Options.Count * RowHeight + 2 * Inset;
        var goesUp = roomBelow < wanted && roomAbove > roomBelow;
        var rows = MathF.Floor((MathF.Max(roomBelow, roomAbove) - 2 * Inset) / RowHeight);
        // One row is kept even where none fits.
        var height = MathF.Min(wanted, MathF.Max(1, rows) * RowHeight + 2 * Inset);
        (list.AnchorMin, list.AnchorMax) = goesUp ? (Vector2.UnitY, Vector2.One) : (Vector2.Zero, Vector2.UnitX);
        list.Pivot = new Vector2(0.5f, goesUp ? 0 : 1);
        (list.SizeDelta, list.AnchoredPosition) = (new Vector2(0, height), Vector2.Zero);
    }

    private Toggle AddRow(Rect content, int option)
    {
        var node = new Node($"Item {option}", content.Node);
        node.Add(new Image { Color = Color.Hex("342A38") });
        node.Rect!.Along(Alignment.Top, RowHeight, new Edges(0, option * RowHeight, 0, 0));
        var row = node.Add<Toggle>();
        var label = new Node("Item Label", node).Add(new Label { Text = Options[option], Alignment = Alignment.Left, Wraps = false });
        if (Caption != null) (label.Font, label.FontSize, label.Color) = (Caption.Font, Caption.FontSize, Caption.Color);
        label.Rect.Fill(new Edges(14, 4));
        // Show sets the toggle's state and listens to it only afterwards, so switching the row in
        // here chooses nothing.
        DressRow?.Invoke(row, option);
        return row;
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left) Flip();
    }

    void ISubmit.OnSubmit() => Flip();

    bool ICancel.OnCancel()
    {
        if (!IsExpanded) return false;
        Hide();
        return true;
    }

    private void Flip()
    {
        if (IsExpanded) Hide();
        else Show();
    }

    internal override void Switched(bool running)
    {
        base.Switched(running);
        if (!running) Hide();
    }

    /// <summary>Choosing the option that is chosen already closes the list, too.</summary>
    private sealed class Chooser(Action choose) : Component, IPointerClick, ISubmit
    {
        void IPointerClick.OnPointerClick(PointerEvent pointer) => choose();

        void ISubmit.OnSubmit() => choose();
    }
}
