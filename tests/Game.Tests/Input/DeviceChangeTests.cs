using System.Numerics;
using Engine;
using Game.Cards;
using Game.Tutorial;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>A battle by pad, and somebody who changes from one device to another in the middle of something.</summary>
public sealed class DeviceChangeTests : IDisposable
{
    private static readonly BoardPosition From = new(4, 1), To = new(4, 3);

    private readonly Battle _battle = new("4k3/8/8/8/8/8/4P3/4K3", "", Card.Of(CardType.Wall), Card.Of(CardType.Ghost));

    public void Dispose() => _battle.Dispose();

    private Vector2 Pixel(BoardPosition cell) => Camera.Main!.WorldToScreen(_battle.Game.boardRenderer.GetCellCenter(cell));

    private void Wait(double seconds) => _battle.Host.StepUntil(() => false, seconds);

    private void Do(Action happens)
    {
        happens();
        Wait(0.1);
    }

    private void Hold(PadButton button) => Do(() => Input.Inject(new InputEvent(InputKind.PadDown) { PadButton = button }));

    private void Push(PadButton button)
    {
        Hold(button);
        Do(() => Input.Inject(new InputEvent(InputKind.PadUp) { PadButton = button }));
    }

    private void GoTo(BoardPosition cell)
    {
        Do(() => Input.InjectPad(PadButton.LeftStick));
        var board = _battle.Game.boardRenderer;
        for (var steps = 0; steps < 20 && board.GetBoardPosition(VirtualCursorManager.Instance!.GetCursorWorldPosition()) is var at && at != cell; steps++)
        {
            Push(at.y > cell.y ? PadButton.Down : at.y < cell.y ? PadButton.Up : at.x < cell.x ? PadButton.Right : PadButton.Left);
        }
    }

    private bool PawnMoved()
    {
        Wait(0.5);
        return _battle.State.figures.Exists(figure => figure is { type: FigureType.Pawn } && figure.position == To);
    }

    private static bool TellsOfACard => Scenes.FindAll<Tooltip>().Count > 0;

    [Fact]
    public void A_pad_that_is_bumped_takes_no_piece_out_of_the_mouses_hand()
    {
        Do(() => Input.InjectMove(Pixel(From)));
        Do(() => Input.InjectDown(Pixel(From)));
        Do(() => Input.InjectMove(Pixel(new BoardPosition(4, 2))));
        Do(() => Input.InjectPad(PadButton.West));
        Assert.False(Inputs.IsGamepadMode());
        Do(() => Input.InjectMove(Pixel(To)));
        Do(() => Input.InjectUp(Pixel(To)));
        Assert.True(PawnMoved());
    }

    [Fact]
    public void A_piece_that_the_pad_still_carries_goes_back_when_the_mouse_takes_over()
    {
        GoTo(From);
        Hold(PadButton.South);
        Assert.True(_battle.Game.HoldsPiece);
        for (var cell = 0; cell < 2; cell++) Push(PadButton.Up);
        Wait(0.4);
        // A sleeve touches the mouse.
        foreach (var x in (float[])[300, 340]) Do(() => Input.InjectMove(new Vector2(x)));
        Assert.True(Inputs.IsGamepadMode() && _battle.Game.HoldsPiece);
        Do(() => Input.InjectClick(new Vector2(20, 400)));
        Assert.False(Inputs.IsGamepadMode() || _battle.Game.HoldsPiece);
        Assert.False(PawnMoved());
    }

    [Fact]
    public void The_button_that_a_present_names_closes_it_and_takes_up_no_piece()
    {
        GoTo(From);
        _battle.Game.OnPresentPickedUp(PresentType.Drone).Forget();
        Wait(2);
        var present = _battle.Game.celebrationPopup!;
        Assert.True(present.IsVisible);
        Push(PadButton.South);
        Wait(1);
        Assert.False(present.IsVisible || _battle.Game.HoldsPiece);
        Push(PadButton.South);
        Assert.True(_battle.Game.HoldsPiece);
    }

    [Fact]
    public void A_pads_cursor_reads_how_long_a_card_still_works()
    {
        _battle.Game.activeEffectsManager!.RegisterEffect("investment", Card.investment, 3);
        GoTo(new BoardPosition(7, 6));
        Vector2 Way() => Scenes.Find<CardPillRenderer>()!.Node.Position2 - VirtualCursorManager.Instance!.GetCursorWorldPosition();
        Hold(PadButton.Right);
        Assert.True(_battle.Host.StepUntil(() => Way().X <= 0, 2));
        Input.Inject(new InputEvent(InputKind.PadUp) { PadButton = PadButton.Right });
        Hold(PadButton.Up);
        Assert.True(_battle.Host.StepUntil(() => Way().Y <= 0, 2));
        Do(() => Input.Inject(new InputEvent(InputKind.PadUp) { PadButton = PadButton.Up }));
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.EndsWith(Localization.GetString("turns_left_prefix") + 3, StringComparison.Ordinal));
    }

    [Fact]
    public void A_pad_goes_through_the_cards_in_their_order_while_they_come_and_go()
    {
        static CardType? Chosen() => (FocusManager.Instance!.GetActiveContext()?.GetFocusedElement() as CardRenderer3D)?.card.type;
        void Lose(Card card) => _battle.Run(_battle.Game.DiscardCard(card));
        void Gain(CardType type) => Do(() => _battle.Game.AddCardToHand(Card.Of(type)).Forget());
        Lose(_battle.State.hand[0]);
        Gain(CardType.Party);
        Push(PadButton.North);
        Assert.Equal(CardType.Ghost, Chosen());
        Gain(CardType.Armor);
        foreach (var next in (CardType[])[CardType.Party, CardType.Armor])
        {
            Push(PadButton.Right);
            Assert.Equal(next, Chosen());
        }
        Lose(_battle.State.hand[2]);
        Assert.Equal(CardType.Party, Chosen());
        Assert.True(TellsOfACard);
        foreach (var card in _battle.State.hand.ToList()) Lose(card);
        Wait(0.1);
        Assert.True(VirtualCursorManager.Instance!.IsActive);
    }

    [Fact]
    public void A_second_press_on_an_explanation_that_closes_plays_no_card()
    {
        Push(PadButton.North);
        _battle.Game.tutorialController!.Explain(TutorialType.Presents);
        Wait(0.6);
        for (var press = 0; press < 2; press++) Push(PadButton.South);
        Assert.False(_battle.Game.CardInPlay);
        Wait(0.4);
        Push(PadButton.South);
        Assert.True(_battle.Game.CardInPlay);
    }

    [Fact]
    public void A_card_can_be_called_back_until_it_is_thrown()
    {
        bool IsOffered() => _battle.Game.handRenderer.cancelGlyph!.Get<SpriteDrawing>()!.Enabled;
        Push(PadButton.North);
        Push(PadButton.South);
        Wait(0.5);
        Assert.True(IsOffered());
        GoTo(To);
        Push(PadButton.South);
        Assert.Equal((true, false), (_battle.Game.CardInPlay, IsOffered()));
    }

    [Fact]
    public void A_card_raised_by_one_device_comes_down_when_another_takes_over()
    {
        var card = Scenes.FindAll<CardRenderer3D>().Find(view => view.card?.type == CardType.Ghost)!;
        var place = Camera.Main!.WorldToScreen(card.Node.Position2);
        Do(() => Input.InjectMove(new Vector2(640, 200)));
        Do(() => Input.InjectPad(PadButton.North));
        Assert.True(TellsOfACard);
        Wait(0.4);
        Do(() => Input.InjectMove(new Vector2(640, 20)));
        Assert.False(TellsOfACard);
        Do(() => Input.InjectMove(place));
        Assert.True(TellsOfACard);
        Do(() => Input.InjectPad(PadButton.LeftStick));
        Assert.False(TellsOfACard);
        Wait(0.4);
        Do(() => Input.InjectMove(place + new Vector2(8, 0)));
        // A mouse is told no button of the pad.
        Assert.Null(Assert.Single(Scenes.FindAll<Tooltip>()).Node.Find("Panel/Play"));
        Do(() => Input.Inject(new InputEvent(InputKind.PointerLeave)));
        Assert.False(TellsOfACard);
    }

    [Fact]
    public void Two_quick_presses_on_a_card_ask_for_its_target()
    {
        GoTo(To);
        Push(PadButton.North);
        foreach (var isAsked in (bool[])[true, false])
        {
            for (var press = 0; press < 2; press++) Push(PadButton.South);
            Wait(0.3);
            Assert.Equal(isAsked, _battle.Game.CanCancelCard);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pad_that_was_among_the_cards_as_a_battle_ended_plays_the_next_one(bool isLeft)
    {
        Push(PadButton.Up);
        Push(PadButton.North);
        Assert.False(VirtualCursorManager.Instance!.IsActive);
        if (isLeft)
        {
            Scenes.Load(MainMenuScene.Name);
            Wait(0.5);
            Scenes.Load(GameScene.Name);
            Wait(0.5);
        }
        else
        {
            _battle.Game.PlayerResign();
            Assert.True(_battle.Host.StepUntil(() => _battle.Result != null, 5));
            _ = _battle.Game.RunGameCancellable(1, presentsEnabled: false);
        }
        Assert.True(_battle.Host.StepUntil(() => _battle.Game.IsRunningGame() && !Interactions.uxLocked, 20));
        Wait(0.5);
        Assert.True(VirtualCursorManager.Instance.IsActive);
        Assert.Empty(_battle.Errors);
    }

    [Fact]
    public void An_explanation_that_comes_between_a_pad_and_its_move_stays_to_be_read()
    {
        GoTo(From);
        _battle.Game.tutorialController!.Explain(TutorialType.Winning);
        foreach (var isRead in (bool[])[false, true])
        {
            Push(PadButton.South);
            Wait(0.4);
            Assert.Equal(isRead, Scenes.Find<TutorialWindow>() == null);
            Assert.False(_battle.Game.HoldsPiece);
        }
    }

    [Fact]
    public void A_card_names_its_button_when_no_explanation_takes_it()
    {
        static bool IsNamed() => Assert.Single(Scenes.FindAll<Tooltip>()).Node.Find("Panel/Play") != null;
        Push(PadButton.North);
        Assert.True(IsNamed());
        _battle.Game.tutorialController!.Explain(TutorialType.Winning);
        Wait(0.6);
        Assert.False(IsNamed());
        Push(PadButton.South);
        Wait(0.4);
        Assert.True(IsNamed());
    }

    [Fact]
    public void A_card_names_its_button_only_to_whoever_may_play_it()
    {
        static (int Parts, float Height) Told()
        {
            var plate = Assert.Single(Scenes.FindAll<Tooltip>()).Panel;
            return (plate.Node.Find("Play")!.Children.Count(part => part.Get<Graphic>() is { Enabled: true }), plate.Height);
        }

        Push(PadButton.North);
        var (parts, height) = Told();
        Assert.Equal(2, parts);
        _battle.State.isWhiteTurn = false;
        Wait(0.1);
        Assert.Equal((0, height), Told());
        // Nor does it flash up on the next card.
        Input.InjectPad(PadButton.Right);
        _battle.Host.Step();
        Assert.Equal(0, Told().Parts);
    }

    [Fact]
    public void Two_taps_on_a_desktops_screen_move_a_piece()
    {
        Do(() => Input.InjectTap(Pixel(From)));
        Assert.True(_battle.Game.HoldsPiece);
        Do(() => Input.InjectTap(Pixel(To)));
        Assert.True(PawnMoved());
        Assert.Null(Pointer.Over);
    }

    [Fact]
    public void The_signs_are_those_of_the_pad_that_was_used_last()
    {
        foreach (var (device, family, sign) in new[] { (1, PadFamily.PlayStation, "psTriangle"), (2, PadFamily.Xbox, "xboxY"), (1, PadFamily.PlayStation, "psTriangle") })
        {
            Do(() => Input.Inject(new InputEvent(InputKind.PadAdded) { Device = device, PadFamily = family }));
            Do(() => Input.Inject(new InputEvent(InputKind.PadDown) { Device = device, PadButton = PadButton.LeftStick }));
            Assert.EndsWith(sign, _battle.Game.handRenderer.controllerGlyph!.Get<SpriteDrawing>()!.Sprite!.Texture.Name);
        }
    }
}
