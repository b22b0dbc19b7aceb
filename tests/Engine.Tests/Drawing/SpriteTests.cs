using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class SpriteTests : IDisposable
{
    private readonly Easel _easel = new(20, 20);

    public void Dispose() => _easel.Dispose();

    private string[] Picture(int left = 8, int top = 8, int width = 4, int height = 4) => Easel.Spell(Graphics.Screenshot(), left, top, width, height);

    [Theory]
    [InlineData(false, false, 0, "rgwb")]
    [InlineData(true, false, 0, "grbw")]
    [InlineData(false, true, 0, "wbrg")]
    [InlineData(false, false, 180, "bwgr")]
    [InlineData(false, false, 90, "gbrw")]
    public void Texels_land_on_their_pixels(bool flipX, bool flipY, float angle, string expected)
    {
        var node = new Node { LocalRotation = angle };
        node.Add(new SpriteDrawing { Sprite = new Sprite(Easel.Letters("rg", "wb")), FlipX = flipX, FlipY = flipY });
        Assert.Equal(expected, string.Concat(Picture(9, 9, 2, 2)));
    }

    [Fact]
    public void A_moving_sprite_keeps_every_row_and_column()
    {
        var node = new Node();
        node.Add(new SpriteDrawing { Sprite = new Sprite(Easel.Letters("rgb", "gbr", "brg")) });
        for (var i = 0; i < 60; i++)
        {
            node.LocalPosition = new Vector3(i * 0.00125f, -i * 0.00083f, 0);
            var seen = Picture(0, 0, 20, 20).Where(row => row.Any(letter => letter != '.')).Select(row => row.Trim('.'));
            Assert.Equal(["rgb", "gbr", "brg"], seen);
        }
    }

    [Fact]
    public void Nine_slices_keep_their_borders_and_stretch_the_rest()
    {
        var sprite = new Sprite(Easel.Letters("rgb", "gwg", "bgr")) { Border = new Vector4(1) };
        new Node().Add(new SpriteDrawing { Sprite = sprite, SlicedSize = new Vector2(6, 4) / 40 });
        Assert.Equal(["rggggb", "gwwwwg", "gwwwwg", "bggggr"], Picture(7, 8, 6, 4));
    }

    [Fact]
    public void Code_paints_into_a_texture_that_is_already_shown()
    {
        var texture = Easel.Letters("rr", "rr");
        new Node().Add(new SpriteDrawing { Sprite = new Sprite(texture) });
        Assert.Equal("rr", Picture(9, 9, 2, 1)[0]);
        texture.Source![0, 0] = Color32.White;
        texture.Changed();
        Assert.Equal("wr", Picture(9, 9, 2, 1)[0]);
    }

    [Fact]
    public void A_picture_of_a_node_covers_it_exactly()
    {
        var card = new Node("card") { LocalPosition = new Vector3(3, 2, 0), LocalRotation = 90 };
        new Node("face", card) { LocalPosition = new Vector3(0.025f, 0, 0) }.Add(new SpriteDrawing { Sprite = new Sprite(Easel.Letters("rg", "w.")) });
        var captured = Graphics.Capture(card)!;
        Assert.Equal(new Vector3(3, 2, 0), card.Position);

        card.Active = false;
        new Node().Add(new SpriteDrawing { Sprite = captured });
        Assert.Equal(["rg", "w."], Picture(10, 9, 2, 2));
    }

    [Fact]
    public void Half_transparent_colours_survive_the_picture_of_a_node()
    {
        var node = new Node();
        node.Add(new SpriteDrawing { Sprite = new Sprite(Easel.Letters("rr", "rr")), Color = Color.White.WithAlpha(0.5f) });
        var picture = ((RenderTexture)Graphics.Capture(node)!.Texture).ReadBack();
        Assert.Equal(new Color32(255, 0, 0, 128), picture[picture.Width / 2, picture.Height / 2]);
    }
}
