using Engine;
using Game.Mobile;
using Xunit;

namespace Game.Tests.Mobile;

public sealed class CampaignByFingerTests : IDisposable
{
    private const int Storeys = 10;

    private readonly string _folder = Directory.CreateTempSubdirectory("velmora-finger").FullName;

    public void Dispose()
    {
        (MobilePlatform.Preview, GameController.EnemyOverride) = (false, null);
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Battles, explanations, stories, presents, verdicts and shops of the first ten rounds, with taps alone.</summary>
    [Fact]
    public void The_first_ten_rounds_are_climbed_with_one_finger()
    {
        MobilePlatform.Preview = true;
        GameController.EnemyOverride = (_, _) => new Onlooker();
        GameArguments.gameMode = GameArguments.Mode.Story;
        List<string> errors = [];
        using (var host = new Host(new HostOptions { Data = _folder, Width = 390, Height = 844 }))
        {
            Log.Written += (text, _, level) =>
            {
                if (level == LogLevel.Error) errors.Add(text);
            };
            Interactions.ReleaseAll();
            SaveSlotManager.SetCurrentSlot(0);
            ProfileSaver.SaveProfileState(new ProfileState { difficulty = Difficulty.Royalty, purchasedFigures = ArmyNotation.Figures("PPPPPPPPNNBBRRQQQQ"), deck = [.. Card.allCards.Take(12).Select(card => card.NewInstance())] });
            GameStart.Begin(keepsWindow: true);
            Scenes.Load(GameScene.Name);
            host.Step();
            var player = new Node("Finger", Scenes.Persistent).Add<FingerPlayer>();
            var highest = 0;
            var arrived = host.StepUntil(() =>
            {
                if (GameController.instance.OrNull()?.GetCurrentProfileState() is { } profile) highest = Math.Max(highest, Rounds.IndexOf(profile.currentRoundId));
                return highest >= Storeys || errors.Count > 0;
            }, limit: 8000, seconds: 1 / 30f);
            Assert.Empty(errors);
            Assert.True(arrived, $"Got to round {highest} with {player.Moves} moves and {player.Cards} cards; the scene is {Scenes.Name}, locked by {Interactions.Holders}.");
            Assert.True(player.Cards > 0);
        }
    }
}
