using Game.Ascension;

namespace Game.Cards;

/// <summary>Flowers on a free cell: mana every second turn, a cure for the corrupted, and a memory of whoever falls there.</summary>
public sealed class Garden : CardHandler, ILastingEffect
{
    public CellFilter FirstCellTarget(CardHandler.Context context) => CellFilters.unoccupied;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        var cell = await context.SelectCell(CellFilters.unoccupied);
        await context.BeginEffect();
        game.AscensionGarden(cell);
    }

    /// <summary>Whoever planted it, both players of a Versus harvest in their own turns.</summary>
    public void TurnsCounted(GameController game)
    {
        var now = game.GetGameState()!.fullMoveNumber;
        foreach (var garden in game.AscensionEffects.gardens)
        {
            if (now < (game.BlackCasts ? garden.blackDue : garden.due)) continue;
            game.HarvestGarden(garden.position);
            if (game.BlackCasts) garden.blackDue = now + GardenEffect.TurnsToRipen;
            else garden.due += GardenEffect.TurnsToRipen;
        }
    }

    public Task TurnEnded(GameController game)
    {
        foreach (var garden in game.AscensionEffects.gardens)
        {
            if (game.GetFigure(garden.position) is not { side: PlayerSide.Corrupted } patient) continue;
            game.AwardAscensionConversion(null, patient);
            patient.Cure(HomeOf(game, patient, garden));
        }
        return Task.CompletedTask;
    }

    /// <summary>Remembers whoever is lost in it. A promotion is no loss.</summary>
    public async Task FigureRemoved(GameController game, Figure figure)
    {
        if (figure.successor != null) return;
        foreach (var garden in game.AscensionEffects.gardens.FindAll(garden => garden.position == figure.position))
        {
            await game.GiveVersusCard(HomeOf(game, figure, garden), Card.memory);
        }
    }

    public void ShowOnBoard(GameController game)
    {
        foreach (var garden in game.AscensionEffects.gardens) game.AddGardenVisual(garden.position, grow: false);
    }

    private static PlayerSide HomeOf(GameController game, Figure figure, GardenEffect garden) =>
        game.BattleRules.IsHero(figure.side) ? figure.side : game.BattleRules.IsHero(figure.initialSide) ? figure.initialSide : garden.owner;
}
