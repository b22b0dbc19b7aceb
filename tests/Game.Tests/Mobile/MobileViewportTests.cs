using System.Numerics;
using Engine;
using Game.Mobile;
using Xunit;

namespace Game.Tests;

public sealed class MobileViewportTests
{
    [Theory]
    [InlineData(390, 844, 1, "header 12 728 366 104", "board 12 292 366 366", "hand 12 68 366 154", "resources 12 12 310 48", "actions 330 12 48 48")]
    [InlineData(1080, 2400, 2.75f, "header 12 757 369 104", "board 12 305 369 369", "hand 12 68 369 154", "resources 12 12 313 48", "actions 333 12 48 48")]
    [InlineData(2048, 1536, 2, "header 684 652 328 104", "board 12 54 660 660", "hand 684 68 328 576", "resources 684 12 272 48", "actions 964 12 48 48")]
    [InlineData(844, 390, 1, "header 360 274 472 104", "board 12 27 336 336", "hand 360 68 472 198", "resources 360 12 416 48", "actions 784 12 48 48")]
    [InlineData(667, 375, 1, "header 360 259 295 104", "board 12 20 336 336", "hand 360 68 295 183", "resources 360 12 239 48", "actions 607 12 48 48")]
    [InlineData(359, 599, 1, "header 12 539 335 48", "board 14 200 331 331", "hand 12 68 335 124", "resources 12 12 279 48", "actions 299 12 48 48")]
    [InlineData(359, 600, 1, "header 12 504 335 84", "board 31 198 298 298", "hand 12 68 335 122", "resources 12 12 279 48", "actions 299 12 48 48")]
    public void A_window_is_divided(int width, int height, float scale, params string[] parts)
    {
        var view = new MobileViewport(new Vector2(width, height), scale);
        string Say(string name, Area area) => FormattableString.Invariant($"{name} {area.X:0} {area.Y:0} {area.Width:0} {area.Height:0}");
        string[] found = [Say("header", view.Header), Say("board", view.Board), Say("hand", view.Hand), Say("resources", view.Resources), Say("actions", view.Actions)];
        Assert.Equal(parts, found);
    }

    [Theory]
    [InlineData(390, 844, 1, 1)]
    [InlineData(780, 1688, 2, 1)]
    [InlineData(1080, 1920, 3, 1)]
    [InlineData(1024, 768, 1, 2)]
    [InlineData(1366, 1024, 1, 2)]
    [InlineData(960, 1040, 1, 2)]
    [InlineData(200, 300, 1, 1)]
    public void Pixels_stay_whole(int width, int height, int perPoint, int artScale)
    {
        var pixels = new Vector2(width, height);
        Assert.Equal(perPoint, MobileViewport.PointsFit(pixels));
        Assert.Equal(artScale, new MobileViewport(pixels, perPoint).ArtScale);
    }

    /// <summary>Wherever the hand lies, none of its cards leaves the room, each shows its price, and five show most of their pictures.</summary>
    [Theory]
    [InlineData(390, 844)]
    [InlineData(360, 640)]
    [InlineData(430, 932)]
    [InlineData(768, 1024)]
    [InlineData(900, 1200)]
    [InlineData(844, 390)]
    [InlineData(667, 375)]
    [InlineData(1024, 768)]
    [InlineData(960, 1040)]
    public void Cards_of_a_hand_show_themselves(int width, int height)
    {
        var view = new MobileViewport(new Vector2(width, height), 1);
        var hand = new MobileHandLayout { Room = view.Hand.Size / view.ArtScale };
        var room = Area.Around(Vector2.Zero, hand.Room + new Vector2(8));
        for (var count = 1; count <= 9; count++)
        {
            var cards = Enumerable.Range(0, count).Select(index => hand.Place(index, count)).Select(place => (Area: Area.Around(place.Center, MobileHandLayout.Card), place.Order)).ToList();
            Assert.All(cards, card => Assert.True(room.Contains(card.Area.Min) && room.Contains(card.Area.Max), $"{card} in {room}"));
            foreach (var (card, order) in cards)
            {
                var price = Area.Around(card.Center + new Vector2(25, 18), new Vector2(16));
                foreach (var (other, _) in cards.Where(other => other.Order > order))
                {
                    Assert.False(other.Overlaps(price), $"One of {count} cards hides another one's price.");
                    var hidden = card.Intersect(other);
                    if (count <= 5) Assert.InRange(Math.Max(0, hidden.Width) * Math.Max(0, hidden.Height) / (73 * 96), 0, 0.25f);
                }
            }
        }
    }

    [Fact]
    public void A_safe_area_outside_the_window_counts_as_none()
    {
        var window = new Vector2(390, 844);
        Assert.Equal(new Area(0, 0, 390, 844), new MobileViewport(window, 1, new Area(500, 0, 100, 100)).Safe);
        Assert.Equal(new Area(0, 34, 390, 763), new MobileViewport(window, 1, new Area(0, 34, 390, 763)).Safe);
    }
}
