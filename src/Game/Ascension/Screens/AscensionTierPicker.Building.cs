using System.Numerics;
using Engine;

namespace Game.Ascension;

public sealed partial class AscensionTierPicker
{
    private const float ColumnLeft = 750, ColumnWidth = 370, RailTop = 215, RailWidth = 336;
    private const float FadeSeconds = 0.35f;

    /// <summary>Who stands on the steps, on either side; a pair more with every second rank.</summary>
    private static readonly (FigureType Piece, float X, float Y)[] Court = [(FigureType.Pawn, 130, 96), (FigureType.Knight, 186, 74), (FigureType.Bishop, 236, 50)];

    private readonly List<Image> _court = [];
    private readonly Button[] _seals = new Button[6];
    private readonly Image[] _icons = new Image[6];
    private Label _title = null!, _rank = null!, _best = null!, _metrics = null!, _creed = null!;
    private AscensionEntranceArt _art = null!;
    private Image _crest = null!, _queen = null!;
    private Button _primary = null!, _secondary = null!;
    private Group _reveal = null!;
    private Node _page = null!;
    private float _breath;

    protected override void OnCreated()
    {
        _reveal = Node.Add(new Group { Opacity = 0 });
        _page = Node.AddRect("Royal ascent").Pin(Alignment.Center, size: new Vector2(1280, 720)).Node;
        _title = Add("Ascension", "ascension_mode_title", 44, 51, 38, 627, 52, Metal(Tier.Baron), heading: true);
        _title.CharacterSpacing = 4;
        Add("Road", "ascension_subtitle", 14, 51, 90, 627, 22, Color.Hex(Quiet)).CharacterSpacing = 3;
        BuildDais();
        BuildRail();

        _rank = Add("Rank", "", 32, ColumnLeft, RailTop + 65, ColumnWidth, 39, Metal(Tier.Baron), heading: true);
        _best = Add("Best", "", 14, ColumnLeft, RailTop + 106, ColumnWidth, 22, Color.Hex(Quiet));
        _metrics = Add("Terms", "", 20, ColumnLeft, RailTop + 136, ColumnWidth, 28, Color.Hex("D2C6B2"));
        _primary = AddControl("Begin ascent", Launch, CourtButtonRole.Primary, ColumnLeft, RailTop + 177, ColumnWidth, 54);
        _primary.IsFinal = true;
        _secondary = AddOption("Other run", TakeSecond, ColumnLeft, RailTop + 239, ColumnWidth, 44);
        _creed = Add("Creed", "ascension_creed", 14, ColumnLeft, RailTop + 291, ColumnWidth, 20, Color.Hex(Quiet));
        _creed.CharacterSpacing = 2;
        AddOption("Back", () => Choose(Leave).Forget(), 12, 32, 100, 44, "cta_back");
        AddOption("How to play", () => ShowRules().Forget(), 1118, 32, 150, 44, "hotseat_rules_how");
        SelectedTier = _run?.tier ?? (Tier)Math.Clamp(_progress.highestUnlocked, 0, 5);
        Localization.Follow(this, () => Select(SelectedTier));
        Node.Add(new MenuPage { First = _primary, Left = () => Choose(Leave).Forget() });
    }

    private void BuildDais()
    {
        var dais = _page.AddRect("Royal dais").Top(18, 118, 692, 594).Node;
        _art = dais.AddRect("Throne hall").Add(new AscensionEntranceArt());
        _crest = dais.AddImage("Royal crown", AscensionArt.Load("Crowns/GreatBaron"));
        _crest.Rect.Pin(Alignment.Top, new Vector2(0, -44), _crest.NativeSize);
        _queen = dais.AddImage("The queen", AscensionArt.Load("Queen"));
        _queen.Rect.Pin(Alignment.Bottom, new Vector2(0, 112), _queen.NativeSize);
        _crest.TakesHits = _queen.TakesHits = false;
        foreach (var (piece, x, y) in Court)
        {
            foreach (var side in (float[])[-1, 1])
            {
                var guest = dais.AddImage(piece.ToString(), Assets.Figure(piece, PlayerSide.White));
                guest.Rect.Pin(Alignment.Bottom, new Vector2(side * x, y), guest.NativeSize);
                // Everybody looks at the queen.
                guest.Node.LocalScale = new Vector2(side, 1);
                guest.TakesHits = false;
                _court.Add(guest);
            }
        }
    }

    private void BuildRail()
    {
        for (var i = 0; i < _seals.Length; i++)
        {
            var tier = (Tier)i;
            var left = ColumnLeft + (ColumnWidth - RailWidth) / 2 + 2 * MathF.Round((RailWidth - 44) * i / 5 / 2);
            var seal = _seals[i] = AddControl($"Rank {tier}", () => Select(tier), CourtButtonRole.Quiet, left, RailTop, 44, 58);
            _icons[i] = seal.Node.AddImage("Royal crown", AscensionArt.Load($"Crowns/{tier}"));
            _icons[i].Rect.Pin(Alignment.Top, new Vector2(0, -4), _icons[i].NativeSize);
            _icons[i].TakesHits = false;
            var numeral = seal.Node.AddLabel("Numeral", "", 14);
            numeral.Rect.Pin(Alignment.Bottom, new Vector2(0, 4), new Vector2(44, 18));
            (numeral.Text, numeral.Color) = (Ranks[i].Numeral, Ranks[i].Metal);
            if (IsLocked(tier)) CourtIcon.AddLock(seal.Node).Pin(Alignment.BottomRight, new Vector2(-2, 4), CourtIcon.LockSize);
        }
    }

    private Label Add(string name, string key, float size, float x, float y, float width, float height, Color color, bool heading = false)
    {
        var label = _page.AddLabel(name, "", size, heading);
        label.Rect.Top(x, y, width, height);
        (label.Color, label.Wraps, label.MinimumSize) = (color, false, 0.75f * size);
        if (key.Length > 0) label.Says(() => Localization.ToUpper(Localization.GetString(key)));
        return label;
    }

    private Button AddControl(string name, Action clicked, CourtButtonRole role, float x, float y, float width, float height, string key = "")
    {
        var button = _page.AddButton(name, key, clicked, role);
        button.Rect.Top(x, y, width, height);
        return button;
    }

    /// <summary>What leads away from the ranks is only written.</summary>
    private Button AddOption(string name, Action clicked, float x, float y, float width, float height, string key = "")
    {
        var button = AddControl(name, clicked, CourtButtonRole.Quiet, x, y, width, height, key);
        button.Node.Add<AscensionDisplayTarget>().Configure(button.Node.GetInChildren<Label>(inactive: true)!);
        return button;
    }

    protected override void OnUpdate()
    {
        if (_reveal.Opacity < 1) _reveal.Opacity = MathF.Min(1, _reveal.Opacity + Clocks.Unscaled.Step / FadeSeconds);
        // She breathes by whole pixels.
        var breath = Image.UnitsPerTexel * MathF.Round(1.5f + 1.5f * MathF.Sin(0.9f * (float)Clocks.Unscaled.Seconds));
        if (breath == _breath) return;
        _breath = breath;
        _queen.Rect.Size = _queen.NativeSize + new Vector2(0, breath);
    }
}
