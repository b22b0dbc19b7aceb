using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Cards;

/// <summary>One card on the table: in the hand, in a shop, on a page of the deck.</summary>
public sealed partial class CardRenderer3D : Component
{
    public enum State
    {
        /// <summary>It can be played.</summary>
        Default = 0,

        /// <summary>It is being played.</summary>
        Active = 1,

        Disabled = 2,
    }

    /// <summary>In world units, at scale 1.</summary>
    public static readonly Vector2 CardSize = new(73 / Sprite.ArtPixelsPerUnit, 96 / Sprite.ArtPixelsPerUnit);

    private const int LiftedOrder = 1000;

    private static readonly Color Ink = Color.Hex("43273A");

    public State state { get; private set; }

    public Color selectedTint = new(1.1f, 1.08f, 1.02f);

    /// <summary>Keeps a card that is lifted outside a hand under a pointer that rests on its lower edge.</summary>
    public bool expandBoundsOnHover = true;

    public Action<Card>? onCardClicked;
    public Action<Card>? onCardClickedActive;

    /// <summary>While the table is locked.</summary>
    public Action<CardRenderer3D>? onCardClickedEarly;
    public Action<Card>? onCardDismissed;
    public Action<CardRenderer3D>? onCardHover;
    public Action<CardRenderer3D>? onCardHoverExit;

    private readonly List<Drawing> _face = [];
    private Card _card = null!;
    private SpriteDrawing _background = null!;
    private SpriteDrawing _plate = null!;
    private SpriteDrawing _image = null!;
    private SpriteDrawing _seal = null!;
    private SpriteDrawing _disabledOverlay = null!;
    private SpriteDrawing _foil = null!;
    private Node? _turnBadge;
    private WorldText _title = null!;
    private SortingGroup _group = null!;
    private BoxArea _box = null!;

    /// <summary>Where it lay before the hand lifted it.</summary>
    private BoxArea _footing = null!;
    private bool _isShopItem, _canAfford, _isInHand;
    private bool _dissolving;

    public Card card => _card;

    public Area bounds => _background.Bounds;

    public Vector2 Size() => bounds.Size;

    public bool IsBeingCast => Get<MobileCardCasting>()?.IsCasting == true;

    /// <summary>Its place among the drawings of its layer.</summary>
    public int Order
    {
        get => _group.Order;
        set => _group.Order = value;
    }

    /// <summary>Over the board and its pieces, as long as a finger or the stage has it.</summary>
    public void LieAbove(bool above)
    {
        _group.SortingLayer = above ? SortingLayer.BoardOverlay : SortingLayer.Default;
        if (above) _group.Order = LiftedOrder;
    }

    public static CardRenderer3D Create(Node? container, Card card, Vector2 at = default)
    {
        var view = new Node("Card", container) { Position2 = at }.Add<CardRenderer3D>();
        view.Render(card);
        return view;
    }

    protected override void OnCreated()
    {
        _group = Node.GetOrAdd<SortingGroup>();
        _background = Lay("Body", 0, 0, "Cards/Frame");
        _image = Lay("Picture", 0, 1);
        _image.Node.LocalPosition = new Vector3(0, 1 / Sprite.ArtPixelsPerUnit, 0);
        _plate = Lay("Name plate", (48 - CardNamePlate.Top - CardNamePlate.Height / 2f) / Sprite.ArtPixelsPerUnit, 2);
        _title = new Node("Title", Node).Add(new WorldText
        {
            Order = 3,
            Color = Ink,
            Size = new Vector2(66, 12) / Sprite.ArtPixelsPerUnit,
        });
        (_title.FontSize, _title.MinimumSize, _title.Wraps, _title.Overflow) = (20, 14, false, Overflow.Ellipsis);
        _seal = Lay("Cost", 0, 4);
        _foil = Lay("Foil", 0, 5, "Cards/Foil");
        _disabledOverlay = Lay("Shade", 0, 6, "Cards/Disabled");
        _disabledOverlay.Enabled = false;
        _box = Node.Add(new BoxArea { Size = CardSize, Drawing = _background });
        _footing = Node.Add(new BoxArea { Size = Vector2.Zero, Drawing = _background });
    }

    private SpriteDrawing Lay(string name, float y, int order, string? picture = null)
    {
        var drawing = new Node(name, Node) { LocalPosition = new Vector3(0, y, 0) }.Add(new SpriteDrawing
        {
            Order = order,
            Sprite = picture == null ? null : Resources.Sprite(picture),
        });
        _face.Add(drawing);
        return drawing;
    }

    public void Render(Card card)
    {
        _card = card;
        (_isShopItem, _canAfford, _isInHand) = (false, false, false);
        Node.Name = card.ToString();
        ShowName();
        _image.Sprite = CardTypes.CardSprite(card);
        _seal.Sprite = Resources.Sprite($"Cards/Seal{Math.Clamp(card.actionPointCost, 0, 3)}");
        WarnOfTurnEnd(MobilePlatform.Active && CardTypes.EndsTurn(card.type));
    }

    private void ShowName()
    {
        if (_card == null) return;
        _title.Text = _card.Title;
        var tall = CardNamePlate.IsNeeded;
        _plate.Sprite = tall ? CardNamePlate.Sprite : null;
        _title.Node.LocalPosition = new Vector3(0, 37.5f - (tall ? CardNamePlate.Lower : 0), 0) / Sprite.ArtPixelsPerUnit;
        _seal.Node.LocalPosition = new Vector3(25, 18.5f - (tall ? CardNamePlate.SealLower : 0), 0) / Sprite.ArtPixelsPerUnit;
    }

    /// <summary>A tap plays a card at once, and no tooltip has told before that the turn passes with it.</summary>
    private void WarnOfTurnEnd(bool warns)
    {
        if (warns && _turnBadge == null)
        {
            _turnBadge = new Node("Ends turn badge", Node) { LocalPosition = new Vector3(-26 / Sprite.ArtPixelsPerUnit, 23 / Sprite.ArtPixelsPerUnit, 0) };
            _face.Add(_turnBadge.Add(CourtTheme.WorldPanel(new Vector2(18), 3)));
            _face.Add(new Node("Sign", _turnBadge).Add(new SpriteDrawing { Sprite = Resources.Sprite("UI/Tooltip/TurnEnd"), Order = 4 }));
        }
        _turnBadge?.Active = warns;
    }

    public void SetShopContext(bool canAfford) => (_isShopItem, _canAfford) = (true, canAfford);

    public void SetHandContext()
    {
        _isInHand = true;
        if (!MobilePlatform.Active) return;
        Node.GetOrAdd<MobileCardDrag>();
        _title.Node.GetOrAdd<UprightLetters>();
    }

    public void ShowAsIdle() => Show(State.Default);

    public void ShowAsActive() => Show(State.Active);

    public void ShowAsDisabled() => Show(State.Disabled);

    private void Show(State now)
    {
        state = now;
        _disabledOverlay.Enabled = now == State.Disabled;
        _foil.Enabled = now != State.Disabled;
        ShowPointing();
    }

    /// <summary>For whatever lets a card fade: all of its drawings at once.</summary>
    public void SetOpacity(float opacity)
    {
        foreach (var drawing in _face) drawing.Color = drawing.Color.WithAlpha(opacity);
        _title.Color = _title.Color.WithAlpha(opacity);
    }

    /// <summary>Crumbles away; the view is gone afterwards, whatever happens on the way.</summary>
    public async Task Dissolve()
    {
        if (_dissolving) return;
        _dissolving = true;
        try
        {
            await Dissolver.Dissolve(Node, _group.SortingLayer, _group.Order, Lifetime);
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error)
        {
            Log.Error(error, "A card could not dissolve");
        }
        finally
        {
            if (this.Exists()) Node.Destroy();
        }
    }

    protected override void OnEnabled()
    {
        Localization.OnLanguageChanged += ShowName;
        ShowName();
    }

    protected override void OnDisabled()
    {
        Localization.OnLanguageChanged -= ShowName;
        (_isHovered, _isFocused, IsNext) = (false, false, false);
        ShowPointing();
        TooltipManager.instance.OrNull()?.Hide(Node);
    }
}
