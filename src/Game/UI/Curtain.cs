using Engine;

namespace Game.UI;

/// <summary>Black over everything, which opens and closes.</summary>
public sealed class Curtain : Component
{
    private Image _image = null!;

    public static Curtain Create(int order = 300) => Widgets.AddCanvas("Overlay", order).Node.Add<Curtain>();

    protected override void OnCreated()
    {
        _image = Node.AddImage("Cover", color: Color.Black);
        _image.TakesHits = false;
    }

    public ValueTask Open(float seconds) => Fade(0, seconds);

    public ValueTask Close(float seconds) => Fade(1, seconds);

    private ValueTask Fade(float to, float seconds) =>
        Wait.For(Tween.Value(_image.Color.A, to, seconds, alpha => _image.Color = Color.Black.WithAlpha(alpha), owner: Node).On(Clocks.Unscaled), Lifetime);
}
