using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>The rocket of a single strike: up out of the picture, down onto its cell.</summary>
public sealed class SmallRocket : Component
{
    private const float Rise = 0.5f, Drop = 0.2f, Height = 10;

    private static readonly Sprite[] Exploding = Sprite.Sheet(Resources.Texture("UI/GeneralFx/Explosion"), 96, 96);

    private SpriteDrawing _body = null!;

    public static SmallRocket Create(Node owner, Vector2 at)
    {
        var node = new Node("Small rocket", owner) { Position2 = at };
        var body = node.Add(new SpriteDrawing { Sprite = Resources.Sprite("Pieces/SmallRocket", new Vector2(0.5f)), SortingLayer = SortingLayer.BoardOverlay, Order = 1221 });
        return node.Add(new SmallRocket { _body = body });
    }

    public async Task Launch(BoardRenderer board, Vector2 target, Action onHit)
    {
        var fire = IcbmVfx.Create(Node, board.cellSize * 0.6f);
        var from = Node.Position2;
        try
        {
            await Wait.For(Tween.Run(Rise, t =>
            {
                Node.Position2 = from + new Vector2(0, Height * t);
                fire.Flight(Node.Position2, Vector2.UnitY, t * Rise, descending: false);
            }, Ease.InCubic, Node), Lifetime);
            Node.Rotation = 180;
            await Wait.For(Tween.Run(Drop, t =>
            {
                Node.Position2 = target + new Vector2(0, Height * (1 - t));
                fire.Flight(Node.Position2, -Vector2.UnitY, t * Drop, descending: true);
            }, owner: Node), Lifetime);
            fire.ClearFlight();
            Node.Rotation = 0;
            onHit();
            await Wait.For(_body.Node.Add(new FlipBook { Frames = Exploding, FramesPerSecond = 60 }), Lifetime);
        }
        finally
        {
            Node.Destroy();
        }
    }
}
