using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Pays for a lost piece, one mana more for each turn that it has lasted.</summary>
public sealed class Insurance() : FigureCard(whiteOnly & notKing)
{
    protected override async Task Affect(CardHandler.Context context, Card card, Figure figure)
    {
        var game = context.game;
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
