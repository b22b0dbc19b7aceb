using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Bursts of the court; kind 0 is a broken crown.</summary>
public sealed partial class CourtBurstVfx : Component
{
    public static CourtBurstVfx? Create(Node owner, Vector2 point, float cell, int kind) => null;
}

/// <summary>The wave that runs over the board when the last royal figure of a side has fallen.</summary>
public sealed partial class RoyalWaveVfx : Component
{
    public static RoyalWaveVfx? Create(Node owner, BoardRenderer board, BoardPosition origin) => null;

    /// <summary>When the wave reaches a piece so many cells away.</summary>
    public static float Delay(float distanceInCells) => distanceInCells / 10 + 0.12f;
}
