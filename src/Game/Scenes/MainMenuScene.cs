using System.Numerics;
using Engine;

namespace Game;

/// <summary>The castle under the moon, and the ways into the game.</summary>
public static class MainMenuScene
{
    public const string Name = "Main Menu";

    private const int Width = 960, Height = 540;

    public static void Build()
    {
        new Node("Main Camera").Add(new Camera { Background = Color.Hex("15121F") });
        BuildLandscape();
        new Node("Sounds").Add<AudioFx>();
        Soundtrack.menu.Make();

        var canvas = Widgets.AddCanvas("Canvas", 0).Node;
        var logo = canvas.AddImage("Logo", Resources.Sprite("Scenes/Menu/Logo"));
        logo.Rect.Pin(Alignment.Left, new Vector2(24, 188), logo.NativeSize);
        logo.TakesHits = false;
        var version = canvas.AddLabel("Version", "", 14, alignment: Alignment.BottomRight);
        (version.Text, version.Color) = (VersionLabel.Text, CourtTheme.Muted);
        version.Rect.Pin(Alignment.BottomRight, new Vector2(-12, 10), new Vector2(200, 20));
        canvas.AddRect("Main Menu").Node.Add(new MainMenu { Logo = logo.Node });
    }

    private static void BuildLandscape()
    {
        var order = 0;
        SpriteDrawing Lay(string name, float left, float top, Sprite? sprite = null)
        {
            sprite ??= Resources.Sprite("Scenes/Menu/" + name);
            var at = new Vector2(left + sprite.Width / 2f - Width / 2f, Height / 2f - top - sprite.Height / 2f) / Sprite.ArtPixelsPerUnit;
            return new Node(name) { Position2 = at }.Add(new SpriteDrawing { Sprite = sprite, SortingLayer = SortingLayer.Background, Order = order++ });
        }

        Lay("Sky", 0, 0);
        Lay("Moon", 529, 139);
        // Each bank twice, side by side, so that it can drift for ever.
        foreach (var (clouds, speed) in new[] { ("FarClouds", 1.5f), ("NearClouds", 4f) })
        {
            for (var half = 0; half < 2; half++) Lay(clouds, half * -Width, 160).Add(new Drifting { Speed = speed });
        }
        Lay("Hills", 0, 290);
        Lay("Castle", 0, 90);
        var waves = Sprite.Sheet(Resources.Texture("Scenes/Menu/Pennant"), 20, 18, 8);
        foreach (var (x, y) in new[] { (478, 301), (728, 298) }) Lay("Pennant", x, y, waves[0]).Add(new FlipBook { Frames = waves, FramesPerSecond = 9, Loop = true });
        Lay("Wood", 0, 340);
    }

    /// <summary>Goes right by whole pixels and comes back on the left.</summary>
    private sealed class Drifting : Component
    {
        private Vector3 _start;

        public float Speed { get; init; }

        protected override void OnCreated() => _start = Node.LocalPosition;

        protected override void OnUpdate()
        {
            var way = (int)(Clocks.Unscaled.Seconds * Speed) % Width / Sprite.ArtPixelsPerUnit;
            Node.LocalPosition = _start + new Vector3(way, 0, 0);
        }
    }
}
