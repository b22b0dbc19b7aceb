using Engine;

namespace Game.Mobile;

/// <summary>Buying, new goods, and what can be used at the moment.</summary>
public sealed partial class MobileShopView
{
    private static readonly StateColors TagForSale = new()
    {
        Hovered = new Color(1, 0.94f, 0.78f), Selected = new Color(1, 0.94f, 0.78f), Pressed = new Color(0.8f, 0.72f, 0.56f), Disabled = new Color(0.66f, 0.66f, 0.7f),
    };
    private static readonly StateColors TagSold = TagForSale with { Disabled = new Color(0.9f, 0.86f, 0.76f) };

    private const double SecondsToSeeTheNext = 0.3;

    /// <summary>After a purchase or new goods keys and pad stand on another offer, which a second press of the same kind must not buy.</summary>
    private FirstMoment _nextOffer;
    private bool _freeReroll;
    private bool _autoRestock;
    private bool _replenishing;
    private int _restockPrice = 1;

    private int RestockPrice => _fixed?.RestockPrice ?? (_freeReroll ? 0 : _restockPrice);

    /// <summary>Opportunity gives one restock for nothing. Whoever comes back to an open shop pays on from where they were.</summary>
    private void ReadRestockPrice()
    {
        var profile = GameController.instance.OrNull()?.GetCurrentProfileState();
        var opportunity = profile?.unlockedPowerups.Contains(PowerupType.Opportunity) == true
            || Cheats.extraPowerups && Cheats.testingPowerups.Contains(PowerupType.Opportunity);
        var restocks = profile?.descent?.shopRerolls ?? profile?.stop?.shopRerolls ?? 0;
        _freeReroll = opportunity && restocks == 0;
        _restockPrice = 2 * Math.Max(0, restocks - (opportunity ? 1 : 0)) + 1;
    }

    private void Purchase(Row row)
    {
        if (_finished || _transitioning || _replenishing || row.Sold || Interactions.uxLocked || _session.GetAvailableMoney() < row.Item.price) return;
        if (ByKeys && !_nextOffer.IsOver) return;
        if (_fixed == null)
        {
            _session.OnPurchase(row.Item);
            _session.WithdrawMoney(row.Item.price);
        }
        else if (!_fixed.TryPurchase(row.Item))
        {
            return;
        }
        ShowSold(row);
        UpdateControls();
        if (_shrine)
        {
            Scenes.Find<AudioFx>()?.OnCelebration();
            Finish();
        }
        else if (_autoRestock) Replenish(row).Forget();
        else ChooseFirstOffer();
    }

    private void ShowSold(Row row)
    {
        row.Sold = true;
        CloseExplanation();
        row.Display.Sold(immediate: false, _counter);
    }

    private void Restock()
    {
        if (_finished || _transitioning || _autoRestock || Interactions.uxLocked) return;
        if (_fixed == null)
        {
            var price = RestockPrice;
            if (_session.GetAvailableMoney() < price) return;
            // Also when it is free: restocks are counted by this.
            _session.WithdrawMoney(price);
            if (_freeReroll) _freeReroll = false;
            else _restockPrice += 2;
        }
        else if (!_fixed.TryRestock())
        {
            return;
        }
        Populate(_session.GetAvailableItems());
        // The new goods are to be seen before they go.
        _restock.OfferAnew();
    }

    /// <summary>In a run's figure shop the next figure takes the place of the one that was bought.</summary>
    private async Task Replenish(Row bought)
    {
        _replenishing = true;
        // Through their group: the others have been seen already, and answer as soon as it is over.
        _input.Interactable = false;
        try
        {
            await Wait.Seconds(0.78, Lifetime, Clocks.Unscaled);
            var items = _session.GetAvailableItems();
            var next = items.Find(item => !_rows.Exists(row => !row.Sold && row.Item.id == item.id));
            if (next != null)
            {
                var place = _rows.IndexOf(bought);
                Remove(bought);
                _rows[place] = CreateRow(next);
                _laidOutFor = 0;
                LayOut();
                _rows[place].Display.Reveal();
                Scenes.Find<AudioFx>()?.OnPieceMove();
                await Wait.Seconds(0.42, Lifetime, Clocks.Unscaled);
            }
            else if (items.Count == 0)
            {
                _title.Says(() => Localization.GetString("label_army_complete"));
            }
        }
        finally
        {
            _replenishing = false;
            _input.Interactable = true;
        }
        UpdateControls();
        ChooseFirstOffer();
    }

    private void UpdateControls()
    {
        var money = _session.GetAvailableMoney();
        // On the way in their group holds them all, and whoever has a mouse in hand has seen them when it lets go.
        var open = !_finished && (!Interactions.uxLocked || _transitioning && !ByKeys);
        _funds.Set(money);
        _restock.Interactable = open && money >= RestockPrice;
        _restockCost.Set(RestockPrice, Localization.GetString("cta_restock"), _restock.CanBeUsed);
        _leave.Interactable = open;
        if (_deck != null) _deck.Interactable = open && _fixed!.HasDeck;
        foreach (var row in _rows)
        {
            row.Details.Interactable = open && !row.Sold;
            row.Buy.Interactable = row.Details.Interactable && money >= row.Item.price;
            row.Buy.Colors = row.Sold ? TagSold : TagForSale;
            row.Price.Set(row.Item.price, "", row.Sold || row.Buy.CanBeUsed, row.Sold, row.Sold ? SoldLabel(row.Item) : null);
        }
        LinkTags();
    }

    /// <summary>In a wide window tags lead to tags, and only the first one's down to new goods; in a narrow one neighbours are found by place.</summary>
    private void LinkTags()
    {
        for (var i = 0; i < _rows.Count; i++)
        {
            var (picture, tag) = (_rows[i].Details, _rows[i].Buy);
            (tag.Left, tag.Right, tag.Down, picture.Down) = MobileViewport.IsNarrow
                ? default
                : (TagOf(i - 1), TagOf(i + 1), i == 0 && _restock.CanBeUsed ? _restock : _leave, tag);
        }
    }

    /// <summary>For one that is too dear its picture; past a sold one the way goes on.</summary>
    private Button? TagOf(int place) => _rows.ElementAtOrDefault(place) is not { } row ? null : row.Sold || row.Buy.CanBeUsed ? row.Buy : row.Details;

    private static string SoldLabel(ShopItem item) => Localization.GetString(item.data switch
    {
        Figure => "label_recruited",
        Card => "label_in_deck",
        _ => "label_sold",
    });

    private Button? FirstOffer()
    {
        foreach (var row in _rows)
        {
            if (row.Details.Interactable && !row.Sold) return row.Details;
        }
        return null;
    }

    private static bool ByKeys => Inputs.IsGamepadMode() || Pointer.Rests && !MobilePlatform.Active;

    /// <summary>Keys and pad go on from there. A player with a mouse has nothing chosen, so that no stray key buys anything.</summary>
    private void ChooseFirstOffer()
    {
        _nextOffer.Begin(SecondsToSeeTheNext);
        _focus.defaultSelection = FirstOffer() ?? _leave;
        // Nobody who bought the last offer has asked to leave. A mouse is not there yet.
        if (ByKeys && _focus.defaultSelection == _leave) _leave.OfferAnew();
        if (Focus.Selected?.Get<Selectable>() is not { CanBeUsed: true }) Focus.Select(ByKeys ? _focus.defaultSelection : null);
        _focus.RefreshSelectables();
        KeepExplanationClosed();
    }
}
