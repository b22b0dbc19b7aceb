using Engine;

namespace Game.Audio;

/// <summary>Every one-shot sound of the game. A sound that still plays starts over; none waits for its end.</summary>
public sealed class AudioFx : Component
{
    public Voice pieceMove = Sound("PieceMove");
    public Voice[] cardDraw = [Sound("CardDraw1"), Sound("CardDraw2"), Sound("CardDraw3")];
    public Voice fire = Sound("Fire");
    public Voice projectileHit = Sound("Hit");
    public Voice projectileBounce = Sound("Bounce");
    public Voice yeet = Sound("Yeet");
    public Voice queenInterjection = Sound("QueenInterjection");
    public Voice icbmLaunch = Sound("IcbmLaunch");
    public Voice icbmExplosion = Sound("Explosion");
    public Voice buttonClick = Sound("ButtonClick");
    public Voice victoryJingle = Sound("Victory");
    public Voice defeatJingle = Sound("Defeat");
    public Voice celebrationJingle = Sound("Celebration");

    private int _cardDrawIndex;

    private static Voice Sound(string name) => new(Clip.Load($"Audio/Fx/{name}").Prepare());

    /// <param name="delay">In samples of the mixer.</param>
    public void OnPieceMove(ulong delay = 0) => pieceMove.PlayAfter(delay);

    /// <param name="delay">Not used: cards are always heard at once.</param>
    public void OnCardDraw(ulong delay = 0)
    {
        cardDraw[_cardDrawIndex].Play();
        _cardDrawIndex = (_cardDrawIndex + 1) % cardDraw.Length;
    }

    public void OnFigureHit() => projectileHit.Play();

    public void OnFigureBlocked() => projectileBounce.Play();

    public void OnProjectileLaunch() => fire.Play();

    public void OnIcbmLaunch() => icbmLaunch.Play();

    public void OnIcbmExplosion() => icbmExplosion.Play();

    public void OnExplosion() => icbmExplosion.Play();

    public void OnButtonClick() => buttonClick.Play();

    public void OnVictory() => victoryJingle.Play();

    public void OnDefeat() => defeatJingle.Play();

    public void OnCelebration() => celebrationJingle.Play();

    public void OnYeet() => yeet.Play();

    public void OnQueenInterjection() => queenInterjection.Play();

    /// <summary>A refusal is seen, not heard.</summary>
    public void OnError() { }
}
