namespace Engine;

/// <summary>
/// The half second after something has come under the player's hand. A press in it was still meant for what stood there before, so
/// whatever can't be taken back lets it pass.
/// </summary>
public struct FirstMoment
{
    private const double Usual = 0.5;

    private double _ends;

    public readonly bool IsOver => Clocks.Unscaled.Seconds >= _ends;

    public void Begin(double seconds = Usual) => _ends = Clocks.Unscaled.Seconds + seconds;
}
