using Engine;

namespace Game.UI;

/// <summary>Writes into a label, letter by letter. The newest text stops an older one that is still being written.</summary>
public sealed class TypingMachine(Label label, TypingBlips? blips = null)
{
    private int _turn;
    private bool _skip;

    /// <summary>Ends when the last letter has stood for its time.</summary>
    public async Task Type(SpokenLine line, double msPerCharacter, CancellationToken token = default)
    {
        var turn = ++_turn;
        _skip = false;
        // All of it is laid out at once, so that no word jumps to the next line while it grows.
        var before = label.CharacterCount;
        label.VisibleCharacters = before;
        label.Text += line.Text;
        var letters = label.CharacterCount - before;
        blips?.OnPrepareForLine(line);
        blips?.OnLineDisplayBegin(line);
        var began = Clocks.Game.Seconds;
        for (var shown = 0; shown < letters;)
        {
            // A letter takes less than a frame.
            var due = _skip ? letters : (int)Math.Min(letters, (Clocks.Game.Seconds - began) * 1000 / msPerCharacter + 1);
            for (; shown < due; shown++)
            {
                if (!_skip) _ = blips?.OnCharacterWillAppear(shown, line, token);
            }
            label.VisibleCharacters = before + shown;
            await Wait.NextFrame(token);
            if (turn != _turn) return;
        }
        label.VisibleCharacters = int.MaxValue;
        blips?.OnLineDisplayComplete();
    }

    /// <summary>Shows the rest at once.</summary>
    public void Skip() => _skip = true;

    /// <summary>Another text in the place of the one that stands there, or is being written.</summary>
    public void Retell(string text)
    {
        Skip();
        label.Text = text;
    }

    public void Clear()
    {
        _turn++;
        label.Text = "";
    }

    public void SetColor(Color color) => label.Color = color;
}
