using Engine;
using Newtonsoft.Json;

namespace Game;

/// <summary>
/// The rules' side of one battle. It is changed in place and can be stored and restored; field names are the keys of snapshots. When
/// figures share a cell, every look-up takes the first of <see cref="figures"/>.
/// </summary>
public sealed class GameState
{
    public enum GameStage
    {
        Opening = 0,
        Midgame = 1,
        Endgame = 2,
    }

    public enum CurrentState
    {
        Playing = 0,
        CardShop = 1,
        FigureShop = 2,
        PowerupShop = 3,
    }

    public List<Figure> figuresAtTheStartOfTheRound = [];
    public List<Figure> figures = [];
    public List<Figure> capturedFigures = [];
    public HashSet<Figure> movedFigures = [];

    [JsonIgnore]
    public Func<BoardPosition, bool>? IsPositionInStormCallback;

    [JsonIgnore]
    public Func<BoardPosition, bool>? IsPresentCallback;

    public bool isWhiteTurn = true;

    /// <summary>Written into the log only; <see cref="GetCastlingRights"/> tells what holds.</summary>
    public string castlingRights = "KQkq";

    public BoardPosition? enPassantTarget;
    public Figure? enPassantTargetFigure;
    public int halfMoveClock;

    /// <summary>Also the turn counter that timed effects go by.</summary>
    public int fullMoveNumber = 1;

    public int mana;
    public int actionPoints = 2;
    public List<Card> hand = [];
    public List<Card> currentDeck = [];
    public bool cardDrawEnabled = true;

    /// <summary>Below 0 in a round without the megapiece.</summary>
    public int megapieceHealth;

    public List<BoardPosition> announcedBoardHits = [];
    public List<BoardPosition> announcedSpawnPositions = [];
    public List<BoardPosition> exitSquares = [];
    public bool roundWithPods;
    public bool eliminatedPods;
    public GameStage gameStage;
    public int beatCounter;
    public CurrentState currentState;

    /// <summary>Lasting effects and counters of a battle in any mode, despite its name; null in a bare position.</summary>
    public Ascension.BattleState? ascensionBattle;
    public HashSet<BoardPosition> minePositions = [];
    public bool isDanceModeActive;
    public bool versusRules;

    [JsonIgnore]
    public MoveSet? preparedAiMove;

    /// <summary>The side to move keeps the turn once more.</summary>
    public bool continueCurrentTurn;

    /// <summary>Whether the Corrupted side moved in its last step. Stored battles hold it; who can move is asked of the board.</summary>
    public bool corruptedMoved;

    public List<Figure> selectedFiguresThisTurn = [];
    public bool stormStarted;

    /// <summary>The side that acts now; card targets are meant from its point of view. Only two people play cards for both.</summary>
    [JsonIgnore]
    public PlayerSide ActingSide => versusRules && !isWhiteTurn ? PlayerSide.Black : PlayerSide.White;

    /// <summary>In a Versus nobody takes those in disguise or in a rage; only a rocket strikes them.</summary>
    public bool IsOutOfReach(Figure figure) => versusRules && figure.IsElusive();

    /// <summary>
    /// The position alone, for looking ahead: bare figures that have never moved. It shares nothing that changes.
    /// </summary>
    public GameState Clone()
    {
        var clone = new GameState
        {
            isWhiteTurn = isWhiteTurn,
            castlingRights = castlingRights,
            enPassantTarget = enPassantTarget,
            halfMoveClock = halfMoveClock,
            fullMoveNumber = fullMoveNumber,
            IsPositionInStormCallback = IsPositionInStormCallback,
            IsPresentCallback = IsPresentCallback,
            isDanceModeActive = isDanceModeActive,
            versusRules = versusRules,
            gameStage = gameStage,
            corruptedMoved = corruptedMoved,
            currentDeck = [.. currentDeck],
            figures = new List<Figure>(figures.Count),
        };
        foreach (var figure in figures)
        {
            var copy = new Figure(figure.type, figure.side, figure.position);
            copy.qualifiers.AddRange(figure.qualifiers);
            clone.figures.Add(copy);
            if (figure == enPassantTargetFigure) clone.enPassantTargetFigure = copy;
        }
        return clone;
    }

    public void InitFromProfileState(ProfileState profileState) => currentDeck = [.. profileState.deck];

    public Figure? GetFigureAtPosition(BoardPosition boardPosition)
    {
        foreach (var figure in figures)
        {
            if (figure.position.x == boardPosition.x && figure.position.y == boardPosition.y) return figure;
        }
        return null;
    }

    public Figure? GetKing(PlayerSide side)
    {
        foreach (var figure in figures)
        {
            if (figure.type == FigureType.King && figure.side == side) return figure;
        }
        return null;
    }

    public Figure? WhiteLeftRook() => RookAt(0, 0, PlayerSide.White);
    public Figure? WhiteRightRook() => RookAt(7, 0, PlayerSide.White);
    public Figure? BlackLeftRook() => RookAt(0, 7, PlayerSide.Black);
    public Figure? BlackRightRook() => RookAt(7, 7, PlayerSide.Black);

    private Figure? RookAt(int x, int y, PlayerSide side) =>
        GetFigureAtPosition(new BoardPosition(x, y)) is { type: FigureType.Rook } rook && rook.side == side ? rook : null;

    public bool HasMoved(Figure figure) => movedFigures.Contains(figure);

    public bool IsAccessiblePosition(BoardPosition boardPosition, PlayerSide currentSide) =>
        IsPositionInStormCallback?.Invoke(boardPosition) != true && GetFigureAtPosition(boardPosition)?.side != currentSide;

    public bool HasPresent(BoardPosition position) => IsPresentCallback?.Invoke(position) == true;

    public bool HasObjectAtPosition(BoardPosition position) => minePositions.Contains(position);

    public bool ContainsFigure(BoardPosition? position, FigureFilter filter) =>
        position is { } cell && GetFigureAtPosition(cell) is { } figure && filter(figure);

    /// <summary>All 64 cells, file by file.</summary>
    public List<BoardPosition> Cells() => BoardPosition.Square(0, 7, 0, 7);

    public static int MaxHandSize() => 5;

    public string GetCastlingRights()
    {
        var rights = "";
        void Add(PlayerSide side, int row, Figure? right, Figure? left, string letters)
        {
            if (GetKing(side) is not { } king || king.position != new BoardPosition(4, row) || HasMoved(king)) return;
            if (right != null && !HasMoved(right)) rights += letters[0];
            if (left != null && !HasMoved(left)) rights += letters[1];
        }
        Add(PlayerSide.White, 0, WhiteRightRook(), WhiteLeftRook(), "KQ");
        Add(PlayerSide.Black, 7, BlackRightRook(), BlackLeftRook(), "kq");
        return rights.Length > 0 ? rights : "-";
    }

    public string ToFEN() => FenUtils.Write(this, GetCastlingRights());

    public BoardPosition? RandomUnoccupiedPosition()
    {
        for (var i = 0; i < 100; i++)
        {
            var cell = BoardPosition.Random(0, 7, 0, 7);
            if (GetFigureAtPosition(cell) == null && !HasObjectAtPosition(cell)) return cell;
        }
        Logging.Error("Could not find an unoccupied position after 100 attempts.");
        return null;
    }

    /// <summary>Moves one figure and takes whoever stands there. Promotion and all other effects are the match's.</summary>
    public void MakeMove(BoardPosition from, BoardPosition to)
    {
        if (GetFigureAtPosition(from) is not { } figure)
        {
            Logging.GameBreakingError($"No figure at position: {from}");
            return;
        }
        EndPassing();
        if (GetFigureAtPosition(to) is { } victim)
        {
            CaptureFigure(victim);
        }
        else if (figure.type != FigureType.Pawn)
        {
            halfMoveClock++;
        }
        else
        {
            halfMoveClock = 0;
            if (figure.qualifiers.Count == 0 && Math.Abs(to.y - from.y) == 2)
            {
                enPassantTarget = new BoardPosition(to.x, from.y + (figure.side == PlayerSide.White ? 1 : -1));
                enPassantTargetFigure = figure;
            }
        }
        figure.position = to;
        movedFigures.Add(figure);
    }

    public void CaptureFigure(Figure? figure)
    {
        if (figure == null) return;
        figures.Remove(figure);
        if (figure == enPassantTargetFigure) EndPassing();
        figure.eaten = true;
        capturedFigures.Add(figure);
        halfMoveClock = 0;
    }

    public void RecordMove(BoardPosition newPosition)
    {
        if (GetFigureAtPosition(newPosition) is not { } figure) return;
        halfMoveClock++;
        movedFigures.Add(figure);
    }

    public void PassTurn()
    {
        isWhiteTurn = !isWhiteTurn;
        halfMoveClock++;
        if (isWhiteTurn) fullMoveNumber++;
        // The chance to take in passing lasts for one turn, however that ends. White's pawns pass over the third row, Black's over the sixth.
        if (enPassantTarget?.y == (isWhiteTurn ? 2 : 5)) EndPassing();
    }

    /// <summary>Nobody can be taken in passing any more.</summary>
    public void EndPassing() => (enPassantTarget, enPassantTargetFigure) = (null, null);

    public Card? DrawRandomCard()
    {
        if (currentDeck.Count == 0) return null;
        var index = Chance.Rules.Int(0, currentDeck.Count);
        var card = currentDeck[index];
        hand.Add(card);
        currentDeck.RemoveAt(index);
        return card;
    }

    public void RemoveCardFromHand(Card card) => hand.Remove(card);
}
