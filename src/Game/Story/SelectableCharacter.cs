using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>Somebody who may be chosen: a framed portrait that brightens up under the pointer, with the name below.</summary>
public sealed class SelectableCharacter : Component
{
    private const float SealScale = 0.5f;

    private Button _button = null!;
    private Image _border = null!;
    private AvatarRenderer _avatar = null!;
    private Label _name = null!;
    private Rect? _lock;
    private ControlState? _shown;

    public Character character { get; private init; }

    /// <summary>Also while another page lies over this one, and its buttons rest.</summary>
    public bool CanBeChosen { get; private set; }

    public static SelectableCharacter Create(Character character, Node parent, Action<Character> onCharacterSelected)
    {
        var node = parent.AddRect(character.ToString()).Node;
        var frame = node.AddRect("Frame").Fill(new Edges(0, 0, 0, 38)).Node;
        var mask = frame.AddRect("Mask").Node;
        mask.Add(new Mask());
        var avatar = AvatarRenderer.Create(character, mask)!;
        var border = frame.AddImage("Border", SpeechView.FrameSprite);
        (border.Kind, border.TakesHits) = (ImageKind.Sliced, false);
        border.Rect.Fill();
        var name = node.AddLabel("Name", Characters.NameKey(character), 20, alignment: Alignment.Bottom);
        name.Margins = new Edges(0, 0, 0, 8);
        node.Add(new Image { Color = Color.Clear });
        var button = node.Add(new Button { Colors = null, IsFinal = true });
        button.Clicked += () =>
        {
            Scenes.Find<AudioFx>()?.OnButtonClick();
            onCharacterSelected(character);
        };
        return node.Add(new SelectableCharacter { character = character, _button = button, _border = border, _avatar = avatar, _name = name });
    }

    public void SetEnabled(bool enabled)
    {
        _button.Interactable = CanBeChosen = enabled;
        _name.Node.Active = enabled;
        _lock?.Node.Active = !enabled;
        _avatar.SetShadow(!enabled);
    }

    /// <summary>For narrow windows: the portrait alone, at the size of the board's pixels, and duller while somebody else is looked at.</summary>
    internal void LayOutAsSeal(Area area, bool looksChosen)
    {
        // A seal only shows who it is.
        _button.IsFinal = false;
        Node.LocalScale = new Vector2(SealScale);
        Node.Rect!.Place(Area.Around(area.Center, area.Size / SealScale));
        Node.Find("Frame")!.Rect!.Fill();
        _name.Node.Active = false;
        _lock ??= CourtIcon.AddLock(Node);
        _lock.Pin(Alignment.Top, new Vector2(0, -5 / SealScale), CourtIcon.LockSize);
        _lock.Node.LocalScale = new Vector2(1 / SealScale);
        _lock.Node.Active = !CanBeChosen;
        SetDull(!looksChosen);
    }

    /// <summary>A wide window shows the shadow larger, and the name is missing below it: that says enough.</summary>
    internal void LayOutWide()
    {
        _button.IsFinal = true;
        _lock?.Node.Active = false;
        SetDull(false);
    }

    internal void SetDull(bool dull) => _border.Color = dull ? new Color(0.45f, 0.42f, 0.5f) : Color.White;

    protected override void OnUpdate()
    {
        if (_shown == _button.State) return;
        _shown = _button.State;
        var lit = _shown is ControlState.Hovered or ControlState.Selected or ControlState.Pressed;
        _name.Color = lit ? Color.White : CourtTheme.Brass;
        if (lit) _avatar.SetEmote("happy");
        else _avatar.Default();
    }
}
