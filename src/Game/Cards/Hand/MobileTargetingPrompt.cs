using Engine;

namespace Game.Mobile;

/// <summary>Says what a played card waits for, while the rest of the hand makes room for it.</summary>
public sealed class MobileTargetingPrompt : Component, IPhoneLayout
{
    private const float FadeSeconds = 0.2f, RevealSeconds = 0.28f;

    private HandRenderer _hand = null!;
    private CardRenderer3D _card = null!;
    private LocalizedText _instruction = null!;
    private Rect _label = null!;
    private float _fade;

    public static MobileTargetingPrompt Create(HandRenderer hand, CardRenderer3D card, bool square)
    {
        var canvas = Widgets.AddCanvas("Choose card target", 24);
        canvas.Node.Add(new Group { TakesHits = false });
        var label = canvas.Node.AddLabel("Instruction", "MobileChooseSquare", 20);
        (label.Shadow, label.Wraps) = (CourtTheme.Ink, false);
        var prompt = canvas.Node.Add<MobileTargetingPrompt>();
        (prompt._hand, prompt._card, prompt._label, prompt._instruction) = (hand, card, label.Rect, label.Get<LocalizedText>()!);
        prompt.SetInstruction(square);
        return prompt;
    }

    public void SetInstruction(bool square) => _instruction.SetKey(square ? "MobileChooseSquare" : "MobileChooseFigure");

    /// <summary>Between the board and the staged card.</summary>
    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var y = viewport.Expanded ? viewport.Hand.Max.Y - 24 : viewport.Board.Y - 22;
        _label.Place(new Area(viewport.Hand.X, y, viewport.Hand.Width, 24));
    }

    protected override void OnUpdate()
    {
        if (_fade >= 1) return;
        _fade = MathF.Min(1, _fade + Clocks.Unscaled.Step / FadeSeconds);
        _hand.ShowOthers(_card, 1 - _fade);
    }

    public void Close()
    {
        if (IsGone) return;
        Node.Destroy();
        var (hand, card) = (_hand, _card);
        if (hand.Exists()) Tween.Value(1 - _fade, 1, RevealSeconds, opacity => hand.ShowOthers(card, opacity), Ease.InOutSine, hand.Node);
    }
}
