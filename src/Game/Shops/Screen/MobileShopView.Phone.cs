using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>In a narrow window the stands are in lines of two, and a finger reads what an offer is before it buys.</summary>
public sealed partial class MobileShopView
{
    /// <summary>Below it, title and mana share a line.</summary>
    internal const float RoomyHeight = 720;

    private const float PhoneGap = 8, PhoneMargin = 12, SmallestStand = 164, StandOverlap = 8, LeastRestock = 112;

    private PhoneForm _narrow = null!;
    private MobileCardInspector? _details;

    private void LayOut(MobileViewport viewport)
    {
        var (safe, roomy) = (viewport.Safe, viewport.Safe.Height >= RoomyHeight);
        var width = MathF.Min(safe.Width - 2 * PhoneMargin, 760);
        var (left, top) = (safe.Center.X - width / 2, safe.Max.Y);
        // On its way in, the room is a little larger.
        _root.LocalScale = Vector2.One;
        _counter.AnchoredPosition = default;
        // All rooms are painted for upright windows, too.
        ShowRoom(viewport.Expanded ? _picture : _shrine ? _picture + "Tall" : _picture.Replace("Wide", "", StringComparison.Ordinal));
        // In an Escape a note takes its place that says who pays.
        _title.Node.Active = !HotseatMatch.Owns(GameController.instance.OrNull()?.GetCurrentProfileState());
        _title.Rect.Place(new Area(left, top - 56, roomy ? width : width - 118, 52));
        _title.ShrinkBeforeWrapping();
        _funds.Node.Parent!.Rect!.Place(roomy ? new Area(safe.Center.X - 65, top - 96, 130, 40) : new Area(left + width - 110, top - 52, 110, 40));
        var foot = LayOutCounter(safe.Y + (roomy ? CounterHeight : 80), safe, MathF.Min(width, 560));
        var room = new Area(left, foot, width, top - (roomy ? 100 : 56) - foot);
        if (_shrine) LayOutShrine(new Area(room.X - viewport.Size.X / 2, room.Y - viewport.Size.Y / 2, room.Width, room.Height));
        else LayOutStands(room);
    }

    /// <returns>Its upper edge.</returns>
    private float LayOutCounter(float height, Area safe, float width)
    {
        _counter.SizeDelta = new Vector2(0, height);
        _counter.Node.GetInChildren<ShopCounterArt>()!.SetBottomInset(safe.Y);
        Button[] buttons = [.. new[] { _deck, _restock, _leave }.OfType<Button>().Where(button => button.Node.Active)];
        var inner = width - 2 * PhoneMargin - (buttons.Length - 1) * PhoneGap;
        var widths = Array.ConvertAll(buttons, _ => MathF.Min(MathF.Floor(inner / buttons.Length), ButtonWidth));
        if (buttons.Length == MostOffers)
        {
            // The one in the middle names a price and takes what the others leave.
            widths[0] = WidthOf(buttons[0]);
            widths[2] = MathF.Min(WidthOf(buttons[2]), inner - widths[0] - LeastRestock);
            buttons[2].Node.GetInChildren<Label>()!.Wraps = true;
            widths[1] = MathF.Min(ButtonWidth, inner - widths[0] - widths[2]);
        }
        var x = safe.Center.X - (widths.Sum() + (buttons.Length - 1) * PhoneGap) / 2;
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].Rect.Place(new Area(x, safe.Y + (height - safe.Y - ButtonHeight) / 2 - 6, widths[i], ButtonHeight));
            x += widths[i] + PhoneGap;
        }
        return height;
    }

    private static float WidthOf(Button button)
    {
        var label = button.Node.GetInChildren<Label>()!;
        label.Margins = new Edges(6, 4);
        return MathF.Max(56, 2 * MathF.Ceiling(label.PreferredSize.X / 2) + 4);
    }

    private void LayOutStands(Area room)
    {
        if (_rows.Count == 0) return;
        var full = MobileShopObject.Size;
        var columns = Math.Min(_rows.Count, room.Width >= MostOffers * (full.X + PhoneGap) ? MostOffers : 2);
        var stand = Math.Clamp(2 * MathF.Floor((room.Width - (columns - 1) * PhoneGap) / columns / 2), SmallestStand, full.X);
        var lines = (_rows.Count + columns - 1) / columns;
        var height = full.Y + Math.Clamp(2 * MathF.Floor((room.Height / lines - PhoneGap - full.Y) / 2), StandOverlap, TagOverlap);
        var gap = Math.Clamp(MathF.Floor((room.Height - lines * height) / (lines + 1)), 0, 40);
        var top = room.Center.Y + (lines * (height + gap) - gap) / 2;
        for (var i = 0; i < _rows.Count; i++)
        {
            var (row, line) = (_rows[i], i / columns);
            var inLine = Math.Min(columns, _rows.Count - line * columns);
            var x = room.Center.X + (i % columns - (inLine - 1) / 2f) * (stand + PhoneGap);
            row.Root.Place(new Area(MathF.Round(x - stand / 2), MathF.Round(top - height - line * (height + gap)), stand, height));
            row.Details.Rect.Pin(Alignment.Top, default, new Vector2(stand, full.Y));
            row.Display.StandWidth = stand;
            row.Resting = row.Root.AnchoredPosition;
        }
        // The lowest line stands on the room's counter.
        _room.Rect.AnchoredPosition = new Vector2(0, Wallpaper.RiseOf(_room, _root.Rect!.Height, _rows[^1].Resting.Y));
        SetDesktopTransition(TransitionProgress);
    }

    private void LayOutWide()
    {
        ShowRoom(_picture);
        foreach (var row in _shrine ? [] : _rows)
        {
            row.Root.Size = MobileShopObject.Size + new Vector2(0, TagOverlap);
            row.Details.Rect.Pin(Alignment.Top, default, MobileShopObject.Size);
            row.Display.StandWidth = MobileShopObject.Size.X;
        }
        _laidOutFor = 0;
        LayOut();
        // What was put back is the first moment of the way in.
        SetDesktopTransition(TransitionProgress);
    }

    /// <summary>What a mouse reads beside an offer, a finger reads in a window with a button to buy it.</summary>
    private void Take(Row row)
    {
        if (!MobilePlatform.Active)
        {
            Purchase(row);
            return;
        }
        if (_finished || _transitioning || _replenishing || row.Sold) return;
        string Text() => row.Item.data is Card card ? _fixed?.Describe(row.Item) ?? CardTexts.Description(card, withCost: true) : Describe(row).Text;
        string Price() => $"{Localization.GetString("cta_buy")}  <sprite=0> {row.Item.price}";
        _details = MobileCardInspector.ShowAction(() => row.Item.DisplayTitle, MobileShopArt.PictureOf(row.Item), Text, Price, () => Purchase(row),
            () => !_finished && !_replenishing && !row.Sold && _session.GetAvailableMoney() >= row.Item.price);
    }

    /// <summary>Whoever leads into the shop has let the court's smoke rise; it lifts when the stands are ready, and rises again after the visit.</summary>
    private static async Task RunByTouch(Component host, IShopSession session, List<ShopItem> items, Action? onReady, Action? onClosing)
    {
        var view = new Node("Mobile Shop", host.Node).Add<MobileShopView>();
        try
        {
            view.Build(session, items);
            view.SetDesktopTransition(1);
            view._input.Interactable = true;
            await MobileCourtTransition.Open();
            if (view is { _finished: false, IsRunning: true }) onReady?.Invoke();
            await view._done.Task;
            await MobileCourtTransition.Close();
        }
        finally
        {
            onClosing?.Invoke();
            if (view.Exists())
            {
                view.Node.Active = false;
                view.Node.Destroy();
            }
        }
    }
}
