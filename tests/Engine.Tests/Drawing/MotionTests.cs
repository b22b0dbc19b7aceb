using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class MotionTests
{
    [Fact]
    public void A_flip_book_can_be_awaited_where_nothing_is_drawn()
    {
        using var host = new Host(new HostOptions());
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
    public void Particles_live_on_when_they_stop_and_not_when_they_are_cleared()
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
    public void A_trail_follows_its_node_and_fades_from_its_oldest_end()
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

    [Fact]
    public void A_later_move_takes_over_from_where_the_node_is()
    {
        using var host = new Host(new HostOptions());
        var node = new Node();
        var first = node.MoveTo(new Vector3(10, 0, 0), 1);
        var growth = node.ScaleTo(new Vector2(2), 1);
        var second = node.MoveLocalTo(Vector3.Zero, 1).After(0.5f);
        for (var i = 0; i < 5; i++) host.Step(0.1f);
        Assert.Equal(5, node.Position.X, 0.001f);
        for (var i = 0; i < 5; i++) host.Step(0.1f);
        Assert.Equal(2.5f, node.Position.X, 0.001f);
        Assert.Equal((true, true, false), (first.Ended, growth.Ended, second.Ended));
        Assert.Equal(2, node.Scale.X);
    }

    [Theory]
    [InlineData(View.None)]
    [InlineData(View.Memory)]
    public void A_burst_takes_its_node_along(View view)
    {
        using var host = new Host(new HostOptions { View = view });
        var burst = new Node("burst");
        burst.Add(new Particles { Burst = 5, Rate = 0, Life = (0.2f, 0.2f), DestroysNode = true });
        host.Step(0.1f);
        Assert.False(burst.IsGone);
        Assert.True(host.StepUntil(() => burst.IsGone, 0.3));
    }
}
