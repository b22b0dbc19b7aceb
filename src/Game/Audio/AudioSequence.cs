using Engine;

namespace Game.Audio;

/// <summary>One part of a piece of music. One that does not loop plays once and hands over to the next.</summary>
public sealed record AudioSection(string name, Clip clip, bool loop = true);

/// <summary>
/// A piece of music in sections whose starts, ends and crossfades lie on the mixer's clock. It can change to another section at once
/// and keeps its place in the bar.
/// </summary>
public sealed class AudioSequence : Component
{
    /// <summary>How far ahead of the clock a start is placed, so that it falls on its sample.</summary>
    private const double PlayLead = 0.1, SwapLead = 0.05;

    public List<AudioSection> sections = [];
    public float crossfadeTime = 1;
    public float introFadeTime = 0.5f;

    private Track[]? _tracks;
    private int _currentIndex = -1;
    private int _nextIndex = -1;
    private double _endsAt = double.PositiveInfinity;
    private double _placeFrom, _placeLength;
    private int _requests;

    /// <summary>True from the call that starts the music until its last sample.</summary>
    public bool IsPlaying => _tracks != null && Array.Exists(_tracks, track => track.Voice.IsPlaying);

    /// <summary>The section that sounds; during a crossfade still the earlier one.</summary>
    public string? CurrentSection => _currentIndex < 0 ? null : sections[_currentIndex].name;

    private static double Now => Mixer.Main.Clock;

    protected override void OnStarted()
    {
        _tracks = [.. sections.Select(section => new Track(section))];
        foreach (var track in _tracks)
        {
            Scope.Bind(track.Voice);
            track.Section.clip.Prepare();
        }
    }

    /// <summary>Starts from the first section; ends when the start is scheduled.</summary>
    public async Task Play()
    {
        var request = ++_requests;
        await Wait.Until(() => _tracks != null && _tracks.All(track => track.Section.clip.IsReady), Lifetime);
        if (request != _requests) return;
        StopSequence();
        if (_tracks!.Length == 0) return;
        _currentIndex = 0;
        Start(0, Now + PlayLead, 0, introFadeTime);
    }

    /// <summary>Changes to the section of that name; the music goes on from the place it has reached.</summary>
    public void SwapToSection(string name)
    {
        var target = sections.FindIndex(section => section.name == name);
        if (_tracks == null || target < 0 || target == _currentIndex) return;

        var start = Now + SwapLead;
        var from = _placeLength > 0 ? (start - _placeFrom) % _placeLength : 0;
        var fade = _currentIndex < 0 ? introFadeTime : crossfadeTime;
        for (var i = 0; i < _tracks.Length; i++)
        {
            if (i == target || !_tracks[i].Voice.IsPlaying) continue;
            if (_tracks[i].StartsAt > Now) _tracks[i].Voice.Stop();
            else _tracks[i].Fade(0, start, crossfadeTime);
        }
        (_currentIndex, _nextIndex, _endsAt) = (target, -1, double.PositiveInfinity);
        Start(target, start, Math.Clamp(from, 0, _tracks[target].Section.clip.Length), fade);
    }

    /// <summary>Fades everything to silence in real time and stops.</summary>
    public void FadeOut(float seconds)
    {
        if (_tracks == null) return;
        if (seconds <= 0)
        {
            StopSequence();
            return;
        }
        (_nextIndex, _endsAt) = (-1, Now + seconds);
        foreach (var track in _tracks) track.Fade(0, Now, seconds);
    }

    public void StopSequence()
    {
        _requests++;
        (_currentIndex, _nextIndex, _endsAt) = (-1, -1, double.PositiveInfinity);
        if (_tracks == null) return;
        foreach (var track in _tracks) track.Stop();
    }

    protected override void OnUpdate()
    {
        if (_currentIndex < 0) return;
        var now = Now;
        if (now >= _endsAt)
        {
            StopSequence();
            return;
        }
        foreach (var track in _tracks!) track.Update(now);
        if (double.IsFinite(_endsAt)) return;

        if (_nextIndex >= 0)
        {
            if (_tracks[_nextIndex].IsFading) return;
            (_currentIndex, _nextIndex) = (_nextIndex, -1);
        }
        var current = _tracks[_currentIndex];
        (_placeFrom, _placeLength) = (current.StartsAt, current.Section.clip.Length);
        if (current.Section.loop || current.IsFading || _currentIndex + 1 >= _tracks.Length) return;
        _nextIndex = _currentIndex + 1;
        var handover = Math.Max(current.StartsAt + current.Section.clip.Length - crossfadeTime, now);
        Start(_nextIndex, handover, 0, crossfadeTime);
        current.Fade(0, handover, crossfadeTime);
    }

    /// <summary>Brings a section in; one that is still sounding from before keeps running and only grows louder again.</summary>
    private void Start(int index, double at, double from, float fade)
    {
        var track = _tracks![index];
        if (!track.Voice.IsPlaying || track.StartsAt > Now) track.Start(at, from);
        track.Fade(1, at, fade);
    }

    /// <summary>A section with its voice and the one fade that moves its volume.</summary>
    private sealed class Track(AudioSection section)
    {
        private float _from, _to;
        private double _begins, _lasts;

        public AudioSection Section { get; } = section;
        public Voice Voice { get; } = new(section.clip, SoundGroup.Music, 0);

        /// <summary>When the clip's first sample sounds or would have sounded.</summary>
        public double StartsAt { get; private set; }

        public bool IsFading { get; private set; }

        public void Start(double at, double from)
        {
            Voice.Volume = 0;
            Voice.Loop = Section.loop;
            Voice.PlayAt(at, from);
            StartsAt = at - from;
        }

        public void Fade(float to, double begins, double lasts)
        {
            (_from, _to, _begins, _lasts, IsFading) = (Voice.Volume, to, begins, lasts, true);
        }

        public void Update(double now)
        {
            if (!IsFading || now < _begins) return;
            var share = _lasts <= 0 ? 1 : (float)Math.Min((now - _begins) / _lasts, 1);
            Voice.Volume = _from + (_to - _from) * share;
            if (share < 1) return;
            IsFading = false;
            if (_to == 0) Voice.Stop();
        }

        public void Stop()
        {
            Voice.Stop();
            Voice.Volume = 0;
            Voice.Loop = false;
            IsFading = false;
        }
    }
}
