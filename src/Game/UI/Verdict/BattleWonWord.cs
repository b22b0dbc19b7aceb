using System.Globalization;
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>A run asks nothing after a victory: the verdict's word, and what the battle paid, stand on the won board for a good second before the shops.</summary>
public static class BattleWonWord
{
    private const float LastBlowSeconds = 0.4f, Seconds = 1.8f, FadeSeconds = 0.3f, RewardHeight = 32;

    private static Vector2 PlateSize => MobileViewport.IsNarrow ? new(304, 68) : new(520, 108);

    /// <param name="game">Whose board it is.</param>
    /// <param name="reward">Mana beyond what the captures have brought.</param>
    /// <returns>When the run may go on; the word goes while the smoke rises.</returns>
    public static async Task Show(GameController game, int reward)
    {
        // An explanation that nobody has read yet comes back in the next battle.
        game.tutorialController?.Clear();
        // What the last capture brought is still rising.
        await Wait.Seconds(LastBlowSeconds, game.Lifetime, Clocks.Unscaled);
        var canvas = Widgets.AddCanvas("Battle won", 125, game.Node);
        var group = canvas.Node.Add(new Group { TakesHits = false });
        var below = reward > 0 ? RewardHeight : 0;
        var plate = canvas.Node.AddPanel("Plate").Rect;
        void PlaceOnBoard()
        {
            var board = Camera.Main is { } camera ? canvas.Node.Rect!.FromScreen(camera.WorldToScreen(Vector2.Zero)) : Vector2.Zero;
            plate.Pin(Alignment.Center, board, PlateSize + new Vector2(0, below));
        }
        PlaceOnBoard();
        canvas.Node.Add(new PhoneForm(_ => PlaceOnBoard()) { LaysOutWide = PlaceOnBoard });
        plate.Node.AddRect("Outcome word").Fill(new Edges(0, 8, 0, 8 + below)).Node.Add(new ResultPresentation { Won = true });
        if (reward > 0)
        {
            var paid = plate.Node.AddLabel("Reward", "", 20);
            paid.Sprites = [MobileShopArt.mana];
            paid.Text = string.Create(CultureInfo.InvariantCulture, $"+{reward} <sprite=0>");
            paid.Rect.Pin(Alignment.Bottom, new Vector2(0, 16), new Vector2(200, 24));
        }
        Tween.Run(FadeSeconds, t => group.Opacity = 1 - t, owner: canvas.Node).On(Clocks.Unscaled).After(Seconds).Then(canvas.Node.Destroy);
        await Wait.Seconds(Seconds, game.Lifetime, Clocks.Unscaled);
    }
}
