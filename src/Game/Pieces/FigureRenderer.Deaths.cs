using System.Numerics;
using Engine;

namespace Game;

public enum HazardPieceKind
{
    Mine = 0,
    Storm = 1,
    Wall = 2,
}

/// <summary>How a piece leaves the board, arrives on it, or changes sides.</summary>
public sealed partial class FigureRenderer
{
    private void Vanish()
    {
        isBeingDestroyed = true;
        figureSprite.Enabled = false;
    }

    public async Task FadeOut(float seconds) => await Wait.For(Tween.Value(1, 0, seconds, SetAlpha, owner: Node));

    public async Task PlayPreDestructionAnimation() => await Wait.Seconds(0.1);

    public async Task PlayMeleeDeath(Vector2 direction, float cell)
    {
        Vanish();
        await Wait.Seconds(0.25);
    }

    public async Task PlayRoadRollerDeath(float cell)
    {
        Vanish();
        await Wait.Seconds(0.4);
    }

    public async Task PlayShatterFx()
    {
        Vanish();
        await Wait.Seconds(0.4);
    }

    public async Task PlayKatanaSliceAnimation()
    {
        Vanish();
        await Wait.Seconds(0.5);
    }

    public void PlaySniperDeath(Vector2 direction, float cell) => Vanish();

    public void PlayPoisonDeath() => Vanish();

    public void PlayLinkDeath(Vector2 direction, float delay)
    {
        isBeingDestroyed = true;
        Tween.Run(delay, _ => { }, owner: Node).Then(() => figureSprite.Enabled = false);
    }

    public void PlayHazardDeath(HazardPieceKind kind, Vector2 wind) => Vanish();

    public void PlayRoyalRuin(Vector2 origin, float delay)
    {
        isBeingDestroyed = true;
        Tween.Run(delay, _ => { }, owner: Node).Then(() => figureSprite.Enabled = false);
    }

    public async Task PlayPresentOpening()
    {
        await Wait.Seconds(0.6);
        Vanish();
    }

    public async Task PlayArmorBreakAnimation() => await Wait.Seconds(0.4);

    /// <summary>A card has just given the figure a qualifier; <paramref name="before"/> is what it looked like until then.</summary>
    public async Task PlayQualifierArrival(FigureQualifier qualifier, Sprite? before) => await Wait.Seconds(0.5);

    public async Task PlayAppearanceFx() => await Wait.Seconds(0.3);

    /// <summary>The figure belongs to its new side at once; only the picture takes its time.</summary>
    public async Task PlayTransitionAnimation(PlayerSide newSide, FigureRenderer? origin)
    {
        _figure.side = newSide;
        await Wait.Seconds(0.5);
        Render(_figure);
    }
}
