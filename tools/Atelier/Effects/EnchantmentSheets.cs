/*
 * Paints what surrounds an enchanted piece: two idle loops and four clips for gaining or losing an
 * enchantment. The idle painters depend on frame.Turn and wrap round, so the loop has no seam. The
 * clips go through Sheet.Surround and receive a Half, so that rings and ribbons can pass behind
 * and in front of the piece; flashes and sparks belong to the front. Parts of one clip are tied
 * together by shared times, such as the moment the armour clamps.
 */
using Atelier.Painting;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Sage, beauty and armour. The middle of a frame is the middle of the piece; its foot stands 22 pixels lower.</summary>
internal static class EnchantmentSheets
{
    private static readonly Ramp Glamour = new("4A1240 A02A70 E85A9A FF9CC0 FFD8DC FFFFFF");

    [Paints("effects-enchantment")]
    private static IEnumerable<Picture> Sheets()
    {
        // FootRunes takes up two runs, one per half, because Sheet.Paint's painters get no Half of
        // their own; the lambdas supply it.
        yield return ("UI/EnchantmentFx/IdleAtlas.png", Sheet.Paint(64, 16,
            (64, frame => FootRunes(frame, Half.Back)), (64, frame => FootRunes(frame, Half.Front)), (64, Glints)));
        yield return ("UI/EnchantmentFx/ApplicationAtlas.png", Sheet.Surround(80, 16, (54, Sage), (54, Yassify), (54, Armour), (36, Fracture)));
    }

    private static void FootRunes(Frame frame, Half half)
    {
        // One eighth of a round brings each sign to its neighbour's place; a full round of eight different signs would need a longer loop.
        if (half == Half.Back) frame.Picture.Hoop(32, 50, 17, 5.5f, 1, Palette.Mana[3], Palette.Mana[2]);
        frame.Picture.Runes(32, 50, 21, frame.Turn, Palette.Mana, half, 6, 0.32f);
    }

    private static void Glints(Frame frame)
    {
        for (var i = 0; i < 5; i++)
        {
            // The remainder wraps each glint at its own moment, so frames at the end of the loop
            // lead on to the first.
            var progress = (frame.Turn + Hash.Share(i, 5)) % 1 * 2.2f;
            frame.Picture.Twinkle(32 + Hash.Between(-15, 15, i, 1), 32 + Hash.Between(-24, 16, i, 2), progress, i % 2 == 0 ? Glamour : Palette.Brass);
        }
        // The offset makes the small heart cross the loop's seam: it appears at turn 0.6, is at
        // rise 0.4 when the loop restarts and is gone by turn 0.2.
        var rise = (frame.Turn + 0.4f) % 1;
        if (rise < 0.6f) frame.Picture.Stamp(43 + (int)MathF.Round(MathF.Sin(rise * 12)), 22 - (int)(rise * 20), "4.3/433/.2.", Glamour);
    }

    private static void Sage(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var leave = Smooth(frame.Part(0.7f, 1));
        // Three rings of signs rise from the ground to the head, each narrower than the last.
        for (var ring = 0; ring < 3; ring++)
        {
            // The rings start 0.14 apart. The third arrives at 0.78, when the leaving, from 0.7,
            // has already begun.
            var rise = frame.Part(ring * 0.14f, 0.5f + ring * 0.14f);
            if (rise <= 0 || leave >= 1) continue;
            // The rings come to rest at heights 53, 34 and 15 with radii 29, 24 and 19. Neighbours
            // turn opposite ways, and leaving draws them in to a tenth of their radius.
            picture.Runes(40, 61 - (8 + 19 * ring) * EaseOut(rise), (29 - 5 * ring) * EaseOut(rise) * (1 - leave * 0.9f), frame.Progress * (ring % 2 == 0 ? 0.5f : -0.5f), Palette.Mana, half, 8 - ring);
        }
        if (half == Half.Back) picture.Hoop(40, 61, 26 * EaseOut(frame.Part(0, 0.2f)) * (1 - leave), 8.5f * EaseOut(frame.Part(0, 0.2f)) * (1 - leave), 2, Palette.Mana[4], Palette.Mana[3]);
        else if (frame.Progress > 0.72f) picture.Sparks(40, 40, frame.Part(0.72f, 1), Palette.Mana, 12, 28, 4, 2);
    }

    private static void Yassify(Frame frame, Half half)
    {
        var picture = frame.Picture;
        picture.Ribbon(40, 64, frame.Progress, Glamour, half, 24, 52, 2);
        if (half == Half.Back) return;
        for (var i = 0; i < 7; i++)
        {
            var age = frame.Part(Hash.Between(0.1f, 0.45f, i, 1), Hash.Between(0.75f, 1, i, 2));
            if (age is > 0 and < 1) picture.Icon(40 + Hash.Between(-28, 28, i, 3), 52 - 36 * EaseOut(age), Icons.Heart, Glamour);
        }
        // The latest start, 0.75, plus the length of 0.25 ends at 1, so no twinkle is cut off by
        // the end of the clip.
        for (var i = 0; i < 10; i++) picture.Twinkle(40 + Hash.Between(-26, 26, i, 4), 40 + Hash.Between(-30, 22, i, 5), (frame.Progress - Hash.Between(0.2f, 0.75f, i, 6)) / 0.25f, Palette.Brass);
    }

    private static void Armour(Frame frame, Half half)
    {
        var picture = frame.Picture;
        // The plates clamp as the piece flashes and turns to steel, 0.2 s after the first frame.
        const float clamped = 0.23f;
        // The power makes the plates start slowly and hit at full speed.
        var close = MathF.Pow(frame.Part(0, clamped), 1.6f);
        if (half == Half.Back)
        {
            // The ring, the recoil and the sparks start from clamped, so moving that one constant
            // shifts the whole blow.
            var ring = frame.Part(clamped, 0.62f);
            if (ring is > 0 and < 1) picture.Hoop(40, 44, 30 * EaseOut(ring), 28 * EaseOut(ring), 3 * (1 - ring) + 0.5f, Palette.Steel[5], Palette.Steel[3], gap: ring * 0.6f);
            return;
        }
        if (frame.Progress < 0.42f)
        {
            // Plates fly in from four corners and clamp.
            var recoil = frame.Progress > clamped ? MathF.Sin(frame.Part(clamped, 0.42f) * MathF.PI) * 2 : 0;
            foreach (var (x, y) in new[] { (-1, -1), (1, -1), (-1, 1), (1, 1) })
            {
                // A plate travels from 32 pixels beside the middle to 6. The recoil is half a sine
                // wave, up to 2 pixels and back to 0, so it neither starts nor ends with a jump.
                // Those on the right get the last argument true.
                picture.Icon(40 + x * (6 + 26 * (1 - close) + recoil), 46 + y * (6 + 24 * (1 - close) + recoil), Icons.Plate, Palette.Steel, x > 0);
            }
        }
        var hit = frame.Part(clamped, 0.85f);
        // The star shrinks from 24 to about 11 and is then dropped.
        if (hit is > 0 and < 0.14f) picture.Star(40, 46, 24 - 90 * hit, Palette.Fire);
        picture.Sparks(40, 46, hit, Palette.Fire, 16, 32, 7, 12);
    }

    private static void Fracture(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            var ring = frame.Part(0, 0.6f);
            picture.Hoop(40, 44, 32 * EaseOut(ring), 30 * EaseOut(ring), 4 * (1 - ring) + 0.5f, Palette.Steel[5], Palette.Steel[4], gap: frame.Broken(ring * 0.7f, 0.6f));
            return;
        }
        // The star grows from 12 to 27 over four frames. The debris is painted afterwards and so
        // flies in front of it.
        if (frame.Index < 4) picture.Star(40, 44, 12 + 5 * frame.Index, Palette.Fire);
        picture.Shards(40, 44, frame.Progress, Palette.Steel, 12, 35, 11, 14, 24);
        picture.Chips(40, 46, frame.Progress, Palette.Steel, 12, 34, 24, 6);
        picture.Sparks(40, 44, frame.Part(0, 0.7f), Palette.Fire, 12, 34, 9, 10);
    }
}
