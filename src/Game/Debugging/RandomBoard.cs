/*
 * Create fills a BoardSetupConfig by rolling the given dice for every part. Take hands out each
 * cell only once, so figures, walls, the hole, mines and the exit never share one. The order
 * matters: the kings come before the soldiers of their side to be sure of their rows, and links
 * come after the figures, walls and hole because they join what already stands.
 */
using Engine;

namespace Game;

/// <summary>Boards on which everything can meet everything: qualifiers, objects, mines, links, holes, fog and storm, with any cards in the hand.</summary>
public static class RandomBoard
{
    /// <summary>
    /// Pawns fill three of the seven places, so about 43 of 100 soldiers are pawns.
    /// </summary>
    private static readonly FigureType[] Soldiers = [FigureType.Pawn, FigureType.Pawn, FigureType.Pawn, FigureType.Knight, FigureType.Bishop, FigureType.Rook, FigureType.Queen];

    /// <summary>Holes and royalty come with the boards that ask for them.</summary>
    private static readonly FigureQualifier[] Gifts = [.. Enum.GetValues<FigureQualifier>().Except([FigureQualifier.MustBeCaptured])];

    public static BoardSetupConfig Create(Dice dice)
    {
        var free = BoardPosition.Square(0, 7, 0, 7);
        BoardPosition Take(int from, int to)
        {
            // When the wanted rows are full, any free cell will do. The list cannot run dry: even
            // the highest rolls ask for no more than 49 of the 64 cells.
            var cell = dice.Pick(free.FindAll(cell => cell.y >= from && cell.y <= to) is { Count: > 0 } rows ? rows : free);
            free.Remove(cell);
            return cell;
        }

        var setup = new BoardSetupConfig { initialMana = dice.Int(10), initialHand = Cards(dice, dice.Int(6)) };
        void Add(FigureType type, PlayerSide side, int from, int to) => setup.figures.Add(Gifted(new Figure(type, side, Take(from, to)), dice));
        void Many(int most, PlayerSide side, int from, int to)
        {
            for (var i = dice.Int(1, most); i > 0; i--) Add(dice.Pick(Soldiers), side, from, to);
        }

        Add(FigureType.King, PlayerSide.White, 0, 0);
        Many(14, PlayerSide.White, 0, 1);
        // White has a king on every board, Black on about four in ten.
        if (dice.Float() < 0.4f) Add(FigureType.King, PlayerSide.Black, 7, 7);
        Many(16, PlayerSide.Black, 4, 7);
        if (dice.Float() < 0.2f) Add(FigureType.Pod, PlayerSide.Black, 6, 7);
        if (dice.Float() < 0.2f) Add(FigureType.Pony, dice.Pick([PlayerSide.White, PlayerSide.Black]), 2, 6);
        if (dice.Float() < 0.3f) Many(4, PlayerSide.Corrupted, 2, 5);
        // Waits until all corrupted figures are there, including a gifted one that may have
        // Overtaking already and must not get it twice.
        foreach (var figure in setup.figures.Where(figure => figure.side == PlayerSide.Corrupted && !figure.qualifiers.Contains(FigureQualifier.Overtaking))) figure.qualifiers.Add(FigureQualifier.Overtaking);
        for (var i = dice.Int(4); i > 0; i--) setup.figures.Add(Figure.Wall(Take(2, 5)));
        if (dice.Float() < 0.15f) setup.figures.Add(Figure.Hole(Take(3, 5)));
        if (dice.Float() < 0.3f) AddLinks(setup, dice);
        if (dice.Float() < 0.3f) setup.initialMinePositions.AddRange(Enumerable.Range(0, dice.Int(1, 5)).Select(_ => Take(2, 5)));
        if (dice.Float() < 0.1f) setup.exitSquares.Add(Take(6, 7));
        setup.useFogOfWar = dice.Float() < 0.3f;
        (setup.stormStartTurn, setup.turnsPerStormLevel) = (dice.Int(3, 40), dice.Int(1, 4));
        return setup;
    }

    /// <summary>Also those that no shop has.</summary>
    private static readonly List<Card> AnyCard = [.. Card.allCards, Card.combo, Card.treat];

    /// <summary>
    /// Cards are drawn with repetition, so the same one may come twice; NewInstance gives each its
    /// own object.
    /// </summary>
    public static List<Card> Cards(Dice dice, int count) => [.. Enumerable.Range(0, count).Select(_ => dice.Pick(AnyCard).NewInstance())];

    private static Figure Gifted(Figure figure, Dice dice)
    {
        // The second try needs the first roll to succeed as well: 25 in 100 figures get one try,
        // about 6 get two. A gift that is refused below uses up its try.
        for (var i = 0; i < 2 && dice.Float() < 0.25f; i++)
        {
            var gift = dice.Pick(Gifts);
            // An aura is refused beside another aura, a body qualifier beside another, and any
            // gift the figure already has.
            var crowded = gift.IsAura() && figure.HasAuras() || gift.IsBody() && figure.HasBodyQualifiers() || figure.qualifiers.Contains(gift);
            // These change how a pawn moves, and nobody else's.
            var misplaced = gift is FigureQualifier.RoadRoller or FigureQualifier.Politician or FigureQualifier.EnPassant && figure.type != FigureType.Pawn;
            if (!crowded && !misplaced) figure.qualifiers.Add(gift);
        }
        return figure;
    }

    /// <summary>
    /// Links are stored as positions, not figures, so the figures must have their final cells by
    /// now. A figure drawn against itself is skipped, which may leave fewer links than rolled, or
    /// none.
    /// </summary>
    private static void AddLinks(BoardSetupConfig setup, Dice dice)
    {
        for (var i = dice.Int(1, 3); i > 0; i--)
        {
            var (one, other) = (dice.Pick(setup.figures), dice.Pick(setup.figures));
            if (one != other) setup.initialLinkedPositions.Add(new LinkPair(one.position, other.position));
        }
    }
}
