using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Bursts of the court: 0 a broken crown, 1 a garden that takes root, 2 the ribbons of a present.</summary>
public static class CourtBurstVfx
{
    private static readonly SheetRun[] Kinds = [.. Enumerable.Range(0, 3).Select(kind => new SheetRun("UI/CourtFx/BurstAtlas", 64, kind * 60, 60))];

    public static SheetEffect Create(Node owner, Vector2 point, int kind) => SheetEffect.Create(owner, point, Kinds[kind]);
}

/// <summary>The wave that runs over the board when the last royal figure of a side has fallen.</summary>
public sealed class RoyalWaveVfx : Component
{
    private const float Life = 1.5f;

    private static readonly Material Wave = new("RoyalWave");

    private MeshDrawing _drawing = null!;
    private float _age;

    public static RoyalWaveVfx Create(Node owner, BoardRenderer board, BoardPosition origin)
    {
        var area = board.Area;
        var node = new Node("Last Royal shockwave", owner) { Position2 = Vector2.Zero };
        var drawing = node.Add(new MeshDrawing
        {
            Material = Wave, SortingLayer = SortingLayer.BoardOverlay, Order = 1200, Reach = area,
            Fill = mesh => mesh.Quad(area, new Vector4(0, 0, 1, 1), Color32.White),
        });
        drawing.Values.Set("_Origin", new Vector4(board.GetCellCenter(origin), board.cellSize, 0));
        return node.Add(new RoyalWaveVfx { _drawing = drawing });
    }

    /// <summary>When the wave reaches a piece so many cells away.</summary>
    public static float Delay(float distanceInCells) => distanceInCells / 10 + 0.12f;

    protected override void OnUpdate()
    {
        _age += Clocks.Game.Step;
        if (_age > Life) Node.Destroy();
        else _drawing.Values.Set("_Age", _age);
    }
}
