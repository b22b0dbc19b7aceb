/*
 * Judges the game from outside while the presses go on. Look runs at the start of each update,
 * before anything new is pressed, and compares the present with the last moment at which all was
 * well: input free, the sight changed, no pages in conflict. When one of these lies too far back,
 * Report writes a finding and moves all three marks out of reach, so that one failure does not
 * fill the list frame after frame.
 */
using Engine;

namespace Game;

/// <summary>What it must never find.</summary>
public sealed partial class Monkey
{
    /// <summary>Seconds of play and presses after which a screen that has not changed never will.</summary>
    private const double LongestLock = 120, Passing = 5;
    /// <summary>
    /// So many presses without a new sight mean a dead screen. Under a lock a third, 500, is
    /// enough, but only together with more than 120 seconds.
    /// </summary>
    private const int PatientPresses = 1500;

    private double _freeSince, _singleSince;
    private int _lastSight, _lastChange;

    public List<string> Findings { get; } = [];

    private void Look()
    {
        var now = Clocks.Unscaled.Seconds;
        if (!Interactions.uxLocked) _freeSince = now;
        else if (now - _freeSince > LongestLock && Presses - _lastChange > PatientPresses / 3) Report($"The input stays locked by {Interactions.Holders}");
        // The lock is looked at in every frame, since a short release between two samples would
        // otherwise be missed. The rest walks through the whole scene and is done on every
        // thirtieth.
        if (Clocks.Frame % 30 != 0) return;

        var sight = Sight();
        if (sight != _lastSight) (_lastSight, _lastChange) = (sight, Presses);
        else if (Presses - _lastChange > PatientPresses) Report("No press changes anything any more");

        // Only a frame without conflict resets the clock, so a conflict that turns into another
        // one goes on counting. One that is gone within five seconds, as when pages change over,
        // is not reported.
        if (PagesInEachOthersWay() is not { } pages) _singleSince = now;
        else if (now - _singleSince > Passing) Report(pages);
    }

    /// <summary>What a person would say is on the screen.</summary>
    private static int Sight()
    {
        // HashCode is seeded anew for each process, so a sight can be compared only within the
        // same run.
        var sight = new HashCode();
        sight.Add(Scenes.Name);
        foreach (var control in Scenes.FindAll<Selectable>()) sight.Add(control.Name);
        if (GameController.instance?.GetGameState() is not { } state) return sight.ToHashCode();
        sight.Add(state.fullMoveNumber);
        sight.Add(state.hand.Count);
        sight.Add(state.mana);
        foreach (var figure in state.figures) sight.Add(figure.position);
        return sight.ToHashCode();
    }

    private static string? PagesInEachOthersWay()
    {
        var pages = Scenes.FindAll<MenuPage>();
        var twice = pages.GroupBy(page => page.Name).FirstOrDefault(group => group.Count() > 1);
        if (twice != null) return $"{twice.Key} is open {twice.Count()} times";
        if (pages.Count(page => page.IsOnTop) > 1) return $"Several pages hold themselves for the topmost: {string.Join(", ", pages.Where(page => page.IsOnTop).Select(page => page.Name))}";
        if (GameController.instance is not { MenuOpen: true }) return null;
        return Scenes.Find<GameOverOverlay>() != null ? "The pause menu is open over the verdict"
            : Scenes.Find<PagesOverTable>() is { } read ? $"The pause menu and {read.Name} are open at once"
            : null;
    }

    private void Report(string what)
    {
        // With _freeSince at infinity, now - _freeSince is minus infinity and exceeds no limit.
        // Each mark comes back to life by itself once its own condition is well again.
        Findings.Add($"{what}; scene {Scenes.Name}");
        (_freeSince, _singleSince, _lastChange) = (double.PositiveInfinity, double.PositiveInfinity, int.MaxValue / 2);
    }
}
