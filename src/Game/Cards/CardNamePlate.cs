using Engine;

namespace Game.Cards;

/// <summary>Japanese and Chinese signs are taller than letters: their cards get more paper for the name, at the picture's expense.</summary>
public static class CardNamePlate
{
    /// <summary>In art pixels from the card's upper left corner; its last row is the picture's edge.</summary>
    public const int Left = 5, Top = 17, Width = 63, Height = 5;

    /// <summary>How far the name, and the seal with the cost, stand lower on it.</summary>
    public const int Lower = 2, SealLower = 4;

    private static Sprite? _sprite;

    public static bool IsNeeded => Localization.CurrentLanguage is "jp" or "ja" or "zh";

    public static Sprite Sprite => _sprite ??= new Sprite(new Texture(Paint(), "card name plate"));

    private static Bitmap Paint()
    {
        var (paper, edge) = (Color32.Hex("EFE0BD"), Color32.Hex("3A2230"));
        var plate = new Bitmap(Width, Height);
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < Width; x++) plate[x, y] = y == Height - 1 ? edge : paper;
        }
        return plate;
    }
}
