using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>
/// Both players' points during an Escape's battle. Whoever moves is lit. What somebody gains rises where their name stands, and counts up
/// before their eyes.
/// </summary>
public sealed partial class HotseatScoreboard : Component
{
    private const float Left = 22, Top = 88, PlateWidth = 312, GainLeft = 66, PlateHeight = 60, Gap = 8, CountTime = 0.45f, RiseTime = 0.9f, FlashTime = 0.6f, RiseHeight = 8, Swell = 0.14f;

    private readonly Side[] _sides = new Side[2];
    private GameController _game = null!;
    private Node _root = null!;

    /// <summary>Where a gain comes to rest, from the plate's upper left corner.</summary>
    private Vector2 _gainPlace = new(GainLeft, 0);
    private float _rise = RiseHeight;

    private sealed class Side
    {
        public required Image Plate { get; init; }
        public required Group Group { get; init; }
        public required Image Flash { get; init; }
        public required Image Role { get; init; }
        public required Label Name { get; init; }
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
            var flash = plate.AddFlash();
            var role = plate.Node.AddImage("Role");
            role.KeepsAspect = true;
            role.Rect.Top(20, 6, 36, 48);
            var name = plate.Node.AddLabel("Name", "", 20, alignment: Alignment.Left);
            name.Rect.Top(66, 0, 150, PlateHeight);
            name.MinimumSize = 14;
            var score = plate.Node.AddLabel("Points", "", 30, heading: true, Alignment.Right);
            // It swells towards the middle of the plate.
            score.Rect.Pin(Alignment.Right, new Vector2(-22, 0), new Vector2(100, PlateHeight));
            var gain = plate.Node.AddLabel("Gain", "", 24, heading: true, Alignment.Left);
            gain.Rect.Top(GainLeft, 0, 130, PlateHeight);
            gain.Color = Color.Clear;
            _sides[player] = new Side
            {
                Plate = plate, Group = plate.Node.Add(new Group { TakesHits = false }), Flash = flash, Role = role, Name = name, Score = score, Gain = gain,
            };
        }
        WriteNames();
    }

    /// <summary>Again when they have more room, or less.</summary>
    private void WriteNames()
    {
        for (var player = 0; player < _sides.Length; player++)
        {
            var (label, person) = (_sides[player].Name, player);
            label.Says(() => NameFor(label, person));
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

    /// <summary>Where a name has no room, both players are numbers.</summary>
    internal static string NameFor(Label label, int player)
    {
        var name = HotseatMatch.PlayerName(player);
        return !MobileViewport.IsNarrow || Fits(HotseatMatch.PlayerName(1 - player)) && Fits(name) ? name : $"{player + 1}";

        bool Fits(string text)
        {
            label.Text = Localization.ToUpper(text);
            return label.Block.Measure(float.PositiveInfinity).X <= label.Rect.Width;
        }
    }

    private void Count(Side side, int total)
    {
        if (side.Target < 0) side.Target = total;
        if (total != side.Target)
        {
            side.Gain.Text = total > side.Target ? $"+{total - side.Target}" : "";
            (side.From, side.Target, side.Age) = (side.Shown, total, 0);
        }
        side.Age += HotseatMatch.FrameTime;
        side.Shown = side.From + (side.Target - side.From) * Ease.OutQuad(MathF.Min(1, side.Age / CountTime));
        Rise(side);
        var points = (int)MathF.Round(side.Shown);
        if (points != side.Written) side.Score.Text = $"{side.Written = points}";
    }

    private void Rise(Side side)
    {
        var gained = side.Gain.Text.Length > 0;
        var t = gained ? MathF.Min(1, side.Age / RiseTime) : 1;
        var seen = MathF.Min(1, MathF.Min(t / 0.15f, 4 * (1 - t)));
        side.Gain.Color = CourtTheme.Brass.WithAlpha(seen);
        side.Gain.Rect.AnchoredPosition = new Vector2(_gainPlace.X, MathF.Round(-_gainPlace.Y - _rise * (1 - Ease.OutQuad(t))));
        side.Name.Color = CourtTheme.Paper.WithAlpha(MathF.Max(0, 1 - 3 * seen));
        var flash = gained ? MathF.Max(0, 1 - side.Age / FlashTime) : 0;
        side.Flash.Color = CourtTheme.Brass.WithAlpha(flash);
        side.Score.Node.LocalScale = new Vector2(1 + Swell * flash);
    }
}
