/*
 * Builds the starting boards of the campaign and inspects them without playing. On makes a profile
 * for a round with a bought army, Board turns it into a setup, and Check holds the rules that the
 * boards share. The remaining tests pin down single rounds: who marches on, how many enemies stand
 * there, how an army is shuffled or mirrored. Where a test has to cover chance it seeds
 * Chance.Rules first, so a failing board can be built again.
 */
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class BoardsTests
{
    /// <summary>
    /// Fourteen bought figures; king and queen come on top without being listed, which makes
    /// sixteen.
    /// </summary>
    private const string FullArmy = "PPPPPPPPNNBBRR";

    /// <summary>
    /// The furthest round is the last one, so nothing is held back for lack of progress; a test
    /// that needs less overwrites it.
    /// </summary>
    private static ProfileState On(string round, string army = FullArmy) =>
        new() { currentRoundId = round, maxAchievedRoundId = Rounds.finalRound, purchasedFigures = ArmyNotation.Figures(army) };

    /// <summary>
    /// A null variant leaves the choice to the strategy.
    /// </summary>
    private static BoardSetupConfig Board(ProfileState profile, int? variant = null) =>
        new GameProgressionBoardSetupStrategy(profile) { Variant = variant }.GetBoardSetup();

    public static TheoryData<string, int> EveryBoard()
    {
        var data = new TheoryData<string, int>();
        foreach (var round in Rounds.rounds)
        {
            // One row for each variant, so a failure names both the round and the variant.
            for (var variant = 0; variant < GameProgressionBoardSetupStrategy.VariantsOf(round); variant++) data.Add(round, variant);
        }
        return data;
    }

    [Theory]
    [MemberData(nameof(EveryBoard))]
    public void Every_board_can_be_played_with_the_whole_army_and_with_the_royal_pair_alone(string round, int variant)
    {
        foreach (var army in new[] { FullArmy, "" })
        {
            // Some boards draw cells by chance.
            for (var seed = 1; seed <= 10; seed++)
            {
                Chance.Rules.Seed(seed);
                // Two more than the army text has letters, for the king and queen: 16 for the full
                // army and 2 for the empty one.
                Check(Board(On(round, army), variant), army.Length + 2);
            }
        }
    }

    private static void Check(BoardSetupConfig board, int armySize)
    {
        var cells = board.figures.ConvertAll(figure => figure.position);
        Assert.All(cells, cell => Assert.True(cell.WithinBoardBounds()));
        // Walls and holes are figures too, so they may not share a cell with anything either.
        Assert.Equal(cells.Count, cells.Distinct().Count());

        var white = board.figures.FindAll(figure => figure.side == PlayerSide.White);
        Assert.Equal(armySize, white.Count);
        // Single fails on a second king as well, so Black has none on these boards.
        Assert.Equal(PlayerSide.White, Assert.Single(board.figures, figure => figure.type == FigureType.King).side);
        Assert.All(board.figures, figure => Assert.Equal(figure.qualifiers.Count, figure.qualifiers.Distinct().Count()));

        Assert.Equal(1, board.initialMana);
        // Each board has either the storm or the dance, and only a dance brings extra rounds.
        Assert.Equal(board.useDanceMode, !board.useStorm);
        Assert.Equal(board.useDanceMode, board.extraRounds != null);
        // Exits and mines must lie on free cells, and both ends of a link need a black figure.
        Assert.Empty(cells.Intersect(board.exitSquares));
        Assert.Empty(cells.Intersect(board.initialMinePositions));
        Assert.All(board.initialLinkedPositions, link =>
            Assert.All([link.position1, link.position2], cell => Assert.Contains(board.figures, figure => figure.position == cell && figure.side == PlayerSide.Black)));

        var state = new GameState { figures = board.figures };
        var moves = new LegalMoveEvaluator(state);
        // White moves first and would be stuck without a legal move; moves that leave the king in
        // check do not count here.
        Assert.Contains(white, figure => moves.FindLegalMoves(figure, true).Count > 0);
        // Somebody or something has to be beaten, unless the boss stands beside the board.
        Assert.True(board.initialMegapieceHealth > 0 || board.figures.Exists(figure => figure.side is PlayerSide.Black or PlayerSide.Corrupted || figure.type == FigureType.Hole));
    }

    [Fact]
    public void The_ladder_has_forty_six_rounds_and_no_other_floors()
    {
        Assert.Equal(46, Rounds.rounds.Distinct().Count());
        Assert.Equal((Rounds.INTRO, Rounds.BLOOD_QUEEN_FINAL), (Rounds.firstRound, Rounds.finalRound));
        Assert.Throws<InvalidOperationException>(() => Board(On("Floor 703")));
    }

    [Fact]
    public void Survivors_march_on_themselves_and_bought_figures_are_copied()
    {
        var profile = On("Floor 001", "PN");
        // The board must not hold the profile's own objects, or changes in battle would reach the
        // bought army.
        Assert.DoesNotContain(Board(profile).figures, profile.purchasedFigures.Contains);
        profile.remainingFiguresThisRound = BoardNotation.Figures("White K e1, P a2");
        Assert.Equal(profile.remainingFiguresThisRound, Board(profile).figures.FindAll(figure => figure.side == PlayerSide.White));
        // An empty list counts like no list: king, queen, pawn and knight are set up from the
        // purchases, four in all. The two survivors above came alone, without a queen.
        profile.remainingFiguresThisRound = [];
        Assert.Equal(4, Board(profile).figures.Count(figure => figure.side == PlayerSide.White));
    }

    /// <summary>
    /// The board is that of Floor 004 throughout. A furthest round of Floor 005 shows that it was
    /// beaten once, which brings the second bishop; Floor 003 and Floor 004 itself do not.
    /// </summary>
    [Theory]
    [InlineData("Floor 003", 1)]
    [InlineData("Floor 004", 1)]
    [InlineData("Floor 005", 2)]
    [InlineData("Rooftop", 1)]
    public void A_second_bishop_waits_until_the_first_was_beaten(string furthest, int bishops)
    {
        var profile = On("Floor 004");
        profile.maxAchievedRoundId = furthest;
        for (var variant = 0; variant < 4; variant++)
        {
            Assert.Equal(bishops, Board(profile, variant).figures.Count(figure => figure is { side: PlayerSide.Black, type: FigureType.Bishop }));
        }
    }

    [Fact]
    public void Bosses_remember_what_has_happened()
    {
        // The optional action changes the profile before the board is built, so the same round can
        // be counted with and without a memory.
        int Enemies(string round, Action<ProfileState>? before = null)
        {
            var profile = On(round);
            before?.Invoke(profile);
            return Board(profile).figures.Count(figure => figure.side == PlayerSide.Black);
        }

        // Each pair is the number of black figures without and with the remembered event. A beaten
        // guard raises the Intro from 1 to 3, while the skip flags lower the other two from 12 to
        // 7 and from 20 to 19.
        Assert.Equal((1, 3), (Enemies("Intro"), Enemies("Intro", profile => profile.defeatedGuardCount = 1)));
        Assert.Equal((12, 7), (Enemies("Melancholy"), Enemies("Melancholy", profile => profile.storyState.booleans["Melancholy_Queen_Intro_Pre_Skip"] = true)));
        Assert.Equal((20, 19), (Enemies("Divire"), Enemies("Divire", profile => profile.storyState.booleans["Divire_Intro_Pre_Skip"] = true)));
        Assert.Equal(3, Board(On("Zezu")).initialMegapieceHealth);
    }

    [Fact]
    public void The_mimic_queen_shuffles_the_same_pieces_behind_her_pawns()
    {
        var orders = new HashSet<string>();
        for (var seed = 1; seed <= 20; seed++)
        {
            Chance.Rules.Seed(seed);
            var masked = Board(On("Mimic")).figures.FindAll(figure => figure.wearsMimicMask);
            // The masks cover the back rank except e8; the sorted letters below prove that the set
            // of pieces stays the same whatever the seed.
            Assert.Equal("a8 b8 c8 d8 f8 g8 h8", string.Join(' ', masked.Select(figure => figure.position.ToFen())));
            Assert.Equal("BBNNQRR", string.Concat(masked.Select(figure => char.ToUpperInvariant(figure.GetFENType())).Order()));
            orders.Add(string.Concat(masked.Select(figure => figure.GetFENType())));
        }
        // Seven pieces with three equal pairs have 7! / (2 * 2 * 2) = 630 orders, so twenty seeds
        // rarely repeat one. Asking for more than ten leaves room for chance and still catches a
        // fixed order.
        Assert.True(orders.Count > 10);
    }

    [Fact]
    public void The_mirror_turns_the_army_round_and_demotes_its_royals()
    {
        var black = Board(On("Floor 304", "P")).figures.FindAll(figure => figure.side == PlayerSide.Black);
        // King and queen come back as a rook and a pawn with the Politician qualifier, so the
        // mirrored side has no king; the bought pawn stays a pawn.
        Assert.Equal("Rook e8, Pawn d8 Politician, Pawn e7", string.Join(", ", black.Select(figure => $"{figure.type} {figure.position.ToFen()} {string.Join(' ', figure.qualifiers)}".TrimEnd())));
    }
}
