using Engine;
using Game.Hotseat;
using Game.Tests.Road;
using Xunit;

namespace Game.Tests.Hotseat;

/// <summary>Two people at one screen, with nothing but the mouse.</summary>
public class PassAndPlayTests
{
    private static GameController Game => GameController.instance!;

    private static GameState State => Game.GetGameState()!;

    private static void ToTheMenu(Visitor visitor)
    {
        visitor.WaitForScene("Language Selection");
        visitor.Click("English");
        visitor.Click("Decline");
        visitor.WaitForScene("Main Menu");
    }

    private static void Begin(Visitor visitor, string mode)
    {
        visitor.Click("Play");
        visitor.Click("Pass and Play");
        visitor.Click(mode);
        visitor.Click("Begin");
    }

    /// <summary>Drags a piece for whoever is to move, on the board as it lies before them.</summary>
    private static void Play(Visitor visitor, string move)
    {
        var (from, to) = (BoardPosition.FromFen(move[..2]), BoardPosition.FromFen(move[2..]));
        visitor.WaitFor($"The turn for {move}", () => (Game.LeaderToMove || Game.CommanderToMove) && !Interactions.uxLocked);
        var white = State.isWhiteTurn;
        Assert.Equal(!white, Game.boardRenderer.flipped);
        visitor.Drag(from, to);
        visitor.WaitFor($"The end of {move}", () => !Game.IsRunningGame() || State.isWhiteTurn != white, 20);
    }

    [Fact]
    public void A_versus_is_played_by_both_until_a_king_has_lost_three_hearts_and_then_again()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        Begin(visitor, "Versus");
        Play(visitor, "e2e4");
        Play(visitor, "d7d6");
        Play(visitor, "f1b5");
        Play(visitor, "a7a6");
        // A king with hearts left throws whoever strikes it back beside it.
        Play(visitor, "b5e8");
        Assert.Equal(2, Game.Versus!.Hearts(PlayerSide.Black));
        Play(visitor, "a6a5");
        Play(visitor, "d7e8");
        Assert.Equal(1, Game.Versus.Hearts(PlayerSide.Black));
        Play(visitor, "a5a4");
        Play(visitor, "d7e8");
        Assert.Null(Game.VersusKing(PlayerSide.Black));
        visitor.Click("Rematch");
        visitor.WaitFor("The second match", () => GameController.instance is { LeaderToMove: true } && HotseatMatch.Current!.half == 1);
        Assert.Equal(32, State.figures.Count);
        Assert.Empty(visitor.Errors);
    }
}
