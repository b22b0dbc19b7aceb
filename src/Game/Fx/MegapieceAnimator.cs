using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>The view of the megapiece beside the board.</summary>
public sealed partial class MegapieceAnimator : Component
{
    public static Node Create(Node owner, Vector2 at)
    {
        var node = new Node("Megapiece", owner) { Position2 = at };
        node.Add<MegapieceAnimator>();
        return node;
    }
}
