using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>The time that is left of a turn. It runs only while somebody may act, ticks aloud at the end, and then ends the turn.</summary>
public sealed partial class HotseatClock : Component
{
    private const float Left = 22, Top = 196, VersusTop = 344, Width = 312, Height = 44, Warning = 10, Shaking = 0.5f;
    private const int LoudSeconds = 5;

    private static readonly Color Urgent = Color.Hex("E07A50");

    private GameController _game = null!;
    private Rect _plate = null!;
    private Image _track = null!;
    private Label _digits = null!;
    private (bool White, int Turn) _timed;
    private float _limit, _remaining;
    private float _shake = Shaking;
    private int _shownSecond = -1;
    private int _written = -1;
    private bool _expired;

    public static HotseatClock Create(GameController game, int seconds) =>
        Widgets.AddCanvas("Hot-seat clock", 10).Node.Add(new HotseatClock { _game = game, _limit = seconds });

    /// <summary>The next frame begins a new turn.</summary>
    public void Restart() => _timed = (false, -1);

    protected override void OnCreated()
    {
        _plate = Node.AddPanel("Turn clock").Rect;
        _plate.Add(new Group { TakesHits = false });
        var track = _plate.Node.AddImage("Track", color: CourtTheme.Muted.WithAlpha(0.35f));
        track.Rect.Top(16, 18, Width - 108, 8);
        _track = track.Node.AddImage("Sand", color: CourtTheme.Brass);
        _digits = _plate.Node.AddLabel("Time", "", 24, heading: true, Alignment.Right);
        _digits.Rect.Top(Width - 92, 0, 78, Height);
        Restart();
    }

    protected override void OnUpdate()
    {
        if (!_game.HotseatHudVisible || _game.GetGameState() is not { ascensionBattle: { } battle } state) return;
        if (_timed != (state.isWhiteTurn, battle.turn))
        {
            _timed = (state.isWhiteTurn, battle.turn);
            (_expired, _remaining, _shownSecond, _shake) = (false, _limit, -1, Shaking);
        }
        _shake = MathF.Min(Shaking, _shake + HotseatMatch.FrameTime);
        if (_expired || !(_game.LeaderToMove || _game.CommanderToMove) || _game.HotseatClockPaused) return;

        _remaining = MathF.Max(0, _remaining - HotseatMatch.FrameTime);
        var second = (int)MathF.Ceiling(_remaining);
        if (second != _shownSecond && second is >= 1 and <= LoudSeconds && _shownSecond > 0) _game.audioFx?.OnButtonClick();
        _shownSecond = second;
        if (_remaining > 0) return;
        (_expired, _shake) = (true, 0);
        _game.audioFx?.OnError();
        _game.HotseatTimeUp().Forget();
    }

    protected override void OnLateUpdate()
    {
        var visible = _game.HotseatHudVisible && !_game.MenuOpen;
        _plate.Node.Active = visible;
        if (!visible) return;
        var jolt = MathF.Round(MathF.Sin(60 * _shake) * (1 - _shake / Shaking) * 4);
        _plate.Top(Left + jolt, _game.IsVersus ? VersusTop : Top, Width, Height);
        (_track.Rect.AnchorMax, _track.Rect.SizeDelta) = (new Vector2(_remaining / _limit, 1), Vector2.Zero);
        var color = _remaining <= Warning ? Urgent : CourtTheme.Paper;
        (_digits.Color, _track.Color) = (color, _remaining <= Warning ? Urgent : CourtTheme.Brass);
        WriteTime();
    }

    private void WriteTime()
    {
        var second = _expired ? 0 : (int)MathF.Ceiling(_remaining);
        if (second == _written) return;
        _written = second;
        _digits.Text = _expired ? Localization.GetString("hotseat_time_up") : second < 60 ? $"{second}" : $"{second / 60}:{second % 60:00}";
    }
}
