namespace Game;

/// <summary>
/// The developers' switches. Those without a setter are off in every build; turn one on here while you work, and off again.
/// </summary>
public static class Cheats
{
    public static bool underTest { get; set; }
    public static bool developerMode { get; set; }
    public static bool skipCelebrationPopups { get; set; }
    public static string roundID { get; set; } = "Floor Fixed";
    public static string fen { get; set; } = "8/P1p2p2/5P2/8/1p6/8/1K6/n7 b KQkq - 11 9";

    public static List<Card> testingCards => field ??=
        [Card.Of(CardType.Politician), Card.Of(CardType.Sacrifice), Card.Of(CardType.Sage), Card.Of(CardType.Armor), Card.Of(CardType.Chameleon)];

    public static List<PowerupType> testingPowerups { get; } = [PowerupType.Heroic];

    public static bool skipButton => underTest || developerMode;

    public static bool trailerMode => false;
    public static bool forceRoundID => false;
    public static bool alwaysShowTutorials => false;
    public static bool showPlaygroundStory => false;
    public static bool queenAlwaysInterjects => false;
    public static bool infiniteActionPoints => false;
    public static bool ultraFrequentDogTreats => false;
    public static bool shopTestingMode => false;
    public static bool escapeScrollTestingMode => false;
    public static bool shrineTestingMode => false;
    public static bool boardTestingMode => false;
    public static bool forceFen => false;
    public static bool extraFigures => false;
    public static bool fixedCards => false;
    public static bool extraPowerups => false;
    public static bool corruptedTestingMode => false;
    public static bool skipStory => false;
    public static bool infiniteManaInEndless => false;
    public static bool alwaysSpawnPresent => false;
    public static bool forceDogTranslatorPresent => false;
    public static bool forceGamepadMode => false;
}
