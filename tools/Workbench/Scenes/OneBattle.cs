using Game;

namespace Workbench;

/// <summary>Plays a single battle on a board of one's own, and then stops.</summary>
internal sealed class OneBattle(GameController game, Func<BoardSetupConfig> board, Action? ended = null) : IGameLoop, IBoardSetupStrategy
{
    public IBoardSetupStrategy GetBoardSetupStrategy() => this;

    public BoardSetupConfig GetBoardSetup() => board();

    public async Task RunCancellable()
    {
        await game.RunGameCancellable(1, presentsEnabled: false);
        ended?.Invoke();
    }
}
