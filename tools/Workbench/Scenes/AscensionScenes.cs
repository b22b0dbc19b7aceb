using Engine;
using Game;
using Game.Ascension;
using Game.Mobile;
using Game.UI;

namespace Workbench;

/// <summary>The pages and the battle of an Ascension run.</summary>
internal static class AscensionScenes
{
    [TestScene("ascension")]
    private static void Tiers() => AscensionScene.Build();

    /// <summary>For somebody who has been a Marquess.</summary>
    [TestScene("ascension-duke")]
    private static void Duke()
    {
        AscensionSave.Write(new ProgressState { highestUnlocked = (int)Tier.Duke });
        AscensionScene.Build();
    }

    /// <summary>For somebody who has left a run.</summary>
    [TestScene("ascension-saved")]
    private static void Saved()
    {
        var profile = AscensionSave.NewRun(Tier.Marquess, 5);
        profile.ascension!.round = 12;
        AscensionSave.Write(profile);
        Duke();
    }

    [TestScene("ascension-shop")]
    private static void Shop() => Run(_ => { });

    /// <summary>The mouse rests on the card with most to tell.</summary>
    [TestScene("ascension-cards")]
    private static void Cards()
    {
        Run(profile =>
        {
            profile.storedMana = 60;
            var shop = new AscensionShop(profile).run.shop!;
            shop.visitStep = 1;
            shop.cards[0] = Card.Of(CardType.ICBM);
        });
        PointAtOffer().Forget();
    }

    private static async Task PointAtOffer()
    {
        await Wait.Until(() => Scenes.Find<MobileShopView>() is { IsTransitioning: false });
        var offer = Scenes.FindAll<Button>().Find(button => button.Name.StartsWith("Details", StringComparison.Ordinal))!.Rect;
        Input.InjectMove(offer.ToScreen(offer.Area.Center));
    }

    /// <summary>The deck in the shop, and on its first card the longest explanation that there is.</summary>
    [TestScene("ascension-deck")]
    private static void Deck()
    {
        Run(profile => profile.deck = [ModeCards.Create(CardType.Commission, Flavour.Veteran), .. Card.allCards.Take(7).Select(card => card.NewInstance())]);
        Open().Forget();

        static async Task Open()
        {
            await Wait.Until(() => Scenes.Find<MobileShopView>() is { IsTransitioning: false });
            Scenes.FindAll<Button>().Find(button => button.Name == "Deck")!.Click();
            await Wait.NextFrame();
            var card = Scenes.FindAll<Button>().Find(button => button.Name == "Thing")!.Rect;
            Input.Inject(new InputEvent(InputKind.PointerMove) { Point = card.ToScreen(card.Area.Center) });
        }
    }

    [TestScene("ascension-battle")]
    private static void Battle() => Run(profile =>
    {
        var run = profile.ascension!;
        run.phase = RunPhase.Battle;
        run.Recruit(profile, "e2", FigureType.Pawn, Flavour.Gallant);
        run.Recruit(profile, "c2", FigureType.Pawn, Flavour.StandardBearer);
        run.Recruit(profile, "b1", FigureType.Knight, Flavour.Cavalier);
        run.Recruit(profile, "f1", FigureType.Bishop, Flavour.Scholar);
        run.Recruit(profile, "a1", FigureType.Rook, Flavour.Castellan);
        run.Recruit(profile, "g1", FigureType.Knight, Flavour.Vengeful);
        profile.deck = [ModeCards.Create(CardType.Bounty), ModeCards.Create(CardType.Commission, Flavour.Miser), ModeCards.Create(CardType.DoubleDown), Card.Of(CardType.Armor)];
    });

    /// <summary>Perks on pieces that have turned into something else.</summary>
    [TestScene("ascension-perks")]
    private static void Perks()
    {
        Battle();
        Turn().Forget();

        static async Task Turn()
        {
            await Wait.Seconds(2);
            var game = GameController.instance!;
            foreach (var (cell, quality) in new[]
            {
                ("e2", FigureQualifier.Armored), ("c2", FigureQualifier.RoadRoller), ("b1", FigureQualifier.Yassify),
                ("f1", FigureQualifier.Poisonous), ("a1", FigureQualifier.ShapeShifter),
            })
            {
                game.GetFigure(BoardPosition.FromFen(cell))!.qualifiers.Add(quality);
            }
            game.GetGameState()!.ascensionBattle!.revengeReady = true;
            game.RenderState(false);
        }
    }

    /// <summary>The first explanation, below the plate, and what the bishop in hand would score, on it.</summary>
    [TestScene("ascension-first")]
    private static void First()
    {
        Battle();
        Explain().Forget();

        static async Task Explain()
        {
            await Wait.Seconds(3);
            var game = GameController.instance!;
            game.tutorialController!.Explain(TutorialType.Ascension);
            await Wait.Seconds(2);
            game.OnStartDragFigure(game.GetFigure(BoardPosition.FromFen("f1"))!);
            Input.Inject(new InputEvent(InputKind.PointerMove) { Point = Camera.Main!.WorldToScreen(game.GetBoardRenderer().GetCellCenter(BoardPosition.FromFen("h8"))) });
        }
    }

    /// <summary>A capture on a light cell after three seconds, and its points.</summary>
    [TestScene("ascension-capture", Lasts = 8)]
    private static void Capture()
    {
        Battle();
        Take(missing: 60).Forget();
    }

    /// <summary>The same capture reaches the target: the plate is full, and the shop follows.</summary>
    [TestScene("ascension-target", Lasts = 9)]
    private static void Target()
    {
        Battle();
        Take(missing: 10).Forget();
    }

    private static async Task Take(int missing)
    {
        await Wait.Seconds(3);
        var game = GameController.instance!;
        game.GetGameState()!.ascensionBattle!.score = game.GetGameState()!.ascensionBattle!.target - missing;
        game.RenderState(false);
        var victim = game.GetGameState()!.figures.First(figure => figure.side == PlayerSide.Black && (figure.position.x + figure.position.y) % 2 == 1);
        await game.AttackFigureAtPosition(game.GetFigure(BoardPosition.FromFen("b1"))!, victim.position, GameController.AttackStyle.Melee);
        game.CheckForMate();
    }

    [TestScene("ascension-rules")]
    private static void HowToPlay()
    {
        AscensionScene.Build();
        Open().Forget();

        static async Task Open()
        {
            await Wait.Seconds(0.5);
            Scenes.FindAll<Button>().Find(button => button.Name == "How to play")!.Click();
        }
    }

    [TestScene("ascension-result")]
    private static void Result()
    {
        new Node("Main Camera").Add(new Camera());
        AscensionView.Ending(
            "ascension_ended_title", () => string.Format(Localization.GetString("ascension_ended"), 7, 24, VerdictTexts.Tell(VerdictReason.ArmyLost), 90, 165), "ascension_ranks", won: null).Forget();
    }

    [TestScene("ascension-won")]
    private static void Won()
    {
        new Node("Main Camera").Add(new Camera());
        AscensionView.Ending(
            "ascension_won_title",
            () => string.Format(Localization.GetString("ascension_won"), 24, Rules.Name(Tier.Duke), string.Format(Localization.GetString("ascension_next"), Rules.Name(Tier.Sovereign)), 8),
            "ascension_ranks", Tier.Duke).Forget();
    }

    private static void Run(Action<ProfileState> prepare)
    {
        var profile = AscensionSave.NewRun(Tier.Baron, 5);
        prepare(profile);
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(profile);
        GameArguments.gameMode = GameArguments.Mode.Endless;
        GameScene.Build();
    }
}
