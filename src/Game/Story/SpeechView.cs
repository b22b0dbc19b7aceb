using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>Somebody's portrait at the upper left of the table, their name below it, and below that what they say.</summary>
public sealed partial class SpeechView
{
    private const float FadeSeconds = 0.2f;

    /// <summary>Room for two lines.</summary>
    private const float LowestBox = 80;

    /// <summary>The gilded frame around a portrait.</summary>
    public static Sprite FrameSprite => field ??= new Sprite(Resources.Texture("UI/Hud/PortraitFrame")) { Border = new Vector4(14) };

    /// <summary>The verdict's own is 120.</summary>
    private const int OrderAboveVerdict = 121;

    private readonly Canvas _canvas;
    private readonly int _order;
    private readonly Node _avatarContainer;
    private readonly Group _messageBox;
    private readonly Image _plate;
    private readonly Label _name;
    private readonly Rect _speech;
    private bool _messageBoxVisible = true;
    private bool _aboveVerdict;

    /// <param name="order">Among the sheets that lie on the table; tooltips are above them.</param>
    public SpeechView(Node parent, int order)
    {
        (_canvas, _order) = (new Node("Opponent", parent).Add<Canvas>(), order);
        Container = _canvas.Node;
        Place(aboveVerdict: false);
        Content = Container.AddRect("Safe Area").Pin(Alignment.Center, size: new Vector2(1280, 720));
        var area = Content.Node;

        // The frame lies over the portrait's edge, the plate over its foot.
        _avatarContainer = area.AddRect("Portrait").Top(14, 14, 212, 206).Node;
        _avatarContainer.Add(new Mask());
        var frame = area.AddImage("Frame", FrameSprite);
        frame.Kind = ImageKind.Sliced;
        frame.Rect.Top(14, 14, 212, 206);

        _plate = area.AddPanel("Box");
        _plate.Rect.Top(14, 214, 212, 36);
        _name = _plate.Node.AddLabel("Name", "", 20, heading: true);
        CourtTheme.SpeakerName(_name);
        (_name.Wraps, _name.MinimumSize) = (false, 14);

        var speech = area.AddPanel("Speech");
        _speech = speech.Rect.Top(14, 262, 328, LowestBox);
        _messageBox = speech.Node.Add<Group>();
        Message = speech.Node.AddLabel("Text", "", 20, alignment: Alignment.TopLeft);
        (Message.Margins, Message.LineSpacing, Message.MinimumSize) = (new Edges(16, 12, 12, 8), 2, 14);
        speech.Node.AddImage("Pointer", Resources.Sprite("UI/Hud/SpeechPointer")).Rect.Top(80, -10, 22, 14);
        foreach (var image in Container.GetAllInChildren<Image>(inactive: true)) image.TakesHits = false;
        Container.Add(new PhoneForm(LayOut) { LaysOutWide = LayOutWide });
        Container.Active = false;
    }

    public Node Container { get; }

    /// <summary>Everything that is seen.</summary>
    public Rect Content { get; }

    public Label Message { get; }

    public AvatarRenderer? Avatar { get; private set; }

    /// <summary>Somebody else speaks in front of it. On a phone no plate lies between the two names.</summary>
    public bool IsCovered
    {
        set => _name.Enabled = !value;
    }

    /// <summary>What is said takes more than two lines, and ends right above the hand's upper row.</summary>
    public bool ReachesHand => Container.Active && _messageBoxVisible && !MobileViewport.IsNarrow && _speech.Height > LowestBox;

    /// <summary>Lies on the table below the tooltips, or where the verdict's veil does not dim it.</summary>
    public void Place(bool aboveVerdict)
    {
        _aboveVerdict = aboveVerdict;
        var overWindow = aboveVerdict || MobileViewport.IsNarrow;
        (_canvas.Kind, _canvas.Order) = (overWindow ? CanvasKind.Overlay : CanvasKind.World, aboveVerdict ? OrderAboveVerdict : _order);
        if (overWindow) return;
        Container.LocalScale = new Vector2(1 / (Image.UnitsPerTexel * Sprite.ArtPixelsPerUnit));
        Container.Position2 = SceneTable.Middle;
    }

    /// <summary>Gives the view a face and a name; nobody takes both away.</summary>
    public void Present(Character? character)
    {
        if (Avatar.Exists()) Avatar.Node.DestroyNow();
        Avatar = null;
        if (character is not { } somebody) return;
        Avatar = AvatarRenderer.Create(somebody, _avatarContainer);
        if (Avatar == null) Log.Error($"{somebody} has no portrait.");
        Rename(somebody);
    }

    public void Rename(Character character)
    {
        _name.Text = Localization.ToUpper(Localization.GetString(Characters.NameKey(character)));
        FitName();
    }

    /// <summary>Long titles are written closer, and if need be smaller, so that they keep clear of the plate's nails.</summary>
    private void FitName()
    {
        var room = _name.Rect.Width - (_plate.Enabled ? 24 : 0);
        CourtTheme.SpeakerName(_name);
        if (_name.PreferredSize.X > room) _name.CharacterSpacing = 0;
        if (_name.PreferredSize.X > room) (_name.Font, _name.CharacterSpacing) = (Font.Body, 1);
    }

    /// <summary>Makes the box as high as a text needs, before it is written.</summary>
    public void MakeRoomFor(string text)
    {
        Message.Text = text;
        // The header of a narrow window has as much room as it has.
        if (!MobileViewport.IsNarrow) FitSpeech();
        Message.Text = "";
    }

    private void FitSpeech() =>
        _speech.Height = MathF.Max(LowestBox, 2 * MathF.Ceiling(Message.Measure(_speech.Width - Message.Margins.Width).Y / 2) + Message.Margins.Height + 6);

    public Task ShowMessageBox(CancellationToken token) => Fade(visible: true, token);

    public Task HideMessageBox(CancellationToken token) => Fade(visible: false, token);

    private async Task Fade(bool visible, CancellationToken token)
    {
        if (_messageBoxVisible == visible) return;
        await Wait.For(Tween.Value(_messageBox.Opacity, visible ? 1 : 0, FadeSeconds, opacity => _messageBox.Opacity = opacity, owner: Container), token);
        _messageBoxVisible = visible;
    }
}
