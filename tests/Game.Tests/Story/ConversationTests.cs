using Engine;
using Game.Story;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>The scripts in <c>assets/Story</c>, and the runtime that plays them.</summary>
public sealed class ConversationTests
{
    private static IEnumerable<string> NamedNodes() => Enum.GetValues<Character>().SelectMany(character => new[]
    {
        CharacterConversations.Of(character) is { } talks ? [talks.FirstMeeting, talks.Offer, .. talks.Victories, talks.Present, talks.WrongPresent] : Array.Empty<string?>(),
        CharacterRoute.Of(character) is { } route ? [.. route.Chapters, route.Finale, route.PreSkip, route.Skip] : [],
    }.SelectMany(nodes => nodes)).OfType<string>();

    private static IEnumerable<DialogueStep> AllSteps(IEnumerable<DialogueStep> steps) => steps.SelectMany(step => AllSteps(step switch
    {
        OptionsStep options => options.Options.SelectMany(option => option.Steps),
        ConditionStep condition => condition.Then.Concat(condition.Else),
        AnyStep any => any.Steps,
        _ => [],
    }).Prepend(step));

    /// <summary>The affection that a conversation brings at the very least, whatever is answered and happens to be true.</summary>
    private static int LeastAffection(IEnumerable<DialogueStep> steps) => steps.Sum(step => step switch
    {
        CommandStep { Command: ["IncreaseAffection", _] } => 1,
        CommandStep { Command: ["OnCorrectPresent", _] } => 3,
        CommandStep { Command: ["DecreaseAffection", _] } => -1,
        OptionsStep options => options.Options.Min(option => LeastAffection(option.Steps)),
        ConditionStep condition => Math.Min(LeastAffection(condition.Then), LeastAffection(condition.Else)),
        AnyStep any => any.Steps.Min(choice => LeastAffection([choice])),
        _ => 0,
    });

    /// <summary>Presents and patience are enough: no answer may cost the player a companion for good.</summary>
    [Fact]
    public void Everybody_can_be_won_with_any_answers()
    {
        foreach (var character in Enum.GetValues<Character>())
        {
            if (CharacterConversations.Of(character) is not { } talks) continue;
            var (story, name) = (new StoryState(), Characters.InternalName(character));
            void Hear(string node)
            {
                story.booleans[node] = true;
                story.SetAffectionLevel(name, story.AffectionLevel(name) + LeastAffection(DialogueLibrary.Nodes[node].Steps));
            }
            foreach (var node in talks.Victories.Prepend(talks.FirstMeeting)) Hear(node);
            foreach (var _ in PresentTypeExtensions.FittingPresentsFor(character)) Hear(talks.Present);
            while (StoryFunctions.UnlocalizedGetNextArcFor(name, story, story.AffectionLevel(name), 20) is { } chapter) Hear(chapter);
            Assert.True(story.HasUnlockedFinale(character), $"{name} stays at {story.AffectionLevel(name)}.");
        }
    }

    [Fact]
    public void Everything_that_scripts_name_exists()
    {
        var nodes = DialogueLibrary.Nodes;
        Assert.Equal(105, nodes.Count);
        Assert.Empty(NamedNodes().Except(nodes.Keys));
        var problems = new List<string>();
        foreach (var node in nodes.Values)
        {
            foreach (var step in AllSteps(node.Steps))
            {
                var wrong = step switch
                {
                    LineStep { Speaker: { } speaker } when Characters.FromInternalName(speaker) == null => speaker,
                    LineStep { Emote: { } emote } when !AvatarRenderer.Knows(emote) => emote,
                    CommandStep { Command: [var name, ..] command } when name != "set" && !Fits(command) => string.Join(' ', command),
                    JumpStep { Target: [var target] } when !nodes.ContainsKey(target) => target,
                    _ => null,
                };
                if (wrong != null) problems.Add($"{node.Name}: {wrong}");
            }
        }
        Assert.Empty(problems);

        static bool Fits(string[] command) =>
            StoryFunctions.Bindings.TryGetValue(command[0], out var function) && function.Method.GetParameters().Length == command.Length - 1;
    }

    [Fact]
    public void Translations_have_a_word_for_each()
    {
        var problems = DialogueLibrary.Nodes.Values.SelectMany(node => node.Translations
            .Where(translation => translation.Value.Count != node.Words.Count)
            .Select(translation => $"{node.Name} has {node.Words.Count} lines, in {translation.Key} {translation.Value.Count}"));
        Assert.Empty(problems);
    }

    /// <summary>Plays every conversation as an impatient player who answers now this, now that.</summary>
    [Fact]
    public void Every_conversation_comes_to_its_end()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/4P3/R3K3");
        var (story, seen) = (battle.Game.storyController!, battle.Game.GetCurrentProfileState().storyState);
        var dice = new Dice(3);
        foreach (var name in DialogueLibrary.Nodes.Keys)
        {
            var node = story.RunNode(name);
            for (var frames = 0; !node.IsCompleted; frames++)
            {
                Assert.True(frames < 4000, $"{name} does not end.");
                battle.Host.Step();
                var answers = Scenes.FindAll<Button>().FindAll(button => button.Name.StartsWith("Option") && button.CanBeUsed);
                if (answers.Count > 0) dice.Pick(answers).Click();
                else Scenes.Find<LinePresenter>()!.RequestHurryUp();
            }
            node.GetAwaiter().GetResult();
            Assert.True(seen.Contains(name), name);
        }
        Assert.Empty(battle.Errors);
    }

    [Theory]
    [InlineData(Character.DanceMonarch, "Music DanceMonarchFinale")]
    [InlineData(Character.Zezu, "Music ChillFinale")]
    public void A_finale_has_its_music(Character companion, string music)
    {
        using var battle = new Battle("4k3/8/8/8/8/8/4P3/R3K3");
        battle.Game.storyController!.PlayCharacterFinale(companion).Forget();
        for (var i = 0; i < 5; i++) battle.Host.Step();
        Assert.Equal([music], battle.Game.soundtrackController!.Node.Children.Select(child => child.Name).Where(name => name.EndsWith("Finale")));
    }

    [Fact]
    public void A_present_is_chosen_given_and_appreciated()
    {
        var profile = new ProfileState { currentRoundId = Rounds.INTRO, presents = [PresentType.Keyring, PresentType.Drone] };
        profile.storyState.booleans["Guard_Intro_1"] = true;
        using var battle = new Battle(profile, "4k3/8/8/8/8/8/4P3/R3K3");
        void Press(string name, double after = 0.6)
        {
            Button? found = null;
            Assert.True(battle.Host.StepUntil(() =>
            {
                Scenes.Find<LinePresenter>()?.RequestHurryUp();
                return (found = Scenes.FindAll<Button>().Find(button => button.Name == name && button.CanBeUsed)) != null;
            }, 20), name);
            battle.Host.StepUntil(() => false, after);
            found!.Press();
        }

        var story = battle.Game.PlayPreRoundStory();
        Press("Option 1");
        // Too quick: it was meant for the words before.
        Press("Close", after: 0);
        Press("Keyring", after: 0);
        Press("Drone", after: 0.3);
        Assert.Equal(2, profile.presents.Count);
        Press("Keyring");
        Assert.True(battle.Host.StepUntil(() =>
        {
            Scenes.Find<LinePresenter>()?.RequestHurryUp();
            return profile.storyState.Contains("Guard_Present");
        }, 20));
        battle.Run(story);
        Assert.Equal(3, profile.storyState.AffectionLevel("Guard"));
        Assert.Equal((PresentType.Drone, PresentType.Keyring), (profile.presents.Single(), profile.correctlyGiftedPresents.Single()));
        Assert.Equal("Guard_PresentOrLeave", StoryController.PickPreRoundStoryNode(profile));
        Assert.Empty(battle.Errors);
    }

    [Fact]
    public void The_story_follows_the_round_and_what_was_seen()
    {
        var profile = new ProfileState { currentRoundId = Rounds.VAMPIRE };
        string? Before() => StoryController.PickPreRoundStoryNode(profile);
        string? After() => StoryController.PickPostRoundStoryNode(profile);

        Assert.Equal("Blood_Queen_Intro_1", Before());
        StoryController.OnNodeComplete("de_Blood_Queen_Intro_1", profile);
        foreach (var node in new[] { "Victory_1", "Route_Cards", "Route_Loop", "Route_Exit" })
        {
            Assert.Null(Before());
            Assert.Equal($"Blood_Queen_{node}", After());
            StoryController.OnNodeComplete(After()!, profile);
        }
        Assert.Null(After());
        profile.presents.Add(PresentType.Keyring);
        Assert.Equal("Blood_Queen_PresentOrLeave", Before());
        profile.correctlyGiftedPresents.UnionWith(PresentTypeExtensions.FittingPresentsFor(Character.BloodQueen));
        Assert.Null(Before());

        profile.currentRoundId = "Floor 003";
        Assert.Equal((null, null), (Before(), After()));
    }

    [Fact]
    public void A_script_branches_and_says_where_it_is_wrong()
    {
        var node = DialogueScript.Read("test", """
            == First
            // Not spoken.
            Guard (happy): Halt: who goes?
            > Me.
                [if not $met]
                    Well.
                [else]
                    [go Second]
            > Nobody.
            [any]
                Guard: Rain.
                Guard: Sun.
            """).Single();
        Assert.Equal(["Halt: who goes?", "Me.", "Well.", "Nobody.", "Rain.", "Sun."], node.Words);
        Assert.Equal(2, Assert.IsType<AnyStep>(node.Steps[2]).Steps.Count);
        Assert.Equal(new LineStep(0, "Guard", "happy"), node.Steps[0]);
        var options = Assert.IsType<OptionsStep>(node.Steps[1]).Options;
        Assert.IsType<JumpStep>(Assert.IsType<ConditionStep>(Assert.Single(options[0].Steps)).Else.Single());
        Assert.Empty(options[1].Steps);
        Assert.Contains("test, line 3", Assert.Throws<FormatException>(() => DialogueScript.Read("test", "== A\nHello.\n    Lost.")).Message);
    }
}
