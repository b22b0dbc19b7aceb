using Engine;

namespace Game.Fx;

public enum ScaleType
{
    Major,
    Minor,
    Neutral,
}

/// <summary>How somebody sounds while a line of theirs is typed.</summary>
public readonly record struct SpeakerBlipSet(string speakerName, Clip[] blips, ScaleType scaleType, int rootSemitone);

/// <summary>
/// Gives a conversation its voices: every second letter that appears is a short note, and a speaker's notes walk through a small scale.
/// The typewriter of the dialogue calls it in the order of its methods.
/// </summary>
public sealed class TypingBlips : Component
{
    private static readonly int[] majorScale = [0, 2, 4, 5];
    private static readonly int[] minorScale = [0, 2, 3, 5];
    private static readonly int[] neutralScale = [0];

    public Voice audioSource = new(group: SoundGroup.Voice);
    public Clip? defaultBlip = Blip("Default");
    public Clip[] blipVariations = [Blip("Default"), Blip("Square")];
    public int playEveryNCharacters = 2;
    public float pitchVariationRange = 0.05f;

    public SpeakerBlipSet[] speakerBlipSets =
    [
        Set(Character.Knight, "Bassoon", ScaleType.Major, 0),
        Set(Character.General, "Brass", ScaleType.Major, -2),
        Set(Character.BloodQueen, "Viol", ScaleType.Minor, 2),
        Set(Character.SilverQueen, "Harp", ScaleType.Major, 5),
        Set(Character.MelancholicQueen, "Oboe", ScaleType.Minor, -4),
        Set(Character.Zezu, "Hum", ScaleType.Major, -5),
        Set(Character.Divire, "Recorder", ScaleType.Minor, 3),
        Set(Character.MimicQueen, "Square", ScaleType.Minor, 0),
        Set(Character.DanceMonarch, "Wood", ScaleType.Major, 0),
        Set(Character.Rigatony, "Lute", ScaleType.Major, 3),
    ];

    private string? _currentSpeaker;
    private int _visibleCharCount;
    private bool _isAudible;

    private static Clip Blip(string name) => Clip.Load($"Audio/Blips/{name}").Prepare();

    private static SpeakerBlipSet Set(Character character, string blip, ScaleType scale, int root) =>
        new(Characters.InternalName(character), [Blip(blip)], scale, root);

    public void OnPrepareForLine(SpokenLine line) { }

    /// <summary>Who speaks is settled once for the line; what nobody says is silent.</summary>
    public void OnLineDisplayBegin(SpokenLine line)
    {
        _currentSpeaker = Characters.FromName(line.Speaker) is { } character ? Characters.InternalName(character) : line.Speaker;
        _visibleCharCount = 0;
        _isAudible = _currentSpeaker != null;
    }

    /// <summary>Never keeps the typewriter waiting.</summary>
    public ValueTask OnCharacterWillAppear(int index, SpokenLine line, CancellationToken token = default)
    {
        if (!token.IsCancellationRequested && _isAudible && index >= 0 && index < line.Text.Length && !char.IsWhiteSpace(line.Text[index])) CountLetter();
        return ValueTask.CompletedTask;
    }

    public void OnLineDisplayComplete()
    {
        _currentSpeaker = null;
        _isAudible = false;
    }

    private void CountLetter()
    {
        _visibleCharCount++;
        if (_visibleCharCount % playEveryNCharacters != 0 || BlipFor(_currentSpeaker) is not { } clip) return;

        var set = Array.FindIndex(speakerBlipSets, candidate => candidate.speakerName == _currentSpeaker);
        var (scaleType, root) = set < 0 ? (ScaleType.Neutral, 0) : (speakerBlipSets[set].scaleType, speakerBlipSets[set].rootSemitone);
        var scale = scaleType switch
        {
            ScaleType.Minor => minorScale,
            ScaleType.Major => majorScale,
            _ => neutralScale,
        };
        var step = scale[(_visibleCharCount / playEveryNCharacters - 1) % scale.Length];
        var detune = Chance.Decoration.Float(1 - pitchVariationRange, 1 + pitchVariationRange);
        audioSource.Pitch = detune * MathF.Pow(2, (root + step) / 12f);
        audioSource.PlayOneShot(clip);
    }

    private Clip? BlipFor(string? speaker)
    {
        foreach (var set in speakerBlipSets)
        {
            if (!string.IsNullOrEmpty(speaker) && set.speakerName == speaker && set.blips.Length > 0) return Chance.Decoration.Pick(set.blips);
        }
        return blipVariations.Length > 0 ? Chance.Decoration.Pick(blipVariations) : defaultBlip;
    }
}
