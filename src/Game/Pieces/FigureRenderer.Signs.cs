using System.Numerics;
using Engine;

namespace Game;

/// <summary>Keeps the signs in step with the figure; what they look like is in the folder Signs.</summary>
public sealed partial class FigureRenderer
{
    private PieceSign?[]? _signs;
    private (FigureQualifier Quality, double At) _pulse = (default, double.MinValue);
    private (FigureQualifier Quality, float Age, bool Shown)? _arriving;

    /// <summary>Holds the piece and all that hangs on it, and sorts as one.</summary>
    internal Node Body => _group.Node;

    /// <summary>The sign of a quality that comes waits until the burst that brings it has reached its height.</summary>
    internal bool Awaits(FigureQualifier? quality) => _arriving is { Shown: false } arriving && arriving.Quality == quality;

    internal bool IsProtecting { get; private set; }

    /// <summary>1 while a berserker leaps or strikes.</summary>
    internal float AttackCharge { get; private set; }

    /// <summary>Somebody or something moves it, so that it shall not fidget by itself.</summary>
    internal bool IsBusy => _animating || isAttacking || IsHeld || _idle != Idle.None || _destroying;

    /// <summary>One of its qualities has just done something, and its sign lights up.</summary>
    internal void PulseSign(FigureQualifier quality) => _pulse = (quality, Clocks.Game.Seconds);

    /// <summary>1 when a quality has just done something, and 0 so many seconds later.</summary>
    internal float Pulse(FigureQualifier quality, float seconds) =>
        _pulse.Quality == quality ? (float)Math.Clamp(1 - (Clocks.Game.Seconds - _pulse.At) / seconds, 0, 1) : 0;

    /// <summary>Seconds since a quality has begun to come; endless for one that has been there.</summary>
    internal float AgeOf(FigureQualifier quality) => _arriving is { } arriving && arriving.Quality == quality ? arriving.Age : float.PositiveInfinity;

    private void RefreshSigns()
    {
        var kinds = PieceSigns.All;
        for (var i = 0; i < kinds.Length; i++)
        {
            var sign = _signs?[i];
            if ((_looks.Signs & 1u << i) == 0)
            {
                if (sign == null) continue;
                sign.TakeOff();
                _signs![i] = null;
                continue;
            }
            if (sign == null)
            {
                sign = kinds[i].Make();
                (_signs ??= new PieceSign?[kinds.Length])[i] = sign;
                sign.AttachTo(this, kinds[i].Quality);
            }
            sign.Fit(_looks.Rank, IsRoadRoller);
            sign.Configure(_figure);
        }
        RefreshIce();
    }

    public void SetGuardianProtecting(bool value) => IsProtecting = value;

    /// <summary>A small leap of so many art pixels, while nothing else moves the piece.</summary>
    internal void Hop(int pixels)
    {
        if (IsBusy) return;
        figureSprite.Node.LocalPosition = new Vector3(0, pixels / Sprite.ArtPixelsPerUnit, 0);
    }

    public void PulseHole()
    {
        if (!MotionVisible || _looks.Rank != FigureType.Hole) return;
        var pulse = PieceBurst.Alone(MotionOwner, figureSprite.Bounds.Center, PieceBurst.Hole, 5);
        _gameController?.RegisterCleanupOnGameEnd(pulse.Node);
    }
}
