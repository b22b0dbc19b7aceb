using System.Numerics;
using Engine;

namespace Velmora;

/// <summary>What the program shows until the game's own scenes stand.</summary>
internal static class FirstScenes
{
    public const string Start = "Hello";

    public static void Register() => Scenes.Register(Start, Hello);

    private static void Hello()
    {
        new Node("Camera").Add(new Camera { Background = Color.Hex("201624") });
        for (var i = 0; i < 5; i++)
        {
            var card = new Node($"Card {i}") { Position = new Vector3(i * 2.2f - 4.4f, -0.5f, 0) };
            card.Add(new SpriteDrawing { Sprite = Resources.Sprite("Cards/Back") });
            card.MoveTo(new Vector3(i * 2.2f - 4.4f, 0.5f, 0), 1.2f, Ease.InOutSine).After(i * 0.2f).Repeat(pingPong: true);
        }
    }
}
