/*
 * Builds a settings page by hand from the engine's controls, dressed in painted court surfaces: a
 * framed panel with a scrolling list and a row of two buttons. The controls hold only the values
 * given to them here and are not tied to the game's settings. Each Add helper puts one control
 * into a list or row and leaves its place to the layout there. The other two scenes call Build
 * first and then look up what it made, to open the language list or to take a picture of the
 * panel.
 */
using System.Numerics;
using Engine;
using Game.UI;

namespace Workbench;

/// <summary>A settings page from the ground floor's controls alone. Mouse, keys and pad all work on it.</summary>
internal static class SettingsScene
{
    private static readonly Color Paper = Color.Hex("EFE0BD");
    private static readonly Color Brass = Color.Hex("C2A06B");

    [TestScene("settings")]
    public static void Build()
    {
        new Node("Camera").Add(new Camera { Background = Color.Hex("201624") });
        var canvas = new Node("Canvas").Add(new Canvas()).Node;
        var panel = new Node("Panel", canvas).Add(Framed(CourtButtonRole.Secondary, CourtSurfaces.Panel));
        panel.Rect.Pin(Alignment.Center, size: new Vector2(620, 480));
        // The places below are measured within the panel's 620 by 480. The title leaves 20 on
        // either side (20 + 580 + 20), the list and the buttons 28 (28 + 564 + 28). The list ends
        // at 68 + 324 = 392, and the buttons take 408 to 452.
        new Node("Title", panel.Node).Add(new Label { Text = "Settings", Font = Font.Heading, FontSize = 24, Color = Paper, Alignment = Alignment.Center }).Rect.Top(20, 20, 580, 32);

        var list = new Node("Scroll View", panel.Node);
        var view = list.Add<ScrollView>();
        list.Rect!.Top(28, 68, 564, 324);
        // Leaves 20 free on the right for the scroll bar: its track is 8 wide, so 12 remain
        // between it and the rows.
        view.Viewport.Fill(new Edges(0, 0, 20, 0));
        var track = new Node("Track", list).Add(new Image { Color = Color.Hex("17101B") });
        track.Rect.Along(Alignment.Right, 8);
        view.Bar = track.Add(new ScrollBar { Handle = new Node("Handle", track.Node).Add(new Image { Color = Color.Hex("685641") }).Rect });

        var content = view.Content.Node;
        // Column stacks the rows and Fitter makes the content as tall as they ask, so each row
        // must state a PreferredHeight. Eleven rows of 394 together, ten gaps of 10 and the 8 at
        // the foot come to 502; the view is 324 high, so there is something to scroll.
        content.Add(new Column { Spacing = 10, ExpandsWidth = true, Padding = new Edges(0, 0, 0, 8) });
        content.Add(new Fitter { Height = Fit.Preferred });
        Section(content, "Language");
        AddDropDown(content, ["English", "Bahasa Indonesia", "Deutsch", "Español", "Português", "Tiếng Việt", "Türkçe", "Русский", "日本語", "简体中文"]);
        Section(content, "Sound");
        foreach (var name in (string[])["Master", "Music", "Voices", "Effects"]) AddSlider(content, name);
        Section(content, "Picture");
        AddToggle(content, "Full screen");
        AddToggle(content, "Screen shake").IsOn = true;
        AddDropDown(content, ["1280 × 720", "1920 × 1080", "2560 × 1440"]);

        var buttons = new Node("Buttons", panel.Node);
        // With SetsWidth off the buttons keep the 160 that AddButton gives them: two and the gap
        // make 328, centred in 564.
        buttons.Add(new Row { Spacing = 8, Alignment = Alignment.Center, SetsWidth = false });
        buttons.Rect!.Top(28, 408, 564, 44);
        AddButton(buttons, "Reset", CourtButtonRole.Quiet);
        // One control is selected from the start, so that keys and pad have a place to move from.
        AddButton(buttons, "Leave", CourtButtonRole.Primary).Select();
    }

    [TestScene("settings-list")]
    private static void BuildWithOpenList()
    {
        Build();
        // The page has two drop-downs, and the language list is the one added first. Only it has
        // enough entries for 7, which is Русский when counted from 0. The value is set before the
        // list opens, so that the list opens with an entry far down chosen.
        var languages = Scenes.Find<DropDown>()!;
        languages.Value = 7;
        languages.Show();
    }

    /// <summary>The page as a picture of itself, turned, over the page.</summary>
    [TestScene("settings-capture")]
    private static void BuildWithPicture()
    {
        Build();
        var panel = Scenes.Find("Panel")!;
        // The picture becomes a sibling of the panel, not its child, so it is no part of what is
        // captured, and being added later it lies over the page.
        var picture = new Node("Picture", panel.Parent).Add(new Image { Texture = panel.Rect!.Capture().Texture });
        // 620 by 480 becomes 372 by 288, in the same proportions.
        picture.Rect.Size = panel.Rect.Size * 0.6f;
        picture.Node.LocalRotation = 15;
        picture.Node.LocalPosition += new Vector3(330, 0, 0);
    }

    /// <summary>
    /// Sliced drawing keeps the frame's edges at their own width at whatever size the control has;
    /// the border it needs comes from Surface.
    /// </summary>
    private static Image Framed(CourtButtonRole role, int state) => new() { Sprite = Surface(role, state), Kind = ImageKind.Sliced };

    /// <summary>
    /// Makes a new texture on each call, named after role and state. One border width serves all
    /// four sides.
    /// </summary>
    private static Sprite Surface(CourtButtonRole role, int state) =>
        new(new Texture(CourtSurfaces.Paint(role, state), $"Court {role} {state}")) { Border = new Vector4(CourtSurfaces.Border) };

    /// <summary>
    /// Gives a control its look for each state but the normal one, which is the sprite its image
    /// already has from Framed. Colors is set to null so that states show through sprites and not
    /// through tints. Hovered and selected share one sprite, so mouse and keys mark a control
    /// alike.
    /// </summary>
    private static void Dress(Selectable control, CourtButtonRole role)
    {
        var lit = Surface(role, CourtSurfaces.Highlighted);
        control.Colors = null;
        control.Sprites = new StateSprites { Hovered = lit, Selected = lit, Pressed = Surface(role, CourtSurfaces.Pressed), Disabled = Surface(role, CourtSurfaces.Disabled) };
    }

    private static void Section(Node list, string text) =>
        new Node(text, list).Add(new Label { Text = text, Color = Brass, Alignment = Alignment.BottomLeft }).Add(new LayoutElement { PreferredHeight = 30 });

    private static Button AddButton(Node row, string text, CourtButtonRole role)
    {
        var node = new Node(text, row);
        node.Add(Framed(role, CourtSurfaces.Normal));
        node.Rect!.Size = new Vector2(160, 44);
        var button = node.Add<Button>();
        Dress(button, role);
        new Node("Label", node).Add(new Label { Text = text, Color = Paper, Alignment = Alignment.Center }).Rect.Fill(new Edges(12, 4));
        return button;
    }

    /// <summary>
    /// Adds a row with a caption, an arrow and the options. The caption stops 40 short of the right
    /// edge: the arrow is 20 wide and stands 12 from it, which leaves 8 between them.
    /// </summary>
    private static void AddDropDown(Node list, string[] options)
    {
        var node = new Node("Dropdown", list);
        node.Add(Framed(CourtButtonRole.Secondary, CourtSurfaces.Normal));
        node.Add(new LayoutElement { PreferredHeight = 44 });
        var dropDown = node.Add<DropDown>();
        Dress(dropDown, CourtButtonRole.Secondary);
        dropDown.Caption = new Node("Caption", node).Add(new Label { Color = Paper, Alignment = Alignment.Left });
        dropDown.Caption.Rect.Fill(new Edges(16, 6, 40, 6));
        new Node("Arrow", node).Add(new Label { Text = "▼", Color = Brass, Alignment = Alignment.Center }).Rect.Pin(Alignment.Right, new Vector2(-12, 0), new Vector2(20, 20));
        // A callback for the list's own view, which the drop-down hands over, so the list can be
        // dressed like the page although it is not built here. The viewport keeps 8 from the frame
        // on each side.
        dropDown.DressList = view =>
        {
            var panel = view.Node.Get<Image>()!;
            (panel.Sprite, panel.Kind, panel.Color) = (Surface(CourtButtonRole.Secondary, CourtSurfaces.Panel), ImageKind.Sliced, Color.White);
            view.Viewport.Fill(new Edges(8));
        };
        // Comes after Caption is set, because the caption label has no text of its own and depends
        // on the drop-down for it.
        dropDown.SetOptions(options);
    }

    /// <summary>
    /// Adds a row with a name, a track with filling and handle, and the value as a number. All
    /// sliders run from the default minimum to 100 in whole numbers, with steps of 10, and start at
    /// 70.
    /// </summary>
    private static void AddSlider(Node list, string name)
    {
        var node = new Node(name, list);
        // Invisible, but it gives the whole row an image, not just the track and the handle.
        node.Add(new Image { Color = Color.Clear });
        node.Add(new LayoutElement { PreferredHeight = 36 });
        new Node("Label", node).Add(new Label { Text = name, Color = Paper, Alignment = Alignment.Left }).Rect.Top(0, 0, 140, 36);
        var number = new Node("Number", node).Add(new Label { Color = Paper, Alignment = Alignment.Right });
        number.Rect.Pin(Alignment.Right, default, new Vector2(48, 36));
        var track = new Node("Background", node).Add(new Image { Color = Color.Hex("36343D") });
        // The track stretches with the row at half its height. It starts at 150, 10 after the
        // label's 140, and ends 66 before the right edge, 18 clear of the number's 48. The offsets
        // of -3 and 3 make it 6 thick.
        track.Rect.AnchorMin = new Vector2(0, 0.5f);
        track.Rect.AnchorMax = new Vector2(1, 0.5f);
        track.Rect.OffsetMin = new Vector2(150, -3);
        track.Rect.OffsetMax = new Vector2(-66, 3);
        var filling = new Node("Fill", track.Node).Add(new Image { Color = Brass });
        var handle = new Node("Handle", track.Node).Add(Framed(CourtButtonRole.Primary, CourtSurfaces.Normal));
        handle.Rect.Size = new Vector2(20, 28);
        var slider = node.Add(new Slider { Maximum = 100, WholeNumbers = true, Step = 10, Filling = filling.Rect, Handle = handle.Rect });
        Dress(slider, CourtButtonRole.Primary);
        // Sends the state sprites from Dress to the handle; the clear image on the row keeps its
        // look.
        slider.Target = handle;
        // Connected before the value is set, so that setting 70 also writes the number. The other
        // way round the label would stay empty until somebody moved the slider.
        slider.Changed += value => number.Text = $"{value:0}";
        slider.Value = 70;
    }

    /// <summary>
    /// Adds a row with a box, its mark and a label, which starts at 44, 12 after the box's 32. The
    /// toggle is returned so that the caller can switch it on, as the screen shake row does.
    /// </summary>
    private static Toggle AddToggle(Node list, string name)
    {
        var node = new Node(name, list);
        node.Add(new Image { Color = Color.Clear });
        node.Add(new LayoutElement { PreferredHeight = 36 });
        var box = new Node("Box", node).Add(Framed(CourtButtonRole.Secondary, CourtSurfaces.Normal));
        box.Rect.Pin(Alignment.Left, default, new Vector2(32, 32));
        var mark = new Node("Mark", box.Node).Add(new Label { Text = "✓", Color = Brass, Alignment = Alignment.Center });
        mark.Rect.Fill();
        new Node("Label", node).Add(new Label { Text = name, Color = Paper, Alignment = Alignment.Left }).Rect.Fill(new Edges(44, 0, 0, 0));
        var toggle = node.Add(new Toggle { Target = box, Mark = mark });
        Dress(toggle, CourtButtonRole.Secondary);
        return toggle;
    }
}
