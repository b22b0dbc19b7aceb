using Engine;
using Game.Menu;
using Game.UI;
using Xunit;

namespace Game.Tests;

public sealed class RoomForTextsTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("velmora-room").FullName;

    public static TheoryData<string> Codes => [.. Languages.Codes];

    [Theory]
    [MemberData(nameof(Codes))]
    public void No_text_of_the_menus_leaves_its_place(string code)
    {
        Log.ToConsole = false;
        using var host = new Host(new HostOptions { Data = _data });
        GameScenes.Register();
        Localization.LoadLanguage(code);
        List<string> cut = [];
        void Look(string page)
        {
            host.Step();
            host.Step();
            cut.AddRange(Cut(page));
        }

        foreach (var scene in new[] { LanguageSelectionManager.SceneName, PrivacyScene.Name, MainMenuScene.Name })
        {
            Scenes.Load(scene);
            Look(scene);
        }
        var menu = Scenes.Find<MainMenu>()!;
        foreach (var open in (Action[])[menu.ShowModes, menu.ShowSaveSlots, menu.ShowDifficulty, () => SettingsUIManager.Open()])
        {
            open();
            Look(open.Method.Name);
        }
        Assert.Empty(cut);
    }

    [Fact]
    public void No_text_over_a_battle_leaves_its_place()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        var (menu, victory, defeat) = (battle.Game.menu!.Node, battle.Game.victoryOverlay!, battle.Game.gameOverOverlay!);
        List<string> cut = [];
        foreach (var code in Languages.Codes)
        {
            Localization.LoadLanguage(code);
            foreach (var screen in (Node[])[menu, victory, defeat])
            {
                screen.Active = true;
                battle.Host.Step();
                battle.Host.Step();
                cut.AddRange(Cut($"{code} {screen.Name}"));
                screen.Active = false;
            }
        }
        Assert.Empty(cut);
    }

    [Theory]
    [MemberData(nameof(Codes))]
    public void No_name_of_a_card_is_torn_in_its_explanation_or_touches_its_price(string code)
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        Localization.LoadLanguage(code);
        List<string> torn = [], touching = [];
        foreach (var type in Enum.GetValues<CardType>())
        {
            var tooltip = Tooltip.Create(null, new TooltipText(Card.Of(type)));
            var title = tooltip.Node.GetAllInChildren<Label>().First(label => label.Node.Name == "Title");
            var lines = title.Block.Letters.GroupBy(letter => letter.Line, letter => letter.Character).Select(line => string.Concat(line).Trim());
            if (!string.Join(' ', lines).Replace("- ", "-").Equals(title.Text, StringComparison.Ordinal)) torn.Add(title.Text);
            var price = title.Node.Parent!.Find("Action point")?.Rect;
            if (price != null && price.Area.X + price.Node.LocalPosition.X < title.Block.Letters.Max(letter => letter.Area.Max.X) + title.Node.LocalPosition.X + 10) touching.Add(title.Text);
            tooltip.Node.Destroy();
        }
        Assert.Empty(torn);
        Assert.Empty(touching);
    }

    private static IEnumerable<string> Cut(string page) =>
        Scenes.FindAll<Label>().Where(label => label.Enabled && IsCut(label)).Select(label => $"{page}: {label.Text}");

    private static bool IsCut(Label label)
    {
        var (place, letters) = (label.Rect.Area, label.Block.Letters);
        for (var i = 0; i < letters.Count; i++)
        {
            var letter = letters[i].Area;
            if (letter.X < place.X - 1 || letter.Max.X > place.Max.X + 1 || letter.Y < place.Y - 4 || letter.Max.Y > place.Max.Y + 4) return true;
        }
        return false;
    }

    public void Dispose()
    {
        Log.ToConsole = true;
        Directory.Delete(_data, recursive: true);
    }
}
