using System.Numerics;
using Engine;
using Game;
using Game.Hotseat;
using Game.UI;
using Xunit;

namespace Workbench.Tests;

/// <summary>Pages whose answers can't be taken back, and a press that was meant for what stood there before.</summary>
public sealed class HastyPressTests
{
    /// <param name="goesOn">Somebody waits for the answer in that scene, so a later press is seen to give it.</param>
    [Theory]
    [InlineData("victory", false)]
    [InlineData("defeat", false)]
    [InlineData("versus-result")]
    [InlineData("escape-halftime")]
    [InlineData("escape-result")]
    [InlineData("descent-won")]
    [InlineData("descent-lost")]
    [InlineData("ascension-won")]
    [InlineData("finale")]
    [InlineData("presents", false)]
    [InlineData("difficulty", false)]
    [InlineData("story-options")]
    public void It_answers_nothing_there(string scene, bool goesOn = true)
    {
        using var stage = Stage.Open(new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-haste").FullName]), View.None);
        stage.Load(scene);
        MenuPage? page = null;
        Assert.True(stage.Host.StepUntil(() => (page = Scenes.FindAll<MenuPage>().Find(page => page.IsOnTop)) != null, 30));
        bool IsAnswered(Action press)
        {
            press();
            stage.Host.StepUntil(() => false, 0.1);
            return !page.Exists() || !page.Node.ActiveInTree || !page.IsOnTop;
        }
        void Click()
        {
            var chosen = Focus.Selected!.Rect!;
            Input.InjectClick(chosen.ToScreen(chosen.Area.Center));
        }

        Assert.False(IsAnswered(() => Input.InjectKey(Key.Enter)) || IsAnswered(Click) || IsAnswered(() => Input.InjectPad(PadButton.South)));
        if (!goesOn) return;
        stage.Host.StepUntil(() => false, 0.5);
        Assert.True(IsAnswered(() => Input.InjectKey(Key.Enter)) || stage.Host.StepUntil(() => IsAnswered(() => { }), 3));
    }

    [Fact]
    public void Nor_does_it_skip_the_score_of_an_Escape()
    {
        using var stage = Stage.Open(new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-haste").FullName]), View.None);
        stage.Load("escape-halftime");
        Assert.True(stage.Host.StepUntil(() => Scenes.Find<HotseatScreen>() != null, 30));
        bool IsCounted(Action press)
        {
            press();
            return stage.Host.StepUntil(() => Scenes.FindAll<MenuPage>().Count > 0, 1);
        }
        Assert.False(IsCounted(() =>
        {
            Input.InjectKey(Key.Control);
            Input.InjectClick(new Vector2(640, 700));
        }));
        Assert.True(IsCounted(() => Input.InjectClick(new Vector2(640, 700))));
    }
}
