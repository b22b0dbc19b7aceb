using Engine;

namespace Game.UI;

/// <summary>Shows where a conversation is held: with the host of the round, the companion of a finale, or whoever else has the first word.</summary>
public sealed class HostsHall : DialoguePresenter
{
    private bool _isChosen;

    public required Wallpaper hall { get; init; }

    public required GameController game { get; init; }

    public static string Picture(Character? host) =>
        host is { } somebody && Resources.Exists($"Scenes/Hosts/{somebody}.png") ? $"Scenes/Hosts/{somebody}" : "Scenes/Hall";

    public override Task OnDialogueStartedAsync()
    {
        _isChosen = false;
        var round = game.GetCurrentProfileState().currentRoundId;
        Enter(StoryController.companion ?? (Rounds.IndexOf(round) < 0 ? null : Characters.CharacterForRound(round)));
        return Task.CompletedTask;
    }

    public override Task RunLineAsync(SpokenLine line, CancellationToken token)
    {
        if (!_isChosen && Characters.FromName(line.Speaker) is { } speaker)
        {
            Enter(speaker);
            _isChosen = true;
        }
        return Task.CompletedTask;
    }

    private void Enter(Character? host) => hall.Picture = Picture(host);
}
