using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>A painted picture behind a page. Upright windows have one of their own, named "…Tall".</summary>
public abstract class TurningPicture : Component, IPhoneLayout
{
    public required string Picture
    {
        get;
        set
        {
            field = value;
            if (Node.Exists()) Show();
        }
    }

    protected bool Upright { get; set; }

    protected Sprite Sprite => Resources.Sprite(Upright ? Picture + "Tall" : Picture);

    protected abstract void Show();

    public void LayOut(MobileViewport viewport) => Turn(upright: !viewport.Expanded);

    public void LayOutWide() => Turn(upright: false);

    private void Turn(bool upright)
    {
        Upright = upright;
        Show();
    }
}
