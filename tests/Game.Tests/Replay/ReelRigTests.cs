using System.Numerics;
using Engine;
using Game.Replay;
using Xunit;

namespace Game.Tests;

public sealed class ReelRigTests
{
    [Theory]
    [InlineData(0, 0, 4.4, 1.1, 1.1)]
    [InlineData(7, 7, 6.2, 5, 5)]
    [InlineData(0, 7, 9.4, 3.5, 3.5)]
    public void A_view_stays_on_the_board(float x, float y, float cells, float atX, float atY)
    {
        var view = BoardFilm.Clamp(new Vector2(x, y), cells);
        Assert.Equal(atX, view.X, 3);
        Assert.Equal(atY, view.Y, 3);
    }

    [Theory]
    [InlineData("CHECKMATE", -1)]
    [InlineData("THE LAST ONE", 8)]
    [InlineData("UN DE TU YO", 5)]
    [InlineData("UNZERBRECHLICH", -1)]
    public void Headlines_break_near_their_middle(string text, int at) => Assert.Equal(at, ReelRig.SplitAt(text));

    [Theory]
    [InlineData(new[] { 3, 4, 5, 20 }, new[] { 120f, 182, 244, 600 })]
    [InlineData(new[] { 3, 19, 20 }, new[] { 120f, 538, 600 })]
    [InlineData(new[] { 7, 7, 7 }, new[] { 120f, 182, 600 })]
    public void Turns_keep_their_distance_on_the_line(int[] turns, float[] places) => Assert.Equal(places, ReelRig.TimelinePlaces(turns));

    /// <summary>Filling it twice leaves no marks of the first battle, and a battle without a story, an opponent or a face shows none.</summary>
    [Fact]
    public void One_stage_serves_every_showing()
    {
        using var host = new Host(new HostOptions());
        var rig = ReelRig.Create(null);
        rig.Prepare(new VictoryMoment { HasStory = true, turns = 9, story = [new StoryBeat { turn = 4 }], captured = 2 });
        Assert.Equal(3, rig.TimelineMarks);
        rig.Prepare(new VictoryMoment { enemiesBefore = 3 });
        host.Step();
        Assert.Equal(0, rig.TimelineMarks);
        Assert.Equal("", rig.Title.Text);
        Assert.False(rig.Face.Node.Get<Image>()!.Enabled);
        Assert.All(rig.Output.ReadBack().Pixels.Take(10), pixel => Assert.Equal(0, pixel.A));
    }
}
