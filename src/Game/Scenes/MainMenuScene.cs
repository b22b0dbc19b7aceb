/*
 * Builds the main menu scene in one pass: camera, landscape, sounds, music, then a canvas with the
 * logo, the version and the menu itself. BuildLandscape stacks pictures in a single layer, where
 * the order number decides what covers what. Its local Lay places a picture from art pixels and
 * returns the drawing, so that callers can attach motion to it. After that only components act:
 * Drifting moves each cloud bank from its starting place by the unscaled clock, and FlipBook turns
 * the pennants' frames.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The castle under the moon, and the ways into the game.</summary>
public static partial class MainMenuScene
{
    public const string Name = "Main Menu";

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
        HideDeveloperMode(canvas);
        canvas.AddRect("Main Menu").Node.Add(new MainMenu { Logo = logo.Node });
        Rehearsal.Begin();
    }

    /// <summary>Behind the version, where nobody clicks ten times by chance.</summary>
    private static void HideDeveloperMode(Node canvas)
    {
        var indicator = canvas.AddLabel("Developer Mode Indicator", "", 14, alignment: Alignment.BottomRight);
        (indicator.Text, indicator.Color) = ("X wins", CourtTheme.Muted);
        indicator.Rect.Pin(Alignment.BottomRight, new Vector2(-12, 30), new Vector2(200, 20));
        // The colour is clear, yet the image still receives clicks because TakesHits is not
        // switched off, as it is for the logo.
        var target = canvas.AddImage("Developer Mode", color: Color.Clear);
        target.Rect.Pin(Alignment.BottomRight, new Vector2(0, 0), new Vector2(80, 36));
        target.Node.Add(new DeveloperModeToggle { developerModeIndicator = indicator.Node });
    }

    private static void BuildLandscape()
    {
        SpriteDrawing Lay(string name, float left, float top, int order, Sprite? sprite = null)
        {
            sprite ??= Resources.Sprite("Scenes/Menu/" + name);
            // Left and top count art pixels from the picture's upper left corner, while the node
            // wants its centre in units, measured from the middle of the backdrop with y going up.
            // A sprite 40 wide at left 100 has its centre at pixel 120, from which half the
            // backdrop's width is taken.
            var at = new Vector2(left + sprite.Width / 2f - Backdrop.Width / 2f, Backdrop.Height / 2f - top - sprite.Height / 2f) / Sprite.ArtPixelsPerUnit;
            return new Node(name) { Position2 = at }.Add(new SpriteDrawing { Sprite = sprite, SortingLayer = SortingLayer.Background, Order = order });
        }

        Backdrop.Lay("Scenes/Menu/Sky", 0);
        Lay("Moon", 529, 139, 1);
        // Each bank several times, side by side, so that it can drift for ever.
        foreach (var (clouds, speed, order) in new[] { ("FarClouds", 1.5f, 2), ("NearClouds", 4f, 3) })
        {
            // The banks start at -2, -1, 0 and 1 backdrop widths. Drifting moves them right by
            // less than one width, so there are spare ones on the left to follow.
            for (var bank = -2; bank <= 1; bank++) Lay(clouds, bank * Backdrop.Width, 160, order).Add(new Drifting { Speed = speed });
        }
        Backdrop.Lay("Scenes/Menu/Hills", 4, top: 290);
        Lay("Castle", 0, 90, 5);
        var waves = Sprite.Sheet(Resources.Texture("Scenes/Menu/Pennant"), 20, 18, 8);
        // The first frame is passed in because Lay needs the size of a single frame to place it;
        // the name then only labels the node.
        foreach (var (x, y) in new[] { (478, 301), (728, 298) }) Lay("Pennant", x, y, 6, waves[0]).Add(new FlipBook { Frames = waves, FramesPerSecond = 9, Loop = true });
        Backdrop.Lay("Scenes/Menu/Wood", 7, top: 340);
    }

    /// <summary>Goes right by whole pixels and comes back on the left.</summary>
    private sealed class Drifting : Component
    {
        private Vector3 _start;

        public float Speed { get; init; }

        /// <summary>
        /// Lay sets the position before this component is added, so the bank's own place is what
        /// gets kept.
        /// </summary>
        protected override void OnCreated() => _start = Node.LocalPosition;

        protected override void OnUpdate()
        {
            // The cast drops part pixels, and the remainder is taken before the division into
            // units. At speed 4, ten seconds give 40 pixels. After a full backdrop width the
            // offset returns to 0, just as each bank reaches the place where its right neighbour
            // began, so the jump does not show.
            var way = (int)(Clocks.Unscaled.Seconds * Speed) % Backdrop.Width / Sprite.ArtPixelsPerUnit;
            Node.LocalPosition = _start + new Vector3(way, 0, 0);
        }
    }
}
