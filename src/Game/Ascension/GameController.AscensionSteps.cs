using Game.Ascension;

namespace Game;

/// <summary>What an Ascension run passes through between two battles, and its end.</summary>
public sealed partial class GameController
{
    public Task ShowAscensionShop(AscensionShop shop)
    {
        HideAllContainers();
        AscensionScorePopup.Clear(this);
        _ascensionHud?.Show(false);
        return AscensionShopPresentation.Run(this, shop);
    }

    public Task ShowAscensionResult(bool won, int reward)
    {
        HideAllContainers();
        _ascensionHud?.Show(false);
        var run = AscensionRun!;
        if (won)
        {
            var next = run.tier == Tier.Sovereign ? "Sovereign mastery recorded." : $"{run.tier + 1} unlocked.";
            return AscensionView.Ending("Ascension complete", $"{Rules.RoundCount} victories · {run.tier} completed.\n{next}\nFinal reward: {reward} mana.", "Tier selection", run.tier);
        }
        var battle = _gameState?.ascensionBattle;
        return AscensionView.Ending(
            "Ascension ended",
            $"Run ended on round {run.round}/{Rules.RoundCount}.\n{ascensionLossReason ?? "The battle was left"}.\nScore {battle?.score} / {battle?.target}.\nYour unlocked titles remain available.",
            "Tier selection",
            won: null);
    }

    public Task<bool> ConfirmAscensionChange(string message) => AscensionView.Confirm("Change figure flavour", message, "Replace flavour", destructive: false);
}
