/*
 * Puts whole battles into chosen states: a crowded board, special rounds, fog, storm, exits and
 * screen effects. A scene first sets its profile, setup or loop override, then builds the game
 * scene, and often queues later steps with After. Several scenes start from Match or Battle and
 * add to it. The delays of After calls made directly in a scene method all count from the scene's
 * start, so they run side by side and their numbers alone decide the order.
 */
using Engine;
using Game;
using Game.Fx;

namespace Workbench;

/// <summary>Battles at a moment worth looking at.</summary>
internal static class MatchScenes
{
    /// <summary>A battle in full swing: everything that the table can show at once, and a knight in the player's hand.</summary>
    [TestScene("match")]
    private static void Battle()
    {
        // The profile is held in memory and put in place before the scene is built, so the battle
        // starts from these values.
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(new ProfileState
        {
            currentRoundId = Rounds.VAMPIRE,
            difficulty = Difficulty.Nobility,
            storedMana = 24,
            unlockedPowerups = [PowerupType.Stamina],
            deck = [.. Enum.GetValues<CardType>().Take(17).Select(Card.Of)],
        });
        GameController.LoopOverride = game => new OneBattle(game, InFullSwing);
        GameScene.Build();
        // The figure on (5, 2) is the white knight on f3 in the position set up by InFullSwing.
        After(1.7, game => game.OnStartDragFigure(game.GetFigure(new BoardPosition(5, 2))!)).Forget();
    }

    private static BoardSetupConfig InFullSwing()
    {
        var figures = FenUtils.ParseFen("r1bqkb1r/ppp2ppp/2np3*/p3p1b1/2B1P3/2N2N2/PP3PPΩ/R1BQK2R");
        foreach (var figure in figures)
        {
            // Turns the black figures in row 4 into corrupted ones, except in column 4. Here that
            // means the pawn on (0, 4) and the bishop on (6, 4), while the pawn on (4, 4) stays
            // black.
            if (figure.side == PlayerSide.Black && figure.position.y == 4 && figure.position.x != 4) figure.side = PlayerSide.Corrupted;
            // Matches one figure, the white pawn on f2.
            if (figure is { side: PlayerSide.White, position: { x: 5, y: 1 } }) figure.qualifiers.Add(FigureQualifier.EnPassant);
        }
        // The square (0, 2) is empty in the position above, so the present shares it with nobody.
        figures.Add(new Figure(FigureType.Present, PlayerSide.None, new BoardPosition(0, 2)) { presentType = PresentType.Ribbons });
        CardType[] hand = [CardType.RoadRoller, CardType.Poison, CardType.Freeze, CardType.GuardianAngel, CardType.ICBM];
        return new BoardSetupConfig { figures = figures, initialHand = [.. hand.Select(Card.Of)], useStorm = false };
    }

    /// <summary>A battle that has just begun.</summary>
    [TestScene("first-turn")]
    private static void Match()
    {
        BattleSetup.Default.Install();
        GameScene.Build();
    }

    /// <summary>The mouse asks what things on the table are, one a second, in a turn with as many points as there can be.</summary>
    [TestScene("explained")]
    private static void Explained()
    {
        Battle();
        // Battle picks up the knight at 1.7 seconds, so this has to come later: it puts the knight
        // down again before the pointer starts to move.
        After(2, game =>
        {
            game.OnCancelFigureDrag();
            game.GetGameState()!.actionPoints = GameController.MAX_ACTION_POINTS;
            game.activeEffectsManager!.RegisterEffect("explained", Card.Of(CardType.Investment), 2);
            game.RenderState(false);
            // The nodes are collected only now, when the battle has built them. The pointer
            // reaches the first at about second 3 and the last of the five at about second 7.
            PointAt([game.actionPointCounter!.Node, game.manaCounter!.Node, game.drawDeckRenderer!.Node, Scenes.Find("Orders")!, game.activeEffectsManager.Node]).Forget();
        }).Forget();
    }

    /// <summary>
    /// Waits before each move, so the first thing is also pointed at only after a second.
    /// </summary>
    private static async Task PointAt(Node[] things)
    {
        foreach (var thing in things)
        {
            await Wait.Seconds(1);
            Input.InjectMove(Camera.Main!.WorldToScreen(thing.Position2));
        }
    }

    /// <summary>The ladder without an end, which no menu leads to.</summary>
    [TestScene("endless")]
    private static void Endless()
    {
        var profile = new ProfileState { currentRoundId = Rounds.ENDLESS };
        var saves = new InMemoryProfileStateProvider(profile);
        ProfileStateProviderFactory.stateProviderOverride = saves;
        // The mode and the save provider are given the same profile object, so both start from the
        // endless round.
        GameController.LoopOverride = game => new EndlessMode(game, game, profile, saves);
        GameScene.Build();
    }

    [TestScene("dance")]
    private static void Dance()
    {
        (BattleSetup.Default with { Round = Rounds.DANCE_MONARCH }).Install();
        GameScene.Build();
    }

    [TestScene("zezu")]
    private static void Zezu()
    {
        (BattleSetup.Default with { Round = Rounds.ZEZU, Hand = "Treat,Treat,Armor" }).Install();
        GameScene.Build();
        After(4, game =>
        {
            // Neither call is awaited, so the treat is launched while the megapiece is being sent
            // away.
            game.SendMegapieceAway().Forget();
            game.LaunchTreat().Forget();
        }).Forget();
        // Counted from the scene's start: it comes back three seconds after it was sent away, and
        // the rocket follows three seconds later.
        After(7, game => game.BringBackMegapiece().Forget()).Forget();
        After(10, game => SingleCellRocketAttack.Perform(game, new BoardPosition(2, 1), new BoardPosition(3, 7)).Forget()).Forget();
    }

    /// <summary>In a window the key L switches them, and the digits choose how they dance.</summary>
    [TestScene("spotlights")]
    private static void Spotlights()
    {
        Match();
        new Node("Spotlights").Add(new DancingSpotlightsController { enableOnStart = true });
    }

    [TestScene("vibrancy")]
    private static void Vibrancy()
    {
        Match();
        new VibrancyPass().Enabled = true;
    }

    [TestScene("glitch")]
    private static void Glitch()
    {
        Match();
        // A static switch, so it needs no node and stays on until something turns it off.
        GlitchPass.Enabled = true;
    }

    /// <summary>What has not been seen, and how a move opens it.</summary>
    [TestScene("fog", Lasts = 9)]
    private static void Fog()
    {
        Match();
        After(2, game =>
        {
            var fog = game.fogOfWarManager!;
            // The board renderer is given the fog manager as well, before anything is hidden or
            // any spot is added.
            game.boardRenderer.fogOfWarManager = fog;
            fog.Node.Active = true;
            fog.HideAll();
            // After everything is hidden, rows 0 to 2 are opened across all eight columns, 24
            // cells in all. The texture is updated once, after the last of them.
            for (var x = 0; x < 8; x++)
            {
                for (var y = 0; y < 3; y++) fog.RevealCellImmediate(new BoardPosition(x, y), 1);
            }
            fog.ForceTextureUpdate();
            // The spots run up column 3 from row 2 to row 7: the first lies on an open cell, the
            // other five under the fog.
            for (var y = 2; y < 8; y++) game.boardRenderer.AddSpot(new BoardPosition(3, y), attacking: false, selfHarming: false, forceOverlay: false);
        }).Forget();
        // Nothing of what these two do may be seen.
        After(3, game =>
        {
            FigureRenderer At(int x, int y) => game.GetFigureRenderer(game.GetFigure(new BoardPosition(x, y))!)!;
            At(0, 6).PlayMoveAnimation(game.boardRenderer.GetCellCenter(new BoardPosition(0, 3)), easeOut: true).Forget();
            At(6, 6).PlayHazardDeath(HazardPieceKind.Mine, System.Numerics.Vector2.UnitY);
        }).Forget();
        // Opens the fog around (3, 4), a cell in the hidden part that already carries one of the
        // spots.
        After(4, game => game.fogOfWarManager!.RevealRadius(new BoardPosition(3, 4), 2, 1)).Forget();
    }

    /// <summary>The storm comes in by two rings and shows where it will stand next.</summary>
    [TestScene("storm", Lasts = 9)]
    private static void Storm()
    {
        Match();
        After(3, game =>
        {
            game.boardStorm!.Node.Active = true;
            game.boardStorm.SetProgressImmediate(0.3f);
            // The storm stands at 0.3 and announces 0.6. The step a second later moves it to the
            // same 0.6, so the two numbers must be changed together.
            game.boardStorm.ShowAnticipationAtProgress(0.6f);
        }).Forget();
        After(4, game =>
        {
            // The announcement is taken away as the storm sets out for the place it marked.
            game.boardStorm!.HideAnticipation();
            game.boardStorm.SetProgress(0.6f);
        }).Forget();
    }

    [TestScene("exits")]
    private static void Exits()
    {
        Match();
        After(3, game =>
        {
            game.GetGameState()!.exitSquares.AddRange([new BoardPosition(0, 7), new BoardPosition(7, 7)]);
            // The two far corners were only added to the state; rendering is what brings them onto
            // the board.
            game.RenderState(false);
        }).Forget();
    }

    /// <summary>
    /// Runs an action after a delay and, unlike OnTable, does not ask whether the battle is running
    /// or unlocked. The delay must therefore be long enough for what the action touches.
    /// </summary>
    private static async Task After(double seconds, Action<GameController> happens)
    {
        await Wait.Seconds(seconds);
        // If there is no controller by then, the action is quietly dropped.
        if (GameController.instance is { } game) happens(game);
    }
}
