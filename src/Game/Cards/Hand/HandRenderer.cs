using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Cards;

/// <summary>
/// Shows the player's hand, lifts the card being played onto the stage, and casts it or takes it back. It mirrors the hand in the rules
/// and never changes it.
/// </summary>
public sealed partial class HandRenderer : Component
{
    private const int StagedOrder = 100;

    public Action<Card>? onCardClicked;
    public Action<Card>? onCardDismissed;

    /// <summary>The draw pile; new cards come from there.</summary>
    public Node? deck;

    /// <summary>Where the card being played is held.</summary>
    public Node? stagePoint;

    private readonly Dictionary<Card, CardRenderer3D> _cardRenderers = new(ReferenceEqualityComparer.Instance);
    private DynamicCardLayout3D _container = null!;
    private bool _staging;
    private int _stagedCardIndex = -1;
    private bool _hasPlayableCards;
    private Vector2 _pagePressedAt;
    private FirstMoment _pagePressed;

    protected override void OnCreated() => _container = Node.GetOrAdd<DynamicCardLayout3D>();

    protected override void OnEnabled() => Input.Happened += NoticePage;

    protected override void OnDisabled() => Input.Happened -= NoticePage;

    private void NoticePage(InputEvent happened)
    {
        if (happened.Kind is not (InputKind.PointerDown or InputKind.TouchDown) || Pointer.InterfaceAt(happened.Point) == null) return;
        _pagePressedAt = happened.Point;
        _pagePressed.Begin();
    }

    /// <summary>The first press there has closed a page that lay over the cards, and the second one follows too soon to mean a card.</summary>
    public bool IsMeantForPage(Vector2 pixel) => !_pagePressed.IsOver && Vector2.Distance(pixel, _pagePressedAt) <= Pointer.FingerSlip;

    /// <summary>Off the table, while it is not its owner who sits there: nobody can point at the cards, by mouse or by pad.</summary>
    public bool IsAway
    {
        get;
        set
        {
            field = value;
            if (value) DeactivateCardFocus();
            foreach (var view in _cardRenderers.Values) view.IsOutOfReach = value;
        }
    }

    public int HandSize() => _cardRenderers.Count;

    /// <summary>A card lies on the stage.</summary>
    public bool IsStaging() => _stagedCardIndex != -1;

    public CardRenderer3D? GetCardRenderer(Card card) => _cardRenderers.GetValueOrDefault(card).OrNull();

    public void Render(GameState gameState, Card? activeCard)
    {
        foreach (var card in gameState.hand)
        {
            if (!_cardRenderers.ContainsKey(card)) AddCard(card);
        }
        _hasPlayableCards = false;
        var game = GameController.instance!;
        foreach (var (card, view) in _cardRenderers)
        {
            if (!view.Exists() || view.IsBeingCast) continue;
            if (card == activeCard)
            {
                view.ShowAsActive();
            }
            else if (!game.Sacrificing && game.Offers(card))
            {
                view.ShowAsIdle();
                _hasPlayableCards = true;
            }
            else
            {
                view.ShowAsDisabled();
            }
        }
        RefreshCardFocus();
    }

    private void AddCard(Card card)
    {
        var view = CardRenderer3D.Create(Node, card);
        view.SetHandContext();
        view.IsOutOfReach = IsAway;
        view.onCardClicked = clicked =>
        {
            if (!_staging && !IsMeantForPage(Pointer.LastPosition)) onCardClicked?.Invoke(clicked);
        };
        view.onCardDismissed = dismissed =>
        {
            if (!_staging) onCardDismissed?.Invoke(dismissed);
        };
        view.onCardClickedEarly = ChooseNext;
        view.onCardClickedActive = TakeBack;
        _cardRenderers[card] = view;
        if (deck.Exists()) view.Node.Position2 = deck.Position2;
        _container.AddCard(view, -1);
    }

    /// <summary>A click on the card in play undoes it once it aims. Until then, it belongs to the click that chose it.</summary>
    private static void TakeBack(Card card)
    {
        if (GameController.instance is not { CanCancelCard: true } game) return;
        Logging.Lifecycle($"Clicked on an active card {card.name}");
        game.CancelActiveCard();
    }

    public void StartStaging()
    {
        DeactivateCardFocus();
        _container.RefreshLayout();
        _staging = true;
        (_clickIsOver, _chosenAt) = (false, Pointer.LastPosition);
    }

    public void EndStaging()
    {
        _staging = _isThrown = false;
        _stagedCardIndex = -1;
        _container.OrNull()?.RefreshLayout();
    }

    public async Task StageCard(Card card)
    {
        if (GetCardRenderer(card) is not { } view) return;
        _stagedCardIndex = _container.GetIndexOf(view);
        view.Node.SetParent(stagePoint ?? Node.Parent);
        view.Lift(0, 0);
        view.ShowAsActive();
        _container.RefreshLayout();
        var casting = MobileCardCasting.For(view);
        Tween.CancelAll(view.Node);
        if (casting.KeepReleasePose)
        {
            view.LieAbove(true);
            await casting.ReleaseLift();
            return;
        }
        view.Order = StagedOrder;
        casting.PrepareRelease(keepPose: false);
        await Wait.For(view.Node.MoveLocalTo(Vector3.Zero, 0.2f, Ease.OutCubic), Lifetime);
    }

    public Task UnstageCard(Card card)
    {
        if (GetCardRenderer(card) is not { } view) return Task.CompletedTask;
        view.Get<MobileCardCasting>()?.ReturnToHand();
        view.LieAbove(false);
        _container.AddCard(view, _stagedCardIndex);
        return Task.CompletedTask;
    }

    /// <summary>Throws the card at its target. <paramref name="onImpact"/> is called when it strikes; the task ends with the burst.</summary>
    public Task CastCard(Card card, BoardPosition? target, Action onImpact)
    {
        _isThrown = true;
        var view = GetCardRenderer(card) is { } found && found.Node.ActiveInTree ? found : null;
        if (view != null && !CardTypes.Shoots(card.type)) return MobileCardCasting.For(view).Cast(target, Strike);
        if (view != null) MobileCardCasting.For(view).CommitShot();
        Strike();
        return Task.CompletedTask;

        void Strike()
        {
            _clickIsOver = true;
            onImpact();
        }
    }

    /// <param name="cast">Whether it flies to its target, unless it has done so already; otherwise it dissolves.</param>
    public async Task RemoveCard(Card card, BoardPosition? castTarget, bool cast)
    {
        if (!_cardRenderers.TryGetValue(card, out var view)) return;
        if (view.Exists() && view.Node.ActiveInTree)
        {
            if (!view.IsBeingCast)
            {
                if (!cast || CardTypes.Shoots(card.type)) await view.Dissolve();
                else await MobileCardCasting.For(view).Cast(castTarget, null);
            }
        }
        if (view.Exists()) Discard(view);
        _cardRenderers.Remove(card);
        _container.OrNull()?.RefreshLayout();
    }

    /// <summary>Out of the row at once, so that the others close up.</summary>
    private static void Discard(CardRenderer3D view)
    {
        view.Node.SetParent(null);
        view.Node.Active = false;
        view.Node.Destroy();
    }

    public void Clear(bool keepStaging)
    {
        // A pad that is among the cards has no cursor, and without them no way out.
        DeactivateCardFocus();
        foreach (var view in _cardRenderers.Values)
        {
            if (view.Exists()) Discard(view);
        }
        _cardRenderers.Clear();
        if (!keepStaging) EndStaging();
    }

    public void EnterCardFrom(Card card, Vector2 worldPosition)
    {
        if (GetCardRenderer(card) is not { } view) return;
        Tween.CancelAll(view.Node);
        view.Node.Position2 = worldPosition;
        _container.ReturnHeldCard(view);
    }

    /// <summary>On a phone, a card that was let go over the table comes down to the stage before it takes its aim.</summary>
    public async Task AwaitMobileCardTarget(bool square)
    {
        if (!MobilePlatform.Active) return;
        foreach (var view in _cardRenderers.Values.ToList())
        {
            if (view.Exists() && view.Get<MobileCardCasting>() is { } casting) await casting.AwaitTarget(this, square);
        }
    }

    /// <summary>How clearly the rest of the hand is seen, while a card waits for its target.</summary>
    public void ShowOthers(CardRenderer3D chosen, float opacity)
    {
        foreach (var view in _cardRenderers.Values)
        {
            if (view != chosen && view.Exists() && !view.IsBeingCast) view.SetOpacity(opacity);
        }
    }
}
