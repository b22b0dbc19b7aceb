using System.Numerics;
using Engine;

namespace Game;

/// <summary>Mines under cells, and figures linked to share their fate.</summary>
public sealed partial class GameController
{
    private sealed partial class Battle
    {
        public readonly Dictionary<BoardPosition, Node> mineMarkers = [];
    }

    public void AddMine(BoardPosition position)
    {
        if (_gameState == null) return;
        _gameState.minePositions.Add(position);
        if (_battle.mineMarkers.Remove(position, out var old)) old.Destroy();
        var marker = HazardVfx.Create(this, boardRenderer.GetCellCenter(position), HazardKind.Mine).Node;
        _battle.mineMarkers[position] = marker;
        RegisterCleanupOnGameEnd(marker);
    }

    public void RemoveMine(BoardPosition position)
    {
        if (_gameState == null) return;
        _gameState.minePositions.Remove(position);
        if (_battle.mineMarkers.Remove(position, out var marker)) marker.Destroy();
    }

    public bool HasMine(BoardPosition position) => _gameState?.minePositions.Contains(position) == true;

    /// <summary>Sets off the first mine that the move runs into; the move then ends there.</summary>
    public async Task<bool> CheckForMines(Move move, BoardPosition originalPosition)
    {
        if (MinesOn(move, originalPosition) is not [var first, ..]) return false;
        await DetonateMine(first, move.figure);
        return true;
    }

    private List<BoardPosition> MinesOn(Move move, BoardPosition start)
    {
        if (_gameState!.minePositions.Count == 0 || move.figure.ImmuneToMines()) return [];
        var way = GetMovementPath(start, move.via ?? move.toPosition, move.figure.type);
        if (move.via is { } turn) way.Add(turn);
        way.Add(move.toPosition);
        return way.FindAll(HasMine);
    }

    /// <summary>A mine in the fog neither warns, nor keeps one that is seen from doing so.</summary>
    private bool RunsOntoSeenMine(Move move) => MinesOn(move, move.figure.position).Exists(IsVisible);

    /// <summary>Whoever has come to stand on a cell without a move of its own: swapped, pushed or thrown there.</summary>
    public Task TreadOn(BoardPosition position, Figure figure) =>
        HasMine(position) && !figure.ImmuneToMines() && StandsOnBoard(figure) ? DetonateMine(position, figure) : Task.CompletedTask;

    public async Task DetonateMine(BoardPosition position, Figure victim)
    {
        if (!HasMine(position)) return;
        _gameState!.minePositions.Remove(position);
        _battle.mineMarkers.Remove(position, out var marker);
        try
        {
            await Interactions.LockingUxAsync(() => BlowUp(boardRenderer.GetCellCenter(position), victim, marker));
        }
        finally
        {
            marker?.Destroy();
        }
    }

    private async Task BlowUp(Vector2 center, Figure victim, Node? marker)
    {
        var view = GetFigureRenderer(victim).OrNull();
        async Task Trigger()
        {
            if (marker.Exists() && marker.Get<HazardVfx>() is { } mine) await mine.Press(this);
            marker?.Destroy();
            Lifetime.ThrowIfCancellationRequested();
            audioFx?.OnExplosion();
            HazardVfx.Create(this, center, HazardKind.Blast);
            if (view.Exists()) view.PlayHazardDeath(HazardPieceKind.Mine, Vector2.UnitY);
        }

        await Watch(async () =>
        {
            if (view != null && !view.IsAtRestPosition(center)) await view.PlayMoveAnimation(center, easeOut: false);
            await (view.Exists() ? view.HoldMineTrigger(center, Trigger) : Trigger());
        });
        _battle.hazardFinaleUntil = Math.Max(_battle.hazardFinaleUntil, Clocks.Game.Seconds + 1.12);
        if (StandsOnBoard(victim)) await RemoveFigureCancellable(victim, animated: false, shatter: false, replaced: false);
        await Wait.Seconds(0.72, Lifetime);
        CheckForMate();
    }

    public void AddLink(Figure a, Figure b) => AscensionEffects.links.Add(new Ascension.LinkState { first = a, second = b });

    public void RemoveLink(Figure a, Figure b) => AscensionEffects.links.RemoveAll(link => link.Other(a) == b);

    public bool AreLinked(Figure a, Figure b) => AscensionEffects.links.Exists(link => link.Other(a) == b);

    public bool IsLinked(Figure figure) => AscensionEffects.links.Exists(link => StandsOnBoard(link.Other(figure)));

    public async Task ApplyInitialLinkEffectsCancellable()
    {
        if (_boardSetupConfig?.initialLinkedPositions is not { Count: > 0 } pairs) return;
        var state = _gameState;
        await Wait.Until(() => _runningGame || !ReferenceEquals(state, _gameState), Lifetime);
        if (!ReferenceEquals(state, _gameState)) return;
        Logging.Info($"Applying {pairs.Count} initial link effects");
        foreach (var pair in pairs)
        {
            var context = new CardHandler.Context { game = this, target = pair.position1, secondTarget = pair.position2 };
            var (first, second) = (GetFigure(pair.position1), GetFigure(pair.position2));
            if (first == null || second == null)
            {
                Logging.Info($"Skipping initial link for {pair}. One of the figures is missing: {first}, {second}");
                continue;
            }
            Cards.Link.ApplyLink(context, first, second);
            Logging.Info($"[InitialLink] Applied link {pair}");
        }
    }
}
