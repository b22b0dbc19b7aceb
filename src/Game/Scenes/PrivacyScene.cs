/*
 * Builds a notice with two answers, and both buttons lead to Answer with true or false. Answer
 * records the choice and then moves on to the main menu.
 */
using Engine;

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
        var panel = canvas.Node.AddNotice(width: 620);
        panel.AddLabel("Title", "title_privacy", 24, heading: true);
        panel.AddLabel("Content", "content_privacy_policy", 20, alignment: Alignment.TopLeft).LineSpacing = 4;
        var answers = panel.AddAnswers();
        var decline = answers.AddAnswer("Decline", "cta_decline", () => Answer(false));
        answers.AddAnswer("Accept", "cta_accept", () => Answer(true), CourtButtonRole.Primary);
        panel.Add(new MenuPage { First = decline, IsFinal = true });
    }

    private static void Answer(bool accepted)
    {
        // The buttons can still be pressed while the scene is changing; a second press must not
        // record another answer or start another change.
        if (Scenes.IsChanging) return;
        Log.Message($"[ConsentManager] User {(accepted ? "accepted" : "declined")} analytics tracking");
        // The answer is recorded before the change of scene is asked for.
        ConsentManager.Record(accepted);
        SceneChange.To(MainMenuScene.Name);
    }
}
