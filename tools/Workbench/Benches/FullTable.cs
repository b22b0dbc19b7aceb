/*
 * Brings the game's real battle scene to a known, playable state for benches that need a full
 * table. The constructor sets the static overrides for profile, battle loop and enemy before it
 * loads the scene, so that they are in place when the battle starts. It then steps the host until
 * cards can be played and input is unlocked.
 */
using Engine;
using Game;

namespace Workbench.Benches;

/// <summary>The game's own table with 32 pieces and five cards, on which White is to move and nothing else happens.</summary>
internal sealed class FullTable : IDisposable
{
    private const string Position = "rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR";
    private static readonly CardType[] Hand = [CardType.Armor, CardType.Freeze, CardType.Ghost, CardType.Sage, CardType.Poison];

    public FullTable(View view, int seed = 1)
    {
        Log.ToConsole = false;
        Host = new Host(new HostOptions { View = view, Seed = seed, Data = BenchFolder.For("bench") });
        GameStart.Begin(keepsWindow: true);
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(BattleSetup.Default.Profile());
        // The loop receives Board as a function and a callback that sets IsOver.
        GameController.LoopOverride = game => new OneBattle(game, Board, () => IsOver = true);
        GameController.EnemyOverride = (_, _) => new FallbackAi();
        Scenes.Load(GameScene.Name);
        // StepUntil reports failure by returning false. Throwing here keeps a bench from measuring
        // a table that never became ready.
        if (!Host.StepUntil(() => GameController.instance is { CanPlayCards: true } && !Interactions.uxLocked)) throw new InvalidOperationException("The battle does not begin.");
    }

    /// <summary>
    /// Each call parses the position and creates the cards anew, so no two battles share figures.
    /// </summary>
    private static BoardSetupConfig Board() => new() { figures = FenUtils.ParseFen(Position), initialHand = [.. Hand.Select(Card.Of)], useStorm = false };

    public Host Host { get; }

    public GameController Game => GameController.instance!;

    public bool IsOver { get; private set; }

    public void Dispose() => Host.Dispose();
}
