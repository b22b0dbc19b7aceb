using System.Numerics;
using Engine;
using Game.Replay;

namespace Game;

/// <summary>Takes a picture of the blow that wins a battle, and its numbers, while everything still stands where it fell.</summary>
public sealed partial class GameController
{
    private readonly List<Figure> _posterFalling = [];
    private BoardFilm? _posterFilm;
    private Vector4 _posterArea;
    private bool _posterPending;

    /// <summary>Whose blow the picture shows, and whether nobody was left to fight after it.</summary>
    private (ReplayAction? Step, bool Decides) _posterOf;

    /// <summary>What the last step won and the whole battle cost. Later a card may bring somebody back.</summary>
    public VictoryFigures? VictoryNumbers { get; private set; }

    public sealed record VictoryFigures(List<(Figure Figure, BoardPosition Square)> Taken, int CapturedInRound, int Turns, int Lost, Sprite? FinisherSprite);

    /// <summary>
    /// The last blow, square and close, and which part of the picture to show; none before the victory. Every capture is taken, since only the
    /// verdict knows which was the last: enemies who cannot move are beaten while they stand.
    /// </summary>
    public (Texture Picture, Vector4 Area)? VictoryPoster =>
        _posterOf.Step is { } step && step == _replay.Finisher ? (_posterFilm!.Picture, _posterArea) : null;

    partial void OnReplayReset()
    {
        (_posterPending, _posterOf, VictoryNumbers) = (false, default, null);
        _posterFalling.Clear();
        FigureRenderer.Falling -= OnPieceFalling;
        if (RecordsBattles) FigureRenderer.Falling += OnPieceFalling;
    }

    partial void OnReplayVictory()
    {
        var (state, finisher) = (_gameState!, _replay.Finisher!);
        var atStart = state.figuresAtTheStartOfTheRound.FindAll(figure => !figure.temporary);
        var left = state.figures.FindAll(figure => figure is { eaten: false, temporary: false });
        var mover = finisher.moves is { Count: > 0 } ? GetFigureRenderer(finisher.moves[^1].figure) : null;
        VictoryNumbers = new VictoryFigures(
            finisher.Captured(state),
            atStart.Count(Opponents.Is) - left.Count(Opponents.Is),
            state.fullMoveNumber,
            Math.Max(0, atStart.Count(IsOwn) - left.Count(IsOwn)),
            finisher.kind == ReplayActionKind.Card ? CardTypes.CardSprite(finisher.card!.type) : mover?.GetSprite());
        TakePosterAfterVictory().Forget();

        static bool IsOwn(Figure figure) => figure.side == PlayerSide.White;
    }

    private void OnPieceFalling(FigureRenderer view, Figure? figure)
    {
        if (IsGone) FigureRenderer.Falling -= OnPieceFalling;
        if (IsGone || IsReplaying || figure == null || _gameState == null || !Opponents.Is(figure)) return;
        if ((_replay.Current ?? _replay.Finisher) is not { ByPlayer: true } step || !_replay.Supported) return;
        _posterFalling.Add(figure);
        if (_posterPending) return;
        _posterPending = true;
        TakePosterSoon(step).Forget();
    }

    private async Task TakePosterSoon(ReplayAction step)
    {
        try
        {
            while (_posterFalling.Count > 0)
            {
                // All who fall in one frame belong to one picture.
                await Wait.NextFrame(base.Lifetime);
                var falling = _posterFalling.ToList();
                _posterFalling.Clear();
                var decides = Decides(falling);
                if (_posterOf.Decides && _posterOf.Step == step && !decides) continue;
                await Wait.Seconds(0.12, base.Lifetime);
                await TakePoster(falling.ConvertAll(figure => figure.position));
                _posterOf = (step, decides);
            }
        }
        finally
        {
            _posterPending = false;
        }
    }

    private bool Decides(List<Figure> falling) =>
        !_battle.withoutKing && falling.Exists(figure => figure.type == FigureType.King)
        || _gameState?.figures.Exists(figure =>
            figure is { eaten: false, visible: true } && Opponents.Is(figure) && !falling.Contains(figure) && GetFigureRenderer(figure) is { isBeingDestroyed: false }) != true;

    /// <summary>For whoever falls without a sound.</summary>
    private async Task TakePosterAfterVictory()
    {
        await Wait.Seconds(0.6, base.Lifetime);
        if (VictoryPoster != null || _posterPending || VictoryNumbers is not { Taken.Count: > 0 } numbers) return;
        await TakePoster(numbers.Taken.ConvertAll(entry => entry.Square));
        _posterOf = (_replay.Finisher, true);
    }

    private async Task TakePoster(List<BoardPosition> squares)
    {
        var places = squares.ConvertAll(square => new Vector2(square.x, square.y));
        var focus = places.Aggregate(Vector2.Add) / places.Count;
        var spread = places.Max(place => MathF.Max(MathF.Abs(place.X - focus.X), MathF.Abs(place.Y - focus.Y)));
        var cells = Math.Clamp(2 * spread + 2.6f, 2.6f, 4.6f);
        if (!_posterFilm.Exists()) _posterFilm = new Node("Victory poster camera", Node).Add(new BoardFilm { Board = boardRenderer });
        _posterArea = _posterFilm!.AreaOf(BoardFilm.Clamp(focus, cells), cells);
        _posterFilm.Live = true;
        await Wait.NextFrame(base.Lifetime);
        _posterFilm.Live = false;
    }
}
