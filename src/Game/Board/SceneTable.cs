using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Where things lie on the table, as the screen's 640×360 art pixels count them from the top left. The board stands right of the middle,
/// so that the hand has room beside it.
/// </summary>
public static class SceneTable
{
    /// <summary>The middle of the screen, when the board's centre is the world's.</summary>
    public static readonly Vector2 Middle = new(-30 / Sprite.ArtPixelsPerUnit, 1 / Sprite.ArtPixelsPerUnit);

    /// <summary>From the screen's pixels to the world.</summary>
    public static Vector2 At(float x, float y) => Middle + new Vector2(x - 320, 180 - y) / Sprite.ArtPixelsPerUnit;
}
