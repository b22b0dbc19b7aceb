using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>Lets the player choose one of the presents found so far. What is pointed at tells about itself below.</summary>
public sealed partial class SelectPresentView : Component
{
    /// <summary>The middle of the presents; who gets one stands at their left.</summary>
    private const float Middle = 190, Left = -366;

    private readonly List<(Button Button, PresentType Present)> _items = [];
    private Node _content = null!;
    private Node _receiver = null!;
    private Label _title = null!;
    private Label _description = null!;
    private Button? _close;
    private bool _closed;
    private PresentType? _chosen;
    private PresentType? _told;

    public static SelectPresentView Create(Node owner, Character receiver) =>
        Widgets.AddCanvas("Select Present", 70, owner).Node.Add(new SelectPresentView { Receiver = receiver });

    public required Character Receiver { get; init; }

    protected override void OnCreated()
    {
        Node.AddImage("Darkness", color: CourtTheme.Ink);
        Wallpaper.Lay(Node, "Hall", HostsHall.Picture(Receiver));
        Node.AddImage("Shade", color: new Color(0, 0, 0, 0.5f));
        _content = Node.AddRect("Content").Pin(Alignment.Center, size: new Vector2(1280, 720)).Node;
        _title = _content.AddLabel("Title", "label_choose_present", 30, heading: true);
        _title.Rect.Pin(Alignment.Top, new Vector2(0, -52), new Vector2(1000, 40));
        ShowReceiver();
        var panel = _content.AddPanel("Description");
        panel.Rect.Pin(Alignment.Bottom, new Vector2(0, 88), new Vector2(900, 64));
        _description = panel.Node.AddLabel("Text", "", 20);
        _description.Margins = new Edges(16, 6);
    }

    private void ShowReceiver()
    {
        _receiver = _content.AddRect("Receiver").Node;
        var (frame, person) = DialogueStage.PortraitFrame(_receiver);
        frame.Rect!.Pin(Alignment.Center, new Vector2(Left, 46), frame.Rect.Size);
        AvatarRenderer.Create(Receiver, person);
        var (plate, name) = DialogueStage.NamePlate(_receiver);
        plate.Rect!.Pin(Alignment.Center, new Vector2(Left, -138), plate.Rect.Size);
        name.Says(() => Localization.ToUpper(Localization.GetString(Characters.NameKey(Receiver))));
    }

    /// <summary>None when the player closes it.</summary>
    public async Task<PresentType?> SelectPresentCancellable(List<PresentType> presents)
    {
        Node.Active = !MobilePlatform.Active;
        await MobileCourtTransition.Close();
        if (!this.Exists()) return null;
        Node.Active = true;
        for (var i = 0; i < presents.Count; i++) Add(presents[i], i, presents.Count);
        _close = _content.AddButton("Close", "cta_close", () => _closed = true);
        _close.IsFinal = true;
        _close.Rect.Pin(Alignment.Bottom, new Vector2(0, 28), new Vector2(240, 44));
        Node.Add(new MenuPage { First = _items.Count > 0 ? _items[0].Button : _close, Left = _close.Press });
        MobileSceneLayout.Refresh(this);
        await MobileCourtTransition.Open();
        while (!_closed && _chosen == null) await Wait.NextFrame(Lifetime);
        await MobileCourtTransition.Close();
        return _chosen;
    }

    private void Add(PresentType present, int index, int count)
    {
        // All 24 have room when they move together.
        var (columns, cell) = count <= 15 ? (5, new Vector2(132, 126)) : (6, new Vector2(108, 108));
        var rows = (count + columns - 1) / columns;
        var inRow = Math.Min(columns, count - index / columns * columns);
        var place = new Vector2(Middle + (index % columns - (inRow - 1) / 2f) * (cell.X + 8), 26 + ((rows - 1) / 2f - index / columns) * (cell.Y + 8));
        var button = _content.AddButton(present.ToString(), "", () => Choose(present), CourtButtonRole.Quiet);
        // A finger first sees what it is.
        button.IsFinal = !MobilePlatform.Active;
        button.Rect.Pin(Alignment.Center, place, cell);
        var icon = button.Node.AddImage("Icon", Assets.Present(present));
        icon.TakesHits = false;
        icon.Rect.Pin(Alignment.Center);
        _items.Add((button, present));
    }

    private void Choose(PresentType present)
    {
        if (MobilePlatform.Active) MobilePresentInspector.Show(Node, present, () => _chosen = present);
        else _chosen = present;
    }

    protected override void OnUpdate()
    {
        foreach (var (button, present) in _items)
        {
            if (button.State is not (ControlState.Hovered or ControlState.Selected) || _told == present) continue;
            _told = present;
            Describe(present);
        }
    }

    private void Describe(PresentType present) => _description.Says(() =>
        $"<b>{Localization.GetString(PresentTypeExtensions.PresentTypeKey(present))}</b>\n{Localization.GetString(PresentTypeExtensions.PresentDescriptionKey(present))}");
}
