using Engine;

namespace Game;

/// <summary>One small rocket onto one cell. Whoever stands there when it is fired is struck, whatever side it is on.</summary>
public static class SingleCellRocketAttack
{
    public static Task Perform(GameController game, BoardPosition targetPosition, BoardPosition launchPosition) =>
        Interactions.LockingUxAsync(async () =>
        {
            var board = game.boardRenderer;
            var struck = game.GetFigure(targetPosition) is { visible: true } there ? there : null;
            var from = board.GetCellCenter(launchPosition);
            Scenes.Find<MegapieceAnimator>()?.RocketRecoil(from);
            game.audioFx?.OnIcbmLaunch();
            await game.Watch(() => SmallRocket.Create(game.Node, from).Launch(board, board.GetCellCenter(targetPosition), () =>
            {
                game.audioFx?.OnIcbmExplosion();
                if (struck != null && game.GetFigureRenderer(struck) is { } view && view.Exists()) view.PlayBurnAnimation().Forget();
            }));
            if (struck != null) game.RemoveFigureCancellable(struck, animated: false, shatter: false, replaced: false).Forget();
        });
}
