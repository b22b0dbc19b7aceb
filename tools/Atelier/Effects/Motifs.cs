/*
 * Draws the shared shapes of the effect sheets straight into a bitmap, one hard pixel at a time.
 * Callers pass a position, a progress or an angle, and a ramp whose tones run from dark to light;
 * most shapes count back from the lightest tone, so longer ramps work too. Variation comes from
 * hashing a part's number with a seed, so a part keeps its character from frame to frame. Shapes
 * that circle a piece are split by Half and need one call for each side of it. Whatever is drawn
 * later covers what was there, except where Shaft looks for empty pixels.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Effects;

/// <summary>Which half of something that runs round a piece: the back is drawn before the piece and darker, the front after it.</summary>
internal enum Half
{
    /// <summary>
    /// Skips the side test in the shapes, so front and back are drawn in one call.
    /// </summary>
    Both,
    Back,
    Front,
}

/// <summary>
/// The shapes that all effects share: three or four tones of one ramp, hard edges, no fading by transparency.
/// A progress runs from 0 to 1; outside of that nothing is drawn. Seeds choose among variations.
/// </summary>
internal static class Motifs
{
    /// <summary>
    /// Signs three wide and four high; Runes relies on that size to centre them.
    /// </summary>
    private static readonly string[] Glyphs = ["#.#/.#./#.#/.#.", ".#./###/.#./.#.", "##./.#./.##/.#.", "#../##./#.#/#..", ".#./#.#/.#./###", "###/#../##./#.."];

    /// <summary>The tones of burning billows, from white heat (age 0) over flames (2) to cold smoke (4 and more).</summary>
    public static Ramp Burning(float age) => Blaze[age switch { < 1 => 0, < 1.75f => 1, < 2.6f => 2, < 3.6f => 3, _ => 4 }];

    /// <summary>
    /// Each ramp has exactly the four tones that Cloud uses. Neighbouring ramps share colours, so a
    /// billow darkens without a jump.
    /// </summary>
    private static readonly Ramp[] Blaze =
        [new("F2913C FFDC74 FFF0B0 FFFDE8"), new("B83A34 F2913C FFDC74 FFFDE8"), new("5A1A2A B83A34 F2913C FFDC74"), new("3A1E26 7A302E B8603A E8A050"), new("2A2230 4A3F49 6E6264 958A80")];

    /// <summary>
    /// Fast at first, then slowing: a share of 0.5 gives about 0.78. The clamp lets callers
    /// overshoot, as with progress * 6, and keeps the base from going negative, where a fractional
    /// power gives NaN.
    /// </summary>
    public static float EaseOut(float share, float power = 2.2f) => 1 - MathF.Pow(1 - Math.Clamp(share, 0, 1), power);

    /// <summary>
    /// Starts and stops gently: 0.25 gives 0.16, 0.5 gives 0.5.
    /// </summary>
    public static float Smooth(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }

    extension(Bitmap picture)
    {
        // Floors instead of casting, because a cast rounds towards zero and would put both -0.5
        // and 0.5 in column 0.
        public void Dot(float x, float y, Color32 colour) => picture.Put((int)MathF.Floor(x), (int)MathF.Floor(y), colour);

        /// <summary>A four-pointed flash with a round heart.</summary>
        public void Star(float x, float y, float arm, Ramp ramp, float waist = 0.28f)
        {
            for (var row = (int)-arm; row <= arm; row++)
            {
                for (var column = (int)-arm; column <= arm; column++)
                {
                    float across = MathF.Abs(column) / arm, down = MathF.Abs(row) / arm;
                    // The sum of the roots makes the sides curve inwards: along an axis the star
                    // reaches the full arm, on the diagonal only a quarter of it each way. An arm
                    // of zero or less draws nothing.
                    var reach = MathF.Sqrt(across) + MathF.Sqrt(down);
                    var heart = MathF.Sqrt(column * column + row * row) / arm;
                    if (reach <= 1.03f || heart < waist) picture.Dot(x + column, y + row, ramp[heart < waist ? 9 : heart < 0.62f ? ramp.Count - 2 : ramp.Count - 3]);
                }
            }
        }

        /// <summary>A tiny star that opens and closes: point, plus, cross with a heart, and back.</summary>
        public void Twinkle(float x, float y, float progress, Ramp ramp)
        {
            // Callers may pass a progress that has not begun or is over, so they need no test of
            // their own.
            if (progress is < 0 or >= 1) return;
            var size = progress switch { < 0.2f => 0, < 0.4f => 1, < 0.65f => 2, < 0.85f => 1, _ => 0 };
            for (var i = 1; i <= size; i++)
            {
                // Arms darken outwards, the nearer pixel one tone below the heart and the farther
                // one two below.
                var arm = ramp[ramp.Count - 1 - i];
                picture.Dot(x - i, y, arm);
                picture.Dot(x + i, y, arm);
                picture.Dot(x, y - i, arm);
                picture.Dot(x, y + i, arm);
            }
            picture.Dot(x, y, ramp[ramp.Count - 1]);
        }

        /// <summary>Lines that fly apart, cool from the lightest tone down, shorten and fall.</summary>
        public void Sparks(float x, float y, float progress, Ramp ramp, int count = 11, float reach = 22, int seed = 0, float fall = 7, float length = 7, float flatten = 0.85f)
        {
            if (progress is < 0 or >= 1) return;
            // With six tones the heat is 5 at the start and 2.3 halfway. Pixels more than two
            // behind the head are one tone darker still.
            var heat = ramp.Count - 1 - progress * (ramp.Count - 0.6f);
            for (var i = 0; i < count; i++)
            {
                // Drops every other spark near the end, so the burst thins out instead of stopping
                // at once.
                if (progress > 0.85f && i % 2 == 0) continue;
                // Each spark stays within its own slice of the circle and is shifted by at most
                // 0.8 of it, which keeps the burst even but not regular.
                var (sine, cosine) = MathF.SinCos((i + Hash.Share(i, seed, 1) * 0.8f) * MathF.Tau / count);
                var head = reach * Hash.Between(0.55f, 1, i, seed, 2) * EaseOut(progress);
                // The streak grows out of the middle first and shortens later. Holding the tail at
                // 0 stops it from reaching past the middle to the other side.
                var tail = Math.Max(0, head - length * (1 - progress) * Math.Min(1, progress * 6 + 0.2f));
                for (var way = tail; way <= head; way += 0.5f)
                {
                    var tone = (int)MathF.Round(heat) - (way < head - 2 ? 1 : 0);
                    picture.Dot(x + way * cosine + 0.5f, y + way * sine * flatten + progress * progress * fall + 0.5f, ramp[tone]);
                }
            }
        }

        /// <summary>One cloud of many puffs, lit from the upper left. A bite from 0 to 1 eats each puff away from its lower right.</summary>
        public void Cloud(ReadOnlySpan<(float X, float Y, float Radius, float Bite)> puffs, Ramp ramp)
        {
            for (var y = 0; y < picture.Height; y++)
            {
                for (var x = 0; x < picture.Width; x++)
                {
                    // The brightest tone of all puffs over this pixel wins, so the order of the
                    // puffs does not matter and overlaps melt into one cloud.
                    var tone = -1;
                    foreach (var (puffX, puffY, radius, bite) in puffs)
                    {
                        float across = x + 0.5f - puffX, down = y + 0.5f - puffY;
                        // Leaving out tiny puffs also keeps the division by the radius below away
                        // from zero.
                        if (radius <= 0.4f || across * across + down * down > radius * radius) continue;
                        // The bite is a circle that moves in from the lower right as it grows. It
                        // first touches the puff at about 0.22. At 1 its radius is 1.75 times the
                        // puff's, while the farthest point is only 1.5 away, so nothing is left.
                        float biteX = across - radius * (1.15f - 0.8f * bite), biteY = down - radius * (1.15f - 0.8f * bite), jaw = radius * bite * 1.75f;
                        if (bite > 0 && biteX * biteX + biteY * biteY < jaw * jaw) continue;
                        float litX = across + radius * 0.35f, litY = down + radius * 0.4f;
                        var lit = MathF.Sqrt(litX * litX + litY * litY) / radius;
                        // Only puffs wider than 2.5 get the brightest tone; on smaller ones it
                        // would take up too much of the shape.
                        tone = Math.Max(tone, lit < 0.5f && radius > 2.5f ? 3 : lit < 0.85f ? 2 : lit < 1.15f ? 1 : 0);
                    }
                    // Tones 0 to 3 map to the last four of the ramp, so a ramp needs at least
                    // four.
                    if (tone >= 0) picture[x, y] = ramp[ramp.Count - 4 + tone];
                }
            }
        }

        /// <summary>An ellipse lying on the ground, such as a shock wave or a magic circle.</summary>
        public void Hoop(float x, float y, float radiusX, float radiusY, float thickness, Color32 near, Color32 far, Half half = Half.Both, float gap = 0)
        {
            if (radiusX < 1 || radiusY < 0.5f) return;
            for (var row = (int)(y - radiusY) - 1; row <= y + radiusY + 1; row++)
            {
                for (var column = (int)(x - radiusX) - 1; column <= x + radiusX + 1; column++)
                {
                    float across = column + 0.5f - x, down = row + 0.5f - y, distance = MathF.Sqrt(across * across / (radiusX * radiusX) + down * down / (radiusY * radiusY));
                    // Keeps the line equally thick in pixels on a flat ellipse. With radii 60 and
                    // 20 and thickness 4, the limit is 0.93 at the sides and 0.8 at the top, 4
                    // pixels in both places.
                    var inner = Math.Max(0, 1 - thickness / radiusY * MathF.Abs(down / radiusY) - thickness / radiusX * MathF.Abs(across / radiusX));
                    if (distance > 1 || distance < inner) continue;
                    var front = down > 0;
                    // The row of the middle counts as back, so a back call and a front call
                    // together cover the ring once.
                    if (half == Half.Back && front || half == Half.Front && !front) continue;
                    // Cuts the ring into slices of 0.2 radians and drops those whose hash lies
                    // below the gap. The hash depends on the slice alone, so holes stay in place
                    // and more join them as the gap grows. Adding 4 keeps the angle positive, so
                    // the cast cannot merge two slices at zero.
                    if (gap > 0 && Hash.Share((int)((MathF.Atan2(down, across) + 4) * 5), 7) < gap) continue;
                    picture.Put(column, row, front ? near : far);
                }
            }
        }

        /// <summary>Written signs that circle a piece on a flat ellipse, bright in front, dark behind.</summary>
        public void Runes(float x, float y, float radius, float turn, Ramp ramp, Half half, int count = 8, float tilt = 0.36f)
        {
            for (var i = 0; i < count; i++)
            {
                // The turn counts whole rounds, so going from 0 to 1 closes a loop.
                var (sine, cosine) = MathF.SinCos((i / (float)count + turn) * MathF.Tau);
                var front = sine > 0;
                if (half == Half.Back && front || half == Half.Front && !front) continue;
                int left = (int)MathF.Round(x + radius * cosine) - 1, top = (int)MathF.Round(y + radius * tilt * sine) - 2;
                // Stamps the sign in ink one pixel to each side first, which outlines this sign
                // without inking the rest of the picture.
                foreach (var (dx, dy) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) }) picture.Stamp(left + dx, top + dy, Glyphs[i % Glyphs.Length], ('#', ramp[0]));
                picture.Stamp(left, top, Glyphs[i % Glyphs.Length], ('#', ramp[front ? ramp.Count - 1 : ramp.Count - 3]));
            }
        }

        /// <summary>Light that falls onto a place, behind what is painted already. Its rays begin at different heights, since a straight upper end would look cut off.</summary>
        public void Shaft(float x, int foot, float width, Color32 heart, Color32 middle, Color32 rim)
        {
            for (var column = -width; column <= width; column++)
            {
                // The lower limit of 1 keeps the edge at 1 or less, so the root below never gets a
                // negative number.
                var edge = MathF.Abs(column) / Math.Max(1, width);
                // Columns are hashed in threes, so rays are about three pixels wide. They start up
                // to 7 rows apart, and those at the rim up to 11 rows lower.
                var top = (int)(7 * Hash.Share((int)(x + column) / 3, 7) + 11 * edge * edge);
                var bottom = foot + (int)(4 * MathF.Sqrt(1 - edge * edge));
                for (var row = top; row < bottom; row++)
                {
                    if (picture[(int)(x + column), row].A == 0) picture.Dot(x + column, row, edge > 0.84f ? rim : edge > 0.58f ? middle : heart);
                }
            }
        }

        /// <summary>A band that winds up around a piece, tapered at both ends, light in front and dark behind.</summary>
        public void Ribbon(float x, float foot, float progress, Ramp ramp, Half half, float radius = 17, float height = 40, float windings = 1.7f)
        {
            // Head and tail are shares of the path, and the band covers at most 0.6 of it. At
            // progress 0.5 it runs from 0.2 to 0.8; at 1 both ends meet and nothing is left.
            float head = Math.Min(1, progress * 1.6f), tail = Math.Max(0, progress * 1.6f - 0.6f);
            for (var way = tail; way < head; way += 0.003f)
            {
                var (sine, cosine) = MathF.SinCos(way * windings * MathF.Tau - 1.2f);
                // The sine moves the band sideways, so the cosine of the same angle tells its
                // depth.
                var front = cosine > 0;
                if (half == Half.Back && front || half == Half.Front && !front) continue;
                // Reaches full width only a ninth of the path away from either end.
                var width = (int)(3.4f * Math.Min(1, Math.Min((way - tail) * 9, (head - way) * 9)));
                float column = x + (radius - way * radius * 0.3f) * sine, row = foot - way * height;
                for (var i = 0; i <= width; i++)
                {
                    // The back uses the fourth and fifth tones from the light end, so the ramp
                    // needs five.
                    var tone = front ? i == 0 ? 1 : i == width ? 3 : 2 : i == width ? 5 : 4;
                    picture.Dot(column, row + i, ramp[ramp.Count - tone]);
                }
            }
        }

        /// <summary>A long crystal pointing away from its middle, its left face lit.</summary>
        public void Crystal(float x, float y, float angle, float length, float width, Ramp ramp)
        {
            var (sine, cosine) = MathF.SinCos(angle);
            for (var row = (int)(y - length); row <= y + length; row++)
            {
                for (var column = (int)(x - length); column <= x + length; column++)
                {
                    // Turns the pixel into the crystal's own axes: along its length and across it.
                    float across = column + 0.5f - x, down = row + 0.5f - y, along = across * cosine + down * sine, aside = across * sine - down * cosine;
                    // The half width falls evenly from the middle to nothing at half the length.
                    // The quarter pixel allowed below keeps the thin tips from breaking up.
                    var edge = width / 2 * (1 - MathF.Abs(along) / (length / 2));
                    if (MathF.Abs(aside) > edge + 0.25f || edge <= -0.2f) continue;
                    // True for the face turned to the upper left, whatever the angle. At angle 0
                    // that is the upper one.
                    var lit = aside * (sine - cosine) <= 0;
                    picture.Put(column, row, ramp[ramp.Count - (lit ? along > 0 ? 1 : 2 : along > 0 ? 3 : 4)]);
                }
            }
        }

        /// <summary>Crystals thrown from a point, turning and shrinking as they fall.</summary>
        public void Shards(float x, float y, float progress, Ramp ramp, int count = 8, float reach = 22, int seed = 0, float size = 9, float fall = 10)
        {
            if (progress is < 0 or >= 1) return;
            for (var i = 0; i < count; i++)
            {
                var life = Hash.Between(0.7f, 1, i, seed, 3);
                // Each shard lives for 0.7 to 1 of the run, so they vanish one by one. Shrinking,
                // spin and fall grow with the square of this age and hardly show at first.
                var age = progress / life;
                if (age >= 1) continue;
                var direction = (i + Hash.Share(i, seed, 1) * 0.7f) * MathF.Tau / count;
                var (sine, cosine) = MathF.SinCos(direction);
                var way = reach * Hash.Between(0.6f, 1, i, seed, 2) * EaseOut(age, 2.6f);
                var length = size * Hash.Between(0.6f, 1, i, seed, 4) * (1 - age * age * 0.75f);
                var spin = Hash.Between(-3, 3, i, seed, 5) * age * age;
                float column = x + way * cosine, row = y + way * sine * 0.85f + fall * age * age;
                // Too short for a readable crystal: a shard that began at 5.4 is down to 2.1 at
                // age 0.9 and becomes a single dot.
                if (length < 2.6f) picture.Dot(column, row, ramp[ramp.Count - (age > 0.8f ? 3 : 2)]);
                else picture.Crystal(column, row, direction + spin, length, Math.Max(2, length * 0.42f), ramp);
            }
        }

        /// <summary>Chips of something broken, thrown up in arcs and tumbling; each lands and stays for a moment.</summary>
        public void Chips(float x, float y, float progress, Ramp ramp, int count = 8, float reach = 24, float height = 20, int seed = 0)
        {
            for (var i = 0; i < count; i++)
            {
                var age = progress / Hash.Between(0.55f, 0.95f, i, seed, 1);
                if (age is <= 0 or >= 1) continue;
                // The flight ends at age 0.83, and the chip lies still for the rest of its life.
                var flight = Math.Min(1, age * 1.2f);
                var column = (int)(x + ((i + Hash.Share(i, seed, 2)) / count * 2 - 1) * reach * EaseOut(flight, 1.5f));
                // A parabola that starts and ends at the given height and peaks halfway, at 0.45
                // to 1 of the full height.
                var row = (int)(y - Hash.Between(0.45f, 1, i, seed, 3) * height * 4 * flight * (1 - flight));
                var large = Hash.Share(i, seed, 4) > 0.5f;
                // The pose changes nine times during the flight and is offset by the chip's
                // number. As the flight stops at 1, a landed chip also stops turning.
                picture.Stamp(column, row, (((int)(flight * 9) + i) % 4, large) switch
                {
                    (0, true) => "33./321/.11",
                    (1, true) => ".3./321/.1.",
                    (2, true) => ".33/321/21.",
                    (3, true) => "333/111",
                    (0 or 2, _) => "32/21",
                    _ => "3/1",
                }, ramp);
            }
        }

        /// <summary>A tongue of fire with a hot heart; the turn runs once round for a loop.</summary>
        public void Flame(float x, float foot, float width, float height, float turn, Ramp ramp, int seed = 0)
        {
            for (var row = 0; row < height; row++)
            {
                var up = row / height;
                // Scaled by the height, so the foot stays put while the tip swings. The turn
                // enters as one and two whole rounds, which makes 0 and 1 the same picture.
                var sway = MathF.Sin(turn * MathF.Tau - up * 4 + seed) * width * 0.22f * up + MathF.Sin(turn * MathF.Tau * 2 - up * 7 + seed * 2) * width * 0.1f * up;
                // The small offset gives the foot about a quarter of the width each side instead
                // of a point. The flame is widest about a third of the way up.
                var half = width / 2 * MathF.Sqrt(MathF.Sin(MathF.PI * MathF.Pow(Math.Min(1, up * 0.985f + 0.015f), 0.62f))) * (1 - up * 0.35f);
                for (var column = (int)-width; column <= width; column++)
                {
                    var aside = MathF.Abs(column + 0.5f - sway) / Math.Max(0.3f, half);
                    if (aside > 1) continue;
                    // Hottest low in the middle: 1.65 at the foot gives tone 4, the middle of the
                    // tip still gets 3, and the outer edge of the tip gets 1.
                    var heat = (1 - aside) * 1.15f + (1 - up) * 0.75f - 0.25f;
                    picture.Dot(x + column, foot - row, ramp[heat > 1.05f ? 4 : heat > 0.72f ? 3 : heat > 0.36f ? 2 : 1]);
                }
            }
        }

        /// <summary>A leaf or petal: two tones with a bright rib.</summary>
        public void Petal(float x, float y, float angle, float length, Ramp ramp)
        {
            var (sine, cosine) = MathF.SinCos(angle);
            for (var row = (int)(y - length); row <= y + length; row++)
            {
                for (var column = (int)(x - length); column <= x + length; column++)
                {
                    float across = column + 0.5f - x, down = row + 0.5f - y, along = (across * cosine + down * sine) / (length / 2), aside = across * sine - down * cosine;
                    // The last factor makes the petal lopsided: at half way back it is 0.25 of the
                    // length each side, at half way forward 0.17.
                    var edge = length * 0.28f * (1 - along * along) * (1 - along * 0.35f);
                    if (MathF.Abs(along) > 1 || MathF.Abs(aside) > edge) continue;
                    picture.Put(column, row, ramp[MathF.Abs(aside) < 0.5f && along > -0.6f ? ramp.Count - 2 : aside > 0 ? ramp.Count - 4 : ramp.Count - 3]);
                }
            }
        }

        /// <summary>A hollow bubble with a gleam; it bursts into four points.</summary>
        public void Bubble(float x, float y, float radius, Ramp ramp, bool burst = false)
        {
            if (burst)
            {
                foreach (var (dx, dy) in new[] { (1, 1), (-1, 1), (1, -1), (-1, -1) }) picture.Dot(x + dx * (radius + 1), y + dy * (radius + 1), ramp[ramp.Count - 2]);
                return;
            }
            var column = (int)MathF.Floor(x);
            var row = (int)MathF.Floor(y);
            // The discs build up from the outside in: a dark edge, the rim, then a darker inside
            // set one pixel lower so that the rim looks thicker on top. Below radius 2 there is no
            // room for the inside.
            picture.Disc(column, row, (int)radius + 1, ramp[0]);
            picture.Disc(column, row, (int)radius, ramp[3]);
            if (radius >= 2) picture.Disc(column, row + 1, (int)radius - 1, ramp[2]);
            picture.Put(column - (radius >= 2 ? 1 : 0), row - (radius >= 2 ? 1 : 0), ramp[5]);
        }

        /// <summary>A limb that grows out of something and sways: thick at its root, pointed at its end.</summary>
        public void Tendril(float x, float y, float angle, float length, float width, float curl, Ramp ramp)
        {
            // Position and angle serve as a pen that moves 0.7 pixels a step. The bends add up to
            // the whole curl in radians at the end, whatever the length.
            for (var way = 0f; way <= length; way += 0.7f)
            {
                var share = way / length;
                var radius = width / 2 * (1 - share * 0.85f);
                var (sine, cosine) = MathF.SinCos(angle);
                for (var row = (int)-radius - 1; row <= radius + 1; row++)
                {
                    for (var column = (int)-radius - 1; column <= radius + 1; column++)
                    {
                        // The extra 0.3 keeps at least the middle pixel when the end grows very
                        // thin.
                        if (column * column + row * row > radius * radius + 0.3f) continue;
                        var tone = column + row < -radius * 0.4f ? 2 : column + row > radius * 0.7f ? 4 : 3;
                        picture.Dot(x + column, y + row, ramp[ramp.Count - tone]);
                    }
                }
                x += cosine * 0.7f;
                y += sine * 0.7f;
                angle += curl / length * 0.7f;
            }
        }

        /// <summary>A wing of feathers, from folded (0) to spread (1); the long ones lie above. Hand −1 is the left wing.</summary>
        public void Wing(float x, float y, int hand, float spread, float size, Ramp ramp)
        {
            const int feathers = 7;
            for (var layer = 0; layer < 2; layer++)
            {
                // Counts down so that the longest feather, number 0, is drawn last within its
                // layer. The second layer, at 0.55 of the length, then covers the roots.
                for (var i = feathers - 1; i >= 0; i--)
                {
                    var share = i / (feathers - 1f);
                    // Spread fans the feathers out: folded, they run from about 15 degrees up to
                    // 39 down; open, from 72 up to 54 down.
                    var angle = (0.25f + 0.95f * spread - share * (0.9f + 1.2f * spread)) * 1.05f;
                    var length = size * (1 - 0.55f * share) * (layer == 0 ? 1 : 0.55f);
                    float tipX = x + hand * MathF.Cos(angle) * length, tipY = y - MathF.Sin(angle) * length + share * 4;
                    for (var way = 0f; way <= 1; way += 0.6f / size)
                    {
                        var radius = (layer == 0 ? 1.3f : 1.6f) + 0.9f * MathF.Sin(way * 2.6f);
                        float middleX = x + (tipX - x) * way, middleY = y + share * 5 + (tipY - y - share * 5) * way;
                        for (var offset = -radius; offset <= radius; offset += 0.8f)
                        {
                            var tone = offset < -radius * 0.3f ? 1 : offset > radius * 0.5f ? 4 : way > 0.9f ? 3 : 2;
                            // Every other long feather is one tone darker, since neighbours would
                            // otherwise run together.
                            picture.Dot(middleX + offset * MathF.Sin(angle) * hand * 0.6f, middleY + offset, ramp[ramp.Count - tone - (layer == 0 && i % 2 == 1 ? 1 : 0)]);
                        }
                    }
                }
            }
        }

        /// <summary>Inks what has been drawn so far, in place.</summary>
        public void InkAround(Color32 ink)
        {
            var outlined = picture.Outline(ink);
            // Copies the result back into the same pixel array, so the caller's bitmap changes and
            // needs no reassignment. Anything drawn afterwards stays without ink.
            outlined.Pixels.CopyTo(picture.Pixels, 0);
        }
    }
}
