using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>
/// An offer as a thing that stands in the shop: a card, or a piece in its box. It rises when the player points at it or has chosen it, and
/// leaves the stand empty when it is sold.
/// </summary>
public sealed class MobileShopObject : Component
{
    private const float Pixel = Image.UnitsPerTexel, RevealSeconds = 0.42f, Lift = 8, LiftSpeed = 90, Growth = 0.04f;

    private Rect _object = null!;
    private Rect _stand = null!;
    private Image? _piece;
    private Label? _caption;
    private Vector2 _resting;
    private float _lifted;
    private float _revealed = RevealSeconds;
    private bool _sold, _floats;
    private MobileShopPurchase? _purchase;

    /// <summary>What the explanation stands beside.</summary>
    public Rect ExplanationAnchor => _object;

    /// <summary>Asked in every frame.</summary>
    public Func<bool> IsChosen { get; init; } = () => false;

    /// <summary>By a pad, which has no pointer to show where it is.</summary>
    public Func<bool> IsChosenByPad { get; init; } = () => false;

    /// <summary>Two find room on a phone.</summary>
    public float StandWidth { set => _stand.Width = value; }

    /// <summary>As large as the stand with the highest thing on it.</summary>
    public static Vector2 Size => new Vector2(MobileShopArt.displayStand.Width, MobileShopArt.ShelfHeight + 96) * Pixel;

    public void Initialize(ShopItem item)
    {
        if (item.data is not (Card or Figure))
        {
            InitializeFloating(item);
            return;
        }
        var stand = Picture("Wooden display stand", Node, MobileShopArt.displayStand);
        stand.Kind = ImageKind.Sliced;
        _stand = stand.Rect.Pin(Alignment.Bottom, default, stand.NativeSize);
        _object = item.data is Card card ? CardPicture.Create(Node, card) : CreateBox(item);
        _resting = new Vector2(0, MobileShopArt.ShelfHeight * Pixel);
        _object.Pin(Alignment.Bottom, _resting, _object.Size);
    }

    /// <summary>Above the altar, with its halo.</summary>
    private void InitializeFloating(ShopItem item)
    {
        _floats = true;
        _object = Picture("Halo", Node, Resources.Sprite("UI/Powerups/Background")).Rect;
        _object.Pin(Alignment.Center, default, _object.Size);
        _object.Node.Get<Image>()!.Color = item.data is PowerupType favour ? PowerupRenderer.Halo(favour) : Color.Clear;
        Picture("Relic", _object.Node, MobileShopArt.PictureOf(item)!).Rect.Pin(Alignment.Center);
    }

    private Rect CreateBox(ShopItem item)
    {
        var box = Picture("Boxed figure", Node, MobileShopArt.figureCase);
        if (item.icon is { } icon)
        {
            _piece = Picture("Chess piece", box.Node, icon);
            _piece.Rect.Pin(Alignment.Bottom, new Vector2(0, MobileShopArt.CaseFloor * Pixel), _piece.NativeSize);
        }
        _caption = box.Node.AddLabel("Caption", "", 20);
        _caption.MinimumSize = 14;
        (_caption.Color, _caption.Wraps, _caption.Overflow) = (Color.Hex("342C23"), false, Overflow.Ellipsis);
        _caption.Says(() => _sold ? "" : item.Caption?.Invoke() ?? item.DisplayTitle);
        _caption.Rect.Pin(Alignment.Bottom, new Vector2(0, 3 * Pixel), new Vector2(box.NativeSize.X - 10 * Pixel, 12 * Pixel));
        return box.Rect;
    }

    private static Image Picture(string name, Node parent, Sprite sprite)
    {
        var image = parent.AddImage(name, sprite);
        image.TakesHits = false;
        return image;
    }

    /// <summary>The piece drops into its box.</summary>
    public void Reveal()
    {
        _revealed = 0;
        DrawReveal();
    }

    private void DrawReveal()
    {
        if (_piece == null || _caption == null) return;
        var t = _revealed / RevealSeconds;
        _piece.Color = Color.White.WithAlpha(Ease.SmoothStep(1.8f * t));
        _caption.Color = _caption.Color.WithAlpha(Ease.SmoothStep(t));
        var drop = MathF.Pow(1 - t, 3) * 24 - MathF.Sin(MathF.PI * t) * 3;
        _piece.Rect.AnchoredPosition = new Vector2(0, MobileShopArt.CaseFloor * Pixel + OnGrid(drop));
    }

    private static float OnGrid(float units) => MathF.Round(units / Pixel) * Pixel;

    /// <param name="immediate">It was sold before the player came.</param>
    /// <param name="counter">Stays in front of what is carried away.</param>
    public void Sold(bool immediate, Rect? counter = null)
    {
        if (_sold) return;
        _sold = true;
        // Above the altar it stays where it is, and the visit ends.
        if (_floats) return;
        var thing = _piece?.Rect ?? _object;
        if (immediate) thing.Node.Active = false;
        else _purchase = MobileShopPurchase.Play(thing, figure: _piece != null, counter);
        if (_caption != null) _caption.Text = "";
    }

    protected override void OnLateUpdate()
    {
        if (_revealed < RevealSeconds)
        {
            _revealed = MathF.Min(RevealSeconds, _revealed + Clocks.Unscaled.Step);
            DrawReveal();
        }
        if (_sold) return;
        var step = LiftSpeed * Clocks.Unscaled.Step;
        _lifted = Math.Clamp(_lifted + (IsChosen() ? step : -step), 0, Lift);
        _object.Node.LocalScale = new Vector2(IsChosenByPad() ? 1 + Growth : 1);
        var floating = _floats ? 6 * MathF.Sin(2 * (float)Clocks.Unscaled.Seconds) : 0;
        _object.AnchoredPosition = _resting + new Vector2(0, OnGrid(_lifted + floating));
    }

    protected override void OnDestroyed()
    {
        if (_purchase.Exists()) _purchase.Node.Destroy();
    }
}
