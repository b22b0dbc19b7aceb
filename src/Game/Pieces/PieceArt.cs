using System.Numerics;
using Engine;

namespace Game;

/// <summary>Surfaces and small pictures that all pieces share.</summary>
internal static class PieceArt
{
    private static readonly Color ShadowColor = Color.Hex("1B0E1C").WithAlpha(0.45f);

    // The frames that the first capture of a battle would otherwise have to read while it plays.
    private static readonly string[] SoonNeeded = ["UI/PieceMotionFx/DustAtlas", "UI/PieceMotionFx/CrushAtlas"];

    private static Sprite[]? _dust, _crush, _shadows;
    private static bool _prepared, _rehearsed;

    private const string Rose = "35122C 6E2A5C B8478A F08CB4 FFC8D8 FFF6F0";

    public static Material Ghost { get; } = Toned("Pieces/Ghost", "16303C 2A5A66 5AA0A0 A5DCCB EAFFF4 EAFFF4");
    public static Material Armored { get; } = Toned("Pieces/Armored", "171322 322E48 585B7B 8A90AB C3CCD8 F6FBF6");
    public static Material Yassify { get; } = Toned("Pieces/Yassify", Rose);

    /// <summary>For a king who was protected before: the gloss is the new body's, the mist and the plates are still his.</summary>
    public static Material RosyGhost { get; } = Toned("Pieces/Ghost", Rose);
    public static Material RosyArmour { get; } = Toned("Pieces/Armored", "171322 322E48 585B7B F08CB4 FFC8D8 FFF6F0");
    public static Material ShapeShifter { get; } = new("Pieces/ShapeShifter");
    public static Material Afflicted { get; } = Toned("Pieces/Afflicted", "0E1024 1C2346 33406E 5A6C9C 8FA5C8 D6E4F0");
    private static readonly Material
        WhiteIce = Toned("Pieces/Toned", "16204A 2A4E8A 4B8BC4 86C6E6 C8EEF4 FFFFFF"),
        BlackIce = Toned("Pieces/Toned", "060A1C 0E1A3C 182E5E 28508C 4B8BC4 A8DCF0"),
        CorruptedIce = Toned("Pieces/Toned", "0C1C28 1A4044 2C6C64 4FA088 94D4B4 E4FFF0");
    public static Material Venom { get; } = Toned("Pieces/Venom", "12200F 28461A 4C7A22 86B52E CBE55A FAFFC0");

    /// <summary>Through the ice one still sees whose piece it is.</summary>
    public static Material Ice(PlayerSide side) => side switch
    {
        PlayerSide.White => WhiteIce,
        PlayerSide.Corrupted => CorruptedIce,
        _ => BlackIce,
    };

    /// <summary>Only the foot has turned to mana.</summary>
    public static Material Mana { get; } = With(Toned("Pieces/Toned", "0B2233 124C60 1F858F 4FC9BC A5F2DB F4FFF8"), "_Reveal", 0.24f);

    /// <summary>What leaves a piece that loses heart.</summary>
    public static Material Spirit { get; } = Toned("Pieces/Toned", "5A6C9C 8FA5C8 BCCBEA D6E4F0 F0F6FA FFFFFF");

    public static Material Inscription { get; } = new("Pieces/Inscription");
    public static Material Knit { get; } = new("Pieces/Knit");
    public static Material Disguise { get; } = new("Pieces/Disguise");
    public static Material Brand { get; } = With(new Material("Pieces/Band"), "_Kind", 0);
    public static Material GoldBand { get; } = With(new Material("Pieces/Band"), "_Kind", 1);
    public static Material RoyalBand { get; } = With(new Material("Pieces/Band"), "_Kind", 2);
    public static Material Rim { get; } = new("Pieces/Rim");
    public static Material WarPaint { get; } = new("Pieces/WarPaint");
    public static Material IceShell { get; } = new("Pieces/Shell");

    public static Sprite IceCube { get; } = new(Resources.Texture("Pieces/Parts/IceCube")) { Border = new Vector4(10) };

    /// <summary>From an old picture (<c>_FromTex</c>, <c>_FromRect</c>, <c>_FromSize</c>) to the present one, up from the foot.</summary>
    public static Material Change { get; } = new("Pieces/Change") { Margin = 24 };

    public static Material Echo { get; } = new("Pieces/Echo");
    public static Material Chips { get; } = new("Pieces/Chips");

    public static Sprite[] Dust => _dust ??= Sprite.Sheet(Resources.Texture(SoonNeeded[0]), 64, 64, 28);

    public static Sprite[] Crush => _crush ??= Sprite.Sheet(Resources.Texture(SoonNeeded[1]), 64, 64, 36);

    /// <summary>Lies under the piece, 12 pixels below its cell's centre.</summary>
    public static Sprite Vortex => Resources.Sprite("Board/Vortex", new Vector2(0.5f, 0.5f + 12 / 22f));

    /// <summary>The shadow below something held so high; it grows smaller in three steps.</summary>
    public static Sprite Shadow(float lift)
    {
        _shadows ??= PaintShadows();
        return _shadows[lift < 0.08f ? 0 : lift < 0.3f ? 1 : 2];
    }

    public static void Prepare()
    {
        if (_prepared || !Graphics.Draws) return;
        _prepared = true;
        foreach (var path in SoonNeeded) Resources.Prepare(path).Forget();
    }

    /// <summary>
    /// Lets a piece die far outside the picture while the board is still covered, so that code and shader are ready for the first capture.
    /// </summary>
    public static void Rehearse(FigureRenderer piece)
    {
        if (_rehearsed || !Graphics.Draws || piece.figureSprite.Sprite == null) return;
        _rehearsed = true;
        var away = new Vector2(-500, 0);
        MeleeCrushVfx.Create(piece.figureSprite, piece.MotionOwner, 1).Node.Position2 = away;
        PieceMotionVfx.Dust(piece.MotionOwner, away, 1);
    }

    private static Material With(Material material, string input, float value)
    {
        material.Values.Set(input, value);
        return material;
    }

    private static Material Toned(string shader, string ramp)
    {
        var material = new Material(shader) { Margin = 4 };
        var tones = ramp.Split(' ');
        for (var i = 0; i < tones.Length; i++) material.Values.Set($"_Tone{i}", Color.Hex(tones[i]));
        return material;
    }

    private static Sprite[] PaintShadows()
    {
        const int width = 40, height = 12;
        var texture = new Texture(new Bitmap(width, height * 3), "piece shadows");
        (float X, float Y)[] sizes = [(15, 4.6f), (12, 3.7f), (9, 2.8f)];
        for (var i = 0; i < sizes.Length; i++)
        {
            for (var y = 0; y < height; y++)
            {
                for (var x = 0; x < width; x++)
                {
                    var (dx, dy) = ((x + 0.5f - width / 2) / sizes[i].X, (y + 0.5f - height / 2) / sizes[i].Y);
                    if (dx * dx + dy * dy <= 1) texture.Source![x, i * height + y] = (Color32)ShadowColor;
                }
            }
        }
        // Light falls from the upper left: the shadow lies 5 pixels right of the foot and 13 below the cell's centre.
        return [.. sizes.Select((_, i) => new Sprite(texture, 0, i * height, width, height) { Pivot = new Vector2(15f / width, 19f / height) })];
    }
}
