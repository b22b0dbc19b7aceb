/*
 * Plays one scene in a fixed order: the card rises to the middle, rays open behind it, a sparkle
 * runs over it, and card and rays vanish together. Create only makes the node; Play does the rest
 * and destroys it at the end, so each showing needs a new one.
 */
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Fx;

/// <summary>Shows a card over the whole table when it acts again by itself.</summary>
public sealed class CardInterjection : Component
{
    /// <summary>From where the card rises; on a phone the hand would be in the way.</summary>
    private const float Below = 6, BelowOnPhone = 0.6f;

    private const float RiseSeconds = 0.5f, RaysSeconds = 0.25f;
    /// <summary>
    /// The base of three layers: rays here, the card one above, the sparkle two above.
    /// </summary>
    private const int Order = 2000;

    private static readonly SheetRun Appearance = new("UI/GeneralFx/Appearance", 64, 0, 36);

    public static CardInterjection Create(Node owner) => new Node("Card Interjection", owner) { Position2 = Vector2.Zero }.Add<CardInterjection>();

    public async Task Play(Card card)
    {
        try
        {
            var rays = new Node("Rays", Node) { LocalScale = Vector2.Zero };
            rays.Add(new Spin { secondsPerRotation = 12 });
            rays.Add(new SpriteDrawing { Sprite = Resources.Sprite("UI/Celebration/Rays"), SortingLayer = SortingLayer.Menu, Order = Order });
            var view = CardRenderer3D.Create(Node, card, new Vector2(0, MobilePlatform.Active ? -BelowOnPhone : -Below));
            var group = view.Node.Get<SortingGroup>()!;
            (group.SortingLayer, group.Order) = (SortingLayer.Menu, Order + 1);
            await Wait.For(view.Node.MoveTo(Vector3.Zero, RiseSeconds, Ease.OutCubic), Lifetime);
            await Wait.For(rays.ScaleTo(Vector2.One, RaysSeconds, Ease.OutBack), Lifetime);
            await Wait.Seconds(0.1, Lifetime);
            SheetEffect.Create(Node, Vector2.Zero, Appearance, Order + 2, layer: SortingLayer.Menu);
            // Not awaited yet, so that the rays shrink while the card dissolves.
            var gone = view.Dissolve();
            await Wait.For(rays.ScaleTo(Vector2.Zero, Dissolver.Seconds, Ease.InCubic), Lifetime);
            // The card must be done before its node is destroyed.
            await gone;
        }
        finally
        {
            // Runs also when a wait is broken off by an exception, so no half-shown card stays
            // behind.
            Node.Destroy();
        }
    }
}
