/*
 * Draws the ground of the blocked cells as two meshes, which lets the plates vanish while the
 * dashed outline stays. OnCreated fetches the cells once and gives both meshes the same list;
 * OnUpdate then only switches the plates according to IsFree. DrawPlate and DrawEdge work in art
 * pixels within a cell, and Box turns these into board units.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The iron plates that the war machine stands on: nobody enters one of these cells. While it is away only their edge is left, which says
/// where it will land.
/// </summary>
public sealed class MegapieceGround : Component
{
    /// <summary>
    /// A cell's side holds 8 dashes. The number is even, so the change of colours runs on without a
    /// break into the next cell.
    /// </summary>
    private const int CellPixels = 40, Dash = 5, EdgeWidth = 2;

    private static readonly Color Plate = Color.Hex("1A2029"), Light = Color.Hex("55606A"), Dark = Color.Hex("0D1118"), Brass = Color.Hex("CB9C59");

    private MeshDrawing _plates = null!;

    public required BoardRenderer Board { get; init; }

    public required Func<bool> IsFree { get; init; }

    protected override void OnCreated()
    {
        var cells = MegapieceAi.GetMegapieceBlockedPositions();
        var reach = Area.Around(Vector2.Zero, new Vector2(Board.width, Board.height));
        _plates = Node.Add(new MeshDrawing { Order = -13, Reach = reach, Fill = mesh => cells.ForEach(cell => DrawPlate(mesh, cell)) });
        // One order above the plates, so that the dashes stay visible on top of them.
        Node.Add(new MeshDrawing { Order = -12, Reach = reach, Fill = mesh => cells.ForEach(cell => DrawEdge(mesh, cell, cells)) });
    }

    protected override void OnUpdate() => _plates.Enabled = !IsFree();

    private void DrawPlate(Mesh mesh, BoardPosition cell)
    {
        // Later boxes cover earlier ones, so the order matters: first the body, then light on the
        // top and left, then dark on the bottom and right. The dark strips stop one pixel short,
        // which leaves the light ones whole.
        Box(mesh, cell, 0, 0, CellPixels, CellPixels, Plate.WithAlpha(0.72f));
        Box(mesh, cell, 0, CellPixels - 1, CellPixels, 1, Light.WithAlpha(0.6f));
        Box(mesh, cell, 0, 0, 1, CellPixels, Light.WithAlpha(0.6f));
        Box(mesh, cell, 1, 0, CellPixels - 1, 1, Dark);
        Box(mesh, cell, CellPixels - 1, 0, 1, CellPixels - 1, Dark);
        // Studs 2 pixels wide at 5 and 33, so each sits 5 pixels from its nearest side.
        foreach (var x in (ReadOnlySpan<int>)[5, CellPixels - 7])
        {
            foreach (var y in (ReadOnlySpan<int>)[5, CellPixels - 7])
            {
                Box(mesh, cell, x, y - 1, 2, 2, Dark);
                // Drawn one pixel higher than the dark box, which leaves a dark row showing below
                // as a shadow.
                Box(mesh, cell, x, y, 2, 2, Light);
            }
        }
    }

    /// <summary>Dashes of brass along the sides that lead out.</summary>
    private void DrawEdge(Mesh mesh, BoardPosition cell, List<BoardPosition> all)
    {
        const int far = CellPixels - EdgeWidth;
        for (var i = 0; i < CellPixels; i += Dash)
        {
            var color = i / Dash % 2 == 0 ? Brass : Dark;
            // A side is dashed only when the cell beyond it is not in the list. Two plates side by
            // side get no line between them, and the board's border counts as a way out.
            if (!all.Contains(new BoardPosition(cell.x - 1, cell.y))) Box(mesh, cell, 0, i, EdgeWidth, Dash, color);
            if (!all.Contains(new BoardPosition(cell.x + 1, cell.y))) Box(mesh, cell, far, i, EdgeWidth, Dash, color);
            if (!all.Contains(new BoardPosition(cell.x, cell.y - 1))) Box(mesh, cell, i, 0, Dash, EdgeWidth, color);
            if (!all.Contains(new BoardPosition(cell.x, cell.y + 1))) Box(mesh, cell, i, far, Dash, EdgeWidth, color);
        }
    }

    /// <summary>In art pixels from the cell's lower left corner.</summary>
    private void Box(Mesh mesh, BoardPosition cell, int x, int y, int width, int height, Color color)
    {
        // A cell is one unit wide, so half a unit back from its centre is the lower left corner;
        // pixel (10, 20) then lies (0.25, 0.5) further.
        var corner = Board.GetCellCenter(cell) - new Vector2(0.5f) + new Vector2(x, y) / CellPixels;
        // The casts avoid whole-number division, which would turn a width of 2 pixels into 0
        // instead of 0.05.
        mesh.Quad(new Area(corner.X, corner.Y, width / (float)CellPixels, height / (float)CellPixels), new Vector4(0, 0, 1, 1), (Color32)color);
    }
}
