using System.Numerics;
using Engine;

namespace Game;

/// <summary>The number above a piece that has earned mana.</summary>
public sealed partial class FigureRenderer
{
    private const float OverheadHeight = 0.55f, RoomAbove = 0.45f;

    private ManaGrant? _activeManaGrant;
    private Vector2 _manaRewardAt;

    /// <summary>What is earned on the same spot at the same moment is added to the number that just came up.</summary>
    public async Task PlayManaEarnedAnimation(int amount)
    {
        if (amount < 1) return;
        var cell = MotionCell;
        if (_activeManaGrant.Exists() && Vector2.Distance(Node.Position2, _manaRewardAt) < 0.25f * cell && _activeManaGrant.TryCombine(amount)) return;

        var bounds = figureSprite.Bounds;
        var at = new Vector2(bounds.Center.X, Math.Max(Node.Position2.Y + OverheadHeight * cell, bounds.Max.Y + 0.15f * cell));
        // Above a queen on the last row there is no room for it in a wide window.
        if (Camera.Main is { } camera) at.Y = Math.Min(at.Y, camera.Node.Position2.Y + camera.ViewSize.Y / 2 - RoomAbove * cell);
        var grant = ManaGrant.Create(MotionOwner, at);
        if (_gameController?.boardRenderer is { } board)
        {
            var reach = (board.width / 2f - 0.1f) * cell;
            grant.SetHorizontalBounds(board.Node.Position2.X - reach, board.Node.Position2.X + reach);
        }
        (_activeManaGrant, _manaRewardAt) = (grant, Node.Position2);
        try
        {
            await grant.Play(amount, cell);
        }
        finally
        {
            if (_activeManaGrant == grant) _activeManaGrant = null;
            grant.Node.Destroy();
        }
    }
}
