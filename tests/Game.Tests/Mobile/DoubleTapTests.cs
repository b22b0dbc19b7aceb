using System.Numerics;
using Engine;
using Game.Menu;
using Game.Mobile;
using Game.Settings;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>Somebody whose finger taps everything twice.</summary>
public sealed class DoubleTapTests
{
    [Theory]
    [InlineData(390, 844)]
    [InlineData(360, 640)]
    [InlineData(844, 390)]
    public void Nothing_in_the_menus_begins_by_a_second_tap(int width, int height)
    {
        MobilePlatform.Preview = true;
        var data = Directory.CreateTempSubdirectory("velmora-taps").FullName;
        try
        {
            using var host = new Host(new HostOptions { Data = data, Width = width, Height = height });
            GameStart.Begin(keepsWindow: true);
            for (var slot = 0; slot < 2; slot++) ProfileSaver.SaveProfileState(new ProfileState(), slot);
            // The way back into it moves the other buttons.
            DescentSave.Write(DescentSave.NewRun());
            var wrong = new List<string>();
            string After(Action<MainMenu> open, Vector2 place, int taps)
            {
                Scenes.Load(MainMenuScene.Name);
                host.StepUntil(() => false, 0.2);
                open(Scenes.Find<MainMenu>()!);
                host.StepUntil(() => false, 1);
                for (var tap = 0; tap < taps; tap++)
                {
                    Input.InjectTap(place);
                    host.StepUntil(() => false, 0.12);
                }
                host.StepUntil(() => false, 1);
                return Scenes.Name;
            }

            foreach (var open in (Action<MainMenu>[])[menu => menu.ShowHome(), menu => menu.ShowModes(), menu => menu.ShowSaveSlots(), _ => SettingsUIManager.Open()])
            {
                After(open, default, 0);
                var buttons = Scenes.FindAll<Button>().FindAll(button => button.CanBeUsed).ConvertAll(button => (button.Node.Path, Place: button.Rect.ToScreen(button.Rect.Area.Center)));
                foreach (var (name, place) in buttons)
                {
                    var (once, twice) = (After(open, place, 1), After(open, place, 2));
                    if (once == MainMenuScene.Name && twice != once) wrong.Add($"{name} leads to {twice}");
                }
            }
            Assert.Empty(wrong);
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    /// <summary>What closes the page about it lies below some of them.</summary>
    [Theory]
    [InlineData(false, 390, 844)]
    [InlineData(false, 844, 390)]
    [InlineData(true, 390, 844)]
    [InlineData(true, 844, 390)]
    public void Whoever_taps_a_card_or_a_present_twice_reads_about_it(bool presents, int width, int height)
    {
        MobilePlatform.Preview = true;
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        Display.Resize(width, height);
        if (presents) ItemsView.Create().ShowPresents([.. Enumerable.Repeat(PresentType.Drone, 12)]);
        else DeckView.Create().ShowCards([.. Enumerable.Repeat(Card.armor, 12)]);
        battle.Host.StepUntil(() => false, 1);
        foreach (var thing in Scenes.FindAll<Button>().FindAll(button => button.Name == "Thing"))
        {
            for (var tap = 0; tap < 2; tap++)
            {
                Input.InjectTap(thing.Rect.ToScreen(thing.Rect.Area.Center));
                battle.Host.StepUntil(() => false, 0.15);
            }
            Assert.True(presents ? Scenes.Find<MobilePresentInspector>() != null : MobileCardInspector.Current != null);
            battle.Host.StepUntil(() => false, 0.5);
            Input.InjectKey(Key.Escape);
            battle.Host.StepUntil(() => false, 0.5);
        }
    }
}
