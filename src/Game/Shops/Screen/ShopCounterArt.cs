using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>Draws the counter along the lower edge of a shop: boards, brass lines and two posts.</summary>
public sealed class ShopCounterArt : MeshGraphic
{
    private const float Pixel = Image.UnitsPerTexel;

    private float _bottomInset;

    public ShopCounterArt()
    {
        TakesHits = false;
        Filling = Draw;
    }

    /// <summary>What a phone keeps free below: the panel ends above it.</summary>
    public void SetBottomInset(float inset)
    {
        if (inset == _bottomInset) return;
        _bottomInset = inset;
        MarkDirty();
    }

    private void Draw(Mesh mesh, Area area)
    {
        var (width, height, foot) = (area.Width, area.Height, _bottomInset);
        Box(0, 0, width, height, "100F13");
        Box(0, height - 14, width, 10, "35241E");
        Box(0, height - 6, width, 2, "AE8850");
        Box(0, height - 8, width, 2, "5C4230");
        Box(0, height - 14, width, 2, "1D1719");
        Box(6, 0, width - 12, height - 16, "332724");
        Box(8, height - 20, width - 16, 2, "765438");
        Box(12, foot + 6, width - 24, height - foot - 30, "17171D");
        Box(12, foot + 6, width - 24, 2, "59412E");
        Box(12, foot + 8, 2, height - foot - 32, "0D0E13");
        Box(width - 14, foot + 8, 2, height - foot - 32, "59412E");
        Box(8, foot + 2, width - 16, 2, "765438");
        foreach (var post in (float[])[2, width - 8])
        {
            Box(post, 0, 6, height - 14, "483128");
            Bolt(post, height - 30, "C5A66A");
            Bolt(post, foot + 10, "9A7643");
        }

        void Bolt(float x, float y, string brass)
        {
            Box(x, y, 6, 6, "151419");
            Box(x + 2, y + 2, 2, 2, brass);
        }

        // All on the art's pixels, whatever the width.
        void Box(float x, float y, float w, float h, string color)
        {
            var (left, right) = (MathF.Round(x / Pixel) * Pixel, MathF.Round((x + w) / Pixel) * Pixel);
            if (right > left && h > 0) mesh.Quad(new Area(area.X + left, area.Y + y, right - left, h), new Vector4(0, 0, 1, 1), Color32.Hex(color));
        }
    }
}
