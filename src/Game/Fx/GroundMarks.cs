using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Marks that something leaves on the board as it goes. They stay for a while after the ride and wear off in four steps.</summary>
public abstract class GroundMarks : Component
{
    private const float FadeSeconds = 3.2f;

    private MeshDrawing _drawing = null!;
    private double? _released;

    protected List<Vector2> Marks { get; } = [];

    protected float Pixel { get; private set; }

    /// <summary>Where the last mark was left.</summary>
    protected Vector2 Last { get; set; }

    protected bool Released => _released != null;

    protected static T Begin<T>(T marks, string name, Node owner, Vector2 foot, float cell, int order) where T : GroundMarks
    {
        var node = new Node(name, owner);
        node.Position2 = Vector2.Zero;
        (marks.Last, marks.Pixel) = (foot, cell / Sprite.ArtPixelsPerUnit);
        marks._drawing = node.Add(new MeshDrawing { SortingLayer = SortingLayer.Destroyed, Order = order, Fill = marks.Fill });
        return node.Add(marks);
    }

    /// <summary>The ride is over.</summary>
    public void Release() => _released ??= Clocks.Game.Seconds;

    protected void Redraw() => _drawing.MarkDirty();

    protected abstract void Fill(Mesh mesh);

    protected override void OnUpdate()
    {
        if (_released is not { } since) return;
        var age = (float)(Clocks.Game.Seconds - since);
        if (age >= FadeSeconds) Node.Destroy();
        else _drawing.Color = Color.White.WithAlpha(1 - MathF.Floor(age / FadeSeconds * 4) / 4);
    }
}
