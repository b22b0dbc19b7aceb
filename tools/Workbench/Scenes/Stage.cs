using System.Globalization;
using System.Reflection;
using Engine;
using Game;
using Game.Mobile;
using Game.Settings;
using Game.Tutorial;

namespace Workbench;

/// <summary>A running game without a display, with the game's own scenes and the bench's on it.</summary>
internal sealed class Stage : IDisposable
{
    private const string Nothing = "nothing";

    private readonly Host _host;

    /// <summary>All test scenes by name.</summary>
    public static IReadOnlyDictionary<string, (Action Build, float Lasts)> TestScenes { get; } =
        (from method in typeof(Stage).Assembly.GetTypes().SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
         let scene = method.GetCustomAttribute<TestSceneAttribute>()
         where scene != null
         select (scene, method))
        .ToDictionary(entry => entry.scene.Name, entry => (entry.method.CreateDelegate<Action>(), entry.scene.Lasts));

    private Stage(Host host, string language)
    {
        _host = host;
        Log.Written += (_, _, level) => Errors += level == LogLevel.Error ? 1 : 0;
        GameStart.Begin(keepsWindow: true);
        if (language.Length > 0) SpeakOnce(language);
        // Whoever looks at pictures has read all explanations.
        TutorialProgress.MergeInto(new ProfileState { seenTutorials = [.. Enum.GetValues<TutorialType>()] });
        foreach (var (name, (build, _)) in TestScenes) Scenes.Register(name, build);
        Scenes.Register(Nothing, static () => { });
    }

    /// <summary>How many errors the log has seen.</summary>
    public int Errors { get; private set; }

    public Host Host => _host;

    /// <summary>Whether a pad is used, which changes what some texts name.</summary>
    private bool ByPad { get; init; }

    /// <summary>Reads <c>--size</c>, <c>--phone</c>, <c>--pad</c>, <c>--node</c> (a conversation, for "talk"), <c>--seed</c>, <c>--lang</c>, <c>--data</c> and <c>--view</c> (memory or none).</summary>
    public static Stage Open(Arguments arguments, View? view = null)
    {
        MobilePlatform.Preview |= arguments.Has("phone");
        StoryScenes.TalkNode = arguments.Option("node", StoryScenes.TalkNode);
        var size = arguments.Option("size", MobilePlatform.Preview ? "390x844" : "1280x720").Split('x').Select(part => int.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        return new Stage(new Host(new HostOptions
        {
            View = view ?? (arguments.Option("view") == "none" ? View.None : View.Memory),
            Width = size[0],
            Height = size[1],
            Smallest = (Math.Min(size[0], 640), 360),
            Seed = arguments.Number("seed", 1),
            Data = arguments.Option("data", BenchFolder.For("bench")),
        }), arguments.Option("lang")) { ByPad = arguments.Has("pad") };
    }

    /// <summary>Without a change to the stored settings.</summary>
    private static void SpeakOnce(string language)
    {
        if (!Languages.IsSupported(language)) throw new ArgumentException($"There is no language '{language}'. There are: {string.Join(", ", Languages.Codes)}");
        SettingsManager.Instance!.Settings.Language = language;
        Localization.LoadLanguage(language);
    }

    /// <summary>One of many in languages of their own. What was shown before is left first, since settings then return to the stored language.</summary>
    public bool Load(string name, string language)
    {
        Scenes.Load(Nothing);
        _host.Step();
        SpeakOnce(language);
        return Load(name);
    }

    public bool Load(string name)
    {
        if (!Scenes.Knows(name))
        {
            Console.Error.WriteLine($"There is no scene '{name}'. There are: {string.Join(", ", Scenes.Names.Order(StringComparer.Ordinal))}");
            return false;
        }
        // Test scenes say themselves what is played; a command has said it before it comes here.
        if (TestScenes.ContainsKey(name)) BattleSetup.Uninstall();
        Interactions.ReleaseAll();
        // Passes belong to no scene, and one that a test scene has switched on would lie over the next.
        ScreenPass.All.Clear();
        Scenes.Load(name);
        if (ByPad) Input.InjectPad(PadButton.Up);
        return true;
    }

    /// <summary>Steps until so many seconds have passed in all; only the last frame is drawn. Returns the number of frames so far.</summary>
    public long Play(double until)
    {
        Graphics.Skipped = true;
        while (Clocks.Real.Seconds < until - 1 / 120.0 || Clocks.Frame == 0) _host.Step();
        Graphics.Skipped = false;
        return Clocks.Frame;
    }

    public void Dispose() => _host.Dispose();
}
