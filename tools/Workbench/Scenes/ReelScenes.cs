/*
 * Plays the stages of a victory's film in a loop over a live battle, with one made-up victory as
 * the subject. Show installs the default battle and builds the game scene first, because Showing
 * makes its rig from GameController.instance as soon as it starts. Showing puts the rig's output
 * texture on a canvas of its own, and Play then poses the rig by hand, stage after stage, with a
 * wait after each.
 */
using System.Numerics;
using Engine;
using Game;
using Game.Replay;
using Game.Story;
using Game.UI;

namespace Workbench;

/// <summary>The parts of a victory's film, one after the other, over a running battle.</summary>
internal static class ReelScenes
{
    /// <summary>
    /// The initialiser looks up a sprite and a localised name, so resources and language must be
    /// ready when it runs, and the name stays in the language of that time. The instance is shared
    /// with the victory-film scene.
    /// </summary>
    internal static readonly VictoryMoment Moment = new()
    {
        roundId = "General", HasStory = true, openingTurn = 1, openingEnemies = 12, enemiesBefore = 2, captured = 1, capturedInRound = 12, turns = 23, lost = 4,
        kingTaken = true, card = CardType.Sniper, finisherSprite = CardTypes.CardSprite(CardType.Sniper), opponent = Character.General,
        opponentName = Localization.GetString(Characters.NameKey(Character.General)), line = "I had a plan for everything. You were a person.",
        face = Resources.Sprite("Portraits/commander/shocked"), focus = new Vector2(4, 5),
        story = [new StoryBeat { turn = 7, card = CardType.ICBM, cardName = "Rocket" }, new StoryBeat { turn = 18 }],
    };

    [TestScene("reel")]
    private static void Show()
    {
        BattleSetup.Default.Install();
        GameScene.Build();
        new Node("Reel scene").Add<Showing>();
    }

    private sealed class Showing : Component
    {
        private ReelRig _rig = null!;

        protected override void OnStarted()
        {
            _rig = ReelRig.Create(GameController.instance);
            // Play waits two seconds before its own first Prepare, so this call gives the rig its
            // victory for that time.
            _rig.Prepare(Moment);
            var canvas = Widgets.AddCanvas("Reel viewer", 900);
            canvas.Node.AddImage("Backdrop", color: ReelRig.Ink);
            var screen = canvas.Node.AddImage("Screen");
            screen.Texture = _rig.Output;
            screen.Rect.Pin(Alignment.Center, size: new Vector2(405, 720));
            Play().Forget();
        }

        private async Task Play()
        {
            await Wait.Seconds(2, Lifetime);
            while (!Lifetime.IsCancellationRequested)
            {
                // The pass before ended with Reaction and Logo at full opacity, and the loop never
                // sets them back itself, so each new pass relies on Prepare for a fresh start.
                _rig.Prepare(Moment);
                _rig.BoardLive = true;
                _rig.FrameBoard(new Vector2(3.5f), 9.4f);
                _rig.SetHook(Moment.OpeningHook);
                _rig.Hook1.Alpha = _rig.Hook2.Alpha = _rig.Title.Alpha = _rig.Timeline.Opacity = _rig.Chip.Opacity = 1;
                await Wait.Seconds(1, Lifetime);

                _rig.SetStoryCard(CardTypes.CardSprite(CardType.ICBM), "Rocket");
                _rig.TimelineMove(0, 1, 1);
                // Clamp and FrameBoard get the same size, since a clamped centre only holds for
                // the extent it was worked out for.
                _rig.FrameBoard(BoardFilm.Clamp(new Vector2(2, 5), 6.2f), 6.2f);
                _rig.PoseStoryCard(0, 1);
                await Wait.Seconds(0.5, Lifetime);
                _rig.PoseStoryCard(1, 1);
                _rig.StoryCardScale = 0.62f;
                await Wait.Seconds(0.5, Lifetime);

                // Kept in a variable because the speed lines need the very view that the board is
                // framed with: they get the focus itself, (4, 5), and the view's centre may differ
                // from it after clamping.
                var view = BoardFilm.Clamp(Moment.focus, 4.4f);
                _rig.FrameBoard(view, 4.4f);
                _rig.PoseStoryCard(1, 0);
                _rig.Hook1.Alpha = _rig.Hook2.Alpha = 0;
                _rig.SpeedLinesAt(Moment.focus, view, 4.4f);
                _rig.Decree = _rig.SpeedLines = _rig.Headline1.Alpha = _rig.Headline2.Alpha = _rig.FinisherLabel.Alpha = 1;
                _rig.Finisher.Node.Active = true;
                _rig.Finisher.Node.LocalRotation = -6;
                await Wait.Seconds(1, Lifetime);

                _rig.Hide();
                _rig.FrameBoard(new Vector2(3.5f), 6.2f);
                _rig.Reaction.Opacity = 1;
                await Wait.Seconds(1, Lifetime);
                _rig.Logo.Opacity = 1;
                await Wait.Seconds(1, Lifetime);
            }
        }
    }
}
