using Engine;
using Game.Story;
using Game.UI;
using Newtonsoft.Json;

namespace Workbench.Commands;

/// <summary>What the court says, looked through for letters that cannot be drawn and for lines that have no room.</summary>
internal static class SpokenTexts
{
    private const float LineWidth = 712, AnswerWidth = 596, InterjectionWidth = 300;
    private const int MostLines = 3;

    private static readonly float MostHeight = Text("A\nA\nA").Measure().Y;

    public static IEnumerable<string> Troubles(string language)
    {
        var remarks = Remarks(language).ToList();
        foreach (var remark in remarks)
        {
            if (Text(remark).Measure(InterjectionWidth).Y > MostHeight) yield return $"{language}: more than {MostLines} lines beside the board: {remark}";
        }
        foreach (var node in DialogueLibrary.Nodes.Values)
        {
            var words = node.WordsIn(language);
            var answers = Answers(node.Steps).ToHashSet();
            for (var i = 0; i < words.Count; i++)
            {
                if (answers.Contains(i) ? Text(words[i]).Measure().X > AnswerWidth : Text(words[i]).Measure(LineWidth).Y > MostHeight) yield return $"{language}: too long in {node.Name}: {words[i]}";
            }
        }
        if (language is "jp" or "zh") yield break;
        var strange = remarks.Concat(DialogueLibrary.Nodes.Values.SelectMany(node => node.WordsIn(language))).SelectMany(text => text).Where(letter => !Font.Body.Has(letter)).Distinct().ToList();
        if (strange.Count > 0) yield return $"{language}: the body typeface lacks {string.Join(' ', strange)}, which somebody says";
    }

    private static Label Text(string text) => new() { Text = text, FontSize = 20 };

    private static IEnumerable<string> Remarks(string language)
    {
        foreach (var folder in Directory.GetDirectories(Resources.PathOf("interjections")).Order(StringComparer.Ordinal))
        {
            var path = CharacterInterjections.PathOf(Path.GetFileName(folder), language);
            if (!Resources.Exists(path)) continue;
            var set = JsonConvert.DeserializeObject<CharacterInterjections.InterjectionSet>(Resources.Text(path)!)!;
            foreach (var occasion in Enum.GetValues<CharacterInterjections.Occasion>())
            {
                foreach (var entry in set[occasion] ?? []) yield return entry.text;
            }
        }
    }

    private static IEnumerable<int> Answers(IEnumerable<DialogueStep> steps) => steps.SelectMany(step => step switch
    {
        OptionsStep options => options.Options.SelectMany(option => Answers(option.Steps).Prepend(option.Word)),
        ConditionStep condition => Answers(condition.Then.Concat(condition.Else)),
        AnyStep any => Answers(any.Steps),
        _ => [],
    });
}
