/*
 * Changes what a piece appears to be, by knitwear, the other side's colours, a paper mask or a
 * perk's costume. Build makes the drawings, Configure picks the pictures that depend on the
 * figure, and Draw puts them on, so a picture stays the same until the next Configure. Knitwear
 * and camouflage also fade in by the age of their qualifier, and write to the shader only when the
 * value has changed.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>A knitted body and a bobble hat for whoever is hard to find.</summary>
internal sealed class WaldoSign : PieceSign
{
    private SpriteDrawing _knit = null!;
    private float _knitted;

    /// <summary>
    /// Stays 0 until age 0.144 (0.12 of 1.2) and reaches 1 at 0.66 (0.55 of 1.2), which is when the
    /// hat may appear.
    /// </summary>
    private float Knitted => Ease.SmoothStep((Piece.AgeOf(FigureQualifier.Waldo) / 1.2f - 0.12f) / 0.43f);

    /// <summary>The hat comes last.</summary>
    protected override bool ShowsLoops => Knitted >= 1;

    protected override void Build()
    {
        _knit = Ink(PieceArt.Knit, 5);
        Loop(new SheetRun("UI/SpatialFx/WaldoHat", 32, 0, 48), 6, Piece.Head.Hat, rate: 15);
        // Counts as fully knitted from the start, so Draw leaves the material's own _Reveal
        // untouched on a piece whose knitting is long finished.
        _knitted = 1;
    }

    protected override void Draw()
    {
        var knitted = Knitted;
        if (knitted == _knitted) return;
        _knitted = knitted;
        _knit.Values.Set("_Reveal", knitted);
    }
}

/// <summary>The piece in the colours of the other side; now and then a gleam lets its own ones through.</summary>
internal sealed class ChameleonSign : PieceSign
{
    private SpriteDrawing _shell = null!;
    private Sprite? _disguise;
    private float _revealed;

    protected override void Build() => (_shell, _revealed) = (Ink(PieceArt.Disguise, 4), 1);

    public override void Configure(Figure figure)
    {
        _disguise = Piece.GetSprite(figure.side.Opponent());
        _shell.Values.Set("_PhaseOffset", (float)(Time - Clocks.Game.Seconds));
    }

    protected override void Draw()
    {
        // Set ahead of the early return below, so that a disguise chosen by a later Configure
        // still shows after the reveal has ended.
        _shell.Sprite = _disguise;
        var revealed = Ease.SmoothStep((Piece.AgeOf(FigureQualifier.Camouflage) / 1.4f - 0.1f) / 0.6f);
        if (revealed == _revealed) return;
        _revealed = revealed;
        _shell.Values.Set("_Reveal", revealed);
    }

    public override void TakeOff()
    {
        if (Piece.MotionVisible) Piece.LeaveBurst(Source.Bounds.Center, PieceBurst.Shed);
        base.TakeOff();
    }
}

/// <summary>A paper mask on a string. Who can read it knows what hides behind: each rank has its emblem.</summary>
internal sealed class MimicMaskSign : PieceSign
{
    private static readonly string[] Paper =
    [
        "..ooooooooooooooo...",
        ".ohhhhhhhhhhhhpfo...",
        ".ohpppppppppppffo...",
        ".ohppppppppppppso...",
        ".ohppppppppppppso...",
        "sohppppppppppppsos..",
        "sohpoooppppooppso.s.",
        "soopoiiopppoiioso.s.",
        ".ohpoooppppooppso.s.",
        ".ohppppppppppppsos..",
        ".ohppppppppppppso...",
        ".ohppppppppppppso...",
        ".ohppppppppppppso...",
        ".ohppppppppppppso...",
        ".oppspppppppspsso...",
        "..oosppsppppsooo....",
        "....ooooosoooo......",
    ];

    /// <summary>
    /// Shared by all masks: each rank's paper is painted once, when first asked for.
    /// </summary>
    private static readonly Dictionary<FigureType, Sprite> Papers = [];

    private SpriteDrawing _paper = null!;
    private Sprite? _mask;

    /// <summary>
    /// The pawn's paper only fills the place until Configure has chosen the mask and Draw puts it
    /// on.
    /// </summary>
    protected override void Build() => _paper = Over(PaperOf(FigureType.Pawn), 9);

    public override void Configure(Figure figure) => _mask = PaperOf(figure.type);

    protected override void Draw()
    {
        var bounds = Source.Sprite!.Bounds;
        _paper.Sprite = _mask;
        _paper.Node.LocalPosition = new Vector3(PixelGrid.Snap(new Vector2(bounds.Center.X, bounds.Max.Y - 0.38f * bounds.Height), 1 / Sprite.ArtPixelsPerUnit), 0);
        // Ticks from side to side, as paper does in a draught.
        _paper.Node.LocalRotation = 4 * MathF.Round(MathF.Sin((float)(Time * 2.4 % (2 * Math.PI))));
    }

    private static Sprite PaperOf(FigureType rank)
    {
        if (Papers.TryGetValue(rank, out var known)) return known;
        // Only plain paper, 'p', gives way to the emblem, so eyes, edges and string keep their
        // pixels on every rank. Column 8, row 8 is the emblem's origin.
        var rows = Paper.Select((row, y) => string.Concat(row.Select((sign, x) => sign == 'p' ? Emblem(rank, x - 8, y - 8) : sign))).ToArray();
        return Papers[rank] = PixelText.Paint($"mimic paper {rank}", rows, sign => sign switch
        {
            'f' => new Color32(248, 234, 197),
            'h' => new Color32(255, 248, 218),
            'i' => new Color32(31, 25, 32),
            'o' => new Color32(73, 49, 43),
            'p' => new Color32(232, 214, 172),
            'r' => new Color32(120, 59, 60),
            's' => new Color32(157, 122, 87),
            'w' => new Color32(190, 110, 95),
            _ => Color32.Clear,
        });
    }

    /// <summary>What is drawn on the paper at a distance from its middle.</summary>
    private static char Emblem(FigureType rank, int x, int y)
    {
        var (across, along) = (Math.Abs(x), Math.Abs(y));
        // Knights and ponies get a cross of both diagonals, bishops one diagonal rising to the
        // right, rooks a square frame, queens a ringed disc and kings a diamond; pawns and the
        // rest stay blank. For a queen, (3, 1) gives 10 and 'w', (4, 3) gives 25 and 'r', (5, 2)
        // gives 29 and bare paper.
        return rank switch
        {
            FigureType.Knight or FigureType.Pony => Math.Abs(across - along) <= 0 ? 'o' : Math.Abs(across - along) == 1 ? 's' : 'p',
            FigureType.Bishop => (x + y) switch { 0 or 1 => 'o', 2 => 's', -1 => 'h', _ => 'p' },
            FigureType.Rook => Math.Max(across, along) switch { >= 5 => 'o', 4 => 's', _ => 'p' },
            FigureType.Queen => (x * x + y * y) switch { <= 12 => 'w', <= 26 => 'r', _ => 'p' },
            FigureType.King => (across + along) switch { <= 3 => 'h', <= 5 => 's', _ => 'p' },
            _ => 'p',
        };
    }
}

/// <summary>The perk of a run on a piece that is not drawn with it.</summary>
internal sealed class CostumeSign : PieceSign
{
    private SpriteDrawing _costume = null!;
    private Sprite? _picture;

    protected override void Build() => _costume = Ink(Material.Default, 1);

    public override void Configure(Figure figure)
    {
        // Null for a masked or frozen figure, for one without a perk, and for one whose own
        // picture already carries it.
        _picture = Perk.CostumeOf(figure);
        _costume.Material = figure.qualifiers.Contains(FigureQualifier.Ghost) ? PieceArt.Ghost : Material.Default;
    }

    protected override void Draw() => _costume.Sprite = _picture;
}
