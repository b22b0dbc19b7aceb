using Engine;
using Game.Ascension;

namespace Game;

/// <summary>How what cards have begun in a saved battle goes on: at each turn's start and end, after a card, when a figure falls, after a resume.</summary>
public sealed partial class GameController
{
    private bool _restoringEffects;

    /// <summary>Everything that the stored table does not hold: pills, multipliers, flowers, beams.</summary>
    private void RestoreAscensionEffects()
    {
        var (effects, battle) = (AscensionEffects, _gameState!.ascensionBattle!);
        void ShowPill(string id, CardType type, int? turns = null) => activeEffectsManager?.RegisterEffect(id, Card.Of(type), turns);

        foreach (var (id, end) in effects.investments)
        {
            ShowPill(id, CardType.Investment, end - battle.turn + 1);
            AttachInvestment(id);
        }
        foreach (var policy in effects.insurance)
        {
            if (policy.figure != null) policy.figure.insurancePolicies++;
            ShowPill(policy.id!, CardType.Insurance);
        }
        foreach (var id in effects.echoes) ShowPill(id, CardType.Echo);
        if (effects.memory) ShowPill("memory", CardType.Memory);
        if (effects.memoryBlack) ShowPill("memory:black", CardType.Memory);
        if (effects.sacrifice) ShowPill("sacrifice", CardType.Sacrifice);
        foreach (var garden in effects.gardens) AddGardenVisual(garden.position, grow: false);
        foreach (var figure in _gameState.figures)
        {
            if (figure.qualifiers.Contains(FigureQualifier.Camouflage)) Chameleon.UnmaskOnAttack(this, figure);
        }

        _restoringEffects = true;
        try
        {
            foreach (var link in effects.links.ToList())
            {
                if (link is not { first: { } first, second: { } second } || !StandsOnBoard(first) || !StandsOnBoard(second)) continue;
                Link.ApplyLink(new CardHandler.Context { game = this }, first, second);
            }
        }
        finally
        {
            _restoringEffects = false;
        }
    }

    private bool StandsOnBoard(Figure? figure) => figure != null && _gameState!.figures.Contains(figure);

    /// <summary>When the turn of the side to move begins.</summary>
    private void TickAscensionEffects()
    {
        if (!KeepsEffects) return;
        EndTimedEffects();
        AgeInvestments();
        if (AscensionEffects.sacrifice)
        {
            AscensionEffects.sacrifice = false;
            activeEffectsManager?.RemoveEffect("sacrifice").Forget();
        }
        HarvestRipeGardens();
        foreach (var figure in _gameState!.figures.FindAll(figure => figure.side == ActingSide && !figure.eaten))
        {
            CollectTax(figure);
            CleanseWithAmulet(figure);
        }
    }

    private void EndTimedEffects()
    {
        var due = AscensionEffects.timed.FindAll(effect => effect.due <= _gameState!.fullMoveNumber && effect.caster == ActingSide);
        foreach (var effect in due)
        {
            AscensionEffects.timed.Remove(effect);
            if (effect.figure is not { } figure || !StandsOnBoard(figure)) continue;
            switch (effect.kind)
            {
                case "qualifier":
                    figure.qualifiers.Remove(effect.qualifier);
                    break;
                case "outstaff":
                    ReturnOutstaffFigure(figure);
                    break;
                case "shape":
                    ShapeShifter.TransformFigure(this, figure, figure.shapeShifterNextType ?? figure.type);
                    ShapeShifter.ApplyShapeShifterEffect(figure);
                    break;
            }
        }
    }

    private void AgeInvestments()
    {
        foreach (var (id, end) in AscensionEffects.investments.ToList())
        {
            var left = end - _gameState!.ascensionBattle!.turn;
            if (left > 0)
            {
                activeEffectsManager?.UpdateEffectTurns(id, left);
                continue;
            }
            AscensionEffects.investments.Remove(id);
            activeEffectsManager?.RemoveEffect(id).Forget();
        }
    }

    /// <summary>Whoever planted it, both players of a Versus harvest in their own turns.</summary>
    private void HarvestRipeGardens()
    {
        var now = _gameState!.fullMoveNumber;
        foreach (var garden in AscensionEffects.gardens)
        {
            if (now < (BlackCasts ? garden.blackDue : garden.due)) continue;
            HarvestGarden(garden.position);
            if (BlackCasts) garden.blackDue = now + 2;
            else garden.due += 2;
        }
    }

    /// <summary>When any turn has ended.</summary>
    private async Task AscensionTurnEndEffects()
    {
        if (!KeepsEffects) return;
        var state = _gameState!;
        foreach (var garden in AscensionEffects.gardens)
        {
            if (GetFigure(garden.position) is not { side: PlayerSide.Corrupted } patient) continue;
            AwardAscensionConversion(null, patient);
            patient.Cure(IsVersus ? HomeOf(patient, garden) : PlayerSide.White);
        }
        foreach (var figure in state.figures.FindAll(figure => figure.qualifiers.Contains(FigureQualifier.Politician)))
        {
            var key = FigureEffectKey(figure);
            var before = AscensionEffects.politicianPositions.GetValueOrDefault(key, figure.position);
            AscensionEffects.politicianPositions[key] = figure.position;
            if (before == figure.position || state.hand.Count == 0) continue;
            await DiscardCard(state.hand[0]);
            state.DrawRandomCard();
            RenderState(false);
        }
    }

    private static PlayerSide HomeOf(Figure figure, GardenEffect garden)
    {
        foreach (var side in (PlayerSide[])[figure.side, figure.initialSide])
        {
            if (side is PlayerSide.White or PlayerSide.Black) return side;
        }
        return garden.owner;
    }

    private async Task AscensionRemovalEffects(Figure figure)
    {
        if (!KeepsEffects) return;
        foreach (var garden in AscensionEffects.gardens.FindAll(garden => garden.position == figure.position))
        {
            await GiveVersusCard(HomeOf(figure, garden), Card.memory.NewInstance());
        }
    }

    private void PayAscensionInsurance(Figure figure)
    {
        if (!KeepsEffects) return;
        foreach (var policy in AscensionEffects.insurance.FindAll(policy => policy.figure == figure))
        {
            AscensionEffects.insurance.Remove(policy);
            figure.insurancePolicies--;
            var amount = _gameState!.fullMoveNumber - policy.started + 1;
            GrantManaTo(policy.owner, amount);
            var payee = IsVersus ? VersusKing(policy.owner) ?? figure : figure;
            GetFigureRenderer(payee).OrNull()?.PlayManaEarnedAnimation(amount).Forget();
            activeEffectsManager?.RemoveEffect(policy.id!).Forget();
        }
    }

    private async Task AscensionPostCardEffects(Card card)
    {
        if (!KeepsEffects || card.type is CardType.Commission or CardType.Drill) return;
        var effects = AscensionEffects;
        if (effects.sacrifice && card.type != CardType.Sacrifice)
        {
            GrantMana(null, 3);
            RemoveOwnedSingleUseCard(card);
        }
        if ((BlackCasts ? effects.memoryBlack : effects.memory) && card.type != CardType.Memory)
        {
            if (BlackCasts) effects.memoryBlack = false;
            else effects.memory = false;
            await GiveVersusCard(ActingSide, card.NewInstance());
            activeEffectsManager?.RemoveEffect(MemoryEffectId).Forget();
        }
        if (card.type == CardType.Echo || !CardTypes.Repeatable(card.type)) return;
        foreach (var id in effects.echoes.ToList()) await RepeatCard(card, id);
    }

    private async Task RepeatCard(Card card, string echo)
    {
        AscensionEffects.echoes.Remove(echo);
        SetForceSelection();
        try
        {
            await PlayCardInterjection(card);
            var context = new CardHandler.Context { game = this };
            if (!card.handler!.Applicable(context)) return;
            _gameState!.ascensionBattle!.cardsPlayed++;
            await card.handler.HandleCardCancellable(context, card);
        }
        catch (UserInterruptedException) { }
        finally
        {
            ClearForcedSelection();
            if (activeEffectsManager is { } pills) await pills.RemoveEffect(echo);
        }
    }
}
