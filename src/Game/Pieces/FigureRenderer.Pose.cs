using System.Numerics;
using Engine;

namespace Game;

/// <summary>What every motion is made of: a pose on the grid of art pixels, a phase that runs, and the ground below the piece.</summary>
public sealed partial class FigureRenderer
{
    private const int ShadowOrder = -5;

    private SpriteDrawing _shadow = null!;

    /// <summary>How high above its cell the piece is held, in world units; the shadow stays below.</summary>
    private float _lift;

    /// <summary>Where it would stand if it were set down now.</summary>
    private Vector2 Ground => _idleOrigin ?? Node.Position2;

    /// <summary>The width of a cell.</summary>
    public float MotionCell => _gameController?.boardRenderer?.cellSize ?? 1;

    /// <summary>What effects of motion hang on, so that they outlive the piece.</summary>
    public Node MotionOwner => _gameController.Exists() ? _gameController.Node : Node.Parent ?? Node;

    public bool MotionVisible => figureSprite.IsRunning;

    /// <summary>Sets the view down at once; small motions of idleness go on from there.</summary>
    public void PlaceAt(Vector2 target)
    {
        if (_idleOrigin != null) _idleOrigin = target;
        Node.Position2 = target;
    }

    /// <summary>The foot as seen from the piece's position; effects lie there.</summary>
    private Vector2 Foot => new(0, figureSprite.Bounds.Y - Node.Position2.Y);

    /// <summary>As <see cref="Foot"/>, of whoever is attacked.</summary>
    private Vector2 FootOf(Node target) =>
        target.Get<FigureRenderer>() is { } view ? view.Foot : new Vector2(0, -0.34f * MotionCell);

    /// <summary>On whole art pixels, squashed or stretched around the foot in steps of one of them.</summary>
    /// <param name="stretch">Above 0 narrow and tall, below 0 wide and flat.</param>
    /// <param name="lift">The part of the height that is not ground.</param>
    private void MotionPose(Vector2 position, float stretch = 0, float lift = 0)
    {
        var pixel = MotionCell / Sprite.ArtPixelsPerUnit;
        _lift = lift;
        Node.Position2 = PixelGrid.Snap(position, pixel);
        Stretch(MathF.Round(stretch * Sprite.ArtPixelsPerUnit) / Sprite.ArtPixelsPerUnit);
    }

    /// <summary>Only the body: the piece itself stays where it is.</summary>
    /// <param name="lift">In cells, as <paramref name="lean"/> to the right.</param>
    public void PoseBody(float stretch, float lift = 0, float lean = 0)
    {
        Stretch(MathF.Round(stretch * Sprite.ArtPixelsPerUnit) / Sprite.ArtPixelsPerUnit);
        figureSprite.Node.LocalPosition += new Vector3(PixelGrid.Snap(new Vector2(lean, lift), 1 / Sprite.ArtPixelsPerUnit), 0);
    }

    private void Stretch(float amount)
    {
        var body = figureSprite.Node;
        body.LocalScale = new Vector2(1 - amount, 1 + amount);
        body.LocalPosition = new Vector3(0, amount / 2, 0);
    }

    /// <summary>At rest on a point, exactly, whatever the animation before did.</summary>
    private void Rest(Vector2 at, float lift = 0)
    {
        _lift = lift;
        _seenMoves = -1;
        Node.Position2 = at;
        Node.Rotation = 0;
        Stretch(0);
        SetSortingOrderOffset(0);
    }

    /// <summary>
    /// Calls the pose in every frame with the share of the way, first with 0 and lastly with 1. A slow frame counts for 0.05 s, so that
    /// no piece ever jumps.
    /// </summary>
    private async Task MotionPhase(float duration, Action<float> pose)
    {
        var elapsed = 0f;
        while (elapsed < duration)
        {
            pose(elapsed / duration);
            await Wait.NextFrame(Lifetime);
            elapsed += Math.Clamp(Clocks.Game.Step, 0, 0.05f);
        }
        Lifetime.ThrowIfCancellationRequested();
        pose(1);
    }

    private void LandingDust(Vector2 target, Vector2 foot)
    {
        if (MotionVisible && !Has(FigureQualifier.Ghost)) PieceMotionVfx.Dust(MotionOwner, target + foot, MotionCell);
    }

    private void Crush(Vector2 at)
    {
        if (MotionVisible) KeepInFog(PieceMotionVfx.Crush(MotionOwner, at, MotionCell).Node);
    }

    /// <summary>The lower on the board, the nearer; and the shadow lies on the ground, upright and smaller the higher the piece is.</summary>
    private void StandOnGround()
    {
        var position = Node.Position2;
        var ground = position.Y - _lift;
        Node.Position = new Vector3(position, ground * 0.01f);
        var shadow = _shadow.Node;
        if (_lift == 0 && Node.Rotation == 0 && shadow.LocalPosition == default) return;
        shadow.Rotation = 0;
        shadow.Position2 = position - new Vector2(0, _lift);
        _shadow.Sprite = PieceArt.Shadow(_lift);
    }
}
