using Engine;

namespace Game.UI;

/// <summary>Writes the lines of a conversation and waits after each for the player, unless answers follow. The first request finishes the line, the next one goes on.</summary>
public sealed class LinePresenter : DialoguePresenter
{
    private const double MillisecondsPerLetter = 24;

    private TypingMachine _typingMachine = null!;
    private bool _writes;
    private bool _goesOn;

    public required Label text { get; init; }

    /// <summary>Shown while the conversation waits for the player.</summary>
    public required Node waitingSign { get; init; }

    protected override void OnCreated() => _typingMachine = new TypingMachine(text, Node.Add<TypingBlips>());

    public void RequestHurryUp()
    {
        if (_writes) _typingMachine.Skip();
        else _goesOn = true;
    }

    public override void Retell(SpokenLine line, IReadOnlyList<string> options) => _typingMachine.Retell(line.Text);

    public override async Task RunLineAsync(SpokenLine line, CancellationToken token)
    {
        _typingMachine.Clear();
        try
        {
            _writes = true;
            await _typingMachine.Type(line, MillisecondsPerLetter, token);
            (_writes, _goesOn) = (false, false);
            if (line.IsQuestion) return;
            waitingSign.Active = true;
            while (!_goesOn) await Wait.NextFrame(token);
        }
        finally
        {
            _writes = false;
            if (waitingSign.Exists()) waitingSign.Active = false;
        }
    }
}
