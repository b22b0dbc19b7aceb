using Engine;

namespace Game;

/// <summary>From a figure to its picture, its surface and its signs.</summary>
public sealed partial class FigureRenderer
{
    private Looks _looks;

    /// <summary>How many blows, jumps and changes the piece takes part in.</summary>
    private int _lookHolds;

    /// <summary>How many animations paint the sprite's surface themselves; redraws then leave it alone.</summary>
    private int _surfaceOwners;

    /// <summary>The wall still stands as falling bricks.</summary>
    private bool _wallBuilding;

    /// <summary>
    /// All that a picture depends on. While it stays the same, a redraw has nothing to do. Whatever draws or moves the piece asks this
    /// and not the figure, which may be something else already.
    /// </summary>
    private readonly record struct Looks(Figure Figure, FigureType Type, PlayerSide Side, bool Mask, bool Visible, uint Qualifiers, uint Signs, Perk Perk)
    {
        /// <summary>As what it is drawn.</summary>
        public FigureType Rank => Mask ? FigureType.Pawn : Type;

        public bool Has(FigureQualifier qualifier) => (Qualifiers & 1u << (int)qualifier) != 0;

        public static Looks Of(Figure figure)
        {
            var qualifiers = 0u;
            foreach (var qualifier in figure.qualifiers) qualifiers |= 1u << (int)qualifier;
            return new Looks(figure, figure.type, figure.side, figure.wearsMimicMask, figure.visible, qualifiers, PieceSigns.WornBy(figure), Perk.Of(figure));
        }
    }

    /// <summary>Binds the figure and shows what has become of it, unless its look is held. It never moves the piece.</summary>
    public void Render(Figure figure)
    {
        if (_destroying) return;
        var isNew = _figure == null;
        _figure = figure;
        if (_lookHolds > 0 && !isNew || Looks.Of(figure) == _looks) return;
        TakeLook();
        PieceArt.Rehearse(this);
    }

    /// <summary>
    /// The rules run ahead of the pictures. Whoever takes part in a blow or a jump, or is to be changed before the player's eyes, looks
    /// as it does now until this is disposed of, however often the board is redrawn. What shows the change calls <see cref="TakeLook"/>.
    /// </summary>
    public IDisposable HoldLook() => new LookHold(this);

    private sealed class LookHold : IDisposable
    {
        private FigureRenderer? _view;

        public LookHold(FigureRenderer view)
        {
            _view = view;
            view._lookHolds++;
        }

        public void Dispose()
        {
            if (_view is not { } view) return;
            _view = null;
            view._lookHolds--;
            if (view.Exists() && view._figure != null) view.Render(view._figure);
        }
    }

    /// <summary>From now on the piece looks as its figure is.</summary>
    private void TakeLook()
    {
        if (_destroying || _figure == null) return;
        _looks = Looks.Of(_figure);
        Node.Name = _figure.type.ToString();
        Redraw();
        ShowPerkOn(figureSprite);
        RefreshSigns();
    }

    /// <summary>Draws the same look again after an animation has painted over it.</summary>
    private void Redraw()
    {
        if (_destroying || _figure == null) return;
        figureSprite.Sprite = GetSprite();
        figureSprite.Enabled = _looks.Visible && !_wallBuilding;
        _shadow.Enabled = figureSprite.Enabled && _looks.Rank != FigureType.Hole;
        if (_surfaceOwners == 0) figureSprite.Material = Surface;
    }

    /// <summary>The first that applies: a piece wears one surface, however many qualifiers it has. Only a king's gloss goes with his protection.</summary>
    private Material Surface =>
        Has(FigureQualifier.ShapeShifter) ? PieceArt.ShapeShifter
        : Has(FigureQualifier.Armored) ? Armour
        : Has(FigureQualifier.Ghost) ? Has(FigureQualifier.Yassify) ? PieceArt.RosyGhost : PieceArt.Ghost
        : Has(FigureQualifier.Yassify) ? PieceArt.Yassify
        : AfflictedSurface ? PieceArt.Afflicted
        : Material.Default;

    private Material Armour => Has(FigureQualifier.Yassify) ? PieceArt.RosyArmour : PieceArt.Armored;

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

    /// <summary>As what it is drawn.</summary>
    internal FigureType Rank => _looks.Rank;

    internal bool Has(FigureQualifier qualifier) => _looks.Has(qualifier);

    /// <summary>Where whatever is worn on the head sits.</summary>
    internal Head Head => Head.Of(_looks.Rank, drives: IsRoadRoller);

    public Sprite? GetSprite() => GetSprite(_looks.Side);

    /// <summary>How the figure would look on another side, for disguises and changes of side.</summary>
    public Sprite? GetSprite(PlayerSide side)
    {
        var type = _looks.Rank;
        if (type == FigureType.Pawn && !_looks.Mask)
        {
            if (Has(FigureQualifier.RoadRoller)) return Assets.RoadRoller(side, _wheelTurn);
            if (Has(FigureQualifier.EnPassant)) return Assets.SpecialPawn("Samurai", side);
        }
        if (side == PlayerSide.White && !_looks.Mask && _looks.Perk is { Flavour: not Ascension.Flavour.None } perk)
        {
            return Ascension.AscensionArt.FigureSprite(perk.Flavour, type, perk.Idle);
        }
        return Assets.Figure(type, side);
    }
}
