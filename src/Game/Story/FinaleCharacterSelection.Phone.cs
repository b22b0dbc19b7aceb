/*
 * Arranges the companion choice for phones: a large portrait with its name, a grid of seals and a
 * button to leave. LayOut builds the extra nodes on first use and afterwards just places them for
 * the given viewport, and LayOutWide hides them again. The companion looked at is kept in
 * _previewed: Preview sets it, ShowPreviewed draws it, and Leave sends it as the choice.
 */
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Story;

/// <summary>In a narrow window one companion stands before the open gate, large, and the others wait below as seals to tap.</summary>
public sealed partial class FinaleCharacterSelection : IPhoneLayout
{
    private const float Margin = 16, Gap = 8, HeadHeight = 52, QuestionHeight = 32, CurtainFoot = 206, PlateHeight = 40, LeaveHeight = 54, Widest = 480, SealHeight = 92;
    private const int SealsInRow = 4;
    private static readonly Vector2 HeroSize = new(232, 226);

    /// <summary>
    /// Null until the first phone layout; the labels, rects and buttons below are set along with it
    /// and must not be used before.
    /// </summary>
    private Node? _phone;
    private Label _heading = null!;
    private Rect _hero = null!;
    private Node _heroMask = null!;
    private Image _plate = null!;
    private Label _heroName = null!;
    private Image _question = null!;
    private Button _leave = null!;
    /// <summary>
    /// Can be set before the phone nodes exist, and null means nobody is looked at.
    /// </summary>
    private Character? _previewed;

    /// <summary>The same hall, with the gate open where the window was.</summary>
    private Image? _gate;

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        _phone ??= BuildPhone();
        _phone.Active = _gate!.Node.Active = true;
        Node.Find("Title")!.Active = Node.Find("Shade")!.Active = false;
        // The heading stands on the curtain.
        _gate.Rect.Pin(Alignment.Center, new Vector2(0, MathF.Min(0, CurtainFoot - HeadHeight - (_gate.NativeSize.Y - viewport.Size.Y) / 2)), _gate.NativeSize);
        var safe = viewport.Safe;
        // Expanded puts portrait and seals beside each other in two halves; otherwise the portrait
        // stands above the seals.
        var beside = viewport.Expanded;
        // A safe area 390 wide gives 390 - 32 = 358, which is split into four seals of 83 with
        // gaps of 8.
        var width = MathF.Min(beside ? safe.Width / 2 - Margin : safe.Width - 2 * Margin, Widest);
        var left = beside ? safe.Center.X : safe.Center.X - width / 2;
        var seal = new Vector2(MathF.Floor((width - (SealsInRow - 1) * Gap) / SealsInRow), SealHeight);
        // Rounds up: five companions need two rows, four need one.
        var rows = (_choices.Count + SealsInRow - 1) / SealsInRow;
        // The heights needed for choosing and for the portrait. With two rows choosing takes 54 +
        // 200 + 16 + 32 = 302, and showing takes 40 + 226 + 8 = 274.
        var (choosing, showing) = (LeaveHeight + rows * (seal.Y + Gap) + 2 * Gap + QuestionHeight, PlateHeight + HeroSize.Y + Gap);

        // Where there is room left over, it lies between the two halves and around them.
        var free = MathF.Max(0, safe.Height - HeadHeight - choosing - (beside ? 0 : showing) - Margin);
        // Everything is stacked upwards from here. Side by side, half of the free height goes
        // below; stacked, a quarter does, as more of it is needed between the halves.
        var foot = safe.Y + Margin / 2 + MathF.Floor(free * (beside ? 0.5f : 0.25f));
        _leave.Rect.Place(new Area(left, foot, width, LeaveHeight));
        // The upper edge of the seals, from which the rows are filled downwards.
        var top = foot + LeaveHeight + Gap + rows * (seal.Y + Gap);
        for (var i = 0; i < _choices.Count; i++)
        {
            // Seal 5 comes second in the second row: one step to the right of left, one step below
            // the first row.
            var corner = new Vector2(left + i % SealsInRow * (seal.X + Gap), top - seal.Y - i / SealsInRow * (seal.Y + Gap));
            _choices[i].LayOutAsSeal(new Area(corner.X, corner.Y, seal.X, seal.Y), _choices[i].character == _previewed);
        }
        _question.Rect.Place(new Area(left + width / 2 - 130, top + Gap / 2, 260, QuestionHeight));

        // Side by side, the portrait is centred in the left half, a quarter of the way across.
        var middle = beside ? safe.X + safe.Width / 4 : safe.Center.X;
        // The lower edge of the name plate; the portrait stands above it. Stacked, it is raised
        // over the question by 35 percent of the free height.
        var stand = beside ? safe.Center.Y - showing / 2 : top + Gap + QuestionHeight + MathF.Floor(free * 0.35f);
        _plate.Rect.Place(new Area(middle - HeroSize.X / 2 - 24, stand, HeroSize.X + 48, PlateHeight));
        // Fitted after the plate has been placed, since the room for the name depends on it.
        _heroName.FitHeading();
        _hero.Place(new Area(middle - HeroSize.X / 2, stand + PlateHeight + 4, HeroSize.X, HeroSize.Y));
        _heading.Rect.Place(new Area(safe.X + 4, safe.Max.Y - HeadHeight, safe.Width - 8, HeadHeight));
    }

    void IPhoneLayout.LayOutWide()
    {
        // The wide layout can come before any phone layout, when neither of these nodes exists.
        _phone?.Active = false;
        _gate?.Node.Active = false;
        foreach (var choice in _choices) choice.LayOutWide();
    }

    private Node BuildPhone()
    {
        _gate = Node.Find("Hall")!.AddImage("Open gate", Resources.Sprite("UI/MobileArt/EscapeThreshold"));
        _gate.Node.Add<MoonlitDust>();
        var phone = Node.AddRect("Companion").Node;
        _heading = phone.AddLabel("The way out", "mobile_escape_heading", 28, heading: true);
        (_heading.Wraps, _heading.MinimumSize) = (false, 14);
        _question = phone.AddPanel("Question");
        _question.Node.AddLabel("Text", "mobile_escape_companion", 20).Color = CourtTheme.Brass;
        _hero = phone.AddRect("Chosen companion");
        _heroMask = _hero.Node.AddRect("Mask").Node;
        _heroMask.Add(new Mask());
        var frame = _hero.Node.AddImage("Frame", SpeechView.FrameSprite);
        (frame.Kind, frame.TakesHits) = (ImageKind.Sliced, false);
        frame.Rect.Fill();
        _plate = phone.AddPanel("Nameplate");
        _heroName = _plate.Node.AddLabel("Name", "", 20, heading: true);
        CourtTheme.SpeakerName(_heroName);
        _heroName.Margins = new Edges(8, 0);
        _leave = phone.AddButton("Leave together", "mobile_escape_together", Leave, CourtButtonRole.Primary);
        _leave.IsFinal = true;
        // Somebody may have been previewed before the phone nodes were built, so the portrait and
        // the button catch up here.
        ShowPreviewed();
        return phone;
    }

    private void Preview(Character? character)
    {
        _previewed = character;
        // The choice is remembered even without phone nodes; there is just nothing to draw yet.
        if (_phone == null) return;
        ShowPreviewed();
        foreach (var choice in _choices) choice.SetDull(choice.character != character);
    }

    private void ShowPreviewed()
    {
        foreach (var old in _heroMask.Children) old.Destroy();
        // Without a companion the button is locked and portrait and plate disappear.
        _leave.Interactable = _previewed != null;
        _hero.Node.Active = _plate.Node.Active = _previewed != null;
        if (_previewed is not { } companion) return;
        AvatarRenderer.Create(companion, _heroMask)?.SetEmote("happy");
        // Reuses the component from the previous preview and changes its key, so that one label
        // does not gather several.
        _heroName.Node.GetOrAdd<LocalizedText>().SetKey(Characters.NameKey(companion));
        _heroName.FitHeading();
    }

    /// <summary>With the companion that is looked at.</summary>
    public void Leave()
    {
        // Does nothing unless the phone layout is visible and somebody is previewed.
        if (_phone is { ActiveInTree: true } && _previewed is { } companion) _characterSignal.SendSignal(companion);
    }
}
