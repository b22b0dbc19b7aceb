/*
 * Lets a battle play itself with recording on until its film can be opened. Build sets the static
 * options, builds the game and adds an AutoPlayer beside this component. Watch then waits for each
 * game-over overlay and either opens the MomentCard or clicks Continue and waits for the next one.
 */
using Engine;
using Game;
using Game.Replay;
using Game.UI;

namespace Workbench;

/// <summary>A battle against the General that wins itself, and the film that follows, recorded as a player's is.</summary>
internal sealed class FilmScene : Component
{
    [TestScene("film")]
    private static void Build()
    {
        GameController.RecordsBattles = true;
        (BattleSetup.Default with { Round = Rounds.GENERAL, Army = "PPPPPPPPNNBBRRQQ", Hand = "Sniper,ICBM,Ghost" }).Install();
        GameController.EnemyOverride = (_, _) => new FallbackAi();
        GameScene.Build();
        new Node("Auto Player").Add<AutoPlayer>();
        new Node("Film").Add<FilmScene>();
    }

    protected override void OnStarted() => Watch().Forget();

    private async Task Watch()
    {
        while (true)
        {
            await Wait.Until(() => Scenes.Find<GameOverOverlay>() != null, Lifetime);
            await Wait.Seconds(3, Lifetime);
            if (Scenes.Find<MomentCard>() is { } card)
            {
                card.Open();
                return;
            }
            // No card this time, so the run goes on. The second's wait below gives the overlay
            // time to leave before the loop looks for one again.
            Scenes.Find<GameOverOverlay>()!.Node.Find("Continue")!.Get<Button>()!.Click();
            await Wait.Seconds(1, Lifetime);
        }
    }
}
