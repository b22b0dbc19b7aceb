/*
 * Builds, fills and places the one bubble that both mascots share. Speak notes the speaker, which
 * of two texts is meant, and when the bubble opens and closes. Write turns that into text and a
 * measured size, and runs again when the language changes. PlaceBubble derives scale, tilt and
 * place from those times alone, so it can be called at any moment after BuildBubble has made the
 * nodes.
 */
using System.Numerics;
using Engine;

namespace Game.Menu;

/// <summary>What the mascots say, in a bubble that grows to the left of the speaker's mouth.</summary>
public sealed partial class MobileVersionHintView
{
    private const float Pop = 0.2f, MaxLine = 160;
    private const string Pauses = "、，：；。！？";

    private static readonly Vector2 Padding = new Vector2(4, 3) * Pixel;

    private Rect _bubble = null!, _body = null!;
    private Label _line = null!;
    private Visitor? _speaker;
    private bool _saysHint;
    /// <summary>
    /// Both lie infinitely far back, so the bubble counts as long closed until the first Speak.
    /// </summary>
    private double _openAt = double.NegativeInfinity, _closeAt = double.NegativeInfinity;
    private Vector2 _measured;

    /// <summary>Whether something is being said, or was a moment ago.</summary>
    public bool Speaking => Now < _closeAt + Pop && Now >= _openAt;

    public string Line => _line.Text;

    private void BuildBubble()
    {
        _bubble = Node.AddRect("Speech Bubble");
        (_bubble.Anchor, _bubble.Pivot, _bubble.Size) = (new Vector2(1, 0), Vector2.Zero, Vector2.Zero);
        var paper = _bubble.Node.AddImage("Body", new Sprite(Resources.Texture("UI/MobileArt/MobileHintBubble")) { Border = new Vector4(4) });
        paper.Kind = ImageKind.Sliced;
        _body = paper.Rect;
        (_body.Anchor, _body.Pivot) = (Vector2.Zero, new Vector2(1, 0));
        var tail = _bubble.Node.AddImage("Tail", Resources.Sprite("UI/MobileArt/MobileHintTail"));
        (tail.Rect.Anchor, tail.Rect.Pivot, tail.Rect.AnchoredPosition) = (Vector2.Zero, new Vector2(1, 0), new Vector2(Pixel, 0));
        _line = paper.Node.AddLabel("Line", "", 16);
        _line.Color = CourtTheme.Ink;
        _line.Rect.Fill(new Edges(Padding.X, Padding.Y));
        paper.TakesHits = tail.TakesHits = _line.TakesHits = false;
        _bubble.Node.Active = false;
        Localization.OnLanguageChanged += Write;
    }

    /// <summary>
    /// The event is static and would go on calling Write on a destroyed view.
    /// </summary>
    protected override void OnDestroyed() => Localization.OnLanguageChanged -= Write;

    private void Speak(Visitor speaker, bool saysHint, double now, double hold)
    {
        // The same line from the same speaker, asked for before it has closed, keeps its opening
        // time: the bubble stays up and only its end moves, instead of popping open again.
        var goesOn = _speaker == speaker && _saysHint == saysHint && now < _closeAt;
        if (!goesOn) _openAt = now;
        (_speaker, _saysHint, _closeAt) = (speaker, saysHint, now + hold);
        Write();
    }

    private void Write()
    {
        if (_speaker == null) return;
        var text = _saysHint ? Localization.GetString("mobile_version_hint") : _speaker.Store;
        var isDense = Localization.CurrentLanguage is "jp" or "zh";
        // At a font size of 16, ten characters make 160 and stay whole, while eleven make 176 and
        // are broken.
        _line.Text = isDense && _line.FontSize * text.Length > MaxLine ? Phrased(text) : text;
        _measured = Measure();
    }

    /// <summary>Broken once, behind the pause that is nearest to the middle.</summary>
    public static string Phrased(string text)
    {
        var best = 0;
        // The bounds leave at least two characters behind the break. With ten characters and
        // pauses at indexes 2 and 5, i = 3 is off by 4 and i = 6 by 2, so the break goes to 6; a
        // tie keeps the earlier one.
        for (var i = 1; i < text.Length - 1; i++)
        {
            if (Pauses.Contains(text[i - 1]) && (best == 0 || Math.Abs(2 * i - text.Length) < Math.Abs(2 * best - text.Length))) best = i;
        }
        return best == 0 ? text : text.Insert(best, "\n");
    }

    /// <summary>The narrowest place that takes the text in lines of about the same length.</summary>
    private Vector2 Measure()
    {
        var whole = _line.Block.Measure(float.PositiveInfinity);
        var lines = MathF.Max(1, MathF.Ceiling(whole.X / MaxLine));
        var width = MathF.Ceiling(whole.X / lines);
        // A width of 200 gives two lines of 100. Words may not divide that evenly and spill into a
        // third, so the place widens by 2 until the height fits, by 80 at most.
        for (var tries = 0; tries < 40 && _line.Block.Measure(width).Y > lines * whole.Y + 1; tries++) width += 2;
        return new Vector2(width, _line.Block.Measure(width).Y);
    }

    private void PlaceBubble(double now)
    {
        var opened = (float)Math.Clamp((now - _openAt) / Pop, 0, 1);
        // While a line is held without end this is minus infinity, which clamps to 0: not closing.
        var closed = (float)Math.Clamp((now - _closeAt) / Pop, 0, 1);
        _bubble.Node.Active = _speaker != null && _openAt <= now && closed < 1;
        if (_speaker == null || !_bubble.Node.Active) return;
        var mouth = new Vector2(_speaker.X, Visitor.Floor) + _speaker.Mouth;
        _bubble.AnchoredPosition = mouth * Pixel;
        _bubble.Node.LocalScale = new Vector2(Ease.OutBack(opened) * (1 - closed * closed * closed));
        _bubble.Node.LocalRotation = (1 - opened + closed) * 15;
        var size = _measured + 2 * Padding;
        _body.Size = new Vector2(MathF.Ceiling(size.X / Pixel), MathF.Ceiling(size.Y / Pixel)) * Pixel;
        // The body's right edge goes a little past the mouth, but stays 6 units short of the
        // corner's edge.
        _body.AnchoredPosition = new Vector2(MathF.Min(Padding.X, -mouth.X * Pixel - 6), 5 * Pixel);
    }
}
