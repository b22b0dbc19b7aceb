using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>A bone that is thrown: it hits the board once, before the dog's nose, and flies on to where it shall land.</summary>
public sealed class DogBone : Component
{
    private const float Seconds = 1.2f, Turn = 1200;

    /// <summary>When it touches the board, and how much of the way lies behind it then.</summary>
    private const float BounceTime = 0.25f, BouncePlace = 0.26f;

    private const float FirstArc = 1.6f, SecondArc = 1.1f;

    private static readonly SheetRun Dust = new("UI/PieceMotionFx/DustAtlas", 64, 0, 28);

    public static DogBone Create(Node owner, Vector2 at)
    {
        var node = new Node("Dog bone", owner) { Position2 = at };
        node.Add(new SpriteDrawing { Sprite = Resources.Sprite("Pieces/DogBone", new Vector2(0.5f)), SortingLayer = SortingLayer.BoardOverlay, Order = 1221 });
        return node.Add<DogBone>();
    }

    /// <summary>Ends when it has landed; it stays there.</summary>
    public async Task Launch(Vector2 target)
    {
        var from = Node.Position2;
        var bounced = false;
        Node.RotateTo(Turn, Seconds, Ease.OutQuad);
        await Wait.For(Tween.Run(Seconds, t =>
        {
            if (t >= BounceTime && !bounced)
            {
                bounced = true;
                SheetEffect.Create(Node.Parent, Vector2.Lerp(from, target, BouncePlace), Dust);
            }
            Node.Position2 = At(from, target, t);
        }, owner: Node), Lifetime);
    }

    private static Vector2 At(Vector2 from, Vector2 target, float time)
    {
        if (time < BounceTime)
        {
            var rise = time / BounceTime;
            return Vector2.Lerp(from, target, BouncePlace * rise) + new Vector2(0, FirstArc * MathF.Sin(MathF.PI * rise));
        }
        var way = (time - BounceTime) / (1 - BounceTime);
        return Vector2.Lerp(from, target, BouncePlace + (1 - BouncePlace) * MathF.Pow(way, 1.3f)) + new Vector2(0, SecondArc * MathF.Sin(MathF.PI * way));
    }
}
