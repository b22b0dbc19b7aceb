using Engine;
using Game.Replay;

namespace Game;

/// <summary>A card from the click in the hand to its effect, or back into the hand.</summary>
public sealed partial class GameController
{
    /// <summary>Runs after a card was played; false ends its registration.</summary>
    public delegate Task<bool> OnPostCardPlayed(Card card, object? target);

    private sealed partial class Battle
    {
        public readonly List<OnPostCardPlayed> postCardPlayedHooks = [];
        public Card? activeCard;
    }

    private bool _cancelCardSelectionRequested;

    public async Task OnCardSelectedCancellable(Card card, BoardPosition? position = null, BoardPosition? secondPosition = null)
    {
        Logging.Lifecycle($"On Card Selected: {card.name}");
        OnCancelFigureDrag();
        if (!CanPlayCards || _battle.activeCard != null || !HasEnoughActionPoints(card))
        {
            RenderState(false);
            return;
        }

        var state = _gameState!;
        var battle = state.ascensionBattle;
        _battle.actions++;
        if (battle != null) battle.cardsPlayed++;
        var action = BeginReplayAction(ReplayActionKind.Card, null, card, position, secondPosition);
        _battle.activeCard = card;
        _cancelCardSelectionRequested = false;
        var selectedBefore = state.selectedFiguresThisTurn.ToList();
        handRenderer.StartStaging();

        var play = new CardPlay(this, card);
        var completed = false;
        try
        {
            await handRenderer.StageCard(card);
            var context = new CardHandler.Context
            {
                game = this,
                target = position,
                secondTarget = secondPosition,
                // Whoever was aimed at may have gone while the card rose.
                cancelInvalidTarget = true,
            };
            context.beforeEffect = cell => play.Cast(context, cell);
            Logging.Lifecycle($"Playing card - {card.name}");
            await card.handler!.HandleCardCancellable(context, card);
            await context.BeginEffect(null);
            play.Pay();
            RenderState(false);
            await play.Animation;
            Logging.Lifecycle($"Finished playing card - {card.name}");
            await handRenderer.RemoveCard(card, context.lastSelectedPosition ?? position, true);
            Logging.Info($"Removed card from hand after playing - {card.name}");
            state.hand.Remove(card);
            if (CardTypes.SingleUse(card.type)) RemoveOwnedSingleUseCard(card);
            tutorialController?.OnCardPlayed(card, state);
            await RunPostCardPlayedHooksCancellable(card);
            completed = true;
            BattleRules.OnCardPlayed(card);
            EndReplayAction(action);
            if (CardTypes.EndsTurn(card.type)) await LetOthersFall();
        }
        catch (UserInterruptedException)
        {
            DiscardReplayAction(action);
            state.selectedFiguresThisTurn.Clear();
            state.selectedFiguresThisTurn.AddRange(selectedBefore);
            if (play.HasStruck)
            {
                // Its view has burst; the hand shows the card anew.
                await play.Animation;
                await handRenderer.RemoveCard(card, null, false);
            }
            else
            {
                await handRenderer.UnstageCard(card);
            }
        }
        catch (Exception error) when (error is not OperationCanceledException || this.Exists())
        {
            Logging.Error(error);
            EndReplayAction(action);
            await handRenderer.RemoveCard(card, null, false);
            state.hand.Remove(card);
            await RunPostCardPlayedHooksCancellable(card);
        }
        finally
        {
            try { await play.Animation; }
            catch (Exception error) { Logging.Error(error); }
            boardRenderer.ClearAllSpots();
            handRenderer.EndStaging();
            if (_battle.activeCard == card) _battle.activeCard = null;
            _selectedFigure = null;
            _selectedFilter = null;
            _cancelCardSelectionRequested = false;
            _cellSelectionSignal.Clear();
            if (battle != null && !completed) battle.cardsPlayed = Math.Max(0, battle.cardsPlayed - 1);
            // Whoever leaves the game now has passed the turn all the same.
            if (battle != null && completed && CardTypes.EndsTurn(card.type)) battle.pendingPassTurn = true;
            EndAscensionAction();
        }

        RenderState(false);
        if (!completed || !StillIn(state)) return;
        if (!CardTypes.EndsTurn(card.type))
        {
            PassWhileFrozenIn();
            return;
        }
        if (CommanderToMove) _battle.commander!.Skip();
        else PassTurn();
    }

    /// <summary>The visible throw of one card: it pays when it strikes, once.</summary>
    private sealed class CardPlay(GameController game, Card card)
    {
        private bool _paid;

        public bool HasStruck { get; private set; }

        public Task Animation { get; private set; } = Task.CompletedTask;

        public void Pay()
        {
            if (_paid) return;
            _paid = true;
            game.PayActionPointCost(card);
        }

        public async Task Cast(CardHandler.Context play, BoardPosition? target)
        {
            var struck = new TaskCompletionSource<bool>();
            Animation = game.handRenderer.CastCard(card, target, () =>
            {
                var hits = play.StillFits;
                HasStruck = true;
                if (hits) Pay();
                struck.TrySetResult(hits);
            });
            if (await Task.WhenAny(struck.Task, Animation) == struck.Task)
            {
                if (!struck.Task.Result) throw new UserInterruptedException();
                return;
            }
            await Animation;
            // It came back without striking anything: the player thought better of it.
            if (!_paid) throw new UserInterruptedException();
        }
    }

    private bool PointsAreFree => Cheats.infiniteActionPoints && BattleRules.AllowsCheats;

    public bool HasEnoughActionPoints(Card card) => PointsAreFree || _gameState!.actionPoints >= card.actionPointCost;

    public void PayActionPointCost(Card card)
    {
        if (!PointsAreFree) _gameState!.actionPoints -= card.actionPointCost;
        RenderState(false);
    }

    public void GrantActionPoints(int amount)
    {
        _gameState!.actionPoints = Math.Clamp(_gameState.actionPoints + amount, 0, MAX_ACTION_POINTS);
        RenderState(false);
    }

    public void AddOnPostCardPlayedHook(OnPostCardPlayed hook) => _battle.postCardPlayedHooks.Add(hook);

    public async Task RunPostCardPlayedHooksCancellable(Card card)
    {
        await AscensionPostCardEffects(card);
        var finished = new List<OnPostCardPlayed>();
        foreach (var hook in _battle.postCardPlayedHooks.ToList())
        {
            Lifetime.ThrowIfCancellationRequested();
            if (!await hook(card, null)) finished.Add(hook);
        }
        foreach (var hook in finished) _battle.postCardPlayedHooks.Remove(hook);
    }

    public bool CanCancelCard => _battle.activeCard != null && !_cancelCardSelectionRequested && _mode != Mode.Normal;

    /// <summary>One is in play, and the turn goes on after it.</summary>
    public bool MayPlayAnotherCard => CanPlayCards && _battle.activeCard is { } card && !CardTypes.EndsTurn(card.type);

    /// <summary>Also before it asks for a target: then it will not ask.</summary>
    public void CancelActiveCard()
    {
        if (_battle.activeCard == null || _cancelCardSelectionRequested) return;
        _cancelCardSelectionRequested = true;
        _selectedFigure = null;
        CancelOpenCellTargeting();
        if (_mode is Mode.SelectingCell or Mode.SelectingMove) _cellSelectionSignal.Interrupt();
    }

    public bool CardInPlay => _mode != Mode.Normal || _battle.activeCard != null || IsDraggingCardByTouch;

    /// <summary>Chance may choose somebody in the fog, whom no flash gives away.</summary>
    public async Task PlayApplyEffectCancellable(Figure figure)
    {
        if (!IsVisible(figure.position)) return;
        var flash = ApplyFlash.Create(figureContainer, boardRenderer.GetCellCenter(figure.position));
        await Wait.For(flash, Lifetime);
        if (flash.Exists()) flash.Node.Destroy();
    }

    /// <summary>A film names its cards itself.</summary>
    public Task PlayCardInterjection(Card card) => IsReplaying ? Task.CompletedTask : CardInterjection.Create(Node).Play(card);
}
