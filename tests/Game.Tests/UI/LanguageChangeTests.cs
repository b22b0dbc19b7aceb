using System.Text.RegularExpressions;
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class LanguageChangeTests
{
    /// <summary>Cyrillic tells at once what has stayed English.</summary>
    [Fact]
    public void The_table_follows_a_change_of_language()
    {
        using var battle = new Battle(new ProfileState { currentRoundId = "General", storedMana = 5 }, "4k3/pppp4/8/8/8/8/PPPP4/4K2Q", hand: [Card.Of(CardType.Armor), Card.Of(CardType.Investment), Card.Of(CardType.Freeze)]);
        battle.Host.StepUntil(() => false, limit: 3);
        Localization.LoadLanguage("ru");
        for (var i = 0; i < 90; i++) battle.Host.Step();
        var left = Scenes.FindAll<Component>().OfType<IText>().Where(text => text.Block.Letters.Count > 0 && Regex.Replace(text.Text, "<.*?>", "").Any(char.IsAsciiLetter)).Select(text => $"{((Component)text).Node.Path}: {text.Text}");
        Assert.Empty(left);
    }

    [Fact]
    public void The_first_question_is_asked_in_the_language_pointed_at()
    {
        var data = Directory.CreateTempSubdirectory("velmora-language").FullName;
        using (var host = new Host(new HostOptions { Data = data }))
        {
            GameStart.Begin();
            Scenes.Load(LanguageSelectionManager.SceneName);
            string Ask(string? pointed, string? chosen = null)
            {
                Button Choice(string code) => Scenes.FindAll<Button>().Find(button => button.Name == Languages.NativeName(code))!;
                if (chosen != null) Choice(chosen).Select();
                var at = pointed == null ? default : Choice(pointed).Rect.ToScreen(Choice(pointed).Rect.Area.Center);
                Input.InjectMove(at);
                host.Step();
                host.Step();
                return Scenes.FindAll<Label>().Find(label => label.Name == "Title")!.Text;
            }
            Input.InjectMove(default);
            host.Step();
            string Question(string code) => Languages.ToUpper(Localization.GetStringIn(code, "language_prompt"), code);
            Assert.Equal(Question("tr"), Ask("tr"));
            Assert.Contains('İ', Ask("tr"));
            // What was pointed at last stays chosen.
            Assert.Equal(Question("tr"), Ask(null));
            Assert.Equal(Question("de"), Ask(null, chosen: "de"));
            Assert.Equal(Question("ru"), Ask("ru"));
        }
        Directory.Delete(data, recursive: true);
    }
}
