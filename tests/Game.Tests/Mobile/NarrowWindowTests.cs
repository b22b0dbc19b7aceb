using Engine;
using Game.Menu;
using Game.Mobile;
using Game.UI;
using Xunit;

namespace Game.Tests;

public sealed class NarrowWindowTests
{
    private static string Places(Node node) =>
        string.Join('\n', node.GetAllInChildren<Rect>(inactive: true).Select(rect => $"{rect.Name} {rect.Node.Active} {rect.AnchoredPosition} {rect.Size}"));

    [Fact]
    public void A_screen_takes_its_narrow_form_and_comes_back()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        new Node("Layout", Scenes.Persistent).Add<MobileSceneLayout>();
        var menu = battle.Game.menu!;
        menu.Show();
        battle.Host.Step();
        var wide = Places(menu.Node);

        Display.Resize(780, 1688);
        battle.Host.Step();
        Assert.Equal((2, 2f), (Graphics.PixelScale, Canvas.Of(menu.Node)!.PixelsPerUnit));
        Assert.All(menu.Node.GetAllInChildren<Button>(), button => Assert.Equal(48, button.Rect.Height));
        var narrow = Places(menu.Node);

        // Closed in one form and opened in the other, it follows as well.
        menu.Resume();
        Display.Resize(1280, 720);
        battle.Host.Step();
        menu.Show();
        battle.Host.Step();
        Assert.Equal(wide, Places(menu.Node));
        Display.Resize(780, 1688);
        battle.Host.Step();
        Assert.Equal(narrow, Places(menu.Node));
        Assert.Empty(battle.Errors);
    }

    /// <summary>In pixels of the window; between a phone and twice its size the board takes the room that there is.</summary>
    [Theory]
    [InlineData(390, 844, 336)]
    [InlineData(480, 800, 336)]
    [InlineData(540, 960, 504)]
    [InlineData(600, 1024, 538)]
    [InlineData(768, 1024, 600)]
    [InlineData(800, 1280, 672)]
    [InlineData(900, 1200, 672)]
    public void The_board_grows_with_an_upright_window(int width, int height, float board)
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        new Node("Layout", Scenes.Persistent).Add<MobileSceneLayout>();
        Display.Resize(width, height);
        battle.Host.Step();
        // The picture has an even number of art pixels.
        Assert.Equal(board, MobileViewport.BoardUnits * Sprite.ArtPixelsPerUnit * Graphics.PixelScale * width / Graphics.WindowSize.X, 2f);
    }

    [Fact]
    public void A_battle_turns_with_its_window_and_back()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3", "", Card.Of(CardType.Wall), Card.Of(CardType.Ghost));
        new Node("Layout", Scenes.Persistent).Add<MobileSceneLayout>();
        string Table()
        {
            battle.Host.StepUntil(() => false, limit: 1);
            return string.Join('\n', new[] { Camera.Main!.Node, battle.Game.inGameContainer! }.SelectMany(node => node.GetAllInChildren<Component>(inactive: true))
                .Select(component => component.Node).Distinct().Select(node => $"{node.Path} {node.Position2:0.00}"));
        }
        var wide = Table();

        Display.Resize(390, 844);
        Assert.NotEqual(wide, Table());
        var corner = battle.Game.boardRenderer.GetCellCenter(new BoardPosition(0, 0));
        var pixel = Camera.Main!.WorldToScreen(corner);
        Assert.Equal((27 + 8 + 20, 844 - (307 + 8 + 20)), ((int)MathF.Round(pixel.X), (int)MathF.Round(pixel.Y)));
        Display.Resize(1280, 720);
        Assert.Equal(wide, Table());
        Assert.Empty(battle.Errors);
    }

    [Fact]
    public void The_ways_to_play_stand_under_the_logo_when_they_are_asked_for()
    {
        using var visitor = new Visitor();
        Scenes.Load(MainMenuScene.Name);
        visitor.WaitForScene(MainMenuScene.Name);
        Display.Resize(390, 844);
        visitor.Host.Step();
        var menu = Scenes.Find<MainMenu>()!;
        menu.ShowModes();
        visitor.Host.Step();
        var buttons = menu.Node.Find("Modes")!.GetAllInChildren<Button>();
        Assert.NotEmpty(buttons);
        Assert.All(buttons, button => Assert.Equal(195, button.Rect.ToScreen(button.Rect.Area.Center).X, 1f));
        Assert.Empty(visitor.Errors);
    }

    [Fact]
    public void A_scene_behind_a_page_follows_the_windows_shape_and_whoever_speaks()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        new Node("Layout", Scenes.Persistent).Add<MobileSceneLayout>();
        var hall = Wallpaper.Lay(Widgets.AddCanvas("Page", 10).Node, "Hall", HostsHall.Picture(Character.General));
        float WidthIn(int width, int height)
        {
            Display.Resize(width, height);
            battle.Host.Step();
            return hall.Node.Rect!.Width;
        }

        Assert.Equal((1920, 1024), (WidthIn(1280, 720), WidthIn(390, 844)));
        hall.Picture = HostsHall.Picture(Character.Knight);
        Assert.Equal((1024, 1920), (WidthIn(390, 844), WidthIn(1280, 720)));
        Assert.Empty(battle.Errors);
    }

    /// <summary>A film's card lies there, also when the stairs are offered.</summary>
    [Fact]
    public void A_verdict_leaves_room_below_its_buttons()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        new Node("Layout", Scenes.Persistent).Add<MobileSceneLayout>();
        Display.Resize(390, 844);
        var profile = battle.Game.GetCurrentProfileState();
        (profile.currentRoundId, profile.maxAchievedRoundId) = (Rounds.GENERAL, Rounds.finalRound);
        battle.Game.victoryOverlay!.Active = true;
        battle.Host.Step();
        var buttons = battle.Game.victoryOverlay.GetAllInChildren<Button>();
        Assert.Equal(3, buttons.Count(button => button.Node.Active));
        Assert.All(buttons, button => Assert.InRange(844 - button.Rect.ToScreen(button.Rect.Area.Min).Y, 112, 844));
        Assert.Empty(battle.Errors);
    }
}
