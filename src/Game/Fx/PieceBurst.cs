/*
 * Shows an animation as two sprites, so that a piece can stand between its halves. The static runs
 * name the frames, and Create builds both halves for one of them. Bursts from Around stay passive:
 * their maker calls Draw with a rising age up to Duration and then destroys the node. Bursts from
 * Alone measure their age on the game clock in OnUpdate and destroy their node at the end.
 */
using Engine;

namespace Game.Fx;

/// <summary>
/// A burst around a piece when something befalls it: one half behind the piece, one in front. Whoever made it draws it at its age and
/// destroys it, unless it plays by itself.
/// </summary>
public sealed class PieceBurst : Component
{
    /// <summary>
    /// The numbers are the first frame and the frames of one half. A burst takes up two such runs
    /// in a row, the back half and then the front half, which Draw reads through Next. So the next
    /// burst in a sheet starts two counts later: Protection starts at 96 with 72 frames, and Freeze
    /// follows at 96 + 2 * 72 = 240. A new count therefore moves the starts behind it.
    /// </summary>
    public static readonly SheetRun Guardian = Status(0, 48);
    public static readonly SheetRun Protection = Status(96, 72);
    public static readonly SheetRun Freeze = Status(240, 42);
    public static readonly SheetRun Thaw = Status(324, 30);
    public static readonly SheetRun Hole = Status(384, 48);
    public static readonly SheetRun Melancholy = new("UI/AfflictionFx/ArrivalAtlas", 96, 0, 72);
    public static readonly SheetRun Corruption = new("UI/AfflictionFx/ArrivalAtlas", 96, 144, 66);
    public static readonly SheetRun Amulet = Arcane(0);
    public static readonly SheetRun AmuletRelease = Arcane(120);
    public static readonly SheetRun Poison = Arcane(240);
    public static readonly SheetRun PoisonRelease = Arcane(360);
    public static readonly SheetRun Shifter = Arcane(480);
    public static readonly SheetRun ShifterRelease = Arcane(600);
    public static readonly SheetRun Sage = Enchantment(0, 54);
    public static readonly SheetRun Yassify = Enchantment(108, 54);
    public static readonly SheetRun Armor = Enchantment(216, 54);
    public static readonly SheetRun ArmorBreak = Enchantment(324, 36);
    public static readonly SheetRun Ghost = new("UI/SpiritFx/Ghost", 96, 0, 84);
    public static readonly SheetRun Rage = new("UI/SpiritFx/Rage", 96, 0, 96);
    public static readonly SheetRun RageImpact = new("UI/SpiritFx/Impact", 96, 0, 42);
    public static readonly SheetRun DropImpact = new("UI/SpiritFx/DropImpact", 96, 0, 42);
    public static readonly SheetRun Samurai = new("UI/PersonaFx/Samurai", 96, 0, 90);
    public static readonly SheetRun Politician = new("UI/PersonaFx/Politician", 96, 0, 84);
    public static readonly SheetRun Slash = new("UI/PersonaFx/Slash", 96, 0, 42);
    public static readonly SheetRun Cure = new("UI/PersonaFx/Cure", 128, 0, 102);
    public static readonly SheetRun Promotion = new("UI/RecruitFx/Promotion", 96, 0, 84);
    public static readonly SheetRun Convert = new("UI/RecruitFx/Convert", 96, 0, 78);
    public static readonly SheetRun Contract = new("UI/RecruitFx/Contract", 96, 0, 78);
    public static readonly SheetRun Return = new("UI/RecruitFx/Return", 96, 0, 60);
    public static readonly SheetRun Recruit = new("UI/RecruitFx/Arrival", 96, 0, 54);
    public static readonly SheetRun Cloak = new("UI/RecruitFx/Cloak", 96, 0, 84);
    public static readonly SheetRun Shed = new("UI/RecruitFx/Shed", 96, 0, 36);
    public static readonly SheetRun TaxSeal = new("UI/TaxCollectorFx/Atlas", 96, 0, 60);
    public static readonly SheetRun TaxCollection = new("UI/TaxCollectorFx/Atlas", 96, 120, 60);
    public static readonly SheetRun WaldoCast = new("UI/SpatialFx/WaldoCast", 96, 0, 72);
    public static readonly SheetRun NopeOut = new("UI/SpatialFx/NopeOut", 96, 0, 54);
    public static readonly SheetRun NopeIn = new("UI/SpatialFx/NopeIn", 96, 0, 42);
    public static readonly SheetRun WaldoOut = new("UI/SpatialFx/WaldoOut", 96, 0, 48);
    public static readonly SheetRun WaldoIn = new("UI/SpatialFx/WaldoIn", 96, 0, 48);

    /// <summary>In front of pieces that move.</summary>
    public const int AboveOrder = 1100;

    private SheetRun _run = null!;
    private SpriteDrawing _back = null!;
    private SpriteDrawing _front = null!;
    private double _started;
    /// <summary>
    /// Decides who drives the burst: OnUpdate if true, the maker through Draw if false.
    /// </summary>
    private bool _alone;

    private static SheetRun Status(int first, int count) => new("UI/StatusFx/BurstAtlas", 80, first, count);

    /// <summary>
    /// These have 60 frames in each half, so their starts lie 120 apart.
    /// </summary>
    private static SheetRun Arcane(int first) => new("UI/ArcaneFx/BurstAtlas", 80, first, 60);

    private static SheetRun Enchantment(int first, int count) => new("UI/EnchantmentFx/ApplicationAtlas", 80, first, count);

    /// <summary>On the piece, sorting with it and ending with it at the latest.</summary>
    public static PieceBurst Around(FigureRenderer piece, SheetRun run)
    {
        var body = piece.Body;
        // A child of the body, so it moves and ends with it. The orders -10 and 20 leave room
        // between the halves for what the body draws.
        var burst = Create(body, run, SortingLayer.Default, -10, 20);
        burst.Node.Position2 = piece.figureSprite.Bounds.Center;
        return burst;
    }

    /// <summary>Where a piece is or was; it plays and removes itself.</summary>
    public static PieceBurst Alone(Node owner, System.Numerics.Vector2 at, SheetRun run, int order = AboveOrder)
    {
        // The back half never comes in front of order -1: with the default the halves get -1 and
        // 1100, so pieces in between are framed. With an order of -5 both halves get -5.
        var burst = Create(owner, run, SortingLayer.Default, Math.Min(order, -1), order);
        burst.Node.Position2 = at;
        // From here on OnUpdate plays the burst and destroys its node, so a caller that keeps the
        // result must expect it to vanish.
        burst._alone = true;
        return burst;
    }

    private static PieceBurst Create(Node owner, SheetRun run, SortingLayer layer, int behind, int before)
    {
        var node = new Node(System.IO.Path.GetFileName(run.Path), owner);
        SpriteDrawing Half(string name, int order) => new Node(name, node).Add(new SpriteDrawing { SortingLayer = layer, Order = order });
        var burst = new PieceBurst { _run = run, _back = Half("Behind", behind), _front = Half("In front", before), _started = Clocks.Game.Seconds };
        // Gives both halves their first frame at once; a burst from Around would otherwise stay
        // empty until its maker draws it.
        burst.Draw(0);
        return node.Add(burst);
    }

    public float Duration => _run.Duration;

    public void Draw(float age) => (_back.Sprite, _front.Sprite) = (_run.At(age), _run.Next.At(age));

    protected override void OnUpdate()
    {
        if (!_alone) return;
        // Subtracts in double and only then narrows, so the age stays exact even when the game has
        // run for long.
        var age = (float)(Clocks.Game.Seconds - _started);
        // The end is checked before drawing, so Draw gets no age here that lies past the run.
        if (age >= Duration) Node.Destroy();
        else Draw(age);
    }
}
