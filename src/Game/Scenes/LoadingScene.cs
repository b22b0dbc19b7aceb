using System.Numerics;
using Engine;

namespace Game;

/// <summary>Stands between menu and table while the pictures and the music of the coming battle are read.</summary>
public sealed class LoadingScreen : Component
{
    public const string SceneName = "Loading";

    private static readonly string[] Needed =
    [
        "Scenes/Table", "Board/Cells", "Board/Frame", "Board/Fog", "UI/Hud/Candle", "UI/Hud/DrawPile", "Cards/Frame", "Cards/Foil", "Cards/Disabled",
    ];

    public static void Build()
    {
        new Node("Main Camera").Add(new Camera { Background = CourtTheme.Ink });
        for (var i = 0; i < 3; i++)
        {
            var candle = new Node("Candle") { Position2 = new Vector2((i - 1) * 0.5f, 0) }.Add<ActionPointIcon>();
            candle.SetLit(false, animated: false);
            LightUp(candle, i).Forget();
        }
        new Node("Loading Screen").Add<LoadingScreen>();
    }

    private static async Task LightUp(ActionPointIcon candle, int index)
    {
        await Wait.Seconds(0.05 + index * 0.08, candle.Lifetime);
        candle.SetLit(true, animated: false);
    }

    protected override void OnStarted() => Load().Forget();

    private async Task Load()
    {
        // The table may open as soon as nothing of it would have to be read in its first frames.
        await Wait.Worker(Task.Run(() =>
        {
            foreach (var picture in Needed) Resources.Texture(picture);
            return Needed.Length;
        }), Lifetime);
        await Wait.Seconds(0.15, Lifetime);
        SceneChange.To(GameScene.Name);
    }
}
