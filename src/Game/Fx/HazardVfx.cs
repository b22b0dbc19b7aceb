/*
 * Plays one of four sprite sheets on a cell through a BoardCeremony, which this component joins on
 * the same node. The mine differs from the rest: it loops, has no fade, and starts with a short
 * tween that settles it into place. Press is meant for that mine; it stops the settling, holds the
 * ceremony and squashes the ground drawing before the caller goes on.
 */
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
    private const float SettleSeconds = 0.24f, PressSeconds = 0.14f;

    /// <summary>
    /// Indexed by the value of HazardKind, so the order here must match the enum.
    /// </summary>
    private static readonly Ceremony[] Kinds = [Kind("Mine", 64, 60) with { Fade = 0 }, Kind("Blast", 128, 78), Kind("Masonry", 96, 84), Kind("Wisp", 96, 84)];

    private BoardCeremony _ceremony = null!;
    private Tween? _settling;

    private static Ceremony Kind(string sheet, int size, int count) => new(new SheetRun("UI/HazardFx/" + sheet, size, 0, count), Behind: -9, Before: 1228, Fade: 0.22f);

    public static HazardVfx Create(GameController game, Vector2 at, HazardKind kind)
    {
        var ceremony = BoardCeremony.Create(game, at, Kinds[(int)kind], loops: kind == HazardKind.Mine);
        var hazard = ceremony.Node.Add(new HazardVfx { _ceremony = ceremony });
        if (kind == HazardKind.Mine) hazard._settling = Tween.Run(SettleSeconds, hazard.Settle, Ease.SmoothStep, ceremony.Node);
        return hazard;
    }

    /// <summary>A mine sinks into its cell.</summary>
    private void Settle(float share)
    {
        // It starts 0.1 above its place at 80 percent height and ends at rest in full size.
        _ceremony.Ground.Node.LocalPosition = new Vector3(0, 0.1f * (1 - share), 0);
        _ceremony.Ground.Node.LocalScale = new Vector2(1, 0.8f + 0.2f * share);
    }

    /// <summary>The plate gives way, reddening, before the mine blows.</summary>
    public async Task Press(GameController game)
    {
        // Settle and the press both write the plate's scale, so the first must stop before the
        // second runs.
        _settling?.Cancel();
        _ceremony.Hold();
        var plate = _ceremony.Ground;
        await Wait.For(Tween.Run(PressSeconds, t =>
        {
            // At the end the plate is 1.08 wide and 0.72 high, with green at 0.5 and blue at 0.4.
            plate.Node.LocalScale = new Vector2(1 + 0.08f * t, 1 - 0.28f * t);
            plate.Color = new Color(1, 1 - 0.5f * t, 1 - 0.6f * t);
        }, owner: Node), game.Lifetime);
    }
}
