using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>What stands in the vault: the altar with its two frames at the left, the deck at the right.</summary>
public sealed partial class DescentAltarView
{
    private const float AltarX = -266, AltarFoot = -284, SlotFoot = -68, SlotAside = 93, TrayX = 256, TrayWidth = 508, TrayTop = 224, TrayHeight = 458;
    private const float CardWidth = 146, CardHeight = 192, Gap = 10, Padding = 16;
    private const float OfferingTilt = 3;
    private const int Columns = 3;
    private const string WideVault = "DescentAltarRoomWide";

    private static readonly StateColors CardColors = new()
    {
        Hovered = new Color(1.1f, 1.05f, 0.9f), Selected = new Color(1.1f, 1.05f, 0.9f), Pressed = new Color(0.8f, 0.75f, 0.7f), Disabled = Color.White,
    };

    private sealed record DeckCard(Card Card, Group Opacity, Button Button, Node Seal);

    /// <summary>One frame on the altar.</summary>
    private sealed class Slot
    {
        public required Rect Root { get; init; }
        public required Group Opacity { get; init; }
        public required Button Button { get; init; }
        public required Node Reward { get; init; }
        public Rect? Face { get; set; }
    }

    private readonly List<DeckCard> _deck = [];
    private int _columns = Columns;
    private float _cardScale = 1;
    private Image _vault = null!;
    private readonly Slot[] _slots = new Slot[DescentRules.SacrificeLimit];
    private Group _fade = null!;
    private Label _instruction = null!, _burnLabel = null!, _leaveLabel = null!;
    private MobileManaLabel _wallet = null!, _reward = null!;
    private ScrollView _scroll = null!;
    private Node _empty = null!;
    private Button _burn = null!, _leave = null!;
    private DescentAltarEmbers _embers = null!;
    private MenuPage _page = null!;

    protected override void OnCreated()
    {
        _fade = Node.Add(new Group { Opacity = 0 });
        Node.AddImage("Darkness", color: CourtTheme.Ink);
        _vault = Picture("Vault", WideVault, Alignment.Center, default);
        var title = AddText("Title", "descent_altar_title", 34, 0, 306, 900, CourtTheme.Paper);
        (title.Font, title.Shadow) = (Font.Heading, CourtTheme.Ink);
        _instruction = AddText("Instruction", "", 20, 0, 275, 900, CourtTheme.Paper);
        _instruction.Shadow = CourtTheme.Ink;

        Picture("Carved altar", "DescentAltarStone", Alignment.Center, new Vector2(AltarX, AltarFoot + 136));
        for (var i = 0; i < _slots.Length; i++) _slots[i] = AddSlot(i);
        _embers = Node.AddRect("Altar embers").Pin(Alignment.Center, size: new Vector2(1280, 720)).Add(new DescentAltarEmbers(new Vector2(AltarX - SlotAside, SlotFoot), new Vector2(AltarX + SlotAside, SlotFoot)));
        BuildTray();
        BuildActions();
        FillDeck();
        Localization.Follow(this, Refresh);
        _page = Node.Add(new MenuPage { First = _deck.Count > 0 && RemainingSacrifices > 0 ? _deck[0].Button : _leave, Left = _leave.Press, EscapePauses = true });
    }

    private void ShowVault(string file, Vector2 position)
    {
        _vault.Sprite = Resources.Sprite("UI/MobileArt/" + file);
        _vault.Rect.Pin(Alignment.Center, position, _vault.NativeSize);
    }

    private Image Picture(string name, string file, Alignment place, Vector2 position)
    {
        var image = Node.AddImage(name, Resources.Sprite("UI/MobileArt/" + file));
        image.Rect.Pin(place, position, image.NativeSize);
        return image;
    }

    private Label AddText(string name, string key, float size, float x, float y, float width, Color color)
    {
        var label = Node.AddLabel(name, key, size);
        label.Rect.Pin(Alignment.Center, new Vector2(x, y), new Vector2(width, size + 10));
        (label.Color, label.Wraps) = (color, false);
        return label;
    }

    private Slot AddSlot(int index)
    {
        var frame = Picture($"Offering {index + 1}", "DescentOfferingSlot", Alignment.Center, default);
        frame.Rect.Pin(Alignment.Center, new Vector2(AltarX + (index == 0 ? -SlotAside : SlotAside), SlotFoot + frame.NativeSize.Y / 2), frame.NativeSize);
        var button = frame.Node.Add(new Button { Colors = CardColors });
        button.Clicked += () =>
        {
            if (index < _selected.Count) Toggle(_selected[index]);
        };
        var plaque = frame.Node.AddPanel($"Offering mana {index + 1}");
        plaque.TakesHits = false;
        plaque.Rect.Pin(Alignment.Bottom, new Vector2(0, -42), new Vector2(96, 36));
        MobileManaLabel.Create(plaque.Node).Set(DescentRules.SacrificeMana, "+");
        return new Slot { Root = frame.Rect, Opacity = frame.Node.Add(new Group()), Button = button, Reward = plaque.Node };
    }

    private void BuildTray()
    {
        var heading = AddText("Your deck", "descent_altar_deck", 20, TrayX - TrayWidth / 4 + 12, TrayTop + 20, TrayWidth / 2, CourtTheme.Brass);
        (heading.Alignment, heading.Shadow) = (Alignment.Left, CourtTheme.Ink);
        var balance = Node.AddPanel("Mana balance");
        balance.Rect.Pin(Alignment.Center, new Vector2(TrayX + TrayWidth / 2 - 65, TrayTop + 20), new Vector2(130, 36));
        _wallet = MobileManaLabel.Create(balance.Node);
        _wallet.AnimateChanges = true;
        _wallet.Set(_profile.storedMana);

        var tray = Node.AddPanel("Recessed deck tray");
        tray.Rect.Pin(Alignment.Center, new Vector2(TrayX, TrayTop - TrayHeight / 2), new Vector2(TrayWidth, TrayHeight));
        _scroll = tray.Node.AddRect("Deck").Fill(new Edges(12, 12, 24, 12)).Node.Add<ScrollView>();
        _empty = tray.Node.AddLabel("Empty", "descent_altar_empty", 20).Node;
        _empty.Get<Label>()!.Color = CourtTheme.Muted;
        tray.Node.AddRect("Velvet scroll edges").Fill(new Edges(12, 12, 24, 12)).Add(new DescentDeckEdges());

        var rail = tray.Node.AddImage("Deck scroll rail", color: Color.Hex("2E2521"));
        rail.Rect.Pin(Alignment.Right, new Vector2(-12, 0), new Vector2(6, TrayHeight - 28));
        _scroll.Bar = rail.Node.Add(new ScrollBar { Handle = rail.Node.AddImage("Scroll thumb", color: CourtTheme.Brass).Rect });
    }

    private void BuildActions()
    {
        _leave = Node.AddButton("Leave altar", "", Finish, CourtButtonRole.Quiet);
        _leave.Rect.Pin(Alignment.Center, new Vector2(-130, -304), new Vector2(180, 50));
        ControllerGlyph.AddTo(_leave.Node, GamepadInputManager.ButtonType.Cancel, leftCorner: true);
        _leaveLabel = _leave.Node.GetInChildren<Label>(inactive: true)!;
        _burn = Node.AddButton("Sacrifice cards", "", Burn, CourtButtonRole.Destructive);
        _burn.Rect.Pin(Alignment.Center, new Vector2(98, -304), new Vector2(260, 50));
        _leave.IsFinal = _burn.IsFinal = true;
        _burnLabel = _burn.Node.GetInChildren<Label>(inactive: true)!;
        _reward = MobileManaLabel.Create(_burn.Node);
        (_reward.Node.Rect!.AnchorMin, _reward.Node.Rect.AnchorMax) = (new Vector2(0.58f, 0), new Vector2(0.98f, 1));
    }

    private void FillDeck()
    {
        foreach (var entry in _deck) entry.Opacity.Node.Destroy();
        _deck.Clear();
        foreach (var card in _profile.deck) _deck.Add(AddCard(card, _deck.Count));
        _empty.Active = _deck.Count == 0;
        ArrangeDeck();
    }

    private void ArrangeDeck()
    {
        var rows = (_deck.Count + _columns - 1) / _columns;
        var step = new Vector2(CardWidth, CardHeight) * _cardScale + new Vector2(Gap);
        _scroll.Content.SizeDelta = new Vector2(0, 2 * Padding + rows * step.Y - (rows > 0 ? Gap : 0));
        var left = 2 * MathF.Round((_scroll.Viewport.Width - _columns * step.X + Gap) / 4);
        for (var i = 0; i < _deck.Count; i++)
        {
            var place = _deck[i].Opacity.Node;
            place.Rect!.Top(left + i % _columns * step.X, Padding + i / _columns * step.Y, CardWidth, CardHeight);
            place.LocalScale = new Vector2(_cardScale);
        }
    }

    private DeckCard AddCard(Card card, int index)
    {
        var place = _scroll.Content.Node.AddRect($"Choose card {index}");
        var face = CardPicture.Create(place.Node, card);
        var hit = place.Node.AddImage("Hit", color: Color.Clear);
        var button = hit.Node.Add(new Button { Colors = CardColors, Target = face.Node.Get<Image>() });
        button.Clicked += () => Toggle(card);
        ControllerGlyph.AddTo(hit.Node, GamepadInputManager.ButtonType.Confirm);
        var seal = place.Node.AddImage("Offered seal", Resources.Sprite("UI/MobileArt/DescentSacrificeSeal"));
        seal.Rect.Pin(Alignment.Center, default, seal.NativeSize);
        seal.TakesHits = seal.Node.Active = false;
        return new DeckCard(card, place.Node.Add(new Group()), button, seal.Node);
    }

    /// <summary>Shows the chosen cards in the altar's frames, in the order in which they were chosen.</summary>
    private void LayOffering()
    {
        for (var i = 0; i < _slots.Length; i++)
        {
            _slots[i].Face?.Node.Destroy();
            _slots[i].Face = null;
            if (i >= _selected.Count) continue;
            _slots[i].Face = CardPicture.Create(_slots[i].Root.Node, _selected[i]).Pin(Alignment.Center, default, new Vector2(CardWidth, CardHeight));
            _slots[i].Face!.Node.LocalRotation = i == 0 ? OfferingTilt : -OfferingTilt;
        }
    }

    private void Refresh()
    {
        var (left, chosen) = (RemainingSacrifices, _selected.Count);
        if (!IsBurning)
        {
            _instruction.Says(() => Localization.GetString(left switch { 0 => "descent_altar_sated", 1 => "descent_altar_instruction_one", _ => "descent_altar_instruction_two" }));
        }
        for (var i = 0; i < _slots.Length; i++)
        {
            var open = i < left || IsBurning;
            _slots[i].Opacity.Opacity = open ? 1 : 0.25f;
            _slots[i].Button.Interactable = !IsBurning && i < chosen;
            _slots[i].Reward.Active = open;
        }
        foreach (var entry in _deck)
        {
            var isChosen = _selected.Contains(entry.Card);
            entry.Seal.Active = isChosen;
            entry.Opacity.Opacity = isChosen ? 0.6f : left > 0 ? 1 : 0.55f;
            entry.Button.Interactable = !IsBurning && (isChosen || chosen < left);
        }
        _burn.Interactable = !IsBurning && chosen > 0;
        _leave.Interactable = !IsBurning;
        _leaveLabel.Text = Localization.GetString(left > 0 ? "descent_altar_leave" : "cta_game_over_continue");
        _burnLabel.Text = Localization.GetString(IsBurning ? "descent_altar_sacrificing" : "descent_altar_sacrifice");
        var promises = chosen > 0 && !IsBurning;
        _burnLabel.Rect.AnchorMax = new Vector2(promises ? 0.6f : 1, 1);
        _reward.Node.Active = promises;
        if (promises) _reward.Set(DescentRules.SacrificeMana * chosen, "+");
    }
}
