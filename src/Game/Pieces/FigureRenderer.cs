using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The view of one figure. What it shows comes from <see cref="Render"/>; how it moves and dies is in the files beside this one. Its
/// animations queue: each begins when the one before has ended.
/// </summary>
public sealed partial class FigureRenderer : Component
{
    /// <summary>What pointing at the piece does.</summary>
    public enum Mode
    {
        None = 0,

        /// <summary>The player may pick it up.</summary>
        Drag = 1,

        /// <summary>It may be chosen as a target.</summary>
        Highlight = 2,
    }

    public SpriteDrawing figureSprite = null!;
    public Mode mode;
    public Action? onClick;
    public Action<Figure>? onHover;
    public Action<Figure>? onHoverEnd;
    public Action<Figure>? onModeAgnosticHover;
    public Action<Figure>? onModeAgnosticHoverEnd;

    /// <summary>Set for the length of a melee attack; the view is then left alone by everybody else.</summary>
    public bool isAttacking;

    /// <summary>It is on its way out, although it may still be seen.</summary>
    public bool isBeingDestroyed;

    private Figure _figure = null!;

    public Figure figure => _figure;

    public bool IsRoadRoller => _figure.qualifiers.Contains(FigureQualifier.RoadRoller);

    /// <summary>Builds a view that stands on a point of the board.</summary>
    public static FigureRenderer Create(Node container, Vector2 at)
    {
        var node = new Node("Figure", container) { Position2 = at };
        var view = new FigureRenderer { figureSprite = new SpriteDrawing() };
        node.Add(view.figureSprite);
        return node.Add(view);
    }

    /// <summary>Redraws sprite, side and signs from the figure.</summary>
    public void Render(Figure figure)
    {
        _figure = figure;
        Node.Name = figure.type.ToString();
        figureSprite.Sprite = Resources.Sprite($"Pieces/{figure.side}/{figure.RenderedType()}", new Vector2(0.5f, 0.25f));
        figureSprite.Enabled = figure.visible && !isBeingDestroyed;
    }

    public void MoveToDestroyedLayer()
    {
        foreach (var drawing in Node.GetAllInChildren<Drawing>()) drawing.SortingLayer = SortingLayer.Destroyed;
    }

    public void SetAlpha(float alpha)
    {
        foreach (var drawing in Node.GetAllInChildren<Drawing>()) drawing.Color = drawing.Color.WithAlpha(alpha);
    }
}
