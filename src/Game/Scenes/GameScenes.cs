using Engine;

namespace Game;

/// <summary>Every scene of the game by name; a new one is added here.</summary>
public static class GameScenes
{
    public const string First = SplashScreen.SceneName;

    public static void Register()
    {
        Scenes.Register(SplashScreen.SceneName, SplashScreen.Build);
        Scenes.Register(LanguageSelectionManager.SceneName, LanguageSelectionManager.Build);
        Scenes.Register(PrivacyScene.Name, PrivacyScene.Build);
        Scenes.Register(MainMenuScene.Name, MainMenuScene.Build);
        Scenes.Register(LoadingScreen.SceneName, LoadingScreen.Build);
        Scenes.Register(GameScene.Name, GameScene.Build);
        Scenes.Register(ScrollHintScene.Name, ScrollHintScene.Build);
        Scenes.Register(CreditsScene.Name, CreditsScene.Build);
        Scenes.Register(AscensionScene.Name, AscensionScene.Build);
    }
}
