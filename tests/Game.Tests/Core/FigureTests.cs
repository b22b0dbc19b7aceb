using Engine;
using Newtonsoft.Json;
using Xunit;

namespace Game.Tests;

public sealed class FigureTests
{
    private static readonly BoardPosition Home = BoardPosition.FromFen("c2");
    private static readonly BoardPosition Away = BoardPosition.FromFen("c8");

    private static Figure PromotedPawn() =>
        new(FigureType.Pawn, PlayerSide.White, Home) { type = FigureType.Queen, position = Away, wasPromotedFromPawn = true, qualifiers = { FigureQualifier.Armored } };

    [Fact]
    public void Copies_keep_what_their_purpose_needs()
    {
        var queen = PromotedPawn();
        var copy = queen.Clone();
        Assert.Equal((FigureType.Queen, FigureType.Queen, Away, Home), (copy.type, copy.initialType, copy.position, copy.initialPosition));
        Assert.NotSame(queen.qualifiers, copy.qualifiers);
        Assert.True(copy.qualifiers.SequenceEqual(queen.qualifiers));

        var demoted = queen.CloneForNextRound(preservePromotion: false);
        Assert.Equal((FigureType.Pawn, Home, false, 0), (demoted.type, demoted.position, demoted.wasPromotedFromPawn, demoted.qualifiers.Count));
        var kept = queen.CloneForNextRound(preservePromotion: true);
        Assert.Equal((FigureType.Queen, Home, true), (kept.type, kept.position, kept.wasPromotedFromPawn));
    }

    [Theory]
    [InlineData(PlayerSide.White, PlayerSide.White, false)]
    [InlineData(PlayerSide.Black, PlayerSide.White, true)]
    public void A_cured_stranger_stays_for_the_round_only(PlayerSide born, PlayerSide to, bool temporary)
    {
        var figure = new Figure(FigureType.Rook, born, Home) { side = PlayerSide.Corrupted, qualifiers = { FigureQualifier.Overtaking, FigureQualifier.Ghost } };
        figure.Cure(to);
        Assert.Equal((to, temporary, FigureQualifier.Ghost), (figure.side, figure.temporary, Assert.Single(figure.qualifiers)));
    }

    [Fact]
    public void A_figure_is_stored_whole()
    {
        var queen = PromotedPawn();
        queen.presentType = PresentType.Fan;
        queen.ascensionSlot = "c2";
        queen.insurancePolicies = 3;
        var json = JsonConvert.SerializeObject(queen);
        Assert.Contains("\"position\":{\"x\":2,\"y\":7}", json);
        var read = JsonConvert.DeserializeObject<Figure>(json)!;
        Assert.Equal((FigureType.Queen, Away, Home, FigureType.Pawn, PlayerSide.White), (read.type, read.position, read.initialPosition, read.initialType, read.initialSide));
        Assert.Equal((PresentType.Fan, "c2", 0), (read.presentType, read.ascensionSlot, read.insurancePolicies));

        Assert.True(JsonConvert.DeserializeObject<Figure>("{\"type\":4,\"renderedAsType\":2}")!.wearsMimicMask);
        Assert.False(JsonConvert.DeserializeObject<Figure>("{\"type\":4,\"renderedAsType\":null}")!.wearsMimicMask);
        Assert.DoesNotContain("renderedAsType", json);
    }

    [Fact]
    public void Chance_gives_every_allowed_type_alike()
    {
        Chance.Rules.Seed(3);
        var types = Enumerable.Range(0, 5000).Select(_ => FigureTypeUtils.RandomType(includeKing: false)).CountBy(type => type).ToDictionary();
        Assert.Equal(5, types.Count);
        Assert.All(types, entry => Assert.True(entry.Key < FigureType.King && entry.Value is > 850 and < 1150));
    }

    [Theory]
    [InlineData("", PlayerSide.White, true)]
    [InlineData("Berserker", PlayerSide.White, false)]
    [InlineData("Amulet", PlayerSide.Black, false)]
    [InlineData("", PlayerSide.Corrupted, false)]
    public void Only_the_unprotected_are_overtaken(string qualifier, PlayerSide side, bool expected)
    {
        var pawn = new Figure(FigureType.Pawn, side, Home);
        if (qualifier.Length > 0) pawn.qualifiers.Add(Enum.Parse<FigureQualifier>(qualifier));
        Assert.Equal(expected, pawn.IsOvertakable());
    }
}
