/*
 * Works out what the capture of an enemy is worth in a run and keeps the state that perks and
 * marks depend on. Preview builds a ScoreEvent from the position as it is before the capture:
 * Describe records the facts, then AddPerk and AddMarks feed a Sum with them. Award takes such an
 * event, books its points and spends what it used, so a preview has to come first, with both
 * figures still on their old squares. EnemyCapture and ChessMove record losses and moves in the
 * same battle slots and roster records that later previews read.
 */
namespace Game.Ascension;

/// <summary>Points for captures. A preview only computes; an award books it and uses up what it was made of.</summary>
public static class Scoring
{
    private const int FullHand = 9;

    /// <summary>
    /// The evaluator is built on the state as it stands at the call, so a board that DefendersAfter
    /// has changed for a moment is judged in its changed form.
    /// </summary>
    public static bool Attacks(GameState state, Figure figure, BoardPosition square) =>
        !figure.eaten && !figure.qualifiers.Contains(FigureQualifier.Frozen) && new LegalMoveEvaluator(state).GetUnderAttackPositions(figure).Contains(square);

    /// <summary>
    /// The larger of the two offsets has to be 1: diagonal neighbours count, the square itself (0)
    /// does not.
    /// </summary>
    public static bool Adjacent(BoardPosition a, BoardPosition b) => Math.Max(Math.Abs(a.x - b.x), Math.Abs(a.y - b.y)) == 1;

    /// <param name="relocates">The attacker ends where its victim stood.</param>
    public static ScoreEvent Preview(RunState run, GameState state, Figure? attacker, Figure? victim, bool relocates)
    {
        var battle = state.ascensionBattle!;
        var score = new ScoreEvent { attacker = attacker, victim = victim, mana = state.mana };
        // No enemy id, or an enemy already paid for: the event goes back with 0 points, an empty
        // breakdown and none of the facts below filled in.
        if (victim?.ascensionEnemyId is not { } enemy || battle.rewardedEnemies.Contains(enemy)) return score;

        // Has to run first, since perks and marks read frozen, defended, start and end from the
        // event.
        Describe(state, score, victim, relocates);
        // Additions and factors are kept apart until the end. A printed 50 with a bounty of 10,
        // Gallant's 40 and Double Down gives (50 + 10 + 40) × 2 = 200.
        var sum = new Sum(victim.ascensionPrintedScore);
        sum.Add(battle.bounties.GetValueOrDefault(enemy), "Bounty");
        // A figure without a roster record skips this step, and with it the doubling by a
        // neighbouring bearer; the marks below ask only for the side.
        if (attacker is { side: PlayerSide.White } && run.Progress(attacker) is { } progress) AddPerk(run, state, score, progress, sum);
        if (attacker is { side: PlayerSide.White }) AddMarks(state, score, attacker, victim, sum);
        (score.points, score.breakdown) = (sum.Total, sum.ToString());
        return score;
    }

    private static void Describe(GameState state, ScoreEvent score, Figure victim, bool relocates)
    {
        var square = victim.position;
        score.frozen = victim.qualifiers.Contains(FigureQualifier.Frozen);
        // Without an attacker the victim's square serves as both start and end.
        score.start = score.attacker?.position ?? square;
        score.end = relocates ? square : score.start;
        // The attacker still stands on its old square here, so a line that it blocks counts as
        // blocked.
        score.defended = state.figures.Exists(figure => figure != victim && figure.side == victim.side && Attacks(state, figure, square));
        score.threatensKing = state.GetKing(PlayerSide.White) is { } king && Attacks(state, victim, king.position);
        score.otherAttackers = state.figures.Count(figure => figure.side == PlayerSide.White && figure != score.attacker && Attacks(state, figure, square));
    }

    private static void AddPerk(RunState run, GameState state, ScoreEvent score, RosterProgress progress, Sum sum)
    {
        var (battle, attacker) = (state.ascensionBattle!, score.attacker!);
        sum.Add(progress.training, "training");
        var name = Flavours.Name(progress.flavour);
        // A perk whose condition fails falls through to 0 here and to 1 below, and Sum leaves both
        // out of the breakdown. Miser pays 10 for each full 5 mana: 37 mana give 70, and from 50
        // on it stays at 100.
        sum.Add(progress.flavour switch
        {
            Flavour.Gallant => 40,
            Flavour.Veteran => progress.veteranGrowth,
            Flavour.Executioner when score.frozen => 80,
            Flavour.Opportunist when score.otherAttackers >= 2 => 60,
            Flavour.Sentinel when score.threatensKing => 80,
            Flavour.Miser => Math.Min(100, Math.Max(0, score.mana) / 5 * 10),
            _ => 0,
        }, name);
        sum.Multiply(progress.flavour switch
        {
            Flavour.Heir when attacker.wasPromotedFromPawn => 4,
            Flavour.Duelist when !score.defended => 2,
            Flavour.Vengeful when battle.revengeReady => 3,
            Flavour.Cavalier when battle.Slot(progress.slot!).cavalierArmed => 3,
            Flavour.Castellan when score.start.y < 2 => 3,
            Flavour.Composed when battle.cardsPlayed == 0 => 2,
            _ => 1,
        }, name);

        // Neighbours are counted around the square where the attacker ends. Several bearers are
        // all listed, yet they double only once, and an attacker that is a bearer does not support
        // itself.
        score.supporters = state.figures.FindAll(figure => figure != attacker && IsBearer(run, figure) && Adjacent(figure.position, score.end));
        score.supported = score.supporters.Count > 0;
        if (score.supported) sum.Multiply(2, Flavours.Name(Flavour.StandardBearer));
    }

    private static bool IsBearer(RunState run, Figure figure) =>
        figure is { side: PlayerSide.White, eaten: false } && !figure.qualifiers.Contains(FigureQualifier.Frozen) && run.Progress(figure)?.flavour == Flavour.StandardBearer;

    private static void AddMarks(GameState state, ScoreEvent score, Figure attacker, Figure victim, Sum sum)
    {
        var battle = state.ascensionBattle!;
        var marks = battle.CaptureSlot(attacker);
        // The turn stored in the mark still counts: a mark until turn 5 doubles in turn 5 and not
        // in turn 6.
        if (marks.doubleDownUntil >= battle.turn) sum.Multiply(2, "Double Down");
        // Recorded even without the mark, so the event can tell that the square would be held.
        score.formationProtected = DefendersAfter(state, attacker, victim, score.end) >= 2;
        if (marks.formation && score.formationProtected) sum.Multiply(2, "Formation");
        if (battle.reprisal) sum.Multiply(3, "Reprisal");
        if (battle.coldBlood && score.frozen) sum.Multiply(3, "Cold Blood");
    }

    /// <summary>Plays the capture on the board for a moment, and puts both back exactly as they were.</summary>
    private static int DefendersAfter(GameState state, Figure attacker, Figure victim, BoardPosition end)
    {
        // The index lets the victim return to its old place in the list; it is -1 when the victim
        // is not on the board, and then nothing is removed or inserted.
        var (index, start) = (state.figures.IndexOf(victim), attacker.position);
        if (index >= 0) state.figures.RemoveAt(index);
        attacker.position = end;
        // The finally block restores the position even if the evaluator throws.
        try
        {
            return state.figures.Count(figure => figure.side == PlayerSide.White && figure != attacker && Attacks(state, figure, end));
        }
        finally
        {
            attacker.position = start;
            if (index >= 0) state.figures.Insert(index, victim);
        }
    }

    /// <summary>The points awarded; each enemy pays once.</summary>
    public static int Award(RunState run, GameState state, ScoreEvent score)
    {
        var battle = state.ascensionBattle!;
        // Checked again, because the same event may be awarded twice; the second time yields 0 and
        // changes nothing.
        if (score.victim?.ascensionEnemyId is not { } enemy || battle.rewardedEnemies.Contains(enemy)) return 0;
        battle.rewardedEnemies.Add(enemy);
        battle.score += score.points;
        // The points are booked by now, so a card or hazard scores too but uses up no marks and no
        // perk.
        if (score.attacker is not { side: PlayerSide.White } attacker) return score.points;

        if (run.Progress(attacker) is { } progress) Reward(state, progress);
        // Used up also where they did not count.
        var marks = battle.CaptureSlot(attacker);
        (marks.doubleDownUntil, marks.formation, battle.reprisal) = (0, false, false);
        // Unlike the other marks, this one waits for a frozen victim.
        if (score.frozen) battle.coldBlood = false;
        return score.points;
    }

    /// <summary>
    /// Runs after the points are booked, so what changes here counts from the next capture on.
    /// </summary>
    private static void Reward(GameState state, RosterProgress progress)
    {
        var slot = state.ascensionBattle!.Slot(progress.slot!);
        switch (progress.flavour)
        {
            case Flavour.Veteran:
                // A new Veteran's first capture adds 0, the second 10, the third 20. The growth
                // lies in the roster record, not in the battle's slot.
                progress.veteranGrowth += 10;
                break;
            case Flavour.Cavalier:
                slot.cavalierArmed = false;
                break;
            case Flavour.Scholar when !slot.scholarUsed:
                slot.scholarUsed = true;
                // With eight cards in hand only one is drawn, with nine none; the perk is used up
                // all the same.
                for (var i = 0; i < 2 && state.hand.Count < FullHand; i++) state.DrawRandomCard();
                break;
            case Flavour.Broker when slot.brokerCaptures < 2:
                slot.brokerCaptures++;
                state.mana += 2;
                break;
        }
    }

    /// <summary>Before the enemy takes one of the player's figures.</summary>
    public static void EnemyCapture(RunState run, GameState state, Figure? attacker, Figure victim)
    {
        if (attacker?.side != PlayerSide.Black || victim.type == FigureType.King || run.Progress(victim) is not { } progress) return;
        var battle = state.ascensionBattle!;
        var slot = battle.Slot(progress.slot!);
        // A slot's death counts once in a battle, whatever its perk; only Martyr adds to the
        // pending count.
        if (slot.deathUsed) return;
        slot.deathUsed = battle.enemyTurnDeath = true;
        if (progress.flavour == Flavour.Martyr) battle.martyrPending++;
    }

    /// <summary>After a move of White's that was no card's.</summary>
    public static void ChessMove(RunState run, GameState state, Figure figure, bool captured)
    {
        if (figure.side != PlayerSide.White || run.Progress(figure) is not { } progress) return;
        var slot = state.ascensionBattle!.Slot(progress.slot!);
        // Stays armed over further quiet moves until Reward clears it at a capture.
        if (progress.flavour == Flavour.Cavalier && !captured) slot.cavalierArmed = true;
        // The move has been made, so this is the square reached; training needs y of 4 or more.
        if (slot.travelUsed || figure.position.y < 4) return;
        var training = progress.flavour switch
        {
            Flavour.Pathfinder => 30,
            Flavour.Pilgrim when !captured => 15,
            _ => 0,
        };
        progress.training += training;
        // Used up only when something was earned: a Pilgrim that arrives by capturing gets
        // nothing, but a later quiet move there still brings its 15.
        slot.travelUsed = training > 0;
    }

    /// <summary>A score in the making, and how one would write it down.</summary>
    private sealed class Sum(int printed)
    {
        private readonly List<string> _parts = [$"{printed} enemy"];
        private int _points = printed;
        private int _factor = 1;

        /// <summary>
        /// The factor applies to all points, also to those added after it, so the order of calls
        /// shapes only the breakdown.
        /// </summary>
        public int Total => _points * _factor;

        public void Add(int points, string why)
        {
            if (points <= 0) return;
            _points += points;
            _parts.Add($"+{points} {why}");
        }

        public void Multiply(int factor, string why)
        {
            if (factor <= 1) return;
            _factor *= factor;
            _parts.Add($"×{factor} {why}");
        }

        public override string ToString() => $"{string.Join(' ', _parts)} = {Total}";
    }
}
