using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>Short messages at the top of the window, over every scene: what went wrong, and what to do.</summary>
public sealed partial class Toasts : Component
{
    private const float Seconds = 3, Fade = 0.25f;

    private Node? _canvas;

    protected override void OnCreated() => Logging.ShowToast = (message, seconds, _) => Show(message, seconds > 0 ? seconds : Seconds);

    protected override void OnDestroyed() => Logging.ShowToast = null;

    private void Show(string message, float seconds)
    {
        if (_canvas.Exists()) _canvas.Destroy();
        _canvas = Widgets.AddCanvas("Toast", 900, Node).Node;
        var panel = _canvas.AddPanel("Message");
        panel.TakesHits = false;
        panel.Rect.Pin(Alignment.Top, new Vector2(0, -20), new Vector2(520, 0));
        panel.Node.Add(new Column { Padding = new Edges(24, 16), ExpandsWidth = true });
        panel.Node.Add(new Fitter { Height = Fit.Preferred });
        panel.Node.AddLabel("Text", "", 20).Text = message;
        var group = _canvas.Add(new Group { Opacity = 0 });
        var canvas = _canvas;
        Tween.Run(Fade, t => group.Opacity = t, owner: canvas).On(Clocks.Unscaled);
        Tween.Run(Fade, t => group.Opacity = 1 - t, owner: canvas).On(Clocks.Unscaled).After(seconds).Then(canvas.Destroy);
    }
}
