using System.Numerics;
using Engine;
using Game;
using Game.Fx;
using Game.Mobile;
using Game.Story;
using Game.UI;

namespace Workbench;

/// <summary>The court speaks.</summary>
internal static class StoryScenes
{
    /// <summary>The Blood Queen opens the evening; after six seconds another queen has a word.</summary>
    [TestScene("interjection", Lasts = 9)]
    private static void Interjection() => Battle(Rounds.VAMPIRE);

    /// <summary>All portraits and names: side by side in a wide window, above each other in a narrow one.</summary>
    [TestScene("speakers")]
    private static void Speakers()
    {
        new Node("Camera") { Position2 = SceneTable.Middle }.Add(new Camera { Background = Color.Hex("201624") });
        foreach (var character in Enum.GetValues<Character>())
        {
            var view = new SpeechView(Scenes.Current, 0);
            view.Container.Active = true;
            // The Mimic Queen borrows a face.
            view.Present(character == Character.MimicQueen ? Character.Knight : character);
            Localization.Follow(view.Message, () => view.Rename(character));
            view.Container.Find("Safe Area/Speech")!.Active = false;
            view.Content.AnchoredPosition = new Vector2((int)character % 5 * 250, (int)character / 5 * -280);
        }
    }

    [TestScene("interjection-general")]
    private static void General() => Battle(Rounds.GENERAL);

    [TestScene("interjection-melancholy")]
    private static void Melancholy() => Battle(Rounds.MELANCHOLY);

    /// <summary>The General has the last word beside the verdict.</summary>
    [TestScene("interjection-victory")]
    private static void Victory()
    {
        General();
        Win().Forget();
    }

    private static async Task Win()
    {
        await Wait.Seconds(4);
        GameController.instance?.OnWhiteVictory();
    }

    private static void Battle(string round)
    {
        (BattleSetup.Default with { Round = round }).Install();
        GameScene.Build();
        SaveSomebody().Forget();
    }

    private static async Task SaveSomebody()
    {
        await Wait.Seconds(6);
        if (GameController.instance?.queenInterjections is { } queen) await queen.OnFigureProtected();
    }

    /// <summary>The Knight meets a new player; the first answers wait for a choice.</summary>
    [TestScene("story")]
    private static void Story() => Conversation(new ProfileState(), game => game.PlayPreRoundStory(), pressesEach: 0);

    /// <summary>Any conversation: <c>./dev show talk --node Zezu_Intro_1</c>.</summary>
    [TestScene("talk")]
    private static void Talk() => Conversation(new ProfileState(), game => game.storyController!.RunNode(TalkNode), pressesEach: 0);

    /// <summary>The conversation that "talk" opens.</summary>
    public static string TalkNode { get; set; } = "Guard_Intro_1";

    [TestScene("story-options")]
    private static void Options() => Conversation(new ProfileState(), game => game.PlayPreRoundStory(), pressesEach: 0.3);

    [TestScene("story-affection", Lasts = 9)]
    private static void Affection()
    {
        Options();
        Like().Forget();
    }

    private static async Task Like()
    {
        await Wait.Seconds(4);
        await AffectionGainVisualizer.AffectionGained();
    }

    /// <summary>Some would come along, others would not. The first of them has the longest name.</summary>
    [TestScene("finale")]
    private static void Finale()
    {
        var profile = new ProfileState();
        foreach (var friend in new[] { Character.MelancholicQueen, Character.Zezu, Character.MimicQueen, Character.DanceMonarch })
        {
            profile.storyState.booleans[StoryFunctions.FinalePrerequisiteNode(friend)!] = true;
        }
        Conversation(profile, game => game.PlayFinale(), pressesEach: 0);
    }

    [TestScene("presents")]
    private static void Presents() => Conversation(new ProfileState(), game => SelectPresentView.Create(game.Node, Character.BloodQueen).SelectPresentCancellable([.. Enum.GetValues<PresentType>()[..14]]), pressesEach: 0);

    /// <summary>One of them is looked at, as touch play does before it is given away.</summary>
    [TestScene("present-details")]
    private static void Details() => Conversation(new ProfileState(), async game =>
    {
        await MobileCourtTransition.Open();
        MobilePresentInspector.Show(game.Node, PresentType.Drone, () => { });
    }, pressesEach: 0);

    [TestScene("present-found", Lasts = 8)]
    private static void Found() => Conversation(new ProfileState(), async game =>
    {
        await MobileCourtTransition.Open();
        await game.OnPresentPickedUp(PresentType.ChocolateFrog);
    }, pressesEach: 0);

    /// <summary>The first rounds with all that lies between the battles, which are won after two seconds.</summary>
    [TestScene("rounds")]
    private static void FirstRounds()
    {
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(new ProfileState());
        GameScene.Build();
        HurryOn().Forget();
    }

    private static async Task HurryOn()
    {
        while (true)
        {
            await Wait.Seconds(0.8);
            if (GameController.instance is not { } game) continue;
            if (Scenes.Find("Option 1")?.Get<Button>() is { CanBeUsed: true } answer) answer.Click();
            else if (StoryController.isDialogueActive) Input.InjectKey(Key.Space);
            else if (Scenes.Find<GameOverOverlay>() is { } verdict) verdict.Node.GetAllInChildren<Button>().Find(button => button.CanBeUsed)?.Click();
            else if (Scenes.Find<MobileShopView>() is { } shop) shop.Finish();
            else if (Scenes.Find<ShrineShop>() is { } shrine) shrine.TrySkip();
            else if (game.IsRunningGame() && game.IsWhiteTurn())
            {
                await Wait.Seconds(2);
                game.OnWhiteVictory();
            }
        }
    }

    private static void Conversation(ProfileState profile, Func<GameController, Task> plays, double pressesEach)
    {
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(profile);
        GameController.LoopOverride = game => new Conversations(() => plays(game));
        GameScene.Build();
        if (pressesEach > 0) Press(pressesEach).Forget();
    }

    private static async Task Press(double seconds)
    {
        while (true)
        {
            await Wait.Seconds(seconds);
            if (Scenes.Find("Option 1") != null) return;
            Input.InjectKey(Key.Space);
        }
    }

    private sealed class Conversations(Func<Task> plays) : IGameLoop
    {
        public IBoardSetupStrategy GetBoardSetupStrategy() => throw new InvalidOperationException("There is no battle here.");

        public Task RunCancellable() => plays();
    }
}
