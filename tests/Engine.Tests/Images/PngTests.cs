using Xunit;

namespace Engine.Tests;

public class PngTests
{
    [Theory]
    [InlineData(3)]
    [InlineData(256)]
    [InlineData(257)]
    public void Pictures_come_back_as_they_were_written(int colours)
    {
        // Up to 256 colours are written as a palette, more as they are; half transparent ones must survive both.
        var picture = new Bitmap(37, 29);
        for (var i = 0; i < picture.Pixels.Length; i++)
        {
            var colour = i % colours;
            picture.Pixels[i] = new Color32((byte)colour, (byte)(colour / 256 * 90), (byte)(colour * 7), (byte)(colour * 31));
        }

        using var file = new MemoryStream();
        Png.Write(picture, file);
        file.Position = 0;
        var read = Png.Read(file);

        Assert.Equal((37, 29), (read.Width, read.Height));
        Assert.Equal(picture.Pixels, read.Pixels);
    }
}
