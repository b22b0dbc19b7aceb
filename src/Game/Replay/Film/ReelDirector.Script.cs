/*
 * Scripts the film as one routine, Play, which yields smaller routines and waits on the board's
 * replay tasks. The helpers mostly queue tracks on the director's clock and return at once, while
 * Hold and Until let that clock run so the tracks take effect. The camera state in _center and
 * _cells is shared, and only the current camera track may move it. The last blow's square reaches
 * Play through _impactCell, set by a falling figure, by a vanished one, or by the moment's focus
 * as a fallback. Board actions go through Run, so the battle can wait for them even after an
 * abort.
 */
using System.Numerics;
using Engine;

namespace Game.Replay;

/// <summary>
/// The film from its first frame to its last: the opening, up to three moments of the battle, the last blow in slow motion and frozen where
/// it lands, the opponent's answer, the logo. The board plays everything again; the film waits for it, but never long.
/// </summary>
public sealed partial class ReelDirector
{
    /// <summary>
    /// Brisk and Slow multiply the game's speed found at the start; captions and camera keep to the
    /// director's own clock.
    /// </summary>
    private const float Brisk = 1.3f;
    private const float Slow = 0.42f;
    private const float CutFlash = 0.38f;
    private const float LogoHold = 1.2f;
    private const float MusicFade = 0.9f;

    private static readonly Vector2 Middle = new(3.5f);

    /// <summary>How far the story card travels from the panel's middle, as a share of the panel.</summary>
    private static readonly Vector2 StoryCardReach = new(254f / 648, 240f / 648);

    /// <summary>
    /// Null until the last blow has landed somewhere; the first square found stays.
    /// </summary>
    private Vector2? _impactCell;
    private bool _finisherRunning;
    private bool _beatRunning;
    private bool _beatPunched;

    private Vector2 Focus => _moment.focus;

    public IEnumerator<object?> Play()
    {
        _rig.Prepare(_moment);
        (_baseTimeScale, _playing) = (Clocks.Game.Scale, true);
        _game?.soundtrackController?.PlayForReel();
        FigureRenderer.Falling += OnFalling;
        try
        {
            Fade(0, 0.3f, share => _rig.Chip.Opacity = share);
            Fade(0.1f, 0.35f, share => _rig.Title.Alpha = share);
            if (_moment.HasStory)
            {
                yield return Opening();
                for (var i = 0; i < _moment.story.Count && !Aborted; i++) yield return Beat(_moment.story[i], i + 1);
                // Hold and Until return at once after an abort, so the script must look at Aborted
                // before it starts anything new on the board.
                if (Aborted) yield break;
                ReturnToNow();
            }

            var lead = BeginLeadIn();
            yield return Until(() => lead.IsCompleted, 1.1f, 6);
            if (Aborted) yield break;
            Tell(lead);

            var finish = Strike();
            // Until asks its condition only after the minimum of 0.5 s. Taken writes _impactCell
            // itself, so it comes second and cannot replace a square that OnFalling has already
            // reported.
            yield return Until(() => _impactCell != null || Taken() || finish.IsCompleted, 0.5f, 6);
            if (Aborted) yield break;
            // Reached without a square when the action ended, or six seconds passed, and no enemy
            // was seen to go.
            _impactCell ??= Focus;
            yield return Hold(0.3f);
            Freeze(_impactCell.Value);
            yield return Hold(1.05f);
            if (Aborted) yield break;

            Thaw();
            yield return Until(() => finish.IsCompleted, 0.8f, 3);
            if (Aborted) yield break;
            _finisherRunning = false;

            Answer();
            yield return Hold(AnswerLength);
            if (Aborted) yield break;

            Fade(Time, 0.35f, share => _rig.Logo.Opacity = share);
            // 0.3 s of logo with full music, then 0.9 s while it fades: together LogoHold.
            yield return Hold(LogoHold - MusicFade);
            _game?.soundtrackController?.EndReel(MusicFade);
            yield return Hold(MusicFade);
            yield return Until(() => finish.IsCompleted, 0, 4);
            Finished = true;
        }
        finally
        {
            // Runs at the normal end, after an abort, on an exception and when the enumerator is
            // disposed early. Without it the game could stay in slow motion and the event would
            // keep calling this director.
            FigureRenderer.Falling -= OnFalling;
            Clocks.Game.Scale = _baseTimeScale;
            _rig.BoardLive = false;
            _rig.Shake = Vector2.Zero;
        }
    }

    private IEnumerator<object?> Opening()
    {
        var shown = Run(_game!.ShowReplayCheckpoint(_moment.opening!));
        (_center, _cells) = (Middle, WideCells + 1);
        // The board gets up to a second to take up the old position before it is shown.
        yield return Until(() => shown.IsCompleted, 0, 1);
        _rig.BoardLive = true;
        _rig.SetHook(_moment.OpeningHook);
        Pop(Time + 0.15f, _rig.Hook1);
        Pop(Time + 0.45f, _rig.Hook2);
        _rig.TimelineMove(0, 0, 1);
        Fade(Time + 0.1f, 0.3f, share => _rig.Timeline.Opacity = share);
        MoveCamera(Fade(Time, OpeningLength, share => _cells = WideCells + 1 - ReelRig.Smooth(share)));
        yield return Hold(OpeningLength);
    }

    /// <summary>
    /// Needs a game and an action with a checkpoint; only the lead-in and the last blow also work
    /// without a game.
    /// </summary>
    private IEnumerator<object?> Beat(StoryBeat beat, int mark)
    {
        var shown = Run(_game!.ShowReplayCheckpoint(beat.action!.before));
        yield return Until(() => shown.IsCompleted, 0, 1);
        _rig.BoardLive = true;
        Cut(VictoryMoment.TurnLine(beat.turn) + "\n" + beat.caption, mark, 0.3f);
        Pop(Time + 0.05f, _rig.Hook1);
        Pop(Time + 0.2f, _rig.Hook2);

        // Starts up to 1.6 cells wider than the beat's own view: 5 gives 6.6, while 8.5 stops at
        // 9.4. Travel reads the starting view when called, so _center and _cells are set before
        // it.
        var wide = MathF.Min(beat.cells + 1.6f, WideCells);
        var target = BoardFilm.Clamp(beat.focus, beat.cells);
        (_center, _cells) = (BoardFilm.Clamp(beat.focus, wide), wide);
        Travel(1.8f, target, beat.cells);
        if (beat.card != null)
        {
            DealStoryCard(beat, target);
            yield return Hold(0.6f);
        }
        else
        {
            // Hides the card of an earlier beat, which otherwise stays in its corner.
            _rig.PoseStoryCard(1, 0);
            yield return Hold(0.25f);
        }
        if (Aborted) yield break;

        (_beatRunning, _beatPunched) = (true, false);
        // The flags above are set first, because a figure may fall as soon as the action runs.
        var step = Run(_game.ReplayActionCancellable(beat.action, rewind: false));
        Clocks.Game.Scale = _baseTimeScale * Brisk;
        yield return Until(() => step.IsCompleted, 1, 6);
        Tell(step);
        yield return Hold(0.3f);
        // An action that outlasted the first wait gets up to four more seconds before the next
        // checkpoint is loaded over it.
        yield return Until(() => step.IsCompleted, 0, 4);
        // Abort has already put the speed back; by now it may belong to someone else.
        if (!Aborted) Clocks.Game.Scale = _baseTimeScale;
        _beatRunning = false;
    }

    /// <summary>A new picture: a flash, other words, and the next mark on the line of turns.</summary>
    private void Cut(string words, int mark, float travel)
    {
        // Both captions stay invisible until the caller pops them.
        _rig.Hook1.Alpha = _rig.Hook2.Alpha = 0;
        _rig.SetHook(words);
        Fade(Time, 0.22f, share => _rig.BoardFlash = CutFlash * (1 - share));
        Fade(Time, travel, share => _rig.TimelineMove(mark - 1, mark, ReelRig.Smooth(share)));
    }

    private void DealStoryCard(StoryBeat beat, Vector2 center)
    {
        _rig.SetStoryCard(beat.cardSprite, beat.cardName);
        _rig.StoryCardCorner = QuietCorner(beat, center, beat.cells);
        Fade(Time + 0.05f, 0.2f, share =>
        {
            _rig.PoseStoryCard(0, MathF.Min(share * 3, 1));
            _rig.StoryCardScale = 1.9f - 0.9f * Math.Clamp(EaseOutBack(share), 0, 1);
        });
        // The first track ends at 0.25 s and this one starts at 0.45 s, so they never pose the
        // card in the same frame and it rests in between.
        Fade(Time + 0.45f, 0.22f, share =>
        {
            _rig.PoseStoryCard(ReelRig.Smooth(share), 1);
            _rig.StoryCardScale = 1.4f - 0.78f * ReelRig.Smooth(share);
        });
    }

    /// <summary>The corner farthest from what happens; the replay chip makes the upper left one worse.</summary>
    public static Vector2 QuietCorner(StoryBeat beat, Vector2 center, float cells)
    {
        // With the view at (3.5, 3.5), 6 cells wide, and one square at (5, 5), the lower left
        // corner scores 5.36, the lower right 3.82, the upper left 3.92 - 0.75 = 3.17 and the
        // upper right 1.12, so the lower left wins. Near ties go to the earlier corner in the
        // list, and without squares the upper right is taken.
        var squares = beat.action?.StorySquares().Select(square => new Vector2(square.x, square.y)).ToList() ?? [];
        var (best, score) = (Vector2.One, -1f);
        foreach (var corner in (Vector2[])[new(1, 1), new(1, -1), new(-1, -1), new(-1, 1)])
        {
            var place = center + corner * StoryCardReach * cells;
            var distance = squares.Count == 0 ? 99 : squares.Min(square => Vector2.Distance(square, place));
            if (corner == new Vector2(-1, 1)) distance -= 0.75f;
            if (distance > score + 0.01f) (best, score) = (corner, distance);
        }
        return best;
    }

    private void ReturnToNow()
    {
        _rig.PoseStoryCard(1, 0);
        Cut(_moment.Hook, _rig.TimelineMarks - 1, 0.4f);
        // Drops the last beat's camera track first; if still running, it would overwrite the view
        // set below.
        MoveCamera(null);
        (_center, _cells) = (Middle, WideCells);
    }

    private Task BeginLeadIn()
    {
        // Without a game the completed task lets Play go on after its minimum wait.
        if (_game == null) return Task.CompletedTask;
        var lead = Run(_moment.leadIn != null ? _game.ReplayActionCancellable(_moment.leadIn, rewind: true) : _game.ShowReplayCheckpoint(_moment.finisher!.before));
        _rig.BoardLive = true;
        Clocks.Game.Scale = _baseTimeScale * Brisk;
        Pop(Time + 0.25f, _rig.Hook1);
        return lead;
    }

    private Task Strike()
    {
        Pop(Time, _rig.Hook2);
        // Set before the action starts, so that no fall is missed.
        _finisherRunning = true;
        var finish = _game == null ? Task.CompletedTask : Run(_game.ReplayActionCancellable(_moment.finisher, rewind: true));
        Clocks.Game.Scale = _baseTimeScale * Slow;
        var close = MathF.Max(_moment.closeCells, 4.4f);
        var (from, width, to) = (_center, _cells, KeepImpactInView(Focus, close));
        MoveCamera(Fade(Time, 1, share =>
        {
            // The width moves evenly in its logarithm, so the zoom looks steady: halfway from 9.4
            // to 4.4 it is 6.43, not 6.9.
            var s = ReelRig.Smooth(share);
            (_center, _cells) = (Vector2.Lerp(from, to, s), MathF.Exp(float.Lerp(MathF.Log(width), MathF.Log(close), s)));
        }));
        return finish;
    }

    private void Freeze(Vector2 impact)
    {
        // The replay is not stopped: its task and the game clock run on at Slow until Thaw.
        _rig.BoardLive = false;
        _rig.Decree = 1;
        Impact?.Invoke();
        Fade(Time, 0.35f, share => _rig.Flash = 0.85f * (1 - share));
        // A track's last call has a share of 1, so the shake ends at exactly 0 and Tick stops
        // nudging the panel.
        Fade(Time, 0.42f, share => _shake = 14 * (1 - share));
        _rig.SpeedLinesAt(impact, _center, _cells);
        Fade(Time, 0.2f, share => _rig.SpeedLines = share);
        Fade(Time, 0.12f, share => _rig.Hook1.Alpha = _rig.Hook2.Alpha = 1 - share);
        Slam(Time, _rig.Headline1);
        Slam(Time + 0.14f, _rig.Headline2);
        // Whoever gets the film sent was not there.
        _rig.Title.Text = Localization.ToUpper(Localization.GetString("label_victory"));
        Slam(Time + 0.28f, _rig.Title);
        Fade(Time + 0.34f, 0.22f, share =>
        {
            _rig.Finisher.Node.Active = true;
            // EaseOutBack passes 1 at a share of about 0.37 and is clamped there, so the size
            // settles early while the rotation goes on to -6.
            _rig.Finisher.Node.LocalScale = new Vector2(1.7f - 0.7f * Math.Clamp(EaseOutBack(share), 0, 1));
            _rig.Finisher.Node.LocalRotation = -14 + 8 * share;
        });
        Pop(Time + 0.5f, _rig.FinisherLabel);
    }

    private void Thaw()
    {
        Clocks.Game.Scale = _baseTimeScale;
        _rig.BoardLive = true;
        Fade(Time, 0.25f, share => _rig.Decree = _rig.SpeedLines = 1 - share);
        // Widens the close view by 1.4 cells, but stays between 6.2 and 9: 4.4 gives 6.2, 5.5
        // gives 6.9, 8 gives 9.
        var middle = MathF.Min(MathF.Max(MathF.Max(_moment.closeCells, 4.4f) + 1.4f, 6.2f), 9);
        Travel(0.9f, KeepImpactInView(Focus, middle), middle);
    }

    private void Answer()
    {
        Fade(Time, 0.3f, share =>
        {
            _rig.Headline1.Alpha = _rig.Headline2.Alpha = _rig.FinisherLabel.Alpha = _rig.Title.Alpha = 1 - share;
            // Only a story has faded the timeline in; otherwise the first step here would make it
            // appear.
            if (_moment.HasStory) _rig.Timeline.Opacity = 1 - share;
            _rig.Finisher.Node.LocalScale = new Vector2(1 - share);
        });
        Fade(Time + 0.3f, 0.35f, share => _rig.Reaction.Opacity = share);
        Fade(Time + 0.3f, 0.45f, share => _rig.Face.AnchoredPosition = new Vector2(_rig.Face.AnchoredPosition.X, -240 + 232 * Math.Clamp(EaseOutBack(share), 0, 1)));
        Fade(Time + 0.5f, 0.6f, share =>
        {
            // The numbers count up with the track and end exact, since the last share is 1.
            _rig.Stats[0].Number.Text = Share(_moment.capturedInRound);
            _rig.Stats[1].Number.Text = Share(_moment.turns);
            _rig.Stats[2].Number.Text = Share(_moment.lost);

            string Share(int value) => $"{MathF.Round(value * share)}";
        });
    }

    private void Travel(float seconds, Vector2 to, float cells)
    {
        var (from, width) = (_center, _cells);
        MoveCamera(Fade(Time, seconds, share => (_center, _cells) = (Vector2.Lerp(from, to, ReelRig.Smooth(share)), float.Lerp(width, cells, ReelRig.Smooth(share)))));
    }

    /// <summary>The view's middle nearest to a point from which everything that is hit can be seen with some air around it.</summary>
    public Vector2 KeepImpactInView(Vector2 focus, float cells)
    {
        // With 4.4 cells the reach is 1.25. Hits from 2 to 4 on an axis allow a middle from 2.75
        // to 3.25; hits from 1 to 5 give 3.75 and 2.25, which cannot both hold, so their mean, 3,
        // centres the hits. Math.Clamp would throw on such a crossed range.
        var center = BoardFilm.Clamp(focus, cells);
        var reach = cells / 2 - 0.95f;
        for (var axis = 0; axis < 2; axis++)
        {
            var (low, high) = (_moment.impactMax[axis] - reach, _moment.impactMin[axis] + reach);
            center[axis] = low <= high ? Math.Clamp(center[axis], low, high) : (low + high) / 2;
        }
        return center;
    }

    private void OnFalling(FigureRenderer view, Figure figure)
    {
        // One shake for each beat, however many figures fall and whoever owns them.
        if (_beatRunning && !_beatPunched)
        {
            _beatPunched = true;
            Punch();
        }
        // Only an opponent's first fall marks the impact; a fallen attacker does not count.
        if (_finisherRunning && _impactCell == null && Opponents.Is(figure)) _impactCell = new Vector2(figure.position.x, figure.position.y);
    }

    /// <summary>Some vanish without falling.</summary>
    private bool Taken()
    {
        foreach (var (figure, square) in _moment.finisher?.enemiesBefore ?? [])
        {
            // A missing renderer counts as taken, just like one being destroyed; the first such
            // enemy in the list gives the square.
            if (_game?.GetFigureRenderer(figure) is { isBeingDestroyed: false }) continue;
            _impactCell = new Vector2(square.x, square.y);
            return true;
        }
        return false;
    }

    private static void Tell(Task task)
    {
        // Reports only a task that has already failed; one still running or cancelled passes
        // silently.
        if (task is { IsFaulted: true, Exception: { } error }) Logging.Error(error.GetBaseException());
    }
}
