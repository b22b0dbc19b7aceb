/*
 * Drives the soundtrack controller, the dialogue blips and the card sounds directly on nodes,
 * without a battle. The controller gets three short floor tracks, and FloorPlays and DancePlays
 * tell which of its two sources is sounding. The tests send it the events of a game in order, step
 * the host where time has to pass, and check the source, the section or the pitch that results.
 */
using Engine;
using Game.Audio;
using Game.Fx;
using Game.Story;
using Xunit;

namespace Game.Tests;

public sealed class SoundtrackControllerTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor, so the host is in place when the controller
    /// is added to its node. xUnit makes a new instance of the class, and so a new host, for each
    /// test.
    /// </summary>
    private readonly Host _host = new(new HostOptions());
    private readonly SoundtrackController _music;
    /// <summary>
    /// Three separate clips of equal content, so tracks can be told apart by reference only.
    /// </summary>
    private readonly Clip[] _floors = [Tone(), Tone(), Tone()];

    public SoundtrackControllerTests() =>
        _music = new Node("Soundtrack").Add(new SoundtrackController { randomFloorSoundtracks = _floors });

    public void Dispose() => _host.Dispose();

    private static Clip Tone() => Clip.From(new float[Mixer.Rate], 1);

    private bool FloorPlays => _music.randomFloorAudioSource!.IsPlaying;
    private bool DancePlays => _music.danceModeAudioSource!.IsPlaying;

    [Fact]
    public void Floor_music_runs_on_from_floor_to_floor_and_never_repeats_a_track()
    {
        Clip? last = null;
        // The choice is random, so one pass would prove little: a picker that allowed repeats
        // would get through the 29 real comparisons with a chance below one in 100,000.
        for (var i = 0; i < 30; i++)
        {
            _music.SetRandomFloorMusic();
            var track = _music.randomFloorAudioSource!.Clip;
            Assert.NotSame(last, track);
            last = track;

            Assert.True(_music.ShouldContinuePlayingForRound("Floor 102"));
            Assert.False(_music.ShouldContinuePlayingForRound("Knight"));
            // A victory leaves the floor music running, and asking again while it runs keeps the
            // track. After ForceStop the next pass has to choose anew, and differently.
            _music.OnVictory();
            _music.SetRandomFloorMusic();
            Assert.Same(track, _music.randomFloorAudioSource.Clip);
            _music.ForceStop();
            Assert.False(FloorPlays);
        }
    }

    /// <summary>Each one stops the last and begins in the same frame. The beat is taken from the music.</summary>
    [Fact]
    public void One_dance_after_another_keeps_the_same_time()
    {
        var track = Clip.From(new float[Mixer.Rate * 9], 1);
        for (var dance = 0; dance < 4; dance++)
        {
            _music.SetDanceModeTrack(track);
            // 120 steps take two seconds, so the position must be close to 2.0 after each start. A
            // start that came late, or a delay that grew from dance to dance, would leave the
            // tolerance of 0.05. The track lasts nine seconds and does not run out meanwhile.
            for (var i = 0; i < 120; i++) _host.Step();
            Assert.InRange(_music.DancePosition!.Value, 1.95, 2.05);
        }
    }

    [Fact]
    public void Nothing_plays_over_the_dance_track()
    {
        _music.SetRandomFloorMusic();
        _music.SetDanceModeTrack(Tone());
        Assert.False(FloorPlays);
        // While the dance runs, a floor track and a character's music are held back, and
        // PlayForReel reports its refusal with false.
        _music.SetRandomFloorMusic();
        _music.SetCharacter(Character.Knight);
        Assert.False(_music.PlayForReel());
        Assert.False(FloorPlays);
        Assert.True(DancePlays);
        _music.OnDefeat();
        Assert.False(DancePlays);
    }

    [Fact]
    public void A_reel_keeps_the_battle_from_steering_its_music()
    {
        _music.SetCharacter(Character.Knight);
        _music.OnGameStart();
        for (var i = 0; i < 30; i++) _host.Step();
        _music.OnMidgame();
        var sequence = _music.Node.GetInChildren<AudioSequence>()!;
        Assert.Equal("Part B", sequence.CurrentSection);
        _music.OnVictory();
        Assert.False(sequence.IsPlaying);

        Assert.True(_music.PlayForReel());
        for (var i = 0; i < 30; i++) _host.Step();
        // The same two calls that led to Part B and to silence above must change nothing while the
        // reel holds the music, so it stays in Part A.
        _music.OnMidgame();
        _music.OnVictory();
        Assert.True(_music.PlayingForReel);
        Assert.Equal("Part A", sequence.CurrentSection);
        // The 30 steps that follow take half a second, longer than the 0.3 given here, so the
        // music has ended by the time of the check.
        _music.EndReel(0.3f);
        for (var i = 0; i < 30; i++) _host.Step();
        Assert.False(sequence.IsPlaying);
    }

    [Fact]
    public void Blips_sound_on_every_second_visible_letter_in_the_speakers_scale()
    {
        var voice = new Voice();
        // Without variation the pitch is exact and can be turned back into whole semitones below.
        var blips = new Node("Dialogue").Add(new TypingBlips { audioSource = voice, pitchVariationRange = 0 });
        blips.speakerBlipSets = [new SpeakerBlipSet("Blood_Queen", [Tone()], ScaleType.Major, 0)];

        // The space does not count, so letters 2, 4, 6, 8 and 10 sound: e, l, t, e, e. The numbers
        // are semitones above the base pitch, and 0, 2, 4 and 5 are steps of the major scale. A
        // speaker without a set stays at 0, and a line without a speaker is silent.
        Assert.Equal(["e:0", "l:2", "t:4", "e:5", "e:0"], Type("Hello there", "Blood Queen"));
        Assert.Equal(["e:0", "l:0", "t:0", "e:0", "e:0"], Type("Hello there", "A door"));
        Assert.Empty(Type("Hello there", null));

        List<string> Type(string text, string? speaker)
        {
            var heard = new List<string>();
            var line = new SpokenLine(text, speaker);
            blips.OnLineDisplayBegin(line);
            for (var i = 0; i < text.Length; i++)
            {
                // Zero marks silence: a blip leaves a positive pitch behind, so a pitch still at 0
                // after the call means that the letter made no sound.
                voice.Pitch = 0;
                Assert.True(blips.OnCharacterWillAppear(i, line).IsCompletedSuccessfully);
                // A pitch of 2^(n/12) lies n semitones up, so about 1.122 gives 2.
                if (voice.Pitch > 0) heard.Add($"{text[i]}:{Math.Round(12 * Math.Log2(voice.Pitch))}");
            }
            blips.OnLineDisplayComplete();
            return heard;
        }
    }

    [Fact]
    public void Cards_take_their_sounds_in_turn()
    {
        var sounds = new Node("Sounds").Add<AudioFx>();
        int[] played = [0, 0, 0];
        for (var draw = 0; draw < 7; draw++)
        {
            sounds.OnCardDraw();
            var playing = Array.FindIndex(sounds.cardDraw, voice => voice.IsPlaying);
            Assert.Equal(draw % 3, playing);
            played[playing]++;
            // Stopped so that FindIndex finds the voice of the next draw and not one left over.
            // Seven draws use voices 0, 1, 2, 0, 1, 2, 0, hence the counts 3, 2, 2.
            foreach (var voice in sounds.cardDraw) voice.Stop();
        }
        Assert.Equal([3, 2, 2], played);
    }
}
