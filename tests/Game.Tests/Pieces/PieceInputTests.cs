using System.Numerics;
using Engine;
using Game.Cards;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>The player's hand on the pieces of a real battle.</summary>
public sealed class PieceInputTests : IDisposable
{
    private readonly Battle _battle = new("4k3/8/8/8/8/8/4P3/R3K3", "", Card.Of(CardType.Armor));

    public PieceInputTests() => _battle.Game.tutorialController!.Clear();

    public void Dispose() => _battle.Dispose();

    private Figure Rook => _battle.State.figures.Find(figure => figure.type == FigureType.Rook)!;

    private FigureRenderer View => _battle.Game.GetFigureRenderer(Rook)!;

    private Vector2 Pixel(int x, int y) => Camera.Main!.WorldToScreen(_battle.Game.GetBoardRenderer().GetCellCenter(x, y));

    private void Step(double seconds)
    {
        for (var until = Clocks.Game.Seconds + seconds; Clocks.Game.Seconds < until;) _battle.Host.Step();
    }

    private void Press(Vector2 pixel, InputKind kind, PointerButton button = PointerButton.Left) =>
        Input.Inject(new InputEvent(kind) { Point = pixel, Button = button });

    [Fact]
    public void A_click_picks_a_piece_up_and_the_next_one_sets_it_down()
    {
        Input.InjectClick(Pixel(0, 0));
        Step(0.4);
        Assert.NotEmpty(_battle.Game.GetBoardRenderer().GetAllSpots());
        Assert.InRange(View.Node.Position2.Y, -3.49f, -3.3f);

        Input.InjectClick(Pixel(0, 4));
        Step(0.6);
        Assert.Equal(new BoardPosition(0, 4), Rook.position);
        Assert.Equal(_battle.Game.GetBoardRenderer().GetCellCenter(0, 4), View.Node.Position2);
        // Nothing is held any more, so there is nothing that a later cancel could call off.
        Assert.False(View.OnFocusCancel());
    }

    [Fact]
    public void A_click_on_the_interface_over_the_board_plays_no_move()
    {
        Input.InjectClick(Pixel(0, 0));
        Step(0.4);
        var cover = Widgets.AddCanvas("Cover", 500).Node;
        cover.AddImage("Sheet");
        _battle.Host.Step();
        Input.InjectClick(Pixel(0, 4));
        Step(0.6);
        Assert.Equal(new BoardPosition(0, 0), Rook.position);

        cover.Destroy();
        _battle.Host.Step();
        Input.InjectClick(Pixel(0, 4));
        Step(0.6);
        Assert.Equal(new BoardPosition(0, 4), Rook.position);
    }

    [Fact]
    public void A_cards_click_box_is_whole_again_however_the_pointer_left()
    {
        var view = CardRenderer3D.Create(null, Card.armor);
        var box = view.Get<BoxArea>()!;
        for (var cast = 0; cast < 2; cast++)
        {
            view.OnPointerEnter(null!);
            Assert.Equal(CardRenderer3D.CardSize + Vector2.UnitY, box.Size);
            if (cast == 0) view.ShowAsActive();
            else view.Node.Active = false;
            view.OnPointerExit(null!);
            view.OnPointerExit(null!);
            Assert.Equal(CardRenderer3D.CardSize, box.Size);
        }
    }

    [Fact]
    public void A_dragged_piece_follows_in_the_same_frame_and_goes_back_from_an_illegal_cell()
    {
        Press(Pixel(0, 0), InputKind.PointerDown);
        Step(0.25);
        Press(Pixel(3, 3) + new Vector2(6, 0), InputKind.PointerMove);
        _battle.Host.Step();
        // It hangs a little above the hand.
        Assert.InRange(Vector2.Distance(View.Node.Position2, new Vector2(-0.5f, -0.35f)), 0, 0.1f);

        Press(Pixel(3, 3), InputKind.PointerUp);
        Step(0.5);
        Assert.Equal((new BoardPosition(0, 0), new Vector2(-3.5f)), (Rook.position, View.Node.Position2));
        Assert.Empty(_battle.Game.GetBoardRenderer().GetAllSpots());
    }

    [Fact]
    public void A_pressed_piece_is_seen_to_rise_in_the_next_frames()
    {
        Press(Pixel(0, 0), InputKind.PointerDown);
        _battle.Host.Step();
        _battle.Host.Step();
        Assert.True(View.Node.Position2.Y > -3.45f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void An_ordinary_click_picks_up_however_fast_the_pieces_move(float speed)
    {
        Clocks.Game.Scale = speed;
        try
        {
            Press(Pixel(0, 0), InputKind.PointerDown);
            for (var until = Clocks.Unscaled.Seconds + 0.15; Clocks.Unscaled.Seconds < until;) _battle.Host.Step();
            Press(Pixel(0, 0), InputKind.PointerUp);
            _battle.Host.Step();
            Assert.True(_battle.Game.Holds(Rook));
        }
        finally
        {
            Clocks.Game.Scale = 1;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_calm_click_picks_up_and_only_what_was_carried_away_is_put_back(bool carriedAway)
    {
        Press(Pixel(0, 0), InputKind.PointerDown);
        Step(0.3);
        if (carriedAway) Press(Pixel(0, 2), InputKind.PointerMove);
        Step(0.3);
        Press(Pixel(0, 0), InputKind.PointerMove);
        Press(Pixel(0, 0), InputKind.PointerUp);
        Step(0.3);
        Assert.Equal(!carriedAway, _battle.Game.Holds(Rook));
        Assert.Equal(new BoardPosition(0, 0), Rook.position);
    }

    public enum Interruption
    {
        RightButton,
        Escape,
        LostWindow,
        Menu,
        Card,
        CardTakenBack,
        Turn,
    }

    public static IEnumerable<object[]> Interruptions =>
        from interruption in Enum.GetValues<Interruption>() from dragged in (bool[])[false, true] select new object[] { interruption, dragged };

    /// <summary>Whatever comes between picking up and setting down empties the hand: the release, or the next click, moves nothing.</summary>
    [Theory]
    [MemberData(nameof(Interruptions))]
    public void An_interrupted_hand_moves_nothing(Interruption interruption, bool dragged)
    {
        if (dragged)
        {
            Press(Pixel(0, 0), InputKind.PointerDown);
            Step(0.25);
            Press(Pixel(0, 4), InputKind.PointerMove);
        }
        else
        {
            Input.InjectClick(Pixel(0, 0));
        }
        Step(0.1);
        Assert.True(_battle.Game.Holds(Rook));

        Interrupt(interruption, dragged ? Pixel(0, 4) : Pixel(0, 0));
        _battle.Host.Step();
        Assert.False(_battle.Game.Holds(Rook));
        Assert.Equal(interruption == Interruption.Menu, _battle.Game.MenuOpen);
        if (dragged) Press(Pixel(0, 4), InputKind.PointerUp);
        Step(0.5);
        _battle.Game.menu!.Resume();
        _battle.Host.Step();
        if (!dragged) Input.InjectClick(Pixel(0, 4));
        Step(1);
        Assert.Equal(new BoardPosition(0, 0), Rook.position);
        // What can be chosen for a card bobs a little.
        Assert.InRange(Vector2.Distance(new Vector2(-3.5f), View.Node.Position2), 0, 0.04f);
        if (interruption != Interruption.Turn) Assert.Equal((true, 1), (_battle.State.isWhiteTurn, _battle.State.fullMoveNumber));
        Assert.Empty(_battle.Errors);
    }

    [Fact]
    public void The_right_button_takes_back_a_card_that_waits_for_its_target()
    {
        var card = Assert.Single(_battle.State.hand);
        var play = _battle.Game.OnCardSelectedCancellable(card);
        Step(0.4);
        Assert.True(_battle.Game.CanCancelCard);
        Interrupt(Interruption.RightButton, Pixel(0, 0));
        _battle.Run(play);
        Assert.Equal((card, 2), (Assert.Single(_battle.State.hand), _battle.State.actionPoints));
    }

    [Fact]
    public void A_simulated_cancel_leaves_the_page_in_front_or_the_card_in_play_and_otherwise_does_nothing()
    {
        _battle.Game.menu!.ShowDeck();
        Step(0.1);
        InputSimulator.Press("Cancel");
        Step(0.1);
        Assert.Equal((false, false), (Scenes.Find<DeckView>().Exists(), _battle.Game.MenuOpen));

        InputSimulator.Press("Cancel");
        Step(0.4);
        Assert.False(_battle.Game.MenuOpen);
        var card = Assert.Single(_battle.State.hand);
        var play = _battle.Game.OnCardSelectedCancellable(card);
        Step(0.4);
        Assert.True(_battle.Game.CanCancelCard);
        InputSimulator.Press("Cancel", 0.5f);
        _battle.Run(play);
        Assert.Equal((card, 2), (Assert.Single(_battle.State.hand), _battle.State.actionPoints));
    }

    private void Interrupt(Interruption interruption, Vector2 pointer)
    {
        switch (interruption)
        {
            case Interruption.RightButton:
                Press(pointer, InputKind.PointerDown, PointerButton.Right);
                Press(pointer, InputKind.PointerUp, PointerButton.Right);
                break;
            case Interruption.Escape:
                Input.InjectKey(Key.Escape);
                break;
            case Interruption.LostWindow:
                Input.Inject(new InputEvent(InputKind.FocusLost));
                break;
            case Interruption.Menu:
                _battle.Game.OpenMenu();
                break;
            case Interruption.Turn:
                _battle.Game.PassTurn();
                break;
            default:
                var card = _battle.State.hand[0];
                _battle.Game.OnCardSelectedCancellable(card).Forget();
                if (interruption == Interruption.Card) break;
                Step(0.4);
                _battle.Game.CancelActiveCard();
                Step(0.4);
                break;
        }
    }
}
