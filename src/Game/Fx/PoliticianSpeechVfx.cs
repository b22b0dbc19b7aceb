/*
 * Shows one line of speech beside a piece, on a painted panel with a pointer. Create builds the
 * nodes and hands FitToText to Localization.Follow; FitToText measures the text and sets the size,
 * the sprites and Duration. Draw relies on that size and works out place, fading and typed letters
 * from the age and the speaker's present bounds. The painted pictures are kept in static fields
 * that all speeches share.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>
/// The word that a politician has on its deed: a paper panel of the line's size, always inside the board, on which the line is typed.
/// Whoever made it draws it at its age and removes it.
/// </summary>
public sealed class PoliticianSpeechVfx : Component
{
    private const float Pixels = Sprite.ArtPixelsPerUnit;
    private const float UnitsPerCell = 2 * Pixels;
    private const float LettersPerSecond = 48;

    private static readonly Color32 Paper = new(244, 227, 185), Shade = new(178, 131, 85), Border = new(63, 45, 42), Ribbon = new(181, 72, 59);
    private static readonly Dictionary<(int, int), Sprite> Panels = [];
    private static Sprite? _pointerPicture;

    private SpriteDrawing _panel = null!, _pointer = null!, _source = null!;
    private WorldText _label = null!;
    private Area _room;
    private float _cell, _width, _height;

    public float Duration { get; private set; }

    public string Text => _label.Text;

    public static PoliticianSpeechVfx Create(GameController game, SpriteDrawing source, string key)
    {
        var node = new Node("Politician post-attack speech", game.Node);
        SpriteDrawing Drawing(string name, int order) => new Node(name, node).Add(new SpriteDrawing { SortingLayer = SortingLayer.BoardOverlay, Order = order });
        var speech = new PoliticianSpeechVfx
        {
            _source = source,
            _panel = Drawing("Pixel speech paper", 1401),
            _pointer = Drawing("Speech pointer", 1400),
            _label = new Node("Localized speech", node) { LocalPosition = new Vector3(0, 1 / Pixels, 0) }.Add(new WorldText
            {
                Color = CourtTheme.Ink, SortingLayer = SortingLayer.BoardOverlay, Order = 1402,
            }),
            _room = game.boardRenderer.Area,
            _cell = game.boardRenderer.cellSize,
        };
        speech._label.Says(() => Localization.GetString(key));
        game.RegisterCleanupOnGameEnd(node);
        node.Add(speech);
        Localization.Follow(speech, speech.FitToText);
        // Needs the size from FitToText: with a width of 0, the pointer's Clamp would get 0.25 as
        // its lowest and −0.25 as its highest value and throw.
        speech.Draw(0);
        return speech;
    }

    private void FitToText()
    {
        // Text plus margin in cells, held between 1.7 and 3.25 and rounded up to whole art pixels,
        // as the panel is painted pixel by pixel.
        _width = MathF.Ceiling(Math.Clamp(_label.Measure().X / UnitsPerCell + 0.38f, 1.7f, 3.25f) * Pixels) / Pixels;
        // Measured again at the settled width, because a long line wraps there and grows in
        // height.
        var text = _label.Measure((_width - 0.38f) * UnitsPerCell);
        _height = MathF.Ceiling(Math.Clamp(text.Y / UnitsPerCell + 0.3f, 0.82f, 1.6f) * Pixels) / Pixels;
        _label.Size = new Vector2(_width - 0.38f, _height - 0.3f);
        (_panel.Sprite, _pointer.Sprite) = (Panel((int)MathF.Round(_width * Pixels), (int)MathF.Round(_height * Pixels)), _pointerPicture ??= PaintPointer());
        // 30 characters give 0.69 + 1.37 = 2.06 seconds; up to 16 stay at 1.75, and from 56 on it
        // is 2.65.
        Duration = Math.Clamp(0.023f * _label.CharacterCount + 1.37f, 1.75f, 2.65f);
    }

    public void Draw(float age)
    {
        // Once the speaker is gone, the speech stays as it was last drawn.
        if (!_source.Exists()) return;
        var speaker = _source.Bounds;
        var above = speaker.Max.Y + _cell * (_height + 0.27f) <= _room.Max.Y;
        var half = _cell * new Vector2(_width / 2 + 0.06f, _height / 2 + 0.03f);
        var y = above ? speaker.Max.Y + _cell * (_height / 2 + 0.27f) : speaker.Y - _cell * (_height / 2 + 0.27f);
        // Clamp throws when the room is narrower than the panel with its margins, which is at most
        // 3.37 cells; Min and Max don't, and there the lower edge wins.
        var at = new Vector2(
            Math.Clamp(speaker.Center.X, _room.X + half.X, _room.Max.X - half.X),
            Math.Max(_room.Y + half.Y, Math.Min(y, _room.Max.Y - half.Y)));
        var shown = Ease.SmoothStep(age / 0.16f);
        var gone = Ease.SmoothStep((age - Duration + 0.18f) / 0.18f);
        Node.Position2 = PixelGrid.Snap(at - new Vector2(0, 0.05f * _cell * (1 - shown)), _cell / Pixels);
        Node.Scale = _cell * (1 - 0.08f * gone) * new Vector2(0.88f + 0.12f * shown, 0.25f + 0.75f * shown);
        _pointer.FlipY = !above;
        // Where the room's edge pushes the panel aside, the pointer slides back towards the
        // speaker but stays 0.25 cells inside the panel: for a width of 2, within ±0.75.
        var slide = Math.Clamp((speaker.Center.X - at.X) / _cell, 0.25f - _width / 2, _width / 2 - 0.25f);
        _pointer.Node.LocalPosition = new Vector3(slide, (above ? -1 : 1) * (_height / 2 + 0.05f), 0);
        var alpha = shown * (1 - gone);
        _panel.Color = _pointer.Color = Color.White.WithAlpha(alpha);
        _label.Color = CourtTheme.Ink.WithAlpha(alpha);
        // Typing starts at 0.14 seconds; at 0.24 it has come to 0.1 × 48 = 4.8, rounded up to 5
        // letters.
        _label.VisibleCharacters = (int)MathF.Ceiling(Math.Max(0, age - 0.14f) * LettersPerSecond);
    }

    /// <summary>Paper with stepped corners, a worn lower edge and a red ribbon; painted once for each size.</summary>
    public static Sprite Panel(int width, int height)
    {
        if (Panels.TryGetValue((width, height), out var known)) return known;
        var picture = new Bitmap(width, height);
        for (var y = 0; y < height; y++)
        {
            // Counted from the lower edge: the two outermost rows lose 4 pixels at each end, the
            // next two lose 2.
            var inset = y < 2 || y >= height - 2 ? 4 : y < 4 || y >= height - 4 ? 2 : 0;
            for (var x = 0; x < width; x++)
            {
                var color = x < inset || x >= width - inset ? Color32.Clear
                    : x == inset || x == width - inset - 1 || y == 0 || y == height - 1 ? Border
                    : y < 3 ? Shade : Paper;
                if (y >= height - 5 && x is >= 9 and <= 20) color = Ribbon;
                picture[x, height - 1 - y] = color;
            }
        }
        return Panels[(width, height)] = new Sprite(new Texture(picture, "speech paper"));
    }

    private static Sprite PaintPointer()
    {
        var picture = new Bitmap(12, 9);
        for (var y = 0; y < 9; y++)
        {
            // Row y holds y + 1 pixels, from a single one at the tip to 9 where the pointer meets
            // the panel.
            for (var x = 2; x <= y + 2; x++) picture[x, 8 - y] = x == 2 || x == y + 2 ? Border : Paper;
        }
        return new Sprite(new Texture(picture, "speech pointer"));
    }
}
