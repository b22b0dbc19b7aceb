using System.Numerics;
using Engine;
using Game.Menu;
using Xunit;

namespace Game.Tests;

/// <summary>A mouse that lies beside a pad.</summary>
public sealed class RestingMouseTests : MenuVisit
{
    [Fact]
    public void A_hidden_mouse_that_trembles_neither_chooses_nor_lights_anything()
    {
        SaveSlotManager.SetCurrentSlot(0);
        ProfileSaver.SaveProfileState(new ProfileState());
        Scenes.Find<MainMenu>()!.ShowSaveSlots();
        Step();
        Input.InjectPad(PadButton.Right);
        Step();
        Assert.Equal("Delete", Focus.Selected?.Name);
        Input.InjectPad(PadButton.South);
        Step();
        Assert.Equal("No", Focus.Selected?.Name);
        var yes = Scenes.FindAll<Button>().Find(button => button.Name == "Yes")!;
        Input.InjectMove(yes.Rect.ToScreen(yes.Rect.Area.Center));
        Step();
        Assert.Equal("No", Focus.Selected?.Name);
        Assert.Equal(ControlState.Normal, yes.State);
    }

    [Theory]
    [InlineData(InputKind.Resized)]
    [InlineData(InputKind.PointerLeave)]
    [InlineData(InputKind.FocusLost)]
    public void A_window_that_moves_under_a_resting_mouse_wakes_nobody(InputKind happened)
    {
        Input.InjectMove(Vector2.Zero);
        Input.InjectKey(Key.Down);
        Step();
        var chosen = Focus.Selected;
        var other = Scenes.FindAll<Button>().Find(button => button.CanBeUsed && button.Node != chosen)!;
        var place = other.Rect.ToScreen(other.Rect.Area.Center);
        Input.Inject(new InputEvent(happened) { Point = Display.Size });
        Input.InjectMove(place);
        Step();
        Assert.Equal(chosen, Focus.Selected);
        Input.InjectMove(place + new Vector2(6, 0));
        Step();
        Assert.Equal(other.Node, Focus.Selected);
    }
}
