using Engine;

namespace Game;

/// <summary>What the player may see on boards under fog. The rules and the opponents never ask.</summary>
public sealed partial class GameController
{
    private bool UsesFog => fogOfWarManager.Exists() && _boardSetupConfig is { useFogOfWar: true };

    public void InitializeFogOfWar()
    {
        if (!fogOfWarManager.Exists() && _boardSetupConfig is { useFogOfWar: true })
        {
            fogOfWarManager = Scenes.Find<FogOfWarManager>(inactive: true);
            if (fogOfWarManager == null)
            {
                fogOfWarManager = new Node("FogOfWarManager", Node).Add<FogOfWarManager>();
                Logging.Info("Created FogOfWarManager");
            }
        }
        if (!fogOfWarManager.Exists() || _boardSetupConfig == null)
        {
            Logging.Info("InitializeFogOfWar: fogOfWarManager or _boardSetupConfig is null");
            return;
        }

        Logging.Info($"InitializeFogOfWar: useFogOfWar = {_boardSetupConfig.useFogOfWar}");
        fogOfWarManager.Node.Active = _boardSetupConfig.useFogOfWar;
        if (!_boardSetupConfig.useFogOfWar) return;
        boardRenderer.fogOfWarManager = fogOfWarManager;
        fogOfWarManager.HideAll();
        foreach (var cell in _boardSetupConfig.initialRevealedCells ?? []) fogOfWarManager.RevealCellImmediate(cell, 1);
        fogOfWarManager.ForceTextureUpdate();
        if (_boardSetupConfig.revealAroundWhitePiecesOnly) RevealFogAroundWhitePieces();
    }

    public void RevealFogAroundWhitePieces()
    {
        if (!UsesFog) return;
        var radius = _boardSetupConfig!.fogRevealRadius;
        foreach (var figure in _gameState!.figures)
        {
            if (figure.side != PlayerSide.White) continue;
            fogOfWarManager!.RevealCellImmediate(figure.position, 1);
            if (radius > 0) fogOfWarManager.RevealRadiusImmediate(figure.position, radius, 1);
        }
        Logging.Info("RevealFogAroundWhitePieces: Completed initial reveal");
    }

    private bool OpensFog(Figure figure) => UsesFog && (!_boardSetupConfig!.revealAroundWhitePiecesOnly || figure.side == PlayerSide.White);

    public void UpdateFogOfWarAfterMove(Figure movedFigure)
    {
        if (OpensFog(movedFigure)) fogOfWarManager!.RevealRadius(movedFigure.position, _boardSetupConfig!.fogRevealRadius, 1);
    }

    /// <summary>The player's pieces see from wherever they stand, however they got there. Who is still on the way opens nothing yet.</summary>
    private void OpenFogAroundArrivals()
    {
        if (!UsesFog || !_boardSetupConfig!.revealAroundWhitePiecesOnly) return;
        foreach (var figure in _gameState!.figures)
        {
            if (figure.side != PlayerSide.White || fogOfWarManager!.IsRadiusRevealed(figure.position, _boardSetupConfig.fogRevealRadius)) continue;
            if (GetFigureRenderer(figure).OrNull() is { } view && !view.IsAtRestPosition(boardRenderer.GetCellCenter(figure.position))) continue;
            UpdateFogOfWarAfterMove(figure);
        }
    }

    public void RevealPathForSlidingPiece(Figure figure, BoardPosition fromPosition, BoardPosition toPosition)
    {
        if (!OpensFog(figure) || figure.type is not (FigureType.Bishop or FigureType.Rook or FigureType.Queen)) return;
        var (dx, dy) = (toPosition.x - fromPosition.x, toPosition.y - fromPosition.y);
        var way = $"{figure.type} from ({fromPosition.x},{fromPosition.y}) to ({toPosition.x},{toPosition.y})";
        var straight = dx == 0 != (dy == 0);
        if (!straight && (dx == 0 || Math.Abs(dx) != Math.Abs(dy)))
        {
            Logging.Info($"Skipping path reveal for {figure.type} - non-linear move from ({fromPosition.x},{fromPosition.y}) to ({toPosition.x},{toPosition.y})");
            return;
        }
        for (var i = 1; i <= Math.Max(Math.Abs(dx), Math.Abs(dy)); i++)
        {
            fogOfWarManager!.RevealCell(new BoardPosition(fromPosition.x + Math.Sign(dx) * i, fromPosition.y + Math.Sign(dy) * i), 1);
        }
        Logging.Lifecycle($"Revealed path for {way}");
    }

    public void RevealAllFogOnGameEnd()
    {
        if (!UsesFog || !fogOfWarManager!.Node.ActiveInTree) return;
        Logging.Info("Game ended - revealing all fog of war");
        fogOfWarManager.RevealAll();
    }

    public bool IsVisible(BoardPosition position) =>
        _boardSetupConfig is not { useFogOfWar: true } || fogOfWarManager.Exists() && fogOfWarManager.IsCellRevealed(position);
}
