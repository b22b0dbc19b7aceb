using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A disguise that holds until its wearer strikes.</summary>
public sealed class Chameleon() : FigureCard(whiteOnly & noAuras & notKing), ILastingEffect
{
    protected override async Task Affect(CardHandler.Context context, Card card, Figure figure)
    {
        var game = context.game;
        figure.qualifiers.Add(FigureQualifier.Camouflage);
        UnmaskOnAttack(game, figure);
        await context.PlayArrival(figure, FigureQualifier.Camouflage);
    }

    public void BattleResumed(GameController game)
    {
        foreach (var figure in game.GetGameState()!.figures)
        {
            if (figure.qualifiers.Contains(FigureQualifier.Camouflage)) UnmaskOnAttack(game, figure);
        }
    }

    private static void UnmaskOnAttack(GameController game, Figure figure)
    {
        game.AddOnPreFigureEatenHook(Unmask);

        Task<bool> Unmask(Figure attacker, Figure target, GameController.AttackStyle style)
        {
            if (attacker != figure) return Task.FromResult(false);
            figure.qualifiers.Remove(FigureQualifier.Camouflage);
            game.RemoveOnPreFigureEatenHook(Unmask);
            return Task.FromResult(false);
        }
    }
}
