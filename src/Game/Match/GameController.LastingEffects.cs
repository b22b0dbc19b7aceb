using Engine;

namespace Game;

/// <summary>What cards have left on the board and what it does turn after turn: taxes, charms, gardens, pieces on loan.</summary>
public sealed partial class GameController
{
    /// <summary>One mana for each neighbour of another side.</summary>
    public void CollectTax(Figure collector)
    {
        if (!_runningGame || collector.eaten || !collector.qualifiers.Contains(FigureQualifier.TaxCollector)) return;
        var payers = Neighbours(collector).Where(figure => figure.side != collector.side && figure.side != PlayerSide.None).ToList();
        if (payers.Count == 0) return;
        GrantMana(collector, payers.Count);
        if (GetFigureRenderer(collector).OrNull() is { } view)
        {
            var seen = payers.Where(payer => IsVisible(payer.position)).Select(payer => GetFigureRenderer(payer).OrNull()).OfType<FigureRenderer>();
            view.PlayTaxCollection([.. seen.Select(payer => payer.figureSprite.Bounds.Center)], payers.Count);
        }
        Logging.Info($"[TaxCollector] Figure {collector} collected {payers.Count} mana from enemies");
    }

    /// <summary>Thaws the friends around the bearer and brings those home who were turned.</summary>
    public void CleanseWithAmulet(Figure bearer)
    {
        if (!_runningGame || bearer.eaten || bearer.side != ActingSide || !bearer.qualifiers.Contains(FigureQualifier.Amulet)) return;
        if (GetVisibleFigure(bearer.position) != bearer) return;
        var cleansed = Neighbours(bearer).Where(figure => !figure.eaten && IsVisible(figure.position))
            .Select(figure => (Figure: figure, Before: GetFigureRenderer(figure).OrNull()?.figureSprite.Sprite))
            .Where(patient => Cleanse(bearer, patient.Figure)).ToList();
        if (cleansed.Count == 0) return;

        RenderState(false);
        if (GetFigureRenderer(bearer).OrNull() is not { MotionVisible: true } source) return;
        PieceBurst.Alone(Node, source.figureSprite.Bounds.Center, PieceBurst.AmuletRelease);
        source.PulseSign(FigureQualifier.Amulet);
        foreach (var (figure, before) in cleansed)
        {
            if (GetFigureRenderer(figure).OrNull() is not { MotionVisible: true } view) continue;
            AmuletCleanseVfx.Create(Node, source.figureSprite, view.figureSprite, boardRenderer.cellSize);
            view.PlayCleansing(before).Forget();
        }
    }

    private bool Cleanse(Figure bearer, Figure figure)
    {
        if (figure.side == bearer.side) return figure.qualifiers.Remove(FigureQualifier.Frozen);
        var turned = figure.side == PlayerSide.Corrupted || figure is { side: PlayerSide.Black, initialSide: PlayerSide.White } && !Cards.Outstaff.IsLent(this, figure);
        // Between two heroes nobody can tell whose a turned piece is.
        if (!turned || BattleRules.IsHero(PlayerSide.Black)) return false;
        BattleRules.OnFigureConverted(null, figure);
        figure.Cure(PlayerSide.White);
        return true;
    }

    private IEnumerable<Figure> Neighbours(Figure figure) => figure.position.GetNeighbours().Select(GetFigure).OfType<Figure>();

    public void HarvestGarden(BoardPosition position)
    {
        if (!_runningGame) return;
        GrantManaTo(ActingSide, 1);
        GardenAt(position)?.Harvest(1);
    }

    /// <param name="grow">Takes root before the player's eyes, instead of standing there already.</param>
    public void AddGardenVisual(BoardPosition position, bool grow)
    {
        if (GardenAt(position) == null) AddObject(position, GardenVfx.Create(figureContainer, boardRenderer, position, grow));
    }

    private GardenVfx? GardenAt(BoardPosition position)
    {
        foreach (var (cell, node) in _battle.displayables)
        {
            if (cell == position && node.Exists() && node.Get<GardenVfx>() is { } garden) return garden;
        }
        return null;
    }

    /// <summary>A piece that was lent comes home, if it still stands.</summary>
    public void ReturnOutstaffFigure(Figure figure)
    {
        // A speech may have won it back before.
        if (figure.eaten || figure.side == PlayerSide.White || _gameState?.figures.Contains(figure) != true) return;
        var view = GetFigureRenderer(figure).OrNull();
        var before = view?.figureSprite.Sprite;
        // It may have been corrupted meanwhile.
        figure.Cure(PlayerSide.White);
        view?.PlayRecruitReform(before, RecruitKind.Return).Forget();
    }

    /// <summary>A figure that gained an effect in the middle of a battle begins to live by it.</summary>
    public void OnFigureQualified(Figure figure) => _battle.behaviors.EvaluateBehavioursToActivate(this, figure, again: true);
}
