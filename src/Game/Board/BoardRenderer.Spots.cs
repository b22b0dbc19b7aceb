using Engine;

namespace Game;

/// <summary>The marks on the cells.</summary>
public sealed partial class BoardRenderer
{
    /// <summary>A marked cell; at most one is shown for each distinct record.</summary>
    public readonly record struct Spot(BoardPosition position, bool attacking, bool selfHarming, bool forceOverlay, bool enemy);

    /// <summary>Just above the fog.</summary>
    private const int GlimmerOrder = 11;

    private static readonly Material Glimmer = new("Glimmer");

    private readonly Dictionary<Spot, Node> _spotInstances = [];
    private readonly List<Node> _cellHighlightInstances = [];
    private readonly List<Spot> _doomed = [];
    private BoardPosition? _hoveredCell;
    private Node? _hoveredSpot;

    public void AddSpot(BoardPosition position, bool attacking, bool selfHarming, bool forceOverlay) =>
        AddSpot(new Spot(position, attacking, selfHarming, forceOverlay, enemy: false));

    public void AddSpot(Spot spot)
    {
        if (_spotInstances.ContainsKey(spot)) return;
        var kind = spot.selfHarming ? "SkullSpot" : !spot.attacking ? "Spot" : spot.enemy ? "EnemyDangerSpot" : "SpotWithFigure";
        var revealed = IsRevealed(spot.position);
        var lifted = revealed && (spot.attacking || spot.selfHarming || spot.forceOverlay);
        var node = Mark(kind, spot.position, lifted ? SortingLayer.BoardOverlay : SortingLayer.Default, !revealed ? 10 : lifted ? 9999 : -10);
        // What lies over a piece has a tint of its own below it.
        if (kind != "Spot") Lay(node, kind + "Ground", SortingLayer.Default, revealed ? -11 : 9);
        // The same sign for every hidden cell: it must not tell who stands there.
        if (!revealed && !spot.enemy) Lay(node, "Spot", SortingLayer.Default, GlimmerOrder).Material = Glimmer;
        _spotInstances[spot] = node;
    }

    /// <summary>The marks as they are now, in a list that may be kept.</summary>
    public List<Spot> GetAllSpots() => [.. _spotInstances.Keys];

    /// <summary>The same without a new list.</summary>
    public void CopySpotsTo(List<Spot> list)
    {
        list.Clear();
        list.AddRange(_spotInstances.Keys);
    }

    public void ClearAllSpots() => Clear(_ => true);

    public void ClearAllNonEnemySpots() => Clear(spot => !spot.enemy);

    public void ClearEnemyDangerSpots() => Clear(spot => spot.enemy);

    private void Clear(Predicate<Spot> which)
    {
        if (_spotInstances.Count == 0) return;
        foreach (var spot in _spotInstances.Keys)
        {
            if (which(spot)) _doomed.Add(spot);
        }
        foreach (var spot in _doomed)
        {
            _spotInstances.Remove(spot, out var node);
            Remove(node);
        }
        _doomed.Clear();
    }

    public void AddCellHighlight(BoardPosition position) =>
        _cellHighlightInstances.Add(Mark("CellHighlight", position, SortingLayer.Default, -12, Node));

    public void ClearCellHighlights()
    {
        foreach (var node in _cellHighlightInstances) Remove(node);
        _cellHighlightInstances.Clear();
    }

    private void AddHoveredSpot(BoardPosition position)
    {
        ClearHoveredSpot();
        _hoveredCell = position;
        _hoveredSpot = Mark("Spot", position, SortingLayer.Default, IsRevealed(position) ? -10 : 10);
        Lay(_hoveredSpot, "CellHighlight", SortingLayer.Default, IsRevealed(position) ? -12 : 8);
        if (!IsRevealed(position)) Lay(_hoveredSpot, "Spot", SortingLayer.Default, GlimmerOrder);
    }

    private void ClearHoveredSpot()
    {
        if (_hoveredSpot == null) return;
        Remove(_hoveredSpot);
        (_hoveredCell, _hoveredSpot) = (null, null);
    }

    /// <summary>Taken away in the same frame, so that no mark is ever seen twice.</summary>
    private static void Remove(Node? node)
    {
        if (!node.Exists()) return;
        node.Active = false;
        node.Destroy();
    }

    private Node Mark(string picture, BoardPosition position, SortingLayer layer, int order, Node? parent = null)
    {
        var node = new Node(picture, parent) { Position2 = GetCellCenter(position) };
        node.Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/" + picture), SortingLayer = layer, Order = order });
        return node;
    }

    private static SpriteDrawing Lay(Node mark, string picture, SortingLayer layer, int order) =>
        new Node(picture, mark).Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/" + picture), SortingLayer = layer, Order = order });
}
