using Engine;
using Game.Ascension;

namespace Game;

/// <summary>What a figure of an Ascension run shows of its perk.</summary>
/// <param name="Idle">A Vengeful piece whose revenge is not ready.</param>
internal readonly record struct Perk(Flavour Flavour, bool Idle)
{
    public static Perk Of(Figure figure)
    {
        if (GameController.instance is not { } game || game.AscensionRun?.Progress(figure) is not { } progress) return default;
        return new Perk(progress.flavour, progress.flavour == Flavour.Vengeful && game.GetGameState()?.ascensionBattle is not { revengeReady: true });
    }

    /// <summary>Lies over a piece that keeps a look of its own: one on another side, a road roller, a samurai.</summary>
    public static Sprite? CostumeOf(Figure figure)
    {
        if (figure.wearsMimicMask || figure.qualifiers.Contains(FigureQualifier.Frozen) || !KeepsOwnLook(figure)) return null;
        return Of(figure) is { Flavour: not Flavour.None } perk ? AscensionArt.Costume(perk.Flavour, figure.RenderedType(), perk.Idle) : null;
    }

    /// <summary>Which parts of the figure's picture belong to its perk, if it is drawn with one.</summary>
    public static Texture? MaskOf(Figure figure) =>
        !figure.wearsMimicMask && !KeepsOwnLook(figure) && Of(figure) is { Flavour: not Flavour.None } perk ? AscensionArt.FigureMask(perk.Flavour, figure.RenderedType()) : null;

    private static bool KeepsOwnLook(Figure figure) => figure.side != PlayerSide.White
        || figure.RenderedType() == FigureType.Pawn && (figure.qualifiers.Contains(FigureQualifier.RoadRoller) || figure.qualifiers.Contains(FigureQualifier.EnPassant));
}
