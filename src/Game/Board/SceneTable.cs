using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game;

/// <summary>
/// Where things lie on the table, as the screen's 640×360 art pixels count them from the top left. The board stands right of the middle,
/// so that the hand has room beside it.
/// </summary>
public static class SceneTable
{
    /// <summary>The middle of the screen, when the board's centre is the world's.</summary>
    public static readonly Vector2 Middle = new(-30 / Sprite.ArtPixelsPerUnit, 1 / Sprite.ArtPixelsPerUnit);

    /// <summary>The most by which a low window shows less of the table's lower edge than of its upper one, where kings wear their crosses.</summary>
    private const int MostLift = 6;

    /// <summary>How far down the table lies in a window that shows so many art pixels of its 360.</summary>
    internal static int Lift(float height) => Math.Clamp((int)(360 - height) / 2, 0, MostLift);

    /// <summary>From the screen's pixels to the world.</summary>
    public static Vector2 At(float x, float y) => Middle + new Vector2(x - 320, 180 - y) / Sprite.ArtPixelsPerUnit;
}

/// <summary>Keeps the camera as high above the table as the window asks for.</summary>
internal sealed class SceneCamera : Component
{
    private float? _height;

    protected override void OnCreated()
    {
        Node.Position2 = SceneTable.Middle;
        TakeSeat();
    }

    /// <summary>Also after a narrow window, which places the camera itself. Sideways it may be on its way to the altar.</summary>
    public void TakeSeat()
    {
        _height = Node.Get<Camera>()!.ViewSize.Y;
        Node.Position2 = Node.Position2 with { Y = SceneTable.Middle.Y + SceneTable.Lift(_height.Value * Sprite.ArtPixelsPerUnit) / Sprite.ArtPixelsPerUnit };
    }

    protected override void OnUpdate()
    {
        if (MobileViewport.IsNarrow) _height = null;
        else if (_height != null && _height != Node.Get<Camera>()!.ViewSize.Y) TakeSeat();
    }
}
