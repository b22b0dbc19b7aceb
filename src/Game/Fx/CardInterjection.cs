using Engine;

namespace Game.Fx;

/// <summary>Shows a card over the whole screen when it acts again by itself.</summary>
public sealed partial class CardInterjection : Component
{
    public static CardInterjection Create(Node owner) => new Node("Card Interjection", owner).Add<CardInterjection>();

    public async Task Play(Card card)
    {
        await Wait.Seconds(1.2, Lifetime);
        Node.Destroy();
    }
}
