using System.Numerics;

namespace Engine;

/// <summary>A picture that cameras draw into.</summary>
public sealed class RenderTexture(int width, int height, string name = "") : Texture(width, height, name)
{
    /// <summary>Waits for the card and returns what was drawn; an empty picture of the right size where nothing is drawn.</summary>
    public Bitmap ReadBack() => Graphics.ReadBack(this);

    /// <summary>As <see cref="ReadBack"/> without waiting: the picture arrives some frames later.</summary>
    public PictureRequest ReadBackLater() => ReadBackLater(new Bitmap(Width, Height));

    /// <summary>Fills a picture of the same size, for films that take thirty a second.</summary>
    public PictureRequest ReadBackLater(Bitmap into) => Graphics.ReadBackLater(this, into);

    public void Dispose() => Graphics.Forget(this);
}

/// <summary>
/// Looks at the world from its node. The main one is drawn at one texel for each art pixel and copied up by a whole number.
/// </summary>
public sealed class Camera : Component
{
    public static Camera? Main { get; private set; }

    /// <summary>Half the height that it shows, in world units, where it draws into a <see cref="Target"/>.</summary>
    public float HalfHeight { get; set; } = 4.5f;

    /// <summary>The object layers that it sees; see <see cref="Layers"/>.</summary>
    public uint Sees { get; set; } = Layers.All;

    public Color Background { get; set; } = Color.Black;

    /// <summary>Cameras of lower order draw first.</summary>
    public int Order { get; set; }

    /// <summary>Null draws to the window.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>The width and height of the world that it shows now.</summary>
    public Vector2 ViewSize => Target != null
        ? new Vector2(HalfHeight * 2 * Target.Width / Target.Height, HalfHeight * 2)
        : Graphics.WorldViewSize;

    /// <summary>From window pixels (origin at the top left) to the world, and back.</summary>
    public Vector2 ScreenToWorld(Vector2 pixel) => Graphics.ScreenToWorld(this, pixel);

    public Vector2 WorldToScreen(Vector2 point) => Graphics.WorldToScreen(this, point);

    /// <summary>Draws once, now, even when it is switched off.</summary>
    public void Draw() => Graphics.DrawNow(this);

    protected override void OnEnabled()
    {
        if (Target == null) Main = this;
    }

    protected override void OnDisabled()
    {
        if (Main == this) Main = null;
    }

    internal override void Switched(bool running)
    {
        if (running) Graphics.Add(this);
        else Graphics.Remove(this);
    }
}

/// <summary>
/// The trembling of the picture. Effects hand in their offset in each frame in which they shake; the renderer adds them up and
/// forgets them, so that nothing stays shifted: <c>Tween.Run(0.3f, t => CameraShake.Add(blow * (1 - t)))</c>.
/// </summary>
public static class CameraShake
{
    /// <summary>Players may switch it off; effects need not ask.</summary>
    public static bool Enabled { get; set; } = true;

    internal static Vector2 Offset { get; private set; }

    /// <summary>In world units.</summary>
    public static void Add(Vector2 offset)
    {
        if (Enabled) Offset += offset;
    }

    internal static void Forget() => Offset = Vector2.Zero;

    internal static void Reset() => (Enabled, Offset) = (true, Vector2.Zero);
}

/// <summary>One switchable full-screen pass over the finished world, below the interface. Its shader reads the picture as <c>_MainTex</c>.</summary>
public sealed class ScreenPass(string name, Material material, int order = 0)
{
    public string Name { get; } = name;
    public Material Material { get; } = material;
    public int Order { get; } = order;
    public bool Enabled { get; set; }

    /// <summary>A rule needs it to be seen, so that it runs at the lowest quality, too.</summary>
    public bool Essential { get; init; }

    /// <summary>All passes; those of lower order come first.</summary>
    public static List<ScreenPass> All { get; } = [];

    internal static List<ScreenPass> InOrder()
    {
        for (var i = 1; i < All.Count; i++)
        {
            for (var at = i; at > 0 && All[at].Order < All[at - 1].Order; at--) (All[at], All[at - 1]) = (All[at - 1], All[at]);
        }
        return All;
    }
}
