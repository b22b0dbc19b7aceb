using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>Turns the board with everything on it by half a circle, so that whoever moves sits at its lower edge. Pieces stay upright.</summary>
public sealed class BoardSpin : Component
{
    private const float Duration = 0.42f, Lift = 0.07f;

    private readonly List<(Node Node, Vector2 Offset, Vector2 Scale)> _travellers = [];
    private BoardRenderer _board = null!;
    private Node _cells = null!, _frame = null!;

    public required GameController Game { get; init; }

    public bool Spinning { get; private set; }

    /// <summary>Of the turn that runs, from 0 to 1.</summary>
    public float Progress { get; private set; } = 1;

    /// <summary>Who sits at the lower edge, or will when the turn is over.</summary>
    public bool TurnsToBlack { get; private set; }

    protected override void OnCreated()
    {
        _board = Get<BoardRenderer>()!;
        (_cells, _frame) = (Node.Find(BoardTable.CellsName)!, Node.Find(BoardTable.FrameName)!);
    }

    /// <summary>Without moving pieces, for a board that is about to be drawn.</summary>
    public void SetImmediate(bool flipped)
    {
        _board.flipped = TurnsToBlack = flipped;
        _cells.LocalRotation = flipped ? 180 : 0;
    }

    public void TurnInstantly(bool flipped)
    {
        if (flipped == _board.flipped || Spinning) return;
        Collect();
        foreach (var (node, offset, _) in _travellers) Set(node, _board.Node.Position2 - offset);
        SetImmediate(flipped);
        Game.audioFx?.OnPieceMove();
    }

    /// <summary>Ends at once when the board already faces that way or is still turning.</summary>
    public async Task Turn(bool flipped)
    {
        if (flipped == _board.flipped || Spinning) return;
        (Spinning, TurnsToBlack, Progress) = (true, flipped, 0);
        try { await Interactions.LockingUxAsync("Hot-seat board turn", () => Spin(flipped)); }
        finally
        {
            (Spinning, Progress) = (false, 1);
            BoardTurnBlur.End();
        }
        Game.RenderState(false);
    }

    private async Task Spin(bool flipped)
    {
        Collect();
        var from = flipped ? 0 : 180;
        var (elapsed, before) = (0f, 0f);
        while (true)
        {
            var t = MathF.Min(elapsed / Duration, 1);
            // The labels change places where nobody can read them.
            if (t >= 0.5f) _board.flipped = flipped;
            var (angle, scale) = (180 * Ease(t), 1 - Lift * MathF.Sin(MathF.PI * MathF.Min(1.1f * t, 1)));
            Progress = angle / 180;
            Pose(from, angle, scale);
            // With players face to face the picture turns the other way, and the board lies still.
            if (!HotseatFacing.Active) BoardTurnBlur.Show(_board, angle - before, elapsed > 0 ? HotseatMatch.FrameTime : 0, from + angle, scale);
            before = angle;
            if (t >= 1) break;
            await Wait.NextFrame(Lifetime);
            elapsed += HotseatMatch.FrameTime;
        }
        Game.audioFx?.OnPieceMove();
    }

    private void Collect()
    {
        _board.ClearAllSpots();
        _travellers.Clear();
        foreach (var node in Game.figureContainer.Children) _travellers.Add((node, node.Position2 - _board.Node.Position2, node.LocalScale));
    }

    private void Pose(float from, float angle, float scale)
    {
        (_cells.LocalRotation, _cells.LocalScale) = ((from + angle) % 360, new Vector2(scale));
        // The frame has a picture for either seat, whose labels stand upright; they change places halfway.
        (_frame.LocalRotation, _frame.LocalScale) = (angle < 90 ? angle : angle - 180, new Vector2(scale));
        var turn = Matrix3x2.CreateRotation(angle * MathF.PI / 180) * Matrix3x2.CreateScale(scale);
        foreach (var (node, offset, own) in _travellers)
        {
            if (node.IsGone) continue;
            Set(node, _board.Node.Position2 + Vector2.Transform(offset, turn));
            node.LocalScale = own * scale;
        }
    }

    private static void Set(Node node, Vector2 place)
    {
        if (node.Get<FigureRenderer>() is { } piece) piece.PlaceAt(place);
        else node.Position2 = place;
    }

    /// <summary>Slow at both ends, with a snap in the middle.</summary>
    public static float Ease(float t)
    {
        var snap = 0.025f * MathF.Pow(MathF.Sin(MathF.PI * t), 2);
        return Engine.Ease.InOutCubic(t) + (t <= 0.5f ? -snap : snap);
    }
}
