/*
 * Holds a mask of one shape and paints through it onto the easel's picture. Mask and picture share
 * one index, y * width + x, so both need the same size. Fills, lines and stamps touch masked
 * pixels alone; Ink touches only the pixels around them. Methods return the mass, and calls in a
 * chain paint over one another in order.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Portraits;

/// <summary>One part of a drawing, such as a face or a sleeve. Everything drawn through it stays inside it.</summary>
internal sealed class Mass(Easel easel, int width, bool[] inside)
{
    /// <summary>
    /// The cast turns -1 into a huge number, so one comparison rejects both ends. Ink relies on
    /// this at the picture's border.
    /// </summary>
    public bool Contains(int x, int y) => (uint)x < (uint)width && (uint)y < (uint)(inside.Length / width) && inside[y * width + x];

    public Mass Fill(Color32 colour) => Fill(colour, (_, _) => true);

    public Mass Fill(Color32 colour, Func<float, float, bool> where)
    {
        // Shapes are tested at pixel centres: with a width of 10, index 23 gives (3.5, 2.5).
        for (var i = 0; i < inside.Length; i++)
        {
            if (inside[i] && where(i % width + 0.5f, i / width + 0.5f)) easel.Picture.Pixels[i] = colour;
        }
        return this;
    }

    /// <summary>Chooses each pixel's tone: pleats, feathers, mail.</summary>
    public Mass Fill(Func<float, float, Color32> colour)
    {
        for (var i = 0; i < inside.Length; i++)
        {
            if (inside[i]) easel.Picture.Pixels[i] = colour(i % width + 0.5f, i / width + 0.5f);
        }
        return this;
    }

    /// <summary>A soft shape of another tone.</summary>
    public Mass Shade(string points, Color32 colour) => Fill(colour, Easel.Inside(Shape.Smooth(Easel.Knots(points))));

    public Mass Line(string points, Color32 colour, int thickness = 1)
    {
        Easel.Trace(points, thickness, (x, y) =>
        {
            if (Contains(x, y)) easel.Picture.Put(x, y, colour);
        });
        return this;
    }

    public Mass Stamp(int x, int y, string rows, Legend legend)
    {
        // A stamp is drawn on an empty layer first, so that the mask can clip it.
        var layer = new Bitmap(easel.Picture.Width, easel.Picture.Height);
        layer.Stamp(x, y, rows, legend.Colours);
        for (var i = 0; i < inside.Length; i++)
        {
            if (inside[i] && layer.Pixels[i].A > 0) easel.Picture.Pixels[i] = layer.Pixels[i];
        }
        return this;
    }

    /// <summary>One pixel of ink round the outside.</summary>
    public Mass Ink(Color32 colour)
    {
        // Reads the mask, not the picture, so fresh ink cannot spread; diagonal neighbours do not
        // count.
        for (var i = 0; i < inside.Length; i++)
        {
            int x = i % width, y = i / width;
            if (!inside[i] && (Contains(x - 1, y) || Contains(x + 1, y) || Contains(x, y - 1) || Contains(x, y + 1))) easel.Picture.Pixels[i] = colour;
        }
        return this;
    }
}
