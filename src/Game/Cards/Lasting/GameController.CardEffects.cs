using Game.Ascension;

namespace Game;

/// <summary>How cards enter what shall last into the battle's table, and the pills that show it.</summary>
public sealed partial class GameController
{
    internal PersistentEffects AscensionEffects => _gameState!.ascensionBattle!.effects;

    internal bool BlackCasts => ActingSide == PlayerSide.Black;

    public string MemoryEffectId => Memory.EffectOf(ActingSide);

    /// <param name="kind">What happens then: <see cref="TimedEffect.Qualifier"/>, or the kind of a card.</param>
    public void AscensionSchedule(Figure? figure, string kind, int turns, FigureQualifier qualifier = default) =>
        AscensionEffects.timed.Add(new TimedEffect { kind = kind, figure = figure, qualifier = qualifier, due = _gameState!.fullMoveNumber + turns, caster = ActingSide });

    public void AscensionInvestment(Card card)
    {
        var id = $"investment:{Guid.NewGuid()}";
        AscensionEffects.investments[id] = _gameState!.ascensionBattle!.turn + Investment.Turns;
        activeEffectsManager?.RegisterEffect(id, card, Investment.Turns);
        AttachInvestment(id);
    }

    internal void AttachInvestment(string id) =>
        AddManaMultiplier((attacker, _) => attacker.side == PlayerSide.White && AscensionEffects.investments.ContainsKey(id) ? 2 : 1);

    /// <summary>Whether a policy pays when the figure falls.</summary>
    public static bool IsInsured(Figure figure) => figure.insurancePolicies > 0;

    /// <summary>Whether points are set on an enemy's head.</summary>
    public static bool HasBounty(Figure figure) =>
        figure is { side: not PlayerSide.White, ascensionEnemyId: { } enemy } && instance?._gameState?.ascensionBattle?.bounties.ContainsKey(enemy) == true;

    public void AscensionInsurance(Figure figure, Card card)
    {
        var id = $"insurance:{Guid.NewGuid()}";
        AscensionEffects.insurance.Add(new InsuranceEffect { figure = figure, started = _gameState!.fullMoveNumber, id = id, owner = ActingSide });
        figure.insurancePolicies++;
        activeEffectsManager?.RegisterEffect(id, card, null, ActingSide);
    }

    public void AscensionEcho(Card card)
    {
        var id = $"echo:{Guid.NewGuid()}";
        AscensionEffects.echoes.Add(id);
        activeEffectsManager?.RegisterEffect(id, card, null);
    }

    public void AscensionMemory(Card card)
    {
        if (BlackCasts) AscensionEffects.memoryBlack = true;
        else AscensionEffects.memory = true;
        activeEffectsManager?.RegisterEffect(MemoryEffectId, card, null, ActingSide);
    }

    public void AscensionSacrifice(Card card)
    {
        AscensionEffects.sacrifice = true;
        activeEffectsManager?.RegisterEffect("sacrifice", card, null);
    }

    public void AscensionGarden(BoardPosition position)
    {
        var due = _gameState!.fullMoveNumber + GardenEffect.TurnsToRipen;
        AscensionEffects.gardens.Add(new GardenEffect { position = position, due = due, blackDue = due, owner = ActingSide });
        AddGardenVisual(position, grow: true);
        HarvestGarden(position);
    }

    public void AscensionPolitician(Figure figure) => AscensionEffects.politicianPositions[_gameState!.ascensionBattle!.KeyOf(figure)] = figure.position;
}
