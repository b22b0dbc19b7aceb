using Engine;
using Game.Hotseat;
using Game.Mobile;
using Xunit;

namespace Game.Tests;

/// <summary>Whole stretches of the game in an upright window, with taps alone: battles, explanations, stories, presents, verdicts and shops.</summary>
public sealed class ByFingerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("velmora-finger").FullName;
    private readonly List<string> _errors = [];

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void The_first_ten_rounds_are_climbed() => Play(() =>
    {
        SaveSlotManager.SetCurrentSlot(0);
        ProfileSaver.SaveProfileState(Strong(new ProfileState { difficulty = Difficulty.Royalty }));
    }, () => Rounds.IndexOf(GameController.instance.OrNull()?.GetCurrentProfileState()?.currentRoundId) >= 10);

    [Fact]
    public void Five_floors_of_a_Descent_are_passed() => Play(() =>
    {
        GameArguments.gameMode = GameArguments.Mode.Descent;
        DescentSave.Write(Strong(DescentSave.NewRun()));
    }, () => GameController.instance.OrNull()?.GetCurrentProfileState()?.descent?.round > 5);

    [Fact]
    public void Two_people_play_a_Versus() => Play(() =>
    {
        GameArguments.gameMode = GameArguments.Mode.Hotseat;
        var match = HotseatMatch.Start();
        match.ready = true;
        match.UseVersus();
    }, () => Scenes.Find<HotseatVersusResult>() != null);

    private static ProfileState Strong(ProfileState profile)
    {
        profile.purchasedFigures = ArmyNotation.Figures("PPPPPPPPNNBBRRQQQQ");
        profile.deck = [.. Card.allCards.Take(12).Select(card => card.NewInstance())];
        return profile;
    }

    private void Play(Action prepare, Func<bool> arrived)
    {
        MobilePlatform.Preview = true;
        GameController.EnemyOverride = (_, _) => new Onlooker();
        using var host = new Host(new HostOptions { Data = _folder, Width = 390, Height = 844 });
        Log.Written += (text, _, level) =>
        {
            if (level == LogLevel.Error) _errors.Add(text);
        };
        prepare();
        GameStart.Begin(keepsWindow: true);
        Scenes.Load(GameScene.Name);
        host.Step();
        // Somebody has tried a pad before.
        Input.InjectPad(PadButton.Up);
        var player = new Node("Finger", Scenes.Persistent).Add<FingerPlayer>();
        var done = host.StepUntil(() => arrived() || _errors.Count > 0, limit: 8000, seconds: 1 / 30f);
        Assert.Empty(_errors);
        Assert.True(done, $"Stuck after {player.Moves} moves and {player.Cards} cards in {Scenes.Name}, {GameController.instance?.GetCurrentFen()}, locked by '{Interactions.Holders}'.");
        Assert.True(player.Moves > 5, $"Only {player.Moves} moves");
    }
}
