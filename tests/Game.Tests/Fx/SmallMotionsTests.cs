using System.Numerics;
using Engine;
using Game.Fx;
using Xunit;

namespace Game.Tests;

public sealed class SmallMotionsTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_text_celebrates_once_and_is_gone()
    {
        var text = new Node("Text").Add(new WorldText()).Node.Add(new CelebratoryTextAnimator { enablePop = true });
        Assert.Equal([0.72f, 1.18f, 0.97f, 1, 1], new[] { 0, 0.088f, 0.1584f, 0.22f, 5 }.Select(text.PopScale), (one, other) => MathF.Abs(one - other) < 0.001f);
        // One letter stays where it is written; two stand at both ends of the arc.
        Assert.Equal(Vector2.Zero, text.PlaceOf(0, 1, 2));
        Assert.Equal((-2f, 2f), (text.PlaceOf(0, 2, 2).X, text.PlaceOf(1, 2, 2).X));

        Assert.False(_host.StepUntil(() => text.IsGone, 1.7f));
        Assert.True(_host.StepUntil(() => text.IsGone, 0.2f));
    }

    [Fact]
    public void What_floats_rests_while_it_is_hidden_and_keeps_to_its_way()
    {
        var thing = new Node("Thing");
        thing.Add<Bobbing>();
        var heights = new List<float>();
        _host.StepUntil(() =>
        {
            heights.Add(thing.LocalPosition.Y);
            return false;
        }, 4);
        Assert.InRange(heights.Skip(2).Max() - heights.Skip(2).Min(), 0.19f, 0.201f);

        thing.Active = false;
        var height = thing.LocalPosition.Y;
        _host.StepUntil(() => false, 0.5f);
        Assert.Equal(height, thing.LocalPosition.Y);
    }

    [Fact]
    public void A_sprite_that_has_dissolved_has_its_own_material_again()
    {
        var sprite = new Node("Card").Add(new SpriteDrawing { Sprite = Resources.Sprite("Cards/Back") });
        var own = sprite.Material;
        var dissolve = sprite.Node.Add<SparklingDissolve>();
        for (var i = 0; i < 2; i++)
        {
            var task = dissolve.Dissolve();
            Assert.NotSame(own, sprite.Material);
            Assert.True(_host.StepUntil(() => task.IsCompletedSuccessfully, 2));
            Assert.Same(own, sprite.Material);
        }
    }

    [Fact]
    public void The_light_desk_takes_its_keys()
    {
        var desk = new Node("Desk").Add<DancingSpotlightsController>();
        void Press(Key key)
        {
            Input.InjectKey(key);
            _host.StepUntil(() => false, 0.05f);
        }

        Press(Key.Digit2);
        Assert.Equal((1, false), (desk.CurrentPresetIndex, desk.IsEnabled));
        Press(Key.Digit5);
        Assert.Equal(1, desk.CurrentPresetIndex);
        Press(Key.L);
        Assert.True(desk.IsEnabled);
        desk.ApplyPreset(0);
        desk.PreviousPreset();
        Assert.Equal(3, desk.CurrentPresetIndex);
        Press(Key.L);
        Assert.False(desk.IsEnabled);
    }
}
