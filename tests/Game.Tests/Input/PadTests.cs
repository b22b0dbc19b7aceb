using Engine;
using Game.Menu;
using Xunit;

namespace Game.Tests;

/// <summary>The menu in the hands of somebody with a pad, whose every press begins and ends within one frame.</summary>
public sealed class PadTests : MenuVisit
{
    private void Press(params PadButton[] buttons)
    {
        foreach (var button in buttons)
        {
            Input.InjectPad(button);
            Step();
        }
    }

    private static string? Slot => Focus.Selected?.GetInParents<SaveSlotUI>()?.Name;

    [Fact]
    public void Whoever_comes_back_from_the_difficulty_finds_the_chosen_slot()
    {
        Press(PadButton.South, PadButton.South);
        Assert.Equal("Slot 1", Slot);
        Press(PadButton.Down, PadButton.Down);
        Assert.Equal("Slot 3", Slot);
        Press(PadButton.South);
        Assert.Null(Slot);
        Press(PadButton.East);
        Assert.Equal("Slot 3", Slot);
        Press(PadButton.South, PadButton.South);
        Assert.Equal(0, SaveSlotManager.CurrentSlot);
        Wait(0.5);
        Press(PadButton.South);
        Assert.Equal(2, SaveSlotManager.CurrentSlot);
    }

    [Fact]
    public void So_does_somebody_with_a_keyboard()
    {
        Press(Key.Enter, Key.Enter, Key.Down, Key.Down, Key.Enter, Key.Escape);
        Assert.Equal("Slot 3", Slot);
        Press(Key.Escape);
        Assert.Equal("Campaign", Focus.Selected?.Name);
    }

    [Fact]
    public void A_page_that_is_opened_anew_begins_at_its_top()
    {
        Press(PadButton.South, PadButton.South, PadButton.Down, PadButton.East, PadButton.South);
        Assert.Equal("Slot 1", Slot);
    }
}
