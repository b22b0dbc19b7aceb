using System.Numerics;
using Engine;
using Game.Mobile;
using Game.UI.Credits;

namespace Game;

/// <summary>Who made this, who played in it, and thanks.</summary>
public static partial class CreditsScene
{
    public const string Name = "Credits";

    private const int PortraitsInARow = 5;

    public static void Build()
    {
        HallBackground.Build();
        Soundtrack.menu.Make();
        var overlay = Curtain.Create();
        var canvas = Widgets.AddCanvas("Slides", 0).Node;
        List<Node> slides = [];
        Node AddSlide(string name, float seconds)
        {
            var slide = canvas.AddRect(name).Node;
            slide.AddImage("Shade", color: CourtTheme.Ink.WithAlpha(0.82f));
            slide.Add(new SimpleSlide { overlay = overlay, durationSeconds = seconds });
            slides.Add(slide);
            return slide;
        }

        var title = AddSlide("Title", 2.5f);
        var logo = title.AddImage("Logo", Resources.Sprite("Scenes/Menu/Logo"));
        logo.Rect.Pin(Alignment.Center, new Vector2(0, 100), logo.NativeSize);
        AddLine(title, "Game by", "credits_game_by", 20, -50, CourtTheme.Aside);
        AddLine(title, "Maker", "", 40, -96, CourtTheme.Paper, heading: true).Text = "ORRINVALE";

        foreach (var cast in Enum.GetValues<Character>().Chunk(PortraitsInARow)) AddCast(AddSlide("The court", 3.5f), cast);
        AddLine(AddSlide("Thanks", 2.5f), "Thanks", "credits_thanks", 40, 0, CourtTheme.Paper, heading: true);
        new Node("Credits").Add(new Credits { slides = slides });
        canvas.Add(new PhoneForm(viewport => slides.ForEach(slide => Narrow(slide, viewport.Safe.Width))));
    }

    /// <summary>Pictures at half their size, upright three in a row.</summary>
    private static void Narrow(Node slide, float width)
    {
        const float step = 122, nameWidth = 108;
        var inARow = Math.Clamp((int)(width / step), 3, PortraitsInARow);
        var portraits = slide.Children.Where(child => child.Name == "Portrait").ToList();
        var names = slide.Children.Where(child => child.Name == "Name").ToList();
        var top = (portraits.Count - 1) / inARow * 90;
        for (var i = 0; i < portraits.Count; i++)
        {
            var inThisRow = Math.Min(inARow, portraits.Count - i / inARow * inARow);
            var place = new Vector2((i % inARow - (inThisRow - 1) / 2f) * step, top - i / inARow * 180);
            var portrait = portraits[i].Get<Image>()!;
            portrait.Rect.Pin(Alignment.Center, place, portrait.NativeSize / Image.UnitsPerTexel);
            names[i].Rect!.Pin(Alignment.Center, place - new Vector2(0, 92), new Vector2(nameWidth, 56));
            names[i].Get<Label>()!.Wraps = true;
        }
        if (slide.Find("Logo")?.Get<Image>() is { } logo) logo.Rect.Size = logo.NativeSize / Image.UnitsPerTexel;
        // Most slides still wait for their turn.
        foreach (var line in slide.GetAllInChildren<Label>(inactive: true).Except(names.ConvertAll(name => name.Get<Label>()!))) (line.Rect.Width, line.MinimumSize) = (width - 32, 14);
    }

    private static void AddCast(Node slide, Character[] cast)
    {
        for (var i = 0; i < cast.Length; i++)
        {
            var x = (i - (cast.Length - 1) / 2f) * 244;
            // On stage she wears whose face she likes; here it is her own.
            var face = cast[i] == Character.MimicQueen ? "Portraits/mimicQueen/original" : Characters.Avatar(cast[i]);
            var portrait = slide.AddImage("Portrait", Resources.Sprite($"{face}/default"));
            portrait.Rect.Pin(Alignment.Center, new Vector2(x, 30), portrait.NativeSize);
            var name = slide.AddLabel("Name", Characters.NameKey(cast[i]), 20);
            name.Rect.Pin(Alignment.Center, new Vector2(x, -112), new Vector2(236, 28));
            (name.Color, name.Wraps, name.MinimumSize) = (CourtTheme.Brass, false, 14);
        }
    }

    private static Label AddLine(Node slide, string name, string key, float size, float y, Color color, bool heading = false)
    {
        var label = slide.AddLabel(name, key, size, heading);
        label.Rect.Pin(Alignment.Center, new Vector2(0, y), new Vector2(1100, size + 12));
        label.Color = color;
        return label;
    }
}
