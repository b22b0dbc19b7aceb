using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>
/// What cards leave behind: in the campaign, in a run, and in a run that is left and taken up again after every step. All three go the
/// same way unless a case says otherwise.
/// </summary>
public sealed class LastingCardsTests
{
    private const string Court = "r6r/pp4pp/2n5/8/1p6/2N5/PP4PP/R3K2R";
    private const int Campaign = 0, Run = 1, Resumed = 2;

    /// <summary>One battle with a hand; Black's rook goes to and fro.</summary>
    private sealed class Story : IDisposable
    {
        private readonly int _mode;
        private readonly ProfileState _profile = new();
        private CardTable _table;

        public Story(int mode, string fen, string changes, params CardType[] hand)
        {
            _mode = mode;
            if (mode != Campaign) _profile.descent = new DescentState { phase = DescentPhase.Battle, rulesVersion = 3 };
            _table = new CardTable(_profile, fen, changes, [.. hand.Select(Card.Of)]);
        }

        public GameState State => _table.State;

        public CardTable Table => _table;

        public ProfileState Profile => _table.Game.GetCurrentProfileState();

        public void Play(CardType type, string targets = "")
        {
            _table.Play(State.hand.Find(card => card.type == type)!, targets);
            Leave();
        }

        public void Turn(string white, string? black = null)
        {
            _table.Turn(white, black ?? (_table.Board().ContainsKey("h8") ? "h8g8" : "g8h8"));
            Leave();
        }

        private void Leave()
        {
            Assert.Empty(_table.Battle.Errors);
            if (_mode != Resumed) return;
            Assert.True(_table.Battle.Host.StepUntil(() => _profile.descent!.battleSnapshot == Game.Ascension.AscensionSave.Snapshot(State), 10), "Nothing was saved.");
            _table.Dispose();
            _table = new CardTable(_profile, Court);
        }

        public void Dispose() => _table.Dispose();
    }

    [Theory]
    [InlineData(CardType.Freeze, "", "h7", "h7", "Black Pawn Frozen 0, Black Pawn 0, Black Pawn 0")]
    [InlineData(CardType.Blizzard, "", "b7", "a7", "Black Pawn Frozen 0, Black Pawn 0, Black Pawn 0")]
    [InlineData(CardType.Outstaff, "", "a1", "a1", "Black Rook 10, Black Rook 10, Black Rook 10, White Rook 10")]
    [InlineData(CardType.TaxCollector, "d4=Wall", "c3", "c3", "White Knight TaxCollector 0, White Knight TaxCollector 1, White Knight TaxCollector 2")]
    [InlineData(CardType.Amulet, "a1=Frozen", "b2", "a1", "White Rook Frozen 0, White Rook 0")]
    [InlineData(CardType.Garden, "", "d5", "d5", "- 1, - 1, - 2, - 2, - 3")]
    public void An_effect_comes_and_goes_in_its_turn(CardType type, string changes, string target, string watched, string expected)
    {
        for (var mode = Campaign; mode <= Resumed; mode++)
        {
            using var story = new Story(mode, Court, changes, type);
            story.Play(type, target);
            List<string> seen = [Seen()];
            for (var turn = 1; turn < expected.Split(", ").Length; turn++)
            {
                story.Turn(turn % 2 == 1 ? "e1f1" : "f1e1");
                seen.Add(Seen());
            }
            Assert.Equal($"{mode}: {expected}", $"{mode}: {string.Join(", ", seen)}");

            string Seen() => $"{story.Table.Board().GetValueOrDefault(watched, "-")} {story.State.mana}";
        }
    }

    [Fact]
    public void A_shape_shifter_becomes_what_it_has_announced()
    {
        for (var mode = Campaign; mode <= Resumed; mode++)
        {
            using var story = new Story(mode, Court, "", CardType.ShapeShifter);
            story.Play(CardType.ShapeShifter, "c6");
            for (var turn = 0; turn < 3; turn++)
            {
                var next = story.State.At("c6").shapeShifterNextType;
                Assert.NotEqual(story.State.At("c6").type, next);
                story.Turn(turn % 2 == 0 ? "e1f1" : "f1e1");
                Assert.Equal(next, story.State.At("c6").type);
            }
        }
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(3, 4)]
    public void An_insurance_pays_a_mana_more_for_each_turn(int turns, int payout)
    {
        for (var mode = Campaign; mode <= Resumed; mode++)
        {
            using var story = new Story(mode, Court, "", CardType.Insurance);
            story.Play(CardType.Insurance, "a1");
            for (var turn = 0; turn < turns; turn++) story.Turn(turn % 2 == 0 ? "e1f1" : "f1e1");
            Assert.True(GameController.IsInsured(story.State.At("a1")));
            story.Table.Battle.Run(story.Table.Game.RemoveFigureCancellable(story.State.At("a1"), false, false, false));
            Assert.Equal((mode, payout), (mode, story.State.mana));
        }
    }

    [Fact]
    public void An_investment_doubles_what_white_takes_for_four_turns()
    {
        for (var mode = Campaign; mode <= Resumed; mode++)
        {
            using var story = new Story(mode, "7r/1p6/1p6/1p6/1p6/1p6/7P/1R2K3", "", CardType.Investment, CardType.Investment);
            story.State.mana = 12;
            story.Play(CardType.Investment);
            Assert.Equal(2, story.State.mana);
            List<int> mana = [];
            List<string> told = [TurnsLeft()];
            for (var row = 3; row <= 7; row++)
            {
                story.Turn(row == 3 ? "b1b3" : $"b{row - 1}b{row}");
                mana.Add(story.State.mana);
                told.Add(TurnsLeft());
            }
            Assert.Equal((mode, "4 6 8 10 11"), (mode, string.Join(' ', mana)));
            Assert.Equal((mode, "4 3 2 1  "), (mode, string.Join(' ', told)));

            string TurnsLeft()
            {
                story.Table.Battle.Host.StepUntil(() => false, 1);
                Scenes.Find<CardPillRenderer>()?.OnPointerEnter(null!);
                story.Table.Battle.Host.Step();
                return Scenes.FindAll<Label>().Find(label => label.Text.Contains("Turns left: "))?.Text[^1..] ?? "";
            }
        }
    }

    [Fact]
    public void A_guardian_does_its_duty_once_until_another_angel_renews_it()
    {
        for (var mode = Campaign; mode <= Resumed; mode++)
        {
            using var story = new Story(mode, "r6r/8/8/8/8/8/PP6/4K1N1", "g1=Armored", CardType.GuardianAngel, CardType.GuardianAngel);
            story.Play(CardType.GuardianAngel, "g1");
            story.Turn("b2b3", "a8a2");
            Assert.Equal("a2 White Knight, a3 Black Rook, b3 White Pawn, g1 White Pawn", Changed());
            story.Turn("e1f1", "a3b3");
            Assert.Equal("a2 White Knight, b3 Black Rook, g1 White Pawn", Changed());
            story.Play(CardType.GuardianAngel, "a2");
            story.Turn("f1e1", "b3b1");
            story.Turn("e1e2", "b1g1");
            Assert.Equal("a2 White Pawn, g1 Black Rook", Changed());

            string Changed() => string.Join(", ", story.Table.Board().Where(entry => !entry.Value.Contains("King") && entry.Key != "h8").Select(entry => $"{entry.Key} {entry.Value}").Order());
        }
    }

    [Fact]
    public void Echo_memory_and_sacrifice_wait_for_the_next_card()
    {
        for (var mode = Campaign; mode <= Resumed; mode++)
        {
            using var story = new Story(mode, Court, "", CardType.Echo, CardType.Memory, CardType.Sacrifice, CardType.GuardianAngel, CardType.Wall);
            foreach (var card in story.State.hand) card.ascensionCardId = card.type.ToString();
            story.Profile.deck.AddRange(story.State.hand);
            story.Play(CardType.Memory);
            // It gives back the next card, whichever that is.
            story.Play(CardType.Sacrifice);
            Assert.Equal(2, story.State.hand.Count(card => card.type is CardType.Sacrifice or CardType.Echo));
            story.Play(CardType.Echo);
            Assert.Equal(3, story.State.mana);
            story.Play(CardType.GuardianAngel, "c3");
            Assert.Equal(2, story.State.figures.Count(figure => figure.qualifiers.Contains(FigureQualifier.Bodyguard)));
            Assert.Equal(6, story.State.mana);
            Assert.Equal([CardType.Memory, CardType.Wall], story.Profile.deck.Select(card => card.type));
            story.Turn("e1f1");
            story.Play(CardType.Wall, "e5");
            Assert.Equal(6, story.State.mana);
            Assert.Equal(2, story.Profile.deck.Count);
        }
    }

    [Fact]
    public void A_combo_gives_the_turn_back_once()
    {
        for (var mode = Campaign; mode <= Resumed; mode++)
        {
            using var story = new Story(mode, Court, "", CardType.Combo, CardType.Combo);
            story.Play(CardType.Combo);
            story.Play(CardType.Combo);
            List<string> rooks = [];
            foreach (var white in "e1f1 f1e1 e1f1 f1e1".Split(' '))
            {
                story.Turn(white);
                rooks.Add(story.Table.Board().ContainsKey("h8") ? "h8" : "g8");
            }
            Assert.Equal((mode, "h8 h8 g8 h8", 5), (mode, string.Join(' ', rooks), story.State.fullMoveNumber));
        }
    }

    /// <summary>The runs bring another card for the spent one, and let every politician spend.</summary>
    [Theory]
    [InlineData(Campaign, "Wall", "Wall")]
    [InlineData(Run, "Wall Nope", "Nope Dance")]
    [InlineData(Resumed, "Wall Nope", "Nope Dance")]
    public void A_politician_spends_a_card_for_each_step(int mode, string first, string second)
    {
        using var story = new Story(mode, Court, "b2=Politician", CardType.Politician, CardType.Fold, CardType.Wall);
        story.Play(CardType.Politician, "g2");
        story.Turn("e1f1");
        Assert.Equal("Fold Wall", Hand());
        story.State.cardDrawEnabled = false;
        story.State.currentDeck.Add(Card.nope);
        story.Turn("g2f2");
        Assert.Equal(first, Hand());
        story.State.currentDeck.Add(Card.dance);
        story.Turn("b2c2");
        Assert.Equal(second, Hand());

        string Hand()
        {
            story.Table.Battle.Host.StepUntil(() => false, 2);
            return string.Join(' ', story.State.hand);
        }
    }
}
