using Engine;
using Game.Mobile;

namespace Game.Tutorial;

/// <summary>In a narrow window it lies over the hand, so that the board which it speaks of stays in sight; in a shop it lies on the counter.</summary>
public sealed partial class TutorialWindow : IPhoneLayout
{
    /// <summary>Of the heading's, nearly. A title with a word that finds no room beside the picture stands below it.</summary>
    private const float WidestLetter = 17.5f;

    private const float PhoneInset = 12, PhoneGap = 8, HintHeight = 22, Widest = 480;

    /// <summary>Under a thumb it lies where the hand is: whoever holds a card or aims it sees the table.</summary>
    private void StepAside()
    {
        if (!MobilePlatform.Active || GameController.instance is not { } game) return;
        var covers = game.handRenderer.IsStaging() || MobileCardDrag.Current != null;
        var stack = Node.Parent!.GetOrAdd<Group>();
        (stack.Opacity, stack.TakesHits) = (covers ? 0 : 1, !covers);
    }

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var safe = viewport.Safe;
        var lies = Lies(Type) || Type == TutorialType.PermanentPowerUps;
        var width = lies ? MathF.Min(safe.Width - 24, Widest) : viewport.Hand.Width;
        var left = lies ? safe.Center.X - width / 2 : viewport.Hand.X;
        var inner = width - 2 * PhoneInset;

        foreach (var node in (Node[])[Node, Node.Find("Words")!]) node.Get<LayoutGroup>()!.Enabled = false;
        Node.Parent!.Rect!.Fill();
        Node.Find("Words")!.Rect!.Fill();
        var (title, content) = (Node.Find("Words/Title")!.Get<Label>()!, Node.Find("Words/Content")!.Get<Label>()!);
        // Its picture has the board's pixels, which take one point each.
        var (beside, top, head) = (0f, PhoneInset, title.Block.Measure(inner).Y);
        if (Node.Find("Picture") is { Rect: { } picture })
        {
            var size = picture.Node.Get<Image>()!.NativeSize / Image.UnitsPerTexel;
            picture.Top(PhoneInset, PhoneInset, size.X, size.Y);
            if (title.Text.Split(' ').Max(word => word.Length) * WidestLetter <= inner - size.X - PhoneGap)
            {
                beside = size.X + PhoneGap;
                head = MathF.Max(size.Y, title.Block.Measure(inner - beside).Y);
            }
            else
            {
                top += size.Y + PhoneGap;
            }
        }
        title.Rect.Top(PhoneInset + beside, top, inner - beside, head);
        var words = content.Block.Measure(inner).Y;
        content.Rect.Top(PhoneInset, top + head + PhoneGap, inner, words);
        var height = top + head + PhoneGap + words + PhoneGap / 2 + HintHeight + PhoneGap;
        _wayOn.Rect.Top(PhoneInset, height - HintHeight - PhoneGap, inner, HintHeight);
        Node.Rect!.Place(new Area(left, viewport.Hand.Y, width, height));
    }
}
