/*
 * Packs pictures into rows on one page and returns the page enlarged. The pictures are sorted by
 * folder, then by height, and a first pass only records positions. The page height follows from
 * where the last row ends, so cells and pictures are painted in a second pass.
 */
using Atelier.Painting;
using Engine;

namespace Atelier;

/// <summary>All pictures of a group on one page, on light and dark cells, large enough to criticise.</summary>
public static class ContactSheet
{
    private const int Gap = 4, PageWidth = 460;

    public static Bitmap Of(IReadOnlyList<Picture> pictures, int factor = 2)
    {
        var places = new List<(Picture Picture, int X, int Y)>();
        int x = Gap, y = Gap, rowHeight = 0;
        var folder = "";
        foreach (var picture in pictures.OrderBy(picture => Path.GetDirectoryName(picture.Path), StringComparer.Ordinal).ThenBy(picture => picture.Bitmap.Height))
        {
            var home = Path.GetDirectoryName(picture.Path) ?? "";
            // A new row starts when the picture would cross the right margin or its folder
            // changes, but not while the row is still empty, so an overwide picture cannot cause a
            // blank row.
            if (x + picture.Bitmap.Width + Gap > PageWidth && x > Gap || home != folder && x > Gap)
            {
                x = Gap;
                y += rowHeight + Gap;
                rowHeight = 0;
            }
            folder = home;
            places.Add((picture, x, y));
            x += picture.Bitmap.Width + Gap;
            rowHeight = Math.Max(rowHeight, picture.Bitmap.Height);
        }

        // Max throws on an empty list, so at least one picture is needed.
        var page = new Bitmap(Math.Max(PageWidth, places.Max(place => place.X + place.Picture.Bitmap.Width + Gap)), y + rowHeight + Gap);
        page.Fill(Palette.Cloth[2]);
        var light = false;
        foreach (var (picture, left, top) in places)
        {
            light = !light;
            page.Fill(left, top, picture.Bitmap.Width, picture.Bitmap.Height, light ? Palette.LightCell[2] : Palette.DarkCell[2]);
            page.Draw(picture.Bitmap, left, top);
        }
        return page.Enlarge(factor);
    }
}
