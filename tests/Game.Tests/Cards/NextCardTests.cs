using System.Numerics;
using Engine;
using Game.Cards;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>A hand that is quicker than the show of the last card.</summary>
public sealed class NextCardTests : IDisposable
{
    private readonly Battle _battle = new("r3k2r/8/8/8/8/8/4P3/R3K2R", "", Card.Of(CardType.Memory), Card.Of(CardType.Ghost));

    public NextCardTests()
    {
        _battle.Game.tutorialController!.Clear();
        _battle.State.actionPoints = 7;
        _battle.Game.RenderState(false);
        Wait(1);
    }

    public void Dispose() => _battle.Dispose();

    private void Wait(double seconds) => _battle.Host.StepUntil(() => false, seconds);

    private Vector2 Place(CardType type) =>
        Camera.Main!.WorldToScreen(_battle.Game.handRenderer.GetCardRenderer(_battle.State.hand.Find(card => card.type == type)!)!.Node.Position2);

    private void Click(CardType type) => Press(Place(type), byFinger: false);

    /// <summary>With the mouse, or on a computer's touch screen.</summary>
    private static void Press(Vector2 place, bool byFinger)
    {
        if (byFinger) Input.InjectTap(place);
        else Input.InjectClick(place);
    }

    [Theory]
    [InlineData(0.15, false, false, false)] // A double click: the others have slid under the pointer.
    [InlineData(0.4, false, false, false)]
    [InlineData(0.4, true, false, true)]
    [InlineData(1.2, false, false, true)]
    [InlineData(0.3, false, true, false)]
    [InlineData(0.4, true, true, true)]
    public void A_card_clicked_while_the_last_one_is_still_shown_is_played_after_it(double seconds, bool pointsElsewhere, bool byFinger, bool counts)
    {
        var place = Place(CardType.Memory);
        Press(place, byFinger);
        if (pointsElsewhere) Press(Vector2.Zero, byFinger);
        Wait(seconds);
        Assert.True(_battle.Game.CardInPlay);
        Press(place, byFinger);
        Wait(2);
        Assert.DoesNotContain(_battle.State.hand, card => card.type == CardType.Memory);
        Assert.Equal(counts, _battle.Game.CanCancelCard);
        Assert.Empty(_battle.Errors);
    }

    [Fact]
    public void A_double_tap_on_a_card_that_has_to_wait_plays_only_that_one()
    {
        _battle.State.hand.Add(Card.Of(CardType.Combo));
        _battle.Game.RenderState(false);
        Wait(0.5);
        Press(Place(CardType.Combo), byFinger: true);
        Wait(1.4);
        var place = Place(CardType.Memory);
        Press(place, byFinger: true);
        Wait(0.1);
        Assert.True(_battle.Game.handRenderer.HasNext);
        Wait(0.4);
        Input.InjectTouch(TouchPhase.Began, place);
        Wait(0.05);
        Input.InjectTouch(TouchPhase.Ended, place);
        Wait(5);
        Assert.Equal((CardType.Ghost, false), (Assert.Single(_battle.State.hand).type, _battle.Game.CardInPlay));
    }

    [Fact]
    public void The_game_can_be_closed_while_a_card_waits()
    {
        Click(CardType.Memory);
        Wait(1.2);
        Click(CardType.Ghost);
        Wait(0.1);
        Assert.True(_battle.Game.handRenderer.HasNext);
        _battle.Host.Dispose();
    }

    [Fact]
    public void A_card_that_slides_under_the_pointer_is_explained_when_the_table_is_free()
    {
        Click(CardType.Memory);
        Wait(0.5);
        var next = Pointer.Over!.GetInParents<CardRenderer3D>()!;
        Assert.False(TooltipManager.instance!.IsShowingFor(next.Node));
        _battle.Host.StepUntil(() => !_battle.Game.CardInPlay, 5);
        Wait(0.1);
        Assert.True(TooltipManager.instance.IsShowingFor(next.Node));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Until_then_it_can_be_taken_back(bool byKey)
    {
        Click(CardType.Memory);
        Wait(1.2);
        Click(CardType.Ghost);
        Wait(0.1);
        Assert.True(_battle.Game.handRenderer.HasNext);
        if (byKey) Input.InjectKey(Key.Escape);
        else Input.Inject(new InputEvent(InputKind.PointerDown) { Button = PointerButton.Right });
        Wait(2);
        Assert.Equal((false, false), (_battle.Game.CardInPlay, _battle.Game.MenuOpen));
    }

    [Fact]
    public void None_waits_behind_a_card_that_ends_the_turn()
    {
        _battle.State.hand.Add(Card.Of(CardType.ICBM));
        _battle.Game.RenderState(false);
        Wait(0.5);
        Click(CardType.ICBM);
        Wait(0.5);
        _battle.Game.OnFigureClicked(_battle.Game.OfferedFigures![0]);
        Wait(1);
        Click(CardType.Ghost);
        Wait(0.1);
        Assert.Equal((true, false), (_battle.Game.CardInPlay, _battle.Game.handRenderer.HasNext));
    }

    [Fact]
    public void None_waits_behind_a_card_that_can_still_be_taken_back()
    {
        Click(CardType.Ghost);
        Input.InjectMove(Vector2.Zero);
        foreach (var seconds in (double[])[0.1, 1])
        {
            Wait(seconds);
            Click(CardType.Memory);
        }
        Wait(0.1);
        Assert.Equal((true, false), (_battle.Game.CanCancelCard, _battle.Game.handRenderer.HasNext));
        Input.InjectKey(Key.Escape);
        Wait(2);
        Assert.Equal((2, false), (_battle.State.hand.Count, _battle.Game.CardInPlay));
    }

    [Fact]
    public void Whose_time_runs_out_meanwhile_plays_it_no_more()
    {
        Click(CardType.Memory);
        Wait(1.2);
        Click(CardType.Ghost);
        Wait(0.1);
        Assert.True(_battle.Game.handRenderer.HasNext);
        _battle.Run(_battle.Game.HotseatTimeUp());
        Wait(2);
        Assert.Equal((2, false), (_battle.State.fullMoveNumber, _battle.Game.CardInPlay));
    }
}
