using Engine;

namespace Game.Mobile;

/// <summary>The one button of a battle that is played by touch: it takes back what waits for a target, and opens the menu at all other times.</summary>
public sealed class MobileActionButton : Component
{
    private GameController _game = null!;
    private SpriteDrawing _sign = null!;
    private bool? _cancels;

    private bool Cancels => _game.CanCancelCard || _game.Sacrificing;

    protected override void OnCreated()
    {
        _game = GameController.instance!;
        _sign = Node.Find("Sign")!.Get<SpriteDrawing>()!;
        Get<Button3D>()!.onClick = Press;
    }

    private void Press()
    {
        if (_game.Sacrificing) _game.CancelVersusSacrifice();
        else if (_game.CanCancelCard) _game.CancelActiveCard();
        else _game.OpenMenu();
    }

    protected override void OnUpdate()
    {
        if (_cancels == Cancels) return;
        _cancels = Cancels;
        _sign.Sprite = Resources.Sprite(_cancels.Value ? "UI/Hud/TouchCancel" : "UI/Hud/TouchPause");
    }
}
