using System.Numerics;
using Engine;

namespace Workbench;

/// <summary>Scenes that try the renderer.</summary>
internal static class SpriteScenes
{
    [TestScene("sprites")]
    private static void Sprites()
    {
        new Node("Camera").Add(new Camera { Background = Color.Hex("201624") });
        string[] cards = ["Cards/Back", "Cards/Frame", "UI/Presents/keyring", "UI/Presents/drone", "UI/Powerups/heroic"];
        for (var i = 0; i < cards.Length; i++)
        {
            var node = new Node(cards[i]) { Position = new Vector3(i * 2.2f - 4.4f, -3, 0) };
            node.Add(new SpriteDrawing { Sprite = Resources.Sprite(cards[i]) });
            node.MoveTo(new Vector3(i * 2.2f - 4.4f, 1, 0), 1, Ease.OutBack).After(i * 0.15f);
            node.RotateTo(i * 15 - 30, 1, Ease.InOutSine);
        }
        new Node("pill") { Position = new Vector3(0, -2.5f, 0) }.Add(new SpriteDrawing
        {
            Sprite = new Sprite(Resources.Texture("UI/Hud/Pill")) { Border = new Vector4(8) },
            SlicedSize = new Vector2(6, 17 / 40f),
        });
        var line = new Node("line").Add(new LineDrawing { Width = share => 0.3f * (1 - share), Gradient = share => Color.Lerp(Color.Hex("FFDC74"), Color.Hex("B83A34"), share) });
        for (var i = 0; i < 28; i++) line.Points.Add(new Vector2(i * 0.4f - 5.5f, -3.6f + 0.4f * MathF.Sin(i * 0.5f)));
    }
}
