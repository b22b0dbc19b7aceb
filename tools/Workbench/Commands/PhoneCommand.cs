/*
 * Draws a list of scenes for each phone size and language, joins the pictures into one sheet and
 * counts the faults that Sheet.AddScreen reports. Run switches the phone preview on before it
 * opens the stage, then goes through sizes, languages and screens in nested loops, which all share
 * that one stage. Screens holds the usual scenes and ListOf reads the options.
 */
using Engine;
using Game;
using Game.Mobile;

namespace Workbench.Commands;

/// <summary>Renders every screen in the form that it takes on phones, and measures what a thumb and an eye need.</summary>
internal static class PhoneCommand
{
    private const int WidestRow = 6000;

    /// <summary>
    /// At is the number of seconds that a scene plays before its picture is taken. A run without
    /// --scenes takes the whole table in this order.
    /// </summary>
    internal static readonly (string Scene, double At)[] Screens =
    [
        ("Language Selection", 0.5), ("Privacy", 0.5), ("Main Menu", 1), ("modes", 1), ("save-slots", 0.5), ("difficulty", 0.5), ("settings-screen", 0.5), ("question", 0.5),
        ("match", 3.5), ("hands", 13), ("speakers", 0.5), ("pause", 3.5), ("present-found", 4), ("tutorials", 5), ("tutorial-log", 3.5), ("deck", 3.5), ("items", 3.5), ("card-details", 4),
        ("victory-film", 5), ("defeat", 5), ("victory-resumed", 5), ("defeat-resumed", 5),
        ("story", 3), ("story-options", 5), ("presents", 2), ("present-details", 3), ("finale", 2), ("Credits", 2), ("Scroll Hint", 2),
        ("figure-shop", 4), ("figure-shop-tap", 5), ("card-shop", 4), ("card-shop-tap", 5), ("shrine", 4), ("shrine-scroll", 4),
        ("descent", 4), ("descent-late", 5), ("descent-altar", 4), ("descent-lost", 2), ("descent-won", 4),
        ("ascension", 2), ("ascension-rules", 2), ("ascension-battle", 4), ("ascension-first", 6), ("ascension-shop", 4), ("ascension-result", 4), ("ascension-won", 4),
        ("hotseat-modes", 2), ("hotseat-rules", 2), ("versus-lessons", 3), ("versus", 4), ("versus-offer", 4), ("versus-verdict", 6), ("versus-result", 3), ("piece-cards", 5),
        ("escape-lessons", 3), ("escape", 4), ("escape-shop", 5), ("escape-halftime", 3), ("escape-result", 3), ("escape-draw", 6),
    ];

    [Command("phone out.png [--sizes 360x640,390x844,1024x768] [--langs de,ru,jp] [--scenes pause,question]", "every phone screen on one sheet, and what on it is cut, outside or too small")]
    private static int Run(Arguments arguments)
    {
        MobilePlatform.Preview = true;
        var file = arguments.Word(0, "out/phone.png");
        using var stage = Stage.Open(arguments);
        var wanted = ListOf(arguments.Option("scenes"), "");
        // Scenes from the table keep its order and their own times, whatever order the option
        // names them in.
        var screens = Screens.Where(screen => wanted.Length == 0 || wanted.Contains(screen.Scene, StringComparer.OrdinalIgnoreCase)).ToList();
        // Names that are not in the table come after the others and are pictured at --at, 3 s by
        // default, so a scene need not be listed above to be asked for.
        screens.AddRange(wanted.Where(name => !screens.Exists(screen => screen.Scene.Equals(name, StringComparison.OrdinalIgnoreCase))).Select(name => (name, arguments.Real("at", 3))));
        var rows = new List<List<Bitmap>>();
        var faults = 0;
        foreach (var size in ListOf(arguments.Option("sizes"), "390x844"))
        {
            // Width comes first: "390x844" is 390 wide and 844 high.
            var sides = size.Split('x').Select(int.Parse).ToArray();
            Display.Resize(sides[0], sides[1]);
            foreach (var language in ListOf(arguments.Option("langs"), "en"))
            {
                rows.Add([]);
                foreach (var (scene, at) in screens)
                {
                    // Test scenes put modes and profiles of their own in place, and the next one may want the usual.
                    BattleSetup.Uninstall();
                    // One scene that does not load ends the whole run, before any sheet is saved.
                    if (!stage.Load(scene, language)) return 2;
                    // Play is given a moment on the clock and not a length. The clock has run on
                    // through the screens before, so the scene's seconds are added to the present
                    // time.
                    stage.Play(Clocks.Real.Seconds + at);
                    faults += Sheet.AddScreen(rows, $"{size} {language} {scene}", WidestRow);
                }
            }
        }
        Sheet.Join(rows).Save(file);
        Console.WriteLine($"{file}: {screens.Count} screens, {faults} faults, framed in red");
        // Faults on the screens are only printed; the exit code depends on the stage's errors.
        return stage.Errors > 0 ? 1 : 0;
    }

    /// <summary>
    /// If the option and the usual are both empty, so is the list, which Run takes for --scenes as
    /// a wish for the whole table.
    /// </summary>
    private static string[] ListOf(string option, string usual) => (option.Length > 0 ? option : usual).Split(',', StringSplitOptions.RemoveEmptyEntries);
}
