using Game.Menu;
using Xunit;

namespace Game.Tests;

public sealed class MobileVersionHintTests
{
    [Fact]
    public void It_is_due_from_the_second_start_on_and_twice_only()
    {
        var hint = new MobileVersionHint(new Counts());
        hint.RecordLaunch();
        Assert.False(hint.Due);
        hint.RecordLaunch();
        Assert.True(hint.Due);
        hint.RecordView();
        Assert.True(hint.Due);
        hint.RecordView();
        hint.RecordLaunch();
        Assert.False(hint.Due);
    }

    [Theory]
    [InlineData("一二三，四五六七，八", "一二三，\n四五六七，八")]
    [InlineData("我们也有口袋版！", "我们也有口袋版！")]
    public void A_dense_line_breaks_behind_the_pause_nearest_to_its_middle(string text, string broken) =>
        Assert.Equal(broken, MobileVersionHintView.Phrased(text));

    private sealed class Counts : IMobileVersionHintStore
    {
        private readonly Dictionary<string, int> _counts = [];

        public int Get(string key) => _counts.GetValueOrDefault(key);

        public void Set(string key, int value) => _counts[key] = value;
    }
}
