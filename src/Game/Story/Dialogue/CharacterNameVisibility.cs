using Engine;

namespace Game.UI;

/// <summary>The name plate: in the player's language for the court, as written for anybody else, and none for what is told.</summary>
public sealed class CharacterNameVisibility : DialoguePresenter
{
    public required Node plate { get; init; }

    public required Label characterName { get; init; }

    public override Task RunLineAsync(SpokenLine line, CancellationToken token)
    {
        plate.Active = !string.IsNullOrEmpty(line.Speaker);
        var speaker = Characters.FromName(line.Speaker);
        characterName.Says(() => Localization.ToUpper(speaker is { } character ? Localization.GetString(Characters.NameKey(character)) : line.Speaker?.Replace('_', ' ') ?? ""));
        return Task.CompletedTask;
    }
}
