using System.Numerics;
using Engine;

namespace Game;

/// <summary>Every capture, by a move, a shot or in passing, with the hooks that may turn it aside.</summary>
public sealed partial class GameController
{
    public enum AttackStyle
    {
        /// <summary>The attacker steps onto the victim's cell.</summary>
        Melee = 0,

        /// <summary>A projectile flies; the attacker stays.</summary>
        Shoot = 1,

        Sniper = 2,
    }

    /// <summary>Asked before a capture. True means that the hook has turned it aside and done all that this takes.</summary>
    public delegate Task<bool> OnPreFigureEaten(Figure attacker, Figure target, AttackStyle attackStyle);

    public delegate Task OnFigureRemoved(Figure figure);

    private sealed partial class Battle
    {
        public readonly List<OnPreFigureEaten> preFigureEatenHooks = [];
        public readonly List<OnFigureRemoved> figureRemovedHooks = [];

        /// <summary>The player's king is taking a poisonous piece. Nobody has won before he has died of it.</summary>
        public bool kingIsPoisoned;
    }

    public void AddOnPreFigureEatenHook(OnPreFigureEaten hook) => _battle.preFigureEatenHooks.Add(hook);

    public void RemoveOnPreFigureEatenHook(OnPreFigureEaten hook) => _battle.preFigureEatenHooks.Remove(hook);

    public void AddOnFigureRemovedHook(OnFigureRemoved hook) => _battle.figureRemovedHooks.Add(hook);

    public void RemoveOnFigureRemovedHook(OnFigureRemoved hook) => _battle.figureRemovedHooks.Remove(hook);

    public async Task<bool> RunOnPreFigureEatenHooks(Figure attacker, Figure target, AttackStyle attackStyle)
    {
        // Whoever stands first here steps in first: the victim's own armour, the queen, guardians as they were given their duty, the mode's mercy.
        foreach (var hook in (OnPreFigureEaten[])[DeflectByArmor, RescueByQueen, .. _battle.preFigureEatenHooks, BattleRules.Deflects])
        {
            try
            {
                if (await hook(attacker, target, attackStyle)) return true;
            }
            catch (Exception error) when (!EndsWithScene(error))
            {
                LogFailure(error);
            }
        }
        return false;
    }

    public async Task AttackFigureAtPosition(Figure attackingFigure, BoardPosition boardPosition, AttackStyle attackStyle)
    {
        Logging.Lifecycle($"Attacking figure at {boardPosition}");
        var state = _gameState!;
        var victim = state.GetFigureAtPosition(boardPosition);
        if (victim == null)
        {
            // It fell while the blow was on its way.
            Logging.Lifecycle($"Nobody stands at {boardPosition} any more");
            return;
        }
        if (Holds(victim)) OnCancelFigureDrag();
        var start = boardRenderer.GetCellCenter(attackingFigure.position);
        using var attackerLook = GetFigureRenderer(attackingFigure).OrNull()?.HoldLook();
        using var victimLook = GetFigureRenderer(victim).OrNull()?.HoldLook();
        if (await RunOnPreFigureEatenHooks(attackingFigure, victim, attackStyle))
        {
            Logging.Lifecycle("Attack was intercepted");
            return;
        }

        // Somebody who has fallen meanwhile takes nobody, and whoever has danced away is not taken.
        if (!state.figures.Contains(attackingFigure) || !state.figures.Contains(victim) || victim.position != boardPosition) return;
        var (attackerView, victimView) = (GetFigureRenderer(attackingFigure).OrNull(), GetFigureRenderer(victim).OrNull());
        await Take(attackingFigure, victim, relocates: attackStyle == AttackStyle.Melee, inPassing: false, async () =>
        {
            var struck = attackerView != null && victimView != null
                && await Watch(() => PlayAttack(attackingFigure, attackerView, victim, victimView, boardPosition, start, attackStyle));
            attackerLook?.Dispose();
            return struck && attackStyle != AttackStyle.Shoot;
        });
        Logging.Lifecycle("Attack complete");
    }

    /// <summary>Every capture, in passing or not, from its victim's fall to all that follows.</summary>
    /// <param name="show">True when the victim has been seen to fall; otherwise it breaks.</param>
    private async Task Take(Figure attacker, Figure victim, bool relocates, bool inPassing, Func<Task<bool>> show)
    {
        var (battle, state) = (_battle, _gameState!);
        // Whoever strikes is seen, whatever the colours it wore.
        attacker.qualifiers.Remove(FigureQualifier.Camouflage);
        var taken = BattleRules.BeforeCapture(attacker, victim, relocates);
        if (relocates)
        {
            attacker.position = victim.position;
            state.EndPassing();
        }
        state.CaptureFigure(victim);
        taken?.Invoke();
        battle.behaviors.OnFigureEaten(this, victim, attacker);
        int? earned = BattleRules.Pays(attacker, victim, inPassing) ? PayForCapture(attacker, victim) : null;
        state.RecordMove(victim.position);

        var isDeadly = attacker is { side: PlayerSide.White, type: FigureType.King } && victim.qualifiers.Contains(FigureQualifier.Poisonous);
        if (isDeadly) battle.kingIsPoisoned = true;
        try
        {
            var seen = await show();
            if (earned is { } points) GetFigureRenderer(attacker).OrNull()?.PlayManaEarnedAnimation(points).Forget();
            await RemoveFigureCancellable(victim, animated: !seen, shatter: !seen, replaced: false);
            Remarks?.OnFigureEaten(victim);
            if (attacker.side == PlayerSide.White && victim.presentType is { } present) await OnPresentPickedUp(present);
            if (attacker.side == PlayerSide.White && victim.type == FigureType.DogTreat)
            {
                state.hand.Add(Card.treat);
                audioFx?.OnCardDraw(0);
            }
            battle.behaviors.OnPostFigureEaten(this, victim, attacker);
        }
        finally
        {
            if (isDeadly) battle.kingIsPoisoned = false;
        }
    }

    private async Task PlayAttack(Figure attacker, FigureRenderer attackerView, Figure victim, FigureRenderer victimView,
        BoardPosition cell, Vector2 start, AttackStyle style)
    {
        switch (style)
        {
            case AttackStyle.Melee:
                var opensPresent = attacker.side == PlayerSide.White && victim.type == FigureType.Present;
                attackerView.isAttacking = !opensPresent;
                try
                {
                    victimView.MoveToDestroyedLayer();
                    await Wait.NextFrame(Lifetime);
                    await PlayMelee(attackerView, victimView, cell, start, opensPresent);
                }
                finally
                {
                    attackerView.isAttacking = false;
                }
                break;
            case AttackStyle.Shoot:
                audioFx?.OnProjectileLaunch();
                await Projectile.FireProjectile(attackerView.Node.Position2, victimView.Node.Position2);
                audioFx?.OnFigureHit();
                break;
            case AttackStyle.Sniper:
                var direction = Direction(attackerView.figureSprite.Bounds.Center, victimView.figureSprite.Bounds.Center);
                var shot = SniperShotVfx.Create(Node, attackerView.figureSprite, victimView.figureSprite, boardRenderer.cellSize);
                audioFx?.OnProjectileLaunch();
                await shot.Play(() =>
                {
                    audioFx?.OnFigureHit();
                    if (victimView.Exists()) victimView.PlaySniperDeath(direction, boardRenderer.cellSize);
                }, ricochet: false);
                break;
        }
    }

    private async Task PlayMelee(FigureRenderer attackerView, FigureRenderer victimView, BoardPosition cell, Vector2 start, bool opensPresent)
    {
        var size = boardRenderer.cellSize;
        Task Hit(Task death)
        {
            audioFx?.OnPieceMove();
            audioFx?.OnFigureHit();
            return death;
        }

        if (opensPresent)
        {
            audioFx?.OnCardDraw(0);
            await Task.WhenAll(attackerView.PlayMoveAnimation(boardRenderer.GetCellCenter(cell), easeOut: true, 0.34f), victimView.PlayPresentOpening());
        }
        else if (attackerView.IsRoadRoller)
        {
            await victimView.PlayPreDestructionAnimation();
            await attackerView.PlayRoadRollerAttackAnimation(victimView.Node, start, () => Hit(victimView.PlayRoadRollerDeath(size)), recoilTo: null);
        }
        else
        {
            await Task.WhenAll(attackerView.PlayApproachAnimation(victimView.Node), victimView.PlayPreDestructionAnimation());
            await attackerView.PlayAttackAnimation(victimView.Node, () => Hit(victimView.PlayMeleeDeath(-Vector2.UnitY, size)));
        }
    }

    private static Vector2 Direction(Vector2 from, Vector2 to)
    {
        var way = to - from;
        return way.Length() > 0.00001f ? Vector2.Normalize(way) : Vector2.Zero;
    }

    /// <summary>When a side's last royal figure has gone, the rest of that side crumbles.</summary>
    public void CheckForRoyaltyRemoved(Figure figure)
    {
        if (!figure.qualifiers.Contains(FigureQualifier.Royal) || figure.side != figure.initialSide) return;
        var (origin, size) = (boardRenderer.GetCellCenter(figure.position), boardRenderer.cellSize);
        if (figure.visible) CourtBurstVfx.Create(Node, origin + new Vector2(0, 0.25f * size), 0);
        var followers = _gameState!.figures.FindAll(other => other.side == figure.side && !other.eaten);
        if (followers.Exists(other => other.qualifiers.Contains(FigureQualifier.Royal))) return;

        var now = Clocks.Game.Seconds;
        if (figure.visible)
        {
            RoyalWaveVfx.Create(Node, boardRenderer, figure.position);
            _battle.royalFinaleUntil = Math.Max(_battle.royalFinaleUntil, now + 1);
        }
        foreach (var follower in followers)
        {
            if (GetFigureRenderer(follower) is not { } view || !view.Exists()) continue;
            var delay = RoyalWaveVfx.Delay(Vector2.Distance(origin, view.Node.Position2) / size);
            if (follower.visible) _battle.royalFinaleUntil = Math.Max(_battle.royalFinaleUntil, now + delay + 0.96);
            view.PlayRoyalRuin(origin, delay);
            RemoveFigureCancellable(follower, animated: false, shatter: false, replaced: false).Forget();
        }
    }
}
