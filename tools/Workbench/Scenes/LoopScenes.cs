/*
 * Shows motion components on plain sprites and world text, without a battle. Each scene makes its
 * own camera, then builds nodes through Thing or Text and adds one motion component to each. Those
 * components run by themselves, except the dissolving crown, which the Dissolve loop has to start
 * again and again.
 */
using System.Numerics;
using Engine;
using Game.Fx;

namespace Workbench;

/// <summary>Small motions that any thing in the world can be given.</summary>
internal static class LoopScenes
{
    /// <summary>From the left: annoyed, floating, swelling, turning; below them a crown that dissolves every three seconds.</summary>
    [TestScene("loops")]
    private static void Loops()
    {
        new Node("Camera").Add(new Camera { Background = Color.Hex("573A46") });
        Thing("Pieces/White/Pawn", -4.5f, 2).Add<AnnoyanceJiggle>();
        Thing("Pieces/DogBone", -1.5f, 2).Add<Bobbing>();
        Thing("Pieces/Present", 1.5f, 2).Add(new ScaleUpDown { sizeDelta = 1.2f });
        Thing("Pieces/DogBone", 4.5f, 2).Add(new Spin { secondsPerRotation = 2 });
        Dissolve(Thing("Cards/Back", 0, -1.5f).Add<SparklingDissolve>()).Forget();
    }

    /// <summary>
    /// Shows the thing for a second, dissolves it, hides it for a second and starts over. The waits
    /// are bound to the component's Lifetime, which is what ends this otherwise endless loop.
    /// </summary>
    private static async Task Dissolve(SparklingDissolve thing)
    {
        while (true)
        {
            thing.Node.Active = true;
            await Wait.Seconds(1, thing.Lifetime);
            await thing.Dissolve();
            thing.Node.Active = false;
            await Wait.Seconds(1, thing.Lifetime);
        }
    }

    /// <summary>Letters that float, and letters that fan out, stay and go.</summary>
    [TestScene("text-motion")]
    private static void TextMotion()
    {
        new Node("Camera").Add(new Camera { Background = Color.Hex("573A46") });
        Text("Enchanted", 2.5f).Add<MagicalTextAnimator>();
        Text("Checkmate", -2).Add(new CelebratoryTextAnimator { enablePop = true });
    }

    /// <summary>
    /// The picture's path serves as both the node's name and the sprite to load.
    /// </summary>
    private static Node Thing(string picture, float x, float y)
    {
        var node = new Node(picture) { LocalPosition = new Vector3(x, y, 0) };
        node.Add(new SpriteDrawing { Sprite = Resources.Sprite(picture) });
        return node;
    }

    private static Node Text(string words, float y)
    {
        // Add returns the component and not the node, so the text can be filled in below and its
        // node handed back for the motion to be added.
        var text = new Node(words) { LocalPosition = new Vector3(0, y, 0) }.Add(new WorldText { Color = Color.Hex("D9A954"), Size = new Vector2(8, 4) });
        (text.Font, text.FontSize, text.Text) = (Font.Heading, 32, words);
        return text.Node;
    }
}
