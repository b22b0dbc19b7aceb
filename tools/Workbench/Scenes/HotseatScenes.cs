using Engine;
using Game;
using Game.Hotseat;

namespace Workbench;

/// <summary>Matches for two people on one device, from any of their pages.</summary>
internal static class HotseatScenes
{
    [TestScene("hotseat-modes")]
    private static void Modes() => HotseatModeScreen.Show(new HotseatSave.Data { mode = HotseatMode.Versus, playerToMove = 1 }).Forget();

    /// <summary>The saved Escape has been played to its end.</summary>
    [TestScene("hotseat-modes-over")]
    private static void ModesOver() => HotseatModeScreen.Show(new HotseatSave.Data { halves = [new() { finished = true }, new() { finished = true }] }).Forget();

    [TestScene("hotseat-rules")]
    private static void Rules()
    {
        HotseatMatch.Start().UseVersus();
        HotseatSetupScreen.Show(HotseatMatch.Current!).Forget();
    }

    [TestScene("escape-lessons")]
    private static void EscapeLessons() => Lessons(HotseatMode.Escape);

    [TestScene("versus-lessons")]
    private static void VersusLessons() => Lessons(HotseatMode.Versus);

    /// <summary>A new step every two seconds.</summary>
    private static void Lessons(HotseatMode mode)
    {
        HotseatTutorialScreen.Show(mode).Forget();
        GoOn().Forget();

        static async Task GoOn()
        {
            for (var i = 0; i < 4; i++)
            {
                await Wait.Seconds(2);
                Scenes.FindAll<Button>().Find(button => button.Name == "Next")?.Click();
            }
        }
    }

    [TestScene("versus")]
    private static void Versus() => Play(match => match.UseVersus());

    [TestScene("versus-untimed")]
    private static void VersusUntimed() => Play(match => match.UseVersus(), seconds: 0);

    /// <summary>White, who is rich and has something to remember, has moved after three seconds; the board turns to Black.</summary>
    [TestScene("versus-turn", Lasts = 7)]
    private static void VersusTurn()
    {
        Play(match => match.UseVersus());
        Later(game =>
        {
            var state = game.GetGameState()!;
            (state.mana, state.actionPoints, game.Versus!.waitingMana) = (20, 1, 6);
            game.AscensionMemory(Card.memory);
            game.RenderState(false);
            var pawn = game.GetFigure(BoardPosition.FromFen("e2"))!;
            if (game.FindMatchingMoveSet(pawn, BoardPosition.FromFen("e4")) is { } move) game.MakePlayerTurn(move).Forget();
        }).Forget();
    }

    /// <summary>The players sit face to face: the picture turns with the board. With <c>--phone</c>.</summary>
    [TestScene("versus-facing")]
    private static void VersusFacing()
    {
        VersusTurn();
        HotseatMatch.Current!.settings.faceToFace = true;
    }

    /// <summary>White moves after three seconds and wants to give up while the board turns: the next one is asked.</summary>
    [TestScene("versus-resign", Lasts = 7)]
    private static void VersusResign()
    {
        VersusTurn();
        Resign().Forget();

        static async Task Resign()
        {
            await Wait.Until(() => GameController.instance is { BoardTurning: true });
            GameController.instance!.menu!.Show();
            Scenes.FindAll<Button>().Find(button => button.Name == "Resign")!.Click();
        }
    }

    /// <summary>A rich White looks at the offer with most words after three seconds.</summary>
    [TestScene("versus-offer")]
    private static void VersusOffer()
    {
        Play(match => match.UseVersus());
        Later(game =>
        {
            game.GetGameState()!.mana = 20;
            game.Versus!.stock[0] = Card.Of(CardType.ShapeShifter);
            HotseatVersusOffer.Show(game, 0).Forget();
        }).Forget();
    }

    [TestScene("versus-sacrifice")]
    private static void VersusSacrifice()
    {
        Play(match => match.UseVersus());
        Later(game => game.SacrificeForVersusShop().Forget()).Forget();
    }

    /// <summary>Somebody who has bought much.</summary>
    [TestScene("versus-hand")]
    private static void VersusHand()
    {
        Play(match => match.UseVersus());
        Later(game =>
        {
            foreach (var type in (CardType[])[CardType.Armor, CardType.Wall, CardType.Freeze, CardType.Ghost, CardType.Party]) game.AddCardToHand(Card.Of(type)).Forget();
        }).Forget();
    }

    /// <summary>A king in the far row loses a heart after three seconds.</summary>
    [TestScene("versus-heart", Lasts = 8)]
    private static void VersusHeart()
    {
        Play(match => match.UseVersus());
        Later(game => game.AttackFigureAtPosition(game.GetFigure(BoardPosition.FromFen("d1"))!, BoardPosition.FromFen("e8"), GameController.AttackStyle.Melee).Forget()).Forget();
    }

    /// <summary>Black's king loses his last heart after three seconds.</summary>
    [TestScene("versus-verdict")]
    private static void VersusVerdict()
    {
        Play(match => match.UseVersus());
        Later(game =>
        {
            game.Versus!.Of(PlayerSide.Black)!.hearts = 1;
            game.AttackFigureAtPosition(game.GetFigure(BoardPosition.FromFen("d1"))!, BoardPosition.FromFen("e8"), GameController.AttackStyle.Melee).Forget();
        }).Forget();
    }

    /// <summary>After three seconds White's king could still move, but nowhere safe.</summary>
    [TestScene("versus-cornered")]
    private static void VersusCornered()
    {
        Play(match => match.UseVersus());
        Later(game =>
        {
            game.RemoveAllFigures();
            foreach (var figure in FenUtils.ParseFen("4k1r1/8/8/8/8/8/r7/7K")) game.AddFigure(figure, animate: false);
            game.CheckForMate();
        }).Forget();
    }

    /// <summary>Somebody points at an enemy with much about it.</summary>
    [TestScene("piece-cards")]
    private static void PieceCards()
    {
        Play(match => match.UseVersus());
        Later(game =>
        {
            var rook = game.GetFigure(BoardPosition.FromFen("a8"))!;
            rook.qualifiers.AddRange([FigureQualifier.Frozen, FigureQualifier.Armored, FigureQualifier.Sage, FigureQualifier.Poisonous, FigureQualifier.Berserker]);
            game.RenderState(false);
            game.OnFigureModeAgnosticHover(rook);
        }).Forget();
    }

    /// <summary>A second later one of its cards is clicked.</summary>
    [TestScene("piece-card", Lasts = 6)]
    private static void PieceCard()
    {
        PieceCards();
        Later(_ => Scenes.Find<HotseatPieceInfo>()!.Node.Children[1].GetInChildren<Button>()!.Click(), 4).Forget();
        Later(_ => Scenes.Find<HotseatCardDetail>()!.Node.Find("Sheet/Back")!.Get<Button>()!.Click(), 5).Forget();
    }

    /// <summary>Presents fall after three seconds, both on White's heads: one is caught, the other knocked off.</summary>
    [TestScene("versus-presents", Lasts = 12)]
    private static void VersusPresents()
    {
        Play(match => match.UseVersus());
        Later(game =>
        {
            game.GetFigure(BoardPosition.FromFen("b1"))!.position = VersusRules.PresentSquare(PlayerSide.White);
            game.GetFigure(BoardPosition.FromFen("d1"))!.position = VersusRules.PresentSquare(PlayerSide.Black);
            game.RenderState(false);
            game.AnnounceVersusPresents();
            game.DropVersusPresents().Forget();
        }).Forget();
    }

    /// <summary>Both presents lie on the ground when White comes: one is walked into, the other stamped on.</summary>
    [TestScene("versus-presents-found", Lasts = 12)]
    private static void VersusPresentsFound()
    {
        Play(match => match.UseVersus());
        Later(game => Find(game).Forget()).Forget();

        static async Task Find(GameController game)
        {
            game.Versus!.bag = [CardType.Garden];
            game.AnnounceVersusPresents();
            await game.DropVersusPresents();
            await Wait.Seconds(0.5);
            game.GetFigure(BoardPosition.FromFen("d1"))!.position = VersusRules.PresentSquare(PlayerSide.Black);
            game.GetFigure(BoardPosition.FromFen("b1"))!.position = VersusRules.PresentSquare(PlayerSide.White);
            game.RenderState(false);
            await game.DropVersusPresents();
        }
    }

    private static async Task Later(Action<GameController> happens, double seconds = 3)
    {
        await Wait.Seconds(seconds);
        happens(GameController.instance!);
    }

    [TestScene("escape")]
    private static void Escape() => Play(match =>
    {
        match.UseEscape();
        (match.profile.descent!.phase, match.profile.descent.round) = (DescentPhase.Battle, 2);
    });

    /// <summary>All guards are frozen when the runaway moves after eight seconds.</summary>
    [TestScene("escape-stuck", Lasts = 12)]
    private static void EscapeStuck() => LastMove(guards => guards.ForEach(guard => guard.qualifiers.Add(FigureQualifier.Frozen)));

    /// <summary>The last guard is a pawn before a wall.</summary>
    [TestScene("escape-cornered", Lasts = 12)]
    private static void EscapeCornered() => LastMove(guards =>
    {
        var (game, last) = (GameController.instance!, guards.Find(guard => guard.type == FigureType.Pawn)!);
        foreach (var guard in guards.FindAll(guard => guard != last)) game.RemoveFigureCancellable(guard, animated: false, shatter: false, replaced: false).Forget();
        game.AddFigure(Figure.Wall(last.position.Forward(PlayerSide.Black)!.Value), animate: false);
    });

    /// <summary>The runaway has used up the last turn.</summary>
    [TestScene("escape-caught", Lasts = 14)]
    private static void EscapeCaught() => LastMove(_ =>
    {
        var battle = GameController.instance!.GetGameState()!.ascensionBattle!;
        battle.turn = battle.turnLimit;
    });

    /// <summary>The guards' commander reads the rules.</summary>
    [TestScene("escape-rules", Lasts = 14)]
    private static void EscapeRules()
    {
        LastMove(_ => { });
        Later(game => game.menu!.ShowTutorialLog(), 12).Forget();
    }

    private static void LastMove(Action<List<Figure>> prepare)
    {
        Escape();
        Later(game =>
        {
            prepare(game.GetGameState()!.figures.FindAll(figure => figure.side == PlayerSide.Black));
            game.RenderState(false);
            game.MakePlayerTurn(game.FindMatchingMoveSet(game.GetFigure(BoardPosition.FromFen("e2"))!, BoardPosition.FromFen("e4"))!).Forget();
        }, 8).Forget();
    }

    /// <summary>The guards' commander reads what the runaway has done to a pawn.</summary>
    [TestScene("escape-piece-card", Lasts = 15)]
    private static void EscapePieceCard()
    {
        LastMove(_ => GameController.instance!.GetFigure(BoardPosition.FromFen("e2"))!.qualifiers.Add(FigureQualifier.Poisonous));
        Later(game => game.OnFigureModeAgnosticHover(game.GetFigure(BoardPosition.FromFen("e4"))!), 12).Forget();
        Later(_ => Scenes.Find<HotseatPieceInfo>()!.Node.Children[0].GetInChildren<Button>()!.Click(), 13).Forget();
    }

    /// <summary>After nine seconds the runaway gains points, and the guards a second later.</summary>
    [TestScene("escape-gain", Lasts = 12)]
    private static void EscapeGain()
    {
        Escape();
        Later(_ => HotseatMatch.Current!.scores[0].leaderTaken += 90, 9).Forget();
        Later(_ => HotseatMatch.Current!.scores[1].commanderTaken += 30, 10).Forget();
    }

    [TestScene("escape-explained", Lasts = 12)]
    private static void EscapeExplained()
    {
        Escape();
        Later(game => game.tutorialController!.Explain(TutorialType.Winning), 8).Forget();
    }

    [TestScene("escape-pause", Lasts = 9)]
    private static void EscapePause()
    {
        Escape();
        Later(game => game.OpenMenu(), 8).Forget();
    }

    [TestScene("escape-shop")]
    private static void EscapeShop() => Play(match => match.UseEscape());

    [TestScene("escape-halftime")]
    private static void Halftime() => HotseatScreen.Show(Played(halves: 1), null).Forget();

    [TestScene("escape-result")]
    private static void Result() => HotseatScreen.Show(Played(halves: 2), null).Forget();

    [TestScene("escape-draw")]
    private static void Draw() => HotseatScreen.Show(Played(halves: 2, even: true), null).Forget();

    [TestScene("versus-result")]
    private static void VersusResult() =>
        HotseatVersusResult.Ask(new VersusSummary(PlayerSide.Black, VersusEnding.KingDestroyed, 23, new VersusState { seconds = 754 }, WinningPlayer: 1)).Forget();

    private static void Play(Action<HotseatMatch> prepare, int seconds = 60)
    {
        var match = HotseatMatch.Start();
        (match.ready, match.settings.turnSeconds) = (true, seconds);
        prepare(match);
        GameArguments.gameMode = GameArguments.Mode.Hotseat;
        GameScene.Build();
    }

    private static HotseatMatch Played(int halves, bool even = false)
    {
        var match = HotseatMatch.Start();
        for (var half = 0; half < halves; half++)
        {
            match.half = half;
            for (var round = 0; round < (even ? 2 : 3 - half); round++) match.Record(cleared: true, 12 + round, 150, 40);
            match.Record(cleared: false, 20, 60, 210);
            match.halves[half].finished = true;
        }
        return match;
    }
}
