using Engine;

namespace Game.Fx;

/// <summary>The beam between two linked figures.</summary>
public sealed partial class LinkVisualEffect : Component
{
    public static LinkVisualEffect Create(GameController game, Figure first, Figure second) => new Node("Link", game.Node).Add<LinkVisualEffect>();

    public async Task PlayLinking() => await Wait.Seconds(0.6, Lifetime);

    /// <summary>The break runs from the removed figure to the other; gives the seconds it takes.</summary>
    public float Discharge(Figure removed)
    {
        Node.Destroy();
        return 0.18f;
    }
}
