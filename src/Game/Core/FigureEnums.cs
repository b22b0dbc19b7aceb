namespace Game;

/// <summary>What stands on a cell: the six chess pieces, and the objects of this court. The values are stored.</summary>
public enum FigureType
{
    Pawn = 0,
    Knight = 1,
    Bishop = 2,
    Rook = 3,
    Queen = 4,
    King = 5,
    Wall = 6,
    Present = 7,
    Hole = 8,
    DogTreat = 9,
    Pod = 10,
    Pony = 11,
}

public enum PlayerSide
{
    /// <summary>The main opponent, or the second person on one device.</summary>
    Black = 0,

    /// <summary>The player.</summary>
    White = 1,

    /// <summary>Converted figures that serve neither.</summary>
    Corrupted = 2,

    /// <summary>Walls, holes and other objects.</summary>
    None = 3,
}

public static class PlayerSides
{
    /// <summary>Whom White and Black play against.</summary>
    public static PlayerSide Opponent(this PlayerSide side) => side == PlayerSide.White ? PlayerSide.Black : PlayerSide.White;
}

/// <summary>What changes how a figure moves, defends, dies or is shown.</summary>
public enum FigureQualifier
{
    RoadRoller = 0,
    Politician = 1,
    Overtaking = 2,
    EnPassant = 3,
    ShapeShifter = 4,
    Bodyguard = 5,
    Sage = 6,
    Yassify = 7,
    MustBeCaptured = 8,
    Waldo = 9,
    Armored = 10,
    Frozen = 11,
    Berserker = 12,
    Royal = 13,
    Ghost = 14,
    TaxCollector = 15,
    Amulet = 16,
    Poisonous = 17,
    Camouflage = 18,
}

public static class FigureQualifierExtensions
{
    /// <summary>Surrounds the figure; it can wear one.</summary>
    public static bool IsAura(this FigureQualifier qualifier) => qualifier is FigureQualifier.Overtaking or FigureQualifier.Bodyguard
        or FigureQualifier.Sage or FigureQualifier.TaxCollector or FigureQualifier.Amulet or FigureQualifier.Camouflage;

    /// <summary>Changes the figure's body; it can have one.</summary>
    public static bool IsBody(this FigureQualifier qualifier) => qualifier is FigureQualifier.RoadRoller or FigureQualifier.Politician
        or FigureQualifier.EnPassant or FigureQualifier.ShapeShifter or FigureQualifier.Yassify or FigureQualifier.Armored or FigureQualifier.Ghost;
}
