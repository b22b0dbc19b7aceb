using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>How everything on canvases looks: the palette, the painted surfaces, and what a text, a panel or a control wears.</summary>
public static class CourtTheme
{
    public static readonly Color Ink = Color.Hex("1A141D");
    public static readonly Color Paper = Color.Hex("EFE0BD");
    public static readonly Color Brass = Color.Hex("C2A06B");
    public static readonly Color Muted = Color.Hex("908582");

    /// <summary>Words said aside: quieter than the rest, and still to be read at arm's length. <see cref="Muted"/> is for what is out of use.</summary>
    public static readonly Color Aside = Color.Hex("C4B49C");

    /// <summary>Labels of controls that destroy something.</summary>
    public static readonly Color Warning = Color.Hex("D79C9B");

    private static readonly Color SliderTrack = Color.Hex("36343D");

    /// <summary>Between controls that stand in a line.</summary>
    public const float ButtonGap = 8;

    private static readonly Dictionary<(CourtButtonRole, int), Sprite> Surfaces = [];

    /// <summary>A painted surface; each is made once.</summary>
    public static Sprite Surface(CourtButtonRole role, int state)
    {
        if (Surfaces.TryGetValue((role, state), out var sprite)) return sprite;
        var texture = new Texture(CourtSurfaces.Paint(role, state), $"Court {role} {state}");
        return Surfaces[(role, state)] = new Sprite(texture, 0, 0, texture.Width, texture.Height) { Border = new Vector4(CourtSurfaces.Border) };
    }

    public static void Panel(Image image)
    {
        image.Sprite = Surface(CourtButtonRole.Secondary, CourtSurfaces.Panel);
        (image.Kind, image.Color) = (ImageKind.Sliced, Color.White);
    }

    /// <summary>A panel on the table; its size in art pixels.</summary>
    public static SpriteDrawing WorldPanel(Vector2 pixels, int order = 0) => new()
    {
        Sprite = Surface(CourtButtonRole.Secondary, CourtSurfaces.Panel),
        SlicedSize = pixels / Sprite.ArtPixelsPerUnit,
        Order = order,
    };

    public static CourtButton Button(Selectable control, CourtButtonRole role)
    {
        var look = control.Node.GetOrAdd<CourtButton>();
        look.Configure(role);
        return look;
    }

    public static void Typography(IText text, bool heading)
    {
        text.Font = heading ? Font.Heading : Font.Body;
        (text.CharacterSpacing, text.LineSpacing) = (0, 0);
        Tint(text, Paper);
    }

    /// <summary>The name above somebody's words.</summary>
    public static void SpeakerName(IText text)
    {
        Typography(text, heading: true);
        text.CharacterSpacing = 1;
        Tint(text, Brass);
    }

    private static void Tint(IText text, Color color)
    {
        if (text is Label label) label.Color = color;
        else if (text is WorldText inWorld) inWorld.Color = color;
    }

    public static void Slider(Engine.Slider slider)
    {
        if (slider.Node.Find("Background")?.Get<Image>() is { } track) (track.Sprite, track.Color) = (null, SliderTrack);
        if (slider.Filling?.Node.Get<Image>() is { } fill) (fill.Sprite, fill.Color) = (null, Brass);
        if (slider.Handle?.Node.Get<Image>() is not { } handle) return;
        (handle.Sprite, handle.Kind, handle.Color) = (Surface(CourtButtonRole.Primary, CourtSurfaces.Normal), ImageKind.Sliced, Color.White);
    }
}
