using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>In a narrow window the shop lies above the board.</summary>
public sealed partial class HotseatVersusShop : IPhoneLayout
{
    /// <summary>Of the cards.</summary>
    private float _scale = 1;

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var place = VersusStrip.Cards(viewport);
        _root.Rect!.Place(place);
        _scale = VersusStrip.Card.X / CardWidth;
        for (var i = 0; i < _slots.Length; i++)
        {
            var (root, left) = (_slots[i].Root, i * (VersusStrip.Card.X + VersusStrip.Gap));
            root.AnchoredPosition = new Vector2(left, 0) + new Vector2(VersusStrip.Card.X, -VersusStrip.Card.Y) / 2;
            root.Node.LocalScale = new Vector2(_scale);
            _slots[i].Price.Node.Parent!.Rect!.Top(left + 2, place.Height - VersusStrip.PriceHeight, VersusStrip.Card.X - 4, VersusStrip.PriceHeight);
        }
        _sacrifice.Rect.Place(VersusStrip.Sacrifice(viewport));

        // What to do is told over the hand, which has to wait meanwhile.
        var hand = viewport.Hand;
        var (title, text) = (_hint.Find("Title")!.Get<Label>()!, _hint.Find("Text")!.Get<Label>()!);
        title.FontSize = 20;
        var size = new Vector2(MathF.Min(hand.Width, 340), 0);
        var head = 2 * MathF.Ceiling(title.Block.Measure(size.X - 16).Y / 2) + 4;
        size.Y = head + 2 * MathF.Ceiling(text.Block.Measure(size.X - 32).Y / 2) + 20;
        _hint.Rect!.Place(Area.Around(hand.Center, size));
        title.Rect.Top(8, 8, size.X - 16, head);
        text.Rect.Top(16, head + 8, size.X - 32, size.Y - head - 16);
    }

    void IPhoneLayout.LayOutWide()
    {
        _scale = 1;
        foreach (var slot in _slots) slot.Root.Node.LocalScale = Vector2.One;
    }
}
