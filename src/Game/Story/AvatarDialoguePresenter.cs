using Engine;

namespace Game.UI;

/// <summary>Shows who speaks: the portrait stays, with its face, as long as the same person goes on.</summary>
public sealed class AvatarDialoguePresenter : DialoguePresenter
{
    /// <summary>Where the portrait stands.</summary>
    public required Node avatarCenter { get; init; }

    /// <summary>Goes away while nobody speaks.</summary>
    public required Node frame { get; init; }

    private AvatarRenderer? _shown;

    public override Task RunLineAsync(SpokenLine line, CancellationToken token)
    {
        var speaker = Characters.FromName(line.Speaker);
        frame.Active = speaker != null;
        if (!_shown.Exists() || _shown.character != speaker)
        {
            if (_shown.Exists()) _shown.Node.DestroyNow();
            _shown = speaker is { } somebody ? AvatarRenderer.Create(somebody, avatarCenter) : null;
        }
        if (line.Emote != null) _shown.OrNull()?.SetEmote(line.Emote);
        return Task.CompletedTask;
    }

    /// <summary>Changes the face of that character wherever one is shown.</summary>
    public async Task ChangeEmote(string characterName, string emotion)
    {
        Logging.Info($"ChangeEmote {characterName} {emotion}");
        if (Characters.FromName(characterName) is not { } character)
        {
            Logging.Error($"Character not found: {characterName}");
            return;
        }
        // The line that goes with it may only now bring the portrait.
        await Wait.NextFrame(Lifetime);
        foreach (var avatar in Scenes.FindAll<AvatarRenderer>())
        {
            if (avatar.character == character) avatar.SetEmote(emotion);
        }
    }
}
