/*
 * Draws the marks of tax collectors, wanted enemies and insured pieces over the piece's own
 * picture. Build makes the extra drawings and Draw then adjusts those same drawings, so Build has
 * to run first. Gems and seal are placed afresh from the source picture's bounds, while the bounty
 * and insurance signs share one flash that ContractSign times.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Two gems of mana circle a tax collector, and mana has soaked into its foot.</summary>
internal sealed class TaxCollectorSign : PieceSign
{
    private const double OrbitSeconds = 3.2;

    private static readonly SheetRun Gems = new("UI/TaxCollectorFx/Gems", 16, 0, 12);
    /// <summary>
    /// Rocks two frames to either side of frame 0, wrapping to 11 and 10; at 12 entries a second a
    /// swing lasts two thirds of a second.
    /// </summary>
    private static readonly int[] Turning = [0, 1, 2, 1, 0, 11, 10, 11];
    private static readonly Color Behind = new(0.78f, 0.9f, 0.9f);

    private readonly SpriteDrawing[] _gems = new SpriteDrawing[2];
    private SpriteDrawing _foot = null!;

    protected override void Build()
    {
        _foot = Ink(PieceArt.Mana, 2);
        for (var i = 0; i < 2; i++) _gems[i] = Loop(Gems, 4);
    }

    protected override void Draw()
    {
        Flash(_foot, FigureQualifier.TaxCollector, 0.18f);
        var middle = Source.Sprite!.Bounds.Center;
        for (var i = 0; i < 2; i++)
        {
            // Half a turn parts the gems. At Time 0.8, a quarter of the orbit, gem 0 has sine 1
            // and goes behind the piece, 0.40 above its middle; gem 1 has sine -1 and passes in
            // front, 0.04 above it.
            var (sin, cos) = MathF.SinCos((float)(Time % OrbitSeconds / OrbitSeconds * 2 * Math.PI) + i * MathF.PI);
            var place = middle + new Vector2(cos * 0.37f, 0.22f + 0.18f * sin);
            _gems[i].Node.LocalPosition = new Vector3(PixelGrid.Snap(place, 1 / Sprite.ArtPixelsPerUnit), 0);
            _gems[i].Sprite = Gems.Still(Turning[((int)(Time * 12) + 2 * i) % Turning.Length]);
            _gems[i].Order = sin > 0 ? -1 : 4;
            if (sin > 0) _gems[i].Color = Source.Color * Behind;
        }
    }
}

/// <summary>Flashes on the piece when it is signed.</summary>
internal abstract class ContractSign : PieceSign
{
    private const float FlashSeconds = 0.35f;

    private SpriteDrawing _ink = null!;
    private float _age;

    protected void Sign(Material material, int order) => _ink = Ink(material, order);

    protected override void Draw()
    {
        if (_age > FlashSeconds) return;
        _age += Clocks.Game.Step;
        // The step that passes 0.35 still writes, and the clamp makes that last value exactly 0,
        // so no glow remains once Draw returns early.
        _ink.Values.Set("_Flash", Math.Max(0, 1 - _age / FlashSeconds));
    }
}

/// <summary>A wanted enemy: crossed brands on its body.</summary>
internal sealed class BountySign : ContractSign
{
    protected override void Build() => Sign(PieceArt.Brand, 7);
}

/// <summary>A gilded band around the waist, and the sealed policy at the side.</summary>
internal sealed class InsuranceSign : ContractSign
{
    /// <summary>
    /// PixelText takes the width from the first row, so no row may be shorter than that one.
    /// </summary>
    private static readonly string[] Policy =
    [
        ".........",
        ".oooooo..",
        ".oppppo..",
        ".opppooo.",
        ".opddppo.",
        ".opppppo.",
        ".opddppo.",
        ".opppppo.",
        ".opppppo.",
        ".ooottto.",
        "....tct..",
        "....ttt..",
        "....t.t..",
    ];

    private static Sprite? _policy;

    private SpriteDrawing _seal = null!;

    protected override void Build()
    {
        Sign(PieceArt.GoldBand, 8);
        _seal = Over(_policy ??= PixelText.Paint("insurance policy", Policy, sign => sign switch
        {
            'o' => new Color32(71, 51, 40),
            'p' => new Color32(225, 202, 147),
            'd' => new Color32(137, 104, 62),
            't' => new Color32(27, 114, 136),
            'c' => new Color32(121, 230, 218),
            _ => Color32.Clear,
        }), 10);
    }

    protected override void Draw()
    {
        // Advances the flash, which would stand still without this call.
        base.Draw();
        var bounds = Source.Sprite!.Bounds;
        var place = new Vector2(bounds.Center.X + 0.32f * bounds.Width, bounds.Y + 0.31f * bounds.Height);
        _seal.Node.LocalPosition = new Vector3(PixelGrid.Snap(place, 1 / Sprite.ArtPixelsPerUnit), 0);
    }
}
