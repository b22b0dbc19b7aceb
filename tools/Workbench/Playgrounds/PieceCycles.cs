using Engine;
using Game;
using Game.Fx;

namespace Workbench;

/// <summary>Single pieces that go and come back, again and again.</summary>
internal static class PieceCycles
{
    [TestScene("appearance")]
    private static void Appearance()
    {
        var board = Playground.Board("A pawn fades and appears again.");
        var pawn = Playground.Piece(board, new Figure(FigureType.Pawn, PlayerSide.White, new BoardPosition(3, 3)));
        Playground.Repeat(pawn, 0.5, async () =>
        {
            await pawn.PlayDestructionFx();
            await Wait.Seconds(0.5, pawn.Lifetime);
            pawn.ResetFx();
            await pawn.PlayAppearanceFx();
        }).Forget();
    }

    [TestScene("katana")]
    private static void Katana()
    {
        var board = Playground.Board("A rook is cut in two.");
        var rook = Playground.Piece(board, new Figure(FigureType.Rook, PlayerSide.Black, new BoardPosition(3, 3)));
        Playground.Repeat(rook, 1, async () =>
        {
            await rook.PlayKatanaSliceAnimation();
            await Wait.Seconds(1, rook.Lifetime);
            rook.ResetFx();
        }).Forget();
    }

    /// <summary>A bishop gives itself up for a rocket, which tears nine pawns apart.</summary>
    [TestScene("icbm")]
    private static void Icbm()
    {
        var board = Playground.Board("A rocket on nine pawns");
        var bishop = Playground.Piece(board, new Figure(FigureType.Bishop, PlayerSide.White, new BoardPosition(1, 1)));
        var pawns = BoardPosition.Square(4, 6, 4, 6).ConvertAll(cell => Playground.Piece(board, new Figure(FigureType.Pawn, PlayerSide.Black, cell)));
        var impact = board.GetCellCenter(5, 5);
        Playground.Repeat(bishop, 1, async () =>
        {
            bishop.FadeOut(0.2f).Forget();
            await IcbmFigure.Create(board.Node, bishop.Node.Position2).Launch(board, impact, () => pawns.ForEach(pawn => pawn.PlayIcbmDeath(impact, board.cellSize)));
            await Wait.Seconds(1, bishop.Lifetime);
            foreach (var piece in pawns.Append(bishop)) piece.ResetFx();
        }).Forget();
    }

    /// <summary>Nine pawns vanish in an explosion that nobody has flown there.</summary>
    [TestScene("nuke")]
    private static void Nuke()
    {
        var board = Playground.Board("An explosion in two acts");
        var pawns = BoardPosition.Square(2, 4, 2, 4).ConvertAll(cell => Playground.Piece(board, new Figure(FigureType.Pawn, PlayerSide.Black, cell)));
        var nuke = NukeFx.Create(board.Node, board.GetCellCenter(3, 3), board.cellSize);
        Playground.Repeat(nuke, 0.5, async () =>
        {
            foreach (var pawn in pawns) pawn.PlayBurnAnimation().Forget();
            await nuke.Play();
            await Wait.Seconds(1, nuke.Lifetime);
            pawns.ForEach(pawn => pawn.ResetFx());
            await Wait.Seconds(0.5, nuke.Lifetime);
        }).Forget();
    }

    [TestScene("mana")]
    private static void Mana()
    {
        var board = Playground.Board("Mana is earned.");
        var grant = ManaGrant.Create(board.Node, board.Area.Center);
        Playground.Repeat(grant, 1, () => grant.Play(Chance.Decoration.Int(1, 9), board.cellSize)).Forget();
    }
}
