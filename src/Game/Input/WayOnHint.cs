using System.Numerics;
using Engine;

namespace Game;

/// <summary>A line that says how to close something or go on. While a pad is used, its button stands behind the words.</summary>
public sealed class WayOnHint : Component
{
    private const float GlyphSize = 18, Gap = 6;

    private Label _words = null!;
    private Rect _glyph = null!;

    public string Key { get; init; } = "";

    /// <summary>Names only what happens, since the sign names the button.</summary>
    public string PadKey { get; init; } = "cta_close";

    protected override void OnCreated()
    {
        _words = Get<Label>()!;
        var glyph = ControllerGlyph.AddTo(Node, GamepadInputManager.ButtonType.Confirm, GlyphSize);
        glyph.ShowUnfocused = true;
        _glyph = glyph.Node.Rect!;
        Show();
    }

    protected override void OnUpdate() => Show();

    private void Show()
    {
        var byPad = Inputs.IsGamepadMode();
        Node.GetOrAdd<LocalizedText>().SetKey(byPad ? PadKey : Key);
        var taken = byPad ? GlyphSize + Gap : 0;
        _words.Margins = new Edges(0, 0, taken, 0);
        if (!byPad) return;
        var width = _words.Measure().X;
        _glyph.Pin(Alignment.Left, new Vector2(MathF.Round((_words.Rect.Width - taken - width) * _words.Alignment.Across + width) + Gap, 0));
    }
}
