using System.Numerics;
using Engine;
using Game.Menu;
using Game.Mobile;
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

            foreach (var open in (Action<MainMenu>[])[menu => menu.ShowHome(), menu => menu.ShowModes(), menu => menu.ShowSaveSlots()])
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
}
