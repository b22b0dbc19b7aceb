using Engine;
using Game;
using Game.UI;

namespace Workbench;

/// <summary>One battle under a watcher in which every card of its mode is tried. The same board, seed and card give the same battle.</summary>
internal sealed class CardTrials(string board, int seed, CardType? only = null)
{
    /// <summary>Late enough for the storm; who has not won by then never will.</summary>
    private const int LastTurn = 60;

    /// <summary>Some beats of the dance, in seconds.</summary>
    private const float LongestRest = 20;

    /// <summary>Steps in which the watcher looks at what the battle has left.</summary>
    private const int Aftermath = 30;

    /// <summary>Rightly, at times: chance may put every dancer back where it stood, and a second bone in one turn brings the dog no further.</summary>
    private static readonly CardType[] MayChangeNothing = [CardType.Party, CardType.Treat];

    public Dictionary<CardType, int> Played { get; private set; } = [];

    /// <summary>What was wrong, each on a line with the position below it.</summary>
    public List<string> Findings { get; } = [];

    public string Again => $"./dev cards --round \"{board}\" --count 1 --seed {seed}{(only is { } card ? $" --card {card}" : "")}";

    public void Run()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-cards").FullName;
        using (var play = new WatchedGame(seed, folder) { Again = () => Again })
        {
            var dice = new Dice(seed + 7);
            TrialBoards.Install(board, seed, dice);
            var trier = new Node("Card Trier", Scenes.Persistent).Add(new CardTrier
            {
                Cards = TrialBoards.Cards(board).Where(card => only == null || card.type == only),
                Dice = dice,
            });
            play.Begin(new AutoPlayer { Dice = dice, CardShare = 0.05f, LongestThought = board == Rounds.DANCE_MONARCH ? LongestRest : 0 });
            var (begun, after) = (false, 0);
            while (after < Aftermath && play.Step())
            {
                // A new perk asks whether the old one may go.
                Scenes.Find<PopupDialogue>()?.YesClicked();
                var game = GameController.instance;
                begun |= game?.IsRunningGame() == true;
                if (begun && game?.IsRunningGame() != true) after++;
                if (game?.GetGameState()?.fullMoveNumber > LastTurn) break;
            }
            Played = trier.Played;
            Findings.AddRange(play.Watcher.Findings.Distinct());
            Findings.AddRange(trier.Oddities.Where(odd => odd.What != CardTrier.ChangesNothing || !MayChangeNothing.Contains(odd.Card)).Select(odd => $"{odd.Card} {odd.What}\n    at {odd.Board}"));
        }
        Directory.Delete(folder, recursive: true);
    }
}
