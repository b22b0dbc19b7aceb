namespace Game;

/// <summary>King and rook together; attacked cells are the filter's concern.</summary>
public sealed class CastlingMoves : MoveProvider
{
    public List<MoveSet> GetMoveSets(GameState gameState, Figure figure)
    {
        var sets = new List<MoveSet>();
        if (figure.type != FigureType.King || gameState.HasMoved(figure)) return sets;
        var isWhite = figure.side == PlayerSide.White;
        var row = isWhite ? 0 : 7;
        if (figure.position.y != row) return sets;
        Add(isWhite ? gameState.WhiteLeftRook() : gameState.BlackLeftRook(), 1, 3, kingTo: 2, rookTo: 3);
        Add(isWhite ? gameState.WhiteRightRook() : gameState.BlackRightRook(), 5, 6, kingTo: 6, rookTo: 5);
        return sets;

        void Add(Figure? rook, int freeFrom, int freeTo, int kingTo, int rookTo)
        {
            if (rook == null || gameState.HasMoved(rook)) return;
            for (var x = freeFrom; x <= freeTo; x++)
            {
                if (gameState.GetFigureAtPosition(new BoardPosition(x, row)) != null) return;
            }
            sets.Add(new MoveSet([new Move(figure, new BoardPosition(kingTo, row)), new Move(rook, new BoardPosition(rookTo, row))]));
        }
    }
}
