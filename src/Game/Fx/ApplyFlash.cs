using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>The short flash on a figure that has been chosen as a target.</summary>
public sealed partial class ApplyFlash : Component, IEnding
{
    private const float Seconds = 0.5f;

    private double _endsAt;

    public bool Ended => IsGone || Clocks.Game.Seconds >= _endsAt;

    public static ApplyFlash Create(Node container, Vector2 at) =>
        new Node("Apply Flash", container) { Position2 = at }.Add(new ApplyFlash { _endsAt = Clocks.Game.Seconds + Seconds });
}
