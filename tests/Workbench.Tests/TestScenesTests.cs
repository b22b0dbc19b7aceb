using Engine;
using Xunit;

namespace Workbench.Tests;

public sealed class TestScenesTests
{
    /// <summary>Every scene of the bench opens and plays for five seconds without an error in the log.</summary>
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
                if (level == LogLevel.Error) faults.Add($"{scene}: {text}");
            };
            stage.Load(scene);
            for (var frame = 0; frame < 60; frame++) stage.Host.Step(1 / 12f);
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults.Distinct()));
    }
}
