/*
 * Parses indented text into conversations, or a translation into plain lists of words. The
 * constructor drops blank lines and comments and notes the indent of the rest; after that the
 * methods move through the lines with one shared cursor. Node reads a heading and its Block, Block
 * hands each line to Options, Instruction or Speech, and these call back through Inner for what is
 * indented below them. Spoken words are collected apart from the steps, which refer to them by
 * index. Errors are thrown as FormatException with script name and line number.
 */
using System.Text.RegularExpressions;

namespace Game.Story;

/// <summary>Reads the conversations of a script; <c>assets/Story/README.md</c> tells how they are written.</summary>
public sealed partial class DialogueScript
{
    /// <summary>
    /// Number counts skipped lines too, so that messages match the script as written. Indent counts
    /// leading whitespace characters, a tab as one.
    /// </summary>
    private readonly record struct Line(int Number, int Indent, string Text);

    private readonly string _name;
    private readonly List<Line> _lines = [];
    /// <summary>
    /// Belongs to the conversation being read; Node empties it before the next.
    /// </summary>
    private readonly List<string> _words = [];
    private int _next;

    private DialogueScript(string name, string text)
    {
        _name = name;
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var content = line.Trim();
            // Trim also takes the carriage return of Windows line ends.
            if (content.Length > 0 && !content.StartsWith("//", StringComparison.Ordinal)) _lines.Add(new Line(number, line.Length - line.TrimStart().Length, content));
        }
    }

    /// <summary>
    /// The speaker is one word without spaces, as in "Guard (happy): Welcome." A line such as "And
    /// then: silence" does not match because of the space, and is told without a speaker.
    /// </summary>
    [GeneratedRegex(@"^(?<speaker>\w+)(?: \((?<emote>\w+)\))?: (?<words>.+)$")]
    private static partial Regex Spoken { get; }

    public static List<DialogueNode> Read(string name, string text)
    {
        var script = new DialogueScript(name, text);
        var nodes = new List<DialogueNode>();
        while (script._next < script._lines.Count) nodes.Add(script.Node());
        return nodes;
    }

    /// <summary>A translation: below each name the words of that conversation, one line each.</summary>
    public static Dictionary<string, IReadOnlyList<string>> ReadWords(string name, string text)
    {
        var script = new DialogueScript(name, text);
        var nodes = new Dictionary<string, IReadOnlyList<string>>();
        while (script._next < script._lines.Count)
        {
            var words = new List<string>();
            // A name that comes twice keeps its last list. Indents and leading signs mean nothing
            // here: each line up to the next heading is one entry.
            nodes[script.Heading()] = words;
            while (script.Current is { } line && !IsHeading(line)) words.Add(script.Take().Text);
        }
        return nodes;
    }

    private Line? Current => _next < _lines.Count ? _lines[_next] : null;

    /// <summary>
    /// Callers look at Current first; past the last line this would throw.
    /// </summary>
    private Line Take() => _lines[_next++];

    private static bool IsHeading(Line line) => line.Text.StartsWith("== ", StringComparison.Ordinal);

    private FormatException Error(Line line, string what) => new($"{_name}, line {line.Number}: {what}");

    private string Heading()
    {
        var line = Take();
        return IsHeading(line) ? line.Text[3..].Trim() : throw Error(line, "a conversation begins with '== Name'.");
    }

    private DialogueNode Node()
    {
        var name = Heading();
        _words.Clear();
        var steps = Block(0);
        // Copies the words, because the list is cleared for the next conversation.
        return new DialogueNode(name, steps, [.. _words]);
    }

    private List<DialogueStep> Block(int indent)
    {
        var steps = new List<DialogueStep>();
        // Ends at a line further left, at a heading or at the end of the script, and leaves that
        // line for the caller.
        while (Current is { } line && line.Indent >= indent && !IsHeading(line))
        {
            // Deeper lines below an option or an [if] have been taken by Inner already. One still
            // met here stands below a line that can hold nothing, such as speech.
            if (line.Indent > indent) throw Error(line, "this belongs to nothing above it.");
            if (line.Text[0] == '>') steps.Add(Options(indent));
            else if (line.Text[0] == '[') steps.Add(Instruction(Take()));
            else steps.Add(Speech(Take().Text));
        }
        return steps;
    }

    /// <summary>What stands further right than the line before it.</summary>
    private List<DialogueStep> Inner(int indent) => Current is { } line && line.Indent > indent && !IsHeading(line) ? Block(line.Indent) : [];

    /// <summary>
    /// The index follows reading order, and a translation relies on that order.
    /// </summary>
    private int Word(string text)
    {
        _words.Add(text);
        return _words.Count - 1;
    }

    private LineStep Speech(string text)
    {
        if (Spoken.Match(text) is not { Success: true } spoken) return new LineStep(Word(text), null, null);
        var emote = spoken.Groups["emote"];
        return new LineStep(Word(spoken.Groups["words"].Value), spoken.Groups["speaker"].Value, emote.Success ? emote.Value : null);
    }

    /// <summary>
    /// Gathers neighbouring '&gt;' lines of one indent. The text of an option is numbered before
    /// what is nested in it: "&gt; Yes" gets 3, the reply below it 4.
    /// </summary>
    private OptionsStep Options(int indent)
    {
        var options = new List<DialogueOption>();
        while (Current is { } line && line.Indent == indent && line.Text[0] == '>') options.Add(new DialogueOption(Word(Take().Text[1..].Trim()), Inner(indent)));
        return new OptionsStep(options);
    }

    private DialogueStep Instruction(Line line)
    {
        // "[if not $asked]" becomes "if", "not", "$asked".
        var words = line.Text.Trim('[', ']').Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0 || line.Text[^1] != ']') throw Error(line, "an instruction looks like [Command argument].");
        switch (words[0])
        {
            case "go":
                return new JumpStep(words[1..]);
            case "if":
                // The inner steps must be read first, for they move the cursor to where an [else]
                // may stand. It counts if it has the same indent as its [if].
                var then = Inner(line.Indent);
                var hasElse = Current is { Text: "[else]" } other && other.Indent == line.Indent;
                if (hasElse) Take();
                return new ConditionStep(words[1..], then, hasElse ? Inner(line.Indent) : []);
            case "any":
                return Inner(line.Indent) is { Count: > 0 } choices ? new AnyStep(choices) : throw Error(line, "there is nothing to choose from.");
            case "else":
                // An [else] with its place right after an [if] block is consumed there, so one
                // that arrives here is on its own.
                throw Error(line, "there is no [if] before this [else].");
            default:
                // Whether such a command exists shows when the runner plays it, not while reading.
                return new CommandStep(words);
        }
    }
}
