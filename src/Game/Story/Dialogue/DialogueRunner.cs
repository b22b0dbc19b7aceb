/*
 * Walks the steps of a conversation one after another and waits for the presenters before going
 * on. StartDialogue stops what runs and starts Run, which plays one conversation after another for
 * as long as Play returns the name of a next one. Play calls itself for the branches of options,
 * conditions and random picks. The line and choice that stand on the stage are kept in fields, so
 * that Retell can show them again when the language changes. Stopping works through the
 * cancellation token, which presenters receive with lines and options.
 */
using System.Globalization;
using Engine;

namespace Game.Story;

/// <summary>Plays conversations: hands lines and options to the presenters, commands and questions to the game.</summary>
public sealed class DialogueRunner : Component
{
    private CancellationTokenSource? _running;
    private DialogueNode? _node;
    private LineStep? _line;
    private OptionsStep? _choice;
    /// <summary>
    /// Set by the prefix of a conversation's name and replaced by the player's choice in Retell.
    /// </summary>
    private string _language = "en";

    public List<DialoguePresenter> presenters { get; } = [];

    public ProfilePersistedVariableStorageBehaviour? variableStorage { get; set; }

    /// <summary>Told of every conversation that has ended, also of those that led on to another one.</summary>
    public Action<string>? onNodeComplete { get; set; }

    /// <summary>Ends with the conversation that runs, however it ends.</summary>
    public Task DialogueTask { get; private set; } = Task.CompletedTask;

    public bool IsDialogueRunning => !DialogueTask.IsCompleted;

    protected override void OnCreated() => Localization.Follow(this, Retell);

    protected override void OnDestroyed() => Stop();

    /// <param name="name">Of a conversation, perhaps with a language before it: <c>de_Guard_Intro_1</c>.</param>
    public void StartDialogue(string name)
    {
        Stop();
        _running = new CancellationTokenSource();
        DialogueTask = Run(name, _running.Token);
    }

    /// <summary>Ends the running conversation where it stands.</summary>
    public void Stop()
    {
        // Cancels without waiting: DialogueTask completes after the presenters have been told of
        // the end, so IsDialogueRunning can stay true for a while after this.
        _running?.Cancel();
        _running = null;
    }

    private async Task Run(string start, CancellationToken token)
    {
        foreach (var presenter in presenters) await presenter.OnDialogueStartedAsync();
        try
        {
            // A jump gives the next name and the loop goes round again within one run, so
            // presenters are told of start and end once for a whole chain. Null ends it.
            for (string? name = start; name != null;)
            {
                (_language, var plain) = StoryController.SplitLanguage(name);
                if (!DialogueLibrary.Nodes.TryGetValue(plain, out _node))
                {
                    Log.Error($"There is no conversation '{plain}'.");
                    break;
                }
                var next = await Play(_node.Steps, null, token);
                // Passes the name as it was asked for, with its language prefix if it had one.
                onNodeComplete?.Invoke(name);
                name = next;
            }
        }
        catch (OperationCanceledException) when (token.IsCancellationRequested)
        {
            // Stopped.
        }
        finally
        {
            (_line, _choice) = (null, null);
            foreach (var presenter in presenters)
            {
                // The run may end because the scene is being destroyed, and then a presenter can
                // be gone before its turn comes.
                if (presenter.Exists()) await presenter.OnDialogueCompleteAsync();
            }
        }
    }

    /// <summary>
    /// The same index fits either language, because WordsIn returns a translation only if it has as
    /// many words as the script.
    /// </summary>
    private string Words(int word) => _node!.WordsIn(_language)[word];

    private SpokenLine Spoken(LineStep line) => new(Words(line.Word), line.Speaker, line.Emote);

    private List<string> Offered(OptionsStep? choice) => choice?.Options.Select(option => Words(option.Word)).ToList() ?? [];

    /// <summary>What stands there, and whatever follows, in the language chosen now.</summary>
    private void Retell()
    {
        _language = Localization.CurrentLanguage;
        // The line stays set after it has been read, so while a choice is open its question is
        // told again together with the answers.
        if (_line == null) return;
        foreach (var presenter in presenters) presenter.Retell(Spoken(_line), Offered(_choice));
    }

    /// <param name="after">What follows the last of them.</param>
    /// <returns>The conversation to go on with.</returns>
    private async Task<string?> Play(IReadOnlyList<DialogueStep> steps, DialogueStep? after, CancellationToken token)
    {
        for (var i = 0; i < steps.Count; i++)
        {
            // For the last step of a branch, what comes next is whatever follows the branch
            // itself. A line that ends an [if] block directly before options is thereby still seen
            // as a question.
            var (step, next) = (steps[i], i + 1 < steps.Count ? steps[i + 1] : after);
            token.ThrowIfCancellationRequested();
            switch (step)
            {
                case LineStep line:
                    _line = line;
                    var spoken = Spoken(line) with { IsQuestion = next is OptionsStep };
                    // Waits until the slowest presenter has finished the line.
                    await Task.WhenAll(presenters.ConvertAll(presenter => presenter.RunLineAsync(spoken, token)));
                    break;
                case CommandStep command:
                    Execute(command.Command);
                    break;
                case JumpStep jump:
                    // A target that gives no string returns null, which the calling Play takes for
                    // a branch that simply ran out.
                    return Evaluate(jump.Target) as string;
                default:
                    // Options, conditions and random picks differ just in how they select the
                    // steps; these are then played the same way. A pick is wrapped as a list of
                    // one.
                    var branch = step switch
                    {
                        OptionsStep choice => choice.Options[await Choose(choice, token)].Steps,
                        ConditionStep condition => Holds(condition.Condition) ? condition.Then : condition.Else,
                        AnyStep any => [Chance.Decoration.Pick(any.Steps)],
                        _ => throw new InvalidOperationException($"Nobody plays {step}."),
                    };
                    // A name from within a branch leaves the remaining steps of each level above
                    // it; null goes on with the next step here.
                    if (await Play(branch, next, token) is { } other) return other;
                    break;
            }
        }
        return null;
    }

    private async Task<int> Choose(OptionsStep choice, CancellationToken token)
    {
        // Set while the answers stand there, so that Retell can offer them in another language. On
        // cancellation the line below is not reached and Run clears it.
        _choice = choice;
        var options = Offered(choice);
        var answers = await Task.WhenAll(presenters.ConvertAll(presenter => presenter.RunOptionsAsync(options, token)));
        _choice = null;
        token.ThrowIfCancellationRequested();
        // The first presenter in the list with an answer decides; if none gives one, the first
        // option is taken.
        return answers.FirstOrDefault(answer => answer != null) ?? 0;
    }

    private void Execute(string[] command)
    {
        // Matches exactly three words with a $ name in the middle. The value becomes a bool if it
        // reads as one, else a number, else text: "true" is stored as a flag, "4" as 4, "Guard" as
        // a word. Other commands are called as functions and their result is dropped.
        if (command is ["set", ['$', ..] name, var value])
        {
            if (bool.TryParse(value, out var flag)) variableStorage?.SetValue(name, flag);
            else if (float.TryParse(value, CultureInfo.InvariantCulture, out var number)) variableStorage?.SetValue(name, number);
            else variableStorage?.SetValue(name, value);
        }
        else
        {
            Evaluate(command);
        }
    }

    /// <summary><c>HasArcFor Guard</c>, <c>not $asked</c>, <c>Affection Guard >= 4</c>.</summary>
    private bool Holds(string[] condition)
    {
        // Tested before the comparison, so "not Affection Guard >= 4" negates the comparison as a
        // whole.
        if (condition is ["not", .. var rest]) return !Holds(rest);
        if (condition is [.. var left, ">=", var limit])
        {
            // Null converts to 0, so "$gold >= 4" with the variable unset compares 0 with 4 and
            // fails.
            return Convert.ToSingle(Evaluate(left), CultureInfo.InvariantCulture) >= float.Parse(limit, CultureInfo.InvariantCulture);
        }
        // Nothing but a boolean true holds; a number or a text does not.
        return Evaluate(condition) is true;
    }

    /// <summary>A variable, the result of one of the game's functions, or the word itself.</summary>
    private object? Evaluate(string[] words)
    {
        var name = words[0];
        if (name[0] == '$') return Variable(name);
        // A lone word that names no function stands for itself, which is how "go Guard_Intro_2"
        // yields a conversation. A function of the same name would win. With arguments behind it,
        // an unknown word is an error.
        if (!StoryFunctions.Bindings.TryGetValue(name, out var function)) return words.Length == 1 ? name : throw new FormatException($"The game has no '{name}'.");
        // Each further word becomes one string argument; DynamicInvoke throws if their number does
        // not fit the function.
        object[] arguments = words[1..];
        return function.DynamicInvoke(arguments);
    }

    private object? Variable(string name)
    {
        if (variableStorage == null) return null;
        // Asks for each type in turn, since the type under which the value was stored is not known
        // here; unset gives null.
        if (variableStorage.TryGetValue(name, out bool flag)) return flag;
        if (variableStorage.TryGetValue(name, out float number)) return number;
        return variableStorage.TryGetValue(name, out string? text) ? text : null;
    }
}
