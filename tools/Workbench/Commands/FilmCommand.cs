/*
 * Lets an automatic player fight seeded battles until a won one shows a MomentCard, then clicks
 * that card, waits for the ReelViewer to prepare its video and copies the video to the output
 * file. Run sets everything up and drives the viewer, Win steps the battles, and both advance the
 * host of the same Stage. Recording and the battle setup have to be in place before the game scene
 * loads.
 */
using Engine;
using Game;
using Game.Mobile;
using Game.Replay;
using Game.UI;

namespace Workbench.Commands;

/// <summary>Wins a battle and makes its film, the whole way that a player goes: the card on the result, the viewer, the finished file.</summary>
internal static class FilmCommand
{
    [Command("film ROUND out.mp4 --seed S [--army A --hand H --pages]", "wins a battle by itself and writes the film of it (--pages: with pictures of the pages around it); needs ffmpeg")]
    private static int Run(Arguments arguments)
    {
        var (round, file, seed) = (arguments.Word(0, Rounds.GENERAL), arguments.Word(1, "out/film.mp4"), arguments.Number("seed", 1));
        MobilePlatform.Preview = GameController.RecordsBattles = true;
        using var stage = Stage.Open(arguments);
        (BattleSetup.Default with { Round = round, Army = arguments.Option("army", "PPPPPPPPNNBBRRQQ"), Hand = arguments.Option("hand", "Sniper,ICBM,Ghost,Drift,Party") }).Install();
        GameController.EnemyOverride = (_, _) => new FallbackAi();
        Scenes.Load(GameScene.Name);
        stage.Host.Step();
        new Node("Auto Player", Scenes.Persistent).Add(new AutoPlayer { Dice = new Dice(seed) });

        if (Win(stage.Host) is not { } card)
        {
            Console.Error.WriteLine($"No battle of '{round}' was won by a blow that a film could show; try another seed.");
            return 1;
        }
        Host.CaptureRate = ReelCapture.Fps;
        var open = Clocks.Real.Seconds;
        // Up to two seconds after the start the loop only steps; from then on each pass takes the
        // result picture and clicks the card, until a viewer exists or ten seconds are over.
        while (ReelViewer.Current == null && Clocks.Real.Seconds < open + 10)
        {
            stage.Host.Step(1f / ReelCapture.Fps);
            if (Clocks.Real.Seconds <= open + 2) continue;
            Page("result");
            card.Button.Click();
        }
        var viewer = ReelViewer.Current!;
        // A viewer that is not preparing anything here is taken as a sign that ffmpeg is missing.
        // The check must come before the wait below, which would be over at once in that case.
        if (!viewer.PreparingVideo)
        {
            Console.Error.WriteLine("Films are made by 'ffmpeg'. Install the package ffmpeg.");
            return 1;
        }
        stage.Host.StepUntil(() => !viewer.PreparingVideo, limit: 60, seconds: 1f / ReelCapture.Fps);
        if (viewer.VideoPath is not { } path) return 1;
        stage.Host.StepUntil(() => viewer.ControlsSettled, seconds: 1f / ReelCapture.Fps);
        Page("viewer");
        // GetFullPath is needed for a bare name such as "film.mp4", which has no folder of its own
        // to create.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.Copy(path, file, overwrite: true);
        Console.WriteLine($"{file}: {round}, {viewer.Director!.Time:0.0} s, won in {card.Moment!.turns} turns by {card.Moment.card?.ToString() ?? "a move"}");
        return stage.Errors > 0 ? 1 : 0;

        void Page(string name)
        {
            // The ending is swapped, so out/film.mp4 gives out/film.result.png and
            // out/film.viewer.png.
            if (arguments.Has("pages")) Graphics.Screenshot().Save(Path.ChangeExtension(file, $".{name}.png"));
        }
    }

    /// <summary>Begins again after each defeat, and after victories that leave no film.</summary>
    private static MomentCard? Win(Host host)
    {
        // Grows only when a verdict came without a card, so 60 limits the battles and not the
        // frames.
        for (var tries = 0; tries < 60;)
        {
            // Only the end is looked at.
            Graphics.Skipped = GameController.instance?.GetGameState()?.figures.Count(figure => !figure.eaten && Opponents.Is(figure)) > 3;
            host.Step(1 / 30f);
            if (Scenes.Find<GameOverOverlay>() is not { } verdict) continue;
            Graphics.Skipped = false;
            // One second of game time passes before the card is looked for, as it need not be
            // there in the verdict's first frame.
            for (var frame = 0; frame < 30; frame++) host.Step(1 / 30f);
            if (Scenes.Find<MomentCard>() is { } card) return card;
            verdict.Node.Find("Continue")!.Get<Button>()!.Click();
            host.Step();
            tries++;
        }
        return null;
    }
}
