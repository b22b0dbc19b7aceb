using System.Text.RegularExpressions;
using Engine;
using Game.Settings;
using Xunit;

namespace Workbench.Tests;

public sealed partial class LanguageChangeTests
{
    /// <summary>A film and a short message keep the words with which they are made; the others show words of the bench.</summary>
    private static readonly string[] Keep = ["reel", "messages", "speech-bubble", "character-dialogue"];

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag { get; }

    /// <summary>Cyrillic tells at once what has stayed English. What is Latin in a scene that begins in Russian may be so.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whatever_is_open_follows_a_change_of_language(bool phone)
    {
        var stayed = new List<string>();
        foreach (var scene in Stage.TestScenes.Keys.Except(Keep))
        {
            var latin = LatinTexts(scene, "en", phone);
            if (latin.Count > 0) stayed.AddRange(latin.Except(LatinTexts(scene, "ru", phone)).Select(text => $"{scene}: {text}"));
        }
        Assert.True(stayed.Count == 0, string.Join("\n", stayed));
    }

    private static List<string> LatinTexts(string scene, string first, bool phone)
    {
        var data = Directory.CreateTempSubdirectory("velmora-language");
        try
        {
            using var stage = Stage.Open(new Arguments(["--lang", first, "--data", data.FullName, .. phone ? ["--phone"] : Array.Empty<string>()]), View.None);
            stage.Load(scene);
            for (var frame = 0; frame < 60; frame++) stage.Host.Step(1 / 12f);
            SettingsManager.Instance!.UpdateSetting(nameof(GameSettings.Language), "ru", autoSave: false);
            for (var frame = 0; frame < 3; frame++) stage.Host.Step(1 / 60f);
            var texts = Scenes.FindAll<Component>().OfType<IText>().Where(text => Tag.Replace(text.Text, "").Any(char.IsAsciiLetter));
            return [.. texts.Select(text => $"{((Component)text).Node.Path}: {text.Text}")];
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }
}
