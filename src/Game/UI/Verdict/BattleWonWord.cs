using System.Globalization;
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>A run goes straight on to its shops: the verdict's word, and what the battle paid, stand above the goods for a moment. Nobody waits for them.</summary>
public static class BattleWonWord
{
    private const float Seconds = 2.8f, FadeSeconds = 0.3f, WordWidth = 560;

    /// <param name="reward">Mana beyond what the captures have brought.</param>
    public static void Show(int reward)
    {
        var canvas = Widgets.AddCanvas("Battle won", 125).Node;
        var group = canvas.Add(new Group { TakesHits = false });
        var word = canvas.AddRect("Outcome word").Pin(Alignment.Top, new Vector2(0, -104), new Vector2(WordWidth, 84));
        // In a narrow window the goods reach up to the head of the shop, but leave the cloth below them free.
        word.Node.Add(new PhoneForm(viewport =>
            word.Pin(Alignment.Bottom, new Vector2(0, viewport.Safe.Y + 94), new Vector2(MathF.Min(WordWidth, viewport.Safe.Width - 24), 52))));
        word.Node.Add(new ResultPresentation { Won = true });
        if (reward > 0)
        {
            var paid = canvas.AddLabel("Reward", "", 20);
            paid.Sprites = [MobileShopArt.mana];
            paid.Text = string.Create(CultureInfo.InvariantCulture, $"+{reward} <sprite=0>");
            paid.Rect.Pin(Alignment.Top, new Vector2(0, -190), new Vector2(200, 24));
            paid.Node.Add(new PhoneForm(viewport => paid.Rect.Pin(Alignment.Top, new Vector2(0, -98), new Vector2(200, 24))));
        }
        Tween.Run(FadeSeconds, t => group.Opacity = 1 - t, owner: canvas).On(Clocks.Unscaled).After(Seconds).Then(canvas.Destroy);
    }
}
