using Engine;
using Xunit;

namespace Game.Tests;

public sealed class LocalizationTests : IDisposable
{
    private readonly string _assets = Directory.CreateTempSubdirectory("velmora-texts").FullName;
    private readonly string _usual = Resources.Root;

    public LocalizationTests()
    {
        Directory.CreateDirectory(Path.Combine(_assets, "i18n"));
        File.WriteAllText(Path.Combine(_assets, "i18n", "values_en.json"), """{"play": "Play", "again": "Play", "replay": "Play again", "court": "Court"}""");
        File.WriteAllText(Path.Combine(_assets, "i18n", "values_de.json"), """{"play": "Spielen"}""");
        Resources.Root = _assets;
    }

    public void Dispose()
    {
        Resources.Root = _usual;
        Localization.LoadLanguage("en");
        Directory.Delete(_assets, recursive: true);
    }

    [Fact]
    public void A_missing_text_falls_back_to_English_and_then_to_its_key()
    {
        var changes = 0;
        void Count() => changes++;
        Localization.OnLanguageChanged += Count;
        Localization.LoadLanguage("de");
        Assert.Equal(["Spielen", "Court", "nowhere", ""], new[] { "play", "court", "nowhere", "" }.Select(Localization.GetString));
        Assert.Equal("Play", Localization.GetStringIn("en", "play"));
        Assert.False(Localization.HasKey("court"));

        Localization.LoadLanguage("fr");
        Assert.Equal(("fr", "Play"), (Localization.CurrentLanguage, Localization.GetString("play")));
        Assert.Equal("Spielen", Localization.GetStringIn("de", "play"));
        Localization.OnLanguageChanged -= Count;
        Assert.Equal(2, changes);
    }

    [Theory]
    [InlineData("Play", "play")]
    [InlineData("Play again", "replay")]
    [InlineData("The Court plays", null)]
    [InlineData("", null)]
    public void A_key_is_found_by_exactly_its_text(string text, string? key)
    {
        Localization.LoadLanguage("en");
        Assert.Equal(key, Localization.GetKeyFromEnglishText(text));
    }

    [Theory]
    [InlineData("tr", "ilk ışık", "İLK IŞIK")]
    [InlineData("de", "ilk ışık", "ILK ıŞıK")]
    public void Capitals_follow_the_language(string code, string text, string expected) => Assert.Equal(expected, Languages.ToUpper(text, code));

    [Theory]
    [InlineData("en", "Rook", "rook")]
    [InlineData("de", "Turm", "Turm")]
    [InlineData("tr", "İz", "iz")]
    public void Only_German_names_keep_their_capital_in_a_sentence(string code, string name, string expected) => Assert.Equal(expected, Languages.InSentence(name, code));

    [Theory]
    [InlineData("JA", "jp")]
    [InlineData("jp", "en")]
    [InlineData("in", "id")]
    [InlineData(null, "en")]
    [InlineData("de", "de")]
    public void System_languages_become_the_games_codes(string? iso, string code) => Assert.Equal(code, Languages.FromIsoCode(iso));
}
