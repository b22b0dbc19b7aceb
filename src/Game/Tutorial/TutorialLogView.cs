using System.Numerics;
using Engine;
using Game.UI;

namespace Game.Tutorial;

/// <summary>Explanations to read again, two on a page: side by side, or one above the other in an upright window.</summary>
public sealed partial class TutorialLogView : PagesOverTable
{
    private const int EntriesPerPage = 2;
    private const float Margin = 38, Head = 76, Foot = 84;

    /// <summary>From one entry to the next.</summary>
    private static readonly Vector2 BlockOffset = new(376, 224);

    private List<ITutorial>? _tutorials;

    public override int TotalPages => ((_tutorials?.Count ?? 0) + EntriesPerPage - 1) / EntriesPerPage;

    protected override string TitleKey => "cta_view_tutorials";

    protected override Edges Frame => new(Margin, Head, Margin, Foot);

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
        var step = IsPortrait ? BlockOffset with { X = 0 } : BlockOffset with { Y = 0 };
        var entry = new Vector2(TutorialWindow.PictureWidth, IsPortrait ? BlockOffset.Y - Margin : 320);
        Panel.Pin(Alignment.Center, size: entry + step + new Vector2(2 * Margin, Head + Foot));
        foreach (var old in container.Node.Children) old.Destroy();
        var first = CurrentPage * EntriesPerPage;
        for (var i = 0; i < EntriesPerPage && first + i < _tutorials!.Count; i++)
        {
            var shown = container.Node.AddRect("Entry").Top(step.X * i, step.Y * i, entry.X, entry.Y).Node.Add<TutorialLogEntry>();
            shown.Show(_tutorials[first + i], withPicture: !IsPortrait);
        }
        return null;
    }
}

/// <summary>One explanation in the log.</summary>
public sealed class TutorialLogEntry : Component
{
    public void Show(ITutorial tutorial, bool withPicture)
    {
        var descriptor = tutorial.Build();
        Node.Add(new Column { Spacing = 8, ExpandsWidth = true });
        if (withPicture) TutorialWindow.AddPicture(Node, descriptor.type);
        Node.AddLabel("Title", descriptor.titleKey, 20, heading: true, Alignment.Left).Color = CourtTheme.Brass;
        Node.AddLabel("Description", descriptor.descriptionKey, 20, alignment: Alignment.TopLeft);
    }
}
