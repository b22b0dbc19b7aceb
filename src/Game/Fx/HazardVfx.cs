using System.Numerics;
using Engine;

namespace Game.Fx;

public enum HazardKind
{
    Mine = 0,
    Blast = 1,
    Masonry = 2,
    Wisp = 3,
}

/// <summary>A mine's marker, its blast, and what else hazards leave on a cell.</summary>
public sealed class HazardVfx : Component
{
    private const float PressSeconds = 0.14f;

    private static readonly SheetRun[] Runs =
    [
        new("UI/HazardFx/Mine", 64, 0, 60), new("UI/HazardFx/Blast", 128, 0, 78), new("UI/HazardFx/Masonry", 96, 0, 84), new("UI/HazardFx/Wisp", 96, 0, 84),
    ];

    public static HazardVfx Create(GameController game, Vector2 at, HazardKind kind) =>
        BoardCeremony.Create(game, at, Runs[(int)kind], loops: kind == HazardKind.Mine).Node.Add<HazardVfx>();

    /// <summary>The plate gives way, reddening, before the mine blows.</summary>
    public async Task Press(GameController game)
    {
        var plate = Get<BoardCeremony>()!;
        await Wait.For(Tween.Run(PressSeconds, t =>
        {
            plate.Node.LocalScale = new Vector2(1 + 0.08f * t, 1 - 0.28f * t);
            plate.Tint = new Color(1, 1 - 0.5f * t, 1 - 0.6f * t);
        }, owner: Node), game.Lifetime);
    }
}
