using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>The ten pictures, made of the game's own board, pieces and cards.</summary>
public sealed partial class HotseatTutorialScreen
{
    private const float Cell = BoardSize / 8, WaveTime = 0.3f, SpringTime = 0.18f, SpringStagger = 0.012f;

    private static readonly Color Danger = new(0.88f, 0.33f, 0.22f);

    /// <summary>A mate on the back rank.</summary>
    private static readonly (FigureType Type, PlayerSide Side, string Cell)[] Mate =
    [
        (FigureType.King, PlayerSide.White, "g1"), (FigureType.Pawn, PlayerSide.White, "f2"), (FigureType.Pawn, PlayerSide.White, "g2"),
        (FigureType.Pawn, PlayerSide.White, "h2"), (FigureType.King, PlayerSide.Black, "g8"), (FigureType.Rook, PlayerSide.Black, "e1"),
        (FigureType.Pawn, PlayerSide.Black, "f7"), (FigureType.Pawn, PlayerSide.Black, "g7"), (FigureType.Pawn, PlayerSide.Black, "h7"),
    ];

    /// <summary>What stands on cells, and where when the board rests.</summary>
    private readonly List<(Rect Rect, Vector2 Cell)> _standing = [];

    private const string Waves = "Waves";
    private const int WaveStep = 60;

    private Node _layer = null!;

    /// <summary>Where the waves are counted, seen from the board: beside it, and in a narrow window above or below.</summary>
    private Vector2 _waves = new(ColumnLeft, 8);
    private Action<float>? _motion;

    /// <summary>How bright the board is under what lies on it.</summary>
    private float _light = 1;

    /// <summary>Seen from the far side.</summary>
    private bool _facesCommander;

    private void Draw(int step)
    {
        _drawn = step;
        (_motion, _light, _facesCommander) = (null, 1, false);
        _standing.Clear();
        foreach (var child in _layer.Children.ToList()) child.Destroy();
        foreach (var (tag, _, _) in _seats.Values) tag.Node.Active = false;
        if (_versus) DrawVersus(step);
        else DrawEscape(step);
    }

    private void DrawEscape(int step)
    {
        switch (step)
        {
            case 0:
                Seat(0, PlayerSide.White);
                Seat(1, PlayerSide.Black, FigureType.Knight);
                Stand([.. DescentRules.StartingArmy(), .. HotseatRules.Enemies(1)]);
                break;
            case 1:
                _light = 0.32f;
                Seat(0, PlayerSide.White);
                Stand([.. DescentRules.StartingArmy(), .. HotseatRules.Enemies(1)], 0.3f);
                Offer(CardType.Reinforcements, CardType.RoadRoller, CardType.Wall);
                break;
            case 2:
                _facesCommander = true;
                Seat(1, PlayerSide.White, FigureType.Knight, PlayerSide.Black);
                DrawWaves();
                break;
            case 3:
                Seat(1, PlayerSide.White);
                Seat(0, PlayerSide.Black, FigureType.Knight);
                Stand([.. DescentRules.StartingArmy(), .. HotseatRules.Enemies(1)]);
                break;
            default:
                _light = 0.22f;
                Score(0, 1240, -1);
                Score(1, 1120, 1);
                var crown = _layer.AddImage("Crown", Resources.Sprite("UI/MobileArt/DescentCrown"));
                crown.Rect.Pin(Alignment.Center, new Vector2(-52, 76), crown.NativeSize / 2);
                break;
        }
    }

    /// <summary>Each wave keeps who was there before; the new ones spring in one after the other.</summary>
    private void DrawWaves()
    {
        var plates = AddWavePlates();
        var springing = new List<Rect>();
        var shown = -1;
        _motion = t =>
        {
            var wave = Math.Clamp((int)(t / WaveTime), 0, HotseatMatch.RoundsPerHalf - 1);
            if (wave != shown) Show(shown = wave);
            for (var i = 0; i < springing.Count; i++)
            {
                springing[i].Node.LocalScale = new Vector2(Ease.OutBack(Math.Clamp((t - WaveTime * wave - SpringStagger * i) / SpringTime, 0, 1)));
            }
        };

        void Show(int wave)
        {
            for (var i = 0; i < plates.Length; i++) plates[i].Opacity = i == wave ? 1 : i < wave ? 0.7f : 0.35f;
            foreach (var (rect, _) in _standing) rect.Node.Destroy();
            _standing.Clear();
            springing.Clear();
            Stand(DescentRules.StartingArmy(), 0.4f);
            var before = wave > 0 ? HotseatRules.Enemies(wave) : HotseatRules.Enemies(1);
            var guards = FromFarToNear(HotseatRules.Enemies(wave + 1)).ToList();
            Stand(guards);
            for (var i = 0; i < guards.Count; i++)
            {
                var guard = guards[i];
                if (!before.Exists(old => old.type == guard.type && old.position == guard.position)) springing.Add(_standing[_standing.Count - guards.Count + i].Rect);
            }
            Place(0, 1);
        }
    }

    private void DrawVersus(int step)
    {
        var armies = VersusRules.StartingBoard();
        switch (step)
        {
            case 0:
                Seat(0, PlayerSide.White);
                Seat(1, PlayerSide.Black);
                Stand(armies);
                break;
            case 1:
                _light = 0.55f;
                Stand(armies, 0.45f);
                Stand(Resources.Sprite("UI/Hotseat/PresentWhite"), VersusRules.PresentSquare(PlayerSide.White));
                Stand(Resources.Sprite("UI/Hotseat/PresentBlack"), VersusRules.PresentSquare(PlayerSide.Black));
                break;
            case 2:
                _light = 0.32f;
                Stand(armies, 0.3f);
                Offer(CardType.Reinforcements, CardType.RoadRoller);
                break;
            case 3:
                _light = 0.32f;
                var knight = BoardPosition.FromFen("b1");
                Stand(armies.FindAll(figure => figure.position != knight), 0.3f);
                Threaten(knight);
                Stand(Assets.Figure(FigureType.Knight, PlayerSide.White), knight);
                Offer(CardType.RoadRoller, CardType.Wall);
                break;
            default:
                Threaten(BoardPosition.FromFen("g1"));
                foreach (var (type, side, cell) in Mate) Stand(Assets.Figure(type, side), BoardPosition.FromFen(cell));
                foreach (var cell in (string[])["g1", "g8"]) Hearts(BoardPosition.FromFen(cell));
                break;
        }
    }

    private void Seat(int player, PlayerSide place, FigureType piece = FigureType.King, PlayerSide? side = null)
    {
        var (tag, picture, name) = _seats[place];
        tag.Node.Active = true;
        picture.Sprite = Assets.Figure(piece, side ?? place);
        name.Says(() => HotseatMatch.PlayerName(player));
    }

    private void Stand(List<Figure> figures, float opacity = 1)
    {
        foreach (var figure in FromFarToNear(figures)) Stand(Assets.Figure(figure.type, figure.side), figure.position, opacity);
    }

    /// <summary>Who stands nearer covers who stands behind.</summary>
    private IEnumerable<Figure> FromFarToNear(List<Figure> figures) => figures.OrderByDescending(figure => _facesCommander ? -figure.position.y : figure.position.y);

    private void Stand(Sprite sprite, BoardPosition cell, float opacity = 1)
    {
        var image = _layer.AddImage("Piece", sprite, Color.White.WithAlpha(opacity));
        image.Rect.Pivot = new Vector2(0.5f, Cell / 2 / image.NativeSize.Y);
        Keep(image.Rect, cell);
    }

    private void Threaten(BoardPosition cell)
    {
        var square = _layer.AddImage("King's square", color: Danger.WithAlpha(0.55f)).Rect.Pin(Alignment.Center, size: new Vector2(Cell));
        Keep(square, cell);
    }

    private void Hearts(BoardPosition cell)
    {
        for (var i = -1; i <= 1; i++)
        {
            var heart = _layer.AddImage("Heart", Resources.Sprite("UI/Hotseat/HeartFull")).Rect;
            heart.Pivot = new Vector2(0.5f - i * 16 / heart.Width, 0.5f + 30 / heart.Height);
            Keep(heart, cell);
        }
    }

    private void Keep(Rect rect, BoardPosition cell) => _standing.Add((rect, (new Vector2(cell.x, cell.y) - new Vector2(3.5f)) * (_facesCommander ? -Cell : Cell)));

    private void Place(float degrees, float scale)
    {
        var turn = Matrix3x2.CreateRotation(degrees * MathF.PI / 180) * Matrix3x2.CreateScale(scale);
        foreach (var (rect, cell) in _standing) rect.AnchoredPosition = Vector2.Transform(cell, turn);
    }

    private void PutWaves(float x, float y)
    {
        _waves = new Vector2(x, y);
        _layer.OrNull()?.Find(Waves)?.Rect!.AnchoredPosition = new Vector2(x, -y);
    }

    /// <summary>One for each army that comes.</summary>
    private Group[] AddWavePlates()
    {
        var row = _layer.AddRect(Waves).Top(_waves.X, _waves.Y, HotseatMatch.RoundsPerHalf * WaveStep, 44).Node;
        var plates = new Group[HotseatMatch.RoundsPerHalf];
        for (var i = 0; i < plates.Length; i++)
        {
            var plate = HotseatPlate.Add(row, $"Wave {i + 1}").Rect.Top(i * WaveStep, 0, 52, 44);
            var number = plate.Node.AddLabel("Number", "", 20, heading: true);
            number.Text = $"{i + 1}";
            plates[i] = plate.Add(new Group());
        }
        return plates;
    }

    /// <summary>Cards with their prices rise over the board, one after the other.</summary>
    private void Offer(params CardType[] types)
    {
        var cards = new List<(Rect Card, float X)>();
        for (var i = 0; i < types.Length; i++)
        {
            var fanned = types.Length > 2;
            var x = (i - (types.Length - 1) / 2f) * (fanned ? 150 : 178);
            var card = CardPicture.Create(_layer, Card.Of(types[i]));
            card.Pin(Alignment.Center, new Vector2(x, 0), new Vector2(146, 192));
            var plate = card.Node.AddPanel("Price");
            plate.Rect.Pin(Alignment.Bottom, new Vector2(0, -42), new Vector2(90, 36));
            MobileManaLabel.Create(plate.Node).Set(CardTypes.ShopPrice(types[i]));
            if (fanned) card.Node.LocalRotation = 6 * (1 - i);
            cards.Add((card, x));
        }
        _motion = t =>
        {
            for (var i = 0; i < cards.Count; i++)
            {
                var risen = Ease.OutBack(Math.Clamp((t + 0.2f - 0.06f * i) / 0.3f, 0, 1));
                cards[i].Card.AnchoredPosition = new Vector2(cards[i].X, MathF.Round(20 + (cards.Count > 2 && i == 1 ? 26 : 0) - 60 * (1 - risen)));
            }
        };
    }

    private void Score(int player, int points, int way)
    {
        var plate = HotseatPlate.Add(_layer, "Score");
        plate.Light(way < 0);
        var panel = plate.Rect.Pin(Alignment.Center, new Vector2(way * 130, 0), new Vector2(240, 128));
        var name = panel.Node.AddLabel("Name", "", 20);
        name.Rect.Top(0, 18, 240, 26);
        name.Color = CourtTheme.Brass;
        name.Says(() => HotseatMatch.PlayerName(player));
        var value = panel.Node.AddLabel("Value", "", 46, heading: true);
        value.Rect.Top(0, 50, 240, 56);
        (value.Text, value.Color) = ($"{points}", way < 0 ? CourtTheme.Paper : CourtTheme.Muted);
    }
}
