namespace Game;

/// <summary>
/// A run down through the floors: a battle, then the shops and at times the altar, then the next floor. Each step ends with a save, so
/// whoever leaves comes back to where they were.
/// </summary>
public sealed class DescentMode(GameController game, ProfileState profile, IProfileStateProvider provider) : IGameLoop
{
    public IBoardSetupStrategy GetBoardSetupStrategy() => new DescentBoardSetup(profile);

    public BattleRules CreateBattleRules() => new DescentBattleRules();

    public async Task RunCancellable()
    {
        var run = profile.descent!;
        while (run.phase != DescentPhase.Finished)
        {
            var fights = run.phase == DescentPhase.Battle;
            if (!fights) await Visit(run);
            else if (!await Fight(run)) return;
            provider.SaveProfileState(profile);
            if (fights && run.phase != DescentPhase.Finished) await BattleWonWord.Show(game, reward: 0);
        }

        if (await game.ShowDescentResult())
        {
            provider.SaveProfileState(DescentSave.NewRun());
            SceneChange.To(GameScene.Name);
        }
        else
        {
            await game.ReturnToMainScreen();
        }
    }

    /// <summary>False when the scene has ended before the battle did.</summary>
    private async Task<bool> Fight(DescentState run)
    {
        provider.SaveProfileState(profile);
        if (await game.RunGameCancellable(1, presentsEnabled: false) is not { } result) return false;
        profile.storedMana = result.leftoverMana;
        run.battleSnapshot = null;
        run.won = result.status == GameResultStatus.Victory && run.round == DescentRules.RoundCount;
        if (result.status != GameResultStatus.Victory || run.won)
        {
            run.phase = DescentPhase.Finished;
            return true;
        }
        (run.phase, run.sacrificedCards, run.sacrificeReturnPhase) = (DescentRules.AfterVictory(run.round), 0, DescentPhase.Cards);
        return true;
    }

    private async Task Visit(DescentState run)
    {
        await game.ShowDescentShop(run.phase);
        if (run.phase == DescentPhase.Sacrifice)
        {
            run.phase = run.sacrificeReturnPhase;
        }
        else
        {
            run.phase = DescentRules.AfterShop(run.round, run.phase, DescentRules.HasFigureVacancy(profile));
            DescentShop.Clear(profile);
        }
        if (run.phase == DescentPhase.Battle) run.round++;
    }
}

/// <summary>The run's own army against the floor's.</summary>
public sealed class DescentBoardSetup(ProfileState profile) : IBoardSetupStrategy
{
    public BoardSetupConfig GetBoardSetup() => Against(DescentRules.Enemies(profile.descent!.round), profile);

    internal static BoardSetupConfig Against(IEnumerable<Figure> enemies, ProfileState profile) => new()
    {
        useStorm = false,
        initialMana = profile.storedMana,
        figures = [.. profile.purchasedFigures.Select(figure => figure.CloneForNextRound(true)), .. enemies],
    };
}

/// <summary>The run's one file.</summary>
public sealed class DescentProfileStateProvider : IProfileStateProvider
{
    public ProfileState GetInitialProfileState() => DescentSave.Load() ?? DescentSave.NewRun();

    public void SaveProfileState(ProfileState profileState) => DescentSave.Write(profileState);

    public void ClearSaveFiles() => DescentSave.Clear();

    public bool HasSaveFiles() => DescentSave.Exists;
}
