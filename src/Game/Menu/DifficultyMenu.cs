using System.Numerics;
using Engine;

namespace Game.Menu;

/// <summary>What a new campaign does with fallen figures, and how strong its opponents are.</summary>
public sealed partial class DifficultyMenu : Component
{
    private const float CardWidth = 330, CardHeight = 236;

    private MainMenu _menu = null!;

    protected override void OnCreated()
    {
        _menu = Node.GetInParents<MainMenu>()!;
        var panel = Node.AddPanel("Panel").Node;
        panel.Rect!.Pin(Alignment.Center, size: new Vector2(2 * CardWidth + CourtTheme.ButtonGap + 48, CardHeight + 160));
        panel.AddLabel("Label", "label_choose_difficulty", 24, heading: true).Rect.Top(24, 22, 2 * CardWidth + CourtTheme.ButtonGap, 40);
        var royalty = AddCard(panel, 0, "Royalty", Difficulty.Royalty, CourtButtonRole.Primary);
        AddCard(panel, 1, "Nobility", Difficulty.Nobility, CourtButtonRole.Secondary);
        panel.AddButton("Back", "cta_back", Back, CourtButtonRole.Quiet).Rect.Pin(Alignment.Bottom, new Vector2(0, 18), new Vector2(160, 44));
        Node.Add(new MenuPage { First = royalty, Left = Back });
    }

    private Button AddCard(Node panel, int index, string name, Difficulty difficulty, CourtButtonRole role)
    {
        var key = name.ToLowerInvariant();
        var card = panel.AddButton(name, "", () => _menu.SaveSlots.StartGameWithDifficulty(difficulty), role);
        card.IsFinal = true;
        card.Rect.Top(24 + index * (CardWidth + CourtTheme.ButtonGap), 78, CardWidth, CardHeight);
        card.Node.GetInChildren<Label>()!.Enabled = false;
        card.Node.AddImage("Difficulty icon", Resources.Sprite($"UI/MobileArt/{name}Icon")).Rect.Top(20, 18, 32, 32);
        var title = card.Node.AddLabel("Title", $"difficulty_{key}", 24, heading: true, Alignment.Left);
        title.Rect.Top(64, 18, CardWidth - 84, 32);
        title.Color = CourtTheme.Brass;
        var points = card.Node.AddLabel("Points", $"difficulty_{key}_description", 20, alignment: Alignment.TopLeft);
        points.Rect.Top(20, 66, CardWidth - 40, CardHeight - 108);
        (points.LineSpacing, points.MinimumSize) = (4, 14);
        var choose = card.Node.AddLabel("Select", "cta_select", 20, alignment: Alignment.Right);
        choose.Rect.Top(20, CardHeight - 38, CardWidth - 40, 24);
        choose.Color = CourtTheme.Brass;
        return card;
    }

    private void Back() => _menu.ShowSaveSlots();
}
