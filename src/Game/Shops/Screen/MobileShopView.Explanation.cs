using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>What an offer is, told beside it while the player points at it or has chosen it with keys or pad.</summary>
public sealed partial class MobileShopView
{
    private const float Margin = 12, Distance = 8;

    private Tooltip? _explanation;
    private Row? _explainedRow;
    private Node? _explanationDismissed;
    private (Area Screen, bool ByPad) _explainedFor;

    private void RefreshExplanation()
    {
        if (Focus.Selected != _explanationDismissed) _explanationDismissed = null;
        var row = MobilePlatform.Active || _shrine || _finished || _transitioning || _replenishing || Interactions.uxLocked ? null : ExplainedNow();
        // In a window of another size the offer has another place, and a pad is told its button.
        var reader = (_explanations.Rect!.Area, Inputs.PadActs);
        if (row == _explainedRow && reader == _explainedFor) return;
        CloseExplanation();
        if (row == null) return;
        (_explainedRow, _explainedFor) = (row, reader);
        _explanation = Tooltip.CreateOnScreen(_explanations, Describe(row));
        PlaceBeside(row.Display.ExplanationAnchor, _explanation.Panel);
    }

    /// <summary>The mouse goes before the selection, which a player with a mouse may never have looked at.</summary>
    private Row? ExplainedNow()
    {
        var byMouse = Inputs.IsGamepadMode() ? null : _rows.Find(row => !row.Sold && row.IsPointedAt);
        return byMouse ?? (_explanationDismissed != null ? null : _rows.Find(row => !row.Sold && row.IsSelected));
    }

    private TooltipText Describe(Row row)
    {
        var item = row.Item;
        var text = item.data switch
        {
            Card card => new TooltipText(card),
            PowerupType type => new TooltipText(item.DisplayTitle, Localization.GetString(PowerupTypes.DescriptionKey(type))) { Permanent = true },
            Figure => new TooltipText(item.DisplayTitle, Localization.GetString(new FigureShopTutorial().Build().descriptionKey)),
            _ => new TooltipText(item.DisplayTitle, Localization.GetString("scroll_of_escape_description")),
        };
        // What an ordinary card costs and is, the badges tell already.
        var isOrdinary = item.data is Card offer && !CardTypes.OnlyInAscension(offer.type);
        if (!isOrdinary && _fixed?.Describe(item) is { Length: > 0 } own) text = text with { Text = own };
        return text with { Purchasable = row.Buy.Interactable };
    }

    /// <summary>On the outer side, so that the other offers stay in sight, and never beyond the screen.</summary>
    private void PlaceBeside(Rect thing, Rect panel)
    {
        var (screen, size) = (_explanations.Rect!.Area, panel.Size);
        var place = Area.Between(_explanations.ToLocal(thing.Node.ToWorld(thing.Area.Min)), _explanations.ToLocal(thing.Node.ToWorld(thing.Area.Max)));
        var onLeft = place.Center.X < screen.Center.X - 1;
        var left = onLeft ? place.X - Distance - size.X : place.Max.X + Distance;
        var fits = left >= screen.X + Margin && left + size.X <= screen.Max.X - Margin;
        // Beside the one in the middle stands another offer, and some windows end beside the outer ones; the wall above them is free.
        var above = _rows.Count > 1 && (!fits || MathF.Abs(place.Center.X - screen.Center.X) <= 1);
        var top = Math.Clamp(above ? place.Max.Y + size.Y : place.Max.Y, MathF.Min(screen.Y + CounterHeight + Margin + size.Y, screen.Max.Y - Margin), screen.Max.Y - Margin);
        panel.Pin(Alignment.Center, new Vector2(Math.Clamp(left, screen.X + Margin, screen.Max.X - Margin - size.X) + size.X / 2, top - size.Y / 2));
    }

    private void CloseExplanation()
    {
        _explainedRow = null;
        if (!_explanation.Exists()) return;
        _explanation.Node.Active = false;
        _explanation.Node.Destroy();
        _explanation = null;
    }

    /// <summary>Until something else is chosen.</summary>
    private void KeepExplanationClosed()
    {
        _explanationDismissed = Focus.Selected;
        RefreshExplanation();
    }

    /// <summary>A pad's first press closes the explanation, the next one leaves.</summary>
    private bool Cancel()
    {
        if (_explanation.Exists())
        {
            KeepExplanationClosed();
            // Only now does its sign appear.
            _leave.OfferAnew();
        }
        else _leave.Press();
        return true;
    }
}
