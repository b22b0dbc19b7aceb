/*
 * Decides for one card type whether it can be played, on which figures, and what it changes in the
 * battle or the run. Applicable looks for a figure that IsTarget accepts, or reads the battle's
 * flags for the two cards without a target. HandleCardCancellable checks Applicable again, then
 * has the player choose and confirm, and changes state only once BeginEffect has been awaited.
 */
namespace Game.Ascension;

/// <summary>Plays all seven: they set marks, and the score makes something of them.</summary>
public sealed class AscensionCardHandler(CardType type, Flavour flavour) : CardHandler
{
    private const int BountyPoints = 50, DrillPoints = 20;

    /// <summary>
    /// Null means that the card takes no figure. Both callers deal with those two types first,
    /// which is why they may use the filter with a null-forgiving mark.
    /// </summary>
    public FigureFilter? FirstFigureTarget(CardHandler.Context context) =>
        type is CardType.Reprisal or CardType.ColdBlood ? null : figure => IsTarget(context.game, figure);

    private bool IsTarget(GameController game, Figure figure)
    {
        if (game.AscensionRun is not { } run || game.GetGameState()?.ascensionBattle is not { } battle || figure.eaten) return false;
        // Bounties are kept by enemy id, so a black figure without an id can't be marked, nor can
        // an enemy that already has a bounty.
        if (type == CardType.Bounty) return figure is { side: PlayerSide.Black, ascensionEnemyId: { } enemy } && !battle.bounties.ContainsKey(enemy);
        if (figure.side != PlayerSide.White) return false;
        // May be null, which rules out Commission and Drill; the other two look only at the
        // figure's slot in the battle.
        var progress = run.Progress(figure);
        return type switch
        {
            CardType.Commission => progress != null && progress.flavour != flavour && Flavours.Eligible(flavour, progress.type),
            CardType.Drill => progress is { type: not FigureType.King },
            CardType.DoubleDown => battle.CaptureSlot(figure).doubleDownUntil < battle.turn,
            CardType.Formation => !battle.CaptureSlot(figure).formation,
            _ => false,
        };
    }

    public bool Applicable(CardHandler.Context context)
    {
        if (context.game.GetGameState()?.ascensionBattle is not { } battle) return false;
        return type switch
        {
            CardType.ColdBlood => !battle.coldBlood,
            CardType.Reprisal => battle is { revengeReady: true, reprisal: false },
            _ => context.HasTarget(FirstFigureTarget(context)!),
        };
    }

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        if (!Applicable(context)) throw new UserInterruptedException();
        var battle = context.game.GetGameState()!.ascensionBattle!;
        if (type is CardType.Reprisal or CardType.ColdBlood)
        {
            await context.BeginEffect();
            if (type == CardType.Reprisal) battle.reprisal = true;
            else battle.coldBlood = true;
            return;
        }

        if (await context.SelectFigure(FirstFigureTarget(context)!, true) is not { } figure) return;
        var progress = context.game.AscensionRun!.Progress(figure);
        // Asks only when a perk would be replaced, because the change also sets the piece's
        // veteran growth back to 0.
        if (type == CardType.Commission && progress!.flavour != Flavour.None)
        {
            if (!await context.game.ConfirmAscensionChange(progress.flavour, flavour, progress.veteranGrowth)) throw new UserInterruptedException();
        }
        await context.BeginEffect();
        switch (type)
        {
            case CardType.Commission:
                (progress!.flavour, progress.veteranGrowth) = (flavour, 0);
                break;
            case CardType.Drill:
                progress!.training += DrillPoints;
                break;
            case CardType.Bounty:
                battle.bounties[figure.ascensionEnemyId!] = BountyPoints;
                break;
            case CardType.DoubleDown:
                // Played on turn 5 this stores 6, and IsTarget wants a value below the current
                // turn, so the piece can be chosen again from turn 7.
                battle.CaptureSlot(figure).doubleDownUntil = battle.turn + 1;
                break;
            case CardType.Formation:
                battle.CaptureSlot(figure).formation = true;
                break;
        }
    }
}
