using System.Numerics;
using Engine;

namespace Game;

/// <summary>Marks a cell through which the king may escape.</summary>
public sealed partial class ExitRenderer : Component
{
    public static ExitRenderer Create(Node container, Vector2 at) => new Node("Exit", container) { Position2 = at }.Add<ExitRenderer>();

    public async Task Show() => await Wait.Seconds(0.5, Lifetime);

    public async Task Hide()
    {
        await Wait.Seconds(0.5, Lifetime);
        Node.Destroy();
    }
}
