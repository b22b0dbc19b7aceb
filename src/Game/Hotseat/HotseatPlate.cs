using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>Riveted iron, on which matches for two keep their counts. Its rim shines for whoever moves.</summary>
public static class HotseatPlate
{
    private const float Border = 9;

    private static readonly Sprite Lit = Load("PlateLit"), Dim = Load("PlateDim"), Flash = Load("PlateFlash");

    /// <summary>A picture of which only the middle is stretched.</summary>
    internal static Sprite Load(string name)
    {
        var picture = Resources.Texture($"UI/Hotseat/{name}");
        return new Sprite(picture, 0, 0, picture.Width, picture.Height) { Border = new Vector4(Border) };
    }

    public static Image Add(Node parent, string name)
    {
        var plate = parent.AddImage(name);
        (plate.Sprite, plate.Kind) = (Lit, ImageKind.Sliced);
        return plate;
    }

    /// <summary>Light over the whole plate, for whoever colours it; nothing is seen until then.</summary>
    public static Image AddFlash(this Image plate)
    {
        var flash = plate.Node.AddImage("Flash", Flash, Color.Clear);
        (flash.Kind, flash.TakesHits) = (ImageKind.Sliced, false);
        flash.Rect.Fill();
        return flash;
    }

    public static void Light(this Image plate, bool lit) => plate.Sprite = lit ? Lit : Dim;
}
