using Engine;
using Game.Hotseat;
using Game.Mobile;
using Xunit;

namespace Game.Tests;

/// <summary>Two people with a phone between them.</summary>
public sealed class FaceToFaceTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("velmora-facing").FullName;
    private readonly List<string> _errors = [];
    private readonly Host _host;

    public FaceToFaceTests()
    {
        MobilePlatform.Preview = true;
        Log.ToConsole = false;
        _host = new Host(new HostOptions { Data = _data, Width = 390, Height = 844 });
        Log.Written += (text, _, level) =>
        {
            if (level == LogLevel.Error) _errors.Add(text);
        };
        GameStart.Begin();
        var match = HotseatMatch.Start();
        match.UseVersus();
        (match.ready, match.settings.turnSeconds, match.settings.faceToFace) = (true, 0, true);
        GameArguments.gameMode = GameArguments.Mode.Hotseat;
        Scenes.Load(GameScene.Name);
    }

    private static GameController Game => GameController.instance!;

    public void Dispose()
    {
        _host.Dispose();
        Log.ToConsole = true;
        Directory.Delete(_data, recursive: true);
    }

    private void WaitFor(string what, Func<bool> condition) => Assert.True(_host.StepUntil(condition, 30), $"{what} never came.\n{string.Join('\n', _errors)}");

    private void Tap(string cell)
    {
        Input.InjectTap(Camera.Main!.WorldToScreen(Game.boardRenderer.GetCellCenter(BoardPosition.FromFen(cell))));
        _host.StepUntil(() => false, 0.3);
    }

    private void Play(string move, float angle)
    {
        WaitFor($"The turn for {move}", () => GameController.instance is { } game && (game.LeaderToMove || game.CommanderToMove) && !Interactions.uxLocked && !game.BoardTurning);
        Assert.Equal(angle, Graphics.PictureAngle);
        // The board lies still: the king of White stays at the first player's edge.
        var king = Camera.Main!.WorldToScreen(Game.boardRenderer.GetCellCenter(BoardPosition.FromFen("e1")));
        Assert.True((angle == 0 ? king : Graphics.WindowSize - king).Y > Graphics.WindowSize.Y / 2);
        Tap(move[..2]);
        Tap(move[2..]);
        WaitFor(move, () => Game.GetGameState()!.figures.Exists(figure => figure.position == BoardPosition.FromFen(move[2..])));
    }

    [Fact]
    public void The_picture_turns_to_whoever_moves_while_the_board_lies_still()
    {
        Play("e2e4", angle: 0);
        Play("e7e5", angle: 180);
        Play("d2d4", angle: 0);
        WaitFor("Black's turn", () => Graphics.PictureAngle == 180);
        HotseatMatch.Current!.settings.faceToFace = false;
        _host.Step();
        Assert.Equal(0, Graphics.PictureAngle);
        Assert.Empty(_errors);
    }

    [Fact]
    public void Whoever_flees_second_goes_shopping_at_their_own_edge()
    {
        HotseatMatch.Current!.UseEscape();
        HotseatMatch.Current.StartSecondHalf();
        WaitFor("The shop", () => Scenes.Find<HotseatShopNote>() != null);
        _host.Step();
        Assert.Equal(180, Graphics.PictureAngle);
    }
}
