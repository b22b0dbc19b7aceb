using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>Draws a metal plate of quads on whole pixels: a bevel with stepped corners, studs, ornaments, and a band of light.</summary>
internal sealed class ResultButtonSurface
{
    public readonly record struct Look(bool Won, bool Primary, bool Disabled, bool Focused, float Press, float Age, float HoverAge, float TextWidth);

    private readonly record struct Tones(Color Outline, Color Rim, Color Light, Color Dark, Color Upper, Color Face);

    private static readonly Tones Victory = Read("151019 CB9C59 FFE6A0 6C4737 704735 3F2930");
    private static readonly Tones Defeat = Read("151019 AF717C EBC1B3 5B394B 503346 2F2333");
    private static readonly Tones Grey = Read("151019 5F5159 85757C 352B36 332934 28212D");

    private readonly MeshGraphic _graphic;
    private Look _look;
    private Mesh _mesh = null!;

    public ResultButtonSurface(Node node) => _graphic = node.Add(new MeshGraphic { TakesHits = false, Filling = Fill });

    private static Tones Read(string colours)
    {
        var all = colours.Split(' ').Select(Color.Hex).ToArray();
        return new Tones(all[0], all[1], all[2], all[3], all[4], all[5]);
    }

    public void Present(Look look)
    {
        _look = look;
        _graphic.MarkDirty();
    }

    private Tones Palette()
    {
        var tones = _look.Won ? Victory : Defeat;
        if (!_look.Primary)
        {
            tones = tones with
            {
                Face = Color.Lerp(tones.Face, tones.Outline, 0.3f),
                Upper = Color.Lerp(tones.Upper, tones.Outline, 0.42f),
                Rim = Color.Lerp(tones.Rim, tones.Dark, 0.35f),
            };
        }
        if (_look.Disabled) tones = Grey;
        else if (_look.Focused) tones = tones with { Upper = Color.Lerp(tones.Upper, tones.Dark, 0.18f), Rim = Color.Lerp(tones.Rim, tones.Light, 0.55f) };
        if (_look.Press <= 0.1f) return tones;
        return tones with
        {
            Face = Color.Lerp(tones.Face, tones.Outline, 0.2f * _look.Press),
            Upper = Color.Lerp(tones.Upper, tones.Outline, 0.28f * _look.Press),
        };
    }

    private void Fill(Mesh mesh, Area area)
    {
        var (x, y, w, h) = (area.X, area.Y, area.Width, area.Height);
        if (w < 16 || h < 16) return;
        _mesh = mesh;
        var t = Palette();
        var sink = MathF.Round(2 * _look.Press);
        var (right, bottom) = (x + w, y + 3 - sink);
        var top = bottom + h;

        // The same bright frame as on every other page says which button the keys would press.
        if (_look is { Focused: true, Disabled: false }) Panel(x - 2, y - 2, w + 4, h + 4, CourtTheme.Paper, 7);
        Panel(x, y, w, h, t.Outline, 6);
        Panel(x + 1, y + 1, w - 2, h - 2, t.Dark, 5);
        Panel(x + 1, bottom, w - 2, h - 4, t.Rim, 5);
        Panel(x + 3, bottom + 2, w - 6, h - 8, t.Outline, 4);
        Panel(x + 4, bottom + 3, w - 8, h - 10, t.Face, 3);

        Quad(x + 7, top - 24, w - 14, 13, Color.Lerp(t.Upper, t.Face, 0.32f));
        Quad(x + 8, top - 14, w - 16, 5, t.Upper);
        Quad(x + 9, top - 9, w - 18, 1, Color.Lerp(t.Upper, t.Rim, 0.3f));
        Quad(x + 8, bottom + 4, w - 16, 2, Color.Lerp(t.Face, t.Outline, 0.48f));
        Quad(x + 8, top - 5, w - 16, 1, Color.Lerp(t.Rim, t.Light, 0.5f));
        Quad(x + 8, bottom, w - 16, 1, t.Dark);

        Side(x + 5, x + 7, x + 7, x + 4, bottom, top, h, t);
        Side(right - 7, right - 8, right - 17, right - 6, bottom, top, h, t);
        Sheen(x, right, bottom, top, h, t);
        if (w > _look.TextWidth + 72) Ornaments(x, right, y + h / 2 - sink, t);
        Flash(x, w, top, t);
    }

    private void Side(float rail, float edge, float stud, float post, float bottom, float top, float h, Tones t)
    {
        Quad(rail, bottom + 10, 2, h - 24, t.Dark);
        Quad(edge, bottom + 10, 1, h - 24, Color.Lerp(t.Rim, t.Dark, 0.4f));
        Quad(stud, top - 7, 10, 2, t.Light);
        Quad(post, top - 13, 2, 6, t.Rim);
        Quad(stud, bottom + 3, 10, 2, t.Dark);
    }

    /// <summary>Where the band of light is, from 0 to 1; it crosses once at the start, then now and then, and when the button is chosen.</summary>
    private float? SheenAt
    {
        get
        {
            if (_look.Focused && _look.HoverAge is >= 0 and < 0.65f) return _look.HoverAge / 0.65f;
            if (_look.Age is > 0.42f and < 1.2f) return (_look.Age - 0.42f) / 0.78f;
            var cycle = MathF.Max(_look.Age - 1.15f, 0) % 4.6f;
            return _look.Primary && _look.Age > 2.3f && cycle < 0.85f ? cycle / 0.85f : null;
        }
    }

    private void Sheen(float x, float right, float bottom, float top, float h, Tones t)
    {
        if (_look.Disabled || _look.Press >= 0.5f || SheenAt is not { } share) return;
        var center = x - 24 + (right + 24 - (x - 24)) * Math.Clamp(share, 0, 1);
        for (var row = bottom + 7; row < top - 10; row += 2)
        {
            var at = 2 * MathF.Round((center + (row - bottom - h / 2) * 0.7f) / 2);
            Strip(MathF.Max(x + 8, at - 10), MathF.Min(right - 8, at + 10), row, t.Light.WithAlpha(0.13f));
            Strip(MathF.Max(x + 8, at - 2), MathF.Min(right - 8, at + 2), row, t.Light.WithAlpha(0.17f));
        }
        if (center > x + 10 && center < right - 10) Quad(center - 7, top - 5, 14, 1, t.Light);
    }

    private void Strip(float from, float to, float y, Color color) => Quad(from, y, to - from, 2, color);

    private void Ornaments(float x, float right, float middle, Tones t)
    {
        var pulse = _look is { Primary: true, Disabled: false } ? 0.82f + 0.18f * MathF.Sin(1.9f * _look.Age) : 1;
        var lit = (_look.Disabled ? t.Dark : t.Light).WithAlpha(pulse);
        Diamond(x + 23, middle, 5, t.Dark);
        Diamond(x + 23, middle + 1, 3, lit);
        if (!_look.Primary)
        {
            Diamond(right - 23, middle, 2, t.Rim);
            return;
        }
        var shift = _look is { Focused: true, Disabled: false } ? 2 : 0;
        Chevron(right - 24 + shift, middle, 5, lit);
        Chevron(right - 31 + shift, middle, 4, Color.Lerp(t.Dark, t.Rim, 0.5f));
    }

    private void Flash(float x, float w, float top, Tones t)
    {
        if (!_look.Primary || _look.Disabled || _look.Age is <= 0.5f or >= 1.18f) return;
        var share = (_look.Age - 0.5f) / 0.68f;
        var length = (w - 20) * MathF.Sin(MathF.PI * share);
        Quad(x + w / 2 - length / 2, top - 5, length, 1, t.Light.WithAlpha(0.8f * (1 - share)));
    }

    private void Quad(float x, float y, float w, float h, Color color)
    {
        if (w <= 0 || h <= 0) return;
        _mesh.Quad(new Area(MathF.Round(x), MathF.Round(y), MathF.Round(w), MathF.Round(h)), new Vector4(0, 0, 1, 1), (Color32)color);
    }

    /// <summary>A rectangle whose corners are stairs.</summary>
    private void Panel(float x, float y, float w, float h, Color color, int corner)
    {
        Quad(x + corner, y, w - 2 * corner, h, color);
        Quad(x, y + corner, corner, h - 2 * corner, color);
        Quad(x + w - corner, y + corner, corner, h - 2 * corner, color);
        for (var i = 1; i < corner; i++)
        {
            Quad(x + corner - i, y + i, i, 1, color);
            Quad(x + w - corner, y + i, i, 1, color);
            Quad(x + corner - i, y + h - i - 1, i, 1, color);
            Quad(x + w - corner, y + h - i - 1, i, 1, color);
        }
    }

    private void Diamond(float x, float y, int size, Color color)
    {
        for (var i = 1 - size; i < size; i++)
        {
            var half = size - Math.Abs(i);
            Quad(x - half, y + i, 2 * half, 1, color);
        }
    }

    private void Chevron(float x, float y, int size, Color color)
    {
        for (var i = 0; i < size; i++)
        {
            Quad(x + i, y + size - i - 1, 2, 2, color);
            Quad(x + i, y - size + i, 2, 2, color);
        }
    }
}
