using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>The dressed controls of which settings are made.</summary>
internal static class SettingsControls
{
    private const float Height = 44;

    public static DropDown AddDropDown(Node parent, string name, float width)
    {
        var node = new Node(name, parent);
        node.Add<Image>();
        node.Rect!.Top(0, 0, width, Height);
        var dropDown = node.Add(new DropDown());
        var caption = node.AddLabel("Caption", "", 20, alignment: Alignment.Left);
        (caption.Margins, caption.Wraps, caption.MinimumSize) = (new Edges(14, 6, 32, 6), false, 14);
        dropDown.Caption = caption;
        new Node("Dropdown arrow", node).Add(CourtIcon.Create(CourtIcon.Kind.Chevron, CourtTheme.Brass)).Rect.Pin(Alignment.Right, new Vector2(-14, 0), new Vector2(14));
        CourtTheme.Button(dropDown, CourtButtonRole.Secondary);
        dropDown.DressList = list => CourtTheme.Panel(list.Node.Get<Image>()!);
        dropDown.DressRow = (row, _) => CourtTheme.Button(row, CourtButtonRole.Quiet);
        return dropDown;
    }

    public static Toggle AddToggle(Node parent, string name, string key, float width)
    {
        var node = new Node(name, parent);
        node.Add(new Image { Color = Color.Clear });
        node.Rect!.Top(0, 0, width, Height);
        var box = node.AddImage("Box");
        (box.Sprite, box.Kind) = (CourtTheme.Surface(CourtButtonRole.Secondary, CourtSurfaces.Normal), ImageKind.Sliced);
        box.Rect.Pin(Alignment.Left, size: new Vector2(32));
        var mark = box.Node.AddImage("Mark", color: CourtTheme.Brass);
        mark.Rect.Pin(Alignment.Center, size: new Vector2(12));
        var label = node.AddLabel("Label", key, 20, alignment: Alignment.Left);
        (label.Margins, label.Wraps, label.MinimumSize) = (new Edges(44, 0, 0, 0), false, 14);
        var toggle = node.Add(new Toggle { Target = box, Mark = mark, Colors = null });
        toggle.Sprites = new StateSprites
        {
            Hovered = CourtTheme.Surface(CourtButtonRole.Secondary, CourtSurfaces.Highlighted),
            Selected = CourtTheme.Surface(CourtButtonRole.Secondary, CourtSurfaces.Highlighted),
            Pressed = CourtTheme.Surface(CourtButtonRole.Secondary, CourtSurfaces.Pressed),
        };
        return toggle;
    }

    /// <summary>As wide as its parent.</summary>
    public static Engine.Slider AddSlider(Node parent, float y)
    {
        var node = new Node("Slider", parent);
        node.Add(new Image { Color = Color.Clear });
        node.Rect!.Along(Alignment.Top, Height, new Edges(0, y, 0, 0));
        var track = node.AddImage("Background");
        track.Rect.Along(Alignment.Top, 6, new Edges(0, 19, 0, 0));
        var filling = track.Node.AddImage("Fill");
        var slide = node.AddRect("Handle Slide Area").Along(Alignment.Top, 26, new Edges(9, 9, 9, 0)).Node;
        var handle = slide.AddImage("Handle");
        handle.Rect.Pin(Alignment.Left, size: new Vector2(18, 26)).Pivot = new Vector2(0.5f);
        var slider = node.Add(new Engine.Slider { Filling = filling.Rect, Handle = handle.Rect, Target = handle, Colors = null, Step = 0.1f });
        CourtTheme.Slider(slider);
        var lit = CourtTheme.Surface(CourtButtonRole.Primary, CourtSurfaces.Highlighted);
        slider.Sprites = new StateSprites { Hovered = lit, Selected = lit, Pressed = CourtTheme.Surface(CourtButtonRole.Primary, CourtSurfaces.Pressed) };
        return slider;
    }
}
