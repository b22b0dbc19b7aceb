using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>Smears the board along its turn, as an open shutter would; the table around it stays sharp.</summary>
public static class BoardTurnBlur
{
    private const float Shutter = 1 / 30f, Longest = 0.34f, Frame = 0.3f, Shortest = 0.002f;

    private static readonly ScreenPass Pass = new("Board turn", new Material("BoardTurnBlur"), order: 5);

    /// <param name="degrees">How far the board has turned in the last frame; 0 ends the smear.</param>
    /// <param name="rotation">Where it stands now.</param>
    public static void Show(BoardRenderer board, float degrees, float seconds, float rotation, float scale)
    {
        var arc = seconds > 0 ? MathF.Min(Longest, MathF.Abs(degrees) / seconds * MathF.PI / 180 * Shutter) : 0;
        if (!ScreenPass.All.Contains(Pass)) ScreenPass.All.Add(Pass);
        Pass.Enabled = arc >= Shortest;
        if (!Pass.Enabled || Camera.Main is not { } camera) return;

        var window = Graphics.WindowSize;
        var (middle, edge) = (camera.WorldToScreen(board.Node.Position2), camera.WorldToScreen(board.Node.Position2 + new Vector2(board.width * board.cellSize / 2 + Frame, 0)));
        var values = Pass.Material.Values;
        values.Set("_TurnCenter", new Vector4(middle.X / window.X, 1 - middle.Y / window.Y, (float)window.X / window.Y, 0));
        values.Set("_TurnBox", new Vector4(rotation * MathF.PI / 180, scale * (edge.X - middle.X) / window.Y, 0, 0));
        values.Set("_TurnAngle", arc);
    }

    public static void End() => Pass.Enabled = false;
}
