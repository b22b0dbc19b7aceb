using System.Text.RegularExpressions;
using Engine;
using Xunit;

namespace Workbench.Tests;

public sealed partial class TestScenesTests
{
    /// <summary>Every scene of the bench opens and plays for five seconds without an error in the log, and misses no picture, sound or text.</summary>
    [Fact]
    public void Every_test_scene_plays()
    {
        var arguments = new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-scenes").FullName]);
        var faults = new List<string>();
        foreach (var scene in Stage.TestScenes.Keys)
        {
            using var stage = Stage.Open(arguments, View.None);
            Log.Written += (text, _, level) =>
            {
                if (level == LogLevel.Error || text.Contains("is missing", StringComparison.Ordinal)) faults.Add($"{scene}: {text}");
            };
            stage.Load(scene);
            for (var frame = 0; frame < 60; frame++)
            {
                stage.Host.Step(1 / 12f);
                var texts = Scenes.FindAll<Label>().Select(label => label.Text).Concat(Scenes.FindAll<WorldText>().Select(text => text.Text));
                faults.AddRange(texts.Where(text => Key().IsMatch(text)).Select(key => $"{scene}: The text '{key}' is missing."));
            }
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults.Distinct()));
    }

    /// <summary>What stands where its text is missing.</summary>
    [GeneratedRegex(@"^\w+_\w+$")]
    private static partial Regex Key();
}
