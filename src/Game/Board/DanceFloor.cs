using System.Numerics;
using Engine;

namespace Game;

/// <summary>The dance floor's beat, and how well a move met it. It sleeps until its round exists.</summary>
public sealed partial class DanceFloor : Component
{
    public enum TimingQuality
    {
        OffBeat = 0,
        Good = 1,
        Perfect = 2,
    }

    public TimingQuality? ReportPlayerMove(Vector2 worldPosition) => null;
}
