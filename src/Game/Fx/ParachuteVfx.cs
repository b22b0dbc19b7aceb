using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>The silk over whoever comes down by parachute. It hangs right behind its load, in front of all who stand on the board, and ends at the board's edge.</summary>
public sealed class ParachuteVfx : Component
{
    private SpriteDrawing _silk = null!;
    private Sprite[] _frames = null!;
    private float _cell;

    public static ParachuteVfx Create(Node owner, BoardRenderer board, SortingLayer layer, int order)
    {
        var half = new Vector2(board.cellSize / 2);
        var silk = new Node("Parachute", owner).Add(new SpriteDrawing
        {
            SortingLayer = layer,
            Order = order,
            Clip = Area.Between(board.MinCellCenter - half, board.MaxCellCenter + half),
        });
        return silk.Node.Add(new ParachuteVfx { _silk = silk, _frames = SheetRun.FramesOf("UI/SpiritFx/Parachute", 96), _cell = board.cellSize });
    }

    /// <param name="load">The middle of what hangs on it, until the silk lets go.</param>
    public void Draw(float age, Vector2 load)
    {
        _silk.Sprite = _frames[Math.Min((int)(age * 60), _frames.Length - 1)];
        _silk.Color = Color.White.WithAlpha(ParachuteFall.Silk(age));
        if (age < ParachuteFall.Release) Node.Position2 = load + new Vector2(0, 0.75f * _cell);
    }
}
