using System.Numerics;
using Engine;
using Game.Story;
using Game.Tutorial;
using Game.UI;

namespace Game.Tests;

/// <summary>Somebody who has just started the program and knows nothing but mouse and keys.</summary>
internal sealed class Visitor : IDisposable
{
    private readonly string _data;
    private readonly bool _ownsData;
    private readonly Dice _dice = new(5);

    public Visitor(string? data = null)
    {
        _ownsData = data == null;
        _data = data ?? Directory.CreateTempSubdirectory("velmora-visitor").FullName;
        Log.ToConsole = false;
        Host = new Host(new HostOptions { Data = _data });
        Log.Written += (text, _, level) =>
        {
            if (level == LogLevel.Error) Errors.Add(text);
        };
        GameStart.Begin();
        Scenes.Load(GameScenes.First);
    }

    public Host Host { get; }

    public List<string> Errors { get; } = [];

    /// <summary>What has been explained to them, in this order.</summary>
    public List<TutorialType> Explained { get; } = [];

    /// <summary>How many of the gestures have really moved a piece.</summary>
    public int Moves { get; private set; }

    /// <summary>Cuts short whoever talks meanwhile, and what is celebrated.</summary>
    public void WaitFor(string what, Func<bool> condition, double limit = 60)
    {
        bool Now()
        {
            if (StoryController.isDialogueActive) InputSimulator.Press("Skip Dialogue");
            if (GameController.instance?.celebrationPopup is { IsVisible: true } popup) popup.Hide(false).Forget();
            return condition();
        }
        if (!Host.StepUntil(Now, limit)) throw new TimeoutException($"{what} never came; the scene is {Scenes.Name}.\n{string.Join('\n', Errors)}");
    }

    public void WaitForScene(string name) => WaitFor($"The scene {name}", () => Scenes.Name == name);

    /// <summary>At a page that has just opened, until it takes them seriously.</summary>
    public void Look() => Host.StepUntil(() => false, 0.6);

    /// <summary>Clicks the middle of a button by its node's name, once they have seen what can't be taken back.</summary>
    public void Click(string button)
    {
        Selectable? found = null;
        WaitFor($"The button {button}", () => (found = Scenes.FindAll<Selectable>().Find(control => control.Name == button && control.CanBeUsed)) != null);
        if (found is Button { IsFinal: true }) Look();
        else Host.Step();
        var rect = found!.Rect;
        Input.InjectClick(rect.ToScreen(rect.Area.Center));
        Host.Step();
        Host.Step();
    }

    /// <summary>Closes whatever is explained, one popup after another.</summary>
    public void Read(bool byPad = false)
    {
        while (Scenes.Find<TutorialWindow>() is { } window)
        {
            Explained.Add(window.Type);
            for (var i = 0; i < 40; i++) Host.Step();
            if (byPad) Press(PadButton.South);
            else Input.InjectClick(window.Node.Rect!.ToScreen(window.Node.Rect.Area.Center));
            WaitFor($"The end of {window.Type}", () => !window.Exists(), 1);
            Host.Step();
            Host.Step();
        }
    }

    /// <summary>A short press of a pad's button.</summary>
    public void Press(PadButton button)
    {
        Input.Inject(new InputEvent(InputKind.PadDown) { PadButton = button });
        for (var i = 0; i < 4; i++) Host.Step();
        Input.Inject(new InputEvent(InputKind.PadUp) { PadButton = button });
        for (var i = 0; i < 4; i++) Host.Step();
    }

    /// <summary>Picks a piece up and sets it down with the pad's cursor, cell by cell.</summary>
    public void MoveByPad(BoardPosition from, BoardPosition to)
    {
        GoTo(from);
        Press(PadButton.South);
        GoTo(to);
        Press(PadButton.South);
    }

    private void GoTo(BoardPosition cell)
    {
        var board = GameController.instance!.boardRenderer;
        BoardPosition Now() => board.GetBoardPosition(VirtualCursorManager.Instance!.GetCursorWorldPosition());
        for (var i = 0; i < 20 && Now() != cell; i++)
        {
            var now = Now();
            Press(now.x != cell.x
                ? now.x < cell.x != board.flipped ? PadButton.Right : PadButton.Left
                : now.y < cell.y != board.flipped ? PadButton.Up : PadButton.Down);
        }
        if (Now() != cell) throw new TimeoutException($"The pad's cursor stays at {Now()} and never comes to {cell}.");
    }

    /// <summary>Drags pieces with the mouse until the battle is decided, while there is time.</summary>
    public void PlayBattle(int turns)
    {
        for (var turn = 0; turn < turns; turn++)
        {
            WaitFor("The player's turn", () => IsDecided || MayMove);
            if (IsDecided) return;
            Read();
            if (AutoPlayer.ChooseMove(GameController.instance!, _dice) is { } set)
            {
                var (figure, from) = (set.primaryMove.figure, set.primaryMove.figure.position);
                Drag(from, set.primaryMove.toPosition);
                if (figure.position != from) Moves++;
            }
            for (var i = 0; i < 20; i++) Host.Step();
        }
        // Whoever plays by chance may need a hundred turns; the end of this one is not what is tried here.
        InputSimulator.Press("Skip Battle", 60);
        WaitFor("The verdict", () => IsDecided);
    }

    public static bool MayMove => GameController.instance is { } game && game.IsRunningGame() && game.CanPlayCards && !Interactions.uxLocked;

    private static bool IsDecided => Scenes.FindAll<GameOverOverlay>().Count > 0;

    public void Drag(BoardPosition from, BoardPosition to)
    {
        var board = GameController.instance!.boardRenderer;
        Vector2 Pixel(BoardPosition cell) => Camera.Main!.WorldToScreen(board.GetCellCenter(cell));
        Input.InjectMove(Pixel(from));
        Host.Step();
        Input.InjectDown(Pixel(from));
        Host.Step();
        for (var i = 1; i <= 4; i++)
        {
            Input.InjectMove(Vector2.Lerp(Pixel(from), Pixel(to), i / 4f));
            Host.Step();
        }
        Input.InjectUp(Pixel(to));
        Host.Step();
    }

    /// <summary>So quick that the hand is already halfway in the frame of the press.</summary>
    public void Flick(BoardPosition from, BoardPosition to)
    {
        var board = GameController.instance!.boardRenderer;
        var (start, end) = (Camera.Main!.WorldToScreen(board.GetCellCenter(from)), Camera.Main.WorldToScreen(board.GetCellCenter(to)));
        Input.InjectMove(start);
        Input.InjectDown(start);
        Input.InjectMove(Vector2.Lerp(start, end, 0.5f));
        Host.Step();
        Input.InjectMove(end);
        Input.InjectUp(end);
        Host.Step();
    }

    public void Dispose()
    {
        Host.Dispose();
        Log.ToConsole = true;
        if (_ownsData) Directory.Delete(_data, recursive: true);
    }
}
