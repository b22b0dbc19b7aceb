using System.Globalization;
using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>
/// An amount of mana behind its gem, with a word before it where one is needed. It takes smaller letters where its width is short, or
/// puts the word above the amount, and can count towards a new amount.
/// </summary>
public sealed class MobileManaLabel : Component
{
    private const float CountSeconds = 0.38f, PrefixGap = 8, IconGap = 6, Margin = 16, LineHeight = 30, Apart = 9;
    private const float UsualSize = 20, SmallSize = 14;

    private static readonly Color InkOnGold = Color.Hex("38291D"), DimIcon = new(0.65f, 0.65f, 0.65f);

    private Label _prefix = null!;
    private Label _amount = null!;
    private Image _icon = null!;
    private bool _gold;
    private (int Amount, string Prefix, bool Enabled, bool Sold, string? Claimed)? _last;
    private float _shown, _from, _age = CountSeconds;
    private int _written = int.MinValue;
    private (int Shape, float Scale) _arrangedFor;

    /// <summary>Counts towards a new amount, and the gem nods.</summary>
    public bool AnimateChanges { get; set; }

    /// <param name="gold">For letters on a price tag.</param>
    public static MobileManaLabel Create(Node parent, bool gold = false)
    {
        var node = parent.AddRect("Mana amount").Node;
        var label = new MobileManaLabel { _gold = gold };
        label._prefix = Part("Prefix");
        label._icon = node.AddImage("Mana icon", MobileShopArt.mana);
        label._icon.TakesHits = false;
        label._amount = Part("Amount");
        return node.Add(label);

        Label Part(string name)
        {
            var part = node.AddLabel(name, "", UsualSize);
            part.Wraps = false;
            return part;
        }
    }

    /// <summary>Costs nothing when nothing has changed, so it may be called in every frame.</summary>
    /// <param name="claimedLabel">What it says once sold.</param>
    public void Set(int amount, string prefix = "", bool enabled = true, bool sold = false, string? claimedLabel = null)
    {
        var now = (amount, prefix, enabled, sold, claimedLabel);
        if (_last == now) return;
        if (sold || _last == null || !AnimateChanges) (_shown, _from, _age) = (amount, amount, CountSeconds);
        else if (amount != _last.Value.Amount) (_from, _age) = (_shown, 0);
        _last = now;
        _prefix.Text = sold ? claimedLabel ?? Localization.GetString("label_sold") : prefix;
        _prefix.Color = _amount.Color = _gold ? InkOnGold : enabled ? CourtTheme.Paper : CourtTheme.Muted;
        _icon.Color = enabled ? Color.White : DimIcon;
        _icon.Node.Active = _amount.Node.Active = !sold;
        Write();
        Arrange();
    }

    private void Write()
    {
        var value = (int)MathF.Round(_shown);
        if (value == _written) return;
        _written = value;
        _amount.Text = value.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Prefix, gem and number in one line, in the middle.</summary>
    private void Arrange()
    {
        _arrangedFor = Circumstances;
        var room = Node.Rect!.Width - Margin;
        SetSize(UsualSize);
        if (Line() > room) SetSize(SmallSize);
        if (HasIcon && Line() > room && PrefixWidth > 0)
        {
            _amount.FontSize = UsualSize;
            Put(_prefix, -PrefixWidth / 2, PrefixWidth, LineHeight, Apart);
            PutAmount(-AmountWidth / 2, -Apart);
            return;
        }
        var x = Put(_prefix, -Line() / 2, PrefixWidth, LineHeight);
        if (HasIcon) PutAmount(x + (PrefixWidth > 0 ? PrefixGap : 0));
    }

    /// <summary>Letters come in whole pixels, so their width depends on the scale, too.</summary>
    private (int Shape, float Scale) Circumstances => (Node.Rect!.Version, Canvas.Of(Node)!.PixelsPerUnit);

    private void PutAmount(float x, float y = 0) =>
        Put(_amount, Put(_icon, x, _icon.NativeSize.X, _icon.NativeSize.Y, y) + IconGap, _amount.Measure().X, LineHeight, y);

    private bool HasIcon => _icon.Node.Active;

    private float PrefixWidth => _prefix.Text.Length == 0 ? 0 : _prefix.Measure().X;

    private float AmountWidth => _icon.NativeSize.X + IconGap + _amount.Measure().X;

    private float Line() => PrefixWidth + (!HasIcon ? 0 : (PrefixWidth > 0 ? PrefixGap : 0) + AmountWidth);

    private void SetSize(float size) => _prefix.FontSize = _amount.FontSize = size;

    private static float Put(Graphic part, float x, float width, float height, float y = 0)
    {
        // On whole art pixels, like everything around it.
        var left = MathF.Round(x / Image.UnitsPerTexel) * Image.UnitsPerTexel;
        part.Rect.Pin(Alignment.Center, new Vector2(left + width / 2, y), new Vector2(width, height));
        return x + width;
    }

    protected override void OnLateUpdate()
    {
        if (_arrangedFor != Circumstances) Arrange();
        if (_age >= CountSeconds || _last is not { } state) return;
        _age = MathF.Min(CountSeconds, _age + Clocks.Unscaled.Step);
        var share = _age / CountSeconds;
        _shown = _from + (state.Amount - _from) * Ease.OutCubic(share);
        Write();
        Arrange();
        var nod = MathF.Sin(MathF.PI * share);
        _icon.Node.LocalScale = new Vector2(1 + 0.16f * nod);
        _icon.Node.LocalRotation = -9 * nod;
        _amount.Color = Color.Lerp(CourtTheme.Paper, CourtTheme.Brass, MathF.Min(1, 0.7f * nod));
    }

    /// <summary>Puts the gem behind every word for mana in a text.</summary>
    public static void AddInlineIcons(IText text) => text.ShowWithSigns(text.Text);
}
