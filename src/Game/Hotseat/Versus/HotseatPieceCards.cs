namespace Game.Hotseat;

/// <summary>What is special about a piece, told by the cards that do it.</summary>
public static class HotseatPieceCards
{
    private static readonly (FigureQualifier Qualifier, CardType Card)[] Given =
    [
        (FigureQualifier.Berserker, CardType.Berserker), (FigureQualifier.RoadRoller, CardType.RoadRoller), (FigureQualifier.Politician, CardType.Politician),
        (FigureQualifier.EnPassant, CardType.EnPassant), (FigureQualifier.Yassify, CardType.Yassify), (FigureQualifier.Ghost, CardType.Ghost),
        (FigureQualifier.ShapeShifter, CardType.ShapeShifter), (FigureQualifier.Waldo, CardType.Waldo), (FigureQualifier.Armored, CardType.Armor),
        (FigureQualifier.Bodyguard, CardType.GuardianAngel), (FigureQualifier.Camouflage, CardType.Chameleon), (FigureQualifier.Poisonous, CardType.Poison),
        (FigureQualifier.Sage, CardType.Sage), (FigureQualifier.TaxCollector, CardType.TaxCollector), (FigureQualifier.Amulet, CardType.Amulet),
    ];

    public static List<CardType> For(GameController game, Figure figure)
    {
        var cards = new List<CardType>();
        if (figure.eaten || !FigureTypeUtils.Movable(figure.type) || figure.type == FigureType.Pod) return cards;
        void Add(bool holds, CardType card)
        {
            if (holds && !cards.Contains(card)) cards.Add(card);
        }

        Add(figure.qualifiers.Contains(FigureQualifier.Frozen), CardType.Freeze);
        Add(figure.side == PlayerSide.Corrupted || figure.qualifiers.Contains(FigureQualifier.Overtaking), CardType.Corruption);
        foreach (var (qualifier, card) in Given) Add(figure.qualifiers.Contains(qualifier), card);
        Add(figure.type == FigureType.Pony, CardType.Pony);
        Add(game.IsLinked(figure), CardType.Link);
        Add(game.GetGameState()!.ascensionBattle!.effects.insurance.Exists(policy => policy.figure == figure), CardType.Insurance);
        return cards;
    }
}
