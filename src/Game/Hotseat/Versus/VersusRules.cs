namespace Game.Hotseat;

/// <summary>The fixed rules of a Versus: when things happen, what they pay, and which cards are about.</summary>
public static class VersusRules
{
    public const int ShopSlots = 2;

    /// <summary>Instead of a card that would not fit into the hand.</summary>
    public const int HandFullMana = 5;

    public const int StartingMana = 0;
    public const int SacrificeManaFactor = 2;

    /// <summary>For opening one's own present.</summary>
    public const int PresentMana = 2;

    public const int KingHearts = 3;

    private const int PresentEvery = 3, ShopEvery = 2;

    private static readonly BoardPosition WhitePresent = new(3, 3);
    private static readonly BoardPosition BlackPresent = new(4, 4);

    /// <summary>Without the cards about decks, shops and computer enemies, none of which a Versus has.</summary>
    public static readonly IReadOnlyList<CardType> CardPool = [.. Card.allCards.Select(card => card.type).Where(CardTypes.InVersus)];

    /// <summary>Black mirrors White across the middle: the kings face each other.</summary>
    public static List<Figure> StartingBoard()
    {
        var white = DescentRules.StartingArmy();
        return [.. white, .. white.Select(figure => new Figure(figure.type, PlayerSide.Black, new BoardPosition(figure.position.x, 7 - figure.position.y)))];
    }

    public static int SacrificeMana(Figure figure) => SacrificeManaFactor * FigureTypeUtils.GetPointReward(figure, figure);

    public static BoardPosition PresentSquare(PlayerSide side) => side == PlayerSide.White ? WhitePresent : BlackPresent;

    public static bool IsPresentSquare(BoardPosition cell) => cell == WhitePresent || cell == BlackPresent;

    public static bool AnnouncesPresents(int move) => move % PresentEvery == PresentEvery - 1;

    public static bool DropsPresents(int move) => move % PresentEvery == 0;

    public static bool RefreshesShop(int move) => move % ShopEvery == 0;
}
