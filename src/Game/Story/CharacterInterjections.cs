using Engine;

namespace Game.Story;

/// <summary>What the opponent says during a battle.</summary>
public sealed partial class CharacterInterjections : Component
{
    public Character? _overrideCharacter;

    public void Init(ProfileState profileState) { }
    public void Show() { }
    public void Hide() { }
    public void OnFigureEaten(Figure figure) { }
    public void OnAllPodsDestroyed() { }
    public void OnTreatLaunch() { }
    public void OnMultikill() { }
    public Task OnRoundStart() => Task.CompletedTask;
    public Task OnRoundWon() => Task.CompletedTask;
    public Task OnRoundLost() => Task.CompletedTask;
    public Task OnNewTurn() => Task.CompletedTask;
    public Task OnMidgame() => Task.CompletedTask;
    public Task OnEndGamePlayerWinning() => Task.CompletedTask;
    public Task OnEndGamePlayerLosing() => Task.CompletedTask;
}

/// <summary>The Silver Queen, who saves a piece now and then and says so.</summary>
public sealed partial class QueenInterjection : Component
{
    public async Task OnFigureProtected() => await Wait.Seconds(1.5, Lifetime);
}
