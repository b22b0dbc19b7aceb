using Engine;

namespace Game.Hotseat;

/// <summary>Both players' points during an Escape's battle. Whoever moves is lit; what somebody gains counts up before their eyes.</summary>
public sealed partial class HotseatScoreboard : Component
{
    private const float Left = 22, Top = 88, PlateWidth = 312, PlateHeight = 60, Gap = 8, CountTime = 0.45f, RiseTime = 0.9f;

    private readonly Side[] _sides = new Side[2];
    private GameController _game = null!;
    private Node _root = null!;

    private sealed class Side
    {
        public required Image Plate { get; init; }
        public required Group Group { get; init; }
        public required Image Role { get; init; }
        public required Label Score { get; init; }
        public required Label Gain { get; init; }
        public int Target = -1;
        public float Shown, From;

        /// <summary>Seconds since the last change.</summary>
        public float Age = RiseTime;

        public int Written = -1;
    }

    public static HotseatScoreboard Create(GameController game) => Widgets.AddCanvas("Hot-seat score", 9).Node.Add(new HotseatScoreboard { _game = game });

    protected override void OnCreated()
    {
        _root = Node.AddRect("Score").Node;
        for (var player = 0; player < 2; player++)
        {
            var plate = HotseatPlate.Add(_root, $"Player {player + 1}");
            plate.Rect.OnTable(Left, Top + player * (PlateHeight + Gap), PlateWidth, PlateHeight);
            var role = plate.Node.AddImage("Role");
            role.KeepsAspect = true;
            role.Rect.Top(20, 6, 36, 48);
            var name = plate.Node.AddLabel("Name", "", 20, alignment: Alignment.Left);
            name.Rect.Top(66, 0, 150, PlateHeight);
            var person = player;
            name.Says(() => HotseatMatch.PlayerName(person));
            var score = plate.Node.AddLabel("Points", "", 30, heading: true, Alignment.Right);
            score.Rect.Top(PlateWidth - 122, 0, 100, PlateHeight);
            var gain = plate.Node.AddLabel("Gain", "", 20, alignment: Alignment.Right);
            gain.Rect.Top(PlateWidth - 190, 0, 70, PlateHeight);
            gain.Color = CourtTheme.Brass;
            _sides[player] = new Side { Plate = plate, Group = plate.Node.Add(new Group { TakesHits = false }), Role = role, Score = score, Gain = gain };
        }
    }

    protected override void OnLateUpdate()
    {
        _root.Active = _game.HotseatHudVisible && !_game.MenuOpen;
        if (!_root.Active) return;
        var match = HotseatMatch.Current!;
        var mover = _game.GetGameState()!.isWhiteTurn ? match.Hero : match.Commander;
        for (var player = 0; player < 2; player++)
        {
            var side = _sides[player];
            side.Role.Sprite = player == match.Hero ? Assets.Figure(FigureType.King, PlayerSide.White) : Assets.Figure(FigureType.Knight, PlayerSide.Black);
            side.Group.Opacity = player == mover ? 1 : 0.85f;
            side.Plate.Light(player == mover);
            Count(side, match.Total(player));
        }
    }

    private static void Count(Side side, int total)
    {
        if (side.Target < 0) side.Target = total;
        if (total != side.Target)
        {
            side.Gain.Text = total > side.Target ? $"+{total - side.Target}" : "";
            (side.From, side.Target, side.Age) = (side.Shown, total, 0);
        }
        side.Age += HotseatMatch.FrameTime;
        side.Shown = side.From + (side.Target - side.From) * Ease.OutQuad(MathF.Min(1, side.Age / CountTime));
        side.Gain.Color = CourtTheme.Brass.WithAlpha(Math.Clamp(4 * (1 - side.Age / RiseTime), 0, 1));
        var points = (int)MathF.Round(side.Shown);
        if (points != side.Written) side.Score.Text = $"{side.Written = points}";
    }
}
