using Engine;

namespace Game;

/// <summary>One battle from its empty board to its result.</summary>
public sealed partial class GameController
{
    /// <summary>
    /// What belongs to one battle beside its <see cref="GameState"/>. Each concern declares its own part in its own file. The next battle
    /// begins with a new object, so nothing has to be emptied by hand.
    /// </summary>
    private sealed partial class Battle
    {
        /// <summary>The boards that have followed the first one, less one.</summary>
        public int subround = -1;
        public bool settingUpSubround;

        /// <summary>Black began without a king.</summary>
        public bool withoutKing;

        /// <summary>What stands on the table and leaves it with the battle.</summary>
        public readonly List<Node> nodes = [];

        public void Clear()
        {
            foreach (var node in nodes) node.Destroy();
            foreach (var marker in exits)
            {
                if (marker.Exists()) marker.Hide().Forget();
            }
            (ai as IDisposable)?.Dispose();
        }
    }

    private const double LongestStep = 10;

    private Battle _battle = new();

    public async Task<GameResult?> RunGameCancellable(float difficulty, bool presentsEnabled)
    {
        if (!this.Exists()) return null;
        HideUnconfiguredBoardEffects();
        await Wait.NextFrame(Lifetime);
        await Wait.Until(() => !_selectingPresent, Lifetime);
        await LetLastStepsEnd();

        _gameState = new GameState { ascensionBattle = new Ascension.BattleState() };
        Cleanup();
        TakeRules();
        CreateOpponents(difficulty);
        ChooseBoard();

        _gameState.mana = Math.Max(_boardSetupConfig!.initialMana, _profileState.storedMana);
        // Powerups count from the first battle on, so they are activated before their bonus is asked for.
        _powerupManager.Initialize(_profileState);
        var bonus = _powerupManager.GetTotalExtraManaAtRoundStart();
        if (bonus > 0)
        {
            _gameState.mana += bonus;
            Logging.Info($"Granted {bonus} extra mana from powerups at round start");
        }

        if (_gameResult.HasSignal())
        {
            var early = (await _gameResult.WaitForSignal(Lifetime))!.Value;
            Logging.Lifecycle($"Got preemptive game result signal: {early}");
            return new GameResult(early, Math.Max(0, _gameState.mana));
        }

        LayOutBoard();
        await Wait.NextFrame(Lifetime);
        InitializeFogOfWar();
        InitializeStorm();
        InitializeDanceModeCancellable().Forget();
        // The machine stands before presents are laid, so that none lies below it.
        if (_profileState.currentRoundId == Rounds.ZEZU) _battle.megapieceAi.InitializeMegapieceArea(this);
        if (presentsEnabled) InitPresents();

        StartMusicAndVoices();
        await Wait.NextFrame(Lifetime);
        Remarks?.OnRoundStart().Forget();
        soundtrackController?.OnGameStart();
        _battle.withoutKing = _gameState.GetKing(PlayerSide.Black) == null;

        await Task.WhenAll(boardFog?.Reveal() ?? Task.CompletedTask, BattleRules.Arrive());
        await BattleRules.Announce();

        _runningGame = true;
        _gameState.currentState = GameState.CurrentState.Playing;
        RenderState(false);
        StartFirstTurn();

        var status = (await _gameResult.WaitForSignal(Lifetime))!.Value;
        return EndBattle(status);
    }

    /// <summary>A card or a blow of the last battle that is still under way would strike on this one's board.</summary>
    private async Task LetLastStepsEnd()
    {
        var (battle, until) = (_battle, Clocks.Game.Seconds + LongestStep);
        bool HasEnded() => battle is { activeCard: null, movesUnderWay: 0, removals: 0 } && battle.turnPass.IsCompleted && battle.aiStep.IsCompleted;
        await Wait.Until(() => HasEnded() || Clocks.Game.Seconds >= until, Lifetime);
        if (!HasEnded()) Log.Warning("A step of the last battle does not end; the next one begins all the same.");
    }

    private void ChooseBoard()
    {
        _boardSetupStrategy = _gameLoop.GetBoardSetupStrategy();
        if (Cheats.boardTestingMode && Cheats.corruptedTestingMode) throw new InvalidOperationException("Multiple board testing modes are enabled");
        if (Cheats.boardTestingMode) _boardSetupStrategy = new FullBoardSetupStrategy();
        if (Cheats.corruptedTestingMode) _boardSetupStrategy = new CorruptedBoardSetupStrategy();
        _boardSetupConfig = _boardSetupStrategy.GetBoardSetup();
        ResetReplayForRound();
    }

    /// <summary>As soon as the round is known: the table is seen before its story, too.</summary>
    private void DressTable(string? roundId) => boardRenderer.Get<BoardTable>()?.StandOn(roundId);

    private void LayOutBoard()
    {
        var (state, setup) = (_gameState!, _boardSetupConfig!);
        state.megapieceHealth = setup.initialMegapieceHealth;
        HideAllContainers();
        Show(inGameContainer, true);
        Show(danceTimerContainer, setup.useDanceMode);
        DressTable(setup.roundId);

        state.InitFromProfileState(_profileState);
        state.hand.AddRange(setup.initialHand);
        AddFiguresInternal(setup.figures, animate: false);

        // A battle that was saved halfway replaces the state here.
        BattleRules.Prepare();
        state = _gameState!;
        if (!_battle.resumed) state.figuresAtTheStartOfTheRound.AddRange(state.figures.Select(figure => figure.Clone()));

        state.exitSquares.AddRange(setup.exitSquares);
        foreach (var position in setup.initialMinePositions) AddMine(position);
        state.roundWithPods = state.figures.Exists(figure => figure.type == FigureType.Pod);

        ApplyInitialLinkEffectsCancellable().Forget();
        RenderState(true);
        RegisterBodyguardHooks();
        RegisterShapeShifterHooks();
        _powerupManager.OnGameStart(this);
        if (!_battle.resumed) _powerupManager.OnRoundStart(this);
    }

    private void StartMusicAndVoices()
    {
        var round = _profileState.currentRoundId;
        var onFloor = Rounds.IsRandomFloor(round);
        characterInterjections?.Init(_profileState);
        var overridden = Cheats.trailerMode && _boardSetupConfig!.overrideCharacter != null;
        if (overridden && characterInterjections != null) characterInterjections._overrideCharacter = _boardSetupConfig!.overrideCharacter;
        if (!onFloor || overridden) Remarks?.Show();
        if (onFloor || !BattleRules.OpponentIsCharacter) soundtrackController?.SetRandomFloorMusic();
        else soundtrackController?.SetCharacter(Characters.CharacterForRound(round));
    }

    private void StartFirstTurn()
    {
        if (!_battle.resumed)
        {
            OnPlayerTurnStart(firstTurn: true, continuation: false);
            PassWhileFrozenIn();
            return;
        }

        RestoreAscensionEffects();
        RenderState(false);
        if (BattleRules.CheckEnd()) return;
        if (_gameState!.ascensionBattle is { pendingPassTurn: true }) PassDueTurn().Forget();
        else BattleRules.ResumeTurn();
    }

    /// <summary>Its move was over when the battle was left. After Black's the table has yet to change hands.</summary>
    private async Task PassDueTurn()
    {
        var state = _gameState!;
        if (!state.isWhiteTurn) await BattleRules.EndEnemyTurn();
        if (StillIn(state)) PassTurn();
    }

    private GameResult EndBattle(GameResultStatus status)
    {
        _runningGame = false;
        _gameResult.Clear();
        AbandonInput();
        IOverTable.LeaveAll();
        handRenderer.Clear(false);
        Show(inGameContainer, false);
        _powerupManager.OnRoundEnd(this, status);
        SaveSurvivingFiguresForNextRound();
        _profileState.totalGamesPlayed++;
        if (status == GameResultStatus.Loss) _profileState.totalLostGames++;
        TrackStats(status);
        return new GameResult(status, Math.Max(0, _gameState!.mana), _battle.verdictReason);
    }

    /// <summary>Nothing that the player began in one battle reaches the next: an open card, a held piece, a selection.</summary>
    private void AbandonInput()
    {
        if (_battle.activeCard != null)
        {
            _cancelCardSelectionRequested = true;
            _selectedFigure = null;
            if (_mode is Mode.SelectingCell or Mode.SelectingMove) _cellSelectionSignal.Interrupt();
        }
        LetGo();
        boardRenderer.ClearAllSpots();
    }

    /// <summary>Empties the board and everything that belongs to one battle. The hooks registered at the scene's start stay.</summary>
    public void Cleanup()
    {
        RemoveAllFigures();
        _battle.Clear();
        _battle = new Battle();
        handRenderer.Clear(false);
        manaCounter?.BeginAnew();
        activeEffectsManager?.ClearAllEffects();
        characterInterjections?.Hide();
        boardRenderer.ClearAllSpots();
        tutorialController?.Clear();
    }

    public void RemoveAllFigures()
    {
        _gameState?.figures.Clear();
        foreach (var view in _battle.views.Values)
        {
            if (view.Exists()) view.Node.Destroy();
        }
        _battle.views.Clear();
    }

    /// <summary>Replaces the won board by the next one of the round: White goes home, everybody else leaves.</summary>
    public async Task RunSubround(List<Figure> newFigures)
    {
        var state = _gameState!;
        try
        {
            AbandonInput();
            await Wait.NextFrame(Lifetime);
            await Wait.Until(() => !ReferenceEquals(state, _gameState) || _battle.movesUnderWay == 0 && _battle.removals == 0 && _battle.activeCard == null, Lifetime);
            if (!ReferenceEquals(state, _gameState)) return;
            state.preparedAiMove = null;
            // With the won board every loan ends.
            foreach (var lent in state.figures.FindAll(figure => Cards.Outstaff.IsLent(this, figure))) ReturnOutstaffFigure(lent);
            var leaving = new List<(Figure Figure, bool Animated)>();
            var goingHome = new List<Figure>();
            foreach (var figure in state.figures)
            {
                if (Waits(figure)) continue;
                if (figure.temporary) leaving.Add((figure, false));
                else if (figure.side != PlayerSide.White || figure.eaten) leaving.Add((figure, true));
                else goingHome.Add(figure);
            }

            // Whoever leaves with their board has not fallen, and takes nobody along.
            AscensionEffects.links.RemoveAll(link => leaving.Exists(entry => link.Other(entry.Figure) != null));

            // Whom cards have made may have the home of somebody else, or one among the enemies, and stands beside the others.
            var owners = goingHome.Where(figure => figure.initialPosition.y <= 1).DistinctBy(figure => figure.initialPosition).ToList();
            foreach (var figure in owners) figure.position = figure.initialPosition;
            foreach (var guest in goingHome.Except(owners))
            {
                guest.position = MegapieceAi.FindNearestEmptyPosition(this, new BoardPosition(guest.initialPosition.x, 1)) ?? guest.position;
            }
            await Task.WhenAll(goingHome.Select(figure => MoveFigure(figure, figure.position, null)).ToList());
            await Task.WhenAll(leaving.Select(entry => RemoveFigureCancellable(entry.Figure, entry.Animated, false, false)).ToList());
            if (!ReferenceEquals(state, _gameState)) return;
            AddFiguresInternal(newFigures, animate: true);
            RenderState(false);

            // A present is there until the round ends, unless somebody needs its cell.
            bool Waits(Figure figure) => figure.type == FigureType.Present && !newFigures.Exists(other => other.position == figure.position)
                && !state.figures.Exists(other => other.side == PlayerSide.White && other.initialPosition == figure.position);
        }
        finally
        {
            if (ReferenceEquals(state, _gameState)) _battle.settingUpSubround = false;
            // Had the set-up failed, or taken White's last piece along, nobody else would notice.
            if (StillIn(state)) CheckForMate();
        }
    }

    private static void Show(Node? node, bool visible)
    {
        if (node.Exists()) node.Active = visible;
    }
}
