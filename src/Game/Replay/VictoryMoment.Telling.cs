/*
 * Turns the replay log of a won battle into the data its film is made from. From rejects battles
 * that cannot be shown, copies the numbers, finds the opponent, frames the last blow and then has
 * TellStory choose earlier steps, which Beat captions and frames one by one. All places go through
 * Frame, so the cameras follow the cells that a step touched. MeetOpponent falls back on roundId,
 * which therefore has to be set before it is called.
 */
using System.Numerics;
using Engine;

namespace Game.Replay;

/// <summary>Picks out of a won battle what its film tells.</summary>
public sealed partial class VictoryMoment
{
    public const int MaxBeats = 3;

    private static readonly (FigureType Type, string Key)[] Pieces =
    [
        (FigureType.Pawn, "figure_pawn"), (FigureType.Knight, "figure_knight"), (FigureType.Bishop, "figure_bishop"),
        (FigureType.Rook, "figure_rook"), (FigureType.Queen, "figure_queen"), (FigureType.King, "figure_king"),
    ];

    /// <summary>Their ends are nobody's to send around.</summary>
    public static bool Secret(string? roundId) => roundId is Rounds.DANCE_MONARCH or Rounds.BLOOD_QUEEN_FINAL;

    /// <summary>Whether a round can ever get a film.</summary>
    public static bool Offered(string? roundId) =>
        !string.IsNullOrEmpty(roundId) && !Rounds.IsRandomFloor(roundId) && !Secret(roundId)
        && Rounds.IndexOf(roundId) >= Rounds.IndexOf(Rounds.GENERAL) && Characters.CharacterForRound(roundId) != null;

    /// <summary>None when the battle cannot be played again, or its last step took nobody.</summary>
    public static VictoryMoment? From(GameController? game)
    {
        if (game is not { CanReplayVictory: true } || !Offered(game.CurrentRoundId)) return null;
        var (state, finisher) = (game.GetGameState()!, game.VictoryReplay.Finisher!);
        // The bounds of the impact further down are aggregated without a seed, which throws on an
        // empty list, so a battle without captures has to leave here.
        if (game.VictoryNumbers is not { Taken.Count: > 0 } numbers) return null;

        var taken = numbers.Taken;
        var moment = new VictoryMoment
        {
            roundId = game.CurrentRoundId!,
            finisher = finisher,
            leadIn = game.VictoryReplay.LeadIn,
            captured = taken.Count,
            capturedInRound = Math.Max(taken.Count, numbers.CapturedInRound),
            enemiesBefore = finisher.enemiesBefore?.Count ?? taken.Count,
            turns = numbers.Turns,
            lost = numbers.Lost,
            reason = game.VerdictReason,
            kingTaken = taken.Exists(entry => entry.Figure.type == FigureType.King),
            card = finisher.kind == ReplayActionKind.Card ? finisher.card!.type : null,
            finisherSprite = numbers.FinisherSprite,
        };
        moment.MeetOpponent(game);

        (moment.focus, var span) = Frame(finisher.Squares(state)) ?? (new Vector2(3), 0);
        // The span runs between cell centres, hence the margin: 0 gives 2.4 and is raised to 4.4,
        // 3 gives 5.4, and 7 gives 9.4 and is cut to 6.4.
        moment.closeCells = Math.Clamp(span + 2.4f, 4.4f, 6.4f);
        var squares = taken.ConvertAll(entry => new Vector2(entry.Square.x, entry.Square.y));
        (moment.impactMin, moment.impactMax) = (squares.Aggregate(Vector2.Min), squares.Aggregate(Vector2.Max));
        // A failure here costs only the story. TellStory sets the opening and HasStory before it
        // ranks anything, so the handler has to take back a half-told one.
        try
        {
            moment.TellStory(game.VictoryReplay);
        }
        catch (Exception error)
        {
            Logging.Error(error);
            (moment.HasStory, moment.opening, moment.story) = (false, null, []);
        }
        return moment;
    }

    public void TellStory(ReplayLog log)
    {
        // With the first step already shown as the last blow or its lead-in, nothing lies before
        // them to tell, and HasStory stays false.
        if (log.First is not { } first || first == log.Finisher || first == log.LeadIn) return;
        (opening, openingTurn, openingEnemies) = (first.before, Math.Max(1, first.turn), first.enemiesBefore?.Count ?? 0);
        HasStory = true;

        // Heaviest first, and the earlier turn wins a tie.
        var ranked = log.Actions.FindAll(action => action != log.Finisher && action != log.LeadIn && action is { finished: true, Weight: >= 2 })
            .OrderByDescending(action => action.Weight).ThenBy(action => action.turn).ToList();
        // The first pass takes up to three steps of weight 3 or more; the second adds lighter ones
        // only while fewer than two are picked. Weights 6, 2.5 and 2.5 thus give two beats, not
        // three.
        var picked = new List<ReplayAction>();
        // The lighter ones only fill a story that would be too short.
        foreach (var (threshold, most) in ((float, int)[])[(3, MaxBeats), (2, 2)])
        {
            foreach (var action in ranked)
            {
                if (picked.Count >= most) break;
                // At most one enemy turn and one card of each type get in; the player's moves may
                // repeat.
                var isTwin = picked.Exists(other => other.kind == action.kind
                    && (action.kind == ReplayActionKind.EnemyMoves || action.kind == ReplayActionKind.Card && other.card!.type == action.card!.type));
                if (action.Weight >= threshold && !picked.Contains(action) && !isTwin) picked.Add(action);
            }
        }
        // Picked is sorted by weight; filtering the log instead brings the beats back into the
        // order of play.
        story = log.Actions.FindAll(picked.Contains).ConvertAll(Beat);
    }

    /// <summary>
    /// A step of kind Card must carry its card.
    /// </summary>
    public static StoryBeat Beat(ReplayAction action)
    {
        var beat = new StoryBeat { action = action, turn = Math.Max(1, action.turn), setback = action.kind == ReplayActionKind.EnemyMoves };
        if (action.kind == ReplayActionKind.Card)
        {
            beat.card = action.card!.type;
            beat.caption = beat.cardName = action.card.name;
            beat.cardSprite = CardTypes.CardSprite(action.card.type);
        }
        else if (beat.setback)
        {
            beat.caption = Named("reel_story_lost", action.lost ?? []);
        }
        else
        {
            // A promotion is named only if the move took nobody; otherwise the captures make the
            // caption.
            beat.caption = action is { promoted: >= 1, taken.Count: 0 } ? Localization.GetString("reel_story_promotion") : Named("reel_story_captured", action.taken ?? []);
        }
        // Without a cell on the board the beat keeps its default view.
        if (Frame(action.StorySquares()) is var (center, span)) (beat.focus, beat.cells) = (center, Math.Clamp(span + 3.4f, 5.6f, 8.4f));
        return beat;
    }

    /// <summary>One piece is named, several are counted.</summary>
    public static string Named(string key, IReadOnlyList<(Figure Figure, BoardPosition Square, FigureType Type)> pieces) =>
        Text(key, (pieces.Count == 1 ? PieceName(pieces[0].Type) : null) ?? $"{pieces.Count}");

    /// <summary>
    /// Without a match Find returns a default tuple whose Key is null, so the result is null and
    /// Named shows the count instead.
    /// </summary>
    public static string? PieceName(FigureType type) =>
        Array.Find(Pieces, piece => piece.Type == type) is { Key: { } key } ? Localization.GetString(key) : null;

    /// <summary>The middle of those cells that lie on the board, and how far they lie apart.</summary>
    private static (Vector2 Center, float Span)? Frame(IEnumerable<BoardPosition> cells)
    {
        var places = cells.Where(cell => cell is { x: >= 0 and < 8, y: >= 0 and < 8 }).Select(cell => new Vector2(cell.x, cell.y)).ToList();
        if (places.Count == 0) return null;
        var (min, max) = (places.Aggregate(Vector2.Min), places.Aggregate(Vector2.Max));
        // This is the middle of the bounding box, not the average: (0, 0), (0, 1) and (4, 3) give
        // (2, 1.5) with span 4. A single cell has span 0.
        return ((min + max) / 2, MathF.Max(max.X - min.X, max.Y - min.Y));
    }

    private void MeetOpponent(GameController game)
    {
        var talk = game.characterInterjections.OrNull();
        opponent = talk?.CurrentCharacter ?? Characters.CharacterForRound(roundId);
        // Without an opponent the name, line and face keep their defaults, and Title is null.
        if (opponent is not { } character) return;
        opponentName = Localization.GetString(Characters.NameKey(character));
        line = talk?.LastLine ?? "";
        face = talk?.CurrentFace ?? (Characters.Avatar(character) is { } folder ? Resources.Sprite(folder + "/shocked") : null);
    }
}
