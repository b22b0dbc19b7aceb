using System.Numerics;
using Engine;

namespace Game.Replay;

/// <summary>
/// A second camera over the running board. It sees the board and a margin at one texel for each art pixel and never moves; whoever shows the
/// picture takes a part of it. So the pixels stay even at every zoom, and a close view costs no more than a wide one.
/// </summary>
public sealed class BoardFilm : Component
{
    private const float Cells = 10.6f;
    private const int Pixels = (int)(Cells * Sprite.ArtPixelsPerUnit);

    private Camera _camera = null!;
    private Vector2 _step = Vector2.One;

    public BoardRenderer? Board { get; init; }

    public RenderTexture Picture { get; } = new(Pixels, Pixels, "Board film") { Smooth = true };

    /// <summary>While it is off, the last picture stays.</summary>
    public bool Live { get => _camera.Enabled; set => _camera.Enabled = value; }

    /// <summary>Enlarges the picture without blurring it.</summary>
    public static Material NewMaterial() => new("UI/Reel/ReelBoard");

    /// <summary>The nearest middle from which a view so wide stays on the board, give or take a sliver of its frame.</summary>
    public static Vector2 Clamp(Vector2 cell, float cells)
    {
        var half = cells / 2 - 0.5f;
        return Vector2.Clamp(cell, new Vector2(MathF.Min(half - 0.6f, 3.5f)), new Vector2(MathF.Max(7.6f - half, 3.5f)));
    }

    /// <summary>The part of the picture that shows so many cells across, around a point of the board: (0, 0) is the middle of a1.</summary>
    public Vector4 AreaOf(Vector2 cell, float cells)
    {
        // A board that is shown the other way round has a negative step.
        var at = (cell - new Vector2(3.5f)) * _step / Cells;
        var half = new Vector2(MathF.Min(cells / Cells, 1) / 2);
        var center = Vector2.Clamp(new Vector2(0.5f + at.X, 0.5f - at.Y), half, Vector2.One - half);
        return new Vector4(center - half, center.X + half.X, center.Y + half.Y);
    }

    protected override void OnCreated()
    {
        if (Board.OrNull() is { } board)
        {
            _step = (board.GetCellCenter(7, 7) - board.GetCellCenter(0, 0)) / 7;
            Node.Position2 = board.GetCellCenter(0, 0) + _step * 3.5f;
        }
        _camera = Node.Add(new Camera
        {
            Target = Picture, HalfHeight = Cells / 2, Order = -10, Sees = Camera.Main?.Sees ?? Layers.All, Background = Camera.Main?.Background ?? Color.Black,
        });
        Live = false;
    }

    protected override void OnDestroyed() => Picture.Dispose();
}
