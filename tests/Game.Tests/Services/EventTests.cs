using Engine;
using Game.Analytics;
using Game.Review;
using Game.UI;
using Newtonsoft.Json.Linq;
using Orrinvale;
using Xunit;

namespace Game.Tests;

public sealed class EventTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("velmora-events").FullName;
    private readonly Host _host;

    public EventTests()
    {
        _host = new Host(new HostOptions { Data = _data });
        GameStart.Begin();
    }

    public void Dispose()
    {
        _host.Dispose();
        AnalyticsSinks.Reset();
        Directory.Delete(_data, recursive: true);
    }

    private static string[] Kept() => File.Exists(EventFile.FilePath)
        ? [.. File.ReadLines(EventFile.FilePath).Select(line => string.Join(' ', JObject.Parse(line).Properties().Skip(1).Select(part => $"{part.Value}")))]
        : [];

    [Fact]
    public void A_no_in_a_new_folder_is_no_trouble()
    {
        var told = new List<string>();
        Log.Written += (text, _, level) =>
        {
            if (level != LogLevel.Message) told.Add(text);
        };
        ConsentManager.Record(accepted: false);
        Assert.Empty(told);
    }

    [Fact]
    public void Events_are_kept_between_a_yes_and_a_no()
    {
        FunnelEvents.RoundStarted("Intro");
        Assert.Empty(Kept());

        ConsentManager.Record(accepted: true);
        FunnelEvents.RoundStarted("Intro");
        FunnelEvents.RoundEnded("Intro", GameResultStatus.Victory);
        FunnelEvents.RoundEnded("General", GameResultStatus.Loss);
        FunnelEvents.RoundEnded("General", GameResultStatus.Skip);
        FunnelEvents.PresentFound(PresentType.DogTranslator);
        FunnelEvents.GiftGiven(Character.MelancholicQueen, PresentType.LedLights, fits: false);
        FunnelEvents.FinaleChosen(Character.General, 3);
        FunnelEvents.FinaleChosen(null, 0);
        FunnelEvents.PassAndPlayStarted("versus", "rematch");
        FunnelEvents.PassAndPlayEnded("versus", "no_moves", 12);
        Assert.Equal(
        [
            "level_start Intro", "level_end Intro 1 win", "tutorial_complete", "level_end General 0 loss", "present_found dog_translator",
            "gift_given melancholy_queen led_lights no", "finale_choice commander 3", "finale_choice none 0",
            "pass_and_play_start versus rematch", "pass_and_play_end versus no_moves 12",
        ], Kept());

        ConsentManager.Record(accepted: false);
        FunnelEvents.RoundStarted("Intro");
        Assert.Empty(Kept());
    }

    [Fact]
    public void Each_milestone_asks_for_a_review_once()
    {
        var asked = 0;
        var prompts = new AppReviewPrompts(() => asked++);
        Assert.False(prompts.RequestEarned());
        prompts.Earn(ReviewMilestone.CommanderDefeated);
        prompts.Earn(ReviewMilestone.GameEscaped);
        Assert.True(prompts.RequestEarned());
        prompts.Earn(ReviewMilestone.GameEscaped);
        Assert.False(prompts.RequestEarned());
        Assert.Equal(1, asked);
    }
}
