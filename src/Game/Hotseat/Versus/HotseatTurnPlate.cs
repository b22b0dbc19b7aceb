using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>Whose turn it is in a Versus without a time limit, which has no clock to say so.</summary>
public sealed class HotseatTurnPlate : Component, IPhoneLayout
{
    private GameController _game = null!;
    private Image _plate = null!, _king = null!;
    private Label _name = null!;
    private PlayerSide? _shown;

    public static HotseatTurnPlate Create(GameController game) => Widgets.AddCanvas("Hot-seat mover", 10).Node.Add(new HotseatTurnPlate { _game = game });

    protected override void OnCreated()
    {
        _plate = HotseatPlate.Add(Node, "Mover");
        _plate.TakesHits = false;
        _plate.Rect.OnTable(HotseatClock.Left, HotseatClock.VersusTop, HotseatClock.Width, HotseatClock.Height);
        _king = _plate.Node.AddImage("King");
        _king.KeepsAspect = true;
        _king.Rect.Top(20, 6, 32, HotseatClock.Height - 12);
        _name = _plate.Node.AddLabel("Name", "", 20, alignment: Alignment.Left);
        _name.Rect.Top(62, 0, HotseatClock.Width - 74, HotseatClock.Height);
        (_name.Color, _name.MinimumSize) = (CourtTheme.Brass, 14);
        OnLateUpdate();
    }

    protected override void OnLateUpdate()
    {
        _plate.Node.Active = _game is { HotseatHudVisible: true, MenuOpen: false };
        if (_shown != _game.ActingSide) Show(_game.ActingSide);
    }

    private void Show(PlayerSide side)
    {
        _shown = side;
        _king.Sprite = Assets.Figure(FigureType.King, side);
        var match = HotseatMatch.Current!;
        var mover = side == PlayerSide.Black ? match.Commander : match.Hero;
        _name.Says(() => Localization.ToUpper(HotseatMatch.PlayerName(mover)));
    }

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var place = VersusStrip.Clock(viewport);
        _plate.Rect.Place(place);
        _king.Rect.Top(8, 4, 28, place.Height - 8);
        _name.Rect.Top(42, 0, place.Width - 52, place.Height);
    }
}
