using Xunit;

namespace Atelier.Tests;

public class StudioTests
{
    [Fact]
    public void Painting_twice_gives_the_same_bytes()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            Assert.True(Studio.Save(Studio.Paint("interface"), folder) > 0);
            Assert.Equal(0, Studio.Save(Studio.Paint("interface"), folder));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
