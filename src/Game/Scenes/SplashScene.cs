/*
 * Build lays out the banner under a black cover and hands that cover to SplashScreen. Once
 * started, Play fades the cover out, holds the picture and fades it in again, about 2.7 seconds in
 * all on the unscaled clock. OnUpdate listens for input meanwhile. Both ways end in Finish, which
 * changes the scene once, to the one that Next picks.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The maker's banner, for a moment. Any cancel skips it.</summary>
public sealed class SplashScreen : Component
{
    public const string SceneName = "Splash";

    public SpriteDrawing? overlay;

    private bool _finished;

    public static void Build()
    {
        new Node("Main Camera").Add(new Camera());
        void Lay(string picture, float y, int order) => new Node(picture) { LocalPosition = new Vector3(0, y / Sprite.ArtPixelsPerUnit, 0) }
            .Add(new SpriteDrawing { Sprite = Resources.Sprite("Scenes/Splash/" + picture), Order = order });
        Backdrop.Lay("Scenes/Splash/Wall", 0);
        Lay("Stripe", 0, 1);
        Lay("Pot", 39, 2);
        var name = new Node("Maker") { LocalPosition = new Vector3(0, -62 / Sprite.ArtPixelsPerUnit, 0) }.Add(new WorldText
        {
            Text = "ORRINVALE",
            Order = 3,
            Color = CourtTheme.Paper,
            Size = new Vector2(5, 1),
        });
        (name.Font, name.CharacterSpacing) = (Font.Heading, 2);
        // The cover starts opaque, so the first fade, to 0, is what reveals the banner.
        var cover = new Node("Overlay") { LocalScale = new Vector2(2000) }.Add(new SpriteDrawing
        {
            Sprite = new Sprite(Texture.White),
            Color = Color.Black,
            SortingLayer = SortingLayer.BoardOverlay,
        });
        new Node("Splash Screen").Add(new SplashScreen { overlay = cover });
    }

    protected override void OnStarted() => Play().Forget();

    private async Task Play()
    {
        if (overlay == null)
        {
            Finish();
            return;
        }
        try
        {
            await Wait.Seconds(0.1, Lifetime, Clocks.Unscaled);
            await Wait.For(Fade(0, 0.6f), Lifetime);
            await Wait.Seconds(1.5, Lifetime, Clocks.Unscaled);
            await Wait.For(Fade(1, 0.4f), Lifetime);
            await Wait.Seconds(0.1, Lifetime, Clocks.Unscaled);
        }
        finally
        {
            // This also runs when a wait is broken off by an exception. If the component is gone
            // by then, no change of scene may be started on its behalf.
            if (this.Exists()) Finish();
        }
    }

    private Tween Fade(float to, float seconds)
    {
        // The fade starts from the alpha of the moment, so it has no jump at its beginning.
        var from = overlay!.Color.A;
        return Tween.Value(from, to, seconds, alpha => overlay.Color = overlay.Color.WithAlpha(alpha), owner: overlay.Node).On(Clocks.Unscaled);
    }

    protected override void OnUpdate()
    {
        if (Inputs.Cancel() || Inputs.Confirm() || Input.TakeAny()) Finish();
    }

    private void Finish()
    {
        // After a skip Play may still reach its end and call this again; the flag makes that
        // second call do nothing.
        if (_finished) return;
        _finished = true;
        SceneChange.To(Next);
    }

    /// <summary>
    /// The language comes first, and only off mobile; then consent decides between menu and
    /// question. A phone without a language choice therefore goes straight to the consent test.
    /// </summary>
    private static string Next =>
        !LanguageChoice.IsMade && !Mobile.MobilePlatform.Active ? LanguageSelectionManager.SceneName : ConsentManager.HasGivenConsent() ? MainMenuScene.Name : PrivacyScene.Name;
}
