/*
 * Plays the ceremonies of pieces that change rank or side, join the board, rally their neighbours
 * or collect tax. A change of rank or side picks its timing and colours in ReformOf and hands them
 * to Arrive with the former picture. Arrival, rally and parachute drop read the resting point once
 * their turn in the piece's queue has come, pose the piece around it through MotionPhase, and put
 * it back exactly there in a finally block. The tax effect alone bypasses the queue: it returns at
 * once and finishes in a callback.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>What a piece's change of rank or allegiance looks like.</summary>
public enum RecruitKind
{
    Promotion,
    Convert,
    Contract,
    Return,
    Cure,
}

/// <summary>Pieces that are promoted, won over, lent or called up.</summary>
public sealed partial class FigureRenderer
{
    private static readonly Color Golden = new(1, 0.87f, 0.57f);

    /// <summary>
    /// Return has no arm of its own and takes the last one, as would a kind added to the enum
    /// without an arm here.
    /// </summary>
    private static Arrival ReformOf(RecruitKind kind) => kind switch
    {
        RecruitKind.Promotion => new(PieceBurst.Promotion, 0.3f, true, age => new Feeling(3.4f * Wave(age, 0.77f))) { Seam = Golden, Wipe = (0.22f, 0.37f) },
        RecruitKind.Convert => new(PieceBurst.Convert, 0.3f, true, age =>
        {
            // Pulled up and back by the hair, then down again.
            var (pulled, settled) = (Wave(age - 0.14f, 0.3f), Wave(age - 0.44f, 0.22f));
            // The settling wave is offset by 0.44 s, which is the 0.14 s offset of the pull plus
            // its 0.3 s, so it follows the pull. Lift, stretch and lean each give the two waves
            // opposite signs.
            return new Feeling(2.6f * pulled - settled, Stretch: 0.07f * pulled - 0.04f * settled, Lean: 2 * settled - 8 * pulled);
        })
        { Seam = Golden, Wipe = (0.2f, 0.27f) },
        RecruitKind.Contract => new(PieceBurst.Contract, 0.3f, true, age => new Feeling(Stretch: -0.06f * Wave(age - 0.2f, 0.27f)))
        { Seam = new(0.85f, 0.61f, 0.82f), Wipe = (0.22f, 0.37f) },
        RecruitKind.Cure => new(PieceBurst.Cure, 0.46f, true, age => new Feeling(3.6f * Wave(age, 1.05f))) { Seam = CureAccent, Wipe = (0.38f, 0.4f) },
        _ => new(PieceBurst.Return, 0.3f, true, _ => default) { Seam = new(0.63f, 0.91f, 0.81f), Wipe = (0.22f, 0.37f) },
    };

    /// <summary>Turns from what the piece was into what it is.</summary>
    /// <param name="from">Its picture until now.</param>
    /// <param name="delay">Seconds for which it keeps that.</param>
    public Task PlayRecruitReform(Sprite? from, RecruitKind kind, float delay = 0) =>
        SequenceAnimation(() => Arrive(ReformOf(kind), from, delay));

    /// <summary>Marches in from beyond its cell, as seen from who called it.</summary>
    /// <param name="index">Its place among those who come together.</param>
    public Task PlayRecruitArrival(Vector2 captain, int index) => SequenceAnimation(async () =>
    {
        // Leaves before the piece is made transparent, so without a view or a board it simply
        // stands on its cell. A board found here also means that the controller used further down
        // is not null.
        if (!MotionVisible || _gameController?.boardRenderer is not { } board) return;
        var (target, cell) = (Node.Position2, MotionCell);
        // Starts 0.42 of a cell farther from the captain, but never beyond the outermost cell
        // centres.
        var start = Vector2.Clamp(target + Direction(captain, target) * cell * 0.42f, board.MinCellCenter, board.MaxCellCenter);
        var foot = Foot;
        SetAlpha(0);
        try
        {
            // Invisible, each recruit waits 0.14 s longer than the one before: index 0 for 0.16 s,
            // index 2 for 0.44 s.
            await MotionPhase(index * 0.14f + 0.16f, _ => { });
            SetSortingOrderOffset(1000 + index);
            await MotionPhase(0.4f, t =>
            {
                // Three hops that die away: they peak near t = 1/6, 1/2 and 5/6, at about 0.046,
                // 0.028 and 0.009 of a cell.
                var hop = (1 - t) * MathF.Abs(MathF.Sin(3 * MathF.PI * t)) * 0.055f * cell;
                Lean(Vector2.Lerp(start, target, Ease.SmoothStep(t)) + Up * hop, (1 - t) * 3 * MathF.Sin(6 * MathF.PI * t), foot, 0, hop);
                SetAlpha(Ease.SmoothStep(4 * t));
            });
            PlaceAt(target);
            LeaveBurst(figureSprite.Bounds.Center, PieceBurst.Recruit);
            _gameController.audioFx?.OnFigureHit();
            await MotionPhase(0.16f, t => Stretch(-0.055f * MathF.Sin(MathF.PI * t)));
        }
        finally
        {
            // When the piece dies in mid-motion the wait throws and this still runs, so the view
            // may be touched only if it exists.
            if (this.Exists())
            {
                SetAlpha(1);
                Rest(target);
            }
        }
    });

    /// <summary>Three beats of a speech that wins the neighbours over.</summary>
    public Task PlayPropagandaRally() => SequenceAnimation(async () =>
    {
        if (!MotionVisible) return;
        float[] beats = [0.28f, 0.52f, 0.76f];
        var rest = Node.Position2;
        var foot = Foot;
        var sounded = 0;
        try
        {
            await MotionPhase(1.8f, t =>
            {
                var age = 1.8f * t;
                var pulse = 0f;
                foreach (var beat in beats)
                {
                    if (age >= beat) pulse += Wave(age - beat, 0.18f);
                }
                var leaning = Wave(age, 0.28f);
                Lean(rest - new Vector2((0.025f * leaning + 0.055f * pulse) * MotionCell, 0), 4 * leaning - 5 * pulse, foot, -0.05f * pulse);
                // Each beat sounds once, in the first frame that reaches it. One sound per frame
                // is enough, since beats lie 0.24 s apart and a frame counts for at most 0.05 s.
                if (sounded >= beats.Length || age < beats[sounded]) return;
                sounded++;
                _gameController?.audioFx?.OnFigureHit();
            });
        }
        finally
        {
            if (this.Exists()) Rest(rest);
        }
    });

    /// <summary>Drops in from above the board on a parachute.</summary>
    public Task PlayReinforcementArrival() => SequenceAnimation(async () =>
    {
        if (!MotionVisible || _gameController?.boardRenderer is not { } board) return;
        var (rest, cell, foot) = (Node.Position2, MotionCell, Foot);
        // Lifts the top of the picture to half a cell above the highest cell centre, within 0 and
        // 1.85 cells. With a cell of 1 and that centre at 3.5, a top at 3.4 gives 0.6, and a top
        // at 1 gives 3, cut to 1.85.
        var drop = Math.Clamp(board.MaxCellCenter.Y + 0.5f * cell - figureSprite.Bounds.Max.Y, 0, 1.85f * cell);
        SetSortingOrderOffset(1000);
        // Hangs on the motion owner and not on the piece, so the finally block must destroy it
        // even when the piece is gone.
        var canopy = ParachuteVfx.Create(MotionOwner, board, SortingLayer.Default, BelowFog(1000) - 1);
        var landed = false;
        try
        {
            await MotionPhase(ParachuteFall.Seconds, t =>
            {
                var age = ParachuteFall.Seconds * t;
                var (offset, stretch, lean) = ParachuteFall.At(age, drop, cell);
                Lean(rest + offset, lean, foot, stretch, offset.Y);
                SetAlpha(Ease.SmoothStep(age / 0.08f));
                canopy.Draw(age, figureSprite.Bounds.Center);
                // The landing effects come once, in the first frame at or after touchdown; the
                // pose goes on until the fall's full time is over.
                if (landed || age < ParachuteFall.Landing) return;
                landed = true;
                _gameController.audioFx?.OnFigureHit();
                Crush(rest + foot);
                LeaveBurst(rest + foot, PieceBurst.DropImpact);
            });
        }
        finally
        {
            canopy.Node.Destroy();
            if (this.Exists())
            {
                SetAlpha(1);
                Rest(rest);
            }
        }
    });

    /// <summary>Gems fly from the taxed neighbours into the collector, who then shows what they were worth.</summary>
    public void PlayTaxCollection(IReadOnlyList<Vector2> sources, int amount)
    {
        if (amount <= 0 || !MotionVisible) return;
        TaxGemsVfx.Create(MotionOwner, figureSprite, sources, MotionCell, BelowFog(PieceBurst.AboveOrder), () =>
        {
            // The gems can outlive the collector, who may be gone when they arrive.
            if (!this.Exists()) return;
            PulseSign(FigureQualifier.TaxCollector);
            PlayManaEarnedAnimation(amount).Forget();
        });
    }
}
