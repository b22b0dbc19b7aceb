using Engine;
using Game;

namespace Workbench.Commands;

/// <summary>Plays one card on a board of one's own and writes a strip of frames of it.</summary>
internal static class CardCommand
{
    private const string Court = "r3k2r/pp4pp/2n5/3p4/4P3/2N5/PP4PP/R3K2R";

    [Command("card NAME [out.png] [--at \"e4 d5\"] [--fen BOARD] [gallery's options]", "plays a card in a battle and shows it frame by frame")]
    private static int Run(Arguments arguments)
    {
        if (!Enum.TryParse<CardType>(arguments.Word(0), ignoreCase: true, out var type))
        {
            Console.Error.WriteLine($"There is no card '{arguments.Word(0)}'. There are: {string.Join(", ", Enum.GetNames<CardType>())}");
            return 2;
        }
        using var stage = Stage.Open(arguments);
        var card = Card.Of(type);
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(new ProfileState());
        GameController.EnemyOverride = (_, _) => new FallbackAi();
        GameController.LoopOverride = game => new OneBattle(game, arguments.Option("fen", Court), card);
        if (!stage.Load(GameScene.Name)) return 2;
        for (var time = 0.0; GameController.instance?.IsRunningGame() != true || Interactions.uxLocked; time += 0.1) stage.Play(time);

        var game = GameController.instance!;
        var cells = arguments.Option("at").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(cell => (BoardPosition?)BoardPosition.FromFen(cell)).ToArray();
        game.OnCardSelectedCancellable(card, cells.ElementAtOrDefault(0), cells.ElementAtOrDefault(1)).WithUxLock("OnCardSelected").Forget();
        GalleryCommand.Film(stage, arguments, arguments.Word(1, "out/card.png"), Clocks.Real.Seconds);
        return stage.Errors > 0 ? 1 : 0;
    }

    private sealed class OneBattle(GameController game, string fen, Card card) : IGameLoop, IBoardSetupStrategy
    {
        public IBoardSetupStrategy GetBoardSetupStrategy() => this;

        public BoardSetupConfig GetBoardSetup() => new() { figures = FenUtils.ParseFen(fen), initialHand = [card] };

        public async Task RunCancellable() => await game.RunGameCancellable(1, presentsEnabled: false);
    }
}
