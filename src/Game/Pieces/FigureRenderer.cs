using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The view of one figure: on the board, in a shop, or alone in a menu. What it shows comes from <see cref="Render"/>; how it is
/// touched, how it moves and how it dies is in the files beside this one.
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

    /// <summary>The piece's drawing. Its node squashes and stretches around the foot; signs hang below it.</summary>
    public SpriteDrawing figureSprite = null!;

    /// <summary>Set for the length of a melee attack; the view is then left alone by everybody else.</summary>
    public bool isAttacking;

    /// <summary>Lets a piece that stands alone, without a battle, show a figure of its own once it starts.</summary>
    public bool useDefaultFigure;
    public FigureType defaultFigureType = FigureType.Pawn;
    public PlayerSide defaultFigureSide = PlayerSide.White;
    public List<FigureQualifier> defaultFigureQualifiers = [];

    private Figure _figure = null!;
    private GameController? _gameController;
    private SortingGroup _group = null!;
    private bool _destroying;
    private int _seenMoves = -1;

    /// <summary>Raised once for each piece, when its death begins.</summary>
    public static event Action<FigureRenderer, Figure>? Falling;

    public Figure figure => _figure;

    public bool IsRoadRoller => _looks.Rank == FigureType.Pawn && Has(FigureQualifier.RoadRoller);

    /// <summary>It is on its way out, although it may still be seen: it takes no more redraws, moves or hovering.</summary>
    public bool isBeingDestroyed
    {
        get => _destroying;
        private set
        {
            var falls = value && !_destroying;
            _destroying = value;
            if (falls) Falling?.Invoke(this, _figure);
        }
    }

    public Mode mode
    {
        get;
        set
        {
            // Everybody's mode is written at every redraw of the board, so the usual case must cost nothing.
            if (field != value) figureSprite.Color = Color.White;
            if (field != Mode.Drag) StopFocusAnimation();
            StopAngryShakingAnimation();
            field = value;
        }
    }

    /// <summary>Builds a view that stands on a point of the board.</summary>
    public static FigureRenderer Create(Node container, Vector2 at)
    {
        PieceArt.Prepare();
        var node = new Node("Figure", container) { Position2 = at };
        var body = new Node("Body", node);
        var view = new FigureRenderer
        {
            figureSprite = new SpriteDrawing(),
            _group = body.Add<SortingGroup>(),
            _gameController = GameController.instance,
        };
        new Node("Sprite", body).Add(view.figureSprite);
        view._shadow = new Node("Shadow", node).Add(new SpriteDrawing { Order = ShadowOrder, Sprite = PieceArt.Shadow(0) });
        node.Add(new BoxArea { Drawing = view.figureSprite });
        return node.Add(view);
    }

    protected override void OnStarted()
    {
        if (useDefaultFigure) RenderDefaultFigure().Forget();
    }

    private async Task RenderDefaultFigure()
    {
        await Wait.NextFrame(Lifetime);
        // Somebody may have given it a figure meanwhile.
        if (_figure == null) Render(new Figure(defaultFigureType, defaultFigureSide, new BoardPosition(0, 0)) { qualifiers = [.. defaultFigureQualifiers] });
    }

    protected override void OnUpdate()
    {
        UpdateSelectableVisual();
    }

    protected override void OnLateUpdate()
    {
        DrawIce();
        if (Node.Moves == _seenMoves) return;
        StandOnGround();
        _seenMoves = Node.Moves;
    }

    /// <summary>
    /// The whole piece lies this much higher among the drawings: 1000 while it is carried or moves, 0 at rest. Signs need no care, since
    /// the piece and what hangs on it sort as one.
    /// </summary>
    public void SetSortingOrderOffset(int offset) => _group.Order = BelowFog(offset);

    /// <summary>What others do in a fog stays in it: neither their pieces nor what these leave behind is lifted above.</summary>
    private int BelowFog(int order) =>
        _figure is { side: not PlayerSide.White } && _gameController?.fogOfWarManager is { IsRunning: true } fog ? Math.Min(order, fog.sortingOrder - 1) : order;

    /// <summary>A burst that stays where it began when the piece goes on.</summary>
    internal void LeaveBurst(Vector2 at, SheetRun run) => PieceBurst.Alone(MotionOwner, at, run, BelowFog(PieceBurst.AboveOrder));

    internal void LeaveEcho() => PieceMotionVfx.Echo(MotionOwner, figureSprite, BelowFog(PieceMotionVfx.EchoOrder), Has(FigureQualifier.Ghost));

    public void MoveToDestroyedLayer() => _group.SortingLayer = SortingLayer.Destroyed;

    /// <summary>Where the way out lies in the storm, clouds hide nobody who takes it.</summary>
    public void RiseAboveStorm() => (_group.SortingLayer, _group.Order) = (SortingLayer.BoardOverlay, BoardStorm.Order + 2);

    public void SetAlpha(float alpha)
    {
        figureSprite.Color = figureSprite.Color.WithAlpha(alpha);
        _shadow.Color = _shadow.Color.WithAlpha(alpha);
    }

    /// <summary>As if nothing had ever happened to the drawing, to play effects again.</summary>
    public void ResetFx()
    {
        isBeingDestroyed = false;
        Node.Active = figureSprite.Enabled = _shadow.Enabled = true;
        SetAlpha(1);
        figureSprite.Color = Color.White;
    }
}
