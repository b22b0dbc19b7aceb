using System.Numerics;
using Engine;

namespace Game;

/// <summary>The table at which every battle is played: the board in the middle, the hand at its left, the counters at its right.</summary>
public static class GameScene
{
    public const string Name = "Game";

    public static void Build()
    {
        new Node("Main Camera") { LocalPosition = new Vector3(-0.75f, 0, 0) }.Add(new Camera());

        var root = new Node("Game Controller") { Active = false };
        var board = new Node("Board").Add<BoardRenderer>();
        var controller = new GameController
        {
            boardRenderer = board,
            figureContainer = new Node("Figures"),
            fogOfWarManager = new Node("Fog Of War", board.Node).Add<FogOfWarManager>(),
            boardStorm = new Node("Storm", board.Node).Add<BoardStorm>(),
            boardFog = new Node("Board Fog").Add<BoardFog>(),
            handRenderer = new Node("Hand").Add<HandRenderer>(),
            drawDeckRenderer = new Node("Draw Deck").Add<DrawDeckRenderer>(),
            inGameContainer = new Node("In Game"),
            characterInterjections = new Node("Interjections").Add<CharacterInterjections>(),
            queenInterjections = new Node("Queen").Add<QueenInterjection>(),
            tutorialController = new Node("Tutorials").Add<TutorialController>(),
            soundtrackController = new Node("Soundtrack").Add<SoundtrackController>(),
            audioFx = new Node("Sounds").Add<AudioFx>(),
        };
        var hud = controller.inGameContainer;
        controller.manaCounter = new Node("Mana", hud).Add<ManaCounter>();
        controller.actionPointCounter = new Node("Action Points", hud).Add<ActionPointCounter>();
        controller.activeEffectsManager = new Node("Effects", hud).Add<ActiveEffectsManager>();
        root.Add(controller);
        root.Active = true;
    }
}
