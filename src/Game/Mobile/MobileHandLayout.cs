using System.Numerics;

namespace Game.Mobile;

/// <summary>
/// The hand under a thumb: a fan, or rows where it has a narrow column beside a large board. Cards keep the board's pixels, so they move
/// together instead of shrinking.
/// </summary>
public sealed record MobileHandLayout
{
    /// <summary>In art pixels.</summary>
    public static readonly Vector2 Card = new(73, 96);

    private const float Arch = 6, Tilt = 4;

    /// <summary>How much of a card its neighbour must leave free, and the row below of one above.</summary>
    private const float FreeWidth = 0.82f, FreeHeight = 0.8f;

    /// <summary>The room for it, in art pixels.</summary>
    public required Vector2 Room { get; init; }

    /// <summary>
    /// Where a card lies, in art pixels from the middle of the room, how many degrees it is turned, and how far in front it lies: each row
    /// before the one above, whose names it leaves free, and in a row the left card, since prices hang at the right edge.
    /// </summary>
    public (Vector2 Center, float Angle, int Order) Place(int index, int count)
    {
        var perRow = Math.Max(1, 1 + (int)((Room.X - Card.X) / (FreeWidth * Card.X)));
        var rows = (count + perRow - 1) / perRow;
        // Where so many rows find no room, the cards lie closer together.
        while (rows > 1 && Card.Y * (1 + (rows - 1) * FreeHeight) > Room.Y) rows--;
        perRow = (count + rows - 1) / rows;
        var (row, column) = (index / perRow, index % perRow);
        var inThisRow = Math.Min(perRow, count - row * perRow);
        var step = inThisRow > 1 ? MathF.Min(Card.X, (Room.X - Card.X) / (inThisRow - 1)) : 0;
        var below = rows > 1 ? MathF.Min(Card.Y + 4, (Room.Y - Card.Y) / (rows - 1)) : 0;
        // From −1 at the left end of the row to 1 at its right end.
        var aside = inThisRow > 1 ? 2f * column / (inThisRow - 1) - 1 : 0;
        var center = new Vector2((column - (inThisRow - 1) / 2f) * step, ((rows - 1) / 2f - row) * below);
        var order = (row + 1) * perRow - column;
        if (rows > 1) return (Whole(center), 0, order);
        center.Y -= Arch * aside * aside;
        return (Whole(center), -Tilt * aside, order);
    }

    private static Vector2 Whole(Vector2 place) => new(MathF.Round(place.X), MathF.Round(place.Y));
}
