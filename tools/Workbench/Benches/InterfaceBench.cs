/*
 * Measures what an interface at rest costs per frame, in bytes and in milliseconds. The scene is
 * built in a host from DrawingBench.Open, settles for 200 frames and is then measured.
 */
using System.Numerics;
using Engine;

namespace Workbench.Benches;

internal static class InterfaceBench
{
    /// <summary>A hundred buttons with a picture and a text each, arranged by layouts, over a hundred sprites; the mouse rests on one.</summary>
    [Bench("interface")]
    public static void QuietControls()
    {
        using var host = DrawingBench.Open(View.Memory);
        new Node("Camera").Add<Camera>();
        var sprite = Resources.Sprite("UI/Presents/keyring");
        for (var i = 0; i < 100; i++) new Node { LocalPosition = new Vector3(i % 10, i / 10, 0) }.Add(new SpriteDrawing { Sprite = sprite });
        var canvas = new Node("Canvas").Add(new Canvas()).Node;
        for (var i = 0; i < 100; i++)
        {
            var node = new Node("Row", canvas);
            // Five columns lie 240 apart and twenty rows 34 apart. Number 7 is in column 2 of row
            // 1, so it starts at 490, 44.
            node.Add(new Image { Color = new Color(0.2f, 0.2f, 0.3f) }).Rect.Top(i % 5 * 240 + 10, i / 5 * 34 + 10, 230, 30);
            node.Add<Button>();
            node.Add(new Row { Padding = new Edges(6, 2), Spacing = 6, Alignment = Alignment.Left });
            new Node("Icon", node).Add(new Image { Sprite = sprite });
            new Node("Label", node).Add(new Label { Text = $"Control number {i}" });
        }
        // In the units of the layout this point falls on button 52, which spans 490 to 720 and 350
        // to 380. The mouse is moved before the settling frames, so that the change to the hovered
        // look is not measured.
        Input.InjectMove(new Vector2(640, 360));
        for (var i = 0; i < 200; i++) host.Step();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) host.Step();
        // The 300 controls are the hundred rows with an icon and a label each. The count is taken
        // before Frames, which allocates an array for its times.
        Bench.Report("quiet scene of 300 controls, allocation", (GC.GetAllocatedBytesForCurrentThread() - before) / 100.0, "B/frame", 0);
        Bench.Report("quiet scene of 300 controls, our code", DrawingBench.Frames(host, 300, () => { }), "ms", 0.3);
    }
}
