using System.Numerics;
using Engine;

namespace Game;

/// <summary>Brings every view in line with the rules. Whoever changes the state calls <see cref="RenderState"/> afterwards.</summary>
public sealed partial class GameController
{
    public static readonly Vector2 megapieceOriginalPosition = new(0, 1.98f);

    private sealed partial class Battle
    {
        public Node? megapiece;
    }

    private readonly List<Figure> _withoutView = [];
    private readonly List<BoardRenderer.Spot> _shownSpots = [];

    public void RenderState(bool force)
    {
        if (!this.Exists() || _gameState == null || !_runningGame && !force) return;
        PromotePawns();
        SpawnMissingFigures();
        UpdateFigurePositions();
        OpenFogAroundArrivals();
        UpdateFigureModes();
        foreach (var (figure, view) in _battle.views)
        {
            if (view.Exists()) view.Render(figure);
        }
        // A film shows the board alone, also when the rest of the table has been cleared away.
        if (!IsReplaying) RenderPossessions();
        boardRenderer.mode = _mode is Mode.SelectingCell or Mode.SelectingMove ? BoardRenderer.RenderMode.SelectCell : BoardRenderer.RenderMode.Normal;
        RenderMegapiece();
        RenderExitSquares();
        RegradeSpots();
        BattleRules.Render();
    }

    private void RenderPossessions()
    {
        var hasPurse = BattleRules.IsHero(BattleRules.Owner);
        activeEffectsManager?.Side = BattleRules.Owner;
        manaCounter?.Node.Active = hasPurse;
        actionPointCounter?.Node.Active = hasPurse;
        if (hasPurse)
        {
            manaCounter?.SetMana(_gameState!.mana).Forget();
            actionPointCounter?.SetActionPoints(_gameState!.actionPoints).Forget();
        }
        handRenderer.Render(_gameState!, _battle.activeCard);
        drawDeckRenderer?.Render(_gameState!);
    }

    private void SpawnMissingFigures()
    {
        foreach (var figure in _gameState!.figures)
        {
            if (figure.visible && !_battle.views.ContainsKey(figure)) _withoutView.Add(figure);
        }
        foreach (var figure in _withoutView) SpawnView(figure);
        _withoutView.Clear();
    }

    private void SpawnView(Figure figure)
    {
        var isTreat = figure.type == FigureType.DogTreat;
        if (isTreat) Logging.Info($"[GameController] Creating renderer for dog treat at {figure.position}");
        _battle.behaviors.OnFigureAdded(this, figure);
        var view = FigureRenderer.Create(figureContainer, boardRenderer.GetCellCenter(figure.position));
        view.Render(figure);
        if (isTreat)
        {
            Logging.Info($"[GameController] Playing falling animation for dog treat at {figure.position}");
            PlayDogTreatFallingAnimation(view).Forget();
        }
        else if (_battle.newFiguresToAnimate.Remove(figure))
        {
            view.PlayAppearanceFx().Forget();
        }
        if (figure.side == PlayerSide.White) view.mode = FigureRenderer.Mode.Drag;
        view.onClick = () => OnFigureClicked(figure);
        view.onHover = OnFigureHover;
        view.onHoverEnd = OnFigureHoverEnd;
        view.onModeAgnosticHover = OnFigureModeAgnosticHover;
        view.onModeAgnosticHoverEnd = OnFigureModeAgnosticHoverEnd;
        _battle.views[figure] = view;
    }

    /// <summary>The computer's pieces glide to where the rules put them; the player's own, and what cannot move, are set down.</summary>
    private void UpdateFigurePositions()
    {
        if (BoardTurning) return;
        foreach (var figure in _gameState!.figures)
        {
            if (figure == _battle.draggedFigure || !_battle.views.TryGetValue(figure, out var view) || !view.Exists()) continue;
            if (view.isBeingDestroyed || view.isAttacking || view.IsAnimating) continue;
            var center = boardRenderer.GetCellCenter(figure.position);
            if (view.IsAtRestPosition(center)) continue;
            if (figure.side != PlayerSide.White && FigureTypeUtils.Movable(figure.type)) view.PlayMoveAnimation(center, easeOut: true).Forget();
            else view.PlaceAt(center);
        }
    }

    private void UpdateFigureModes()
    {
        foreach (var figure in _gameState!.figures)
        {
            if (!_battle.views.TryGetValue(figure, out var view) || !view.Exists()) continue;
            view.mode = ModeOf(figure);
            // At a dance pieces come and go while the player still chooses.
            if (view.mode == FigureRenderer.Mode.Highlight) view.StartSelectableAnimation();
            else view.StopSelectableAnimation();
        }
    }

    private FigureRenderer.Mode ModeOf(Figure figure)
    {
        if (_mode == Mode.Selecting)
        {
            return _selectedFilter != null && _selectedFilter(figure) && IsVisible(figure.position) ? FigureRenderer.Mode.Highlight : FigureRenderer.Mode.None;
        }
        return _mode == Mode.Normal && SideToAct == figure.side ? FigureRenderer.Mode.Drag : FigureRenderer.Mode.None;
    }

    private void RenderMegapiece()
    {
        if (_gameState!.megapieceHealth < 0 || _battle.megapiece.Exists()) return;
        _battle.megapiece = MegapieceAnimator.Create(Node, megapieceOriginalPosition);
        RegisterCleanupOnGameEnd(_battle.megapiece);
        var machine = _battle.megapiece.Get<MegapieceAnimator>()!;
        var ground = new Node("Megapiece ground");
        ground.Add(new MegapieceGround { Board = boardRenderer, IsFree = () => !machine.Exists() || machine.IsAway });
        RegisterCleanupOnGameEnd(ground);
    }

    private void RenderExitSquares()
    {
        var exits = _gameState!.exitSquares;
        if (exits.Count != _battle.exits.Count) MarkExits(exits);
        for (var i = 0; i < exits.Count; i++)
        {
            if (_battle.exits[i].Exists()) _battle.exits[i].LiesInStorm = IsPositionInStorm(exits[i]);
        }
    }

    private void MarkExits(List<BoardPosition> exits)
    {
        foreach (var marker in _battle.exits)
        {
            if (marker.Exists()) marker.Hide().Forget();
        }
        _battle.exits.Clear();
        foreach (var cell in exits)
        {
            var marker = ExitRenderer.Create(figureContainer, boardRenderer.GetCellCenter(cell));
            _battle.exits.Add(marker);
            marker.Show().Forget();
        }
    }

    /// <summary>Spots show the capture look exactly where something can be taken now.</summary>
    private void RegradeSpots()
    {
        if (_gameState!.isDanceModeActive && _battle.draggedFigure is { } held)
        {
            // The others dance on while it is held, and it may itself become another.
            boardRenderer.ClearAllNonEnemySpots();
            MarkWaysOf(held);
        }
        boardRenderer.CopySpotsTo(_shownSpots);
        if (_shownSpots.Count == 0) return;
        boardRenderer.ClearAllNonEnemySpots();
        foreach (var spot in _shownSpots)
        {
            if (!spot.enemy) boardRenderer.AddSpot(spot with { attacking = IsCaptureTarget(GetVisibleFigure(spot.position)) });
        }
        _shownSpots.Clear();
    }

    /// <summary>The view of a figure; it may be on its way out, so ask whether it exists.</summary>
    public FigureRenderer? GetFigureRenderer(Figure figure) => _battle.views.GetValueOrDefault(figure);

    public int FigureRendererCount => _battle.views.Count;

    public Figure? GetVisibleFigure(BoardPosition position) => IsVisible(position) ? _gameState!.GetFigureAtPosition(position) : null;

    public List<Figure> GetVisibleFigures() => _gameState!.figures.FindAll(figure => figure is { eaten: false, visible: true } && IsVisible(figure.position));

    public void AddSprite(BoardPosition position, Sprite sprite, string name, Material material, int sortingOrder) =>
        AddObject(position, new Node(name, figureContainer).Add(
            new SpriteDrawing { Sprite = sprite, Material = material, SortingLayer = SortingLayer.BoardIcons, Order = sortingOrder }));

    /// <summary>Shows the cells that an enemy threatens, and the enemy's temper.</summary>
    public bool ShowEnemyDangerSpots(Figure figure)
    {
        if (!CanPreviewEnemy(figure)) return false;
        var attacked = _legalMoveEvaluator.GetUnderAttackPositions(figure);
        if (attacked is not { Count: > 0 }) return false;
        if (GetFigureRenderer(figure) is not { } view || !view.Exists() || view.isBeingDestroyed)
        {
            _battle.hoveredFigure = null;
            return false;
        }
        view.StartAngryShakingAnimation();
        _battle.hoveredFigure = figure;
        foreach (var cell in attacked) boardRenderer.AddSpot(new BoardRenderer.Spot(cell, attacking: true, selfHarming: false, forceOverlay: false, enemy: true));
        return true;
    }
}
