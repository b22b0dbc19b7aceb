using Engine;

namespace Game.Hotseat;

/// <summary>
/// What a running Versus has beyond an ordinary battle. Each side has a purse, its hand and mana. The purse of whoever moves is in the
/// battle's own state; the other one waits here.
/// </summary>
public sealed class VersusState
{
    private readonly Side _white = new(), _black = new();

    /// <summary>Every card comes up once before any comes up again.</summary>
    public List<CardType> bag = [];

    public List<Card> waitingHand = [];
    public int waitingMana;

    /// <summary>The offers of the shop that both sides share.</summary>
    public readonly Card?[] stock = new Card?[VersusRules.ShopSlots];

    /// <summary>Announced or landed.</summary>
    public readonly List<HotseatPresent> presents = [];

    /// <summary>Played so far.</summary>
    public float seconds;

    /// <summary>Whose purse is in the battle's state.</summary>
    public PlayerSide purse = PlayerSide.White;

    /// <summary>The full move whose events have happened.</summary>
    public int eventsMove;

    public sealed class Side
    {
        public int hearts = VersusRules.KingHearts;
        public int lost;
        public int cardsPlayed;
    }

    /// <summary>Null for whoever does not play.</summary>
    public Side? Of(PlayerSide side) => side switch
    {
        PlayerSide.White => _white,
        PlayerSide.Black => _black,
        _ => null,
    };

    public int Hearts(PlayerSide side) => Of(side)?.hearts ?? 0;

    public void LoseHeart(PlayerSide side)
    {
        if (Of(side) is { hearts: > 0 } owner) owner.hearts--;
    }

    public void Restock()
    {
        Array.Clear(stock);
        for (var slot = 0; slot < stock.Length; slot++) Replace(slot);
    }

    /// <summary>With something that neither slot shows now.</summary>
    public void Replace(int slot) => stock[slot] = Deal(Array.ConvertAll(stock, card => card?.type));

    public Card Deal(params CardType?[] avoided)
    {
        bool IsAllowed(CardType type) => !avoided.Contains(type);

        if (!bag.Exists(IsAllowed)) bag = [.. VersusRules.CardPool];
        var type = Chance.Rules.Pick(bag.FindAll(IsAllowed));
        bag.Remove(type);
        return Card.Of(type);
    }
}

/// <summary>How a Versus ended, for whoever tells it.</summary>
public sealed record VersusSummary(PlayerSide Winner, VersusEnding Ending, int Turns, VersusState State, int WinningPlayer)
{
    public string WinnerName => HotseatMatch.PlayerName(WinningPlayer);

    public string LoserName => HotseatMatch.PlayerName(1 - WinningPlayer);

    public PlayerSide Loser => Winner.Opponent();

    public string Reason => string.Format(Localization.GetString(Ending switch
    {
        VersusEnding.Checkmate => "hotseat_versus_reason_checkmate",
        VersusEnding.KingDestroyed => "hotseat_versus_reason_king",
        VersusEnding.NoMoves => "hotseat_versus_reason_no_moves",
        _ => "hotseat_versus_reason_resign",
    }), LoserName);

    public string Duration
    {
        get
        {
            var time = TimeSpan.FromSeconds(Math.Max(0, Math.Round(State.seconds)));
            return time.TotalHours >= 1 ? $"{(int)time.TotalHours}:{time:mm\\:ss}" : $"{time.Minutes}:{time:ss}";
        }
    }
}
