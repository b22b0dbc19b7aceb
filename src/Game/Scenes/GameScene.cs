using System.Numerics;
using Engine;

namespace Game;

/// <summary>The table at which every battle is played: the board in the middle, the hand at its left, the counters at its right.</summary>
public static class GameScene
{
    public const string Name = "Game";

    internal static readonly Vector2 PauseSize = new(22 / Sprite.ArtPixelsPerUnit);

    public static void Build()
    {
        new Node("Main Camera") { Position2 = SceneTable.Middle }.Add(new Camera { Background = Color.Hex("0F0B13") });

        var root = new Node("Game Controller") { Active = false };
        var board = new Node("Board").Add<BoardRenderer>();
        board.Add(new BoardTable());
        var controller = new GameController
        {
            boardRenderer = board,
            figureContainer = new Node("Figures"),
            fogOfWarManager = new Node("Fog Of War", board.Node) { LocalPosition = new Vector3(-4, -4, 0), Active = false }.Add<FogOfWarManager>(),
            boardStorm = new Node("Storm", board.Node) { Active = false }.Add<BoardStorm>(),
            boardFog = new Node("Board Fog").Add<BoardFog>(),
            inGameContainer = new Node("In Game"),
            characterInterjections = new Node("Interjections").Add<CharacterInterjections>(),
            queenInterjections = new Node("Queen").Add<QueenInterjection>(),
            tutorialController = new Node("Tutorials").Add<TutorialController>(),
            soundtrackController = new Node("Soundtrack").Add<SoundtrackController>(),
            audioFx = new Node("Sounds").Add<AudioFx>(),
        };
        controller.danceFloor = new Node("Dance Floor", board.Node) { Active = false }.Add<DanceFloor>();
        controller.danceTimerContainer = new Node("Dance Timer") { Position2 = SceneTable.At(566, 45), Active = false };
        controller.danceTimerContainer.Add(new CircularTimer { danceFloor = controller.danceFloor });
        new Node("Tooltips").Add<TooltipManager>();
        _ = new Node("Treat Launch Position") { Position2 = new Vector2(1.2f, -4.2f) };
        controller.menu = InGameMenu.Create();
        controller.victoryOverlay = GameOverOverlay.Create(won: true).Node;
        controller.gameOverOverlay = GameOverOverlay.Create(won: false).Node;
        controller.celebrationPopup = CelebrationPopup.Create();
        controller.storyController = DialogueStage.Build(controller);
        controller.finaleCharacterSelectionContainer = FinaleCharacterSelection.Create().Node;
        BuildHud(controller, controller.inGameContainer);
        BuildShops(controller);
        root.Add(controller);
        root.Active = true;
    }

    /// <summary>The altar stands beyond the table's right edge.</summary>
    private static void BuildShops(GameController controller)
    {
        controller.crossGameShopContainer = new Node("Shop");
        controller.shop = controller.crossGameShopContainer.Add<Shop3D>();
        controller.powerupShopContainer = new Node("Shrine") { Position2 = SceneTable.At(320 + 960, 180), Active = false };
        controller.shrineShop = controller.powerupShopContainer.Add<ShrineShop>();
    }

    internal static Vector2 HandPlace => SceneTable.At(105, 307);

    /// <summary>Every second card is raised, so that many find room.</summary>
    internal static DynamicCardLayout3D HandRow() => new() { width = 3.125f, cardsOffset = 0.625f, verticalScatter = 1.65f };

    /// <summary>Says what a thing on the table is when somebody points at it.</summary>
    private static void Explain(Node thing, string key, int width, int height, Func<bool>? isThere = null)
    {
        thing.Add(new BoxArea { Size = new Vector2(width, height) / Sprite.ArtPixelsPerUnit });
        thing.Add(new Tooltipable { titleKey = key, descriptionKey = key + "_description", permanent = false, isThere = isThere });
    }

    private static void BuildHud(GameController controller, Node hud)
    {
        T Lay<T>(string name, float x, float y) where T : Component, new() => new Node(name, hud) { Position2 = SceneTable.At(x, y) }.Add<T>();

        var pause = Lay<SpriteDrawing>("Pause", 622, 18);
        (pause.Sprite, pause.SlicedSize) = (CourtTheme.Surface(CourtButtonRole.Secondary, CourtSurfaces.Panel), PauseSize);
        new Node("Sign", pause.Node).Add(new SpriteDrawing { Sprite = Resources.Sprite("UI/Hud/Pause"), Order = 1 });
        pause.Add(new Button3D { focusable = false, onClick = controller.OpenMenu });

        controller.activeEffectsManager = Lay<ActiveEffectsManager>("Effects", 566, 18);
        controller.actionPointCounter = Lay<ActionPointCounter>("Action Points", 581, 187);
        controller.manaCounter = Lay<ManaCounter>("Mana", 581, 237);
        controller.drawDeckRenderer = Lay<DrawDeckRenderer>("Draw Deck", 584, 313);

        Explain(controller.actionPointCounter.Node, "hud_action_points", 100, 40);
        Explain(controller.manaCounter.Node, "hud_mana", 80, 28);
        // The pile is gone with its last card, but its place on the table stays.
        Explain(new Node("Pile", hud) { Position2 = SceneTable.At(584, 313) }, "hud_pile", 73, 96, () => controller.BattleRules.ShowsDeck);
        Explain(new Node("Orders", hud) { Position2 = SceneTable.At(581, 102) }, "hud_orders", 64, 76);

        // The row starts at the screen's left edge and ends before the board's frame.
        var hand = new Node("Hand", hud) { Position2 = HandPlace };
        hand.Add(HandRow());
        controller.handRenderer = hand.Add(new HandRenderer
        {
            deck = controller.drawDeckRenderer.Node,
            stagePoint = new Node("Stage", hud) { Position2 = SceneTable.At(581, 102) },
        });
        controller.handRenderer.cancelGlyph = ControllerGlyph.CreateInWorld(hud, GamepadInputManager.ButtonType.Cancel, SceneTable.At(622, 152));
        controller.handRenderer.controllerGlyph = ControllerGlyph.CreateInWorld(hud, GamepadInputManager.ButtonType.Switch, SceneTable.At(170, 350));
    }
}
