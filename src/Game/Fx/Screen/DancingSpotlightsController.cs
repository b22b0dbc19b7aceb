/*
 * Switches the spotlights and changes their preset, by keys or by calls from other code. OnCreated
 * adds the lights switched off, and the other methods rely on that _lights exists. Presets are
 * replaced whole by ApplyPreset, while the Set methods swap in a changed copy of the current one.
 */
using Engine;

namespace Game.Fx;

/// <summary>The light desk of a dark hall: one key switches the spotlights, the digits choose how they dance.</summary>
public sealed class DancingSpotlightsController : Component
{
    public bool enableOnStart;
    public Key toggleKey = Key.L;

    private DancingSpotlights _lights = null!;

    public bool IsEnabled => _lights.Enabled;

    public int CurrentPresetIndex { get; private set; }

    public IReadOnlyList<SpotlightPreset> Presets { get; init; } = SpotlightPreset.All;

    protected override void OnCreated() => _lights = Node.Add(new DancingSpotlights { Enabled = false });

    protected override void OnStarted()
    {
        if (enableOnStart) EnableSpotlights();
    }

    protected override void OnUpdate()
    {
        if (Input.Take(toggleKey)) ToggleSpotlights();
        // Nine digit keys at most, so later presets are reached by stepping or by ApplyPreset.
        // Adding i relies on the digit keys being consecutive in Key.
        for (var i = 0; i < Math.Min(Presets.Count, 9); i++)
        {
            if (Input.Take(Key.Digit1 + i)) ApplyPreset(i);
        }
    }

    public void EnableSpotlights() => _lights.Enabled = true;

    public void DisableSpotlights() => _lights.Enabled = false;

    public void ToggleSpotlights() => _lights.Enabled = !_lights.Enabled;

    /// <summary>Changes how the lights dance, not whether they are on.</summary>
    public void ApplyPreset(int index)
    {
        // An index out of range is ignored and the current preset stays.
        if (index < 0 || index >= Presets.Count) return;
        (CurrentPresetIndex, _lights.Preset) = (index, Presets[index]);
        Logging.Info($"Applied spotlight preset: {Presets[index].Name}");
    }

    public void NextPreset() => Step(1);

    public void PreviousPreset() => Step(-1);

    private void Step(int by)
    {
        // Adding the count first keeps the remainder from going negative: from 0 back by one in
        // four presets gives (4 + 0 - 1) % 4 = 3.
        if (Presets.Count > 0) ApplyPreset((Presets.Count + CurrentPresetIndex + by) % Presets.Count);
    }

    /// <summary>
    /// The record is copied, so the shared presets stay untouched; applying a preset again discards
    /// such changes. CurrentPresetIndex does not move.
    /// </summary>
    public void SetSpotlightCount(int count) => _lights.Preset = _lights.Preset with { SpotlightCount = Math.Clamp(count, 1, DancingSpotlights.MostSpotlights) };

    public void SetAnimationSpeed(float speed) => _lights.Preset = _lights.Preset with { AnimationSpeed = Math.Clamp(speed, 0.1f, 5) };

    public void SetSpotlightSize(float size) => _lights.Preset = _lights.Preset with { SpotlightSize = Math.Clamp(size, 0.1f, 2) };

    public void SetDarknessOverlay(float darkness) => _lights.Preset = _lights.Preset with { DarknessOverlay = Math.Clamp(darkness, 0, 1) };

    public void SetAnimationPattern(AnimationPattern pattern) => _lights.Preset = _lights.Preset with { Pattern = pattern };
}
