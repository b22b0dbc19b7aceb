using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>A card in full: its picture, which grows out of the small one that was clicked, and beside it what it does.</summary>
public partial class HotseatCardDetail : HotseatPage<bool>, IOverTable
{
    protected const float TextLeft = 170, TextWidth = 340, PageWidth = TextLeft + TextWidth;

    private const float Grow = 0.26f, Shrink = 0.16f, WordsAfter = 0.6f * Grow, Tilt = 6;

    private readonly List<Group> _words = [];
    private Rect _picture = null!;

    /// <summary>Where it was clicked on, in pixels of the screen: a point on the small card's middle, and one on its upper edge.</summary>
    private (Vector2 Middle, Vector2 Edge)? _from;
    private float _closing = -1;

    /// <summary>The player whom the text calls "you", where that is not whoever reads it.</summary>
    private int? _owner;

    protected Card Card { get; private set; } = null!;

    /// <summary>Below the card's words, with a line for what keeps somebody from buying it.</summary>
    protected float ButtonTop { get; private set; }

    protected override Color Backdrop => new(0.04f, 0.05f, 0.07f, 0.82f);

    /// <param name="from">The small card.</param>
    public static Task Show(Card card, Rect from, int? owner) => Show(new HotseatCardDetail { _owner = owner }, card, "Piece card", from);

    /// <summary>One at a time; false when another one is open.</summary>
    protected static async Task<bool> Show(HotseatCardDetail page, Card card, string name, Rect? from)
    {
        if (Scenes.Find<HotseatCardDetail>() != null) return false;
        page.Card = card;
        if (from != null) page._from = (from.ToScreen(from.Area.Center), from.ToScreen(from.Area.Center + new Vector2(0, from.Height / 2)));
        return await Ask(page, name, 34);
    }

    protected override void Build()
    {
        // The place is the layout's; the card moves inside.
        _picture = CardPicture.Create(Sheet.AddRect("Place").Top(0, 0, 146, 192).Node, Card).Pin(Alignment.Center, size: new Vector2(146, 192));
        var name = Sheet.AddLabel("Name", "", 24, heading: true, Alignment.Left);
        name.Rect.Top(TextLeft, 0, TextWidth, 32);
        name.Says(() => Card.name);
        var text = Sheet.AddLabel("Description", "", 20, alignment: Alignment.TopLeft);
        text.Says(() => Whose + CardTexts.Description(Card, withCost: true), withSigns: true);
        ButtonTop = MathF.Max(290, Write(Sheet, "Description", TextLeft, 36, TextWidth)) + 44;
        Open(ButtonTop + 48, PageWidth);
        AddButtons();
        foreach (var part in Sheet.Children)
        {
            if (part != _picture.Node.Parent) _words.Add(part.GetOrAdd<Group>());
        }
    }

    private string Whose => _owner is not { } owner ? ""
        : $"<color=#C8A86B>{string.Format(Localization.GetString("hotseat_piece_card"), HotseatMatch.PlayerName(owner))}</color>\n";

    protected virtual void AddButtons()
    {
        var back = AddBack(0, PageWidth);
        Node.Add(new MenuPage { First = back, Left = Close });
    }

    /// <summary>The card goes back to where it came from.</summary>
    protected void Close()
    {
        if (_closing < 0) _closing = 0;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // The next player did not ask for it.
        if (GameController.instance.OrNull() is { BoardTurning: true }) Close();
        if (_closing >= 0 && (_closing += HotseatMatch.FrameTime) >= Shrink) Answer(false);
    }

    protected override void Appear()
    {
        var closes = _closing >= 0;
        var grown = closes ? 1 - Ease.OutCubic(MathF.Min(1, _closing / Shrink)) : Ease.OutCubic(MathF.Min(1, Age / Grow));
        Cover.Color = Backdrop.WithAlpha(Backdrop.A * grown);
        foreach (var group in _words) group.Opacity = closes ? grown : Math.Clamp((Age - WordsAfter) / 0.2f, 0, 1);
        var place = _picture.Node.Parent!.Rect!;
        var (start, size) = (Vector2.Zero, 0.3f);
        if (_from is { } from)
        {
            var middle = place.FromScreen(from.Middle);
            (start, size) = (middle - place.Area.Center, Vector2.Distance(middle, place.FromScreen(from.Edge)) / (place.Height / 2));
        }
        _picture.AnchoredPosition = start * (1 - grown);
        _picture.Node.LocalScale = new Vector2(size + (1 - size) * grown);
        _picture.Node.LocalRotation = Tilt * (1 - grown);
    }

    void IOverTable.Leave() => Answer(false);

    protected Button AddBack(float x, float width)
    {
        var back = Sheet.AddButton("Back", "cta_back", Close, CourtButtonRole.Quiet);
        back.Rect.Top(x, ButtonTop, width, 48);
        return back;
    }
}
