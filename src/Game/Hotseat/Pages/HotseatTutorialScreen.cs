using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>
/// How a match for two is played, in five steps with a picture each. The board turns from one to the next, as it will between the
/// players.
/// </summary>
public sealed partial class HotseatTutorialScreen : HotseatPage<bool>
{
    private const int Steps = 5;
    private const int Smears = 8;
    private const float TurnTime = 0.42f, Shutter = 1 / 30f, LongestSmear = 20, Settled = 99, BoardSize = 640, ColumnLeft = 688, ColumnWidth = 472, ButtonTop = 452;

    private static readonly Color DimPip = Color.Hex("3A3E46");

    private readonly Image[] _pips = new Image[Steps];
    private readonly Image[] _smears = new Image[Smears];
    private readonly Dictionary<PlayerSide, (Rect Tag, Image Piece, Label Name)> _seats = [];
    private Image _board = null!;
    private Group _veil = null!, _words = null!;
    private Label _title = null!, _body = null!;
    private Button _next = null!, _skip = null!;
    private bool _versus;
    private int _step;

    /// <summary>Of the board in the last frame, in degrees.</summary>
    private float _angle;

    /// <summary>The picture that is shown; while the board turns, it lags behind the step.</summary>
    private int _drawn = -1;

    /// <summary>Seconds since the step began.</summary>
    private float _clock = TurnTime;

    protected override string Wallpaper => "Scenes/Cloth";

    private static string SeenKey(HotseatMode mode) => mode == HotseatMode.Versus ? "hotseat.versusTutorialSeen" : "hotseat.tutorialSeen";

    public static bool SeenFor(HotseatMode mode) => Preferences.Int(SeenKey(mode)) != 0;

    public static async Task Show(HotseatMode mode)
    {
        await Ask(new HotseatTutorialScreen { _versus = mode == HotseatMode.Versus }, "Hot-seat tutorial", 96);
        Preferences.Set(SeenKey(mode), 1);
        Preferences.Save();
    }

    protected override void Build()
    {
        var stage = Sheet.AddRect("Scene").Top(0, 0, BoardSize, BoardSize).Node;
        _board = stage.AddImage("Board", Resources.Sprite("Board/Cells"));
        for (var i = 0; i < Smears; i++) _smears[i] = stage.AddImage("Smear", _board.Sprite, Color.Clear);
        _layer = stage.AddRect("Pieces").Node;
        _veil = _layer.Add(new Group());
        foreach (var (side, y) in new[] { (PlayerSide.Black, 0f), (PlayerSide.White, BoardSize - 64) }) _seats[side] = AddSeat(y);

        var words = Sheet.AddRect("Words").Top(ColumnLeft, 150, ColumnWidth, 280);
        _words = words.Add(new Group { TakesHits = false });
        _title = words.Node.AddLabel("Title", "", 36, heading: true, Alignment.BottomLeft);
        _title.Rect.Top(0, 0, ColumnWidth, 96);
        _body = words.Node.AddLabel("Body", "", 20, alignment: Alignment.TopLeft);
        _body.Rect.Top(0, 108, ColumnWidth, 160);

        for (var i = 0; i < Steps; i++)
        {
            _pips[i] = Sheet.AddImage("Step");
            _pips[i].Rect.Top(ColumnLeft + i * 20, ButtonTop - 26, 10, 10);
        }
        _next = Sheet.AddButton("Next", "hotseat_tutorial_next", Advance, CourtButtonRole.Primary);
        _next.IsFinal = true;
        _next.Rect.Top(ColumnLeft, ButtonTop, 290, 48);
        _skip = Sheet.AddButton("Skip", "label_skip", () => Answer(true), CourtButtonRole.Quiet);
        _skip.Rect.Top(ColumnLeft + 290 + Gap, ButtonTop, ColumnWidth - 290 - Gap, 48);
        Open(BoardSize, ColumnLeft + ColumnWidth);
        ShowStep(0);
        Node.Add(new MenuPage { First = _next, Left = () => Answer(true) });
    }

    /// <summary>Who sits at that edge of the board.</summary>
    private (Rect, Image, Label) AddSeat(float y)
    {
        var tag = HotseatPlate.Add(Sheet, "Seat").Rect.Top(ColumnLeft, y, 220, 64);
        var piece = tag.Node.AddImage("Side");
        piece.KeepsAspect = true;
        piece.Rect.Top(20, 8, 36, 48);
        var name = tag.Node.AddLabel("Name", "", 20, alignment: Alignment.Left);
        name.Rect.Top(66, 0, 142, 64);
        return (tag, piece, name);
    }

    private void Advance()
    {
        if (_step + 1 >= Steps)
        {
            Answer(true);
            return;
        }
        _clock = 0;
        ShowStep(_step + 1);
    }

    private void ShowStep(int step)
    {
        _step = step;
        var number = step + 1;
        _title.Says(() => Words(_versus && step > 0 ? $"hotseat_versus_tutorial_title_{number}" : $"hotseat_tutorial_title_{number}"));
        _body.Says(() => Words(_versus ? $"hotseat_versus_tutorial_body_{number}" : $"hotseat_tutorial_body_{number}"));
        for (var i = 0; i < Steps; i++) _pips[i].Color = i == step ? CourtTheme.Brass : DimPip;
        if (number == Steps) _next.Node.GetInChildren<LocalizedText>(inactive: true)!.SetKey("hotseat_tutorial_done");
        // No way leads back to a step that a second tap would skip.
        _next.OfferAnew();
        _skip.Node.Active = number < Steps;
    }

    private static string Words(string key) => string.Format(Localization.GetString(key), HotseatMatch.PlayerName(0), HotseatMatch.PlayerName(1));

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _clock += HotseatMatch.FrameTime;
        var t = _step == 0 ? 1 : MathF.Min(1, _clock / TurnTime);
        var turned = BoardSpin.Ease(t);
        // Halfway, where nothing can be seen, the next picture takes the place of the last one.
        if (t >= 0.5f && _drawn != _step) Draw(_step);
        _veil.Opacity = MathF.Abs(2 * turned - 1);
        _words.Opacity = _step == 0 ? 1 : Math.Clamp(_clock / 0.2f, 0, 1);

        var scale = 1 - 0.07f * MathF.Sin(MathF.PI * t);
        var light = 1 - (1 - _light) * _veil.Opacity;
        Turn(180 * (_step - 1 + turned), scale, new Color(light, light, light));
        Place(180 * (t >= 0.5f ? turned - 1 : turned), scale);
        // A picture that turns away has come to its end.
        _motion?.Invoke(_drawn == _step ? _clock - TurnTime : Settled);
    }

    /// <summary>The faster it turns, the longer the trail of fainter boards behind it.</summary>
    private void Turn(float angle, float scale, Color light)
    {
        var trail = MathF.Min(LongestSmear, MathF.Abs(angle - _angle) / HotseatMatch.FrameTime * Shutter);
        if (_clock <= HotseatMatch.FrameTime || HotseatMatch.FrameTime <= 0) trail = 0;
        _angle = angle;
        Pose(_board, angle, light);
        for (var i = 0; i < Smears; i++) Pose(_smears[i], angle - trail * (i + 1) / Smears, trail > 0.5f ? light.WithAlpha(1f / (i + 2)) : Color.Clear);

        void Pose(Image board, float rotation, Color color)
        {
            (board.Node.LocalRotation, board.Node.LocalScale, board.Color) = (rotation, new Vector2(scale), color);
        }
    }
}
