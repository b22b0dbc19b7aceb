using Engine;
using Game.Mobile;

namespace Game;

/// <summary>In a narrow window other things lie beside the board than those for which the cloth has its places.</summary>
public sealed partial class BoardTable : IPhoneLayout
{
    /// <summary>Of the cloth's pattern, in art pixels.</summary>
    private const int Repeat = 48, Rows = 64;

    /// <summary>Which columns of the cloth are bare, and how far from its middle they are laid.</summary>
    private static readonly (int From, int To, int Left)[] Bare = [(336, 672, -144), (816, 960, 192), (0, 144, -288)];

    private Action<Mesh>? _embroidered;

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        _embroidered ??= _cloth.Fill;
        Show(LayBare, embroidery: false);
    }

    void IPhoneLayout.LayOutWide() => Show(_embroidered, embroidery: true);

    private void Show(Action<Mesh>? fill, bool embroidery)
    {
        (_floor.Enabled, _crown.Enabled) = (embroidery, embroidery);
        _cloth.Fill = fill;
        _cloth.MarkDirty();
    }

    private void LayBare(Mesh mesh)
    {
        foreach (var (from, to, left) in Bare) LayColumns(mesh, from, to, left);
        for (var beyond = 0; beyond < Backdrop.Width / 2; beyond += Repeat)
        {
            LayColumns(mesh, Backdrop.Width - Repeat, Backdrop.Width, 336 + beyond);
            LayColumns(mesh, 0, Repeat, -288 - Repeat - beyond);
        }
    }

    private static void LayColumns(Mesh mesh, int from, int to, int left)
    {
        const int half = Backdrop.Height / 2;
        LayPart(mesh, from, to, left, 0, Backdrop.Height, half);
        for (var beyond = 0; beyond < Backdrop.Height; beyond += Rows)
        {
            LayPart(mesh, from, to, left, 0, Rows, half + beyond + Rows);
            LayPart(mesh, from, to, left, Backdrop.Height - Rows, Backdrop.Height, -half - beyond);
        }
    }

    private static void LayPart(Mesh mesh, int from, int to, int left, int top, int bottom, int above)
    {
        const float unit = Sprite.ArtPixelsPerUnit, width = Backdrop.Width, height = Backdrop.Height;
        mesh.Quad(new Area(left / unit, (above - (bottom - top)) / unit, (to - from) / unit, (bottom - top) / unit),
            new System.Numerics.Vector4(from / width, top / height, to / width, bottom / height), Color32.White);
    }
}
