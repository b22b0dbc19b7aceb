using System.Numerics;
using Engine;
using Game.Tutorial;
using Game.UI;
using Xunit;

namespace Game.Tests;

public sealed class AnimatedVerticalLayoutTests
{
    [Fact]
    public void Who_leaves_slides_out_also_while_another_arrives()
    {
        using var host = new Host(new HostOptions { Data = Directory.CreateTempSubdirectory("velmora-stack").FullName });
        var layout = Widgets.AddCanvas("Canvas", 0).Node.AddRect("Stack").Node.Add<AnimatedVerticalLayout>();
        var first = Panel("First");
        layout.AddElementAnimated(first);
        Step(1);
        var second = Panel("Second");
        layout.RemoveElementAnimated(first);
        layout.AddElementAnimated(second);
        Step(0.4f);
        Assert.True(first.AnchoredPosition.X > 10, $"It stands at {first.AnchoredPosition}.");
        Step(1);

        Assert.True(first.Node.IsGone);
        Assert.Equal(Vector2.Zero, second.AnchoredPosition);
        Assert.Equal(1, second.Node.Get<Group>()!.Opacity);

        Rect Panel(string name)
        {
            var rect = layout.Node.Parent!.AddRect(name);
            return rect.Pin(Alignment.Bottom, default, new Vector2(200, 50));
        }

        void Step(float seconds)
        {
            for (var passed = 0f; passed < seconds; passed += 0.05f) host.Step(0.05f);
        }
    }
}
