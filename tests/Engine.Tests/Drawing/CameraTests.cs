using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class CameraTests
{
    [Fact]
    public void Shakes_add_up_for_one_frame_and_leave_nothing_behind()
    {
        using var easel = new Easel();
        easel.Square("FF0000", size: 0.5f);
        CameraShake.Add(new Vector2(0.5f, 0));
        CameraShake.Add(new Vector2(0.25f, 0));
        Assert.Equal("000000", easel.At(0, 0));
        Assert.Equal("FF0000", easel.At(-0.75f, 0));
        easel.Step();
        Assert.Equal("FF0000", easel.At(0, 0));
        Assert.Equal(Vector2.Zero, easel.Camera.Node.Position2);

        CameraShake.Enabled = false;
        CameraShake.Add(new Vector2(0.5f, 0));
        Assert.Equal("FF0000", easel.At(0, 0));
    }

    [Fact]
    public void A_camera_with_a_target_sees_its_layers_and_keeps_what_is_clear()
    {
        using var easel = new Easel();
        easel.Square("FF0000").Node.Layer = Layers.Menu;
        easel.Square("00FF00", new Vector3(0.5f, 0, 0));
        var target = new RenderTexture(80, 80);
        var camera = new Node("film").Add(new Camera { Target = target, HalfHeight = 1, Sees = Layers.Mask(Layers.Menu), Background = Color.Clear });
        camera.Enabled = false;
        camera.Draw();
        var later = target.ReadBackLater();
        var picture = target.ReadBack();
        Assert.Equal(picture.Pixels, later.Picture.Pixels);
        Assert.Equal(new Color32(255, 0, 0), picture[50, 40]);
        Assert.Equal(0, picture[65, 40].A);
    }

    [Fact]
    public void A_turned_picture_takes_the_pointer_along()
    {
        using var easel = new Easel();
        easel.Square("FF0000", new Vector3(-1, 0, 0), size: 0.5f);
        Graphics.PictureAngle = 180;
        Assert.Equal("FF0000", easel.At(1, 0));
        Graphics.PictureAngle = 90;
        Assert.Equal("FF0000", easel.At(0, 0.9f));
    }

    /// <summary>Between two whole scales the picture is drawn at the larger one, and the window shows all of it.</summary>
    [Theory]
    [InlineData(1280, 720, 2, 16, 9)]
    [InlineData(1920, 1080, 3, 16, 9)]
    [InlineData(1366, 768, 2, 17.075, 9.6)]
    [InlineData(1366, 700, 2, 17.6, 9)]
    [InlineData(1918, 1055, 3, 16.4, 9)]
    [InlineData(1680, 1050, 3, 16, 10)]
    [InlineData(1280, 1024, 2, 16, 12.8)]
    [InlineData(1024, 576, 2, 16, 9)]
    public void Odd_windows_show_the_whole_page_in_whole_pixels(int width, int height, int scale, float unitsWide, float unitsHigh)
    {
        using var host = new Host(new HostOptions { Width = width, Height = height });
        var camera = new Node { LocalPosition = new Vector3(-0.75f, 0, 0), LocalRotation = 180 }.Add(new Camera());
        Assert.Equal(scale, Graphics.PixelScale);
        Assert.Equal(new Vector2(unitsWide, unitsHigh), camera.ViewSize);
        var back = camera.ScreenToWorld(camera.WorldToScreen(new Vector2(2, -3)));
        Assert.Equal(2, back.X, 0.001f);
        Assert.Equal(-3, back.Y, 0.001f);
        Assert.Equal((width, height), (Graphics.Screenshot().Width, Graphics.Screenshot().Height));
    }

    /// <summary>A bright line of one pixel gives as much light at seven eighths of the size, wherever it falls.</summary>
    [Fact]
    public void Thin_lines_keep_their_weight_in_a_smaller_picture()
    {
        using var easel = new Easel(105, 70);
        easel.Camera.Background = Color.Black;
        Graphics.Framing = _ => new Vector2(120, 80);
        var line = easel.Square("FFFFFF", size: 1 / 40f);
        line.Node.LocalScale = new Vector2(1, 200);
        for (var at = -6; at < 6; at++)
        {
            line.Node.Position2 = new Vector2((at + 0.5f) / 40, 0);
            var picture = Graphics.Screenshot();
            var light = Enumerable.Range(0, picture.Width).Sum(x => MathF.Pow(picture[x, 35].R / 255f, 2));
            Assert.Equal(0.875f, light, 0.02f);
        }
    }

    [Fact]
    public void Without_a_view_nothing_is_filled_and_pictures_are_empty_but_of_the_right_size()
    {
        using var host = new Host(new HostOptions { Width = 64, Height = 32 });
        new Node().Add(new Camera());
        var filled = false;
        var mesh = new Node("mesh").Add(new MeshDrawing { Fill = _ => filled = true, Reach = new Area(0, 0, 1, 1) });
        host.Step();
        Assert.False(filled);
        Assert.Equal((64, 32), (Graphics.Screenshot().Width, Graphics.Screenshot().Height));
        Assert.Equal((5, 7), (new RenderTexture(5, 7).ReadBack().Width, new RenderTexture(5, 7).ReadBack().Height));
        Assert.NotNull(Graphics.Capture(mesh.Node));
    }
}
