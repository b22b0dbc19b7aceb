namespace Game;

/// <summary>Takes runs that were saved under older rules over into today's.</summary>
public static partial class DescentSave
{
    private const int RulesVersion = 3;

    private static void Migrate(ProfileState profile)
    {
        var run = profile.descent ?? throw new InvalidDataException("It holds no run.");
        if (run.rulesVersion == 0 && run.round is >= 1 and <= 40)
        {
            // There were three more rounds at the beginning.
            run.round = run.round <= 3 ? 1 : Math.Max(2, run.round - 3);
            run.rulesVersion = 1;
        }
        if (run.round is < 1 or > DescentRules.RoundCount || !Enum.IsDefined(run.phase)) throw new InvalidDataException($"It stands at round {run.round}, phase {run.phase}.");
        profile.unlockedPowerups.Clear();
        if (run.rulesVersion < RulesVersion) BringToAltar(profile, run);
        run.rulesVersion = RulesVersion;
    }

    /// <summary>The altar used to sell amulets, and later paid only on leaving; in some rounds there was none.</summary>
    private static void BringToAltar(ProfileState profile, DescentState run)
    {
        switch (run.phase)
        {
            case DescentPhase.Amulets:
                run.sacrificedCards = 0;
                run.sacrificeReturnPhase = DescentPhase.Battle;
                DescentShop.Clear(profile);
                break;
            case DescentPhase.Sacrifice:
                profile.storedMana += DescentRules.SacrificeMana * Math.Clamp(run.sacrificedCards, 0, DescentRules.SacrificeLimit);
                run.sacrificeReturnPhase = DescentPhase.Battle;
                DescentShop.Clear(profile);
                break;
            case DescentPhase.Cards or DescentPhase.Figures when run.round % 5 == 0:
                run.sacrificedCards = 0;
                run.sacrificeReturnPhase = run.phase;
                break;
            default:
                return;
        }
        run.phase = DescentPhase.Sacrifice;
    }
}
