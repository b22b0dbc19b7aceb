using System.Text.RegularExpressions;
using Engine;
using Game.Ascension;
using Game.Replay;

namespace Game;

/// <summary>Plays each step of an ended battle again and names those that come out differently. Anything a film could get wrong shows here first.</summary>
public sealed partial class ReplayCheck : IDisposable
{
    private readonly GameController _game;
    private readonly Dictionary<ReplayAction, string> _lived = [];
    private string? _again;

    public ReplayCheck(GameController game)
    {
        _game = game;
        game.VictoryReplay.KeepsAll = true;
        game.ReplayActionEnded += Note;
    }

    public int Steps { get; private set; }

    public List<string> Findings { get; } = [];

    private void Note(ReplayAction action)
    {
        if (_game.IsReplaying) _again = Describe();
        else _lived[action] = Describe();
    }

    /// <param name="breaks">Breaks each step off after some frames, and looks whether the battle's end comes back and stays.</param>
    public async Task Run(Dice? breaks = null)
    {
        // The last blow still echoes when the verdict has fallen.
        await Wait.Seconds(8, _game.Lifetime);
        var end = Describe();
        foreach (var action in _game.VictoryReplay.Actions.Where(_lived.ContainsKey).ToList())
        {
            Steps++;
            _again = null;
            var step = _game.ReplayActionCancellable(action, rewind: true);
            if (breaks != null) await BreakOff(step, action, end, breaks);
            else await Compare(step, action);
        }
        await _game.EndReplay();
        Expect(end, Describe(), "the end of the battle");
        _lived.Clear();
    }

    private async Task Compare(Task step, ReplayAction action)
    {
        try
        {
            await step;
            Expect(_lived[action], _again!, Name(action));
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Findings.Add($"{Name(action)}: {error.GetType().Name} {error.Message}");
        }
    }

    private async Task BreakOff(Task step, ReplayAction action, string end, Dice breaks)
    {
        for (var frames = breaks.Int(40); frames > 0 && !step.IsCompleted; frames--) await Wait.NextFrame();
        step.Forget();
        await _game.EndReplay();
        for (var frames = 60; frames > 0; frames--) await Wait.NextFrame();
        Expect(end, Describe(), $"after {Name(action)}");
    }

    private void Expect(string wanted, string found, string where)
    {
        if (wanted == found) return;
        var at = wanted.Zip(found).TakeWhile(pair => pair.First == pair.Second).Count();
        string Part(string text) => text[Math.Max(0, at - 120)..Math.Min(text.Length, at + 120)];
        Findings.Add($"{where}:\n    {Part(wanted)}\n    {Part(found)}");
    }

    private static string Name(ReplayAction action) => action.card?.type.ToString() ?? $"{action.kind} {string.Join(", ", action.moves!.Select(move => $"{move.figure.type} to {move.toPosition.ToFen()}"))}";

    private string Describe()
    {
        var state = _game.GetGameState()!;
        var investments = string.Join(",", state.ascensionBattle!.effects.investments.Values.Order());
        return $"{Chance.Rules.State} {_game.GetCurrentFen()} {investments} {Names().Replace(AscensionSave.Snapshot(state), "")}";
    }

    /// <summary>Effects are given a new name each time, and a map of names has no order.</summary>
    [GeneratedRegex("(investment:)?[0-9a-f]{8}-[0-9a-f-]{27}(\":[0-9]+)?")]
    private static partial Regex Names();

    public void Dispose()
    {
        _game.ReplayActionEnded -= Note;
        _game.VictoryReplay.KeepsAll = false;
    }
}
