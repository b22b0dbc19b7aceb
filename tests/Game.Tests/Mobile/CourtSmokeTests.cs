using Engine;
using Game.Hotseat;
using Game.Mobile;
using Game.Story;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>The way from scene to scene in touch play, by finger.</summary>
public sealed class CourtSmokeTests : IDisposable
{
    private readonly Battle _battle;

    public CourtSmokeTests()
    {
        MobilePlatform.Preview = true;
        _battle = new Battle(new ProfileState { seenTutorials = [.. Enum.GetValues<TutorialType>()] }, "4k3/8/8/8/8/8/8/R3K3");
        new Node("Layout", Scenes.Persistent).Add<MobileSceneLayout>();
        Display.Resize(390, 844);
        Wait(1);
    }

    public void Dispose() => _battle.Dispose();

    private static float Smoke => MobileCourtTransition.Current?.Opacity ?? 0;

    private void Wait(double seconds) => _battle.Host.StepUntil(() => false, limit: seconds);

    private void Tap(Node button)
    {
        Assert.NotNull(button);
        Input.InjectTap(button.Rect!.ToScreen(button.Rect.Area.Center));
        _battle.Host.Step();
    }

    [Fact]
    public void The_newest_wish_holds_and_a_screen_that_goes_is_not_seen_again()
    {
        Assert.Equal(0, Smoke);
        var covering = MobileCourtTransition.Close();
        Wait(0.2);
        Assert.InRange(Smoke, 0.1f, 0.9f);
        var opening = MobileCourtTransition.Open();
        Assert.True(_battle.Host.StepUntil(() => covering.IsCompleted));
        Assert.Equal(1, Smoke);
        Assert.True(_battle.Host.StepUntil(() => opening.IsCompleted));
        Assert.Equal(0, Smoke);

        _ = MobileCourtTransition.Close();
        _ = MobileCourtTransition.Open();
        _ = MobileCourtTransition.Close();
        Wait(3);
        Assert.Equal(1, Smoke);

        // In the middle of lifting it closes again, from where it is.
        _ = MobileCourtTransition.Open();
        Wait(0.4);
        covering = MobileCourtTransition.Close();
        Wait(0.5);
        Assert.True(covering.IsCompleted);
        Wait(2);
        Assert.Equal(1, Smoke);
        Assert.Empty(_battle.Errors);
    }

    [Fact]
    public void Nobody_goes_on_in_a_scene_that_was_left_meanwhile()
    {
        var covering = MobileCourtTransition.Close();
        Wait(0.2);
        Scenes.Load("Main Menu");
        Assert.True(_battle.Host.StepUntil(() => covering.IsCompleted));
        Assert.True(covering.IsCanceled);
    }

    [Fact]
    public void No_finger_reaches_what_lies_behind()
    {
        MobileCourtTransition.CoverImmediate();
        var rook = _battle.State.At("a1");
        void Play()
        {
            foreach (var cell in new[] { rook.position, BoardPosition.FromFen("a4") })
            {
                Input.InjectTap(Camera.Main!.WorldToScreen(_battle.Game.boardRenderer.GetCellCenter(cell)));
                Wait(0.3);
            }
        }
        Play();
        Assert.Equal("a1", rook.position.ToFen());
        _battle.Run(MobileCourtTransition.Open());
        Play();
        Assert.Equal("a4", rook.position.ToFen());
    }

    [Fact]
    public void Whoever_comes_back_to_a_verdict_sees_its_word_arrive()
    {
        MobileCourtTransition.CoverImmediate();
        _ = _battle.Game.AskForVictoryDecision();
        var word = _battle.Game.victoryOverlay!.GetInChildren<ResultPresentation>()!;
        Assert.True(_battle.Host.StepUntil(() => Smoke < 0.15f));
        Assert.InRange(word.Age, 0, 0.05f);
        Wait(1);
        Assert.True(word.Ready);
    }

    [Fact]
    public void A_present_is_looked_at_before_it_is_given()
    {
        var view = SelectPresentView.Create(_battle.Game.Node, Character.Knight);
        var choice = view.SelectPresentCancellable([.. Enum.GetValues<PresentType>()]);
        Assert.True(_battle.Host.StepUntil(() => Scenes.Find("Keyring") != null && Smoke == 0));
        Tap(Scenes.Find("Keyring")!);
        Wait(0.6);
        Tap(Scenes.Find("Gift")!.Find("Back")!);
        Wait(0.2);
        Assert.False(Interactions.uxLocked);
        Tap(view.Node.Find("Content/Next")!);
        Wait(0.2);
        var last = view.Node.GetAllInChildren<Button>().Last(button => Enum.TryParse<PresentType>(button.Name, out _));
        Tap(last.Node);
        Wait(0.6);
        Tap(Scenes.Find("Gift")!.Find("Give gift")!);
        Assert.Equal(last.Name, _battle.Run(choice).ToString());
        Assert.Equal(1, Smoke);
        Assert.Empty(_battle.Errors);
    }

    [Fact]
    public void The_last_companion_is_chosen_by_finger()
    {
        var story = _battle.Game.GetCurrentProfileState().storyState;
        foreach (var node in new[] { "Guard_Route_Like", "Zezu_Route_Memory_Like" }) story.booleans[node] = true;
        var container = _battle.Game.finaleCharacterSelectionContainer!;
        container.Active = true;
        var choice = container.Get<FinaleCharacterSelection>()!.SelectCharacter();
        Wait(0.2);
        Tap(container.Find("Divire")!);
        Tap(container.Find("Zezu")!);
        Assert.False(choice.IsCompleted);
        Wait(0.6);
        Tap(container.Find("Companion/Leave together")!);
        Assert.Equal(Character.Zezu, _battle.Run(choice));
    }

    [Fact]
    public void The_score_of_an_Escape_that_is_taken_up_again_is_seen_while_it_is_counted()
    {
        MobileCourtTransition.CoverImmediate();
        HotseatScreen.Show(HotseatMatch.Start(), null).Forget();
        Assert.True(_battle.Host.StepUntil(() => Smoke == 0, 1.5));
    }
}
