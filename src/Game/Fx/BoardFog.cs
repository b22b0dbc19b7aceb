/*
 * Lays a sheet of clouds over the board and fades it by one number, the revealed share: 0 is
 * covered, 1 is open. Cover and Reveal run that number through Show, and CoverImmediate jumps to
 * 0. All three keep _covered up to date, and on a phone they hand the work to
 * MobileCourtTransition and leave the sheet alone.
 */
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Fx;

/// <summary>Covers the whole board between battles, and opens when one begins. On a phone the court's own curtain does that.</summary>
public sealed class BoardFog : Component
{
    private const float Seconds = 1.2f;
    private static readonly Vector2 Size = new(9.2f, 9.2f);

    private MeshDrawing _fog = null!;
    private bool _covered;

    protected override void OnCreated()
    {
        var clouds = Resources.Texture("Board/Fog");
        var reach = Area.Around(Vector2.Zero, Size);
        // Gives one texel to each art pixel; at 32 pixels a unit, a texture 64 wide would repeat
        // 4.6 times.
        var repeats = Size * Sprite.ArtPixelsPerUnit / clouds.Width;
        // Repeat is set on a texture object made here, not on the one that Resources returned.
        _fog = Node.Add(new MeshDrawing
        {
            Texture = new Texture(clouds.Source!, clouds.Name) { Repeat = true },
            Material = new Material("BoardFog"),
            SortingLayer = SortingLayer.BoardOverlay,
            Order = 12000,
            Reach = reach,
            Fill = mesh => mesh.Quad(reach, new Vector4(0, 0, repeats.X, repeats.Y), Color32.White),
            Enabled = false,
        });
    }

    public void CoverImmediate()
    {
        _covered = true;
        if (MobilePlatform.Active) MobileCourtTransition.CoverImmediate();
        else Show(0);
    }

    /// <summary>Returns at once when the board is covered or being covered.</summary>
    public async Task Cover()
    {
        if (MobilePlatform.Active)
        {
            _covered = true;
            await MobileCourtTransition.Close();
            return;
        }
        if (_covered) return;
        // Set before the wait, so that a second call during the fade does not start another.
        _covered = true;
        await Wait.For(Tween.Value(1, 0, Seconds, Show, Ease.InOutCubic, Node), Lifetime);
    }

    public async Task Reveal()
    {
        if (MobilePlatform.Active)
        {
            _covered = false;
            await MobileCourtTransition.Open();
            return;
        }
        if (!_covered) return;
        _covered = false;
        await Wait.For(Tween.Value(0, 1, Seconds, Show, Ease.InOutCubic, Node), Lifetime);
    }

    private void Show(float revealed)
    {
        // Fully open, the drawing is switched off altogether.
        _fog.Enabled = revealed < 1;
        _fog.Values.Set("_RevealAmount", revealed);
    }
}
