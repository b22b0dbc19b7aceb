using Engine;

namespace Game.Story;

/// <summary>Shows who speaks in a conversation. Until conversations are played, nobody does.</summary>
public sealed partial class AvatarDialoguePresenter : Component
{
    public Task ChangeEmote(string characterName, string emotion) => Task.CompletedTask;
}
