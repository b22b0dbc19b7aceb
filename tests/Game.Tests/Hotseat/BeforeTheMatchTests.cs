using Engine;
using Game.Hotseat;
using Xunit;

namespace Game.Tests;

public sealed class BeforeTheMatchTests : IDisposable
{
    private readonly Visitor _visitor = new();

    public BeforeTheMatchTests() => _visitor.WaitForScene("Language Selection");

    public void Dispose() => _visitor.Dispose();

    [Fact]
    public void A_double_click_skips_no_lesson()
    {
        HotseatTutorialScreen.Show(HotseatMode.Versus).Forget();
        _visitor.Click("Next");
        var next = Scenes.FindAll<Button>().Find(button => button.Name == "Next")!.Rect;
        Input.InjectClick(next.ToScreen(next.Area.Center));
        _visitor.Look();
        Assert.Equal(Localization.GetString("hotseat_versus_tutorial_title_2"), Scenes.Find<HotseatTutorialScreen>()!.Node.FindDeep("Title")!.Get<Label>()!.Text);
    }

    [Fact]
    public void The_next_match_begins_with_the_time_that_was_agreed_on_last()
    {
        HotseatSetupScreen.Show(HotseatMatch.Start()).Forget();
        _visitor.Click(HotseatSetupScreen.TimerName(60));
        _visitor.Click("Back");
        Assert.Equal(60, HotseatMatch.Start().settings.turnSeconds);
    }
}
