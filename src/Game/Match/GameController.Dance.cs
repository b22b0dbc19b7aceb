using Engine;

namespace Game;

/// <summary>
/// Rounds that are danced: the opponent moves on every beat, with a move that it made up shortly before, and the player at any time, the
/// better the nearer to the beat.
/// </summary>
public sealed partial class GameController
{
    /// <summary>A beat of the dance is a bar of its music, which counts four at 126 in a minute.</summary>
    private const float BarsPerMinute = 126 / 4f;

    public async Task InitializeDanceModeCancellable()
    {
        if (_boardSetupConfig is not { } setup) return;
        var state = _gameState!;
        Logging.Info($"InitializeDanceMode: useDanceMode = {setup.useDanceMode}");
        state.isDanceModeActive = setup.useDanceMode;
        if (!danceFloor.Exists())
        {
            if (setup.useDanceMode) Log.Warning("Dance mode is enabled but DanceFloor component is not assigned in GameController!");
            state.isDanceModeActive = false;
            return;
        }
        danceFloor.Node.Active = setup.useDanceMode;
        if (!setup.useDanceMode) return;

        (danceFloor.OnAIPreparation, danceFloor.OnBeatComplete) = (OnDanceFloorAIPreparation, OnDanceFloorBeatComplete);
        soundtrackController?.SetDanceModeTrack(setup.danceModeSoundtrack);
        danceFloor.SetBPM(BarsPerMinute);
        danceFloor.MusicPosition = () => soundtrackController?.DancePosition;
        state.preparedAiMove = null;
        danceFloor.CreateDanceFloorTiles();
        // The beat begins with the play, once the board is seen.
        await Wait.Until(() => _runningGame || state != _gameState, Lifetime);
        if (state != _gameState) return;
        danceFloor.StartDanceFloor();
        Logging.Lifecycle("Dance mode started");
    }

    private const int MostThoughts = 3;

    /// <summary>Nobody dances while the next board is laid out, or while the player reads a menu.</summary>
    private bool Dances => _gameState is { isDanceModeActive: true } && BattleGoesOn && !_battle.settingUpSubround && !Interactions.ScreenIsOpen;

    private void OnDanceFloorAIPreparation()
    {
        if (Dances) PrepareAIMove().Forget();
    }

    /// <summary>Thinks on a copy; meanwhile the dance goes on, so its figures are looked up again afterwards.</summary>
    public async Task PrepareAIMove()
    {
        for (var thought = 0; thought < MostThoughts && _battle.ai != null && Dances; thought++)
        {
            var state = _gameState!;
            var clone = state.Clone();
            clone.isWhiteTurn = false;
            var chosen = await _battle.ai.PickMove(clone);
            if (state != _gameState || !Dances) return;
            if (chosen == null)
            {
                Logging.Lifecycle("No AI move found during dance mode");
                // During a finale the answer may still change; the next beat asks again. Whoever will thaw lets this one pass.
                if (!FinaleRuns) CheckBlackLoss();
                return;
            }
            if (Rebind(chosen) is { } prepared)
            {
                state.preparedAiMove = prepared;
                return;
            }
            Logging.Lifecycle($"Originally prepared move {chosen} is no longer valid. Preparing a new move.");
        }
    }

    /// <summary>The same moves with the figures that stand there now; null when one of them is gone.</summary>
    private MoveSet? Rebind(MoveSet chosen)
    {
        var moves = new List<Move>();
        foreach (var move in chosen.moves)
        {
            if (_gameState!.GetFigureAtPosition(move.figure.position) is not { side: PlayerSide.Black } figure) return null;
            moves.Add(move with { figure = figure });
        }
        return new MoveSet(moves);
    }

    private void OnDanceFloorBeatComplete()
    {
        if (_gameState is not { } state) return;
        state.beatCounter++;
        if (_gameResult.HasSignal()) danceFloor!.StopDanceFloor();
        // Whoever reads how to dance is not danced over.
        if (!Dances || tutorialController.OrNull() is { HasExplanation: true }) return;
        ExecutePreparedAIMove().Forget();
        RenderState(false);
    }

    /// <summary>
    /// The dance has gone on since the move was chosen: whoever was to make it may be frozen or dying by now, or find the way barred. What it
    /// takes in passing is looked up anew, too.
    /// </summary>
    private MoveSet? AsItStandsNow(MoveSet? prepared)
    {
        bool CanDance(Figure figure) => StandsOnBoard(figure) && figure.side == PlayerSide.Black && GetFigureRenderer(figure).OrNull()?.isBeingDestroyed != true;

        if (prepared?.moves.TrueForAll(move => CanDance(move.figure)) != true) return null;
        return prepared.moves.Count == 0 ? prepared : FindMatchingMoveSet(prepared.primaryMove.figure, prepared.primaryMove.toPosition);
    }

    public async Task ExecutePreparedAIMove()
    {
        var state = _gameState!;
        // The last beat's blow may still be shown; what was due with it waits no longer.
        EndWhatIsDue();
        // Each beat is a turn of Black's, with or without a move: what lasts for turns goes by them.
        state.fullMoveNumber++;
        state.ascensionBattle!.turn++;
        if (AsItStandsNow(state.preparedAiMove) == null)
        {
            Logging.Lifecycle("No valid AI dance move prepared - falling back to just-in-time move selection");
            state.preparedAiMove = null;
            await PrepareAIMove();
        }
        if (!StillIn(state) || !Dances) return;
        if (AsItStandsNow(state.preparedAiMove) is { } answer)
        {
            state.preparedAiMove = null;
            await Interactions.WithoutLocks(() => Task.WhenAll(answer.moves.ConvertAll(move => ExecuteMove(move, ordinaryPlayerMove: false))));
        }
        else
        {
            Logging.Lifecycle("Still no valid AI dance move prepared - skipping the move");
        }
        if (!StillIn(state)) return;
        await OnFinishAiTurn(passTurn: false);
    }

    public Task ProcessTurnTimingQuality(DanceFloor.TimingQuality quality) => _battle.behaviors.OnTimedMove(this, quality);
}
