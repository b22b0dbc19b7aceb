/*
 * Moves the plate and labels that OnCreated has built into one row of three columns; it finds two
 * nodes by name, so those names have to match the ones given there.
 */
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Ascension;

/// <summary>In a narrow window the plate lies in the header, with everything in one line.</summary>
public sealed partial class AscensionHud : IPhoneLayout
{
    private const float ThirdWidth = 108;

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        _ = _canvas.Size;
        var plate = _canvas.Node.Find("Round plate")!;
        plate.Rect!.Place(Area.Around(viewport.Header.Center, new Vector2(MathF.Min(336, viewport.Header.Width), 72)));
        void Put(Label caption, Label number, int third)
        {
            // The third is -1, 0 or 1, so the columns centre on -108, 0 and 108 and span 324 of
            // the plate's 336 units.
            caption.Rect.Pin(Alignment.Center, new Vector2(third * ThirdWidth, 20), new Vector2(ThirdWidth - 4, 18));
            number.Rect.Pin(Alignment.Center, new Vector2(third * ThirdWidth, -4), new Vector2(ThirdWidth - 4, 30));
        }

        Put(_rank, _round, -1);
        Put(_scoreLabel, _score, 0);
        Put(plate.Find("Turns caption")!.Get<Label>()!, _turns, 1);
    }
}
