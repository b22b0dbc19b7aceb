using Engine;
using Game.Ascension;
using Game.Mobile;
using Xunit;

namespace Game.Tests;

public sealed class AscensionPlateTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("velmora-plate").FullName;

    public AscensionPlateTests() => Log.ToConsole = false;

    [Fact]
    public void It_says_what_the_piece_under_the_hand_would_score_until_the_hand_is_empty()
    {
        using var host = new Host(new HostOptions { Data = _data, Seed = 1 });
        var profile = AscensionSave.NewRun(Tier.Baron, 5);
        profile.ascension!.phase = RunPhase.Battle;
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(profile);
        GameArguments.gameMode = GameArguments.Mode.Endless;
        GameController.EnemyOverride = (_, _) => new FallbackAi();
        GameStart.Begin(keepsWindow: true);
        Scenes.Load(GameScene.Name);
        Assert.True(host.StepUntil(() => GameController.instance is { CanPlayCards: true }, 30));
        var game = GameController.instance!;
        game.tutorialController!.Clear();
        host.StepUntil(() => false, 1);

        var queen = game.GetGameState()!.figures.Find(figure => figure is { side: PlayerSide.White, type: FigureType.Queen })!;
        var enemy = game.GetGameState()!.figures.Find(figure => figure.side == PlayerSide.Black)!;
        void Point(InputKind kind, BoardPosition cell)
        {
            Input.Inject(new InputEvent(kind) { Point = Camera.Main!.WorldToScreen(game.GetBoardRenderer().GetCellCenter(cell)), Button = PointerButton.Left });
            host.Step();
            host.Step();
        }
        bool Shows(string caption) => Scenes.FindAll<Label>().Exists(label => label.Text == caption);

        Point(InputKind.PointerMove, queen.position);
        Point(InputKind.PointerDown, queen.position);
        Assert.True(game.Holds(queen));
        Assert.False(Shows("CAPTURE"));
        Point(InputKind.PointerMove, enemy.position);
        Assert.True(Shows("CAPTURE"));
        Assert.True(Shows($"+{Scoring.Preview(game.AscensionRun!, game.GetGameState()!, queen, enemy, true).points}"));
        game.OnCancelFigureDrag();
        host.Step();
        Assert.True(Shows("POINTS"));

        // Nobody asks a finger where it is after it has set the piece down. The Corrupted pay as well.
        MobilePlatform.Preview = true;
        enemy.side = PlayerSide.Corrupted;
        game.OnStartDragFigure(queen);
        game.BattleRules.PointAt(enemy.position);
        Assert.True(Shows("CAPTURE"));
        game.OnDropFigure(queen, game.GetBoardRenderer().GetCellCenter(queen.position)).Forget();
        host.Step();
        Assert.True(Shows("POINTS"));
    }

    public void Dispose()
    {
        Log.ToConsole = true;
        Directory.Delete(_data, recursive: true);
    }
}
