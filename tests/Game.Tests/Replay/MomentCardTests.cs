using System.Numerics;
using Engine;
using Game.Mobile;
using Game.Replay;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>The card on a victory's page that offers its film, and the picture on it.</summary>
public sealed class MomentCardTests
{
    /// <summary>Also with the stairs offered, and in the language with the longest words.</summary>
    [Theory]
    [InlineData(360, 640)]
    [InlineData(375, 667)]
    [InlineData(390, 844)]
    [InlineData(768, 1024)]
    [InlineData(1024, 1366)]
    [InlineData(844, 390)]
    public void The_card_lies_whole_on_the_page_and_hides_neither_word_nor_button(int width, int height)
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        new Node("Layout", Scenes.Persistent).Add<MobileSceneLayout>();
        MobilePlatform.Preview = true;
        Display.Resize(width, height);
        var page = battle.Game.victoryOverlay!;
        var card = page.AddRect("Moment Card").Node.Add<MomentCard>();
        foreach (var (language, reached) in new[] { ("en", Rounds.GENERAL), ("de", Rounds.GENERAL), ("en", Rounds.finalRound), ("ru", Rounds.finalRound) })
        {
            Localization.LoadLanguage(language);
            var profile = battle.Game.GetCurrentProfileState();
            (profile.currentRoundId, profile.maxAchievedRoundId) = (Rounds.GENERAL, reached);
            page.Active = true;
            card.Show(battle.Game, new VictoryMoment());
            battle.Host.StepUntil(() => false, limit: 2);

            var place = Cover(card.Button.Rect, card.Button.Rect.Area);
            Assert.Equal(place, place.Intersect(new Area(0, 0, Graphics.WindowSize.X, Graphics.WindowSize.Y)));
            Assert.True(place.Height > 90 * MobileViewport.Current.PixelsPerPoint, $"The card is only {place.Height} high.");
            var word = page.GetInChildren<ResultPresentation>()!;
            Assert.False(place.Overlaps(Cover(word.Node.Rect!, word.Letters)), $"{language}: the card lies on the word.");
            Assert.All(page.GetAllInChildren<Button>().Where(button => button != card.Button), button => Assert.False(place.Overlaps(Cover(button.Rect, button.Rect.Area)), button.Name));
            page.Active = false;
        }
        Assert.Empty(battle.Errors);

        static Area Cover(Rect rect, Area area)
        {
            Vector2[] corners = [area.Min, area.Max, new(area.X, area.Max.Y), new(area.Max.X, area.Y)];
            var pixels = Array.ConvertAll(corners, rect.ToScreen);
            return Area.Between(pixels.Aggregate(Vector2.Min), pixels.Aggregate(Vector2.Max));
        }
    }

    /// <summary>A blocked pawn on h3 loses its battle without being taken; one on a7 fights on.</summary>
    [Theory]
    [InlineData("8/3p4/8/8/8/7p/7P/3RK3", true)]
    [InlineData("8/p2p4/8/8/8/7p/7P/3RK3", false)]
    public void The_last_capture_is_the_picture_also_when_enemies_still_stand(string board, bool won)
    {
        GameController.RecordsBattles = true;
        using var battle = new Battle(board);
        var (game, state) = (battle.Game, battle.State);
        Assert.True(battle.Host.StepUntil(() => !Interactions.uxLocked, 10));
        battle.Run(game.MakePlayerTurn(game.FindMatchingMoveSet(state.At("d1"), BoardPosition.FromFen("d7"))!));
        battle.Host.StepUntil(() => battle.Result != null, 4);
        battle.Host.Step();
        Assert.Equal((won, won), (battle.Result != null, game.VictoryPoster != null));
        if (won) Assert.Equal(VerdictReason.EnemyCannotMove, game.VerdictReason);
    }
}
