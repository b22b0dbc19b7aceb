/*
 * Builds and fills what a film shows of one battle: the finishing card, the story card, the
 * opponent's answer with three numbers, and the ending. The Build methods run once and leave the
 * nodes in fields. Prepare then writes a battle into them, into the captions and into the line of
 * turns, and ends with Hide, so a rig that has shown one battle starts the next from the same
 * pose. After that only opacity, position and scale are moved. Both cards come from AddCard and so
 * share one layout.
 */
using System.Numerics;
using Engine;

namespace Game.Replay;

/// <summary>The two cards on the board, the opponent's answer, the numbers and the ending.</summary>
public sealed partial class ReelRig
{
    /// <summary>
    /// In pixels of the picture. The art window is measured against this size, and the finisher is
    /// built at 0.95 of it.
    /// </summary>
    private static readonly Vector2 CardSize = new(188, 232);
    private static readonly Color CardInk = Color.Hex("3A2C28");

    private Image _finisherShadow = null!;
    private Image _finisherFrame = null!;
    private Image _finisherArt = null!;
    private Caption _finisherName = null!;
    private Rect _storyCard = null!;
    private Group _storyGroup = null!;
    private Image _storyArt = null!;
    private Caption _storyName = null!;
    private Caption _name = null!;
    private Node _quoteBox = null!;
    private Label _quote = null!;
    private Image _face = null!;

    public Rect Finisher { get; private set; } = null!;
    public Caption FinisherLabel { get; private set; } = null!;
    public Rect Face => _face.Rect;
    /// <summary>
    /// The rows are empty until BuildReaction has filled them, so SetStat must come after it.
    /// </summary>
    public (Caption Number, Caption Label)[] Stats { get; } = new (Caption, Caption)[3];
    public Group Reaction { get; private set; } = null!;
    public Group Logo { get; private set; } = null!;

    /// <summary>Of the panel, to which the story card moves: (1, 1) is the upper right.</summary>
    public Vector2 StoryCardCorner { get; set; } = Vector2.One;

    public float StoryCardScale { set => _storyCard.Node.LocalScale = new Vector2(value); }

    /// <summary>From the panel's middle (0) to its corner (1), a little tilted.</summary>
    public void PoseStoryCard(float aside, float alpha)
    {
        // An invisible card is switched off altogether, but its place and tilt are still set
        // below.
        _storyCard.Node.Active = alpha > 0;
        var (share, start) = (Math.Clamp(aside, 0, 1), new Vector2(0, 10));
        // Runs from 10 above the panel's middle to 254 across and 240 up or down. Halfway to the
        // upper right it stands at (127, 125).
        _storyCard.AnchoredPosition = start + (StoryCardCorner * new Vector2(254, 240) - start) * share;
        // The tilt begins at −5 and ends at 1 in a right corner or −6 in a left one.
        _storyCard.Node.LocalRotation = -5 + (StoryCardCorner.X * 6 + 5) * share;
        _storyGroup.Opacity = alpha;
    }

    public void SetStoryCard(Sprite? art, string name)
    {
        (_storyArt.Sprite, _storyArt.Enabled) = (art, art != null);
        _storyName.Text = name;
    }

    public void SetStat(int row, int value, string key)
    {
        Stats[row].Number.Text = $"{value}";
        Stats[row].Label.Text = Localization.ToUpper(Localization.GetString(key));
    }

    /// <summary>Fills everything from a battle and hides it, ready for a showing.</summary>
    public void Prepare(VictoryMoment moment)
    {
        SetHook(moment.Hook);
        // The first and last marks are the opening and the final turn, with the story's turns
        // between them. Without a story the empty list removes the marks of the battle before.
        SetTimeline(moment.HasStory ? [moment.openingTurn, .. moment.story.Select(beat => beat.turn), moment.turns] : []);

        var headline = Localization.ToUpper(moment.Headline);
        // The place is sought in the upper-case text that is also cut, since a change of case may
        // change the length. No space, or one at the very start, keeps the headline on one line.
        var split = SplitAt(headline);
        (Headline1.Text, Headline2.Text) = split < 1 ? (headline, "") : (headline[..split].Trim(), headline[split..].Trim());
        Title.Text = Localization.ToUpper(moment.Title ?? "");
        _chipLabel.Text = Localization.ToUpper(Localization.GetString("reel_chip"));
        // Measured after the word is set, because the width follows from it: a word 90 wide makes
        // a chip of 126.
        Chip.Node.Rect!.Width = _chipLabel.Label.PreferredSize.X + ChipDot + 10;
        FinisherLabel.Text = Localization.ToUpper(Localization.GetString("reel_finisher"));
        FinisherLabel.Rect.Width = FinisherLabel.Label.PreferredSize.X + 24;

        (_finisherArt.Sprite, _finisherArt.Enabled) = (moment.finisherSprite, moment.finisherSprite != null);
        // A finish without a card shows the piece alone, with neither frame nor shadow nor name.
        _finisherShadow.Enabled = _finisherFrame.Enabled = moment.ByCard;
        _finisherName.Text = moment.ByCard ? Card.allCards.FirstOrDefault(card => card.type == moment.card)?.name ?? "" : "";
        // Card art is stretched to fill its window; a piece keeps its proportions.
        _finisherArt.KeepsAspect = !moment.ByCard;
        if (moment.ByCard) InArtWindow(_finisherArt.Rect);
        else Span(_finisherArt.Rect, new Vector2(-0.15f, -0.1f), new Vector2(1.15f, 1.05f)); // a piece stands there without a card, and larger

        // Without an opponent the name, the words, their box and the face all go, so nothing stays
        // from an earlier battle.
        var (name, line) = moment.opponent == null ? ("", "") : (moment.opponentName, moment.line);
        (_name.Text, _quote.Text) = (Localization.ToUpper(name), line);
        _quoteBox.Active = line.Length > 0;
        (_face.Sprite, _face.Enabled) = (moment.face, moment.opponent != null && moment.face != null);
        SetStat(0, moment.capturedInRound, "reel_stat_captured");
        SetStat(1, moment.turns, "reel_stat_turns");
        SetStat(2, moment.lost, "reel_stat_lost");
        // Comes last, when all is filled, so that no half-filled picture is seen.
        Hide();
    }

    /// <summary>
    /// Also ends the building of the rig, so everything it touches must exist by then. The panel
    /// itself goes back to full size and opacity. Glow, Shake and StoryCardCorner are left as they
    /// are.
    /// </summary>
    public void Hide()
    {
        foreach (var caption in (Caption[])[Hook1, Hook2, Headline1, Headline2, Title, FinisherLabel]) caption.Alpha = 0;
        Finisher.Node.Active = false;
        PoseStoryCard(0, 0);
        Timeline.Opacity = Reaction.Opacity = Logo.Opacity = Chip.Opacity = 0;
        Flash = SpeedLines = Decree = BoardFlash = 0;
        StoryCardScale = PanelScale = PanelGroup.Opacity = 1;
        PanelNudge = Vector2.Zero;
    }

    private void BuildFinisher()
    {
        // The pivot then moves to the middle, for growing in place. At 178.6 by 220.4 the card
        // keeps about 15 from the panel's right edge and 18 from its lower one.
        Finisher = _panel.Node.AddRect("Finisher").Pin(Alignment.BottomRight, size: CardSize * 0.95f);
        (Finisher.Pivot, Finisher.AnchoredPosition) = (new Vector2(0.5f), new Vector2(-104, 128));
        (_finisherShadow, _finisherFrame, _finisherArt, _finisherName) = AddCard(Finisher.Node);
        // A child of the panel and not of the card, so it neither scales nor vanishes with the
        // card. Prepare fits its width to the word.
        FinisherLabel = new Caption("Label", _panel.Node, 34, Ivory, Alignment.Center, heading: true, ground: Ink with { A = 0.85f });
        FinisherLabel.Rect.Pin(Alignment.BottomRight, new Vector2(-14, 258), new Vector2(420, 44));
    }

    private void BuildStoryCard()
    {
        _storyCard = _panel.Node.AddRect("Story card").Pin(Alignment.Center, size: CardSize);
        _storyGroup = _storyCard.Node.Add<Group>();
        (_, _, _storyArt, _storyName) = AddCard(_storyCard.Node);
    }

    private static (Image Shadow, Image Front, Image Art, Caption Name) AddCard(Node card)
    {
        var shadow = card.AddImage("Shadow", color: Color.Black with { A = 0.55f });
        // As large as the card, but moved 8 to the right and 10 down.
        shadow.Rect.Fill(new Edges(8, 10, -8, -10));
        var front = card.AddImage("Card front", Resources.Sprite("UI/Reel/ReelCardFront"));
        front.Rect.Fill();
        var art = card.AddImage("Art");
        InArtWindow(art.Rect);
        // Lies over the foot of the card, from 14 to 40 above its lower edge, below the art window
        // that begins at 55.
        var name = new Caption("Name", card, 15, CardInk, Alignment.Center, heading: false, shadow: false);
        (name.Rect.AnchorMin, name.Rect.AnchorMax) = (new Vector2(0.06f, 0), new Vector2(0.94f, 0));
        (name.Rect.OffsetMin, name.Rect.OffsetMax) = (new Vector2(0, 14), new Vector2(0, 40));
        name.Fit(9);
        return (shadow, front, art, name);
    }

    /// <summary>
    /// A window of 162 by 166 on the full card, given as shares of its size so that it also fits
    /// the smaller finisher.
    /// </summary>
    private static void InArtWindow(Rect art) => Span(art, new Vector2(13, 55) / CardSize, new Vector2(175, 221) / CardSize);

    /// <summary>
    /// The corners are shares of the parent. With offsets of zero the edges lie exactly there, and
    /// shares below 0 or above 1 reach beyond the parent.
    /// </summary>
    private static void Span(Rect rect, Vector2 from, Vector2 to)
    {
        rect.Fill();
        (rect.AnchorMin, rect.AnchorMax) = (from, to);
        rect.OffsetMin = rect.OffsetMax = Vector2.Zero;
    }

    private void BuildReaction()
    {
        var row = _root.AddRect("Reaction").Node;
        Reaction = row.Add<Group>();
        _name = new Caption("Name", row, 44, Crimson, Alignment.Center, heading: true);
        _name.Rect.Top(24, 40, Width - 48, 60);
        _name.Fit(24);

        var quote = row.AddImage("Quote", color: Color.Hex("120D18") with { A = 245 / 255f });
        quote.Rect.Top(84, 114, 552, 214);
        _quoteBox = quote.Node;
        AddBorder(_quoteBox, 4, Gold);
        _quote = _quoteBox.AddLabel("Text", "", 40, alignment: Alignment.Left);
        (_quote.Color, _quote.MinimumSize) = (Ivory, 20);
        _quote.Rect.Fill(new Edges(24, 18));

        _face = row.AddImage("Face");
        _face.KeepsAspect = true;
        _face.Rect.Pin(Alignment.BottomLeft, new Vector2(-6, -8), new Vector2(360, 420));

        var stats = row.AddRect("Stats").Pin(Alignment.BottomRight, new Vector2(-28, 34), new Vector2(330, 210)).Node;
        for (var i = 0; i < Stats.Length; i++)
        {
            // The rows stand 68 apart, at 140, 72 and 4 from the bottom. The number takes 100 of
            // the width, and after a gap of 12 the label takes the other 218.
            var number = new Caption($"Number {i}", stats, Large, Crimson, Alignment.Right, heading: true);
            number.Rect.Pin(Alignment.BottomLeft, new Vector2(0, 140 - 68 * i), new Vector2(100, 66));
            var label = new Caption($"Label {i}", stats, 44, Ivory, Alignment.Left, heading: true);
            label.Rect.Pin(Alignment.BottomLeft, new Vector2(112, 144 - 68 * i), new Vector2(218, 60));
            label.Fit(22);
            Stats[i] = (number, label);
        }
    }

    private void BuildEnding()
    {
        var ending = _root.AddImage("Ending", color: Ink).Node;
        // The group is on the dark ground itself, so its opacity brings in ground, glow and logo
        // as one.
        Logo = ending.Add<Group>();
        var glow = ending.AddImage("Glow", color: Crimson with { A = 0.3f });
        glow.Texture = RadialTexture(128, 1, 0);
        // Wider than the picture, with 260 beyond either side, so its sides are never seen.
        glow.Rect.Top(-260, 220, 1240, 840);
        var logo = ending.AddImage("Logo", Resources.Sprite("Scenes/Menu/Logo"));
        logo.Rect.Pin(Alignment.Center, size: logo.NativeSize);
    }
}
