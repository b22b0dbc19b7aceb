using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>A run of frames that plays once before the pieces and removes itself.</summary>
public sealed class SheetEffect : Component, IEnding
{
    private SheetRun _run = null!;
    private SpriteDrawing _drawing = null!;
    private float _age;

    /// <summary>World units a second in which it drifts away.</summary>
    public Vector2 Velocity { get; set; }

    public bool Ended => IsGone;

    public static SheetEffect Create(Node? owner, Vector2 at, SheetRun run, int order = 1210, float rotation = 0, SortingLayer layer = SortingLayer.BoardOverlay)
    {
        var node = new Node(Path.GetFileName(run.Path), owner) { Position2 = at };
        node.Rotation = rotation;
        return node.Add(new SheetEffect
        {
            _run = run,
            _drawing = node.Add(new SpriteDrawing { Sprite = run.At(0), SortingLayer = layer, Order = order }),
        });
    }

    protected override void OnUpdate()
    {
        _age += Clocks.Game.Step;
        if (_age >= _run.Duration) Node.Destroy();
        else _drawing.Sprite = _run.At(_age);
        if (Velocity != Vector2.Zero) Node.Position2 += Velocity * Clocks.Game.Step;
    }
}
