/*
 * Shows one save slot as a button with name, summary and date, a mark on the current slot and a
 * bin to delete it. Initialize has to run first, as it builds the parts and binds the callbacks to
 * the slot's index. RefreshDisplay then fills everything from SaveSlotManager, for the menu as
 * well as after a change of layout. It reads _isTight, so the layout methods set that before
 * calling it.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace Game.Menu;

/// <summary>One of the places for a campaign.</summary>
public sealed partial class SaveSlotUI : Component
{
    private const float DeleteWidth = 52;

    private Label _name = null!, _info = null!, _modified = null!;
    private Image _current = null!;
    private Button _delete = null!;
    private int _slotIndex;
    private bool _isTight;

    public Button Button { get; private set; } = null!;

    public void Initialize(int slotIndex, Action<int> onSlotSelected, Action<int> onSlotDeleted)
    {
        _slotIndex = slotIndex;
        Button = Node.AddButton("Slot", "", () => onSlotSelected(slotIndex));
        // Silences the button's own label, as three others carry the text. This comes before they
        // are added, so that the search finds the right one.
        Button.Node.GetInChildren<Label>()!.Enabled = false;
        _name = Text("Name", Alignment.TopLeft, heading: true);
        _info = Text("Info", Alignment.BottomLeft, heading: false);
        _modified = Text("Modified", Alignment.TopRight, heading: false);
        _current = Button.Node.AddImage("Current slot", color: CourtTheme.Brass);
        _current.Rect.Pin(Alignment.Left, new Vector2(8, 0), new Vector2(4, 56));
        // Stands beside the slot's button under the same node, not inside it, so that each has its
        // own click.
        _delete = Node.AddButton("Delete", "", () => onSlotDeleted(slotIndex), CourtButtonRole.Destructive);
        _delete.Rect.Pin(Alignment.Right, size: new Vector2(DeleteWidth, DeleteWidth));
        var icon = new Node("Trash icon", _delete.Node).Add(CourtIcon.Create(CourtIcon.Kind.Trash, CourtTheme.Warning));
        icon.Rect.Pin(Alignment.Center, size: new Vector2(24));
        Localization.Follow(this, RefreshDisplay);
    }

    private Label Text(string name, Alignment alignment, bool heading)
    {
        var label = Button.Node.AddLabel(name, "", 20, heading, alignment);
        (label.Margins, label.Wraps, label.MinimumSize) = (new Edges(20, 12), false, 14);
        return label;
    }

    public void RefreshDisplay()
    {
        var slot = SaveSlotManager.GetSlotInfo(_slotIndex);
        // Indexes start at 0, the numbers shown at 1.
        _name.Text = slot.exists ? $"{Localization.GetString("label_save_slot_label")} {_slotIndex + 1}" : Localization.GetString("label_empty_slot");
        _name.Alignment = slot.exists ? Alignment.TopLeft : Alignment.Left;
        // Depends on the state and not on exists: a slot without a readable state keeps its name
        // and date but shows no summary.
        _info.Text = slot.state is { } profile ? Summary(profile) : "";
        // The pattern comes from the game's language; the invariant culture keeps the system's own
        // settings out of it.
        _modified.Text = slot.exists ? slot.lastModified.ToString(Localization.GetString("format_date_time"), CultureInfo.InvariantCulture) : "";
        (_info.Color, _modified.Color) = (CourtTheme.Brass, CourtTheme.Aside);
        _current.Node.Active = _slotIndex == SaveSlotManager.CurrentSlot;
        // Comparing with true lets a missing state count as false.
        CampaignLook.Apply(Button, slot.state?.completedLoopOnce == true, slot.state?.escaped == true);
        _delete.Node.Active = slot.exists;
        // Makes room for the bin only where it is shown beside the button. In the tight form it
        // lies over the button's corner, and the button keeps the full width.
        Button.Rect.Fill(new Edges(0, 0, slot.exists && !_isTight ? DeleteWidth + CourtTheme.ButtonGap : 0, 0));
    }

    /// <summary>Where it has no room beside the name.</summary>
    /// <param name="tight">The lines need all of the width, and the bin stands above them.</param>
    public void PutDateBelow(bool tight)
    {
        _isTight = tight;
        _delete.Rect.Pin(tight ? Alignment.TopRight : Alignment.Right, tight ? new Vector2(-6) : default);
        _modified.Alignment = Alignment.BottomLeft;
        _name.Margins = _modified.Margins = new Edges(16, 12, 8, 12);
        // Summary and date both sit at the lower left; a bottom margin of 34 against 12 lifts the
        // summary above the date.
        _info.Margins = new Edges(16, 12, 8, 34);
        // Has to follow the shared margins above, which it replaces for the name: 52 + 8 = 60
        // keeps it clear of the bin in the corner.
        if (tight) _name.Margins = new Edges(16, 12, DeleteWidth + 8, 12);
        RefreshDisplay();
    }

    public void LayOutWide()
    {
        _isTight = false;
        // The button's inset depends on _isTight and has to be worked out again.
        RefreshDisplay();
        FitName();
    }

    public void FitName() => _name.FitHeading();

    private static string Summary(ProfileState profile) =>
        string.Format(CultureInfo.InvariantCulture, Localization.GetString("label_save_slot_info"), RoundName(profile.currentRoundId), profile.deck.Count, profile.storedMana);

    private static string RoundName(string? roundId)
    {
        if (string.IsNullOrEmpty(roundId)) return Localization.GetString("label_unknown_round");
        // Tried in order: a round with a character shows the opponent's name, an id without the
        // floor prefix is shown with spaces for underscores, and the rest give their floor number.
        if (Characters.CharacterForRound(roundId) is { } opponent) return Localization.GetString(Characters.NameKey(opponent));
        if (!roundId.StartsWith(Rounds.FLOOR_PREFIX, StringComparison.Ordinal)) return roundId.Replace('_', ' ');
        return string.Format(CultureInfo.InvariantCulture, Localization.GetString("label_floor"), Rounds.FloorNumber(roundId));
    }
}
