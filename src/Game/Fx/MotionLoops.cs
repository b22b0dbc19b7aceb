using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>A motion without an end, for things that only have to look alive. It rests while its node is hidden.</summary>
public abstract class MotionLoop : Component
{
    private float _age;

    protected sealed override void OnUpdate()
    {
        _age += Clocks.Game.Step;
        Move(_age);
    }

    protected abstract void Move(float age);

    /// <summary>There in one period, back in the next.</summary>
    protected static float ThereAndBack(float age, float period)
    {
        var share = age / period % 2;
        return share > 1 ? 2 - share : share;
    }
}

/// <summary>Something that has waited too long and lets it be seen.</summary>
public sealed class AnnoyanceJiggle : MotionLoop
{
    private const float Lean = 7, Seconds = 0.2f;

    protected override void Move(float age) => Node.LocalRotation = Lean * (2 * Ease.InOutExpo(ThereAndBack(age, Seconds)) - 1);
}

/// <summary>Floats up and down; neighbours begin at different heights.</summary>
public sealed class Bobbing : MotionLoop
{
    /// <summary>Half of the way that it rises.</summary>
    public float bobbingHeight = 0.1f;
    public float bobbingDuration = 1.5f;
    public float randomInitialOffsetRange = 0.1f;

    private float _lowest;

    protected override void OnStarted() => _lowest = Node.LocalPosition.Y + Chance.Decoration.Float(-randomInitialOffsetRange, randomInitialOffsetRange);

    protected override void Move(float age) =>
        Node.LocalPosition = Node.LocalPosition with { Y = _lowest + 2 * bobbingHeight * Ease.InOutSine(ThereAndBack(age, bobbingDuration)) };
}

/// <summary>Swells to a size and back to its own, slower towards each end.</summary>
public sealed class ScaleUpDown : MotionLoop
{
    private const float Seconds = 1.2f;

    /// <summary>The size at the peak.</summary>
    public float sizeDelta = 1.1f;

    protected override void Move(float age)
    {
        var way = Ease.OutCubic(age / Seconds % 1);
        var shrinks = age / Seconds % 2 >= 1;
        Node.LocalScale = new Vector2(float.Lerp(1, sizeDelta, shrinks ? 1 - way : way));
    }
}

/// <summary>Turns without an end.</summary>
public sealed class Spin : MotionLoop
{
    public float secondsPerRotation = 1;

    protected override void Move(float age) => Node.LocalRotation = age / secondsPerRotation % 1 * 360;
}
