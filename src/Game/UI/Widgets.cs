using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>The things that screens are built of, dressed and ready to be placed: <c>panel.AddButton("cta_back", Back).Rect.Pin(…)</c>.</summary>
public static class Widgets
{
    extension(Node parent)
    {
        /// <summary>An empty rectangle that covers its parent until it is placed.</summary>
        public Rect AddRect(string name) => new Node(name, parent).Add<Rect>().Fill();

        public Image AddImage(string name, Sprite? sprite = null, Color? color = null)
        {
            var image = new Node(name, parent).Add(new Image { Sprite = sprite, Color = color ?? Color.White });
            if (sprite != null) image.SetNativeSize();
            else image.Rect.Fill();
            return image;
        }

        public Image AddPanel(string name)
        {
            var image = parent.AddImage(name);
            CourtTheme.Panel(image);
            return image;
        }

        /// <param name="key">Of its text; an empty one leaves the text to the caller.</param>
        public Label AddLabel(string name, string key, float size, bool heading = false, Alignment alignment = Alignment.Center)
        {
            var label = new Node(name, parent).Add<Label>();
            label.Rect.Fill();
            CourtTheme.Typography(label, heading);
            (label.FontSize, label.Alignment) = (size, alignment);
            if (key.Length > 0) label.Node.Add<LocalizedText>().SetKey(key);
            return label;
        }

        public Button AddButton(string name, string key, Action clicked, CourtButtonRole role = CourtButtonRole.Secondary, float size = 20)
        {
            var node = new Node(name, parent);
            node.Add<Image>();
            var button = node.Add<Button>();
            var label = node.AddLabel("Label", key, size);
            (label.Margins, label.Wraps, label.MinimumSize) = (new Edges(12, 4), false, 14);
            CourtTheme.Button(button, role);
            button.Clicked += () =>
            {
                Scenes.Find<AudioFx>()?.OnButtonClick();
                clicked();
            };
            return button;
        }
    }

    extension(Component text)
    {
        /// <summary>For texts that are put together: they are said anew when the player chooses another language.</summary>
        public void Says(Func<string> words, bool withSigns = false)
        {
            text.Node.GetOrAdd<LocalizedText>().Say(words, withSigns);
        }
    }

    extension(Label label)
    {
        /// <summary>A heading that is wider than its place takes the narrower letters of texts.</summary>
        public void FitHeading()
        {
            label.Font = Font.Heading;
            if (label.PreferredSize.X > label.Rect.Width) label.Font = Font.Body;
        }

        /// <summary>For a heading that takes a second line only where the smallest letters need it, too.</summary>
        public void ShrinkBeforeWrapping(float smallest = 20)
        {
            (label.MinimumSize, label.Wraps) = (smallest, false);
            label.Wraps = label.Letters is [var first, .., var last] && last.Area.Max.X - first.Area.X > label.Rect.Width;
        }

        /// <summary>On a centred page of a narrow window: as high as its words, from a line downwards.</summary>
        /// <returns>Its lower edge.</returns>
        public float StandBelow(float top, float width, float x = 0)
        {
            if (label.Text.Length == 0) return top;
            // With the signs that some languages stack above their capitals.
            var height = 2 * MathF.Ceiling(label.Block.Measure(width).Y / 2) + 4;
            label.Rect.Pin(Alignment.Center, new Vector2(x, top - height / 2), new Vector2(width, height));
            return top - height;
        }
    }

    extension(Rect rect)
    {
        /// <summary>Its upper left corner on a page of 1280×720 in the middle of the window: for what belongs to the table, of which most windows show more.</summary>
        public Rect OnTable(float x, float y, float width, float height) =>
            rect.Pin(Alignment.Center, new Vector2(x + width / 2 - 640, 360 - y - height / 2), new Vector2(width, height));

        /// <summary>
        /// For narrow windows: an area of the window in points, from its lower left corner, wherever the rectangle hangs. Place parents first.
        /// </summary>
        public Rect Place(Area area)
        {
            rect.Pin(Alignment.Center, size: area.Size);
            if (rect.Node.Parent is { Rect: { } parent } above)
            {
                rect.AnchoredPosition = above.ToLocal(area.Center * MobileViewport.Current.PixelsPerPoint) - parent.Area.Center;
            }
            return rect;
        }
    }

    /// <summary>What a rectangle on a canvas covers of the world, as the main camera shows it.</summary>
    public static Area InWorld(this Rect rect)
    {
        if (Camera.Main is not { } camera) return default;
        var (area, first) = (rect.Area, camera.ScreenToWorld(rect.ToScreen(rect.Area.Min)));
        var second = camera.ScreenToWorld(rect.ToScreen(area.Max));
        return new Area(MathF.Min(first.X, second.X), MathF.Min(first.Y, second.Y), MathF.Abs(second.X - first.X), MathF.Abs(second.Y - first.Y));
    }

    /// <summary>A canvas over the window.</summary>
    public static Canvas AddCanvas(string name, int order, Node? parent = null) => new Node(name, parent).Add(new Canvas { Order = order });
}
