using System.Numerics;

namespace Engine;

/// <summary>A line that its node draws behind itself in the world and that fades away from its oldest end. Start is at the node.</summary>
public sealed class TrailDrawing : LineDrawing
{
    private readonly List<double> _born = [];

    /// <summary>How much of its way the trail shows.</summary>
    public float Seconds { get; set; } = 0.5f;

    /// <summary>The way between two points, in world units; a shorter one only moves the newest.</summary>
    public float Stride { get; set; } = 0.05f;

    public void Clear()
    {
        Points.Clear();
        _born.Clear();
    }

    protected override void OnDisabled() => Clear();

    protected override void OnLateUpdate()
    {
        var now = Clocks.Game.Seconds;
        while (_born.Count > 0 && now - _born[^1] > Seconds)
        {
            _born.RemoveAt(_born.Count - 1);
            Points.RemoveAt(Points.Count - 1);
        }
        var place = Node.Position2;
        if (Points.Count > 1 && Vector2.Distance(Points[1], place) < Stride)
        {
            (Points[0], _born[0]) = (place, now);
            return;
        }
        Points.Insert(0, place);
        _born.Insert(0, now);
    }
}
