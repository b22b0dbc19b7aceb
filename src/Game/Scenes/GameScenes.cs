using Engine;

namespace Game;

/// <summary>Every scene of the game by name; a new one is added here.</summary>
public static class GameScenes
{
    public static void Register()
    {
        Scenes.Register(GameScene.Name, GameScene.Build);
    }
}
