namespace Game;

/// <summary>Every sign and when it is worn. A new one needs its class and a line here.</summary>
internal static class PieceSigns
{
    public static readonly (Func<Figure, bool> Worn, Func<PieceSign> Make)[] All =
    [
        (figure => Perk.CostumeOf(figure) != null, () => new CostumeSign()),
        (Has(FigureQualifier.Sage), () => new SageSign()),
        (Has(FigureQualifier.Yassify), () => new YassifySign()),
        (Has(FigureQualifier.Bodyguard), () => new GuardianSign()),
        (Has(FigureQualifier.Ghost), () => new GhostSign()),
        (Has(FigureQualifier.Berserker), () => new BerserkerSign()),
        (Has(FigureQualifier.Poisonous), () => new PoisonSign()),
        (Has(FigureQualifier.Amulet), () => new AmuletSign()),
        (Has(FigureQualifier.ShapeShifter), () => new ShapeShifterSign()),
        (Has(FigureQualifier.Royal), () => new RoyalSign()),
        (Has(FigureQualifier.Politician), () => new PoliticianSign()),
        (Has(FigureQualifier.TaxCollector), () => new TaxCollectorSign()),
        (Has(FigureQualifier.Camouflage), () => new ChameleonSign()),
        (figure => figure.hasWaldoEffect || figure.qualifiers.Contains(FigureQualifier.Waldo), () => new WaldoSign()),
        (figure => figure.wearsMimicMask, () => new MimicMaskSign()),
        (GameController.HasBounty, () => new BountySign()),
        (GameController.IsInsured, () => new InsuranceSign()),
        (figure => figure.RenderedType() == FigureType.Hole, () => new HoleSign()),
        (figure => figure.RenderedType() == FigureType.Present, () => new PresentSign()),
        (figure => figure.side == PlayerSide.Corrupted && figure.RenderedType() != FigureType.Hole, () => new CorruptionSign()),
        (figure => figure.side == PlayerSide.Black && figure.qualifiers.Contains(FigureQualifier.Overtaking), () => new MelancholySign()),
    ];

    private static Func<Figure, bool> Has(FigureQualifier qualifier) => figure => figure.qualifiers.Contains(qualifier);
}
