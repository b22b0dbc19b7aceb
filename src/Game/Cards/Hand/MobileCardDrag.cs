using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>
/// A card of the hand under a finger. A short tap plays it, and so does letting it go over the table; a finger that rests on it reads its
/// rules. Whatever interrupts puts it back.
/// </summary>
public sealed class MobileCardDrag : Component, IPointerDown, IPointerUp, IDrag
{
    /// <summary>From here on a finger that has not moved reads, and its lifting plays nothing.</summary>
    private const float RestSeconds = 0.35f;

    private const float LargestWidth = 112, ReadyGrowth = 1.35f, MostTilt = 7, Margin = 10;

    private CardRenderer3D _card = null!;
    private GameController _game = null!;
    private MobileViewport? _viewport;
    private MobileCardNote? _note;
    private Vector2 _start;
    private Vector2 _finger;
    private int _pointer;
    private float _heldFor;
    private float _aim;
    private bool _moved;
    private bool _playable;

    /// <summary>The card that is held now. Whoever else would take a touch leaves it alone meanwhile.</summary>
    public static MobileCardDrag? Current
    {
        get => field.OrNull();
        private set;
    }

    public bool IsHeld => Current == this;

    /// <summary>Letting go now would play it.</summary>
    public bool ReadyToRelease { get; private set; }

    protected override void OnCreated() => _card = Get<CardRenderer3D>()!;

    protected override void OnEnabled() => Input.Happened += CancelWithoutFocus;

    protected override void OnDisabled()
    {
        Input.Happened -= CancelWithoutFocus;
        Forget();
    }

    private bool MayHold => GameController.instance is { CanDragMobileFigure: true, CanPlayCards: true };

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        if (!MobilePlatform.Active || Current != null || _card.state == CardRenderer3D.State.Active || _card.IsBeingCast || !MayHold) return;
        pointer.VoidClick();
        Current = this;
        _game = GameController.instance!;
        _viewport = MobileViewport.Current;
        (_pointer, _start, _finger) = (pointer.Pointer, pointer.Position, pointer.Position);
        (_heldFor, _aim, _moved, ReadyToRelease) = (0, 0, false, false);
        _playable = _game.Offers(_card.card);
        Tween.CancelAll(Node);
        _card.LieAbove(true);
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (!IsHeld || pointer.Pointer != _pointer) return;
        _moved = true;
        Follow(pointer.Position);
    }

    void IPointerUp.OnPointerUp(PointerEvent pointer)
    {
        if (!IsHeld || pointer.Pointer != _pointer) return;
        _playable = MayHold && _game.Offers(_card.card);
        Follow(pointer.Position);
        var tapped = !_moved && _heldFor < RestSeconds && _playable && !_game.handRenderer.IsMeantForPage(_start) && Pointer.InterfaceAt(pointer.Position) == null;
        if (tapped || ReadyToRelease) Play();
        else Cancel();
    }

    private void Follow(Vector2 pixel)
    {
        _finger = pixel;
        ReadyToRelease = _playable && _moved && PlayArea(_viewport!).Contains(ToPoint(pixel)) && Pointer.InterfaceAt(pixel) == null;
    }

    private void Play()
    {
        Forget();
        MobileCardCasting.For(_card).PrepareRelease(keepPose: true);
        _game.OnCardSelectedCancellable(_card.card).Forget();
        if (_card.Exists() && _card.state != CardRenderer3D.State.Active) PutBack();
    }

    /// <summary>Puts the card back without playing it.</summary>
    public void Cancel()
    {
        if (!IsHeld) return;
        Forget();
        PutBack();
    }

    private void PutBack()
    {
        Get<MobileCardCasting>()?.ReturnToHand();
        _card.LieAbove(false);
        Node.Parent?.Get<DynamicCardLayout3D>()?.ReturnHeldCard(_card);
    }

    private void Forget()
    {
        if (!IsHeld) return;
        Current = null;
        ReadyToRelease = false;
        Get<MobileCardCasting>()?.Charge(0);
        if (_note.Exists()) _note.Node.Destroy();
        _note = null;
    }

    private void CancelWithoutFocus(InputEvent happened)
    {
        if (happened.Kind == InputKind.FocusLost) Cancel();
    }

    protected override void OnUpdate()
    {
        if (!IsHeld) return;
        if (_viewport != MobileViewport.Current || MobileBoardTouch.SeveralFingers || !MayHold)
        {
            Cancel();
            return;
        }
        var step = Clocks.Unscaled.Step;
        _heldFor += step;
        Carry(_viewport!, step);
    }

    /// <summary>Above the finger, and larger where it can be let go.</summary>
    private void Carry(MobileViewport viewport, float step)
    {
        var soon = 1 - MathF.Exp(-24 * step);
        _aim += ((ReadyToRelease ? 1 : 0) - _aim) * soon;
        MobileCardCasting.For(_card).Charge(_aim);

        var unit = viewport.WorldUnitsPerPoint;
        var usual = MathF.Min(0.3f * viewport.Safe.Width, LargestWidth);
        // In halves, so that the art's pixels stay even where the card comes to rest.
        float Scale(float width) => MathF.Max(1, MathF.Round(2 * width * unit / CardRenderer3D.CardSize.X) / 2);
        var scale = float.Lerp(Scale(usual), Scale(usual * ReadyGrowth), _aim);
        var half = CardRenderer3D.CardSize * scale / unit / 2;

        var finger = ToPoint(_finger);
        var place = finger + new Vector2(0, float.Lerp(38, half.Y + 22, _aim));
        place = Vector2.Clamp(place, viewport.Safe.Min + half + new Vector2(Margin), viewport.Safe.Max - half - new Vector2(Margin));
        Node.Position2 = Vector2.Lerp(Node.Position2, MobileSceneLayout.PointToWorld(viewport, place), 1 - MathF.Exp(-40 * step));
        Node.LocalScale = Vector2.Lerp(Node.LocalScale, new Vector2(scale), soon);
        var tilt = Math.Clamp(-0.08f * (finger.X - ToPoint(_start).X), -MostTilt, MostTilt) * (1 - _aim);
        Node.LocalRotation += (tilt - Node.LocalRotation) * soon;
        ShowRules(viewport, Area.Around(place, 2 * half));
    }

    private void ShowRules(MobileViewport viewport, Area held)
    {
        var reads = !_moved && _heldFor >= RestSeconds;
        if (reads && _note == null) _note = MobileCardNote.Create(_card.card, viewport, held);
        if (_note.Exists()) _note.Node.Active = reads;
    }

    /// <summary>Where a card that is let go is played: all of the table that is not the hand's or the opponent's.</summary>
    internal static Area PlayArea(MobileViewport viewport)
    {
        var (safe, hand) = (viewport.Safe, viewport.Hand);
        return viewport.Expanded
            ? Area.Between(safe.Min + new Vector2(12), new Vector2(hand.X - 8, safe.Max.Y - 12))
            : Area.Between(new Vector2(safe.X + 12, hand.Max.Y + 8), new Vector2(safe.Max.X - 12, viewport.Header.Y));
    }

    private Vector2 ToPoint(Vector2 pixel) => new Vector2(pixel.X, Graphics.WindowSize.Y - pixel.Y) / _viewport!.PixelsPerPoint;
}
