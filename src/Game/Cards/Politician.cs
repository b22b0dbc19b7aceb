using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A pawn with a politician's moves and expenses: each step costs the first card of the hand.</summary>
public sealed class Politician : CardHandler, ILastingEffect
{
    private static readonly FigureFilter filter = All(whiteOnly, basic, pawnOnly);

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(filter, true) is not { } pawn) return;
        await context.BeginEffect();
        var before = game.GetFigureRenderer(pawn).OrNull()?.figureSprite.Sprite;
        pawn.qualifiers.Add(FigureQualifier.Politician);
        game.AscensionPolitician(pawn);
        await context.PlayArrival(pawn, FigureQualifier.Politician, before);
    }

    public async Task TurnEnded(GameController game)
    {
        var state = game.GetGameState()!;
        var (battle, positions) = (state.ascensionBattle!, game.AscensionEffects.politicianPositions);
        foreach (var figure in state.figures.FindAll(figure => figure.qualifiers.Contains(FigureQualifier.Politician)))
        {
            var key = battle.KeyOf(figure);
            var known = positions.TryGetValue(key, out var before);
            if (!known && !game.BattleRules.EveryPoliticianTrades) continue;
            positions[key] = figure.position;
            if (!known || before == figure.position || state.hand.Count == 0) continue;
            var discard = game.DiscardCard(state.hand[0]);
            if (!game.BattleRules.EveryPoliticianTrades)
            {
                discard.Forget();
                continue;
            }
            await discard;
            state.DrawRandomCard();
            game.RenderState(false);
        }
    }
}
