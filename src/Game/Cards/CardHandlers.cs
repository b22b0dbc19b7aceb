using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Which handler carries out which card.</summary>
public static class CardHandlers
{
    private static readonly FigureFilterWrapper Pawn = new(figure => figure.type == FigureType.Pawn);

    public static CardHandler? Create(CardType type) => type switch
    {
        CardType.RoadRoller => new AssignQualifier(FigureQualifier.RoadRoller, whiteOnly & noBodyQualifiers & Pawn, permanent: true),
        CardType.Sage => new AssignQualifier(FigureQualifier.Sage, whiteOnly & notKing & noAuras, permanent: true),
        CardType.EnPassant => new AssignQualifier(FigureQualifier.EnPassant, whiteOnly & noBodyQualifiers & Pawn, permanent: true),
        CardType.Yassify => new AssignQualifier(FigureQualifier.Yassify, whiteOnly & kingOnly, permanent: true),
        CardType.Armor => new AssignQualifier(FigureQualifier.Armored, whiteOnly & noBodyQualifiers, permanent: true),
        CardType.Freeze => new AssignQualifier(FigureQualifier.Frozen, freezable, permanent: false),
        CardType.Berserker => new AssignQualifier(FigureQualifier.Berserker, whiteOnly & pawnOnly, permanent: true),
        CardType.Ghost => new AssignQualifier(FigureQualifier.Ghost, whiteOnly & noBodyQualifiers, permanent: true),
        CardType.Poison => new AssignQualifier(FigureQualifier.Poisonous, notKing, permanent: true),
        CardType.Link => new Link(),
        >= 0 and <= CardType.ColdBlood => new UnfinishedCard(),
        _ => null,
    };

    /// <summary>Whether a card can be played yet.</summary>
    public static bool IsFinished(CardType type) => Create(type) is not (null or UnfinishedCard);
}

/// <summary>A card whose effect is not built yet: it shows as one that cannot be played now, and goes back if it is tried all the same.</summary>
public sealed class UnfinishedCard : CardHandler
{
    public Task HandleCardCancellable(CardHandler.Context context, Card card) => Task.FromException(new UserInterruptedException());

    public bool Applicable(CardHandler.Context context) => false;
}
