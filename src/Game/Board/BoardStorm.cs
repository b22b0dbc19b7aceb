using System.Numerics;
using Engine;

namespace Game;

/// <summary>The storm that closes in from the edges, ring by ring, and the pale band that shows where it will stand next.</summary>
public sealed class BoardStorm : Component
{
    /// <summary>Beyond this the whole board is covered.</summary>
    private const float MostProgress = 1.2f;

    /// <summary>How much of the board's width a progress of 1 takes from each side.</summary>
    private const float Reach = 0.45f;

    private const float CellShare = 0.125f;

    public const int Order = 1200;

    public float stormProgress;
    public float targetProgress;
    public float animationDuration = 1.5f;

    /// <summary>The drawn front in cells from the edge.</summary>
    public float visualInset;

    private float _anticipationProgress;
    private float _anticipationOpacity;
    private Tween? _fade;
    private Tween? _sweep;
    private MeshDrawing? _picture;

    public float VisualInset => visualInset;

    /// <summary>Whether a cell lies in the storm.</summary>
    public static bool ContainsCell(BoardPosition cell, float progress) =>
        Math.Min(Math.Min(cell.x, 7 - cell.x), Math.Min(cell.y, 7 - cell.y)) / 7f < progress * Reach;

    public static int CoveredRings(float progress)
    {
        var rings = 0;
        while (rings < 4 && rings / 7f < progress * Reach) rings++;
        return rings;
    }

    /// <summary>The front lies on the covered rings' inner edge; the last one closes over the middle.</summary>
    public static float InsetForProgress(float progress) => CoveredRings(progress) is var rings and < 4 ? rings : 4.5f;

    public void SetProgress(float progress)
    {
        targetProgress = Math.Clamp(progress, 0, MostProgress);
        _sweep?.Cancel();
        var (fromProgress, fromInset, toInset) = (stormProgress, visualInset, InsetForProgress(targetProgress));
        _sweep = Tween.Run(animationDuration, t =>
        {
            stormProgress = fromProgress + (targetProgress - fromProgress) * t;
            visualInset = fromInset + (toInset - fromInset) * t;
            Show();
        }, Ease.SmoothStep, Node);
    }

    public void SetProgressImmediate(float progress)
    {
        _sweep?.Cancel();
        targetProgress = stormProgress = Math.Clamp(progress, 0, MostProgress);
        visualInset = InsetForProgress(stormProgress);
        Show();
    }

    public void ResetStorm()
    {
        SetProgressImmediate(0);
        ShowAnticipationAtProgress(0);
    }

    public void ShowAnticipationAtProgress(float futureProgress)
    {
        _fade?.Cancel();
        _anticipationProgress = Math.Clamp(futureProgress, 0, MostProgress);
        _anticipationOpacity = _anticipationProgress > 0 ? 1 : 0;
        Show();
    }

    public void HideAnticipation()
    {
        _fade?.Cancel();
        _fade = Tween.Value(_anticipationOpacity, 0, 0.2f, opacity =>
        {
            _anticipationOpacity = opacity;
            Show();
        }, Ease.InCubic, Node).Then(() => ShowAnticipationAtProgress(0));
    }

    public float GetProgress() => stormProgress;

    public float GetTargetProgress() => targetProgress;

    public float GetAnimationDuration() => animationDuration;

    public float GetAnticipationProgress() => _anticipationProgress;

    public bool IsAnticipationVisible() => _anticipationProgress > 0;

    /// <summary>For a point of the board as shares of its width and height.</summary>
    public bool IsStormAt(Vector2 uv) => WillBeInStormAtProgress(uv, stormProgress);

    public bool WillBeInStormAt(Vector2 uv) => WillBeInStormAtProgress(uv, targetProgress);

    public bool WillBeInStormAtProgress(Vector2 uv, float progress) =>
        MathF.Min(MathF.Min(uv.X, 1 - uv.X), MathF.Min(uv.Y, 1 - uv.Y)) < progress * Reach;

    protected override void OnCreated()
    {
        var clouds = Resources.Texture("Board/Storm");
        _picture = Node.Add(new MeshDrawing
        {
            Texture = new Texture(clouds.Source!, clouds.Name) { Repeat = true },
            Material = new Material("BoardStorm"),
            SortingLayer = SortingLayer.BoardOverlay,
            Order = Order,
        });
        Show();
    }

    /// <summary>Stays on the board wherever that lies.</summary>
    protected override void OnLateUpdate()
    {
        if (_picture == null || GameController.instance?.boardRenderer is not { } board || !board.Exists()) return;
        var area = board.Area;
        if (_picture.Reach.Size != area.Size || Node.Position2 != area.Center) Cover(_picture, area);
    }

    private void Cover(MeshDrawing picture, Area area)
    {
        Node.Position2 = area.Center;
        picture.Reach = Area.Around(Vector2.Zero, area.Size);
        var repeats = area.Size * Sprite.ArtPixelsPerUnit / picture.Texture.Width;
        picture.Fill = mesh => mesh.Quad(picture.Reach, new Vector4(0, 0, repeats.X, repeats.Y), Color32.White);
        picture.MarkDirty();
        picture.Values.Set("_BoardRect", new Vector4(area.X, area.Y, area.Max.X, area.Max.Y));
    }

    private void Show()
    {
        if (_picture == null) return;
        var values = _picture.Values;
        values.Set("_StormFront", visualInset * CellShare);
        values.Set("_AnticipationFront", InsetForProgress(_anticipationProgress) * CellShare);
        values.Set("_AnticipationOpacity", _anticipationOpacity);
    }
}
