/*
 * Lays out five cards in a hand below a board and lets each be thrown onto it. Build makes the
 * camera, the board and the hand; the hand creates one card for each name in Pictures and calls
 * them back on request. A card's own node stays still and carries the click area and the button,
 * while a child body does the moving. The button's state steers the rest: Throw switches it off,
 * and Return acts only on a card whose button is off. Under Host.SteppedByHand the scene plays
 * itself with injected input.
 */
using System.Numerics;
using Engine;

namespace Workbench;

/// <summary>Five cards to throw onto a board by mouse, keys or pad, made of the ground floor alone: a first scene to read.</summary>
internal static class NewcomerCards
{
    private static readonly string[] Pictures = ["dance", "freeze", "garden", "ghost", "poison"];

    [TestScene("newcomer-cards")]
    public static void Build()
    {
        new Node("Camera").Add<Camera>();
        var board = new Node("Board") { Position2 = new(0, 0.5f) };
        board.Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/Cells"), SortingLayer = SortingLayer.Background });
        var hand = new Node("Hand") { Position2 = new(0, -4) }.Add(new CardHand(board));
        // ShowItself reads the second card before its first wait, so the hand must have filled its
        // list by this call.
        if (Host.SteppedByHand) hand.ShowItself().Forget();
    }

    /// <summary>Holds the cards side by side. R, or the pad's upper button, brings back those that were thrown.</summary>
    private sealed class CardHand(Node board) : Component
    {
        private readonly List<Card> _cards = [];

        protected override void OnCreated()
        {
            for (var i = 0; i < Pictures.Length; i++)
            {
                // The five places are centred on the hand: i = 0 gives -3.8, i = 2 gives 0 and i =
                // 4 gives 3.8. The node's name matters too, as the card loads its picture by it.
                var place = new Node(Pictures[i], Node) { LocalPosition = new((i - 2) * 1.9f, 0, 0) };
                _cards.Add(place.Add(new Card(board)));
            }
            Input.Listen(this, BringsBack);
        }

        private bool BringsBack(InputEvent happened)
        {
            if (happened is not ({ Kind: InputKind.KeyDown, Key: Key.R } or { Kind: InputKind.PadDown, PadButton: PadButton.North })) return false;
            foreach (var card in _cards) card.Return();
            return true;
        }

        /// <summary>Where frames are stepped by hand nobody plays: a click, a key and a pad throw a card each, and the hand comes back.</summary>
        public async Task ShowItself()
        {
            // Worked out once for both the move and the click. That holds because only a card's
            // body lifts, while its place stays where it is.
            var second = Camera.Main!.WorldToScreen(_cards[1].Node.Position2);
            await Wait.Seconds(0.1, Lifetime);
            Input.InjectMove(second);
            await Wait.Seconds(0.3, Lifetime);
            Input.InjectClick(second);
            // Long enough for a whole throw: 0.45 seconds of flight and 0.3 of shaking make 0.75.
            await Wait.Seconds(0.8, Lifetime);
            Input.InjectKey(Key.Right);
            await Wait.Seconds(0.2, Lifetime);
            Input.InjectKey(Key.Enter);
            await Wait.Seconds(0.8, Lifetime);
            Input.InjectPad(PadButton.Right);
            await Wait.Seconds(0.2, Lifetime);
            Input.InjectPad(PadButton.South);
            await Wait.Seconds(0.8, Lifetime);
            Input.InjectKey(Key.R);
        }
    }

    /// <summary>A card's place in the hand, which can be pointed at and selected; the card itself moves below it.</summary>
    private sealed class Card(Node board) : Component
    {
        private readonly Button _button = new();
        private readonly SortingGroup _group = new();
        private Node _body = null!;

        protected override void OnCreated()
        {
            _body = new Node("Body", Node);
            _body.Add(_group);
            var frame = _body.Add(new SpriteDrawing { Sprite = Resources.Sprite("Cards/Frame") });
            new Node("Picture", _body) { LocalPosition = new(0, 1 / Sprite.ArtPixelsPerUnit, 0) }
                .Add(new SpriteDrawing { Sprite = Resources.Sprite("Cards/" + Node.Name), Order = 1 });

            // The area lies on the place and not on the body, so the card does not slip away from
            // under the pointer when it lifts by 0.8.
            Node.Add(new BoxArea { Size = frame.Sprite!.Size });
            Node.Add(_button);
            _button.Clicked += Throw;
            _button.StateChanged += Show;
        }

        private void Show(ControlState state)
        {
            // A disabled button belongs to a thrown card. Moving its body here would work against
            // the tweens of Throw.
            if (state == ControlState.Disabled) return;
            var isLifted = state != ControlState.Normal;
            _group.Order = isLifted ? 1 : 0;
            _body.MoveLocalTo(new(0, isLifted ? 0.8f : 0, 0), 0.15f, Ease.OutQuad);
        }

        private void Throw()
        {
            // Besides barring a second throw, this is the mark by which Return knows that the card
            // has left the hand.
            _button.Interactable = false;
            _group.Order = 2;
            var from = _body.Position2;
            // Subtracting 3.5 turns a cell number into a cell's centre on the board: 0 becomes
            // -3.5 and 7 becomes 3.5. Rows are drawn from 2 upwards, so the lowest centre is -1.5.
            var to = board.ToWorld(new(Chance.Decoration.Int(8) - 3.5f, Chance.Decoration.Int(2, 8) - 3.5f));
            // Ends a lift that is still running, which would pull at the same body. It has to come
            // before the tweens below, or it would cancel those as well.
            Tween.CancelAll(_body);
            // The added height 6t(1 - t) is zero at both ends and 1.5 at t = 0.5, so the card
            // flies in an arc and still lands exactly on its target.
            Tween.Run(0.45f, t => _body.Position2 = Vector2.Lerp(from, to, t) + new Vector2(0, 6 * t * (1 - t)), Ease.InQuad, _body)
                .Then(() => Burst(to));
            _body.ScaleTo(new(0.4f), 0.45f, Ease.InQuad);
        }

        private void Burst(Vector2 at)
        {
            _body.Active = false;
            var shard = new Sprite(Resources.Texture("Cards/" + Node.Name), 28, 26, 5, 5);
            // The burst gets a node of its own, outside the body, which has just been switched
            // off.
            new Node("Burst") { Position2 = at }.Add(new Particles
            {
                DestroysNode = true,
                SortingLayer = SortingLayer.BoardOverlay,
                Sprite = shard,
                Burst = 50,
                Rate = 0,
                Life = (0.3f, 0.7f),
                Speed = (1, 4),
                Spread = 180,
                Pull = new(0, -6),
                Scale = (1, 0.2f),
                Source = new(0.7f, 0.9f),
            });
            var blow = new Vector2(0.05f, -0.15f);
            // The swing is strongest at t = 0 and has faded to nothing at t = 1. This tween is not
            // tied to the body, so cancelling the body's tweens leaves it alone.
            Tween.Run(0.3f, t => CameraShake.Add(blow * MathF.Cos(t * 20) * (1 - t)));
        }

        public void Return()
        {
            if (_button.Interactable) return;
            // A card called back in mid-flight would otherwise go on falling and shrinking.
            Tween.CancelAll(_body);
            _body.Active = true;
            _body.ScaleTo(Vector2.One, 0.3f, Ease.OutBack);
            // Nothing above moves the body home. That is left to Show, which runs when the
            // button's state changes.
            _button.Interactable = true;
        }
    }
}
