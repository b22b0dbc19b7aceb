using Game.Tutorial;
using Xunit;

namespace Game.Tests;

public sealed class TutorialProgressTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("velmora").FullName;

    public TutorialProgressTests() => TutorialProgress.SaveDirectoryOverride = _folder;

    public void Dispose()
    {
        TutorialProgress.SaveDirectoryOverride = null;
        Directory.Delete(_folder, recursive: true);
    }

    private void Put(string file, string text)
    {
        Directory.CreateDirectory(Path.Combine(_folder, "ProfileSaves"));
        File.WriteAllText(Path.Combine(_folder, file), text);
    }

    private static IEnumerable<TutorialType> Seen => Enum.GetValues<TutorialType>().Where(TutorialProgress.HasSeen);

    [Fact]
    public void What_was_dismissed_anywhere_is_seen_everywhere()
    {
        Put("tutorial-progress.json", "[3,99,1]");
        Put("ProfileSaves/profile_state.json", """{"seenTutorials":[13]}""");
        Put("ProfileSaves/profile_state_slot_1.json", "{ broken");
        Put("ProfileSaves/profile_state_slot_2.json", """{"seenTutorials":null}""");
        Put("descent-run.json", """{"seenTutorials":["Dance"]}""");
        Put("ascension-run.json", "[5]");
        Assert.Equal([TutorialType.Losing, TutorialType.Melancholy, TutorialType.Storm, TutorialType.Dance], Seen);
        Assert.Equal("[1,3,13,17]", File.ReadAllText(TutorialProgress.SavePath));

        var profile = new ProfileState { seenTutorials = [TutorialType.Winning] };
        TutorialProgress.MergeInto(profile);
        Assert.Equal(5, profile.seenTutorials.Count);
        Assert.True(TutorialProgress.HasSeen(TutorialType.Winning));
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("null")]
    [InlineData("7")]
    [InlineData("[1,")]
    [InlineData("[[1]]")]
    public void A_strange_file_counts_as_nothing_seen(string content)
    {
        Put("tutorial-progress.json", content);
        Assert.Empty(Seen);
        TutorialProgress.Complete(TutorialType.Armor, new ProfileState());
        Assert.Equal("[4]", File.ReadAllText(TutorialProgress.SavePath));
    }

    [Fact]
    public void Automated_play_touches_only_its_profile()
    {
        TutorialProgress.SaveDirectoryOverride = null;
        Cheats.underTest = true;
        try
        {
            var profile = new ProfileState();
            TutorialProgress.Complete(TutorialType.Mine, profile);
            Assert.Equal([TutorialType.Mine], profile.seenTutorials);
            Assert.Empty(Seen);
        }
        finally
        {
            Cheats.underTest = false;
        }
    }
}
