/*
 * Shows materials and particles at fixed settings side by side: six cards in steps of dissolving,
 * six pieces turned and scaled by degrees with every other one outlined, and sparks beneath them.
 * Card places each picture directly in the world.
 */
using System.Numerics;
using Engine;

namespace Workbench;

internal static class ShaderScenes
{
    [TestScene("shaders")]
    private static void Shaders()
    {
        new Node("Camera").Add(new Camera { Background = Color.Hex("4A3F49") });
        var dissolve = new Material("Dissolve");
        for (var i = 0; i < 6; i++)
        {
            // The six share one material, so the amount goes into each drawing's own values: 0,
            // 0.2 and so on to 1. The places run from -5.5 to 5.5.
            var card = Card("Cards/Back", i * 2.2f - 5.5f, 2.3f, dissolve);
            card.Values.Set("_DissolveAmount", i / 5f);
            var piece = Card("UI/Presents/keyring", i * 1.5f - 3.75f, 0, i % 2 == 0 ? new Material("Outline") { Margin = 1 } : Material.Default);
            piece.Node.LocalRotation = i * 12;
            piece.Node.LocalScale = new Vector2(1 + i * 0.1f);
        }
        new Node("sparks") { LocalPosition = new Vector3(0, -3.8f, 0) }.Add(new Particles
        {
            Rate = 60, Burst = 20, Speed = (2, 3.5f), Pull = new Vector2(0, -3), Life = (0.8f, 1.6f), Source = new Vector2(3, 0),
            Color = Color.Hex("FFDC74"), EndColor = Color.Hex("B83A3400"), Scale = (2, 1),
        });
    }

    private static SpriteDrawing Card(string picture, float x, float y, Material material) =>
        new Node(picture) { LocalPosition = new Vector3(x, y, 0) }.Add(new SpriteDrawing { Sprite = Resources.Sprite(picture), Material = material });
}
