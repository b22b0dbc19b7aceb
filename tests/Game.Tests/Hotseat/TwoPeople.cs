using Engine;
using Game.Hotseat;
using Xunit;

namespace Game.Tests;

/// <summary>A match for two in its first battle, White to move, on a board of one's own.</summary>
internal sealed class TwoPeople : IDisposable
{
    public TwoPeople(HotseatMode mode, string fen = BoardText.Start, string changes = "", int seconds = 0)
    {
        Match = HotseatMatch.Start();
        (Match.ready, Match.settings.turnSeconds) = (true, seconds);
        if (mode == HotseatMode.Versus) Match.UseVersus();
        else (Match.profile.descent!.phase, Match.profile.descent.round) = (DescentPhase.Battle, 1);
        GameArguments.gameMode = GameArguments.Mode.Hotseat;
        Scenes.Load(GameScene.Name);
        WaitForTurn(PlayerSide.White);
        State.figures.Clear();
        State.figures.AddRange(BoardText.Parse(fen, changes).figures);
        Game.RenderState(false);
        Visitor.Host.Step();
    }

    public Visitor Visitor { get; } = new();

    public HotseatMatch Match { get; }

    public GameController Game => GameController.instance!;

    public GameState State => Game.GetGameState()!;

    public void WaitForTurn(PlayerSide side) =>
        Visitor.WaitFor($"{side}'s turn", () => GameController.instance is { } game && game.SideToAct == side && !Interactions.uxLocked);

    /// <summary>Leaves as the match stands in its file, and takes it up again.</summary>
    public void ComeBack()
    {
        HotseatMatch.Resume();
        Scenes.Load(GameScene.Name);
        Visitor.Host.Step();
    }

    /// <summary>Begins a move for whoever is to make one, and lets it go on.</summary>
    public void Begin(string move)
    {
        WaitForTurn(State.isWhiteTurn ? PlayerSide.White : PlayerSide.Black);
        Game.OnStartDragFigure(State.At(move[..2]));
        Game.OnDropFigure(State.At(move[..2]), Game.boardRenderer.GetCellCenter(BoardPosition.FromFen(move[2..]))).Forget();
    }

    /// <summary>Moves, and waits until the other one may.</summary>
    public void Play(params string[] moves)
    {
        foreach (var move in moves)
        {
            var next = State.isWhiteTurn ? PlayerSide.Black : PlayerSide.White;
            Begin(move);
            WaitForTurn(next);
        }
    }

    /// <summary>A card that whoever is to move did not have to buy.</summary>
    public void Cast(CardType type, params string[] cells)
    {
        (State.actionPoints, State.hand) = (GameController.MAX_ACTION_POINTS, [Card.Of(type)]);
        var targets = Array.ConvertAll(cells, BoardPosition.FromFen);
        var play = Game.OnCardSelectedCancellable(State.hand[0], targets.Length > 0 ? targets[0] : null, targets.Length > 1 ? targets[1] : null);
        Visitor.WaitFor($"The end of {type}", () => play.IsCompleted);
    }

    public void Dispose()
    {
        Assert.Empty(Visitor.Errors);
        Visitor.Dispose();
    }
}
