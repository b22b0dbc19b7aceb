using Engine;

namespace Game.Fx;

/// <summary>Golden feathers from the guardian to the piece it saves, and the ward around it.</summary>
public sealed partial class GuardianInterceptionVfx : Component
{
    public static GuardianInterceptionVfx Create(Node owner, SpriteDrawing guardian, SpriteDrawing protectedPiece, float cell)
    {
        var node = new Node("Guardian", owner);
        Tween.Run(1.3f, _ => { }, owner: node).Then(node.Destroy);
        return node.Add<GuardianInterceptionVfx>();
    }
}
