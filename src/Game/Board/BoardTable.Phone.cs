using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game;

/// <summary>
/// In a narrow window other things lie beside the board than those for which the cloth has its places: there it is woven from its bare and
/// evenly lit middle.
/// </summary>
public sealed partial class BoardTable : IPhoneLayout
{
    /// <summary>In art pixels: whole repeats of the cloth's pattern.</summary>
    private const int BareLeft = 432, BareWidth = 96, BareHeight = 512;

    private Action<Mesh>? _embroidered;

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        _embroidered ??= _cloth.Fill;
        Show(Weave, embroidery: false);
    }

    void IPhoneLayout.LayOutWide() => Show(_embroidered, embroidery: true);

    private void Show(Action<Mesh>? fill, bool embroidery)
    {
        (_floor.Enabled, _crown.Enabled) = (embroidery, embroidery);
        _cloth.Fill = fill;
        _cloth.MarkDirty();
    }

    private static void Weave(Mesh mesh)
    {
        const float unit = Sprite.ArtPixelsPerUnit, width = Backdrop.Width, height = Backdrop.Height;
        var piece = new Vector4(BareLeft / width, 0, (BareLeft + BareWidth) / width, BareHeight / height);
        for (var x = -10; x < 10; x++)
        {
            for (var y = -2; y < 2; y++)
            {
                mesh.Quad(new Area(x * BareWidth / unit, y * BareHeight / unit, BareWidth / unit, BareHeight / unit), piece, Color32.White);
            }
        }
    }
}
