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
        game.AscensionGarden(cell);
    }
}
