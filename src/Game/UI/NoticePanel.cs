using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>What tells or asks something in the middle of the window: as high as its text needs, with a row of answers below.</summary>
internal static class NoticePanel
{
    private const float Inset = 32;

    extension(Node parent)
    {
        /// <summary>Add the heading and the text to it, then the answers.</summary>
        public Node AddNotice(float width)
        {
            var panel = parent.AddPanel("Panel");
            panel.Rect.Pin(Alignment.Center, size: new Vector2(width, 0));
            panel.Node.Add(new Column { Padding = new Edges(Inset, 26), Spacing = 20, ExpandsWidth = true });
            panel.Node.Add(new Fitter { Height = Fit.Preferred });
            panel.Node.Add(new PhoneForm(viewport => panel.Rect.Width = MathF.Min(width, viewport.Safe.Width - 24)));
            return panel.Node;
        }

        public Node AddAnswers()
        {
            var answers = new Node("Answers", parent);
            var row = answers.Add(new Row { Spacing = CourtTheme.ButtonGap, ExpandsWidth = true });
            answers.Add(new PhoneForm(_ => row.Stacked = !FitBesideEachOther(answers)) { LaysOutWide = () => row.Stacked = false });
            return answers;
        }

        /// <summary>In letters of the usual size.</summary>
        private static bool FitBesideEachOther(Node answers)
        {
            var buttons = answers.GetAllInChildren<Button>();
            var room = (answers.Parent!.Rect!.Width - 2 * Inset - (buttons.Count - 1) * CourtTheme.ButtonGap) / buttons.Count;
            return buttons.TrueForAll(button => button.Node.GetInChildren<Label>()!.PreferredSize.X <= room);
        }

        public Button AddAnswer(string name, string key, Action clicked, CourtButtonRole role = CourtButtonRole.Secondary)
        {
            var button = parent.AddButton(name, key, clicked, role);
            button.Node.Add(new LayoutElement { PreferredHeight = 48, FlexibleWidth = 1 });
            return button;
        }
    }
}
