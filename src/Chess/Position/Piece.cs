namespace Chess.Core;

/// <summary>
/// Piece codes: the low four bits are the type, 16 marks Black. A wall is the single code 23, so every test by colour takes it
/// for a Black piece: White may capture it, Black can neither enter nor take it.
/// </summary>
public static class Piece
{
    public const int None = 0;
    public const int Pawn = 1;
    public const int Knight = 2;
    public const int Bishop = 3;
    public const int Rook = 4;
    public const int Queen = 5;
    public const int King = 6;
    public const int WallType = 7;
    public const int RoadRoller = 8;
    public const int Politician = 9;
    public const int Pod = 10;
    public const int Pony = 11;

    public const int White = 0;
    public const int Black = 16;
    public const int Wall = WallType | Black;
    public const int MaxPieceIndex = Pony | Black;

    private const string Symbols = " PNBRQK   OY";

    public static int MakePiece(int type, bool isWhite) => isWhite ? type : type | Black;

    public static int PieceType(int piece) => piece & 15;

    public static bool IsWhite(int piece) => piece != None && piece < Black;

    /// <summary>The letter in move names and diagrams; a space for what has none.</summary>
    public static char GetSymbol(int piece)
    {
        var type = PieceType(piece);
        var symbol = type < Symbols.Length ? Symbols[type] : ' ';
        return IsWhite(piece) ? symbol : char.ToLowerInvariant(symbol);
    }

    /// <summary>The type behind a letter of either case; "*" gives the wall's full code.</summary>
    public static int GetPieceTypeFromSymbol(char symbol) => char.ToUpperInvariant(symbol) switch
    {
        'P' => Pawn,
        'N' => Knight,
        'B' => Bishop,
        'R' => Rook,
        'Q' => Queen,
        'K' => King,
        'O' => Pod,
        'Y' => Pony,
        '*' => Wall,
        _ => None,
    };
}
