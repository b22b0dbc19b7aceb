using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Pays for a lost piece, one mana more for each turn that it has lasted.</summary>
public sealed class Insurance() : FigureCard(whiteOnly & notKing), ILastingEffect
{
    protected override Task Affect(CardHandler.Context context, Card card, Figure figure)
    {
        context.game.AscensionInsurance(figure, card);
        return Task.CompletedTask;
    }

    /// <summary>Pays for every way to leave the board, a promotion included.</summary>
    public void FigureLeft(GameController game, Figure figure)
    {
        var policies = game.AscensionEffects.insurance;
        foreach (var policy in policies.FindAll(policy => policy.figure == figure))
        {
            policies.Remove(policy);
            figure.insurancePolicies--;
            var amount = game.GetGameState()!.fullMoveNumber - policy.started + 1;
            Logging.Info($"[Insurance] Paying out insurance of {amount} for {figure}");
            game.GrantManaTo(policy.owner, amount);
            var payee = game.BattleRules.TreasurerOf(policy.owner) ?? figure;
            game.GetFigureRenderer(payee).OrNull()?.PlayManaEarnedAnimation(amount).Forget();
            game.activeEffectsManager?.RemoveEffect(policy.id!).Forget();
        }
    }

    public void BattleResumed(GameController game)
    {
        foreach (var policy in game.AscensionEffects.insurance)
        {
            if (policy.figure is { } figure) figure.insurancePolicies = game.AscensionEffects.insurance.Count(other => other.figure == figure);
            game.activeEffectsManager?.RegisterEffect(policy.id!, Card.insurance, null, policy.owner);
        }
    }
}
