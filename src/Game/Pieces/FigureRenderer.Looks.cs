using Engine;

namespace Game;

/// <summary>From a figure to its picture, its surface and its signs.</summary>
public sealed partial class FigureRenderer
{
    private Looks _looks;

    /// <summary>How many animations paint the sprite's surface themselves; redraws then leave it alone.</summary>
    private int _surfaceOwners;

    /// <summary>The wall still stands as falling bricks.</summary>
    private bool _wallBuilding;

    /// <summary>All that a picture depends on. While it stays the same, a redraw has nothing to do.</summary>
    private readonly record struct Looks(Figure Figure, FigureType Type, PlayerSide Side, bool Mask, bool Visible, uint Qualifiers, uint Signs, Perk Perk)
    {
        public static Looks Of(Figure figure)
        {
            var qualifiers = 0u;
            foreach (var qualifier in figure.qualifiers) qualifiers |= 1u << (int)qualifier;
            return new Looks(figure, figure.type, figure.side, figure.wearsMimicMask, figure.visible, qualifiers, PieceSigns.WornBy(figure), Perk.Of(figure));
        }
    }

    /// <summary>Binds the figure and redraws sprite, surface and signs. It never moves the piece.</summary>
    public void Render(Figure figure)
    {
        if (_destroying) return;
        var looks = Looks.Of(figure);
        if (looks == _looks) return;
        _looks = looks;
        _figure = figure;
        Redraw();
        PieceArt.Rehearse(this);
    }

    /// <summary>Draws the bound figure again where something other than the figure has changed.</summary>
    private void Redraw()
    {
        if (_destroying || _figure == null) return;
        Node.Name = _figure.type.ToString();
        figureSprite.Sprite = _heldShape ?? GetSprite();
        figureSprite.Enabled = _figure.visible && !_wallBuilding;
        _shadow.Enabled = figureSprite.Enabled && _figure.RenderedType() != FigureType.Hole;
        if (_surfaceOwners == 0) figureSprite.Material = Surface;
        ShowPerkOn(figureSprite);
        RefreshSigns();
    }

    /// <summary>The first that applies: a piece wears one surface, however many qualifiers it has.</summary>
    private Material Surface =>
        Has(FigureQualifier.ShapeShifter) ? PieceArt.ShapeShifter
        : Has(FigureQualifier.Yassify) ? PieceArt.Yassify
        : Has(FigureQualifier.Armored) ? PieceArt.Armored
        : Has(FigureQualifier.Ghost) ? PieceArt.Ghost
        : AfflictedSurface ? PieceArt.Afflicted
        : Material.Default;

    /// <summary>Whatever a piece turns into, its perk keeps its colours.</summary>
    internal void ShowPerkOn(SpriteDrawing surface)
    {
        if (Perk.MaskOf(_figure) is { } mask)
        {
            surface.Values.Set("_FlavourMask", mask);
            surface.Values.Set("_Flavoured", 1);
        }
        else if (surface.Values.Has("_Flavoured"))
        {
            surface.Values.Remove("_FlavourMask");
            surface.Values.Remove("_Flavoured");
        }
    }

    private bool Has(FigureQualifier qualifier) => _figure.qualifiers.Contains(qualifier);

    public Sprite? GetSprite() => GetSprite(_figure.side);

    /// <summary>How the figure would look on another side, for disguises and changes of side.</summary>
    public Sprite? GetSprite(PlayerSide side)
    {
        var type = _figure.RenderedType();
        if (type == FigureType.Pawn && !_figure.wearsMimicMask)
        {
            if (Has(FigureQualifier.RoadRoller)) return Assets.RoadRoller(side, _wheelTurn);
            if (Has(FigureQualifier.EnPassant)) return Assets.SpecialPawn("Samurai", side);
        }
        if (side == PlayerSide.White && !_figure.wearsMimicMask && Perk.Of(_figure) is { Flavour: not Ascension.Flavour.None } perk)
        {
            return Ascension.AscensionArt.FigureSprite(perk.Flavour, type, perk.Idle);
        }
        return Assets.Figure(type, side);
    }
}
