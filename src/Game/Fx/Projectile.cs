/*
 * Flies a shell from a shooter to a target and shows it strike, or glance off to one side. Both
 * public methods build the shell with Create, await Fly, place an effect on the target and finish
 * with BurnOut. Fly turns the shot into a curve, and Move plays that curve or the bounce as a
 * tween. BurnOut is not awaited, so the trail can still be fading when a shot returns.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>A shell that flies in an arc and strikes or glances off.</summary>
public static class Projectile
{
    private const float Speed = 10, ArcHeight = 0.2f, TrailSeconds = 0.3f, BounceSpeed = 6;

    private static readonly Vector2 Muzzle = new(0, 0.5f), TargetOffset = new(0, 0.3f);
    // From the shell backwards, in equal shares of the trail.
    private static readonly Color[] Trail =
    [
        Color.Hex("FFDC74"), Color.Hex("F2913C"), Color.Hex("F2913C"), Color.Hex("B83A34"), Color.Hex("5A1A2A").WithAlpha(0.8f), Color.Hex("6E6264").WithAlpha(0.5f), Color.Hex("6E6264").WithAlpha(0.25f),
    ];
    private static readonly SheetRun Impact = new("UI/GeneralFx/ProjectileImpact", 64, 0, 36);
    private static readonly SheetRun Glance = new("UI/GeneralFx/ProjectileBounce", 64, 0, 30);

    public static async Task FireProjectile(Vector2 startPos, Vector2 targetPos)
    {
        var shell = Create();
        // Time follows distance at 10 units a second, within limits: 3 units take 0.3 s, while 1
        // unit is held at 0.2 s and 8 units at 0.5 s.
        await Fly(shell, startPos, targetPos, Math.Clamp(Vector2.Distance(startPos, targetPos) / Speed, 0.2f, 0.5f), Ease.InOutCubic);
        SheetEffect.Create(Parent, targetPos + TargetOffset, Impact);
        BurnOut(shell);
    }

    /// <param name="onHit">What the target does about it; it is over, too, when this returns.</param>
    public static async Task FireAndBounce(Vector2 startPos, Vector2 targetPos, Func<Task> onHit)
    {
        var shell = Create();
        await Fly(shell, startPos, targetPos, Math.Clamp(Vector2.Distance(startPos, targetPos) / Speed, 0.3f, 0.8f), Ease.Linear);
        SheetEffect.Create(Parent, targetPos + TargetOffset, Glance);
        // Started here but awaited at the end, so the target's reaction runs alongside the bounce
        // and the method returns when both are over.
        var hit = onHit();

        // To one side and a little on, never back into the shooter.
        var dice = Chance.Decoration;
        var along = targetPos - startPos;
        // With shooter and target on one spot there is no direction to normalize, so straight up
        // stands in.
        var incoming = along.Length() > 0.00001f ? Vector2.Normalize(along) : Vector2.UnitY;
        var aside = new Vector2(-incoming.Y, incoming.X) * (dice.Float() > 0.5f ? 1 : -1);
        var distance = dice.Float(2, 4);
        // The two parts are perpendicular, so their sum cannot be zero. A shot along (1, 0) leaves
        // along (0.3, 0.7) or (0.3, -0.7), about 67 degrees off its course. The bounce starts
        // where Fly ended, so the shell does not jump.
        var (from, to) = (targetPos + TargetOffset, targetPos + TargetOffset + Vector2.Normalize(0.3f * incoming + 0.7f * aside) * distance);
        await Move(shell, Math.Clamp(distance / BounceSpeed, 0.3f, 1.2f), Ease.Linear, t => Vector2.Lerp(from, to, t) + new Vector2(0, MathF.Sin(MathF.PI * t) * 0.4f));
        BurnOut(shell);
        await hit;
    }

    private static Node? Parent => GameController.instance.OrNull()?.Node;

    private static Node Create()
    {
        var shell = new Node("Projectile", Parent);
        shell.Add(new SpriteDrawing { Sprite = Resources.Sprite("Pieces/Projectile"), SortingLayer = SortingLayer.BoardOverlay, Order = 1221 });
        shell.Add(new TrailDrawing
        {
            SortingLayer = SortingLayer.BoardOverlay, Order = 1220, Seconds = TrailSeconds, Width = t => 0.2f - 0.15f * t,
            Gradient = t => Trail[Math.Min((int)(t * Trail.Length), Trail.Length - 1)],
        });
        return shell;
    }

    private static Task Fly(Node shell, Vector2 from, Vector2 to, float seconds, Func<float, float> ease)
    {
        var (start, end) = (from + Muzzle, to + TargetOffset);
        // Control point of a quadratic Bezier curve, which rises half as far as this point does.
        // Over 5 units it lies 1 - 0.5 = 0.5 above the midpoint, so the shell passes 0.25 above
        // it.
        var bend = (start + end) / 2 + new Vector2(0, Vector2.Distance(from, to) * ArcHeight) - Muzzle;
        return Move(shell, seconds, ease, t => (1 - t) * (1 - t) * start + 2 * (1 - t) * t * bend + t * t * end);
    }

    /// <summary>Along a way, nose first.</summary>
    private static async Task Move(Node shell, float seconds, Func<float, float> ease, Func<float, Vector2> way)
    {
        shell.Position2 = way(0);
        await Wait.For(Tween.Run(seconds, t =>
        {
            // Taken before the position changes, so it is the step about to be made. A tiny step
            // gives no usable heading and keeps the old rotation.
            var step = way(t) - shell.Position2;
            if (step.Length() > 0.001f) shell.Rotation = MathF.Atan2(step.Y, step.X) * 180 / MathF.PI;
            shell.Position2 = way(t);
        }, ease, shell));
    }

    /// <summary>The trail outlives the shell.</summary>
    private static void BurnOut(Node shell)
    {
        if (!shell.Exists()) return;
        shell.Get<SpriteDrawing>()!.Enabled = false;
        // The empty tween is just a timer: the hidden shell must stay until its trail has run out.
        Tween.Run(TrailSeconds, _ => { }, owner: shell).Then(shell.Destroy);
    }
}
