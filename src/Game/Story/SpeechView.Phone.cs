using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>In a narrow window the speaker looks down from the right of the header, with name and words at the left.</summary>
public sealed partial class SpeechView
{
    /// <summary>Half of the interface's: the portrait then has the board's pixels.</summary>
    private const float PortraitScale = 0.5f;

    private const float PhoneGap = 2;
    private static readonly Vector2 PortraitSize = new(212, 206);

    private void LayOut(MobileViewport viewport)
    {
        Place(_aboveVerdict);
        // From here on the sheet measures in points.
        _ = _canvas.Size;
        Content.Fill();
        var header = viewport.Header;
        // A low one takes some of the margin above it, or three lines would touch their frame.
        if (header.Height < PortraitSize.Y * PortraitScale) header = new Area(header.X, header.Y, header.Width, header.Height + 8);
        var portrait = PortraitSize * PortraitScale;
        portrait.Y = MathF.Min(portrait.Y, header.Height);
        var face = new Area(header.Max.X - portrait.X, header.Max.Y - portrait.Y, portrait.X, portrait.Y);
        foreach (var part in (Node[])[_avatarContainer, Content.Node.Find("Frame")!])
        {
            part.Rect!.Place(Area.Around(face.Center, face.Size / PortraitScale));
            part.LocalScale = new Vector2(PortraitScale);
        }

        // Three lines find room in any case: closely set, and in small letters in a low header.
        var width = header.Width - portrait.X - PhoneGap;
        var plate = header.Height < 100 ? 24 : 26;
        _name.Node.Parent!.Rect!.Place(new Area(header.X, header.Max.Y - plate, width, plate));
        // A plate this low would be all frame.
        _plate.Enabled = false;
        FitName();
        _speech.Place(new Area(header.X, header.Y, width, header.Height - plate - PhoneGap));
        _speech.Node.Find("Pointer")!.Active = false;
        (Message.Margins, Message.LineSpacing, Message.Alignment) = (new Edges(10, 2), -2, Alignment.Left);
    }

    private void LayOutWide()
    {
        Place(_aboveVerdict);
        _plate.Enabled = true;
        FitName();
        FitSpeech();
    }
}
