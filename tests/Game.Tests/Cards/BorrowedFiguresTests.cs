using Engine;
using Game.Ascension;
using Xunit;

namespace Game.Tests;

/// <summary>Whom cards lend, call or change for a battle, and whose they are after it.</summary>
public sealed class BorrowedFiguresTests
{
    private static CardTable Descent(string fen, params List<Card> hand)
    {
        var profile = DescentSave.NewRun();
        profile.descent!.round = 3;
        DescentRules.KeepSurvivors(profile, BoardText.Parse(fen).figures.FindAll(figure => figure.side == PlayerSide.White));
        return new CardTable(profile, fen, "", hand);
    }

    private static string ArmyAfter(CardTable table, string lastMove)
    {
        var from = BoardPosition.FromFen(lastMove);
        table.Game.MakePlayerTurn(MoveSet.FromMove(new Move(table.Game.GetFigure(from)!, BoardPosition.FromFen(lastMove[2..])))).Forget();
        Assert.True(table.Battle.Host.StepUntil(() => table.Battle.Result != null, 10));
        return string.Join(", ", table.Game.GetCurrentProfileState().purchasedFigures.Select(figure => $"{figure.type} {figure.initialPosition.ToFen()}"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_loses_by_lending_the_last_piece(bool ascension)
    {
        var card = Card.outstaff;
        var setup = new BoardSetupConfig { figures = BoardText.Parse("p6p/pp6/8/8/8/8/8/3QK3").figures, initialHand = [card] };
        foreach (var enemy in setup.figures.Where(figure => figure.side == PlayerSide.Black)) enemy.ascensionEnemyId = enemy.position.ToFen();
        var profile = ascension ? AscensionSave.NewRun(Tier.Baron, 1) : new ProfileState();
        if (ascension) profile.ascension!.phase = RunPhase.Battle;
        using var table = new CardTable(new Battle(profile, setup, ascension ? () => new AscensionBattleRules() : null));
        table.Play(card, "d1");
        table.Turn("e1e2");
        table.Turn("e2e1");
        table.Turn("e1e2");
        Assert.Equal("White Queen", table.Board()["d1"]);
        Assert.Null(table.Battle.Result);
    }

    [Theory]
    [InlineData("7p/8/8/8/8/8/8/R3K3", "Rook a1, King e1")]
    [InlineData("7p/8/8/8/8/8/4P3/R3K3", "Rook a1, King e1, Rook e2")]
    public void What_recruits_are_put_together_to_leaves_with_them_unless_a_pawn_was_among_them(string fen, string army)
    {
        var (call, merge) = (Card.rollCall, Card.assemble);
        using var table = Descent(fen, call, merge);
        table.Play(call, "e1");
        table.Play(merge, "d2");
        Assert.Equal("White Rook", table.Board()["d2"]);
        table.Turn("a1a8");
        Assert.Equal(army, ArmyAfter(table, "a8h8"));
    }

    [Fact]
    public void Whoever_is_lent_when_a_board_is_won_stands_on_the_next_one()
    {
        var card = Card.outstaff;
        var setup = new BoardSetupConfig { figures = BoardText.Parse("7r/8/8/8/8/8/4P3/R3K3").figures, extraRounds = [BoardText.Parse("7r/8/8/8/8/8/8/8").figures], initialHand = [card] };
        using var table = new CardTable(new Battle(new ProfileState(), setup));
        table.Play(card, "e2");
        table.Game.OnWhiteVictory();
        Assert.True(table.Battle.Host.StepUntil(() => !table.Game.LaysBoard, 10));
        Assert.Equal("White Pawn", table.Board()["e2"]);
    }

    [Fact]
    public void A_lent_piece_that_was_corrupted_comes_home_cured()
    {
        var card = Card.outstaff;
        using var table = new CardTable("p6p/pp6/8/8/8/8/8/R2QK3", "", card);
        table.Play(card, "d1");
        (table.State.At("d1").side, table.State.At("d1").position) = (PlayerSide.Corrupted, BoardPosition.FromFen("h4"));
        var lent = table.State.At("h4");
        lent.qualifiers.Add(FigureQualifier.Overtaking);
        table.Turn("e1e2");
        table.Turn("e2e1");
        table.Turn("e1e2");
        Assert.Equal((PlayerSide.White, 0, false), (lent.side, lent.qualifiers.Count, lent.temporary));
    }

    [Fact]
    public void A_rank_once_reached_outlives_a_change_of_shape()
    {
        var (rise, pony) = (Card.promotion, Card.pony);
        using var table = Descent("R6p/8/8/8/8/8/7P/4K3", rise, pony);
        for (var i = 0; i < 20 && table.State.At("h2").type != FigureType.Knight; i++)
        {
            table.State.At("h2").type = FigureType.Pawn;
            table.Play(rise, "h2");
            table.State.hand.Add(rise);
        }
        table.Play(pony, "h2");
        Assert.Equal("White Pony", table.Board()["h2"]);
        Assert.Contains("Knight h2", ArmyAfter(table, "a8h8"));
    }

    [Fact]
    public void A_rook_that_was_a_pawn_on_the_last_row_is_a_rook_again()
    {
        var card = Card.shapeShifter;
        using var table = Descent("6pp/8/8/8/8/8/7P/R3K3", card);
        table.Play(card, "a1");
        table.State.At("a1").shapeShifterNextType = FigureType.Pawn;
        table.Turn("a1a8");
        table.Turn("e1e2");
        Assert.Equal(FigureType.Rook, table.State.figures.Find(figure => figure.initialPosition == BoardPosition.FromFen("a1"))!.CloneForNextRound(table.State.At("a8").wasPromotedFromPawn).type);
    }

    /// <summary>Nobody is lost for having been won back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_is_won_back_still_belongs_to_the_army(bool lent)
    {
        var (speech, lend) = (Card.propaganda, Card.outstaff);
        using var table = Descent("7p/8/8/8/8/8/8/RN2K2R", speech, lend);
        if (lent) table.Play(lend, "b1");
        else table.State.At("b1").side = PlayerSide.Corrupted;
        table.Play(speech, "a1");
        Assert.Equal("White Knight", table.Board()["b1"]);
        Assert.Equal("Rook a1, Knight b1, King e1, Rook h1", string.Join(", ", ArmyAfter(table, "h1h8").Split(", ").OrderBy(entry => entry[^2..])));
    }
}
