using Engine;
using Game;
using Game.Fx;

namespace Workbench;

/// <summary>Fires the same shot again and again; every second one bounces off.</summary>
internal sealed class ProjectilePlayground : Component
{
    public float fireInterval = 2;

    public required Node Target { get; init; }

    [TestScene("projectiles")]
    private static void Build()
    {
        var board = Playground.Board("Projectiles", "One hits, the next bounces off.", "Space: one more");
        var from = Playground.Piece(board, new Figure(FigureType.Pawn, PlayerSide.White, new BoardPosition(1, 1)));
        var to = Playground.Piece(board, new Figure(FigureType.Rook, PlayerSide.Black, new BoardPosition(6, 5)));
        from.Node.Add(new ProjectilePlayground { Target = to.Node, fireInterval = 0.6f });
    }

    protected override void OnStarted() => Fire().Forget();

    protected override void OnUpdate()
    {
        if (Input.Take(Key.Space)) FireProjectile(bounces: false).Forget();
    }

    private async Task Fire()
    {
        for (var bounces = false; ; bounces = !bounces)
        {
            await FireProjectile(bounces);
            await Wait.Seconds(fireInterval, Lifetime);
        }
    }

    private Task FireProjectile(bool bounces) =>
        bounces ? Projectile.FireAndBounce(Node.Position2, Target.Position2, () => Task.CompletedTask) : Projectile.FireProjectile(Node.Position2, Target.Position2);
}
