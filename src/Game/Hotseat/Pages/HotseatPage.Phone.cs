using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>In a narrow window a page is one column; in a phone that lies down it has the whole width.</summary>
public abstract partial class HotseatPage<T> : IPhoneLayout
{
    protected const float PhoneButton = 48;

    private const float Accents = 4, WidestLying = 780;

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var room = viewport.Safe.Size - new Vector2(24);
        room.X = 2 * MathF.Floor(MathF.Min(room.X, viewport.Lies ? WidestLying : Width) / 2);
        var height = Arrange(room.X, room.Y);
        Sheet.Rect!.Place(Area.Around(viewport.Safe.Center + new Vector2(0, Hall?.LiftOver(height, viewport) ?? 0), new Vector2(room.X, height)));
    }

    void IPhoneLayout.LayOutWide() => ArrangeWide();

    /// <summary>Places the parts from the sheet's upper left corner.</summary>
    /// <param name="height">That the window has at most.</param>
    /// <returns>What they take of it.</returns>
    protected abstract float Arrange(float width, float height);

    /// <summary>For what does not find its place back by itself.</summary>
    protected virtual void ArrangeWide() { }

    protected static bool Lies(float width) => width > Width;

    /// <returns>The lower edge.</returns>
    protected static float Write(Node parent, string name, float x, float y, float width, float most = float.PositiveInfinity)
    {
        var label = parent.Find(name)!.Get<Label>()!;
        // Some languages stack signs above their capitals.
        label.Margins = new Edges(0, Accents);
        var height = MathF.Min(most, 2 * MathF.Ceiling(label.Block.Measure(width).Y / 2) + 2 * Accents);
        label.Rect.Top(x, y, width, height);
        return y + height;
    }

    protected float ArrangeTitle(float width)
    {
        Sheet.Find("Title")!.Rect!.Top(0, 0, width, 56);
        return 68;
    }

    /// <summary>Two buttons side by side, the first one wider.</summary>
    protected static float Pair(Node parent, string first, string second, float y, float width, float x = 0)
    {
        var wide = 2 * MathF.Floor((width - Gap) * 0.3f);
        parent.Find(first)!.Rect!.Top(x, y, wide, PhoneButton);
        parent.Find(second)!.Rect!.Top(x + wide + Gap, y, width - wide - Gap, PhoneButton);
        return y + PhoneButton;
    }
}
