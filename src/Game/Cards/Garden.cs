using Engine;

namespace Game.Cards;

/// <summary>Flowers on a free cell: mana every second turn, a cure for the corrupted, and a memory of whoever falls there.</summary>
public sealed class Garden : CardHandler
{
    private const int TurnsToRipen = 2;

    public CellFilter FirstCellTarget(CardHandler.Context context) => CellFilters.unoccupied;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        var cell = await context.SelectCell(CellFilters.unoccupied);
        await context.BeginEffect();
        if (game.HasPersistentBattle)
        {
            game.AscensionGarden(cell);
            return;
        }

        game.ScheduleInTurns(TurnsToRipen, Ripen);
        game.onTurnEnd += _ =>
        {
            if (game.GetFigure(cell) is { side: PlayerSide.Corrupted } patient) patient.Cure(PlayerSide.White);
        };
        game.AddOnFigureRemovedHook(removed => removed.position == cell ? game.AddCardToHand(Card.memory) : Task.CompletedTask);
        game.AddGardenVisual(cell, grow: true);
        game.HarvestGarden(cell);

        void Ripen()
        {
            game.HarvestGarden(cell);
            game.ScheduleInTurns(TurnsToRipen, Ripen);
        }
    }
}
