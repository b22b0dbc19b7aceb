/*
 * Plays whole battles on tiny boards and listens to which section of the soundtrack is current.
 * Begin sets up a battle and waits for Part A, Hears steps the host until a section is current or
 * the limit passes, and the tests then pass turns, remove figures or declare a victory to drive
 * the music on.
 */
using Game.Audio;
using Xunit;

namespace Game.Tests;

public sealed class BattleMusicTests
{
    private static Battle Begin(string fen)
    {
        var battle = new Battle(new ProfileState { currentRoundId = Rounds.GENERAL }, fen);
        Assert.True(Hears(battle, "Part A"));
        // Set by hand so that the next passed turn brings the midgame without ten rounds having to
        // be played.
        battle.State.fullMoveNumber = 11;
        return battle;
    }

    private static AudioSequence Music(Battle battle) => battle.Game.soundtrackController!.Node.GetInChildren<AudioSequence>()!;

    private static bool Hears(Battle battle, string part) => battle.Host.StepUntil(() => Music(battle).CurrentSection == part, 5);

    [Fact]
    public void The_music_follows_a_battle_to_its_end()
    {
        using var battle = Begin("nnnn3k/8/8/8/8/8/P7/K7 w - - 0 1");
        battle.Game.PassTurn();
        Assert.True(Hears(battle, "Part B"));

        Assert.True(battle.Host.StepUntil(() => battle.Game.IsWhiteTurn() && !Interactions.uxLocked, 10));
        // Chosen by initial position because Black's answer may have moved a knight; two of the
        // four knights stay on the board.
        battle.State.figures.RemoveAll(figure => figure.type == FigureType.Knight && figure.initialPosition.x < 2);
        battle.Game.PassTurn();
        Assert.True(Hears(battle, "Part C"));

        battle.Game.OnWhiteVictory();
        Assert.True(battle.Game.audioFx!.victoryJingle.IsPlaying);
        Assert.False(Music(battle).IsPlaying);
    }

    [Fact]
    public void No_music_starts_over_the_verdict()
    {
        // White is lost in the very turn in which the midgame would begin.
        using var battle = Begin("nnnn3k/8/8/8/8/8/8/K7 w - - 0 1");
        battle.Game.PassTurn();
        Assert.True(battle.Host.StepUntil(() => battle.Game.audioFx!.defeatJingle.IsPlaying, 5));
        // The condition is never true, so this only lets time pass in which late music could
        // start.
        battle.Host.StepUntil(() => false, 0.5f);
        Assert.False(Music(battle).IsPlaying);
    }
}
