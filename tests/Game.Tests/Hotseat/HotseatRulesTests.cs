using Engine;
using Game.Hotseat;
using Xunit;

namespace Game.Tests;

public sealed class HotseatRulesTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("velmora-hotseat").FullName;
    private readonly Host _host;

    public HotseatRulesTests()
    {
        Log.ToConsole = false;
        _host = new Host(new HostOptions { Data = _data });
    }

    public void Dispose()
    {
        _host.Dispose();
        Log.ToConsole = true;
        Directory.Delete(_data, recursive: true);
    }

    [Theory]
    [InlineData(0, "2pppp2/", "1n4n1")]
    [InlineData(2, "1pppppp1/", "1nb2bn1")]
    [InlineData(3, "pppppppp/", "rnbqqbnr")]
    [InlineData(7, "pppppppp/", "qqqqqqqq")]
    public void Each_round_of_an_escape_has_more_guards(int round, string pawns, string back)
    {
        var state = new GameState { figures = HotseatRules.Enemies(round) };
        Assert.StartsWith($"{back}/{pawns}", FenUtils.ToFen(state));
    }

    [Fact]
    public void A_battle_books_captures_for_both_and_the_round_for_one()
    {
        var match = HotseatMatch.Start();
        match.Record(cleared: true, turn: 12, leaderTaken: 150, commanderTaken: 40);
        match.Record(cleared: true, turn: 55, leaderTaken: 0, commanderTaken: 0);
        match.Record(cleared: false, turn: 3, leaderTaken: 10, commanderTaken: 90);
        Assert.Equal((2 * 100 + 3 * 28 + 160, 130 + 200), (match.scores[0].Total, match.scores[1].Total));
        Assert.Equal(0, match.Winner);
    }

    [Fact]
    public void Captures_bring_points_by_rank_and_recruits_none()
    {
        var state = BoardText.Parse("q6r/p7/8/8/8/8/P7/N6K");
        state.At("h8").temporary = true;
        foreach (var cell in "a8 h8 a7 a2 a1".Split(' ')) state.CaptureFigure(state.At(cell));
        Assert.Equal((90 + 10, 10 + 30), HotseatScoring.Battle(state));
    }

    [Fact]
    public void The_shop_shows_every_card_once_before_any_comes_again()
    {
        var versus = new VersusState();
        var dealt = VersusRules.CardPool.Select(_ => versus.Deal().type).ToList();
        Assert.Equal(VersusRules.CardPool.Order(), dealt.Order());

        versus.Restock();
        for (var i = 0; i < 100; i++)
        {
            var before = versus.stock[0]!.type;
            versus.Replace(0);
            Assert.DoesNotContain(versus.stock[0]!.type, new[] { before, versus.stock[1]!.type });
        }
    }

    [Fact]
    public void A_match_comes_back_from_its_file_and_a_broken_file_is_not_offered()
    {
        var match = HotseatMatch.Start();
        (match.ready, match.settings.turnSeconds) = (true, 60);
        match.Record(cleared: true, turn: 30, leaderTaken: 20, commanderTaken: 10);
        match.StartSecondHalf();
        HotseatSave.Write(match);
        var resumed = HotseatMatch.Resume()!;
        Assert.Equal((1, 60, match.scores[0].Total), (resumed.half, resumed.settings.turnSeconds, resumed.scores[0].Total));
        Assert.Equal(16, resumed.profile.purchasedFigures.Count);

        var sound = File.ReadAllText(HotseatSave.MatchPath);
        foreach (var (good, bad) in new[] { ("\"half\":1", "\"half\":7"), ("\"mode\":0", "\"mode\":5"), ("{\"version\"", "{{"), ("\"profile\":\"", "\"profile\":\"x") })
        {
            Assert.Contains(good, sound);
            File.WriteAllText(HotseatSave.MatchPath, sound.Replace(good, bad));
            Assert.Null(HotseatMatch.Resume());
            Assert.Same(resumed, HotseatMatch.Current);
        }
    }

    [Fact]
    public void What_stands_in_a_runaways_shop_and_what_is_bought_there_is_stored_at_once()
    {
        var match = HotseatMatch.Start();
        match.ready = true;
        static string[] Stored() => [.. HotseatSave.Read()!.run!.descent!.shopOffers!.Select(offer => offer.id)];
        var shop = new GameShopSession(match.profile, null, allowFigurePurchase: false, allowDuplicateCards: true, allowCardPurchase: true);
        var offers = shop.GetAvailableItems();
        Assert.Equal(offers.Select(offer => offer.id), Stored());
        shop.OnPurchase(offers[0]);
        shop.WithdrawMoney(offers[0].price);
        Assert.Equal(offers.Skip(1).Select(offer => offer.id), Stored());
        Assert.Equal((1, HotseatMatch.StartingMana - offers[0].price), (HotseatSave.Read()!.run!.deck.Count, HotseatSave.Read()!.run!.storedMana));
    }
}
