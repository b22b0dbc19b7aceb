using System.Numerics;
using Engine;
using Game.Ascension;

namespace Game;

/// <summary>What stands between an attacker and its victim: armour, the queen's rescue, guardians.</summary>
public sealed partial class GameController
{
    public bool QueenCanRescue => BattleRules.QueenRescues;

    private async Task<bool> DeflectByArmor(Figure attacker, Figure target, AttackStyle style)
    {
        if (!target.qualifiers.Contains(FigureQualifier.Armored)) return false;
        Logging.Lifecycle($"Armored figure at {target.position} deflects attack!");
        target.qualifiers.RemoveAll(qualifier => qualifier == FigureQualifier.Armored);
        await DeflectAttack(attacker, target, style, () => GetFigureRenderer(target).OrNull()?.PlayArmorBreakAnimation() ?? Task.CompletedTask);
        Logging.Info($"Armor hook complete. Target qualifiers: {string.Join(", ", target.qualifiers)}");
        return true;
    }

    /// <summary>Bounces an attack off a figure that cannot be taken; <paramref name="onHit"/> is that figure's own reaction.</summary>
    public async Task DeflectAttack(Figure attacker, Figure target, AttackStyle attackStyle, Func<Task> onHit)
    {
        var landing = attackStyle == AttackStyle.Melee ? FindBounceCell(attacker, target) : null;
        var start = boardRenderer.GetCellCenter(attacker.position);
        if (landing is { } cell) attacker.position = cell;
        if (GetFigureRenderer(attacker).OrNull() is { } attackerView && GetFigureRenderer(target).OrNull() is { } targetView)
        {
            await Watch(() => PlayDeflection(attackerView, targetView, attackStyle, start, landing, onHit));
        }
        else
        {
            await Watch(onHit);
        }
        if (landing is { } ground) await TreadOn(ground, attacker);
    }

    private async Task PlayDeflection(FigureRenderer attackerView, FigureRenderer targetView, AttackStyle attackStyle, Vector2 start, BoardPosition? landing, Func<Task> onHit)
    {
        switch (attackStyle)
        {
            case AttackStyle.Melee:
                await BounceBack(attackerView, targetView, start, landing, onHit);
                break;
            case AttackStyle.Sniper:
                var reaction = Task.CompletedTask;
                var shot = SniperShotVfx.Create(Node, attackerView.figureSprite, targetView.figureSprite, boardRenderer.cellSize);
                audioFx?.OnProjectileLaunch();
                await shot.Play(() =>
                {
                    audioFx?.OnFigureBlocked();
                    reaction = onHit();
                }, ricochet: true);
                await reaction;
                break;
            default:
                audioFx?.OnProjectileLaunch();
                await Projectile.FireAndBounce(attackerView.Node.Position2, targetView.Node.Position2, () =>
                {
                    audioFx?.OnFigureBlocked();
                    return onHit();
                });
                break;
        }
    }

    private async Task BounceBack(FigureRenderer attackerView, FigureRenderer targetView, Vector2 start, BoardPosition? cell, Func<Task> onHit)
    {
        if (cell is not { } bounce)
        {
            await onHit();
            return;
        }

        Task Blocked()
        {
            audioFx?.OnPieceMove();
            audioFx?.OnFigureBlocked();
            return onHit();
        }

        var landing = boardRenderer.GetCellCenter(bounce);
        if (attackerView.IsRoadRoller)
        {
            await attackerView.PlayRoadRollerAttackAnimation(targetView.Node, start, Blocked, landing);
            return;
        }
        await attackerView.PlayApproachAnimation(targetView.Node);
        await attackerView.PlayBounceBackAnimation(landing, Blocked);
    }

    /// <summary>The free cell nearest to where the attacker came from, in the first ring around the target that has one.</summary>
    private BoardPosition? FindBounceCell(Figure attacker, Figure target)
    {
        Logging.Test($"Attacker's original position before attacking armored figure: {attacker.position}");
        for (var ring = 1; ring <= Math.Max(boardRenderer.width, boardRenderer.height); ring++)
        {
            BoardPosition? best = null;
            foreach (var cell in target.position.GetNeighbours(ring))
            {
                var distance = cell.DistanceTo(attacker.position);
                Logging.Test($"Checking {cell}. Same as attacking: {cell == attacker.position}. Distance: {distance}");
                if (cell != attacker.position && IsOccupiedByFigure(cell)) continue;
                if (best == null || distance < best.Value.DistanceTo(attacker.position)) best = cell;
            }
            if (best != null) return best;
        }
        return null;
    }

    private async Task<bool> RescueByQueen(Figure attacker, Figure target, AttackStyle style)
    {
        var always = Cheats.queenAlwaysInterjects;
        if (style != AttackStyle.Melee || target.side != PlayerSide.White || !QueenCanRescue) return false;
        if (target.type == FigureType.Queen && !always || !FigureFilters.movable.Invoke(target)) return false;

        var free = target.position.GetNeighbours().Where(IsEmpty).OrderBy(_ => Chance.Rules.Float()).ToList();
        if (free.Count == 0) return false;
        var roll = Chance.Rules.Float();
        var chance = MathF.Min(_profileState.totalLostGames / 2, 90) * 0.001f + 0.01f;
        if (target.type == FigureType.King) chance = MathF.Max(chance, 0.1f);
        if (roll > chance && !always) return false;

        // Without both views there is nothing to play, and the attack goes its usual way.
        if (GetFigureRenderer(attacker) is not { } attackerView || !attackerView.Exists()) return false;
        if (GetFigureRenderer(target) is not { } targetView || !targetView.Exists()) return false;
        var (previous, refuge) = (target.position, free[0]);
        target.position = refuge;
        attacker.position = previous;
        Logging.Lifecycle($"Queen interjects to save {target} from {attacker}");
        await Watch(() => attackerView.PlayApproachAnimation(targetView.Node));
        audioFx?.OnQueenInterjection();
        await Watch(() =>
        {
            var speech = IsReplaying ? null : queenInterjections?.OnFigureProtected();
            return Task.WhenAll(speech ?? Task.CompletedTask, MoveFigure(target, refuge, 0.5f), MoveFigure(attacker, previous));
        });
        return true;
    }

    /// <summary>Whoever wears the wings as a battle begins, or is taken up again, is on duty.</summary>
    public void RegisterBodyguardHooks()
    {
        // In the order in which they were given their duty: the first one steps in first.
        var known = AscensionEffects.timed.FindAll(row => row.kind == TimedEffect.Guards);
        foreach (var duty in known)
        {
            if (StandsOnBoard(duty.figure)) AddGuardianHook(duty);
        }
        foreach (var figure in _gameState!.figures)
        {
            if (figure.eaten || !figure.qualifiers.Contains(FigureQualifier.Bodyguard) || known.Exists(row => row.figure == figure)) continue;
            Logging.Info($"Registering Guardian hook for Bodyguard at {figure.position}");
            AddGuardianHookForFigure(figure);
        }
    }

    /// <summary>The guardian takes the place of an attacked figure of its side, once. Whoever still wears the wings will step in.</summary>
    public OnPreFigureEaten AddGuardianHookForFigure(Figure guardianFigure)
    {
        var duty = new TimedEffect { kind = TimedEffect.Guards, figure = guardianFigure, due = int.MaxValue, caster = guardianFigure.side };
        AscensionEffects.timed.Add(duty);
        return AddGuardianHook(duty);
    }

    private OnPreFigureEaten AddGuardianHook(TimedEffect duty)
    {
        var side = duty.caster;
        OnPreFigureEaten? hook = null;
        void EndDuty()
        {
            RemoveOnPreFigureEatenHook(hook!);
            AscensionEffects.timed.Remove(duty);
            duty.figure!.qualifiers.Remove(FigureQualifier.Bodyguard);
        }

        hook = async (attacker, target, _) =>
        {
            var guardianFigure = duty.figure!;
            if (guardianFigure.eaten || guardianFigure.side != side)
            {
                EndDuty();
                return false;
            }
            var signs = guardianFigure.qualifiers;
            if (target.side != side || !signs.Contains(FigureQualifier.Bodyguard) || signs.Contains(FigureQualifier.Frozen)) return false;
            if (GetFigure(guardianFigure.position) != guardianFigure)
            {
                EndDuty();
                return false;
            }

            var places = (attacker.position, target.position, guardianFigure.position);
            // The wings are seen until the blow has fallen.
            using var look = GetFigureRenderer(guardianFigure).OrNull()?.HoldLook();
            EndDuty();
            await Watch(() => PlayGuardianInterception(guardianFigure, target));
            // Fallen on the way, it has saved nobody.
            if (!_gameState!.figures.Contains(guardianFigure)) return false;
            // The dance has gone on: whoever has fallen or stands elsewhere by now neither strikes nor is struck here.
            if (!StandsOnBoard(attacker) || !StandsOnBoard(target) || places != (attacker.position, target.position, guardianFigure.position)) return true;
            (target.position, guardianFigure.position) = (guardianFigure.position, target.position);
            // Another guardian may save this one, and the last row counts all the same.
            PromotePawns();
            await AttackFigureAtPosition(attacker, guardianFigure.position, AttackStyle.Melee).WithUxLock("GuardianHook_AttackFigureAtPosition");
            return true;
        };
        AddOnPreFigureEatenHook(hook);
        return hook;
    }

    /// <summary>Shows the two figures changing places; the callers change their cells afterwards.</summary>
    public async Task PlayGuardianInterception(Figure guardian, Figure protectedPiece)
    {
        var guardianView = GetFigureRenderer(guardian);
        var protectedView = GetFigureRenderer(protectedPiece);
        if (!guardianView.Exists() || !protectedView.Exists() || !guardianView.figureSprite.Enabled || !protectedView.figureSprite.Enabled)
        {
            await Task.WhenAll(MoveFigure(protectedPiece, guardian.position), MoveFigure(guardian, protectedPiece.position));
            return;
        }

        var trail = GuardianInterceptionVfx.Create(Node, guardianView.figureSprite, protectedView.figureSprite, boardRenderer.cellSize);
        RegisterCleanupOnGameEnd(trail.Node);
        guardianView.KeepInFog(trail.Node);
        guardianView.SetGuardianProtecting(true);
        try
        {
            await Wait.Seconds(0.12, Lifetime);
            await Task.WhenAll(MoveFigure(protectedPiece, guardian.position, 0.38f), MoveFigure(guardian, protectedPiece.position, 0.38f));
        }
        catch
        {
            trail.Node.Destroy();
            throw;
        }
        finally
        {
            if (guardianView.Exists()) guardianView.SetGuardianProtecting(false);
        }
    }

    /// <summary>A guardian that takes the place of a figure about to be cut down in passing, and falls for it.</summary>
    public async Task<Figure?> GuardSlice(Figure attacker, Figure target, List<Figure> sliced)
    {
        var guardian = _gameState!.figures.Find(figure =>
            figure != target && figure != attacker && !figure.eaten && figure.side == target.side
            && figure.qualifiers.Contains(FigureQualifier.Bodyguard) && !figure.qualifiers.Contains(FigureQualifier.Frozen)
            && !sliced.Contains(figure) && GetFigure(figure.position) == figure);
        if (guardian == null) return null;
        Logging.Lifecycle($"Guardian at {guardian.position} takes the slice for {target.type} at {target.position}");
        var places = (target.position, guardian.position);
        await Watch(() => PlayGuardianInterception(guardian, target));
        if (!StandsOnBoard(guardian) || !StandsOnBoard(target) || places != (target.position, guardian.position)) return null;
        (target.position, guardian.position) = (guardian.position, target.position);
        return guardian;
    }

    public void RegisterShapeShifterHooks()
    {
        if (_battle.resumed) return;
        foreach (var figure in _gameState!.figures.FindAll(figure => figure.side == PlayerSide.Black && figure.qualifiers.Contains(FigureQualifier.ShapeShifter)))
        {
            Cards.ShapeShifter.ApplyShapeShifterEffect(figure);
        }
    }
}
