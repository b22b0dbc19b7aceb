using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>The rocket of a single strike: up out of the picture, down onto its cell.</summary>
public sealed class SmallRocket : Component
{
    private const float RiseSeconds = 0.5f, Rise = 20, DropSeconds = 0.2f, Drop = 10;

    private Node _body = null!;

    public static SmallRocket Create(Node owner, Vector2 at)
    {
        var node = new Node("Small rocket", owner) { Position2 = Vector2.Zero };
        var body = new Node("Body", node) { Position2 = at };
        body.Add(new SpriteDrawing { Sprite = Resources.Sprite("Pieces/SmallRocket", new Vector2(0.5f)), SortingLayer = SortingLayer.BoardOverlay, Order = 1221 });
        return node.Add(new SmallRocket { _body = body });
    }

    /// <summary>Ends when the fire is out; the rocket is gone then.</summary>
    public async Task Launch(BoardRenderer board, Vector2 target, Action onHit)
    {
        var from = _body.Position2;
        var fire = RocketAttackVfx.Create(Node, from, target, board.cellSize);
        void Fly(Vector2 at, bool descending)
        {
            _body.Position2 = at;
            fire.Fly(at, descending);
        }

        try
        {
            await Wait.For(Tween.Run(RiseSeconds, t => Fly(from + new Vector2(0, Rise * t), descending: false), Ease.InCubic, Node), Lifetime);
            _body.Rotation = 180;
            await Wait.For(Tween.Run(DropSeconds, t => Fly(target + new Vector2(0, Drop * (1 - t)), descending: true), owner: Node), Lifetime);
            _body.Active = false;
            var blast = fire.Contact();
            onHit();
            await Wait.For(blast, Lifetime);
        }
        finally
        {
            Node.Destroy();
        }
    }
}
