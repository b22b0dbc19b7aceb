using Engine;
using Game;
using Game.Cards;

namespace Workbench;

/// <summary>Cards that go, one after the other.</summary>
internal static class CardCycles
{
    private static readonly CardType[] Hand = [CardType.Sniper, CardType.Yassify, CardType.ICBM, CardType.Wall, CardType.ShapeShifter];

    [TestScene("card-dissolve")]
    private static void Dissolve()
    {
        var board = Playground.Board("Cards crumble away.");
        var next = 0;
        Playground.Repeat(board, 0.3, async () =>
        {
            var card = CardRenderer3D.Create(board.Node, Card.Of(Hand[next++ % Hand.Length]), board.Area.Center);
            await Wait.Seconds(0.7, board.Lifetime);
            await card.Dissolve();
        }).Forget();
    }

    /// <summary>Every second the first card leaves, and the others close up; an empty hand is dealt anew.</summary>
    [TestScene("card-layout")]
    private static void Layout()
    {
        var board = Playground.Board("The others close up.", "Click: take a card away");
        var layout = new Node("Hand", board.Node) { Position2 = board.Area.Center }.Add(new DynamicCardLayout3D { width = 6, cardsOffset = 1.5f });
        void Take(CardRenderer3D card)
        {
            card.Node.SetParent(null);
            card.Node.Destroy();
            layout.RefreshLayout();
        }
        void Deal()
        {
            foreach (var type in Hand)
            {
                var card = CardRenderer3D.Create(layout.Node, Card.Of(type), board.Area.Center);
                card.onCardClicked = _ => Take(card);
            }
            layout.RefreshLayout();
        }
        Deal();
        Playground.Repeat(layout, 1.5, () =>
        {
            if (layout.Node.Children.Count == 0) Deal();
            else Take(layout.Node.Children[0].Get<CardRenderer3D>()!);
            return Task.CompletedTask;
        }).Forget();
    }
}
