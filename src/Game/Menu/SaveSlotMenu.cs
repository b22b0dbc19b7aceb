/*
 * Builds one row for each save slot and carries out what is chosen there. A slot with a save
 * becomes current and starts the story at once. An empty one is kept in _selectedSlotIndex while
 * the difficulty is asked for, and StartGameWithDifficulty then finishes the choice. Deleting
 * waits for a confirmation, and _asks blocks the slots until it is answered.
 */
using System.Numerics;
using Engine;

namespace Game.Menu;

/// <summary>The three campaigns that can be kept: go on with one, begin one in a free place, or give one up.</summary>
public sealed partial class SaveSlotMenu : Component
{
    private const float Width = 520, SlotHeight = 96;

    private readonly List<SaveSlotUI> _slots = [];
    private MainMenu _menu = null!;
    /// <summary>
    /// Negative until an empty slot has been chosen; StartGameWithDifficulty refuses to run before
    /// that.
    /// </summary>
    private int _selectedSlotIndex = -1;
    private bool _asks;

    protected override void OnCreated()
    {
        _menu = Node.GetInParents<MainMenu>()!;
        var panel = Node.AddPanel("Panel").Node;
        var height = 84 + SaveSlotManager.SlotCount * (SlotHeight + CourtTheme.ButtonGap) + 66;
        panel.Rect!.Pin(Alignment.Center, size: new Vector2(Width + 48, height));
        panel.AddLabel("Court heading", "label_save_slots", 24, heading: true).Rect.Top(24, 22, Width, 40);
        for (var i = 0; i < SaveSlotManager.SlotCount; i++)
        {
            var slot = panel.AddRect($"Slot {i + 1}").Top(24, 80 + i * (SlotHeight + CourtTheme.ButtonGap), Width, SlotHeight).Node.Add<SaveSlotUI>();
            slot.Initialize(i, OnSlotSelected, index => OnSlotDeleted(index).Forget());
            _slots.Add(slot);
        }
        panel.AddButton("Back", "cta_back", _menu.ShowModes, CourtButtonRole.Quiet).Rect.Pin(Alignment.Bottom, new Vector2(0, 18), new Vector2(160, 44));
        Node.Add(new MenuPage { First = _slots[0].Button, Left = _menu.ShowModes });
    }

    /// <summary>
    /// Reads the saves anew each time the page is shown, since they may have changed meanwhile.
    /// </summary>
    protected override void OnEnabled() => Refresh();

    private void Refresh()
    {
        foreach (var slot in _slots) slot.RefreshDisplay();
    }

    private void OnSlotSelected(int index)
    {
        if (_asks) return;
        if (SaveSlotManager.HasSaveFile(index))
        {
            SaveSlotManager.SetCurrentSlot(index);
            MainMenu.StartGame(GameArguments.Mode.Story);
            return;
        }
        _selectedSlotIndex = index;
        _menu.ShowDifficulty();
    }

    public void StartGameWithDifficulty(Difficulty difficulty)
    {
        if (_selectedSlotIndex < 0)
        {
            Log.Error("No slot selected for difficulty assignment");
            return;
        }
        // The slot has to become current first, because the call that saves the new profile names
        // no slot.
        SaveSlotManager.SetCurrentSlot(_selectedSlotIndex);
        ProfileSaver.SaveProfileState(new ProfileState { difficulty = difficulty });
        MainMenu.StartGame(GameArguments.Mode.Story);
    }

    private async Task OnSlotDeleted(int index)
    {
        if (_asks) return;
        _asks = true;
        var agreed = await PopupDialogue.Confirmation("new_game", Node);
        // Released before the answer is looked at, so that a refusal leaves the slots usable.
        _asks = false;
        // The page may have gone while the question was open, and then nothing is deleted.
        if (!agreed || !this.Exists()) return;
        SaveSlotManager.DeleteSlot(index);
        Refresh();
        // Refresh has just hidden the delete button, so the selection moves to the slot itself.
        _slots[index].Button.Select();
    }
}
