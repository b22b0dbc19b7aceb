using System.Numerics;
using Engine;
using Game.Cards;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>What lies around the board and tells how the battle stands.</summary>
public sealed class TableTests
{
    [Fact]
    public void There_is_a_candle_for_each_point_of_this_turn_and_spent_ones_stay()
    {
        using var battle = new Battle("k7/8/8/8/8/8/8/R6K w - - 0 1");
        var counter = battle.Game.actionPointCounter!;
        (string Happens, int Points, int Candles)[] turn = [("begin", 2, 2), ("spend", 1, 2), ("spend", 0, 2), ("gain", 1, 2), ("gain", 7, 7), ("spend", 3, 7), ("begin", 2, 2), ("begin", 3, 3), ("begin", 3, 3)];
        foreach (var (happens, points, candles) in turn)
        {
            if (happens == "begin") counter.BeginTurn();
            counter.SetActionPoints(points).Forget();
            battle.Host.Step();
            Assert.Equal((happens, points, candles), (happens, points, counter.Node.GetAllInChildren<ActionPointIcon>().Count));
        }
    }

    [Fact]
    public void A_pill_keeps_its_explanation_while_the_pointer_rests_on_its_lower_edge()
    {
        using var battle = new Battle("k7/8/8/8/8/8/8/R6K w - - 0 1");
        var effects = battle.Game.activeEffectsManager!;
        effects.RegisterEffect("here", Card.Of(CardType.Investment), 2);
        for (var i = 0; i < 30; i++) battle.Host.Step();
        var pill = Scenes.Find<CardPillRenderer>()!;
        Input.InjectMove(Camera.Main!.WorldToScreen(new Vector2(pill.bounds.Center.X, pill.bounds.Y + 0.02f)));
        for (var i = 0; i < 60; i++)
        {
            battle.Host.Step();
            if (i > 1) Assert.True(TooltipManager.instance!.IsShowingFor(pill.Node), $"It was gone in frame {i}.");
        }
    }

    [Fact]
    public void No_explanation_hides_what_a_card_says()
    {
        using var battle = new Battle("k7/8/8/8/8/8/8/R6K w - - 0 1", "", Card.yassify, Card.link);
        var tutorials = battle.Game.tutorialController!;
        Assert.True(battle.Host.StepUntil(() => tutorials.HasExplanation, 5));
        battle.Host.StepUntil(() => false, limit: 1);
        foreach (var card in Scenes.FindAll<CardRenderer3D>())
        {
            card.OnFocusEnter();
            battle.Host.Step();
            Assert.False(Assert.Single(Scenes.FindAll<Tooltip>()).WorldArea.Overlaps(tutorials.Covered!.Value));
            card.OnFocusExit();
        }
    }
}
