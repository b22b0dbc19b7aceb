using Engine;

namespace Game;

/// <summary>The fog over cells that the player has not seen. It only ever opens during a battle.</summary>
public sealed partial class FogOfWarManager : Component
{
    public int boardSize = 8;
    public float revealAnimationSpeed = 2;

    private float[] _target = new float[64];
    private float[] _current = new float[64];

    private bool TryIndex(BoardPosition cell, out int index)
    {
        index = cell.y * boardSize + cell.x;
        return cell.x >= 0 && cell.y >= 0 && cell.x < boardSize && cell.y < boardSize;
    }

    public void HideAll()
    {
        _target = new float[boardSize * boardSize];
        _current = new float[boardSize * boardSize];
        ForceTextureUpdate();
    }

    public void RevealCell(BoardPosition cell, float amount)
    {
        if (TryIndex(cell, out var i)) _target[i] = MathF.Max(_target[i], Math.Clamp(amount, 0, 1));
    }

    public void RevealCellImmediate(BoardPosition cell, float amount)
    {
        if (!TryIndex(cell, out var i)) return;
        _target[i] = _current[i] = MathF.Max(_current[i], Math.Clamp(amount, 0, 1));
    }

    public void RevealRadius(BoardPosition center, int radius, float amount) => Disc(center, radius, amount, RevealCell);

    public void RevealRadiusImmediate(BoardPosition center, int radius, float amount) => Disc(center, radius, amount, RevealCellImmediate);

    private void Disc(BoardPosition center, int radius, float amount, Action<BoardPosition, float> reveal)
    {
        for (var dx = -radius; dx <= radius; dx++)
        {
            for (var dy = -radius; dy <= radius; dy++)
            {
                if (dx * dx + dy * dy <= radius * radius) reveal(new BoardPosition(center.x + dx, center.y + dy), amount);
            }
        }
        ForceTextureUpdate();
    }

    public void RevealAll()
    {
        Array.Fill(_target, 1);
    }

    public void ForceTextureUpdate() { }

    public bool IsCellRevealed(BoardPosition position) => TryIndex(position, out var i) && _target[i] > 0.5f;
}
