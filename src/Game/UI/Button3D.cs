using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>
/// A button on the table: a surface as large as its label, or a picture. It takes the pointer, the focus of keys and pads, and the pad's
/// cursor.
/// </summary>
public sealed class Button3D : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IFocusable, IVirtualCursorReceiver
{
    private const int Normal = CourtSurfaces.Normal, Hovered = CourtSurfaces.Highlighted, Pressed = CourtSurfaces.Pressed;

    /// <summary>Around the label, in world units.</summary>
    public Vector2 padding = new(0.5f, 0.3f);

    public Color hoverColor = new(1.15f, 1.15f, 1.15f);
    public Color pressedColor = new(0.8f, 0.8f, 0.8f);
    public bool focusable = true;
    public Action? onClick;
    public Action? onFocusEnter;
    public Action? onFocusExit;

    private WorldText? _text;
    private SpriteDrawing _sprite = null!;
    private BoxArea _box = null!;
    private Vector2 _measured;
    private Vector2 _scale;
    private bool _isFocused;

    public bool Square { get; set; }

    /// <summary>A button that is as large as its text.</summary>
    public static Button3D Create(Node? parent, string name, Vector2 at, string key, SortingLayer layer = SortingLayer.Menu)
    {
        var node = new Node(name, parent) { Position2 = at, Layer = Layers.Menu };
        node.Add(new SortingGroup { SortingLayer = layer });
        node.Add(new SpriteDrawing());
        var label = new Node("Label", node).Add(new WorldText { Order = 1, Color = CourtTheme.Paper, Size = new Vector2(8, 0.5f) });
        label.Wraps = false;
        label.Node.Add<LocalizedText>().SetKey(key);
        return node.Add<Button3D>();
    }

    /// <summary>A button that is a picture.</summary>
    public static Button3D Create(Node? parent, string name, Vector2 at, Sprite picture, SortingLayer layer = SortingLayer.Menu)
    {
        var node = new Node(name, parent) { Position2 = at, Layer = Layers.Menu };
        node.Add(new SpriteDrawing { Sprite = picture, SortingLayer = layer });
        return node.Add<Button3D>();
    }

    public WorldText? Label => _text;

    protected override void OnCreated()
    {
        _text = Node.GetInChildren<WorldText>(inactive: true);
        _sprite = Node.GetInChildren<SpriteDrawing>(inactive: true) ?? throw new InvalidOperationException($"{Node.Path} has no picture.");
        _scale = _sprite.Node.LocalScale;
        _box = Node.GetOrAdd<BoxArea>();
        _box.Drawing = _sprite;
        Fit();
        Paint(Normal);
    }

    protected override void OnUpdate() => Fit();

    private void Fit()
    {
        var content = _text == null ? _sprite.SlicedSize ?? _sprite.Sprite?.Size ?? Vector2.One : _text.Measure() / (Image.UnitsPerTexel * Sprite.ArtPixelsPerUnit) + padding;
        if (content == _measured) return;
        _measured = content;
        if (Square) content = new Vector2(MathF.Max(content.X, content.Y));
        if (_text != null) _sprite.SlicedSize = content;
        _box.Size = content;
    }

    private void Paint(int state)
    {
        if (_text != null)
        {
            _sprite.Sprite = CourtTheme.Surface(CourtButtonRole.Secondary, state);
            return;
        }
        (_sprite.Color, var size) = state switch { Hovered => (hoverColor, 1.06f), Pressed => (pressedColor, 0.96f), _ => (Color.White, 1) };
        _sprite.Node.LocalScale = _scale * size;
        // Its edge stays where it is, or a pointer there would go in and out.
        _box.Size = _measured / size;
    }

    public void HandleOnClick()
    {
        Scenes.Find<AudioFx>()?.OnButtonClick();
        onClick?.Invoke();
    }

    private async Task ClickByFocus()
    {
        Paint(Pressed);
        await Wait.Seconds(0.05, Lifetime);
        Paint(Hovered);
        HandleOnClick();
    }

    public void OnPointerEnter(PointerEvent pointer) => Paint(Hovered);

    public void OnPointerExit(PointerEvent pointer) => Paint(_isFocused ? Hovered : Normal);

    public void OnPointerDown(PointerEvent pointer) => Paint(Pressed);

    public void OnPointerUp(PointerEvent pointer) => Paint(Hovered);

    public void OnPointerClick(PointerEvent pointer) => HandleOnClick();

    public void OnFocusEnter()
    {
        if (_isFocused) return;
        _isFocused = true;
        onFocusEnter?.Invoke();
        Paint(Hovered);
    }

    public void OnFocusExit()
    {
        if (!_isFocused || !this.Exists()) return;
        _isFocused = false;
        onFocusExit?.Invoke();
        Paint(Normal);
    }

    public void OnFocusConfirm() => ClickByFocus().Forget();

    public bool CanReceiveFocus => focusable && IsRunning;

    public Vector2 FocusPoint => Node.Position2;

    public void OnVirtualCursorEnter() => OnFocusEnter();

    public void OnVirtualCursorExit() => OnFocusExit();

    public void OnVirtualCursorDown() => OnFocusConfirm();

    public bool CanReceiveVirtualCursor => CanReceiveFocus;
}
