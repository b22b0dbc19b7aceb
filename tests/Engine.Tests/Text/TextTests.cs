using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class TextTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());

    public void Dispose() => _host.Dispose();

    private static Label Make(string text, float width = 200, float height = 200)
    {
        var label = new Node("label").Add(new Label { Text = text });
        label.Rect.Size = new Vector2(width, height);
        return label;
    }

    private static string LinesOf(Label label) =>
        string.Join('|', label.Letters.GroupBy(letter => letter.Line).Select(line => new string([.. line.Select(letter => letter.Character)])));

    [Theory]
    [InlineData("one two three", 84, "one two|three")]
    [InlineData("first\n\nsecond third", 84, "first|second|third")]
    [InlineData("Donaudampfschiff", 60, "Donaud|ampfsc|hiff")]
    [InlineData("馬が走る、犬も。", 66, "馬が走|る、犬|も。")]
    [InlineData("馬が走「犬」", 66, "馬が走|「犬」")]
    [InlineData("a-b c", 24, "a-|b c")]
    [InlineData("ab 9-b", 48, "ab|9-b")]
    [InlineData("one two three four a", 180, "one two three|four a")]
    public void Lines_break_where_readers_expect_it(string text, float width, string lines) => Assert.Equal(lines, LinesOf(Make(text, width)));

    [Fact]
    public void Centred_lines_become_about_equally_long()
    {
        var label = Make("one two three four five six", 230);
        label.Alignment = Alignment.Center;
        Assert.Equal("one two three|four five six", LinesOf(label));
    }

    [Fact]
    public void Every_language_of_the_game_is_drawn_by_the_games_own_typefaces()
    {
        const string letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789.,;:!?'\"()[]+-*/=%&#@“”„‘’…–—«»¿¡×→←↑↓"
            + "ÄÖÜäöüßÁÉÍÓÚÑáéíóúüñÀÂÃÇÊÔÕàâãçêôõĞİŞğış"
            + "ĂÂĐÊÔƠƯăâđêôơưẮẰẲẴẶẤẦẨẪẬẾỀỂỄỆỐỒỔỖỘỚỜỞỠỢỨỪỬỮỰỲỴỶỸắằẳẵặấầẩẫậếềểễệốồổỗộớờởỡợứừửữựỳỵỷỹảạẻẽẹỉĩịỏọủũụ"
            + "АБВГДЕЁЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯабвгдеёжзийклмнопрстуфхцчшщъыьэюя";
        Assert.Equal("", string.Concat(letters.Where(letter => !Font.Body.Has(letter))));
        Assert.Equal("", string.Concat(letters.Where(letter => char.IsLetterOrDigit(letter) && !Font.Heading.Has(letter))));
    }

    [Fact]
    public void Tags_are_read_and_count_nothing_and_unknown_ones_are_text()
    {
        var label = Make("<b>A</b><color=#FF0000>b</color> <size=40>c</size><3<x>");
        Assert.Equal("Ab c<3<x>", LinesOf(label));
        Assert.Equal(9, label.CharacterCount);
        Assert.Equal(2 * label.Letters[1].Area.Width / 4 * 3, label.Letters[3].Area.Width);
        label.ReadsTags = false;
        Assert.StartsWith("<b>A</b>", LinesOf(label).Replace("|", ""));
        Assert.Equal(Make("a<space=30>b", 500).Measure().X, Make("ab", 500).Measure().X + 30);
    }

    [Fact]
    public void Text_without_room_shrinks_or_ends_in_dots()
    {
        var label = Make("A title that is long", 200, 50);
        label.FontSize = 40;
        label.MinimumSize = 14;
        label.Wraps = false;
        Assert.Equal(39, label.DrawnSize);
        label.FontSize = 20;
        (label.MinimumSize, label.Overflow) = (null, Overflow.Ellipsis);
        label.Rect.Width = 100;
        Assert.Equal("A title tha", LinesOf(label));
        Assert.True(label.Letters[^1].Area.Max.X <= label.Rect.Area.Max.X);
    }

    [Fact]
    public void Letters_stand_on_whole_pixels_and_can_be_held_back_and_moved()
    {
        var canvas = new Node("canvas").Add(new Canvas()).Node;
        var label = new Node("label", canvas).Add(new Label { Text = "Slow words", Alignment = Alignment.Center });
        label.Rect.Size = new Vector2(201, 33);
        Assert.All(label.Letters, letter => Assert.Equal(0, letter.Area.X % 1));
        label.VisibleCharacters = 4;
        label.Shaping = (mesh, letters) =>
        {
            Assert.Equal(4 * 4, mesh.VertexCount);
            Assert.Equal([4, 4, 4, 4, 0, 0, 0, 0, 0, 0], letters.Select(letter => letter.VertexCount));
        };
        label.Text = "Slow sword";
        Assert.Equal(10, label.Letters.Count);
    }
}
