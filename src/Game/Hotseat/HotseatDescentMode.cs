namespace Game.Hotseat;

/// <summary>A whole match for two: the pages before it, then the rounds of an Escape or one Versus, then the result and perhaps another.</summary>
public sealed class HotseatDescentMode(GameController game, ProfileState profile) : IGameLoop
{
    public IBoardSetupStrategy GetBoardSetupStrategy() => new HotseatBoardSetup(profile);

    public BattleRules CreateBattleRules() => HotseatMatch.Current is { mode: HotseatMode.Versus } ? new VersusBattleRules() : new EscapeBattleRules();

    public async Task RunCancellable()
    {
        var match = HotseatMatch.Current!;
        if (!match.ready)
        {
            switch (await game.ShowHotseatSetup())
            {
                case HotseatStart.Leave:
                    await game.ReturnToMainScreen();
                    return;
                case HotseatStart.Continue:
                    SceneChange.To(GameScene.Name);
                    return;
            }
            match.ready = true;
            HotseatSave.Clear();
        }
        if (!match.startCounted)
        {
            match.startCounted = true;
            FunnelEvents.PassAndPlayStarted(match.ModeName, match.entry);
        }
        game.TakeSeats();
        if (match.mode == HotseatMode.Versus) await RunVersus(match);
        else await RunEscape(match);
    }

    private async Task RunVersus(HotseatMatch match)
    {
        // No result: the scene has gone, and the match waits in its file.
        if (await game.RunGameCancellable(1, presentsEnabled: false) == null) return;
        HotseatSave.Clear();
        game.ConcludeVersus();
        if (await game.ShowVersusResult())
        {
            match.StartRematch();
            SceneChange.To(GameScene.Name);
        }
        else
        {
            await game.ReturnToMainScreen();
        }
    }

    private async Task RunEscape(HotseatMatch match)
    {
        var (half, run) = (match.CurrentHalf, profile.descent!);
        while (!half.finished)
        {
            HotseatSave.Write(match);
            if (run.phase != DescentPhase.Battle) await Shop(match, run);
            else if (!await Fight(match, half, run)) return;
        }

        if (match is { Finished: true, endCounted: false })
        {
            match.endCounted = true;
            FunnelEvents.PassAndPlayEnded(match.ModeName, "finished", match.halves.Sum(played => played.roundsCleared));
        }
        if (!await game.ShowHotseatScreen())
        {
            await game.ReturnToMainScreen();
            return;
        }
        if (match.Finished)
        {
            HotseatSave.Clear();
            match.StartRematch();
        }
        else
        {
            match.StartSecondHalf();
            HotseatSave.Write(match);
        }
        SceneChange.To(GameScene.Name);
    }

    private async Task Shop(HotseatMatch match, DescentState run)
    {
        using (HotseatShopNote.Show(match)) await game.ShowDescentShop(run.phase);
        run.phase = run.phase == DescentPhase.Sacrifice
            ? run.sacrificeReturnPhase
            : DescentRules.AfterShop(run.round, run.phase, DescentRules.HasFigureVacancy(profile));
        DescentShop.Clear(profile);
        if (run.phase == DescentPhase.Battle) run.round++;
    }

    /// <summary>False when the battle was left without a result.</summary>
    private async Task<bool> Fight(HotseatMatch match, HotseatHalf half, DescentState run)
    {
        if (await game.RunGameCancellable(1, presentsEnabled: false) is not { } result) return false;
        var cleared = result.status == GameResultStatus.Victory;
        profile.storedMana = result.leftoverMana;
        run.battleSnapshot = null;
        game.RecordHotseatBattle(cleared);
        if (cleared)
        {
            half.roundsCleared++;
            half.turnsUsed += game.LastBattleTurn;
        }
        else
        {
            half.lostInRound = run.round;
        }

        if (cleared && run.round < HotseatMatch.RoundsPerHalf)
        {
            (run.phase, run.sacrificedCards, run.sacrificeReturnPhase) = (DescentRules.AfterVictory(run.round), 0, DescentPhase.Cards);
            return true;
        }
        (run.won, run.phase, half.finished) = (cleared, DescentPhase.Finished, true);
        HotseatSave.Write(match);
        await game.TellWhyRunawayIsCaught();
        return true;
    }
}

/// <summary>Equal armies for a Versus; the runaway's own army against the round's guards for an Escape.</summary>
public sealed class HotseatBoardSetup(ProfileState profile) : IBoardSetupStrategy
{
    public BoardSetupConfig GetBoardSetup() => HotseatMatch.Current is { mode: HotseatMode.Versus }
        ? new BoardSetupConfig { useStorm = false, figures = VersusRules.StartingBoard(), initialMana = VersusRules.StartingMana }
        : DescentBoardSetup.Against(HotseatRules.Enemies(profile.descent!.round), profile);
}

/// <summary>The match keeps its own profile and its own file.</summary>
public sealed class HotseatProfileStateProvider : IProfileStateProvider
{
    public ProfileState GetInitialProfileState() => (HotseatMatch.Current ?? HotseatMatch.Start()).profile;

    public void SaveProfileState(ProfileState profileState)
    {
        if (HotseatMatch.Owns(profileState) && HotseatMatch.Current is { mode: HotseatMode.Escape, Finished: false } match) HotseatSave.Write(match);
    }

    public void ClearSaveFiles() { }

    public bool HasSaveFiles() => false;
}
