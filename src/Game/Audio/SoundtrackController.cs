using Engine;

namespace Game.Audio;

/// <summary>
/// Decides which music plays. One of these is in charge at a time: the music of a character, which follows the stages of the battle;
/// a floor track, which runs on from floor to floor; or a dance track, which gives way to nobody until the battle is over.
/// </summary>
public sealed class SoundtrackController : Component
{
    public bool musicEnabled = true;
    public Clip[] randomFloorSoundtracks = [.. Enumerable.Range(1, 3).Select(i => Clip.Load($"Audio/Music/Floors/Floor {i}"))];
    public Voice? randomFloorAudioSource = new(group: SoundGroup.Music) { Loop = true };
    public Voice? danceModeAudioSource = new(group: SoundGroup.Music) { Loop = true };

    private readonly List<Node> _otherMusicTracks = [];
    private AudioSequence? _currentSoundtrack;
    private bool _isPlayingRandomFloorMusic;
    private bool _isPlayingDanceModeMusic;
    private int _lastRandomTrackIndex = -1;
    private bool _reel;

    /// <summary>A reel has taken over the battle's music, so that the battle it re-enacts must not steer it.</summary>
    public bool PlayingForReel => _reel && _currentSoundtrack is { IsPlaying: true };

    /// <summary>How far the dance track has come, in seconds; null while none plays.</summary>
    public double? DancePosition => danceModeAudioSource is { IsPlaying: true } dance ? dance.Position : null;

    protected override void OnDestroyed()
    {
        randomFloorAudioSource?.Stop();
        danceModeAudioSource?.Stop();
    }

    /// <summary>Prepares the music of a battle against somebody; <see cref="OnGameStart"/> starts it.</summary>
    public void SetCharacter(Character? character)
    {
        if (_isPlayingDanceModeMusic || _isPlayingRandomFloorMusic && character == null) return;
        StopRandomFloorMusic();
        Cleanup();
        if (musicEnabled) Take(Characters.Soundtrack(character), character?.ToString() ?? "");
    }

    /// <summary>Keeps the floor track that is playing, or starts another one than the last.</summary>
    public void SetRandomFloorMusic()
    {
        if (_isPlayingDanceModeMusic) return;
        if (_isPlayingRandomFloorMusic && randomFloorAudioSource is { IsPlaying: true }) return;
        Cleanup();
        if (!musicEnabled || randomFloorSoundtracks is not { Length: > 0 } pool || randomFloorAudioSource == null) return;

        var index = Chance.Decoration.Int(0, pool.Length);
        if (pool.Length > 1 && index == _lastRandomTrackIndex) index = (index + 1) % pool.Length;
        _lastRandomTrackIndex = index;
        Loop(randomFloorAudioSource, pool[index]);
        _isPlayingRandomFloorMusic = true;
    }

    public void OnGameStart()
    {
        if (!_isPlayingRandomFloorMusic && !_isPlayingDanceModeMusic) _currentSoundtrack?.Play().Forget();
    }

    public void OnMidgame()
    {
        if (!_reel) _currentSoundtrack?.SwapToSection("Part B");
    }

    public void OnEndGame()
    {
        if (!_reel) _currentSoundtrack?.SwapToSection("Part C");
    }

    /// <summary>The character falls silent; floor and dance music play on.</summary>
    public void OnVictory()
    {
        if (!_reel) _currentSoundtrack?.StopSequence();
    }

    public void OnDefeat() => ForceStop();

    public void ForceStop()
    {
        _reel = false;
        _currentSoundtrack?.StopSequence();
        StopRandomFloorMusic();
        StopDanceModeMusic();
    }

    public bool ShouldContinuePlayingForRound(string? nextRoundId) =>
        _isPlayingRandomFloorMusic && Rounds.IsRandomFloor(nextRoundId);

    public void SetDanceModeTrack(Clip? danceTrack)
    {
        if (!musicEnabled || danceTrack == null || danceModeAudioSource == null) return;
        Cleanup();
        StopRandomFloorMusic();
        StopDanceModeMusic();
        Loop(danceModeAudioSource, danceTrack);
        _isPlayingDanceModeMusic = true;
        Log.Message("Dance mode soundtrack started!");
    }

    public void OnBotsEliminated()
    {
        if (!musicEnabled || _reel) return;
        Cleanup();
        Take(Soundtrack.divireNoBots, nameof(Character.Divire));
        _currentSoundtrack?.Play().Forget();
    }

    public void OnStoryFinale() => PlayFinale(Soundtrack.chillFinale);

    public void OnDanceMonarchFinale() => PlayFinale(Soundtrack.danceMonarchFinale);

    /// <summary>Replays the battle's music from its beginning; false when there is none that a reel could use.</summary>
    public bool PlayForReel()
    {
        if (!musicEnabled || _currentSoundtrack == null || _isPlayingRandomFloorMusic || _isPlayingDanceModeMusic) return false;
        _reel = true;
        _currentSoundtrack.Play().Forget();
        return true;
    }

    public void EndReel(float fade)
    {
        if (!_reel) return;
        _reel = false;
        _currentSoundtrack?.FadeOut(fade);
    }

    private void PlayFinale(Soundtrack finale)
    {
        if (!musicEnabled) return;
        Cleanup();
        _otherMusicTracks.Add(finale.Make(Node));
    }

    private void Take(Soundtrack soundtrack, string name)
    {
        var made = soundtrack.Make(Node);
        _currentSoundtrack = made.Get<AudioSequence>();
        if (_currentSoundtrack is { sections.Count: > 0 }) return;
        Log.Error($"No soundtrack for {name}");
        made.Destroy();
        _currentSoundtrack = null;
    }

    private static void Loop(Voice voice, Clip clip)
    {
        voice.Clip = clip;
        voice.Loop = true;
        voice.Play();
    }

    private void StopRandomFloorMusic()
    {
        randomFloorAudioSource?.Stop();
        _isPlayingRandomFloorMusic = false;
    }

    private void StopDanceModeMusic()
    {
        danceModeAudioSource?.Stop();
        _isPlayingDanceModeMusic = false;
    }

    /// <summary>Clears the stage for other music. The dance track stays.</summary>
    private void Cleanup()
    {
        _reel = false;
        _currentSoundtrack?.Node.Destroy();
        _currentSoundtrack = null;
        randomFloorAudioSource?.Stop();
        foreach (var music in _otherMusicTracks) music.Destroy();
        _otherMusicTracks.Clear();
    }
}
