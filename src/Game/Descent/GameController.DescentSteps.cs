namespace Game;

/// <summary>What a run passes through between two battles, and its end.</summary>
public sealed partial class GameController
{
    private DescentLiftView? _descentLift;

    internal void PrepareLift(string mode, bool rides, bool countsTurns)
    {
        _descentLift ??= DescentLiftView.Create(this, mode);
        _descentLift.AlwaysCountsTurns = countsTurns;
        _descentLift.NarrowPlace = countsTurns ? EscapeStrip.Floor : null;
        _descentLift.ShowHud(rides);
        if (!_battle.resumed && rides) _descentLift.PrepareArrival(_profileState.descent!.round);
    }

    /// <summary>Down to the floor of a new battle; whoever comes back to one is there already.</summary>
    internal Task ArriveAtDescentRound() => _descentLift?.Arrive() ?? Task.CompletedTask;

    internal void RenderDescentHud(int rounds)
    {
        if (_profileState.descent is not { } run) return;
        _descentLift?.Render(run.round, DescentRules.TurnsRemaining(_gameState?.ascensionBattle?.turn ?? 1), rounds);
    }

    public Task ShowDescentShop(DescentPhase phase)
    {
        _descentLift?.ShowHud(false);
        // A run that was left in a shop comes back to it before there was any battle.
        _gameState ??= new GameState();
        _powerupManager.Initialize(_profileState);
        return phase switch
        {
            DescentPhase.Cards => InterGameShopFlow(true),
            DescentPhase.Figures when DescentRules.HasFigureVacancy(_profileState) => CrossGameShopFlow(),
            DescentPhase.Sacrifice => VisitAltar(),
            _ => Task.CompletedTask,
        };
    }

    private async Task VisitAltar()
    {
        await LeaveTable();
        if (boardFog != null) await boardFog.Cover();
        Lifetime.ThrowIfCancellationRequested();
        await DescentAltarView.Show(_profileState);
    }

    /// <summary>True for another run.</summary>
    public async Task<bool> ShowDescentResult()
    {
        await LeaveTable();
        _descentLift?.ShowHud(false);
        return await DescentResultView.Show(_profileState, VerdictReason);
    }
}
