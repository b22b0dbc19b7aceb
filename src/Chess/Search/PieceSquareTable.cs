/*
 * Holds one table of 64 square values per kind of piece and joins most of them into a single
 * array, so that Read needs one index and no choice by type or colour. The joint array is filled
 * once, when the class is initialised, from copies of the values; changing a table later does not
 * change what Read returns. Static fields are initialised in the order they are written, so the
 * joint array must stay below the tables it is built from.
 */
namespace Chess.Core;

/// <summary>What a square is worth to a piece. The tables are written as White sees the board, rank 8 first.</summary>
public static class PieceSquareTable
{
    /// <summary>
    /// The centre pawns are pushed forward: d2 costs 20 and d4 earns 20, so the double step gains
    /// 40. Pawns never stand on the outer ranks, hence the zeros.
    /// </summary>
    public static readonly int[] Pawns =
    [
          0,   0,   0,   0,   0,   0,   0,   0,
         50,  50,  50,  50,  50,  50,  50,  50,
         10,  10,  20,  30,  30,  20,  10,  10,
          5,   5,  10,  25,  25,  10,   5,   5,
          0,   0,   0,  20,  20,   0,   0,   0,
          5,  -5, -10,   0,   0, -10,  -5,   5,
          5,  10,  10, -20, -20,  10,  10,   5,
          0,   0,   0,   0,   0,   0,   0,   0,
    ];

    /// <summary>
    /// Only the advance counts here, not the file, from 10 on the second rank to 80 on the seventh.
    /// Read does not use this table.
    /// </summary>
    public static readonly int[] PawnsEnd =
    [
          0,   0,   0,   0,   0,   0,   0,   0,
         80,  80,  80,  80,  80,  80,  80,  80,
         50,  50,  50,  50,  50,  50,  50,  50,
         30,  30,  30,  30,  30,  30,  30,  30,
         20,  20,  20,  20,  20,  20,  20,  20,
         10,  10,  10,  10,  10,  10,  10,  10,
         10,  10,  10,  10,  10,  10,  10,  10,
          0,   0,   0,   0,   0,   0,   0,   0,
    ];

    /// <summary>
    /// Favours the seventh rank and the middle of the home rank, and takes 5 for the outer files
    /// between.
    /// </summary>
    public static readonly int[] Rooks =
    [
          0,   0,   0,   0,   0,   0,   0,   0,
          5,  10,  10,  10,  10,  10,  10,   5,
         -5,   0,   0,   0,   0,   0,   0,  -5,
         -5,   0,   0,   0,   0,   0,   0,  -5,
         -5,   0,   0,   0,   0,   0,   0,  -5,
         -5,   0,   0,   0,   0,   0,   0,  -5,
         -5,   0,   0,   0,   0,   0,   0,  -5,
          0,   0,   0,   5,   5,   0,   0,   0,
    ];

    /// <summary>
    /// Also serves the pony, so a change here moves both pieces. A knight going from a corner to
    /// the centre gains 70.
    /// </summary>
    public static readonly int[] Knights =
    [
        -50, -40, -30, -30, -30, -30, -40, -50,
        -40, -20,   0,   0,   0,   0, -20, -40,
        -30,   0,  10,  15,  15,  10,   0, -30,
        -30,   5,  15,  20,  20,  15,   5, -30,
        -30,   0,  15,  20,  20,  15,   0, -30,
        -30,   5,  10,  15,  15,  10,   5, -30,
        -40, -20,   0,   5,   5,   0, -20, -40,
        -50, -40, -30, -30, -30, -30, -40, -50,
    ];

    /// <summary>
    /// The long diagonals' home squares b2 and g2 earn 5, while the corners cost 20.
    /// </summary>
    public static readonly int[] Bishops =
    [
        -20, -10, -10, -10, -10, -10, -10, -20,
        -10,   0,   0,   0,   0,   0,   0, -10,
        -10,   0,   5,  10,  10,   5,   0, -10,
        -10,   5,   5,  10,  10,   5,   5, -10,
        -10,   0,  10,  10,  10,  10,   0, -10,
        -10,  10,  10,  10,  10,  10,  10, -10,
        -10,   5,   0,   0,   0,   0,   5, -10,
        -20, -10, -10, -10, -10, -10, -10, -20,
    ];

    /// <summary>
    /// Not the same left and right: b3 earns 5 and g3 nothing, so the files must not be mirrored.
    /// </summary>
    public static readonly int[] Queens =
    [
        -20, -10, -10,  -5,  -5, -10, -10, -20,
        -10,   0,   0,   0,   0,   0,   0, -10,
        -10,   0,   5,   5,   5,   5,   0, -10,
         -5,   0,   5,   5,   5,   5,   0,  -5,
          0,   0,   5,   5,   5,   5,   0,  -5,
        -10,   5,   5,   5,   5,   5,   0, -10,
        -10,   0,   5,   0,   0,   0,   0, -10,
        -20, -10, -10,  -5,  -5, -10, -10, -20,
    ];

    /// <summary>
    /// Rewards a sheltered king: g1 earns 30 against 0 on e1, and each step up the board tends to
    /// cost more. Kings are not in the joint array, so Read gives 0 for them.
    /// </summary>
    public static readonly int[] KingStart =
    [
        -80, -70, -70, -70, -70, -70, -70, -80,
        -60, -60, -60, -60, -60, -60, -60, -60,
        -40, -50, -50, -60, -60, -50, -50, -40,
        -30, -40, -40, -50, -50, -40, -40, -30,
        -20, -30, -30, -40, -40, -30, -30, -20,
        -10, -20, -20, -20, -20, -20, -20, -10,
         20,  20,  -5,  -5,  -5,  -5,  20,  20,
         20,  30,  10,   0,   0,  10,  30,  20,
    ];

    /// <summary>
    /// The reverse of the table above: the centre earns up to 45, and the home corners cost 50.
    /// </summary>
    public static readonly int[] KingEnd =
    [
        -20, -10, -10, -10, -10, -10, -10, -20,
         -5,   0,   5,   5,   5,   5,   0,  -5,
        -10,  -5,  20,  30,  30,  20,  -5, -10,
        -15, -10,  35,  45,  45,  35, -10, -15,
        -20, -15,  30,  40,  40,  30, -15, -20,
        -25, -20,  20,  25,  25,  20, -20, -25,
        -30, -25,   0,   0,   0,   0, -25, -30,
        -50, -30, -30, -30, -30, -30, -30, -50,
    ];

    /// <summary>
    /// Best on d6 and e6 with 25, worst on d3 and e3 with -20, so the way forward through the
    /// centre first loses value.
    /// </summary>
    public static readonly int[] RoadRollers =
    [
          0,   0,   0,   0,   0,   0,   0,   0,
         10,  10,  15,  20,  20,  15,  10,  10,
          5,   5,  10,  25,  25,  10,   5,   5,
          0,   0,   5,  20,  20,   5,   0,   0,
          5,  -5, -10,   0,   0, -10,  -5,   5,
          5,  10,  10, -20, -20,  10,  10,   5,
          5,  10,  10,  10,  10,  10,  10,   5,
          0,   0,   0,   0,   0,   0,   0,   0,
    ];

    /// <summary>
    /// Leaving the home rank costs at first, 40 on b2, and pays only from the sixth rank on.
    /// </summary>
    public static readonly int[] Politicians =
    [
          0,   0,   0,   0,   0,   0,   0,   0,
          5,  10,  10,  10,  10,  10,  10,   5,
         -5,   0,  10,  10,  10,  10,   0,  -5,
        -10, -10, -10, -10, -10, -10, -10, -10,
        -15, -20, -10,  -5,  -5, -10, -20, -15,
        -20, -30, -10,   0,   0, -10, -30, -20,
        -35, -40, -20, -25, -25, -20, -40, -35,
          0,   0,   0,   0,   0,   0,   0,   0,
    ];

    // By piece code and square; pieces that never move have no entries.
    private static readonly int[] ByPiece = BuildByPiece();

    /// <summary>The value of the square to a moving piece other than a king.</summary>
    public static int Read(int piece, int square) => ByPiece[piece << 6 | square];

    /// <summary>
    /// A piece type missing from this list reads as 0 on all squares.
    /// </summary>
    private static int[] BuildByPiece()
    {
        // Room for 32 piece codes of 64 squares each, so a code must stay below 32 with its colour
        // included.
        var all = new int[32 * 64];
        foreach (var (type, table) in ((int, int[])[])
            [(Piece.Pawn, Pawns), (Piece.Knight, Knights), (Piece.Bishop, Bishops), (Piece.Rook, Rooks), (Piece.Queen, Queens),
             (Piece.RoadRoller, RoadRollers), (Piece.Politician, Politicians), (Piece.Pony, Knights)])
        {
            for (var square = 0; square < 64; square++)
            {
                // Square 0 is a1 but the tables begin with a8; flipping the three rank bits turns
                // b1, square 1, into entry 57. Black's b8 is square 57 and reads the same entry
                // unflipped, so both sides get mirrored values.
                all[type << 6 | square] = table[square ^ 56];
                all[(type | Piece.Black) << 6 | square] = table[square];
            }
        }
        return all;
    }
}
