using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>The time that is left of a turn. It runs only while somebody may act, ticks aloud at the end, and then ends the turn.</summary>
public sealed partial class HotseatClock : Component
{
    internal const float Left = 22, VersusTop = 334, Width = 312, Height = 56;

    private const float Top = 224, Warning = 10, Shaking = 0.5f, FlipTime = 0.32f, WarmTime = 0.3f, TrackLeft = 62;
    private const int LoudSeconds = 5, GlassSteps = 8;

    private static readonly Color Urgent = Color.Hex("E07A50"), UrgentDigits = Color.Hex("E78B79");

    private GameController _game = null!;
    private Rect _plate = null!;
    private Image _track = null!;
    private Label _digits = null!, _name = null!;
    private Image _glass = null!, _flash = null!;
    private int _mover = -1, _glassStep = -1;
    private float _flip = 1;
    private (bool White, int Turn) _timed;
    private float _limit, _remaining;
    private float _shake = Shaking;

    /// <summary>From 0 to 1 when little time is left.</summary>
    private float _warmth;
    private int _shownSecond = -1;
    private int _written = -1;
    private bool _expired;

    public static HotseatClock Create(GameController game, int seconds) =>
        Widgets.AddCanvas("Hot-seat clock", 10).Node.Add(new HotseatClock { _game = game, _limit = seconds });

    /// <summary>The next frame begins a new turn.</summary>
    public void Restart() => _timed = (false, -1);

    protected override void OnCreated()
    {
        var plate = HotseatPlate.Add(Node, "Turn clock");
        _flash = plate.AddFlash();
        _plate = plate.Rect;
        _plate.Add(new Group { TakesHits = false });
        var track = _plate.Node.AddImage("Track", color: CourtTheme.Muted.WithAlpha(0.35f));
        track.Rect.Top(TrackLeft, 34, Width - TrackLeft - 104, 8);
        _track = track.Node.AddImage("Sand", Resources.Sprite("UI/Hotseat/Track"));
        _track.Kind = ImageKind.Tiled;
        _track.Rect.Fill();
        _glass = _plate.Node.AddImage("Sand-glass", Resources.Sprite("UI/Hotseat/Sandglass0"));
        _glass.Rect.Pin(Alignment.Left, new Vector2(20, 0), _glass.NativeSize);
        _name = _plate.Node.AddLabel("Mover", "", 20, alignment: Alignment.Left);
        _name.Rect.Top(TrackLeft, 4, Width - TrackLeft - 100, 28);
        (_name.Color, _name.Wraps, _name.MinimumSize) = (CourtTheme.Brass, false, 14);
        _digits = _plate.Node.AddLabel("Time", "", 24, heading: true, Alignment.Right);
        // It beats towards the middle of the plate.
        _digits.Rect.Pin(Alignment.Right, new Vector2(-20, 0), new Vector2(78, Height));
        Restart();
    }

    protected override void OnUpdate()
    {
        if (!_game.HotseatHudVisible) return;
        if (_timed != _game.TurnOnClock)
        {
            _timed = _game.TurnOnClock;
            (_expired, _remaining, _shownSecond, _shake, _flip) = (false, _limit, -1, Shaking, 0);
        }
        _flip = MathF.Min(1, _flip + HotseatMatch.FrameTime / FlipTime);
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
        if (MobileViewport.IsNarrow) _plate.AnchoredPosition = _narrowPlace + new Vector2(jolt, 0);
        else _plate.OnTable(Left + jolt, _game.IsVersus ? VersusTop : Top, Width, Height);
        (_track.Rect.AnchorMax, _track.Rect.SizeDelta) = (new Vector2(_remaining / _limit, 1), Vector2.Zero);
        _warmth = Math.Clamp(_warmth + (_remaining <= Warning ? 1 : -1) * HotseatMatch.FrameTime / WarmTime, 0, 1);
        (_digits.Color, _track.Color) = (Color.Lerp(CourtTheme.Paper, UrgentDigits, _warmth), Color.Lerp(Color.White, Urgent, _warmth));
        WriteTime();
        DrawGlass();
    }

    /// <summary>It turns over when a turn begins, names whoever has it, and beats in the last seconds.</summary>
    private void DrawGlass()
    {
        var match = HotseatMatch.Current!;
        var mover = _game.GetGameState()!.isWhiteTurn ? match.Hero : match.Commander;
        if (mover != _mover) ShowName(_mover = mover);
        // Until half of the turn-over the old sand is seen, all of it below.
        var step = _flip < 0.5f ? GlassSteps : (int)MathF.Round(GlassSteps * (1 - _remaining / _limit));
        if (step != _glassStep) _glass.Sprite = Resources.Sprite($"UI/Hotseat/Sandglass{_glassStep = step}");
        _glass.Node.LocalScale = new Vector2(1, MathF.Abs(MathF.Cos(MathF.PI * _flip)));
        var beat = _remaining is > 0 and <= Warning ? MathF.Pow(_remaining - MathF.Ceiling(_remaining) + 1, 3) : 0;
        _digits.Node.LocalScale = new Vector2(1 + 0.18f * beat);
        _flash.Color = Urgent.WithAlpha(_warmth * (_expired ? 1 : 0.4f + 0.5f * beat));
    }

    private void ShowName(int mover) => _name.Says(() => Localization.ToUpper(HotseatScoreboard.NameFor(_name, mover)));

    private void WriteTime()
    {
        var second = _expired ? 0 : (int)MathF.Ceiling(_remaining);
        if (second == _written) return;
        _written = second;
        if (_expired) _digits.Says(() => Localization.GetString("hotseat_time_up"));
        else _digits.Text = second < 60 ? $"{second}" : $"{second / 60}:{second % 60:00}";
    }
}
