using System.Numerics;
using Engine;

namespace Game.Tutorial;

/// <summary>
/// Explanations to read again, two on a page: side by side, or one above the other in an upright window. A phone that lies down shows one,
/// with its picture beside the words.
/// </summary>
public sealed partial class TutorialLogView : PagesOverTable
{
    private const float Head = 76, Foot = 84;

    private static readonly Vector2 Standing = new(TutorialWindow.PictureWidth, 320), Lying = new(2 * TutorialWindow.PictureWidth + 16, 190);

    private List<ITutorial>? _tutorials;

    public override int TotalPages => ((_tutorials?.Count ?? 0) + EntriesPerPage - 1) / EntriesPerPage;

    protected override string TitleKey => "cta_view_tutorials";

    protected override Edges Frame => IsColumn ? new(24, Head, 24, Foot) : new(38, Head, 38, Foot);

    private bool IsColumn => Narrow is { Safe.Width: < 780 };

    private bool Lies => Narrow is { Lies: true };

    private Vector2 Entry => Lies ? Lying : Standing;

    private int EntriesPerPage => Lies || IsColumn && Narrow!.Safe.Height < 2 * Entry.Y + Head + Foot ? 1 : 2;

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
            shown.Show(_tutorials[first + i], Lies);
        }
        return null;
    }
}

/// <summary>One explanation in the log.</summary>
public sealed class TutorialLogEntry : Component
{
    public void Show(ITutorial tutorial, bool lies)
    {
        var descriptor = tutorial.Build();
        Node.Add<LineLayout>(lies ? new Row { Spacing = 16 } : new Column { Spacing = 8, ExpandsWidth = true });
        TutorialWindow.AddPicture(Node, descriptor.picture);
        var words = Node;
        if (lies)
        {
            words = new Node("Words", Node);
            words.Add(new Column { Spacing = 8, ExpandsWidth = true });
            words.Add(new LayoutElement { PreferredWidth = TutorialWindow.PictureWidth });
        }
        words.AddLabel("Title", descriptor.titleKey, 20, heading: true, Alignment.Left).Color = CourtTheme.Brass;
        words.AddLabel("Description", descriptor.descriptionKey, 20, alignment: Alignment.TopLeft).Node.Get<LocalizedText>()!.HasSigns = true;
    }
}
