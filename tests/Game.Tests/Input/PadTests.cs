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
    public void A_held_direction_walks_on_after_a_moment_and_then_quickly()
    {
        Input.Inject(new InputEvent(InputKind.PadDown) { PadButton = PadButton.Down });
        Wait(0.3);
        Assert.Equal("Ascension", Focus.Selected?.Name);
        Wait(0.45);
        Assert.Equal("Exit", Focus.Selected?.Name);
    }

    [Fact]
    public void A_button_that_is_not_shown_leaves_no_gap()
    {
        Press(PadButton.South);
        var page = Focus.Selected!.Parent;
        var places = Scenes.FindAll<Button>().FindAll(button => button.Node.Parent == page)
            .Select(button => (Top: button.Rect.ToScreen(button.Rect.Area.Max).Y, Bottom: button.Rect.ToScreen(button.Rect.Area.Min).Y)).OrderBy(place => place.Top).ToList();
        Assert.Single(places.Zip(places.Skip(1), (above, below) => MathF.Round(below.Top - above.Bottom)).Distinct());
    }

    [Fact]
    public void A_slot_tells_what_its_campaign_holds()
    {
        ProfileSaver.SaveProfileState(new ProfileState { currentRoundId = "Floor 003", storedMana = 12, deck = [Card.wall] }, 1);
        Press(PadButton.South, PadButton.South);
        Assert.Equal("Floor 3\nCards: 1 · Mana: 12", Scenes.FindAll<SaveSlotUI>().Find(slot => slot.Name == "Slot 2")!.Node.FindDeep("Info")!.Get<Label>()!.Text);
    }

    [Fact]
    public void A_page_that_is_opened_anew_begins_at_its_top()
    {
        Press(PadButton.South, PadButton.South, PadButton.Down, PadButton.East, PadButton.South);
        Assert.Equal("Slot 1", Slot);
    }
}
