using System.Numerics;
using Engine;
using Game;

namespace Workbench;

/// <summary>Fog over nothing but a grid, opened and closed cell by cell; the smallest scene in which it lives.</summary>
internal sealed class FogOfWarTest : Component
{
    private const int BoardSize = 8, RevealRadius = 2;
    private const float LineWidth = 0.05f;

    private static readonly Color Line = new(0.3f, 0.3f, 0.3f, 0.5f);

    private FogOfWarManager _fog = null!;

    [TestScene("fog-test")]
    private static void Build()
    {
        new Node("Main Camera") { Position2 = new Vector2(BoardSize / 2f) }.Add(new Camera { Background = new Color(0.2f, 0.2f, 0.25f) });
        new Node("Fog test").Add<FogOfWarTest>();
    }

    protected override void OnCreated()
    {
        new Node("BoardReference", Node).Add(new MeshDrawing { SortingLayer = SortingLayer.Background, Fill = DrawGrid });
        _fog = new Node("FogOfWar", Node).Add(new FogOfWarManager { boardSize = BoardSize });
        RevealCenter();
    }

    private static void DrawGrid(Mesh mesh)
    {
        for (var i = 0; i <= BoardSize; i++)
        {
            mesh.Quad(new Area(i - LineWidth / 2, 0, LineWidth, BoardSize), default, (Color32)Line);
            mesh.Quad(new Area(0, i - LineWidth / 2, BoardSize, LineWidth), default, (Color32)Line);
        }
    }

    private void RevealCenter() => _fog.RevealRadius(new BoardPosition(BoardSize / 2, BoardSize / 2), RevealRadius, 1);

    protected override void OnUpdate()
    {
        if (Input.Take(Key.R)) _fog.RevealAll();
        else if (Input.Take(Key.H)) _fog.HideAll();
        else if (Input.Take(Key.C)) RevealCenter();

        if (Inputs.GetPointerWorldPosition() is not { } pointer) return;
        var cell = new BoardPosition((int)MathF.Floor(pointer.X), (int)MathF.Floor(pointer.Y));
        if (Input.Take(PointerButton.Left)) _fog.RevealCell(cell, 1);
        else if (Input.Take(PointerButton.Right)) _fog.HideCell(cell);
    }
}
