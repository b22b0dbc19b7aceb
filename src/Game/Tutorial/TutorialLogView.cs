using System.Numerics;
using Engine;

namespace Game.Tutorial;

/// <summary>Explanations to read again, two on a page: side by side, or one above the other in an upright window.</summary>
public sealed partial class TutorialLogView : PagesOverTable
{
    private const float Head = 76, Foot = 84;

    private static readonly Vector2 Entry = new(TutorialWindow.PictureWidth, 320);

    private List<ITutorial>? _tutorials;

    public override int TotalPages => ((_tutorials?.Count ?? 0) + EntriesPerPage - 1) / EntriesPerPage;

    protected override string TitleKey => "cta_view_tutorials";

    protected override Edges Frame => IsColumn ? new(24, Head, 24, Foot) : new(38, Head, 38, Foot);

    private bool IsColumn => Narrow is { Safe.Width: < 780 };

    private int EntriesPerPage => IsColumn && Narrow!.Safe.Height < 2 * Entry.Y + Head + Foot ? 1 : 2;

    public static TutorialLogView Create() => Widgets.AddCanvas("Tutorial Log", 190).Node.Add<TutorialLogView>();

    public void ShowTutorials(List<ITutorial> tutorials)
    {
        if (_tutorials != null)
        {
            Logging.Error("Tutorial Log View instance shown twice");
            return;
        }
        _tutorials = tutorials;
        RenderPage();
    }

    protected override Selectable? DrawPage()
    {
        // From one entry to the next.
        var step = IsColumn ? new Vector2(0, Entry.Y) : new Vector2(Entry.X + 2 * Frame.Left, 0);
        Panel.Pin(Alignment.Center, size: Entry + (EntriesPerPage - 1) * step + new Vector2(Frame.Width, Frame.Height));
        foreach (var old in container.Node.Children) old.Destroy();
        var first = CurrentPage * EntriesPerPage;
        for (var i = 0; i < EntriesPerPage && first + i < _tutorials!.Count; i++)
        {
            var shown = container.Node.AddRect("Entry").Top(step.X * i, step.Y * i, Entry.X, Entry.Y).Node.Add<TutorialLogEntry>();
            shown.Show(_tutorials[first + i]);
        }
        return null;
    }
}

/// <summary>One explanation in the log.</summary>
public sealed class TutorialLogEntry : Component
{
    public void Show(ITutorial tutorial)
    {
        var descriptor = tutorial.Build();
        Node.Add(new Column { Spacing = 8, ExpandsWidth = true });
        TutorialWindow.AddPicture(Node, descriptor.type);
        Node.AddLabel("Title", descriptor.titleKey, 20, heading: true, Alignment.Left).Color = CourtTheme.Brass;
        Node.AddLabel("Description", descriptor.descriptionKey, 20, alignment: Alignment.TopLeft).Node.Get<LocalizedText>()!.HasSigns = true;
    }
}
