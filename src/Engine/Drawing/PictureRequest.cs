namespace Engine;

/// <summary>
/// A picture on its way back from the graphics card, for films that must not hold up the game. Await it with <see cref="Wait.For"/>, or
/// take <see cref="Picture"/> at once and wait for the card.
/// </summary>
public sealed class PictureRequest : IEnding
{
    private readonly Platform.PendingPicture? _pending;

    internal PictureRequest(Bitmap picture, Platform.PendingPicture? pending) => (Target, _pending) = (picture, pending);

    private Bitmap Target { get; }

    /// <summary>Whether taking it no longer waits.</summary>
    public bool Ended => _pending == null || _pending.IsReady;

    public Bitmap Picture
    {
        get
        {
            _pending?.Take(Target);
            return Target;
        }
    }
}
