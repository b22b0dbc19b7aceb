using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game;

/// <summary>Asks once whether the game may count how it is played.</summary>
public static partial class PrivacyScene
{
    public const string Name = "Privacy";

    public static void Build()
    {
        HallBackground.Build();
        new Node("Sounds").Add<AudioFx>();
        var canvas = Widgets.AddCanvas("Canvas", 0);
        var panel = canvas.Node.AddPanel("Panel");
        panel.Rect.Pin(Alignment.Center, size: new Vector2(620, 0));
        panel.Node.Add(new Column { Padding = new Edges(32, 26), Spacing = 20, ExpandsWidth = true });
        panel.Node.Add(new Fitter { Height = Fit.Preferred });
        panel.Node.AddLabel("Title", "title_privacy", 24, heading: true);
        panel.Node.AddLabel("Content", "content_privacy_policy", 20, alignment: Alignment.TopLeft).LineSpacing = 4;

        var buttons = new Node("Buttons", panel.Node);
        buttons.Add(new Row { Spacing = CourtTheme.ButtonGap, ExpandsWidth = true });
        var decline = buttons.AddButton("Decline", "cta_decline", () => Answer(false));
        var accept = buttons.AddButton("Accept", "cta_accept", () => Answer(true), CourtButtonRole.Primary);
        foreach (var button in (Button[])[decline, accept]) button.Node.Add(new LayoutElement { PreferredHeight = 48, FlexibleWidth = 1 });
        panel.Node.Add(new MenuPage { First = accept });
        panel.Node.Add(new PhoneForm(viewport => panel.Rect.Size = new Vector2(MathF.Min(620, viewport.Safe.Width - 24), 0)));
    }

    private static void Answer(bool accepted)
    {
        if (Scenes.IsChanging) return;
        Log.Message($"[ConsentManager] User {(accepted ? "accepted" : "declined")} analytics tracking");
        ConsentManager.Record(accepted);
        SceneChange.To(MainMenuScene.Name);
    }
}
