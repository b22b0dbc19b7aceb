using Engine;

namespace Game;

/// <summary>One starting board: who stands on it, and which features of the battle are on.</summary>
public sealed class BoardSetupConfig
{
    public List<Figure> figures = [];
    public int initialMana;
    public int drawCost = 1;

    /// <summary>-1 where no megapiece stands beside the board.</summary>
    public int initialMegapieceHealth = -1;

    public List<Card> initialHand = [];
    public bool useFogOfWar;
    public int fogRevealRadius = 2;
    public List<BoardPosition>? initialRevealedCells;
    public bool revealAroundWhitePiecesOnly = true;
    public bool useStorm = true;
    public int stormStartTurn = 60;
    public int turnsPerStormLevel = 2;
    public Character? overrideCharacter;

    /// <summary>The floor of the castle that the table stands on; none outside the climb.</summary>
    public string? roundId;

    public List<BoardPosition> exitSquares = [];
    public bool useDanceMode;
    public Clip? danceModeSoundtrack;
    public List<LinkPair> initialLinkedPositions = [];
    public List<BoardPosition> initialMinePositions = [];

    /// <summary>Boards that follow in the same battle, each when the one before is won.</summary>
    public List<List<Figure>>? extraRounds;

    public BoardSetupConfig Short()
    {
        stormStartTurn = 30;
        return this;
    }

    public BoardSetupConfig VeryShort()
    {
        stormStartTurn = 10;
        return this;
    }

    /// <summary>A board of its own; only cards and the music are shared. Following boards are not copied.</summary>
    public BoardSetupConfig Clone()
    {
        var copy = (BoardSetupConfig)MemberwiseClone();
        copy.figures = figures.ConvertAll(figure => figure.Clone());
        copy.initialHand = [.. initialHand];
        copy.exitSquares = [.. exitSquares];
        copy.initialMinePositions = [.. initialMinePositions];
        copy.initialRevealedCells = initialRevealedCells == null ? null : [.. initialRevealedCells];
        copy.initialLinkedPositions = (initialLinkedPositions ?? []).ConvertAll(pair => pair.Clone());
        copy.extraRounds = null;
        return copy;
    }
}

/// <summary>Two cells whose figures begin the battle linked.</summary>
public sealed class LinkPair(BoardPosition first, BoardPosition second)
{
    public BoardPosition position1 = first;
    public BoardPosition position2 = second;

    public LinkPair(string first, string second) : this(BoardPosition.FromFen(first), BoardPosition.FromFen(second)) { }

    public LinkPair Clone() => new(position1, position2);
}
