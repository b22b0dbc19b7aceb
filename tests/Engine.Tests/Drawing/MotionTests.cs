using System.Numerics;
using Engine;
using Xunit;

public sealed class MotionTests
{
    [Fact]
    public void AFlipBookCanBeAwaitedWhereNothingIsDrawn()
    {
        using var host = new Host(new HostOptions { Data = Path.GetTempPath() });
        var frames = Sprite.Sheet(new Texture(new Bitmap(40, 10)), 10, 10);
        var node = new Node();
        var drawing = node.Add(new SpriteDrawing { Enabled = false });
        var book = node.Add(new FlipBook { Frames = frames, FramesPerSecond = 10 });
        Assert.Same(frames[0], drawing.Sprite);

        host.Step(0.1f);
        host.Step(0.1f);
        Assert.Same(frames[2], drawing.Sprite);
        Assert.Equal(0.5f, book.Progress, 0.001f);
        Assert.False(book.Ended);
        Assert.True(host.StepUntil(() => book.Ended, 0.25));
        Assert.Equal(1, book.Progress);

        book.Loop = true;
        book.Play();
        for (var i = 0; i < 9; i++) host.Step(0.1f);
        Assert.Same(frames[1], drawing.Sprite);
        Assert.Equal(2.25f, book.Progress, 0.001f);
    }

    [Fact]
    public void ParticlesLiveOnWhenTheyStopAndNotWhenTheyAreCleared()
    {
        using var easel = new Easel();
        var sparks = new Node().Add(new Particles { Burst = 10, Rate = 0, Life = (0.3f, 0.3f), Speed = (0, 0), Spread = 0, Scale = (8, 8), EndColor = Color.White });
        Assert.Equal("FFFFFF", easel.At(0, 0));
        sparks.Stop();
        easel.Step(0.1f);
        Assert.Equal(10, sparks.Count);
        for (var i = 0; i < 3; i++) easel.Step(0.1f);
        Assert.Equal(0, sparks.Count);
        sparks.Play();
        sparks.Clear();
        Assert.Equal("000000", easel.At(0, 0));
    }

    [Fact]
    public void ATrailFollowsItsNodeAndFadesFromItsOldestEnd()
    {
        using var easel = new Easel();
        var node = new Node { LocalPosition = new Vector3(-1, 0, 0) };
        var trail = node.Add(new TrailDrawing { Seconds = 0.35f, Width = _ => 0.2f });
        for (var i = 0; i < 5; i++)
        {
            easel.Step(0.1f);
            node.LocalPosition += new Vector3(0.4f, 0, 0);
        }
        Assert.Equal("FFFFFF", easel.At(0.4f, 0));
        Assert.Equal("000000", easel.At(-0.9f, 0));
        node.Active = false;
        Assert.Empty(trail.Points);
    }
}
