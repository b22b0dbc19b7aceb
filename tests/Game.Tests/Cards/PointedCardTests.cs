using System.Numerics;
using Engine;
using Game.Cards;
using Xunit;

namespace Game.Tests;

/// <summary>The cards of a hand overlap, and the one that is pointed at rises: the pointer has the card that is seen there.</summary>
public sealed class PointedCardTests : IDisposable
{
    private readonly Battle _battle = new("4k3/8/8/8/8/8/4P3/4K3", "", Card.Of(CardType.Armor), Card.Of(CardType.Freeze), Card.Of(CardType.Ghost), Card.Of(CardType.Chameleon));

    public PointedCardTests()
    {
        _battle.Game.tutorialController!.Clear();
        _battle.Host.StepUntil(() => false, 1);
    }

    public void Dispose() => _battle.Dispose();

    private CardRenderer3D View(int index) => _battle.Game.handRenderer.Node.Children[index].Get<CardRenderer3D>()!;

    private static CardRenderer3D? Pointed => Pointer.Over?.GetInParents<CardRenderer3D>();

    private void PointAt(Vector2 place)
    {
        Input.InjectMove(Camera.Main!.WorldToScreen(place));
        _battle.Host.StepUntil(() => false, 0.5);
    }

    [Theory]
    [InlineData(2, 1, false)]
    [InlineData(1, 0, false)]
    [InlineData(1, 0, true)]
    public void Beside_the_card_pointed_at_its_neighbour_has_the_pointer(int first, int next, bool explained)
    {
        if (explained) _battle.Game.tutorialController!.Explain(TutorialType.Losing);
        PointAt(View(first).bounds.Center);
        Assert.Equal(View(first), Pointed);
        var (face, other) = (View(first).bounds, View(next).bounds);
        var x = (MathF.Max(face.Min.X, other.Min.X) + MathF.Min(face.Max.X, other.Max.X)) / 2;
        PointAt(new Vector2(x, other.Center.Y > face.Center.Y ? face.Max.Y + 0.1f : face.Min.Y - 0.1f));
        Assert.Equal(View(next), Pointed);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_card_that_rises_stays_with_a_pointer_at_its_lower_edge(int index)
    {
        var place = View(index).bounds;
        PointAt(new Vector2(place.Max.X - 0.1f, place.Min.Y + 0.1f));
        Assert.True(View(index).bounds.Min.Y > place.Min.Y + 0.1f);
        for (var frame = 0; frame < 60; frame++)
        {
            Assert.Equal(View(index), Pointed);
            _battle.Host.Step();
        }
    }
}
