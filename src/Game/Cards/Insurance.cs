using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Pays for a lost piece, one mana more for each turn that it has lasted.</summary>
public sealed class Insurance : CardHandler
{
    private static readonly FigureFilterWrapper filter = whiteOnly & notKing;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public bool Applicable(CardHandler.Context context) => context.HasTarget(filter);

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(filter, true) is not { } figure) return;
        await context.BeginEffect();
        if (game.HasPersistentBattle)
        {
            game.AscensionInsurance(figure, card);
            return;
        }

        figure.insurancePolicies++;
        game.GetFigureRenderer(figure).OrNull()?.Render(figure);
        var (paidOut, currentPayout, effect) = (false, 1, $"investment_{Guid.NewGuid()}");
        game.ScheduleInTurns(1, Accrue);
        game.AddOnFigureRemovedHook(PayOut);
        game.activeEffectsManager?.RegisterEffect(effect, card, null);

        void Accrue()
        {
            if (paidOut) return;
            currentPayout++;
            game.ScheduleInTurns(1, Accrue);
        }

        Task PayOut(Figure removed)
        {
            if (removed != figure) return Task.CompletedTask;
            Logging.Info($"[Insurance] Paying out insurance of {currentPayout} for {figure}");
            paidOut = true;
            figure.insurancePolicies--;
            game.GrantMana(figure.position, currentPayout);
            game.RemoveOnFigureRemovedHook(PayOut);
            game.activeEffectsManager?.RemoveEffect(effect).Forget();
            return Task.CompletedTask;
        }
    }
}
