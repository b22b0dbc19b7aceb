using System.Text.RegularExpressions;
using Engine;
using Newtonsoft.Json;
using Xunit;

namespace Game.Tests;

/// <summary>The texts that the game ships with.</summary>
public sealed partial class TextsTests : IDisposable
{
    private static readonly Dictionary<string, string> English = JsonConvert.DeserializeObject<Dictionary<string, string>>(Resources.Text("i18n/values_en.json")!)!;

    public void Dispose() => Localization.LoadLanguage("en");

    [GeneratedRegex(@"\{\d+[^}]*\}")]
    private static partial Regex Placeholder();

    public static TheoryData<string> Codes => [.. Languages.Codes];

    [Theory]
    [MemberData(nameof(Codes))]
    public void Every_language_has_every_text_with_its_placeholders(string code)
    {
        Localization.LoadLanguage(code);
        var missing = English.Keys.Where(key => !Localization.HasKey(key) || Localization.GetString(key).Trim().Length == 0).ToList();
        var different = English.Keys.Where(key => Placeholders(English[key]) != Placeholders(Localization.GetString(key))).ToList();
        Assert.Equal([], missing);
        Assert.Equal([], different);
    }

    [Fact]
    public void Everything_on_the_board_and_in_the_shops_has_a_name()
    {
        var keys = Enum.GetValues<CardType>().SelectMany(type => new[] { CardTypes.NameKey(type), CardTypes.DescriptionKey(type) }).Where(key => key.Length > 0)
            .Concat(Enum.GetNames<FigureType>().Select(name => $"figure_{name.ToLowerInvariant()}"))
            .Concat(Enum.GetValues<PowerupType>().SelectMany(type => new[] { PowerupTypes.NameKey(type), PowerupTypes.DescriptionKey(type) }))
            .Concat(Enum.GetValues<PresentType>().SelectMany(type => new[] { PresentTypeExtensions.PresentTypeKey(type), PresentTypeExtensions.PresentDescriptionKey(type) }))
            .Concat(Enum.GetValues<Character>().Select(Story.Characters.NameKey));
        Assert.Equal([], keys.Except(English.Keys));
    }

    private static string Placeholders(string text) => string.Join(' ', Placeholder().Matches(text).Select(match => match.Value).Order(StringComparer.Ordinal));
}
