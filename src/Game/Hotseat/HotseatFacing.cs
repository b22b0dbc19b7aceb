using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>
/// Two people with a phone between them: the whole picture turns to whoever moves, while the board lies still on the glass. The first
/// player sits at the lower edge, the second one at the upper.
/// </summary>
public sealed class HotseatFacing : Component
{
    private const float TurnSeconds = 0.42f, Darkest = 0.7f;

    private readonly GameController _game;
    private readonly BoardSpin _spin;
    private Image _shade = null!;
    private float _angle, _from, _by, _target;
    private float _age = 1;
    private bool _follows;

    private HotseatFacing(GameController game, BoardSpin spin) => (_game, _spin) = (game, spin);

    public static bool Active => MobilePlatform.Active && HotseatMatch.Current is { settings.faceToFace: true };

    public static void Create(GameController game, BoardSpin spin) => Widgets.AddCanvas("Facing shade", 1000, game.Node).Node.Add(new HotseatFacing(game, spin));

    public static float SeatAngle(int player) => player == 0 ? 0 : 180;

    /// <summary>The way on to an angle, always forwards.</summary>
    public static float Way(float degrees)
    {
        var way = degrees - 360 * MathF.Floor(degrees / 360);
        return way is < 1 or > 359 ? 0 : way;
    }

    protected override void OnCreated()
    {
        _shade = Node.AddImage("Shade", color: Color.Clear);
        _shade.TakesHits = false;
        _angle = SeatAngle(HotseatMatch.Current!.Hero);
    }

    protected override void OnLateUpdate()
    {
        var turned = 0f;
        if (!Active) (_angle, _follows, _age) = (0, false, 1);
        else if (_spin.Spinning) turned = FollowBoard();
        else turned = TurnAlone();
        Graphics.PictureAngle = _angle;
        _shade.Color = new Color(0.02f, 0.03f, 0.05f, Darkest * MathF.Sin(MathF.PI * turned));
    }

    /// <returns>How far the turn has come, from 0 to 1.</returns>
    private float FollowBoard()
    {
        if (!_follows) (_follows, _from, _by) = (true, _angle, Way(Target() - _angle));
        _age = 1;
        _angle = (_from + _by * _spin.Progress) % 360;
        return _by > 0 ? _spin.Progress : 0;
    }

    private float TurnAlone()
    {
        _follows = false;
        var target = Target();
        if (Way(target - _angle) == 0 || !HotseatMatch.Current!.settings.turnBoard)
        {
            (_angle, _age) = (target, 1);
            return 0;
        }
        if (_age >= 1 || target != _target) (_target, _from, _by, _age) = (target, _angle, Way(target - _angle), 0);
        _age = MathF.Min(1, _age + HotseatMatch.FrameTime / TurnSeconds);
        _angle = _age < 1 ? (_from + _by * BoardSpin.Ease(_age)) % 360 : target;
        return _age;
    }

    private float Target()
    {
        var match = HotseatMatch.Current!;
        if (_game.IsRunningGame() || _spin.Spinning) return SeatAngle(_spin.TurnsToBlack ? match.Commander : match.Hero);
        // Between the battles of an Escape its hero shops; after a Versus the last one to move reads on.
        return match.mode == HotseatMode.Versus ? _angle : SeatAngle(match.Hero);
    }

    protected override void OnDestroyed() => Graphics.PictureAngle = 0;
}
