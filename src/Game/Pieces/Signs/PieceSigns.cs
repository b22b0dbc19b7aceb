namespace Game;

/// <summary>Every sign and when it is worn. A new one needs its class and a line here.</summary>
internal static class PieceSigns
{
    public static readonly Kind[] All =
    [
        new(figure => Perk.CostumeOf(figure) != null, () => new CostumeSign()),
        Of(FigureQualifier.Sage, () => new SageSign()),
        Of(FigureQualifier.Yassify, () => new YassifySign()),
        Of(FigureQualifier.Bodyguard, () => new GuardianSign()),
        Of(FigureQualifier.Armored, () => new ArmorSign()),
        Of(FigureQualifier.Ghost, () => new GhostSign()),
        Of(FigureQualifier.Berserker, () => new BerserkerSign()),
        Of(FigureQualifier.Poisonous, () => new PoisonSign()),
        Of(FigureQualifier.Amulet, () => new AmuletSign()),
        Of(FigureQualifier.ShapeShifter, () => new ShapeShifterSign()),
        Of(FigureQualifier.Royal, () => new RoyalSign()),
        Of(FigureQualifier.Politician, () => new PoliticianSign()),
        Of(FigureQualifier.TaxCollector, () => new TaxCollectorSign()),
        Of(FigureQualifier.Camouflage, () => new ChameleonSign()),
        new(figure => figure.hasWaldoEffect || figure.qualifiers.Contains(FigureQualifier.Waldo), () => new WaldoSign()) { Quality = FigureQualifier.Waldo },
        new(figure => figure.wearsMimicMask, () => new MimicMaskSign()),
        new(GameController.HasBounty, () => new BountySign()),
        new(GameController.IsInsured, () => new InsuranceSign()),
        new(figure => figure.RenderedType() == FigureType.Hole, () => new HoleSign()),
        new(figure => figure.RenderedType() == FigureType.Present, () => new PresentSign()),
        new(figure => figure.side == PlayerSide.Corrupted && figure.RenderedType() != FigureType.Hole, () => new CorruptionSign()) { Quality = FigureQualifier.Overtaking },
        new(figure => figure.side == PlayerSide.Black && figure.qualifiers.Contains(FigureQualifier.Overtaking), () => new MelancholySign()) { Quality = FigureQualifier.Overtaking },
    ];

    internal sealed record Kind(Func<Figure, bool> Worn, Func<PieceSign> Make)
    {
        /// <summary>What brings the sign. While that is still on its way to the piece, the sign waits.</summary>
        public FigureQualifier? Quality { get; init; }
    }

    /// <summary>A bit for each sign that the figure wears.</summary>
    public static uint WornBy(Figure figure)
    {
        var worn = 0u;
        for (var i = 0; i < All.Length; i++)
        {
            if (All[i].Worn(figure)) worn |= 1u << i;
        }
        return worn;
    }

    private static Kind Of(FigureQualifier quality, Func<PieceSign> make) => new(figure => figure.qualifiers.Contains(quality), make) { Quality = quality };
}
