using Engine;

namespace Game.UI;

/// <summary>A speaker's portrait and their words in one, for places without a whole stage.</summary>
public sealed class CharacterDialogue : Component
{
    private const double MsPerCharacter = 30;

    /// <summary>Where the portrait stands; hidden while nobody speaks.</summary>
    public required Node avatarCenter { get; init; }

    public required Label text { get; init; }

    private AvatarDialoguePresenter _portrait = null!;
    private TypingMachine _typing = null!;

    protected override void OnCreated()
    {
        _portrait = Node.Add(new AvatarDialoguePresenter { avatarCenter = avatarCenter, frame = avatarCenter });
        _typing = new TypingMachine(text);
    }

    /// <param name="onFinished">Called when the whole line stands there.</param>
    public void RunLine(SpokenLine line, Action? onFinished = null)
    {
        Show().Forget();

        async Task Show()
        {
            _typing.Clear();
            await _portrait.RunLineAsync(line, Lifetime);
            await _typing.Type(line, MsPerCharacter, Lifetime);
            onFinished?.Invoke();
        }
    }

    /// <summary>Whoever waits for the end hears of it, even when the view is hidden.</summary>
    public void DismissLine(Action? onComplete = null)
    {
        if (IsRunning) _typing.Clear();
        onComplete?.Invoke();
    }

    public Task ChangeEmote(string characterName, string emotion) => _portrait.ChangeEmote(characterName, emotion);
}
