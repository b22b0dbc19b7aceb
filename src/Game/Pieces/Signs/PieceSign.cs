using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// What a piece wears for as long as something holds. A sign is one small class: <see cref="Build"/> hangs on its layers, and its line
/// in <see cref="PieceSigns"/> says when it is worn. Everything else, from following the piece to its removal, happens here.
/// </summary>
internal abstract class PieceSign : Component
{
    private readonly List<Layer> _layers = [];
    private double _phase;
    private (FigureType Rank, bool Drives)? _fitted;
    private float _flash;
    private FigureQualifier? _quality;

    /// <summary>Its places are those of a new rank, which cannot be seen yet.</summary>
    private bool _ahead;

    /// <summary>A loop at a share of the piece's picture, or an ink that lies exactly over it.</summary>
    private readonly record struct Layer(SpriteDrawing Drawing, SheetRun? Loop, float Rate, Vector2 At, Vector2 Offset, Sprite? Picture = null);

    protected FigureRenderer Piece { get; private set; } = null!;

    protected SpriteDrawing Source => Piece.figureSprite;

    /// <summary>Seconds, different for each piece, so that equal ones don't move in step.</summary>
    protected double Time => Clocks.Game.Seconds + _phase;

    public void AttachTo(FigureRenderer piece, FigureQualifier? quality)
    {
        (Piece, _quality) = (piece, quality);
        _phase = PixelGrid.Phase(piece.Node);
        // On the drawing, so that what is worn is squashed with whoever wears it.
        new Node(GetType().Name, Source.Node).Add(this);
    }

    /// <summary>Heads, faces and feet are elsewhere on each rank's picture, so a new rank gets new layers.</summary>
    public void Fit(FigureType rank, bool drives)
    {
        if (_fitted == (rank, drives)) return;
        _fitted = (rank, drives);
        _ahead = true;
        ClearLayers();
        Build();
    }

    private void ClearLayers()
    {
        foreach (var layer in _layers) layer.Drawing.Node.Destroy();
        _layers.Clear();
    }

    protected abstract void Build();

    /// <summary>The figure has changed in some way.</summary>
    public virtual void Configure(Figure figure) { }

    /// <summary>Its reason is gone, while the piece stays.</summary>
    public virtual void TakeOff() => Node.Destroy();

    /// <param name="order">Below 0 behind the piece, above 0 in front.</param>
    /// <param name="at">Where on the piece's picture, in shares from its lower left; the middle if left out.</param>
    /// <param name="up">Art pixels above that, and <paramref name="aside"/> to its right.</param>
    protected SpriteDrawing Loop(SheetRun run, int order, Vector2? at = null, int up = 0, int aside = 0, float rate = 20)
    {
        var drawing = new Node("Loop", Node).Add(new SpriteDrawing { Order = order });
        _layers.Add(new Layer(drawing, run, rate, at ?? new Vector2(0.5f), new Vector2(aside, up) / Sprite.ArtPixelsPerUnit));
        return drawing;
    }

    /// <summary>The piece's own picture once more, in another material.</summary>
    protected SpriteDrawing Ink(Material material, int order)
    {
        var drawing = new Node("Ink", Node).Add(new SpriteDrawing { Order = order, Material = material });
        _layers.Add(new Layer(drawing, null, 0, default, default));
        return drawing;
    }

    /// <summary>A picture that is painted to lie exactly over the piece.</summary>
    protected SpriteDrawing Over(Sprite picture, int order)
    {
        var drawing = Ink(Material.Default, order);
        _layers[^1] = _layers[^1] with { Picture = picture };
        return drawing;
    }

    /// <summary>Lights an ink up when its quality has just shown its strength.</summary>
    protected void Flash(SpriteDrawing ink, FigureQualifier quality, float seconds)
    {
        var flash = Piece.Pulse(quality, seconds);
        if (flash == _flash) return;
        _flash = flash;
        ink.Values.Set("_Flash", flash);
    }

    /// <summary>Asked in each frame. A drawing that was switched off and on again instead would join the others anew each time.</summary>
    protected virtual bool ShowsLoops => true;

    /// <summary>Whatever the layers don't do by themselves. Called in each frame in which the piece can be seen.</summary>
    protected virtual void Draw() { }

    protected override void OnLateUpdate()
    {
        var shown = Source.IsRunning && Source.Sprite != null && !Piece.Awaits(_quality);
        var turned = Piece.Turned;
        _ahead &= turned < 1;
        foreach (var layer in _layers)
        {
            // No ink fits a piece whose picture is half the old and half the new one.
            layer.Drawing.Enabled = shown && !_ahead && (layer.Loop != null ? ShowsLoops : turned is 0 or >= 1);
            if (!shown) continue;
            layer.Drawing.Color = Source.Color;
            if (layer.Loop == null)
            {
                (layer.Drawing.Sprite, layer.Drawing.FlipX) = (layer.Picture ?? Source.Sprite, Source.FlipX);
                continue;
            }
            layer.Drawing.Sprite = layer.Loop.Looping(Time, layer.Rate);
            var bounds = Source.Sprite!.Bounds;
            var place = bounds.Min + bounds.Size * layer.At + layer.Offset;
            layer.Drawing.Node.LocalPosition = new Vector3(place, 0);
        }
        if (shown) Draw();
    }
}
