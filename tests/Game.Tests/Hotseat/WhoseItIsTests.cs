using Engine;
using Game.Cards;
using Game.Hotseat;
using Game.Mobile;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>What the table shows and says in a match of two: it belongs to whoever sits there.</summary>
public class WhoseItIsTests
{
    [Fact]
    public void Pills_come_and_go_with_their_owner()
    {
        using var pair = new TwoPeople(HotseatMode.Versus);
        void Shows(params string[] cards)
        {
            for (var i = 0; i < 3; i++) pair.Visitor.Host.Step();
            Assert.Equal(cards, Scenes.FindAll<CardPillRenderer>().Select(pill => pill.Name).Order());
        }

        pair.Cast(CardType.Insurance, "a2");
        pair.Cast(CardType.Memory);
        Shows("Insurance", "Memory");
        pair.Play("e2e4");
        Shows();
        pair.Cast(CardType.Insurance, "b7");
        Shows("Insurance");
        pair.Play("e7e5");
        Shows("Insurance", "Memory");

        // What is paid out while its owner waits is gone when they are back.
        pair.Play("d2d4");
        pair.Game.RemoveFigureCancellable(pair.State.At("a2"), animated: false, shatter: false, replaced: false).Forget();
        pair.Play("d7d6");
        Shows("Memory");
    }

    [Fact]
    public void What_the_runaway_owns_is_out_of_sight_while_the_guards_are_commanded()
    {
        using var pair = new TwoPeople(HotseatMode.Escape);
        var (mana, points) = (pair.Game.manaCounter!, pair.Game.actionPointCounter!);
        void Expect(bool seen)
        {
            Assert.Equal((seen, seen, seen), (mana.Node.ActiveInTree, points.Node.ActiveInTree, Scenes.Find<CardPillRenderer>() != null));
            pair.Game.menu!.Show();
            Assert.Equal(seen, Scenes.FindAll<Button>().Exists(button => button.Name == "Deck"));
            pair.Game.menu.Resume();
            var rules = pair.Game.tutorialController!.TutorialsInLog().ConvertAll(rule => rule.Build().descriptionKey);
            Assert.Equal(seen ? "tutorial_winning_descent tutorial_losing_escape" : "tutorial_winning_guards tutorial_losing_guards", $"{rules[0]} {rules[1]}");
            Assert.Equal(seen, rules.Contains("tutorial_card_shop_escape"));
            Assert.Equal(seen, TellsOfItsPile(pair));
        }

        pair.Cast(CardType.Memory);
        Expect(seen: true);
        pair.Play("e2e4");
        Expect(seen: false);
        pair.State.actionPoints = 5;
        pair.Game.GrantMana(null, 7);
        pair.Play("b8c6");
        Expect(seen: true);
        Assert.Equal(pair.State.mana, mana.Shown);
    }

    /// <summary>Upright, a counter tells what was won or spent, and never the difference between two people or two turns.</summary>
    [Fact]
    public void A_change_of_turns_is_neither_gain_nor_loss()
    {
        using var pair = new TwoPeople(HotseatMode.Versus);
        MobilePlatform.Preview = true;
        string[] Told() => [.. new Component[] { pair.Game.manaCounter!, pair.Game.actionPointCounter! }
            .Select(counter => counter.Node.Find("Change")!.Get<WorldText>()!).Where(change => change.Enabled).Select(change => change.Text)];
        void Expect(params string[] changes)
        {
            Assert.Equal(changes, Told());
            pair.Visitor.WaitFor("The end of it", () => Told().Length == 0);
        }

        (pair.State.mana, pair.State.actionPoints, pair.Game.Versus!.waitingMana) = (20, 1, 6);
        pair.Game.RenderState(false);
        Expect("+20", "-1");
        pair.Play("e2e4");
        Expect();
        pair.Game.GrantMana(null, 3);
        Expect("+3");
        pair.Play("e7e5");
        Expect();
    }

    [Fact]
    public void Blacks_rocket_marks_whom_it_hits()
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "4k3/8/8/8/3PP3/3p4/8/K7");
        pair.Play("a1b1");
        (pair.State.actionPoints, pair.State.hand) = (GameController.MAX_ACTION_POINTS, [Card.Of(CardType.ICBM)]);
        pair.Game.OnCardSelectedCancellable(pair.State.hand[0], null, null).Forget();
        pair.Visitor.WaitFor("The choice", () => pair.Game.CardInPlay);
        pair.Game.OnFigureHover(pair.State.At("e4"));
        var spots = pair.Game.boardRenderer.GetAllSpots();
        Assert.Equal(["d4", "e4"], spots.Where(spot => spot.attacking).Select(spot => spot.position.ToFen()).Order());
        Assert.Equal(["d3"], spots.Where(spot => spot.selfHarming).Select(spot => spot.position.ToFen()));
        pair.Game.CancelActiveCard();
    }

    [Fact]
    public void A_piece_that_its_owner_points_at_while_the_board_is_turned_to_them_threatens_nobody()
    {
        using var pair = new TwoPeople(HotseatMode.Versus);
        bool Threatens(string cell)
        {
            Input.InjectMove(Camera.Main!.WorldToScreen(pair.Game.boardRenderer.GetCellCenter(BoardPosition.FromFen(cell))));
            for (var i = 0; i < 30; i++) pair.Visitor.Host.Step();
            return pair.Game.boardRenderer.GetAllSpots().Exists(spot => spot.enemy);
        }

        pair.Begin("e2e4");
        pair.Visitor.WaitFor("The turned board", () => pair.Game is { boardRenderer.flipped: true, BoardTurning: false });
        Assert.Null(pair.Game.SideToAct);
        Assert.False(Threatens("a8"));
        pair.WaitForTurn(PlayerSide.Black);
        Assert.True(Threatens("a1"));
        Assert.False(Threatens("a8"));
    }

    [Theory]
    [InlineData(HotseatMode.Versus, "Echo|deck|after the battle|mines|cures? the corrupted ones|discard|politician|storm|exit")]
    [InlineData(HotseatMode.Escape, "mines|overlooks|won't touch|storm|exit|shrine")]
    public void Nothing_speaks_of_what_the_match_does_not_have(HotseatMode mode, string missing)
    {
        using var pair = new TwoPeople(mode);
        pair.Match.profile.seenTutorials.UnionWith(Enum.GetValues<TutorialType>());
        var cards = mode == HotseatMode.Versus ? VersusRules.CardPool : [.. Card.allCards.Select(card => card.type)];
        var texts = cards.Select(type => CardTexts.Description(Card.Of(type), withCost: true))
            .Concat(pair.Game.tutorialController!.TutorialsInLog().Select(tutorial => Localization.GetString(tutorial.Build().descriptionKey)));
        Assert.All(texts, text => Assert.DoesNotMatch($@"\b({missing})\b", text));

        Assert.Equal(pair.Game.BattleRules.HasDeck, TellsOfItsPile(pair));
    }

    /// <summary>To whoever points at the place of the cards that come next.</summary>
    private static bool TellsOfItsPile(TwoPeople pair)
    {
        var pile = Scenes.Find("Pile")!;
        Input.InjectMove(default);
        Input.InjectMove(Camera.Main!.WorldToScreen(pile.Position2));
        for (var i = 0; i < 10; i++) pair.Visitor.Host.Step();
        return TooltipManager.instance!.IsShowingFor(pile);
    }
}
