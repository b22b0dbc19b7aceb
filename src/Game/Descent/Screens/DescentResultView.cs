/*
 * Shows the end of a run on a canvas of its own and turns the player's choice into a bool. Show
 * adds the view and waits on _done; OnCreated builds verdict, record and buttons; a button ends
 * the wait through Complete, and Show then destroys the canvas. If the view is destroyed before an
 * answer, the wait is cancelled instead. Node names double as handles for the phone layout.
 */
using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>The end of a run: how far it came, who came back, and whether there is another one.</summary>
public sealed partial class DescentResultView : Component
{
    private const float LeftColumn = -220, RightColumn = 238, Column = 388, ButtonHeight = 54, FadeSeconds = 0.3f;

    /// <summary>
    /// Carries the one answer from the buttons to Show; it ends either with a result or cancelled.
    /// </summary>
    private readonly TaskCompletionSource<bool> _done = new();
    private readonly ProfileState _profile;
    private readonly VerdictReason _reason;
    private Group _fade = null!;

    private DescentResultView(ProfileState profile, VerdictReason reason) => (_profile, _reason) = (profile, reason);

    /// <summary>
    /// Needs a profile whose descent is still set, so the run must not be cleared while this view
    /// is up.
    /// </summary>
    public bool Won => _profile.descent!.won;

    public Button Replay { get; private set; } = null!;

    public Button MainMenu { get; private set; } = null!;

    /// <summary>True for another run.</summary>
    public static async Task<bool> Show(ProfileState profile, VerdictReason reason = VerdictReason.Untold)
    {
        var canvas = Widgets.AddCanvas("Descent result", 90);
        try
        {
            return await canvas.Node.Add(new DescentResultView(profile, reason))._done.Task;
        }
        finally
        {
            // The canvas may already be gone, since its destruction is one way for the wait to
            // end.
            if (canvas.Exists()) canvas.Node.Destroy();
        }
    }

    protected override void OnCreated()
    {
        // Starts unseen; OnUpdate raises the opacity.
        _fade = Node.Add(new Group { Opacity = 0 });
        Node.AddRect("Dungeon").Add(new DescentLiftArt { Shaft = true });
        Node.AddImage("Shade", color: new Color(0.035f, 0.045f, 0.065f, 0.84f));
        AddVerdict();
        AddRecord();
        Replay = AddButton("Replay", Won ? "descent_result_again" : "iap_retry", CourtButtonRole.Primary, 1, replay: true);
        MainMenu = AddButton("Main Menu", "descent_result_menu", CourtButtonRole.Quiet, -1, replay: false);
        // Comes last because it takes both buttons, which must exist by then.
        Node.Add(new MenuPage { First = Replay, Left = MainMenu.Press, IsFinal = true });
    }

    private void AddVerdict()
    {
        AddEmblem();
        var eyebrow = Add("Eyebrow", "descent_mode_title", 14, LeftColumn, 168, new Vector2(Column, 24), CourtTheme.Brass);
        eyebrow.CharacterSpacing = 6;
        var title = Add("Title", Won ? "label_victory" : "descent_result_ended", Won ? 54 : 40, LeftColumn, -50, new Vector2(Column, 78), CourtTheme.Paper);
        (title.Font, title.MinimumSize) = (Font.Heading, 20);
        // Only a defeat gets the labels Reason and Description, so whoever looks them up must
        // expect null.
        if (Won) return;
        var why = Add("Reason", "", 20, LeftColumn, -92, new Vector2(Column, 24), CourtTheme.Paper);
        why.Says(() => VerdictTexts.Tell(_reason));
        // Add turns wrapping off, so it has to be turned on again afterwards.
        Add("Description", "descent_result_description", 20, LeftColumn, -140, new Vector2(Column, 84), CourtTheme.Muted).Wraps = true;
    }

    /// <summary>The crown on its cushion, in light from far above; whoever lost finds the cushion empty. The words stand on the stone.</summary>
    private void AddEmblem()
    {
        var emblem = Node.AddRect("Royal emblem").Pin(Alignment.Center, new Vector2(LeftColumn, 80), new Vector2(112, 112)).Node;
        // The number is the height of each picture's lower edge from the emblem's centre. Half the
        // native height is added because the pin is at the centre: a picture 100 high at -94 is
        // pinned at -44.
        foreach (var (name, picture, y) in new[] { ("Stone", "Stone", -310f), ("Light", "Light", -94), ("Cushion", Won ? "Crown" : "Empty", -86) })
        {
            var part = emblem.AddImage(name, Resources.Sprite($"Descent/Ending/{picture}"));
            part.Rect.Pin(Alignment.Center, new Vector2(0, y + part.NativeSize.Y / 2), part.NativeSize);
            part.TakesHits = false;
        }
    }

    private void AddRecord()
    {
        Node.AddImage("Brass rule", color: CourtTheme.Brass).Rect.Pin(Alignment.Center, new Vector2(RightColumn, 100), new Vector2(280, 2));
        // The round in which a run was lost does not count: losing in round 5 shows 4. Round 0
        // would give -1, hence the floor at 0.
        var rounds = Won ? DescentRules.RoundCount : Math.Max(0, _profile.descent!.round - 1);
        AddStat(-1, $"{rounds}<size=20> / {DescentRules.RoundCount}</size>", "descent_result_rounds");
        AddStat(0, $"{_profile.purchasedFigures.Count}", "descent_result_survivors");
        AddStat(1, $"{_profile.storedMana}", "label_mana");
    }

    /// <summary>
    /// The caption serves three ends: it names the number's node, names the caption's node with a
    /// suffix, and is the key of the caption's text.
    /// </summary>
    private void AddStat(int place, string value, string caption)
    {
        // Places -1, 0 and 1 give thirds of the column, centred about 129 units apart.
        var x = RightColumn + place * Column / 3;
        // The value is no localization key, so the label is made with an empty key and gets its
        // text directly.
        var number = Add(caption, "", 34, x, 56, new Vector2(Column / 3, 44), CourtTheme.Paper);
        (number.Font, number.Text) = (Font.Heading, value);
        Add(caption + " caption", "", 14, x, 24, new Vector2(Column / 3, 20), CourtTheme.Muted).Says(() => Localization.ToUpper(Localization.GetString(caption)));
    }

    private Label Add(string name, string key, float size, float x, float y, Vector2 box, Color color)
    {
        var label = Node.AddLabel(name, key, size);
        // Text may shrink to 0.8 of its size, so 20 goes down to 16; the title sets its own lower
        // limit after this.
        label.Rect.Pin(Alignment.Center, new Vector2(x, y), box);
        (label.Color, label.Wraps, label.MinimumSize) = (color, false, 0.8f * size);
        return label;
    }

    private Button AddButton(string name, string key, CourtButtonRole role, int place, bool replay)
    {
        var button = Node.AddButton(name, key, () => Complete(replay), role);
        // Places 1 and -1 stand 31 units above and below -100, which leaves 8 between two buttons
        // 54 high.
        button.Rect.Pin(Alignment.Center, new Vector2(RightColumn, -100 + place * (ButtonHeight + 8) / 2), new Vector2(Column, ButtonHeight));
        return button;
    }

    /// <summary>The first answer counts.</summary>
    private void Complete(bool replay)
    {
        // TrySetResult is true for the first call only, so a second press changes nothing.
        if (_done.TrySetResult(replay)) Replay.Interactable = MainMenu.Interactable = false;
    }

    /// <summary>
    /// Adds the share of FadeSeconds that has passed, up to 1, by the unscaled clock and not the
    /// game's.
    /// </summary>
    protected override void OnUpdate() => _fade.Opacity = MathF.Min(1, _fade.Opacity + Clocks.Unscaled.Step / FadeSeconds);

    /// <summary>
    /// Does nothing once an answer is set; otherwise the await in Show throws, and its caller is
    /// not left waiting.
    /// </summary>
    protected override void OnDestroyed() => _done.TrySetCanceled();
}
