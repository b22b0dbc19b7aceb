/*
 * Checks that a save survives the death of the process that writes it. Run starts the program
 * again with --writer, and that child saves and announces rising numbers in WriteForever until it
 * is killed. The parent then loads the profile and compares it with the last number announced.
 * Both use the same folder, and each new child carries on from what the previous one left.
 */
using Engine;
using Game;

namespace Workbench.Commands;

/// <summary>Kills a process that saves without pause, again and again, and looks at what the next start finds.</summary>
internal static class CrashSaves
{
    [Command("crash-saves --rounds N", "kills a saving process at random moments and checks that no save is lost")]
    private static int Run(Arguments arguments)
    {
        Log.ToConsole = false;
        // The child process takes this branch and does not come back from it unless a save fails.
        if (arguments.Has("writer")) return WriteForever(arguments.Option("writer"));

        var folder = Directory.CreateTempSubdirectory("velmora-crash").FullName;
        DataFolder.Path = folder;
        var dice = new Dice(Environment.TickCount);
        var (last, lost) = (0, 0);
        for (var round = 1; round <= arguments.Number("rounds", 300); round++)
        {
            using var writer = Program.StartAgain("crash-saves", "--writer", folder);
            using var saves = new ManualResetEventSlim();
            // Starts from the last good save, so a child that dies before its first announcement
            // must still leave that one behind.
            var announced = last;
            writer.OutputDataReceived += (_, line) =>
            {
                if (int.TryParse(line.Data, out var number)) announced = number;
                saves.Set(); // also when it has ended without a save
            };
            writer.BeginOutputReadLine();
            // Waiting for the first line makes the kill fall among the saves and not into the
            // start of the program.
            saves.Wait();
            Thread.Sleep(dice.Int(0, 250));
            writer.Kill();
            // Besides the exit, this waits for the redirected output to be read to its end, so
            // announced is final before it is compared.
            writer.WaitForExit();

            var found = ProfileSaver.LoadProfileState(0);
            // The three fields are written from one number, so a mixture of two saves shows: 125
            // mana needs 5 cards, as 125 % 60 is 5, and a maximum of 125. Zero passes as an
            // untouched profile, but still counts as lost if anything was announced.
            var whole = found.storedMana == 0 || found.deck.Count == found.storedMana % 60 && found.maxReachedMana == found.storedMana;
            // What was announced had been saved; the one after it may have been, too.
            if (whole && found.storedMana >= announced) last = found.storedMana;
            else
            {
                lost++;
                Console.WriteLine($"Round {round}: announced {announced}, found {found.storedMana} with {found.deck.Count} cards");
            }
        }
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"{last} saves, {lost} lost or mixed");
        // Without a single save nothing has been tested, so that is a failure too.
        return lost == 0 && last > 0 ? 0 : 1;
    }

    /// <summary>
    /// Counts up from the stored number, saves, and prints it only after the save has succeeded;
    /// the parent's check rests on that order.
    /// </summary>
    private static int WriteForever(string folder)
    {
        DataFolder.Path = folder;
        var profile = ProfileSaver.LoadProfileState(0);
        while (true)
        {
            profile.storedMana++;
            profile.maxReachedMana = profile.storedMana;
            profile.deck = [.. Enumerable.Range(0, profile.storedMana % 60).Select(i => Card.Of((CardType)(i % 46)))];
            if (!ProfileSaver.SaveProfileState(profile, 0)) return 1;
            Console.WriteLine(profile.storedMana);
        }
    }
}
