using Game.Story;
using Xunit;

namespace Game.Tests;

public sealed class StoryTests
{
    public static TheoryData<Character, string> Routes() => new()
    {
        { Character.Knight, "Guard_Route_Hobby Guard_Route_Memory_I Guard_Route_Memory_II Guard_Route_Dream Guard_Route_Like Guard_Intro_Pre_Skip Guard_Intro_Skip" },
        { Character.General, "Commander_Route_Hobby Commander_Route_Memory_I Commander_Route_Memory_II Commander_Route_Want Commander_Route_Like Com_Intro_Pre_Skip Com_Intro_Skip" },
        { Character.BloodQueen, "Blood_Queen_M_Route_Hobby Blood_Queen_M_Route_Memory_I Blood_Queen_M_Route_Memory_II Blood_Queen_M_Route_Want Blood_Queen_M_Route_Like" },
        { Character.MelancholicQueen, "Melancholy_Queen_Route_Hobby Melancholy_Queen_Route_Dalmatians Melancholy_Queen_Route_Laundry Melancholy_Queen_Route_Want Melancholy_Queen_Route_Like Melancholy_Queen_Intro_Pre_Skip Melancholy_Queen_Intro_Skip" },
        { Character.Zezu, "Zezu_Route_Hobby Zezu_Route_Memory_I Zezu_Route_Memory_II Zezu_Route_Memory_Want Zezu_Route_Memory_Like Zezu_Intro_Pre_Skip Zezu_Intro_Skip" },
        { Character.Divire, "Divire_Route_Hobby Divire_Route_Memory_I Divire_Route_Memory_II Divire_Route_Want Divire_Route_Like Divire_Intro_Pre_Skip Divire_Intro_Skip" },
        { Character.MimicQueen, "Mimic_Route_Hobby Mimic_Route_Memory_I Mimic_Route_Memory_II Mimic_Route_Memory_Want Mimic_Route_Memory_Like Mimic_Intro_Pre_Skip Mimic_Intro_Skip" },
        { Character.DanceMonarch, "Monarch_Route_Hobby Monarch_Route_Memory_I Monarch_Route_Memory_II Monarch_Route_Want Monarch_Route_Like Monarch_Intro_Pre_Skip Monarch_Intro_Skip" },
        { Character.SilverQueen, "" },
        { Character.Rigatony, "" },
    };

    /// <summary>These names are stored in profiles and spoken of by scripts.</summary>
    [Theory]
    [MemberData(nameof(Routes))]
    public void Affection_opens_one_conversation_after_another(Character character, string nodes)
    {
        var story = new StoryState();
        var name = Characters.InternalName(character);
        string? Next(float affection, int victories = 20) => StoryFunctions.UnlocalizedGetNextArcFor(name, story, affection, victories);

        var order = nodes.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < order.Length; i++)
        {
            if (i < 5)
            {
                Assert.Null(Next(2 * i + 1.9f));
                Assert.Equal(order[i], Next(2 * i + 2));
                Assert.Equal(i == 0 || character == Character.BloodQueen ? order[i] : null, Next(10, Math.Max(0, 2 * (i - 1))));
            }
            Assert.Equal(order[i], Next(10));
            Assert.Equal(i >= 5, story.HasUnlockedFinale(character));
            story.booleans[order[i]] = true;
        }
        Assert.Null(Next(10));
        Assert.Equal(order.Length > 0, story.UnlockedAnyFinale());
    }

    [Fact]
    public void A_blocked_or_misspelt_route_goes_nowhere()
    {
        var story = new StoryState();
        string? Next(string name) => StoryFunctions.UnlocalizedGetNextArcFor(name, story, 10, 20);
        Assert.All(["Blood Queen", " Guard", "Silver_Queen", "Knight", ""], name => Assert.Null(Next(name)));
        Assert.NotNull(Next("Commander"));
        story.BlockRoute("Commander");
        Assert.Null(Next("Commander"));
    }

    [Fact]
    public void Finales_have_their_achievements()
    {
        var found = Enum.GetValues<Character>().Select(StoryFunctions.FinaleFor).OfType<string>().Select(node => StoryFunctions.AchievementForNode(node)).ToList();
        Assert.Equal(8, found.Distinct().Count());
        Assert.All(found, achievement => Assert.EndsWith("Story", achievement.ToString()));
        Assert.Null(StoryFunctions.AchievementForNode("de_Zezu_Route_Final"));
    }

    [Fact]
    public void Scripts_reach_the_profile_of_the_running_game()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/4P3/R3K3");
        var story = battle.Game.GetCurrentProfileState()!.storyState;
        object? Call(string name, params object[] arguments) => StoryFunctions.Bindings[name].DynamicInvoke(arguments);

        Call("DecreaseAffection", "Zezu");
        Assert.Equal((-1f, 0f), (story.floats["affection_Zezu"], Call("Affection", "Zezu")));
        Call("IncreaseAffection", "Zezu");
        Assert.Equal(false, Call("HasArcFor", "Zezu"));
        Call("OnCorrectPresent", "Zezu");
        Assert.Equal((4f, "Zezu_Route_Hobby"), (Call("Affection", "Zezu"), Call("NextArcFor", "Zezu")));

        Localization.LoadLanguage("de");
        Assert.Equal("de_Zezu_Route_Hobby", Call("NextArcFor", "Zezu"));

        Call("SkipRound");
        Assert.True(battle.Host.StepUntil(() => battle.Result != null));
        Assert.Equal(GameResultStatus.Skip, battle.Result!.Value.status);
    }

    [Fact]
    public void Variables_keep_their_kind()
    {
        var story = new StoryState("""{"floats":{"x":2.5},"booleans":{"x":true,"seen":false}}""");
        Assert.True(story.TryGetValue("x", out float number) && number == 2.5f);
        Assert.True(story.TryGetValue("x", out bool flag) && flag);
        Assert.False(story.TryGetValue("x", out string? text));
        Assert.Null(text);
        Assert.Equal((true, false, false), (story.Contains("seen"), story.Contains("unseen"), story.Contains(null)));
    }

    [Theory]
    [InlineData("Dance_Monarch", Character.DanceMonarch)]
    [InlineData("  Blood Queen ", Character.BloodQueen)]
    [InlineData("dance_monarch", null)]
    [InlineData(null, null)]
    public void Characters_answer_to_their_names(string? name, Character? character)
    {
        Assert.Equal(character, Characters.FromName(name));
        Assert.Equal(Character.General, Characters.FromName(Localization.GetString("character_general_name")));
    }

    [Fact]
    public void Everybody_has_a_face() =>
        Assert.All(Enum.GetValues<Character>(), character => Assert.True(Engine.Resources.Exists(Characters.Avatar(character) + "/default.png"), character.ToString()));
}
