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
    private bool _victoryPosterTaken;

    /// <summary>What the last step won and the whole battle cost. Later a card may bring somebody back.</summary>
    public VictoryFigures? VictoryNumbers { get; private set; }

    public sealed record VictoryFigures(List<(Figure Figure, BoardPosition Square)> Taken, int CapturedInRound, int Turns, int Lost, Sprite? FinisherSprite);

    /// <summary>The last blow, square and close, and which part of the picture to show; none before there was one.</summary>
    public (Texture Picture, Vector4 Area)? VictoryPoster => _victoryPosterTaken ? (_posterFilm!.Picture, _posterArea) : null;

    partial void OnReplayReset()
    {
        (_posterPending, _victoryPosterTaken, VictoryNumbers) = (false, false, null);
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
        if ((_replay.Current ?? _replay.Finisher) is not { ByPlayer: true } || !_replay.Supported) return;
        _posterFalling.Add(figure);
        if (_posterPending) return;
        _posterPending = true;
        TakePosterSoon().Forget();
    }

    private async Task TakePosterSoon()
    {
        try
        {
            // All who fall in one frame belong to one picture.
            await Wait.NextFrame(base.Lifetime);
            var falling = _posterFalling.ToList();
            _posterFalling.Clear();
            if (_gameState is not { } state || falling.Count == 0) return;
            var standing = state.figures.Exists(figure =>
                !figure.eaten && Opponents.Is(figure) && !falling.Contains(figure) && GetFigureRenderer(figure) is { isBeingDestroyed: false });
            var kingFell = !_battle.withoutKing && falling.Exists(figure => figure.type == FigureType.King);
            if (standing && !kingFell) return;
            await Wait.Seconds(0.12, base.Lifetime);
            await TakePoster(falling.ConvertAll(figure => figure.position));
        }
        finally
        {
            _posterPending = false;
        }
    }

    /// <summary>For whoever falls without a sound.</summary>
    private async Task TakePosterAfterVictory()
    {
        await Wait.Seconds(0.6, base.Lifetime);
        if (!_victoryPosterTaken && !_posterPending && VictoryNumbers is { Taken.Count: > 0 } numbers) await TakePoster(numbers.Taken.ConvertAll(entry => entry.Square));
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
        _victoryPosterTaken = true;
    }
}
