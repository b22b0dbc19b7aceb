namespace Game;

public enum DescentPhase
{
    Battle = 0,
    Cards = 1,
    Figures = 2,
    Amulets = 3,
    Finished = 4,
    Sacrifice = 5,
}

/// <summary>One Descent run, as its profile keeps it.</summary>
public sealed class DescentState
{
    public int rulesVersion;
    public int round = 1;
    public DescentPhase phase;
    public bool won;
    public string? battleSnapshot;
    public string? randomState;
    public List<DescentShopOffer>? shopOffers;
    public int shopRerolls;
    public int sacrificedCards;
    public DescentPhase sacrificeReturnPhase = DescentPhase.Cards;
}
