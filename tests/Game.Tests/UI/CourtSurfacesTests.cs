using Engine;
using Game.UI;
using Xunit;

namespace Game.Tests;

public class CourtSurfacesTests
{
    [Theory]
    [InlineData(1, 1, "00000000")]
    [InlineData(2, 0, "00000000")]
    [InlineData(3, 0, "110F16")]
    [InlineData(2, 1, "110F16")]
    [InlineData(1, 5, "EFE0BD")]
    [InlineData(4, 4, "EFE0BD")]
    [InlineData(5, 5, "4A2F32")] // the lower edge of the fill is shaded
    [InlineData(5, 16, "5D3A3E")]
    public void Highlighted_surface_has_cut_corners_a_frame_and_studs(int x, int fromBottom, string colour)
    {
        var surface = CourtSurfaces.Paint(CourtButtonRole.Primary, CourtSurfaces.Highlighted);
        Assert.Equal(Color32.Hex(colour), surface[x, CourtSurfaces.Size - 1 - fromBottom]);
    }
}
