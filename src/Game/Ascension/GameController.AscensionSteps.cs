using Game.Ascension;

namespace Game;

/// <summary>What an Ascension run passes through between two battles, and its end.</summary>
public sealed partial class GameController
{
    public async Task ShowAscensionShop(AscensionShop shop)
    {
        await LeaveTable();
        AscensionScorePopup.Clear(this);
        _ascensionHud?.Show(false);
        await AscensionView.Shop(this, shop);
    }

    public async Task ShowAscensionResult(bool won, int reward)
    {
        await LeaveTable();
        _ascensionHud?.Show(false);
        var run = AscensionRun!;
        if (won)
        {
            string Next() => run.tier == Tier.Sovereign ? Localization.GetString("ascension_mastery") : string.Format(Localization.GetString("ascension_next"), Rules.Name(run.tier + 1));
            await AscensionView.Ending(
                "ascension_won_title", () => string.Format(Localization.GetString("ascension_won"), Rules.RoundCount, Rules.Name(run.tier), Next(), reward), "ascension_ranks", run.tier);
            return;
        }
        var (battle, reason) = (_gameState?.ascensionBattle, VerdictReason);
        string Reason() => VerdictTexts.Tell(reason) is { Length: > 0 } told ? told : Localization.GetString("ascension_lost_left");
        await AscensionView.Ending(
            "ascension_ended_title", () => string.Format(Localization.GetString("ascension_ended"), run.round, Rules.RoundCount, Reason(), battle?.score, battle?.target), "ascension_ranks", won: null);
    }

    /// <param name="growth">What the perk has earned and would lose.</param>
    public Task<bool> ConfirmAscensionChange(Flavour from, Flavour to, int growth) =>
        AscensionView.Confirm(from == Flavour.Veteran ? "ascension_veteran" : "ascension_flavour", () => [Flavours.Name(from), Flavours.Name(to), growth]);
}
