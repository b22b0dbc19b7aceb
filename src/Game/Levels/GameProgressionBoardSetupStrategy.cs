using Engine;

namespace Game;

/// <summary>Builds the board of the profile's current round: a floor's board drawn among its variants, or the story board of a boss.</summary>
public sealed class GameProgressionBoardSetupStrategy(ProfileState profileState) : IBoardSetupStrategy
{
    private delegate BoardSetupConfig Layout(IEnumerable<Figure> army);

    private static readonly Dictionary<string, Layout[]> Floors = new()
    {
        [Rounds.FLOOR_001] = [Boards.XPawnsAlpha, Boards.XPawnsBeta, Boards.XPawnsGamma, Boards.XPawnsDelta, Boards.XPawnsEpsilon],
        [Rounds.FLOOR_002] = [Boards.WorkersAlpha, Boards.WorkersBeta, Boards.WorkersGamma, Boards.WorkersDelta],
        [Rounds.FLOOR_003] = [Boards.PawnLineAlpha, Boards.PawnLineBeta, Boards.PawnLineGamma, Boards.PawnLineDelta],
        [Rounds.FLOOR_004] = [Boards.DoubleBishopsAlpha, Boards.DoubleBishopsBeta, Boards.DoubleBishopsGamma, Boards.DoubleBishopsDelta],
        [Rounds.FLOOR_005] = [Boards.ChampionsAlpha, Boards.ChampionsBeta],
        [Rounds.FLOOR_101] = [Boards.PawnLineWithBishops, Boards.PawnLineWithKnights, Boards.PawnLineWithKnightAndBishop],
        [Rounds.FLOOR_102] = [Boards.DarknessAlpha, Boards.DarknessBeta, Boards.DarknessGamma],
        [Rounds.FLOOR_103] = [Boards.ArmoredRooksAlpha, Boards.ArmoredRooksBeta, Boards.ArmoredBishopAndRook],
        [Rounds.FLOOR_104] = [Boards.SingleHoleAlpha, Boards.SingleHoleBeta, Boards.SingleHoleGamma],
        [Rounds.FLOOR_105] = [Boards.RookMagazineAlpha, Boards.RookMagazineBeta],
        [Rounds.FLOOR_201] = [Boards.AutocratAlpha, Boards.AutocratBeta],
        [Rounds.FLOOR_202] = [Boards.KnightsInTheDark],
        [Rounds.FLOOR_203] = [Boards.MelancholicPawnsAlpha, Boards.MelancholicPawnsBeta],
        [Rounds.FLOOR_204] = [Boards.TwoHolesAlpha, Boards.TwoHolesBeta],
        [Rounds.FLOOR_205] = [Boards.ArmoredPonies],
        [Rounds.FLOOR_301] = [Boards.QuadrupleBishopsAlpha, Boards.QuadrupleBishopsBeta],
        [Rounds.FLOOR_302] = [Boards.CagedZombies],
        [Rounds.FLOOR_303] = [Boards.HorsesOnALeashAlpha, Boards.HorsesOnALeashBeta],
        [Rounds.FLOOR_304] = [Boards.MirrorMatch],
        [Rounds.FLOOR_305] = [Boards.RepublicAlpha, Boards.RepublicBeta],
        [Rounds.FLOOR_401] = [Boards.ForTheKing],
        [Rounds.FLOOR_402] = [Boards.NoblessOblidgeAlpha, Boards.NoblessOblidgeBeta],
        [Rounds.FLOOR_403] = [Boards.Oligarch],
        [Rounds.FLOOR_404] = [Boards.SixtupleBishops],
        [Rounds.FLOOR_405] = [Boards.InfectedPawn],
        [Rounds.FLOOR_501] = [Boards.PawnAndRooksLinks],
        [Rounds.FLOOR_502] = [Boards.Holes],
        [Rounds.FLOOR_503] = [Boards.PawnLineWithBishopsAndKnights],
        [Rounds.FLOOR_504] = [Boards.ZombiesInTheDark],
        [Rounds.FLOOR_505] = [Boards.MineField],
        [Rounds.FLOOR_601] = [Boards.TheLine],
        [Rounds.FLOOR_602] = [Boards.MinedHoles],
        [Rounds.FLOOR_603] = [Boards.PawnAndRooksRandomLinks],
        [Rounds.FLOOR_604] = [Boards.ArmoredSquadAlpha, Boards.ArmoredSquadBeta],
        [Rounds.FLOOR_605] = [Boards.NoMansLand],
        [Rounds.FLOOR_701] = [Boards.Hostage],
        [Rounds.FLOOR_702] = [Boards.ThreeKingdomsAlpha, Boards.ThreeKingdomsBeta],
        [Rounds.FIXED] = [Boards.Fixed],
        [Rounds.TEST] = [Boards.TestBoard],
    };

    /// <summary>How many variants a floor has; 1 for a story board.</summary>
    public static int VariantsOf(string roundId) => Floors.TryGetValue(roundId, out var layouts) ? layouts.Length : 1;

    /// <summary>Makes the draw of a floor's variant always give this one, for tools that show them all.</summary>
    public int? Variant { get; init; }

    private string Round => profileState.currentRoundId;

    public BoardSetupConfig GetBoardSetup()
    {
        var setup = Rounds.IsRandomFloor(Round) ? GetRandomFloorBoardConfig() : new BoardSetupConfig { figures = StoryBoard() };
        setup.initialMana = 1;
        if (Rounds.IndexOf(Round) >= 0) setup.roundId = Round;
        if (Cheats.fixedCards) setup.initialHand = Cheats.testingCards;
        setup.initialMegapieceHealth = GetInitialMegapieceHealth();
        setup.useDanceMode = Round == Rounds.DANCE_MONARCH;
        if (setup.useDanceMode) setup.danceModeSoundtrack = Engine.Clip.Load("Audio/Music/DanceMonarch/Part B");
        setup.useStorm = !setup.useDanceMode;
        setup.extraRounds = setup.useDanceMode ? DanceRounds() : null;
        return setup;
    }

    public int GetInitialMegapieceHealth() => Round == Rounds.ZEZU ? 3 : -1;

    private List<Figure> WhiteFigures()
    {
        if (!Cheats.extraFigures && profileState.remainingFiguresThisRound is { Count: > 0 } survivors) return survivors;
        var start = BoardNotation.Figures("White Q d1, K e1");
        if (Cheats.extraFigures) start.AddRange(BoardNotation.Figures("White R a1, N b1, B c1 f1, N g1, R h1, P c2 d2 e2 f2"));
        start.AddRange(profileState.purchasedFigures.ConvertAll(figure => figure.Clone()));
        return start;
    }

    private BoardSetupConfig GetRandomFloorBoardConfig()
    {
        if (Round == Rounds.TRAILER) return TrailerBoards.CurrentTrailerBoard;
        if (!Floors.TryGetValue(Round, out var layouts)) throw new InvalidOperationException($"No random floor board defined for round: {Round}");
        var boards = layouts.Select(layout => layout(WhiteFigures())).ToArray();
        var board = Variant is { } chosen ? boards[chosen] : boards.Length == 1 ? boards[0] : Boards.Random(boards[0], boards[1..]);
        var firstTime = Rounds.IndexOf(profileState.maxAchievedRoundId) <= Rounds.IndexOf(Round);
        return Round == Rounds.FLOOR_004 && firstTime ? Boards.LoneBishop(board) : board;
    }

    private List<Figure> StoryBoard() => [.. WhiteFigures(), .. BlackFigures()];

    private List<Figure> BlackFigures() => Round switch
    {
        Rounds.INTRO => BoardNotation.Figures(profileState.defeatedGuardCount == 0 ? "Black P e7" : "Black P d7 e7 f7"),
        Rounds.GENERAL => BoardNotation.Figures(profileState.defeatedGeneralCount == 0
            ? "Black P b7 c7 d7 [Armored] e7 [Armored] f7 g7, N b8"
            : "Black P b7 c7 [Armored] d7 [Armored] e7 [Armored] f7 [Armored] g7, N b8"),
        Rounds.VAMPIRE => BoardNotation.Figures("Black P b7 c7 d7 e7 f7 g7, R b8, B c8, Q d8, B f8, R g8"),
        Rounds.MELANCHOLY => MelancholyBoard(),
        Rounds.ZEZU => [],
        Rounds.DIVIRE => BoardNotation.Figures(profileState.storyState.Contains("Divire_Intro_Pre_Skip")
            ? "Black Pod a8, B b8, P a6 h6 a7 b7 c7 d7 e7 f7 g7 h7, R c8 f8, B g8, Q d8 e8, N d6 e6"
            : "Black Pod a8 h8, B b8, P a6 h6, B g8, P a7 b7 c7 d7 e7 f7 g7 h7, R c8 f8, Q d8 e8, N d6 e6"),
        Rounds.MIMIC_QUEEN => MimicQueenBoard(),
        Rounds.DANCE_MONARCH => BoardNotation.Figures("Black R a6 h6; " + DanceWalls),
        Rounds.BLOOD_QUEEN_FINAL => BoardNotation.Figures("Black P a7 b7 c7 d7 e7 f7 g7 h7, R a8 h8, N b8 g8, B c8 f8, Q d8 e8"),
        _ => FullBlackBoard(),
    };

    private static List<Figure> FullBlackBoard() => BoardNotation.Figures("Black P a7 b7 c7 d7 e7 f7 g7 h7, R a8, N b8, B c8, Q d8, K e8, B f8, N g8, R h8");

    /// <summary>The guard with two knights behind it, for a battle outside the ladder.</summary>
    public static List<Figure> KnightBlackBoard() => BoardNotation.Figures("Black P d7 e7 f7, N d8 f8");

    private List<Figure> MelancholyBoard()
    {
        var figures = BoardNotation.Figures(profileState.storyState.Contains("Melancholy_Queen_Intro_Pre_Skip")
            ? "Black P b7 c7 d7 e7 f7 g7, Q e8"
            : "Black P b7 c7 d7 e7 f7 g7 b8 c8 d8 f8 g8, Q e8");
        foreach (var figure in figures) figure.qualifiers.Add(FigureQualifier.Overtaking);
        return figures;
    }

    /// <summary>The pieces behind the pawns wear masks and stand in any order.</summary>
    private static List<Figure> MimicQueenBoard()
    {
        var figures = FullBlackBoard();
        figures.RemoveAll(figure => figure.type == FigureType.King);
        var masked = figures.FindAll(figure => figure.type != FigureType.Pawn);
        var types = masked.ConvertAll(figure => figure.type);
        for (var n = types.Count; n >= 2; n--)
        {
            var k = Chance.Rules.Int(0, n);
            (types[k], types[n - 1]) = (types[n - 1], types[k]);
        }
        for (var i = 0; i < masked.Count; i++)
        {
            figures[figures.IndexOf(masked[i])] = new Figure(types[i], PlayerSide.Black, masked[i].position) { wearsMimicMask = true };
        }
        return figures;
    }

    private const string DanceWalls = "Walls a7 b7 c7 d7 e7 f7 g7 h7 a5 b5 c5 d5 e5 f5 g5 h5";

    private static List<List<Figure>> DanceRounds() =>
    [
        BoardNotation.Figures("Black R a6 a8; " + DanceWalls),
        BoardNotation.Figures("Black P e7"),
        BoardNotation.Figures("Black P c7 d6 e7 f6"),
        BoardNotation.Figures("Black P a7 b6 c7 d6 e7 f6 g7 h6"),
        BoardNotation.Figures("Black P a7 b6 c7 d6 e7 f6 g7 h6 b8 d8 f8 h8"),
    ];
}
