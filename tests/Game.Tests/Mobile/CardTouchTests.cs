using System.Numerics;
using Engine;
using Game.Cards;
using Game.Mobile;
using Game.Tutorial;
using Game.UI;
using Xunit;

namespace Game.Tests;

public sealed class CardTouchTests : IDisposable
{
    private CardTable _table = null!;

    public CardTouchTests() => MobilePlatform.Preview = true;

    public void Dispose() => _table.Dispose();

    private Battle Battle => _table.Battle;

    private void Begin(string fen, string changes, params List<Card> hand)
    {
        var profile = new ProfileState { seenTutorials = [.. Enum.GetValues<TutorialType>()] };
        _table = new CardTable(profile, fen, changes, hand);
        new Node("Layout", Scenes.Persistent).Add<MobileSceneLayout>();
        Display.Resize(390, 844);
        Wait(1);
        _table.State.actionPoints = GameController.MAX_ACTION_POINTS - 1;
        _table.State.currentDeck.Add(Card.Of(CardType.Pony));
        _table.State.fullMoveNumber = 2;
        _table.Game.RenderState(false);
    }

    private void Wait(double seconds) => Battle.Host.StepUntil(() => false, limit: seconds);

    private Vector2 At(BoardPosition cell) => Camera.Main!.WorldToScreen(_table.Game.boardRenderer.GetCellCenter(cell));

    private Vector2 At(Card card) => Camera.Main!.WorldToScreen(View(card).Node.Position2);

    private CardRenderer3D View(Card card) => _table.Game.handRenderer.GetCardRenderer(card)!;

    private string Places(params Card[] cards) =>
        string.Join('\n', cards.Select(card => View(card).Node).Select(node => $"{node.Position2:0.00} {node.LocalScale:0.00} {node.LocalRotation:0.00}"));

    private void Touch(TouchPhase phase, Vector2 pixel, long finger = 0)
    {
        Input.InjectTouch(phase, pixel, finger);
        Battle.Host.Step();
    }

    public static TheoryData<CardType> Cards => [.. Enum.GetValues<CardType>().Where(type => !CardTypes.OnlyInAscension(type))];

    [Theory]
    [MemberData(nameof(Cards))]
    public void Every_card_is_played_by_taps(CardType type)
    {
        var card = Card.Of(type);
        Begin("r3k2r/pp4pp/2n5/3pp3/3PP3/2N5/PP4PP/R3K2R", "a7=Corrupted a7=Overtaking", card, Card.Of(CardType.Wall));
        // Nobody is recalled from home.
        _table.State.At("h2").position = BoardPosition.FromFen("h3");
        Input.InjectTap(At(card));
        Assert.True(Battle.Host.StepUntil(() =>
        {
            if (_table.Game.OfferedFigures is { Count: > 0 } figures) Input.InjectTap(At(figures[0].position));
            else if (_table.Game.OfferedCells is { Count: > 0 } cells) Input.InjectTap(At(cells[0]));
            return !_table.State.hand.Contains(card);
        }, limit: 20));
        Wait(1);
        Assert.Empty(Battle.Errors);
        Assert.False(Interactions.uxLocked);
    }

    [Fact]
    public void A_finger_that_rests_reads_and_one_that_throws_plays()
    {
        var wall = Card.Of(CardType.Wall);
        Begin("4k3/8/8/8/8/8/8/4K3", "", wall);
        var (home, from) = (View(wall).Node.Position2, At(wall));
        Touch(TouchPhase.Began, from);
        Wait(0.5);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.Contains(wall.description));
        Touch(TouchPhase.Ended, from);
        Wait(0.5);
        Assert.Null(Scenes.Find<MobileCardNote>());
        Assert.Equal(home, View(wall).Node.Position2);
        Assert.False(_table.Game.CardInPlay);

        Touch(TouchPhase.Began, from);
        Touch(TouchPhase.Moved, At(new BoardPosition(4, 4)));
        Touch(TouchPhase.Ended, At(new BoardPosition(4, 4)));
        Wait(1);
        bool IsMarked(int x, int y) => _table.Game.boardRenderer.GetAllSpots().Exists(spot => spot.position == new BoardPosition(x, y));
        Assert.True(IsMarked(2, 2) && !IsMarked(4, 0));
        // A wall cannot stand on a king; the choice goes on.
        Input.InjectTap(At(new BoardPosition(4, 0)));
        Wait(0.2);
        Input.InjectTap(At(new BoardPosition(2, 2)));
        Wait(3);
        Assert.Equal(FigureType.Wall, _table.Game.GetFigure(new BoardPosition(2, 2))?.type);
        Assert.Empty(_table.Game.boardRenderer.GetAllSpots());
        Assert.Empty(Battle.Errors);
    }

    [Theory]
    [InlineData(true, 0.3, true)]
    [InlineData(true, 1.5, false)]
    [InlineData(false, 0.1, true)]
    [InlineData(false, 1.5, false)]
    public void A_second_tap_takes_a_card_back_once_it_aims(bool phone, double seconds, bool stays)
    {
        MobilePlatform.Preview = phone;
        var wall = Card.Of(CardType.Wall);
        Begin("4k3/8/8/8/8/8/8/4K3", "", wall);
        Input.InjectTap(At(wall));
        Wait(seconds);
        Input.InjectTap(At(wall));
        Wait(1.5);
        Assert.Equal(stays, _table.Game.CardInPlay);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_aims_with_a_pad_strikes_where_its_cursor_is_or_where_a_finger_taps(bool taps)
    {
        var wall = Card.Of(CardType.Wall);
        Begin("4k3/8/8/8/8/8/8/4K3", "", wall);
        void Push(PadButton button)
        {
            Input.Inject(new InputEvent(InputKind.PadDown) { PadButton = button });
            Wait(0.1);
            Input.Inject(new InputEvent(InputKind.PadUp) { PadButton = button });
            Wait(0.1);
        }
        Push(PadButton.North);
        Push(PadButton.South);
        Wait(1);
        Push(PadButton.Up);
        var (cell, tapped) = (_table.Game.boardRenderer.GetBoardPosition(VirtualCursorManager.Instance!.GetCursorWorldPosition()), new BoardPosition(0, 4));
        if (taps) Input.InjectTap(At(tapped));
        else Push(PadButton.South);
        Wait(3);
        Assert.Equal(FigureType.Wall, _table.Game.GetFigure(taps ? tapped : cell)?.type);
    }

    /// <summary>It lies where the hand is.</summary>
    [Fact]
    public void An_explanation_makes_way_for_a_card_that_aims()
    {
        var wall = Card.Of(CardType.Wall);
        Begin("4k3/8/8/8/8/8/8/4K3", "", wall);
        _table.Game.tutorialController!.Explain(TutorialType.Presents);
        Wait(0.5);
        var window = Scenes.Find<TutorialWindow>()!;
        Assert.True(window.IsInFront);
        _table.Game.OnCardSelectedCancellable(wall).Forget();
        Wait(1);
        Assert.False(window.IsInFront);
        _table.Game.CancelActiveCard();
        Wait(1.5);
        Assert.True(window.IsInFront);
        Assert.Empty(Battle.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_closes_a_page_with_two_taps_plays_no_card_below_it(bool phone)
    {
        MobilePlatform.Preview = phone;
        var investment = Card.Of(CardType.Investment);
        Begin("4k3/8/8/8/8/8/8/4K3", "", investment);
        var page = Widgets.AddCanvas("Page", 100).Node;
        page.AddImage("Veil").Node.Add<Button>().Clicked += page.Destroy;
        Wait(0.1);
        void Tap()
        {
            Input.InjectTap(At(investment));
            Wait(0.3);
        }
        Tap();
        Tap();
        Wait(2);
        Assert.Equal([investment], _table.State.hand);
        Tap();
        Wait(3);
        Assert.Empty(_table.State.hand);
    }

    [Theory]
    [InlineData("a second finger", false)]
    [InlineData("a lost focus", false)]
    [InlineData("another window size", false)]
    [InlineData("a menu", false)]
    [InlineData("a drop on the hand", false)]
    [InlineData("a second finger", true)]
    [InlineData("a lost focus", true)]
    [InlineData("another window size", true)]
    [InlineData("a tap on the card", true)]
    [InlineData("the button in the corner", true)]
    public void A_card_that_is_interrupted_comes_back(string what, bool aiming)
    {
        var (wall, ghost) = (Card.Of(CardType.Wall), Card.Of(CardType.Ghost));
        Begin("4k3/8/8/8/8/8/8/4K3", "", wall, ghost);
        var (from, over) = (At(wall), At(new BoardPosition(3, 3)));
        var points = _table.State.actionPoints;
        var places = Places(wall, ghost);
        Touch(TouchPhase.Began, from);
        Touch(TouchPhase.Moved, over);
        if (aiming)
        {
            Touch(TouchPhase.Ended, over);
            Wait(1);
            Assert.NotNull(MobileCellTargeting.Current);
        }
        switch (what)
        {
            case "a second finger":
                if (aiming) Touch(TouchPhase.Began, At(new BoardPosition(1, 1)));
                Touch(TouchPhase.Began, At(new BoardPosition(5, 5)), finger: 1);
                break;
            case "a lost focus": Input.Inject(new InputEvent(InputKind.FocusLost)); break;
            case "another window size": Display.Resize(780, 1688); break;
            case "a menu": _table.Game.menu!.Show(); break;
            case "a drop on the hand": Touch(TouchPhase.Moved, from); break;
            case "a tap on the card": Input.InjectTap(At(wall)); break;
            case "the button in the corner": Input.InjectTap(Camera.Main!.WorldToScreen(Scenes.Find<MobileActionButton>()!.Node.Position2)); break;
        }
        Battle.Host.Step();
        Touch(TouchPhase.Ended, what == "a drop on the hand" ? from : over);
        Touch(TouchPhase.Ended, At(new BoardPosition(5, 5)), finger: 1);
        _table.Game.menu!.Resume();
        Wait(1.5);

        Assert.Equal([wall, ghost], _table.State.hand);
        Assert.Equal(points, _table.State.actionPoints);
        Assert.False(_table.Game.CardInPlay);
        Assert.False(_table.Game.MenuOpen);
        Assert.Equal(places, Places(wall, ghost));

        // And it can be played.
        Input.InjectTap(At(wall));
        Wait(1);
        Input.InjectTap(At(new BoardPosition(2, 2)));
        Wait(3);
        Assert.Equal(FigureType.Wall, _table.Game.GetFigure(new BoardPosition(2, 2))?.type);
        Assert.Empty(Battle.Errors);
    }

    [Theory]
    [InlineData(CardType.Wall)]
    [InlineData(CardType.Poison)]
    public void A_card_that_is_called_off_before_it_aims_comes_back(CardType type)
    {
        var card = Card.Of(type);
        Begin("4k3/p7/8/8/8/8/P7/4K3", "", card);
        Input.InjectTap(At(card));
        Wait(0.1);
        Assert.True(_table.Game.CardInPlay);
        _table.Game.CancelActiveCard();
        Wait(1.5);
        Assert.False(_table.Game.CardInPlay);
        Assert.Equal([card], _table.State.hand);
        Assert.Empty(Battle.Errors);
    }

    [Fact]
    public void A_battle_is_won_by_touches_alone()
    {
        var wall = Card.Of(CardType.Wall);
        Begin("k7/7R/8/8/8/8/8/4K2R", "", wall);
        Input.InjectTap(At(wall));
        Wait(1);
        Input.InjectTap(At(BoardPosition.FromFen("e5")));
        Wait(3);
        Touch(TouchPhase.Began, At(BoardPosition.FromFen("h1")));
        Touch(TouchPhase.Moved, At(BoardPosition.FromFen("g3")));
        Touch(TouchPhase.Ended, At(BoardPosition.FromFen("g1")));
        Wait(3);
        Input.InjectTap(At(BoardPosition.FromFen("g1")));
        Wait(0.2);
        Input.InjectTap(At(BoardPosition.FromFen("g8")));
        Battle.Host.StepUntil(() => Battle.Result != null, limit: 10);
        Assert.Equal(GameResultStatus.Victory, Battle.Result?.status);
        Assert.Empty(Battle.Errors);
    }

    [Fact]
    public void A_cards_details_close_before_their_button_acts()
    {
        Begin("4k3/8/8/8/8/8/8/4K3", "");
        var (affordable, bought) = (false, 0);
        MobileCardInspector.Show(Card.Of(CardType.Wall));
        var details = MobileCardInspector.ShowAction(Card.Of(CardType.Ghost), "Buy", () => bought += Interactions.uxLocked ? 100 : 1, () => affordable);
        Wait(0.5);
        Assert.Single(Scenes.FindAll<MobileCardInspector>());
        var buy = details.Node.GetAllInChildren<Button>().First(button => button.Name == "Action").Rect;
        var place = buy.ToScreen(buy.Area.Center);
        Input.InjectTap(place);
        Wait(0.2);
        Assert.True(bought == 0 && Interactions.uxLocked);

        affordable = true;
        Wait(0.6);
        Input.InjectTap(place);
        Wait(0.2);
        Assert.Equal(1, bought);
        Assert.Null(MobileCardInspector.Current);
        Assert.Empty(Battle.Errors);
    }
}
