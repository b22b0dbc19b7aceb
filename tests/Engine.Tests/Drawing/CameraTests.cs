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
        easel.Square("FF0000").Node.Layer = Layers.CardCapture;
        easel.Square("00FF00", new Vector3(0.5f, 0, 0));
        var target = new RenderTexture(80, 80);
        var camera = new Node("film").Add(new Camera { Target = target, HalfHeight = 1, Sees = Layers.Mask(Layers.CardCapture), Background = Color.Clear });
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

    [Theory]
    [InlineData(1280, 720, 2, 16, 9)]
    [InlineData(1920, 1080, 3, 16, 9)]
    [InlineData(1366, 768, 2, 17.075, 9.6)]
    [InlineData(1366, 700, 2, 17.075, 8.75)]
    [InlineData(1920, 1017, 3, 16, 8.475)]
    [InlineData(1920, 990, 2, 24, 12.375)]
    public void Odd_windows_show_more_world_in_whole_pixels(int width, int height, int scale, float unitsWide, float unitsHigh)
    {
        using var host = new Host(new HostOptions { Width = width, Height = height });
        var camera = new Node { LocalPosition = new Vector3(-0.75f, 0, 0), LocalRotation = 180 }.Add(new Camera());
        Assert.Equal(scale, Graphics.PixelScale);
        Assert.Equal(unitsWide, camera.ViewSize.X, 0.001f);
        Assert.Equal(unitsHigh, camera.ViewSize.Y, 0.001f);
        var back = camera.ScreenToWorld(camera.WorldToScreen(new Vector2(2, -3)));
        Assert.Equal(2, back.X, 0.001f);
        Assert.Equal(-3, back.Y, 0.001f);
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
