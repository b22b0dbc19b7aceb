using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>In a narrow window the words stand below the board, which has the pixels of the real one.</summary>
public sealed partial class HotseatTutorialScreen
{
    private const float SeatHeight = 64, SeatsFrom = 744, WavesHeight = 30;

    protected override void ArrangeWide() => PutWaves(ColumnLeft, 8);

    protected override float Arrange(float width, float height)
    {
        var scale = 0.5f;
        var (board, left) = (BoardSize * scale, 2 * MathF.Floor((width - BoardSize * scale) / 4));
        var seated = height >= SeatsFrom;
        var y = seated ? SeatHeight + 8 : 0;
        var stage = Sheet.Find("Scene")!;
        stage.Rect!.Top(left, y, BoardSize, BoardSize);
        stage.LocalScale = new Vector2(scale);
        foreach (var (side, (tag, _, _)) in _seats)
        {
            tag.Top(left, side == PlayerSide.Black ? 0 : y + board + 8, 220, SeatHeight);
            tag.Node.LocalScale = seated ? Vector2.One : Vector2.Zero;
        }
        y += board + (seated ? SeatHeight + 16 : WavesHeight);
        PutWaves((BoardSize - HotseatMatch.RoundsPerHalf * WaveStep + 8) / 2, seated && !Lies(width) ? -96 : BoardSize + 8);

        var x = 0f;
        if (Lies(width))
        {
            // Beside the board.
            stage.Rect.Top(0, 0, BoardSize, BoardSize);
            (x, y, width) = (board + 24, 0, width - board - 24);
        }
        var words = MathF.Min(250, height - y - PhoneButton - 36);
        _words.Node.Rect!.Top(x, y, width, words);
        (_title.FontSize, _title.MinimumSize, _title.Alignment, _body.MinimumSize) = (28, 20, Alignment.Left, 14);
        _title.Rect.Top(0, 0, width, 60);
        _body.Rect.Top(0, 64, width, words - 64);
        y += words + 10;
        for (var i = 0; i < _pips.Length; i++) _pips[i].Rect.Top(x + i * 20, y, 10, 10);
        return Pair(Sheet, "Next", "Skip", y + 22, width, x);
    }
}
