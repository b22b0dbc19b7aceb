using Engine;
using Game.Ascension;

namespace Game;

/// <summary>What a figure of an Ascension run shows of its perk.</summary>
/// <param name="Idle">A Vengeful piece whose revenge is not ready.</param>
internal readonly record struct Perk(Flavour Flavour, bool Idle)
{
    public static Perk Of(Figure figure)
    {
        if (figure.ascensionSlot == null || GameController.instance is not { } game || game.AscensionRun?.Progress(figure) is not { } progress) return default;
        return new Perk(progress.flavour, progress.flavour == Flavour.Vengeful && game.GetGameState()?.ascensionBattle is not { revengeReady: true });
    }

    /// <summary>Lies over a piece that keeps a look of its own: one on another side, a road roller, a samurai.</summary>
    public static Sprite? CostumeOf(Figure figure)
    {
        if (figure.wearsMimicMask || figure.qualifiers.Contains(FigureQualifier.Frozen)) return null;
        var type = figure.RenderedType();
        var ownLook = figure.side != PlayerSide.White
            || type == FigureType.Pawn && (figure.qualifiers.Contains(FigureQualifier.RoadRoller) || figure.qualifiers.Contains(FigureQualifier.EnPassant));
        return ownLook && Of(figure) is { Flavour: not Flavour.None } perk ? AscensionArt.Costume(perk.Flavour, type, perk.Idle) : null;
    }
}
