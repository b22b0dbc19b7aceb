using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>Riveted iron, on which matches for two keep their counts. Its rim shines for whoever moves.</summary>
public static class HotseatPlate
{
    private const float Border = 9;

    private static readonly Sprite Lit = Load("PlateLit"), Dim = Load("PlateDim");

    private static Sprite Load(string name)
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

    public static void Light(this Image plate, bool lit) => plate.Sprite = lit ? Lit : Dim;
}
