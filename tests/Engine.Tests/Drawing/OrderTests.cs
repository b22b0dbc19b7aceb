using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class OrderTests : IDisposable
{
    private readonly Easel _easel = new();

    public void Dispose() => _easel.Dispose();

    [Fact]
    public void Layer_then_order_then_distance_then_age_decide_what_lies_in_front()
    {
        var red = _easel.Square("FF0000");
        var green = _easel.Square("00FF00");
        Assert.Equal("00FF00", _easel.At(0, 0));

        red.Node.Position = new Vector3(0, 0, -0.01f);
        Assert.Equal("FF0000", _easel.At(0, 0));

        green.Order = 1;
        Assert.Equal("00FF00", _easel.At(0, 0));

        red.SortingLayer = SortingLayer.BoardOverlay;
        Assert.Equal("FF0000", _easel.At(0, 0));
        Assert.True(red.IsInFrontOf(green));
        Assert.False(green.IsInFrontOf(red));
    }

    [Fact]
    public void A_group_counts_as_one_thing_whatever_stands_in_it()
    {
        var card = new Node("card");
        var group = card.Add(new SortingGroup());
        var back = _easel.Square("FF0000", parent: card);
        back.Order = 500;
        var piece = _easel.Square("00FF00");
        piece.Order = 10;
        Assert.Equal("00FF00", _easel.At(0, 0));
        Assert.True(piece.IsInFrontOf(back));

        group.Order = 11;
        Assert.Equal("FF0000", _easel.At(0, 0));
        Assert.True(back.IsInFrontOf(piece));

        group.Order = 0;
        back.Node.SetParent(null);
        Assert.Equal("FF0000", _easel.At(0, 0));
    }

    [Fact]
    public void Switched_off_and_destroyed_drawings_are_not_seen()
    {
        var red = _easel.Square("FF0000");
        var green = _easel.Square("00FF00");
        green.Enabled = false;
        Assert.Equal("FF0000", _easel.At(0, 0));
        green.Enabled = true;
        green.Node.Active = false;
        green.Node.Active = true;
        Assert.Equal("00FF00", _easel.At(0, 0));
        green.Node.Destroy();
        _easel.Step();
        Assert.Equal("FF0000", _easel.At(0, 0));
    }
}
