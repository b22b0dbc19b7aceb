using Engine;
using Game.Ascension;

namespace Game;

/// <summary>Where an Ascension run is chosen, and where it ends.</summary>
public static partial class AscensionScene
{
    public const string Name = "Ascension";

    public static void Build()
    {
        new Node("Main Camera").Add(new Camera { Background = Color.Hex("10151D") });
        new Node("Sounds").Add<AudioFx>();
        Soundtrack.menu.Make();
        Choose().Forget();
    }

    private static async Task Choose()
    {
        var choice = await AscensionView.Tiers();
        if (choice == AscensionTierPicker.Leave)
        {
            SceneChange.To(MainMenuScene.Name);
            return;
        }
        if (choice != AscensionTierPicker.Resume) AscensionSave.Write(AscensionSave.NewRun((Tier)choice));
        Menu.MainMenu.StartGame(GameArguments.Mode.Endless);
    }
}
