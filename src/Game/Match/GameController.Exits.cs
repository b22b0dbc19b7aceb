using Engine;

namespace Game;

/// <summary>Cells through which the player's king escapes and wins.</summary>
public sealed partial class GameController
{
    private sealed partial class Battle
    {
        public readonly List<ExitRenderer> exits = [];
    }

    public void AddExitSquare(BoardPosition position)
    {
        if (_gameState != null && !_gameState.exitSquares.Contains(position)) _gameState.exitSquares.Add(position);
        RenderState(false);
    }

    public void RemoveExitSquare(BoardPosition position)
    {
        _gameState?.exitSquares.Remove(position);
        RenderState(false);
    }

    public void ClearAllExitSquares()
    {
        _gameState?.exitSquares.Clear();
        RenderState(false);
    }

    public bool CheckExitSquareVictory()
    {
        if (_gameState == null || IsReplaying || _gameResult.HasSignal()) return false;
        var king = _gameState.GetKing(PlayerSide.White);
        if (king == null || !_gameState.exitSquares.Contains(king.position)) return false;
        if (DeferRoyalVerdict(() => CheckExitSquareVictory())) return true;
        Logging.Lifecycle("White King reached exit square!");
        AnimateKingExitVictory(king);
        OnWhiteVictory();
        return true;
    }

    public void AnimateKingExitVictory(Figure king)
    {
        if (GetFigureRenderer(king) is not { } view || !view.Exists()) return;
        if (IsPositionInStorm(king.position)) view.RiseAboveStorm();
        var node = view.Node;
        node.ScaleTo(default, 1, Ease.InBack);
        Tween.Value(1, 0, 0.8f, view.SetAlpha, Ease.InQuad, node).After(0.2f);
        node.RotateTo(node.LocalRotation + 360, 1, Ease.InOutQuad);
    }
}
