namespace Game.Hotseat;

public sealed partial class HotseatVersusResult
{
    protected override float Arrange(float width, float height)
    {
        var y = Write(Sheet, "Reason", 0, ArrangeTitle(width) - 4, width) + 10;
        Sheet.Find("Rule")!.Rect!.Top(0, y, width, 2);
        var half = 2 * MathF.Floor(width / 4);
        Sheet.Find("Turns")!.Rect!.Top(0, y + 12, half, 26);
        Sheet.Find("Time")!.Rect!.Top(half, y + 12, width - half, 26);
        y += 54;
        foreach (var side in (PlayerSide[])[PlayerSide.White, PlayerSide.Black])
        {
            var beside = Lies(width);
            Sheet.Find($"Side {side}")!.Rect!.Top(beside && side == PlayerSide.Black ? half : 0, y, beside ? half : width, SideHeight);
            if (!beside || side == PlayerSide.Black) y += SideHeight + Gap;
        }
        return Pair(Sheet, "Rematch", "Back", y + Gap, width);
    }
}
