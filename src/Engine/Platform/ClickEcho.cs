using System.Numerics;

namespace Engine.Platform;

/// <summary>
/// Some window systems report a very short click twice. A press that follows the release of the same button at the same place sooner than
/// any finger could is such an echo, and so is the release that belongs to it.
/// </summary>
internal sealed class ClickEcho
{
    private const ulong Soonest = 2_000_000;

    private readonly (ulong Time, Vector2 Place, bool Echoes)[] _released = new (ulong, Vector2, bool)[3];

    /// <param name="time">The event's own, in nanoseconds.</param>
    public bool Is(PointerButton button, bool down, Vector2 place, ulong time)
    {
        ref var last = ref _released[(int)button];
        if (down) return last.Echoes = last.Time > 0 && time - last.Time <= Soonest && place == last.Place;
        var echoes = last.Echoes;
        last = (time, place, false);
        return echoes;
    }
}
