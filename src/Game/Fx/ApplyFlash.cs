using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>The short flash on a figure that has been chosen as a target. Its last sparks fly on when the card goes on.</summary>
public sealed class ApplyFlash : Component, IEnding
{
    private const float Seconds = 0.5f;

    private static readonly SheetRun Buff = new("UI/GeneralFx/Buff", 64, 0, 48);

    private double _endsAt;

    public bool Ended => IsGone || Clocks.Game.Seconds >= _endsAt;

    public static ApplyFlash Create(Node container, Vector2 at)
    {
        SheetEffect.Create(container, at, Buff);
        return new Node("Apply Flash", container) { Position2 = at }.Add(new ApplyFlash { _endsAt = Clocks.Game.Seconds + Seconds });
    }
}
