using System.Numerics;
using Engine;

namespace Game;

/// <summary>Which picture belongs to which thing of the rules. Views ask here and never spell a path of a piece, card or collectable.</summary>
public static class Assets
{
    // Asked for at every redraw of every piece, and in some frames.
    private static readonly Dictionary<(FigureType, PlayerSide), Sprite> Figures = [];
    private static readonly Dictionary<PlayerSide, Sprite[]> Rollers = [];

    private const int RollingSteps = 6;

    /// <summary>A piece of a side, standing with its lowest row on its cell's last row.</summary>
    public static Sprite Figure(FigureType type, PlayerSide side)
    {
        if (!Figures.TryGetValue((type, side), out var sprite)) Figures[(type, side)] = sprite = FindFigure(type, side);
        return sprite;
    }

    private static Sprite FindFigure(FigureType type, PlayerSide side) => type switch
    {
        <= FigureType.King or FigureType.Pony => OnCell($"Pieces/{(side == PlayerSide.None ? PlayerSide.Black : side)}/{type}"),
        FigureType.DogTreat => OnCell("Pieces/DogBone"),
        _ => OnCell($"Pieces/{type}"),
    };

    /// <summary>A pawn that has become something else; White's picture serves every side without one of its own.</summary>
    public static Sprite SpecialPawn(string kind, PlayerSide side) => OnCell("Pieces/" + side switch
    {
        PlayerSide.Black => "Obsidian" + kind,
        PlayerSide.Corrupted => "Corrupted" + kind,
        _ => kind,
    });

    /// <summary>The road roller with its drum and wheels turned by some steps.</summary>
    public static Sprite RoadRoller(PlayerSide side, int turn)
    {
        var army = side is PlayerSide.Black or PlayerSide.Corrupted ? side : PlayerSide.White;
        if (!Rollers.TryGetValue(army, out var frames))
        {
            var texture = Resources.Texture($"Pieces/Rolling/{army}");
            Rollers[army] = frames = Sprite.Sheet(texture, texture.Width / RollingSteps, texture.Height, pivot: SpecialPawn("RoadRoller", side).Pivot);
        }
        return frames[(turn % RollingSteps + RollingSteps) % RollingSteps];
    }

    /// <summary>A picture that stands with its foot on a cell.</summary>
    internal static Sprite OnCell(string path) =>
        Resources.Sprite(path, new Vector2(0.5f, Sprite.ArtPixelsPerUnit / 2 / Resources.Texture(path).Height));

    /// <summary>The picture in a card's window.</summary>
    public static Sprite Card(CardType type) => Resources.Sprite(CardTypes.OnlyInAscension(type)
        ? $"Ascension/Cards/{type}"
        : $"Cards/{CardRow.Of(type).Picture ?? FieldName(type)}");

    public static Sprite Present(PresentType type) => Resources.Sprite($"UI/Presents/{FieldName(type)}");

    public static Sprite Powerup(PowerupType type) => Resources.Sprite($"UI/Powerups/{FieldName(type)}");

    private static string FieldName<T>(T value) where T : struct, Enum
    {
        var name = value.ToString();
        return char.ToLowerInvariant(name[0]) + name[1..];
    }
}
