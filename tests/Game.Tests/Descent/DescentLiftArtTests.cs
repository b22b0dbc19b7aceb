using Engine;
using Game.UI;
using Xunit;

namespace Game.Tests;

public sealed class DescentLiftArtTests
{
    [Theory]
    [InlineData(1920, 1017)]
    [InlineData(5120, 1440)]
    public void The_shaft_fits_into_a_mesh_in_every_window(int width, int height)
    {
        var mesh = new Mesh();
        new DescentLiftArt { Shaft = true, Distance = 500, Open = 0.3f }.Filling!(mesh, new Area(0, 0, width, height));
        Assert.InRange(mesh.VertexCount, 1000, ushort.MaxValue);
    }
}
