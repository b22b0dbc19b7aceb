/*
 * Stages a single battle with one card in hand, plays it and films the result. Run checks the
 * input, builds the board, sets the overrides and loads the scene, then plays on until the battle
 * accepts input. PlayOn then plays the card and the optional move while GalleryCommand.Film takes
 * the frames. Bad input gives code 2, errors on the stage give 1.
 */
using Engine;
using Game;

namespace Workbench.Commands;

/// <summary>Plays one card on a board of one's own and writes a strip of frames of it.</summary>
internal static class CardCommand
{
    /// <summary>
    /// The board used without --fen and --round. A white pawn on e4 faces a black one on d5, so
    /// both cells of the usage's example are occupied.
    /// </summary>
    private const string Court = "r3k2r/pp4pp/2n5/3p4/4P3/2N5/PP4PP/R3K2R";

    [Command("card NAME [out.png] [--at \"e4 d5\"] [--fen BOARD | --round ROUND] [--with e4=Ghost,d5=Corrupted+Overtaking] [--then e2e4] [--speed 2] [gallery's options]", "plays a card in a battle, and a move after it, and shows it frame by frame")]
    private static int Run(Arguments arguments)
    {
        if (CardTypes.Named(arguments.Word(0)) is not { } type)
        {
            Console.Error.WriteLine($"There is no card '{arguments.Word(0)}'. There are: {string.Join(", ", Enum.GetNames<CardType>())}");
            return 2;
        }
        var round = arguments.Option("round");
        var profile = round.Length > 0 ? BattleSeries.Profile(round, BattleSetup.Default.Army, "") : new ProfileState();
        BoardSetupConfig setup;
        try
        {
            // A round takes precedence over --fen. Parsing and the --with changes share the try,
            // so an ArgumentException from either ends as a message and code 2.
            setup = round.Length > 0 ? new GameProgressionBoardSetupStrategy(profile).GetBoardSetup() : new BoardSetupConfig { figures = FenUtils.ParseFen(arguments.Option("fen", Court)) };
            setup.figures = setup.figures.With(arguments.Option("with"));
        }
        catch (ArgumentException error)
        {
            Console.Error.WriteLine(error.Message);
            return 2;
        }
        using var stage = Stage.Open(arguments);
        var card = Card.Of(type);
        setup.initialHand = [card];
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(profile);
        GameController.EnemyOverride = (_, _) => new FallbackAi();
        GameController.LoopOverride = game => new OneBattle(game, setup);
        if (!stage.Load(GameScene.Name)) return 2;
        // Plays in steps of a tenth of a second until the battle runs and input is unlocked;
        // without this the card would be played into the opening. None of it is filmed.
        for (var time = 0.0; GameController.instance?.IsRunningGame() != true || Interactions.uxLocked; time += 0.1) stage.Play(time);

        var game = GameController.instance!;
        var cells = arguments.Option("at").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(cell => (BoardPosition?)BoardPosition.FromFen(cell)).ToArray();
        Clocks.Game.Scale = (float)arguments.Real("speed", 1);
        // Started but not awaited: the card's animation needs the frames that Film is about to
        // play, so waiting here would never end.
        PlayOn(game, card, cells, arguments.Option("then")).Forget();
        GalleryCommand.Film(stage, arguments, arguments.Word(1, "out/card.png"), Clocks.Real.Seconds);
        return stage.Errors > 0 ? 1 : 0;
    }

    /// <summary>
    /// Plays the card on up to two cells, then makes the move if there is one. Missing cells become
    /// null: --at "e4" gives e4 and null.
    /// </summary>
    private static async Task PlayOn(GameController game, Card card, BoardPosition?[] cells, string move)
    {
        await game.OnCardSelectedCancellable(card, cells.ElementAtOrDefault(0), cells.ElementAtOrDefault(1)).WithUxLock("OnCardSelected");
        // The figure is looked up after the card has been played, since the card may have changed
        // the board. For e2e4 the first two letters are the start and the next two the target; a
        // shorter text or an empty start cell means no move.
        if (move.Length < 4 || game.GetFigure(BoardPosition.FromFen(move[..2])) is not { } figure) return;
        // The card may still hold the input lock, so the drag waits until it is released.
        await Wait.Until(() => !Interactions.uxLocked);
        game.OnStartDragFigure(figure);
        await game.OnDropFigure(figure, game.GetBoardRenderer().GetCellCenter(BoardPosition.FromFen(move[2..4])));
    }

    /// <summary>
    /// Serves as both loop and board setup, so the game gets exactly the prepared board, and the
    /// loop ends after one battle.
    /// </summary>
    private sealed class OneBattle(GameController game, BoardSetupConfig setup) : IGameLoop, IBoardSetupStrategy
    {
        public IBoardSetupStrategy GetBoardSetupStrategy() => this;

        public BoardSetupConfig GetBoardSetup() => setup;

        public async Task RunCancellable() => await game.RunGameCancellable(1, presentsEnabled: false);
    }
}
