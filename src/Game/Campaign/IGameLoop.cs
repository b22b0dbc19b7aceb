namespace Game;

/// <summary>A mode of the game: it decides which battle comes next and what happens between two of them.</summary>
public interface IGameLoop
{
    /// <summary>Runs until the mode hands the scene over.</summary>
    Task RunCancellable();

    IBoardSetupStrategy GetBoardSetupStrategy();

    /// <summary>The rules of the next battle, new for each; the campaign's unless the mode has its own.</summary>
    BattleRules CreateBattleRules() => new();
}

/// <summary>Plays one battle for a mode; null when the scene has ended.</summary>
public interface IGameRunner
{
    Task<GameResult?> RunGameCancellable(float difficulty, bool presentsEnabled);

    /// <summary>Whether the coming battle will end without being played.</summary>
    bool SkipsBattle => false;
}

public enum VictoryDecision
{
    Continue = 0,
    Rush = 1,
    Exit = 2,
}

public enum GameOverDecision
{
    NewGame = 0,
    Exit = 1,
}

/// <summary>Carries out the steps between battles: stories, shops, decisions, the way to other scenes.</summary>
public interface IPresenter
{
    Task PlayPreRoundStory();
    Task PlayPostRoundStory();
    Task AdvanceRound();
    Task CrossGameShopFlow();
    Task InterGameShopFlow(bool allowDuplicateCards);
    Task PowerupShopFlowCancellable();
    Task<GameOverDecision> AskForGameOverDecision();
    Task ReturnToMainScreen();
    Task ResetRoundCounter();
    Task OnNewRun();
    Task<VictoryDecision> AskForVictoryDecision();
    Task StartNewEndlessRound();
    Task ShowCredits();
    Task ShowFinalStory();
    Task PrepareSoundtrackForNextRound(string nextRoundId);
    Task ShowScrollHint();
}
