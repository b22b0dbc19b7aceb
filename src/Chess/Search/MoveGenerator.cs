/*
 * Builds moves from bitboards without trying them on the board. GenerateMoves calls Prepare, which
 * copies the position into fields, and FindAttacks, which fills the attack maps, check ray and pin
 * rays; the Add methods rely on both. King moves avoid attacked squares, and in double check they
 * are the only ones. Otherwise the other pieces are held to the check ray and to PinLine. Each
 * generation overwrites the fields, so read InCheck and the attack maps before the next, and do
 * not share a generator between threads.
 */
using System.Runtime.CompilerServices;
using static Chess.Core.BitBoardUtility;

namespace Chess.Core;

/// <summary>
/// Lists the legal moves of the side to move. On the way it learns about checks, pins and the squares that the opponent attacks,
/// which the search reads afterwards. A king is never a target: cards can leave one attacked, and taking it is the game's affair.
/// </summary>
public sealed class MoveGenerator
{
    /// <summary>Room for the moves of any position; what would not fit into a buffer is left out.</summary>
    public const int MaxMoves = 256;

    /// <summary>
    /// Looked at only when all moves are listed; a list of captures has promotions to a queen
    /// alone.
    /// </summary>
    public enum PromotionMode
    {
        All,
        QueenOnly,
        QueenAndKnight,
    }

    private Board _board = null!;
    private ulong[] _pieces = null!;
    private bool _white;
    private int _us;
    private int _friendly;
    private int _enemy;
    private int _king;
    private bool _hasKing;
    private bool _quiet;
    private ulong _allPieces;
    private ulong _ownPieces;
    private ulong _capturable;
    /// <summary>
    /// Where a piece may land: enemy pieces other than the king, and empty squares too unless only
    /// captures are wanted.
    /// </summary>
    private ulong _targets;
    /// <summary>
    /// All squares when there is no check, otherwise the checking piece and the squares between it
    /// and the king.
    /// </summary>
    private ulong _checkRay;
    /// <summary>
    /// For every pinned piece, the squares between king and pinner, with the pinner's own.
    /// </summary>
    private ulong _pinRays;
    private bool _inDoubleCheck;

    public PromotionMode PromotionsToGenerate { get; set; } = PromotionMode.All;

    /// <summary>Whether the side to move was in check in the last generation. Other than for the board, a pony gives check too.</summary>
    public bool InCheck { get; private set; }

    public ulong OpponentAttackMap { get; private set; }

    public ulong OpponentPawnAttackMap { get; private set; }

    public Move[] GenerateMoves(Board board, bool capturesOnly = false)
    {
        Span<Move> moves = stackalloc Move[MaxMoves];
        return moves[..GenerateMoves(board, moves, capturesOnly)].ToArray();
    }

    /// <summary>Writes the moves (or only captures and promotions to a queen) into the buffer and returns their number.</summary>
    public int GenerateMoves(Board board, Span<Move> buffer, bool capturesOnly = false)
    {
        Prepare(board, capturesOnly);
        FindAttacks();

        var moves = new MoveWriter(buffer);
        // Must come before the targets are narrowed: a king escapes by leaving the check ray, not
        // by staying on it.
        if (_hasKing) AddKingMoves(ref moves);
        if (!_inDoubleCheck)
        {
            // Against a single check another piece has to take the checker or step in between.
            _targets &= _checkRay;
            AddSlidingMoves(ref moves);
            AddMoves(ref moves, _pieces[Piece.Knight | _friendly], KnightAttacks);
            AddPawnMoves(ref moves);
            AddRoadRollerMoves(ref moves);
            AddMoves(ref moves, _pieces[Piece.Politician | _friendly], PoliticianMoves[_us]);
            AddMoves(ref moves, _pieces[Piece.Pony | _friendly], PonyMoves);
        }
        return moves.Count;
    }

    private void Prepare(Board board, bool capturesOnly)
    {
        _board = board;
        // This is the board's own array, not a copy, so the board must not change while moves are
        // being listed.
        _pieces = board.PieceBitboards;
        _white = board.IsWhiteToMove;
        _us = board.MoveColourIndex;
        _friendly = _us << 4;
        _enemy = _friendly ^ Piece.Black;
        _hasKing = board.HasKing(_us);
        _king = board.KingSquare[_us];
        _quiet = !capturesOnly;
        _ownPieces = board.ColourBitboards[_us];
        var enemies = board.ColourBitboards[_us ^ 1];
        _allPieces = _ownPieces | enemies;
        // The enemy king stays in _allPieces, so it still blocks sliders though it can't be taken.
        _capturable = enemies & ~_pieces[Piece.King | _enemy];
        _targets = _quiet ? _capturable | ~_allPieces : _capturable;
    }

    private void FindAttacks()
    {
        var pieces = _pieces;
        var queens = pieces[Piece.Queen | _enemy];
        var orthogonal = pieces[Piece.Rook | _enemy] | queens;
        var diagonal = pieces[Piece.Bishop | _enemy] | queens;
        var kingBit = _hasKing ? 1UL << _king : 0;

        // Our king does not hide the squares behind it from the piece that checks it.
        var blockers = _allPieces & ~kingBit;
        var attacks = 0UL;
        for (var movers = orthogonal; movers != 0;) attacks |= Magic.GetRookAttacks(PopLSB(ref movers), blockers);
        for (var movers = diagonal; movers != 0;) attacks |= Magic.GetBishopAttacks(PopLSB(ref movers), blockers);
        for (var movers = pieces[Piece.Knight | _enemy]; movers != 0;) attacks |= KnightAttacks[PopLSB(ref movers)];
        for (var movers = pieces[Piece.Pony | _enemy]; movers != 0;) attacks |= PonyMoves[PopLSB(ref movers)];
        if (pieces[Piece.King | _enemy] != 0) attacks |= KingMoves[_board.KingSquare[_us ^ 1]];
        OpponentPawnAttackMap = PawnAttacks(pieces[Piece.Pawn | _enemy], !_white);
        OpponentAttackMap = attacks | OpponentPawnAttackMap;

        _pinRays = 0;
        // Set before the return below, so that a side without a king is free of checks and pins.
        _checkRay = ulong.MaxValue;
        _inDoubleCheck = false;
        InCheck = false;
        if (!_hasKing) return;

        var checkRay = 0UL;
        // Looking outwards from the king finds the attackers: an enemy pawn gives check from just
        // those squares that a pawn of ours on the king's square would attack.
        var checkers = KnightAttacks[_king] & pieces[Piece.Knight | _enemy]
            | PonyMoves[_king] & pieces[Piece.Pony | _enemy]
            | PawnAttacks(kingBit, _white) & pieces[Piece.Pawn | _enemy];
        var count = (int)ulong.PopCount(checkers);
        checkRay |= checkers;

        // On an empty board these sliders would reach the king; what stands in between decides
        // whether they check, pin or do neither.
        var candidates = Magic.GetRookAttacks(_king, 0) & orthogonal | Magic.GetBishopAttacks(_king, 0) & diagonal;
        while (candidates != 0)
        {
            var slider = PopLSB(ref candidates);
            var ray = PrecomputedMoveData.RayTo[_king * 64 + slider];
            var between = ray & _allPieces & ~(1UL << slider);
            // The ray includes the slider's square, so taking the checker counts as an answer to
            // the check.
            if (between == 0)
            {
                checkRay |= ray;
                count++;
            }
            else if ((between & between - 1) == 0 && (between & _ownPieces) != 0)
            {
                // x & x − 1 clears the lowest bit and is 0 when just one piece stands between. If
                // that piece is ours it is pinned; two pieces, or an enemy one, make no pin.
                _pinRays |= ray;
            }
        }

        if (count == 0) return;
        InCheck = true;
        _inDoubleCheck = count > 1;
        _checkRay = checkRay;
    }

    private void AddKingMoves(ref MoveWriter moves)
    {
        // The attack map was built without our king as a blocker, so stepping straight back from a
        // checking rook is refused too.
        var safe = _targets & ~OpponentAttackMap;
        moves.AddAll(_king, KingMoves[_king] & safe);

        if (_board.IsKingYassified[_us])
        {
            var slides = Magic.GetRookAttacks(_king, _allPieces) | Magic.GetBishopAttacks(_king, _allPieces);
            // Neighbouring squares were added above and would otherwise be listed twice.
            moves.AddAll(_king, slides & ~KingMoves[_king] & safe);
        }

        if (InCheck || !_quiet) return;
        // King and rook are not looked for here: LoadPosition and MakeMove drop a right once
        // either is not at home.
        var state = _board.CurrentGameState;
        if (state.CastlingRights == 0) return;
        var blocked = OpponentAttackMap | _allPieces;
        var home = _white ? 0 : 56;
        // 0x60 is the f and g files, which must be empty and unattacked. Shifting by 56 brings
        // Black's home rank down to the same bits.
        if (state.HasKingsideCastleRight(_white) && (blocked >> home & 0x60) == 0)
        {
            moves.Add(new Move(_king, home + 6, Move.CastleFlag));
        }
        // 0x0C is c and d, which the king crosses. 0x0E adds b, which only the rook passes, so it
        // must be empty but may be attacked.
        if (state.HasQueensideCastleRight(_white) && (blocked >> home & 0x0C) == 0 && (_allPieces >> home & 0x0E) == 0)
        {
            moves.Add(new Move(_king, home + 2, Move.CastleFlag));
        }
    }

    private void AddSlidingMoves(ref MoveWriter moves)
    {
        // Queens take part in both loops; straight and diagonal squares never overlap, so no move
        // appears twice.
        var queens = _pieces[Piece.Queen | _friendly];
        for (var movers = _pieces[Piece.Rook | _friendly] | queens; movers != 0;)
        {
            var start = PopLSB(ref movers);
            moves.AddAll(start, Magic.GetRookAttacks(start, _allPieces) & _targets & PinLine(start));
        }
        for (var movers = _pieces[Piece.Bishop | _friendly] | queens; movers != 0;)
        {
            var start = PopLSB(ref movers);
            moves.AddAll(start, Magic.GetBishopAttacks(start, _allPieces) & _targets & PinLine(start));
        }
    }

    private void AddMoves(ref MoveWriter moves, ulong movers, ulong[] steps)
    {
        while (movers != 0)
        {
            var start = PopLSB(ref movers);
            moves.AddAll(start, steps[start] & _targets & PinLine(start));
        }
    }

    /// <summary>Straight ahead by one, over whatever stands there.</summary>
    private void AddRoadRollerMoves(ref MoveWriter moves)
    {
        for (var movers = _pieces[Piece.RoadRoller | _friendly]; movers != 0;)
        {
            var start = PopLSB(ref movers);
            var bit = 1UL << start;
            // A bit pushed beyond the last rank falls out of the number, so a roller standing
            // there gets no move.
            moves.AddAll(start, (_white ? bit << 8 : bit >> 8) & _targets & PinLine(start));
        }
    }

    private void AddPawnMoves(ref MoveWriter moves)
    {
        var pawns = _pieces[Piece.Pawn | _friendly];
        if (pawns == 0) return;
        var empty = ~_allPieces;
        var (forward, lastRank, doubleRank) = _white ? (8, Rank8, Rank4) : (-8, Rank1, Rank5);
        // Not yet held to the check ray: a single step that doesn't stop the check may still lead
        // to a double step that does.
        var pushes = Shift(pawns, forward) & empty;
        var captures = _capturable & _checkRay;
        // The file masks stop captures from wrapping: a pawn on 8 (a2) shifted by 7 would land on
        // 15 (h2).
        var left = (_white ? (pawns & NotAFile) << 7 : (pawns & NotHFile) >> 7) & captures;
        var right = (_white ? (pawns & NotHFile) << 9 : (pawns & NotAFile) >> 9) & captures;
        var (leftStep, rightStep) = _white ? (7, 9) : (-7, -9);

        if (_quiet)
        {
            AddPawnTargets(ref moves, pushes & ~lastRank & _checkRay, forward, Move.NoFlag);
            // Starting from the single steps ensures that both squares are empty. The rank on
            // which a double step ends admits only pawns from their home rank.
            AddPawnTargets(ref moves, Shift(pushes, forward) & empty & doubleRank & _checkRay, forward * 2, Move.PawnTwoUpFlag);
        }
        AddPawnTargets(ref moves, left & ~lastRank, leftStep, Move.NoFlag);
        AddPawnTargets(ref moves, right & ~lastRank, rightStep, Move.NoFlag);

        pushes &= _checkRay;
        if (((pushes | left | right) & lastRank) != 0)
        {
            AddPromotions(ref moves, pushes & lastRank, forward);
            AddPromotions(ref moves, left & lastRank, leftStep);
            AddPromotions(ref moves, right & lastRank, rightStep);
        }

        var file = _board.CurrentGameState.EnPassantFile;
        // The square behind the pawn that moved two: file 5 gives 40 + 4 = 44 (e6) for White and
        // 16 + 4 = 20 (e3) for Black.
        if (file != 0) AddEnPassant(ref moves, pawns, (_white ? 40 : 16) + file - 1);
    }

    private void AddPawnTargets(ref MoveWriter moves, ulong targets, int step, int flag)
    {
        while (targets != 0)
        {
            var target = PopLSB(ref targets);
            // The start is found by going back: target 28 with step 16 came from 12. A pinned pawn
            // may move only along its pin.
            if (ContainsSquare(PinLine(target - step), target)) moves.Add(new Move(target - step, target, flag));
        }
    }

    private void AddPromotions(ref MoveWriter moves, ulong targets, int step)
    {
        while (targets != 0)
        {
            var target = PopLSB(ref targets);
            var start = target - step;
            if (!ContainsSquare(PinLine(start), target)) continue;
            moves.Add(new Move(start, target, Move.PromoteToQueenFlag));
            if (!_quiet || PromotionsToGenerate == PromotionMode.QueenOnly) continue;
            moves.Add(new Move(start, target, Move.PromoteToKnightFlag));
            if (PromotionsToGenerate == PromotionMode.QueenAndKnight) continue;
            moves.Add(new Move(start, target, Move.PromoteToRookFlag));
            moves.Add(new Move(start, target, Move.PromoteToBishopFlag));
        }
    }

    private void AddEnPassant(ref MoveWriter moves, ulong pawns, int target)
    {
        var captured = target ^ 8;
        // The captured pawn isn't on the target square, so the check ray is tested against the
        // pawn's own square, as when that pawn gives the check.
        if (!ContainsSquare(_checkRay, captured)) return;
        // The squares from which our pawns reach the target are those that an enemy pawn on it
        // would attack; there are at most two.
        for (var movers = PawnAttacks(1UL << target, !_white) & pawns; movers != 0;)
        {
            var start = PopLSB(ref movers);
            if (!ContainsSquare(PinLine(start), target) || OpensRank(start, target, captured)) continue;
            moves.Add(new Move(start, target, Move.EnPassantCaptureFlag));
        }
    }

    /// <summary>Two pawns vanish from one rank at once, which may uncover a rook that neither of them held back alone.</summary>
    private bool OpensRank(int start, int target, int captured)
    {
        if (!_hasKing) return false;
        var sliders = _pieces[Piece.Rook | _enemy] | _pieces[Piece.Queen | _enemy];
        // The occupancy as it would be after the capture: both pawns gone from their squares, ours
        // on the target. The pin rays miss this case because they look for a single piece in
        // between.
        var after = _allPieces & ~(1UL << start | 1UL << captured) | 1UL << target;
        return sliders != 0 && (Magic.GetRookAttacks(_king, after) & sliders) != 0;
    }

    /// <summary>The squares to which a pin leaves the piece free to go: all of them when it is not pinned.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private ulong PinLine(int square) =>
        ContainsSquare(_pinRays, square) ? PrecomputedMoveData.AlignMask[_king * 64 + square] : ulong.MaxValue;

    /// <summary>
    /// Has to be passed by reference, or moves added by a callee would not show in the caller's
    /// Count.
    /// </summary>
    private ref struct MoveWriter(Span<Move> buffer)
    {
        private readonly Span<Move> _buffer = buffer;

        public int Count;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public void Add(Move move)
        {
            // When the buffer is full Count stops at its length, so the number returned is still a
            // valid slice length for the caller.
            if ((uint)Count < (uint)_buffer.Length) _buffer[Count++] = move;
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public void AddAll(int start, ulong targets)
        {
            while (targets != 0) Add(new Move(start, PopLSB(ref targets)));
        }
    }
}
