using System.Numerics;
using Engine;

namespace Game.Replay;

/// <summary>
/// The stage of a film: a picture of 720×1280 pixels with the running board in a panel, captions, cards, a line of turns, the opponent's
/// answer and an ending. The director moves it, the viewer shows it, the capture records it. One serves every showing of a film.
/// </summary>
public sealed partial class ReelRig : Component
{
    public const int Width = ReelCapture.SourceWidth;
    public const int Height = ReelCapture.SourceHeight;

    public static readonly Color Ink = Color.Hex("09070D");
    public static readonly Color Crimson = Color.Hex("E22438");
    public static readonly Color Ivory = Color.Hex("F8EAC8");
    public static readonly Color Cream = Color.Hex("DEC498");
    public static readonly Color Gold = Color.Hex("D6A048");

    private const float PanelSize = 648;

    /// <summary>The room of the red dot before the chip's word.</summary>
    private const float ChipDot = 26;

    private static readonly Vector2 PanelHome = new(0, -56);
    private static readonly Color WarmWhite = new(1, 0.97f, 0.9f);

    private BoardFilm _film = null!;
    private Node _root = null!;
    private Rect _panel = null!;
    private Material _boardMaterial = null!;
    private Image _board = null!;
    private Image _speedLines = null!;
    private Caption _chipLabel = null!;
    private Image _glow = null!;
    private Image _flash = null!;

    public RenderTexture Output { get; } = new(Width, Height, "Victory reel");

    public RenderTexture BoardTexture => _film.Picture;

    public Group PanelGroup { get; private set; } = null!;
    public Group Chip { get; private set; } = null!;

    /// <summary>Moves the board's view, in cells.</summary>
    public Vector2 Shake { get; set; }

    /// <summary>While it is off, the panel keeps its last picture.</summary>
    public bool BoardLive { set => _film.Live = value; }

    /// <summary>Brightens the board, up to 1.</summary>
    public float BoardFlash { set => _boardMaterial.Values.Set("_Flash", value); }

    /// <summary>Turns the frozen board into a sealed decree, up to 1.</summary>
    public float Decree { set => _boardMaterial.Values.Set("_Decree", value); }

    /// <summary>Over the whole picture.</summary>
    public float Flash { set => _flash.Color = WarmWhite with { A = value }; }

    public float Glow { set => _glow.Color = Crimson with { A = value }; }

    /// <summary>They shrink inwards as they appear.</summary>
    public float SpeedLines
    {
        set
        {
            _speedLines.Color = Ivory with { A = value };
            _speedLines.Node.LocalScale = new Vector2(1.15f + 0.35f * (1 - value));
        }
    }

    /// <summary>In pixels, right and up.</summary>
    public Vector2 PanelNudge { set => _panel.AnchoredPosition = PanelHome + value; }

    public float PanelScale { set => _panel.Node.LocalScale = new Vector2(value); }

    /// <summary>The caller owns it and destroys its node.</summary>
    public static ReelRig Create(GameController? game)
    {
        var rig = new Node("Victory reel").Add<ReelRig>();
        rig.Build(game);
        return rig;
    }

    /// <summary>Shows so many cells across, around a point of the board.</summary>
    public void FrameBoard(Vector2 cell, float cells) => _board.TextureArea = _film.AreaOf(cell + Shake, cells);

    /// <summary>Centres the speed lines on a cell of the view.</summary>
    public void SpeedLinesAt(Vector2 cell, Vector2 viewCenter, float cells) =>
        _speedLines.Rect.AnchoredPosition = (cell - viewCenter) / cells * PanelSize;

    protected override void OnDestroyed() => Output.Dispose();

    private void Build(GameController? game)
    {
        _film = new Node("Reel board camera", Node).Add(new BoardFilm { Board = game?.boardRenderer });
        var camera = new Node("Reel camera", Node).Add(new Camera { Target = Output, Order = -9, Sees = 0, Background = Ink });
        _root = new Node("Reel canvas", Node).Add(new Canvas { Kind = CanvasKind.Camera, Camera = camera, Scaling = CanvasScaling.Fixed }).Node;
        _root.Add<Group>().TakesHits = false;

        BuildBackdrop();
        BuildPanel();
        BuildCaptions();
        BuildTimeline();
        BuildReaction();
        BuildEnding();
        _flash = _root.AddImage("Flash", color: Color.Clear);
        Hide();
    }

    private void BuildBackdrop()
    {
        var squares = new Bitmap(2, 2) { [0, 0] = Color32.Hex("0B080F"), [1, 0] = Color32.Hex("100C16"), [0, 1] = Color32.Hex("100C16"), [1, 1] = Color32.Hex("0B080F") };
        var floor = _root.AddImage("Floor", color: Color.White with { A = 0.9f });
        (floor.Texture, floor.TextureArea) = (new Texture(squares, "Reel floor") { Repeat = true }, new Vector4(0, 0, 4.5f, 8));
        _root.AddImage("Shade", color: Color.Black with { A = 0.85f }).Texture = RadialTexture(64, 0, 0.78f);
        _glow = _root.AddImage("Glow", color: Color.Clear);
        _glow.Texture = RadialTexture(128, 1, 0);
        _glow.Rect.Top(-140, 300, 1000, 760);
    }

    private void BuildPanel()
    {
        _panel = _root.AddRect("Board panel").Pin(Alignment.Center, PanelHome, new Vector2(PanelSize));
        PanelGroup = _panel.Node.Add<Group>();
        _panel.Node.AddImage("Rim", color: Gold).Rect.Fill(new Edges(-4));
        _panel.Node.AddImage("Edge", color: Ink).Rect.Fill(new Edges(-1));
        _board = _panel.Node.AddImage("Board");
        _board.Texture = BoardTexture;
        _board.Material = _boardMaterial = BoardFilm.NewMaterial();
        var lines = _panel.Node.AddRect("Lines mask");
        lines.Node.Add<Mask>();
        _speedLines = lines.Node.AddImage("Speed lines", color: Color.Clear);
        _speedLines.Texture = SpeedLineTexture(256);
        _speedLines.Rect.Pin(Alignment.Center, size: new Vector2(PanelSize * 1.6f));
        BuildChip();
        BuildFinisher();
        BuildStoryCard();
    }

    private void BuildChip()
    {
        var chip = _panel.Node.AddRect("Replay chip").Top(14, 14, 150, 40);
        Chip = chip.Node.Add<Group>();
        chip.Node.AddImage("Fill", color: Ink with { A = 0.92f });
        AddBorder(chip.Node, 2, Gold);
        chip.Node.AddImage("Dot", color: Crimson).Rect.Pin(Alignment.Left, new Vector2(10, 0), new Vector2(10));
        _chipLabel = new Caption("Label", chip.Node, 22, Ivory, Alignment.Center, heading: false);
        _chipLabel.Rect.Fill(new Edges(ChipDot, 0, 6, 0));
    }
}
