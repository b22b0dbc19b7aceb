/*
 * Gathers static switches and test values that the rest of the game can ask for. Those with a
 * setter can change while the program runs; the ones fixed at false answer so until the source is
 * edited. The static constructor ties the three settable booleans to the end of the host, so one
 * run does not hand them on to the next. The nested class holds chess positions as FEN constants,
 * one of which is the first value of fen.
 */
namespace Game;

/// <summary>
/// The developers' switches. Those without a setter are off in every build; turn one on here while you work, and off again.
/// </summary>
public static class Cheats
{
    /// <summary>
    /// Runs before the first use of any property here, so the reset is in place before a switch can
    /// be turned on. roundID and fen are not part of it and keep what was set.
    /// </summary>
    static Cheats() => Engine.Host.Ended += () => underTest = developerMode = skipCelebrationPopups = false;

    public static bool underTest { get; set; }
    public static bool developerMode { get; set; }
    public static bool skipCelebrationPopups { get; set; }
    public static string roundID { get; set; } = "Floor Fixed";
    public static string fen { get; set; } = FenStates.WHITE_PAWN_AT_7_RANK;

    /// <summary>
    /// Built at the first reading and then kept, so every reader gets the same list and the same
    /// cards; what one changes in it, the next one sees.
    /// </summary>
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

    /// <summary>Positions that once showed something; <c>./dev moves NAME</c> prints them.</summary>
    public static class FenStates
    {
        public const string ICBM_1 = "r1bqkb1r/pp3ppp/2n1pn2/2pp4/2P1P3/3P1N2/PP2BPPP/RNBQK2R w KQkq - 1 6";
        public const string BLACK_ABOUT_TO_LOSE = "8/8/3p4/3k4/5Q2/8/8/4K3 w KQkq - 9 13";
        public const string POLITICIAN_ATTACK = "r1bqkbnr/pp1ppppp/8/2pP4/3n4/8/PPPP1PPP/RNBQKBNR w KQkq - 3 4";
        public const string ROAD_ROLLER_1 = "8/5p2/4p1k1/4P3/2Q5/8/8/4K3 w KQkq - 7 8";
        public const string ROLL_CALL_BREAKS_AI = "rnbqkbnr/pp1ppppp/2p5/8/4P3/2PPP3/PPPP1PPP/RNBQKBNR w KQkq - 1 2";
        public const string BLACK_PAWN_ON_END_LINE = "p1bqkb1r/pp3ppp/2n1pn2/2pp4/2P1P3/3P1N2/PP2BPPP/RNBQK2R w KQkq - 1 6";
        public const string WHITE_PAWN_ON_END_LINE = "P1bqkb1r/pp3ppp/2n1pn2/2pp4/2P1P3/3P1N2/PP2BPPP/RNBQK2R w KQkq - 1 6";
        /// <summary>
        /// The last group, n7, is the first rank: a black knight on a1, then seven empty squares.
        /// </summary>
        public const string BLACK_FIGURE_AT_0_0 = "8/2p2p2/5P2/8/1p6/8/1K6/n7 b KQkq - 11 9";
        /// <summary>
        /// FEN counts the ranks from the eighth down and writes White in capitals. After the empty
        /// 8, P1p2p2 puts a white pawn on a7, one step from the last rank, with Black to move.
        /// </summary>
        public const string WHITE_PAWN_AT_7_RANK = "8/P1p2p2/5P2/8/1p6/8/1K6/n7 b KQkq - 11 9";
        public const string GUARDIAN_TEST = "1ppp4/PPP2p2/5P2/8/1p6/8/1K6/8 b KQkq - 11 9";
        public const string BUG_1 = "8/5P2/3pP1p1/RpR1p2p/pppNp1BN/Q2p4/8/4K3 b KQkq - 1 1";
    }
}
