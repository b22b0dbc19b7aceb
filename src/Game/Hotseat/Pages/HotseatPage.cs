using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>A screen of a match for two that asks one question. The first answer counts, and the page goes with it.</summary>
public abstract partial class HotseatPage<T> : Component
{
    protected const float Width = 480, TitleHeight = 96, Gap = 12;

    private readonly TaskCompletionSource<T> _answer = new();
    private Group _fade = null!;

    /// <summary>Seconds since it was opened.</summary>
    protected float Age { get; private set; }

    /// <summary>What the page's parts stand on, in the middle of the screen.</summary>
    protected Node Sheet { get; private set; } = null!;

    protected Image Cover { get; private set; } = null!;

    /// <summary>The kings behind it, on pages that have them.</summary>
    protected DuelHall? Hall { get; private set; }

    /// <summary>What lies behind the page; by default all but the wallpaper is covered.</summary>
    protected virtual Color Backdrop => Color.Hex("101319");

    /// <summary>Painted around a narrow column in the middle; wider pages choose a plain one.</summary>
    protected virtual string Wallpaper => "Scenes/Duel";

    protected static async Task<T> Ask(HotseatPage<T> page, string name, int order = 95)
    {
        var canvas = Widgets.AddCanvas(name, order);
        try
        {
            canvas.Node.Add(page);
            return await page._answer.Task;
        }
        finally
        {
            if (canvas.Exists()) canvas.Node.Destroy();
        }
    }

    protected void Answer(T answer) => _answer.TrySetResult(answer);

    protected override void OnCreated()
    {
        _fade = Node.Add(new Group());
        Cover = Node.AddImage("Backdrop", color: Backdrop);
        if (Backdrop.A >= 1 && Wallpaper.StartsWith("Scenes/Duel", StringComparison.Ordinal)) Hall = Node.AddRect("Hall").Node.Add(new DuelHall { Picture = Wallpaper });
        else if (Backdrop.A >= 1) UI.Wallpaper.Lay(Node, "Wallpaper", Wallpaper);
        Sheet = Node.AddRect("Sheet").Node;
        Build();
        Appear();
    }

    protected abstract void Build();

    /// <param name="height">Of everything; parts are placed from its upper left corner.</param>
    protected void Open(float height, float width = Width) => Sheet.Rect!.Pin(Alignment.Center, size: new Vector2(width, height));

    protected Label AddTitle(Func<string> text)
    {
        var title = Sheet.AddLabel("Title", "", 46, heading: true, Alignment.Left);
        title.Rect.Top(0, 0, Width, 56);
        (title.Wraps, title.MinimumSize) = (false, 26);
        title.Says(text);
        return title;
    }

    protected override void OnUpdate()
    {
        Age += HotseatMatch.FrameTime;
        Appear();
    }

    /// <summary>Shows the page as it is at its <see cref="Age"/>.</summary>
    protected virtual void Appear() => _fade.Opacity = Math.Clamp(Age * 4, 0, 1);

    protected override void OnDestroyed() => _answer.TrySetCanceled();
}
