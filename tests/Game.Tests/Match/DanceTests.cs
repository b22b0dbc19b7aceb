using Engine;
using Xunit;

namespace Game.Tests;

public sealed class DanceTests
{
    [Fact]
    public void The_player_can_move_while_the_opponents_piece_is_on_its_way()
    {
        using var battle = new Battle("r6k/8/8/8/8/8/8/R6K w - - 0 1");
        Assert.True(battle.Host.StepUntil(() => !Interactions.uxLocked, 10));
        battle.State.isDanceModeActive = true;
        var answer = battle.Game.ExecutePreparedAIMove();
        Assert.True(battle.Host.StepUntil(() => battle.State.figures.Exists(figure => figure.side == PlayerSide.Black && figure.position != figure.initialPosition), 5));
        Assert.False(answer.IsCompleted);
        Assert.False(Interactions.uxLocked);
        battle.Run(answer);
    }

    [Fact]
    public void The_floor_keeps_the_musics_time_and_rests_while_a_menu_is_open()
    {
        using var battle = new Battle(new ProfileState(), new BoardSetupConfig
        {
            figures = BoardText.Parse("k7/8/8/8/8/8/8/R6K w - - 0 1").figures,
            useDanceMode = true,
            // Not as long as a whole number of frames, so that whoever counts frames falls behind.
            danceModeSoundtrack = Clip.From(new float[(int)(32 * 60 / 31.5 * Mixer.Rate)], 1),
        });
        battle.BlackPlays = _ => null;
        var (floor, music) = (battle.Game.danceFloor!, battle.Game.soundtrackController!);
        // Only the clock is tried here: nobody moves, and so nobody wins.
        var (beats, lastBeat) = (new List<double>(), 0.0);
        floor.OnAIPreparation = null;
        floor.OnBeatComplete = () =>
        {
            Assert.False(Interactions.ScreenIsOpen);
            beats.Add(music.DancePosition!.Value % floor.BeatInterval);
            Assert.True(Clocks.Real.Seconds - lastBeat > floor.BeatInterval - 0.05, "A beat was cut short.");
            lastBeat = Clocks.Real.Seconds;
        };
        var (pause, pauses) = (battle.Game.menu!, 0);
        for (var until = 0.0; until < 300; pauses++)
        {
            until += 7.3;
            while (Clocks.Real.Seconds < until) battle.Host.Step(0.0173f);
            pause.Show();
            Assert.Null(floor.ReportPlayerMove(default));
            until += 2.9;
            while (Clocks.Real.Seconds < until) battle.Host.Step(0.0173f);
            pause.Resume();
            lastBeat = Clocks.Real.Seconds;
        }
        Assert.InRange(beats.Count, 2 * pauses, 4 * pauses);
        Assert.All(beats, late => Assert.InRange(late, 0, 0.0173 + 0.006));
    }

    [Fact]
    public void The_floor_can_be_danced_on_without_music()
    {
        using var battle = new Battle("r6k/8/8/8/8/8/8/R6K w - - 0 1");
        var floor = battle.Game.danceFloor!;
        var beats = 0;
        floor.OnBeatComplete = () => beats++;
        floor.Node.Active = true;
        floor.SetBPM(60);
        floor.ToggleWave();
        Beats(3.5f, expected: 3);
        floor.SetBPM(120);
        Beats(2.1f, expected: 3);
        floor.TriggerSingleWave();
        Beats(5, expected: 1);
        Assert.False(floor.IsWaveActive);

        void Beats(float seconds, int expected)
        {
            beats = 0;
            for (var i = 0; i < seconds * 60; i++) battle.Host.Step();
            Assert.Equal(expected, beats);
        }
    }
}
