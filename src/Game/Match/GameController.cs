using Engine;

namespace Game;

/// <summary>
/// The game scene's one match controller. It owns the running battle: it builds it, carries out every move, capture and card,
/// passes the turns and decides the end. Each concern has a file of its own, named after what it does.
/// </summary>
public sealed partial class GameController : Component, IGameRunner, IPresenter
{
    /// <summary>The controller of the loaded game scene; null elsewhere.</summary>
    public static GameController? instance { get; private set; }

    /// <summary>No turn and no grant gives more action points than this.</summary>
    public const int MAX_ACTION_POINTS = 7;

    // The scene's views and services. A test or a scene without one of them simply goes without.
    public Node? inGameContainer;
    public Node? crossGameShopContainer;
    public Node? powerupShopContainer;
    public Node? gameOverOverlay;
    public Node? victoryOverlay;
    public Node? dialogueManagerContainer;
    public Node? finaleCharacterSelectionContainer;
    public Node? danceTimerContainer;
    public BoardRenderer boardRenderer = null!;
    public HandRenderer handRenderer = null!;
    public DrawDeckRenderer? drawDeckRenderer;
    public BoardFog? boardFog;
    public CelebrationPopup? celebrationPopup;
    public ActiveEffectsManager? activeEffectsManager;
    public Node figureContainer = null!;
    public ManaCounter? manaCounter;
    public ActionPointCounter? actionPointCounter;
    public InGameMenu? menu;
    public CharacterInterjections? characterInterjections;
    public QueenInterjection? queenInterjections;
    public StoryController? storyController;
    public SoundtrackController? soundtrackController;
    public AudioFx? audioFx;
    public TutorialController? tutorialController;
    public FogOfWarManager? fogOfWarManager;
    public BoardStorm? boardStorm;
    public DanceFloor? danceFloor;

    // The battle.
    private GameState? _gameState;
    private ProfileState _profileState = null!;
    private IGameLoop _gameLoop = null!;
    private IProfileStateProvider? _profileStateProvider;
    private IBoardSetupStrategy? _boardSetupStrategy;
    private BoardSetupConfig? _boardSetupConfig;
    private bool _runningGame;
    private readonly AsyncSignal<GameResultStatus?> _gameResult = new("GameResult");
    private LegalMoveEvaluator _legalMoveEvaluator = null!;
    private readonly PowerupManager _powerupManager = new();

    /// <summary>How the mode plays the battle on the table, or the last one.</summary>
    public BattleRules BattleRules { get; private set; } = new();

    private void TakeRules()
    {
        BattleRules = _gameLoop.CreateBattleRules();
        BattleRules.Game = this;
    }

    public GameState? GetGameState() => _gameState;

    public ProfileState GetCurrentProfileState() => _profileState;

    public BoardRenderer GetBoardRenderer() => boardRenderer;

    public PowerupManager Powerups => _powerupManager;

    public bool IsRunningGame() => _runningGame;

    public string? GetCurrentFen() => _gameState == null ? null : FenUtils.ToFen(_gameState);

    public PlayerSide ActingSide => _gameState?.ActingSide ?? PlayerSide.White;

    /// <summary>A battle runs and nobody has won or lost it yet. Steps of a turn ask this after every wait.</summary>
    internal bool BattleGoesOn => _runningGame && !HasVerdict;

    public bool HasVerdict => _gameResult.HasSignal();

    internal void EndBattleWith(GameResultStatus verdict) => _gameResult.SendSignal(verdict);

    /// <summary>The opponent's portrait and remarks, where the opponent is somebody.</summary>
    private CharacterInterjections? Remarks => BattleRules.OpponentIsCharacter ? characterInterjections : null;

    /// <summary>Whether the battle that <paramref name="state"/> belongs to is still the running, undecided one.</summary>
    private bool StillIn(GameState? state) => ReferenceEquals(state, _gameState) && BattleGoesOn && this.Exists();

    /// <summary>A piece that vanishes on its way cancels its own motion too; the turn goes on after that. Only the scene's end stops it, or that of a film.</summary>
    private bool EndsWithScene(Exception error) => error is OperationCanceledException && (!this.Exists() || Lifetime.IsCancellationRequested);

    /// <summary>
    /// Waits for what is only seen. The rules of a step always run to their end: a view that vanishes or fails in the middle of its
    /// animation ends that animation and nothing else. False when it was cut short.
    /// </summary>
    internal async Task<bool> Watch(Func<Task> showing)
    {
        try
        {
            await showing();
            Lifetime.ThrowIfCancellationRequested();
            return true;
        }
        catch (Exception error) when (!EndsWithScene(error))
        {
            LogFailure(error);
            return false;
        }
    }

    private static void LogFailure(Exception error)
    {
        if (error is not OperationCanceledException) Logging.Error(error);
    }

    /// <summary>Destroys an effect's node at the next clean-up, if it still stands by then.</summary>
    public void RegisterCleanupOnGameEnd(Node node) => _battle.nodes.Add(node);
}
