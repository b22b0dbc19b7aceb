/*
 * Samples a model by sphere tracing and stores one finish, brightness, depth and slope per pixel.
 * Of builds the camera rays and runs the rows in parallel; a Tracer marches each ray along the
 * model's distance field and lights the point it hits; Settle boils a pixel's hits down to one
 * entry in each array. Rows share the arrays but write only their own pixels, so no lock is
 * needed, though the model is queried from several threads at once. Ink should be called on the
 * Relief that Of returns.
 */
using System.Numerics;

namespace Atelier.Modelling;

/// <summary>
/// What the camera saw of a model, pixel by pixel: the finish that most rays hit, its brightness, depth and slope.
/// Colours are never averaged; <see cref="Ink"/> picks whole tones.
/// </summary>
internal sealed partial class Relief
{
    /// <summary>
    /// Rays start 200 units in front of the plane through the origin, so this limit reaches equally
    /// far behind it.
    /// </summary>
    private const float Far = 400;

    private readonly int _width, _height;
    /// <summary>
    /// Row by row, at y * width + x. Null marks an uncovered pixel, whose entries in the other
    /// arrays mean nothing.
    /// </summary>
    private readonly Finish?[] _finishes;
    private readonly float[] _brightness, _depth;
    private readonly Vector3[] _slope;
    private readonly float _creaseDepth;

    private Relief(Viewpoint view)
    {
        _width = view.Width;
        _height = view.Height;
        _creaseDepth = view.CreaseDepth;
        _finishes = new Finish?[_width * _height];
        _brightness = new float[_width * _height];
        _depth = new float[_width * _height];
        _slope = new Vector3[_width * _height];
    }

    public static Relief Of(Model model, Viewpoint view)
    {
        var relief = new Relief(view);
        var (right, up, into) = view.Axes();
        var tracer = new Tracer(model, view, into);
        var rays = view.Rays;
        Parallel.For(0, view.Height, y =>
        {
            Span<Hit> hits = new Hit[rays * rays];
            for (var x = 0; x < view.Width; x++)
            {
                // The inverse of Viewpoint.Project, moved back against the view direction. With
                // the default view, column 24 and row 58 lie on the ray through the model's
                // origin. Rows count downwards and the model's y upwards, hence the subtraction
                // from the height.
                Vector3 From(float column, float row) =>
                    right * ((column - view.Width * 0.5f - view.Shift.X) / view.Scale) + up * ((view.Height - view.Foot - row - view.Shift.Y) / view.Scale) - into * 200;

                // One thick ray finds out whether the pixel can see anything, and from where the thin ones may start.
                var start = tracer.Reach(From(x + 0.5f, y + 0.5f), 0, 0.75f / view.Scale);
                if (start >= Far) continue;
                var count = 0;
                for (var ray = 0; ray < rays * rays; ray++)
                {
                    var from = From(x + (ray % rays + 0.5f) / rays, y + (ray / rays + 0.5f) / rays);
                    // Starts one unit before the thick ray's stop, so that a thin ray does not
                    // begin beneath the skin.
                    if (tracer.Trace(from, Math.Max(0, start - 1), out var hit)) hits[count++] = hit;
                }
                // At least half the rays must hit, or the pixel stays empty: 18 of 36 when Rays is
                // 6. This gives hard edges without partial cover.
                if (count * 2 >= rays * rays) relief.Settle(y * view.Width + x, hits[..count], view.Scale);
            }
        });
        return relief;
    }

    /// <summary>
    /// Takes the finish with the most hits, the earliest on a tie, and averages only the hits of
    /// that finish, which is why the sums are divided by votes. Needs at least one hit.
    /// </summary>
    private void Settle(int pixel, ReadOnlySpan<Hit> hits, float scale)
    {
        Finish most = hits[0].Finish;
        var votes = 0;
        foreach (var candidate in hits)
        {
            var count = 0;
            foreach (var hit in hits)
            {
                if (ReferenceEquals(hit.Finish, candidate.Finish)) count++;
            }
            if (count > votes) (most, votes) = (candidate.Finish, count);
        }

        float brightness = 0, depth = 0;
        var slope = Vector3.Zero;
        foreach (var hit in hits)
        {
            if (!ReferenceEquals(hit.Finish, most)) continue;
            brightness += hit.Brightness;
            depth += hit.Depth;
            slope += hit.Slope;
        }
        _finishes[pixel] = most;
        _brightness[pixel] = brightness / votes;
        // Multiplying by the scale turns model units into pixels, the unit of CreaseDepth.
        _depth[pixel] = depth / votes * scale;
        // Not normalised again, so the slope is shorter than 1 where the hits point different
        // ways.
        _slope[pixel] = slope / votes;
    }

    private readonly record struct Hit(Finish Finish, float Brightness, float Depth, Vector3 Slope);

    /// <summary>Follows rays to the model's skin and measures the light there.</summary>
    private sealed class Tracer(Model model, Viewpoint view, Vector3 into)
    {
        /// <summary>
        /// Points towards the light and turns with the camera. It should have length 1, since the
        /// dot products and the shadow march rely on that.
        /// </summary>
        private readonly Vector3 _light = Vector3.Transform(view.Light, Quaternion.CreateFromAxisAngle(Vector3.UnitY, view.Yaw * MathF.PI / 180));

        /// <summary>
        /// Marches until the skin is nearer than the radius. The radius passed in, 0.75 of a pixel,
        /// exceeds the 0.71 from a pixel's centre to its corner, so the whole pixel is covered. Far
        /// means a miss; running out of steps returns the distance reached, and the thin rays carry
        /// on from there.
        /// </summary>
        public float Reach(Vector3 from, float start, float radius)
        {
            var way = start;
            for (var step = 0; step < 160 && way < Far; step++)
            {
                var distance = model.Distance(from + into * way);
                if (distance < radius) return way;
                way += Math.Max(distance - radius * 0.5f, 0.05f) * 0.92f;
            }
            return way < Far ? way : Far;
        }

        public bool Trace(Vector3 from, float start, out Hit hit)
        {
            var way = start;
            for (var step = 0; step < 160 && way < Far; step++)
            {
                var point = from + into * way;
                var distance = model.Distance(point);
                if (distance < 0.012f)
                {
                    var finish = model.FinishAt(point);
                    var slope = Slope(point);
                    hit = new Hit(finish, Brightness(point, slope, finish), way, slope);
                    return true;
                }
                // Going only 92% of the distance leaves a margin where the field somewhat
                // overstates it.
                way += distance * 0.92f;
            }
            hit = default;
            return false;
        }

        /// <summary>
        /// The gradient of the distance field by central differences, which points out of the
        /// solid; it costs six distance queries.
        /// </summary>
        private Vector3 Slope(Vector3 point)
        {
            const float near = 0.06f;
            Vector3 x = new(near, 0, 0), y = new(0, near, 0), z = new(0, 0, near);
            return Vector3.Normalize(new Vector3(
                model.Distance(point + x) - model.Distance(point - x),
                model.Distance(point + y) - model.Distance(point - y),
                model.Distance(point + z) - model.Distance(point - z)));
        }

        /// <summary>
        /// Sums ambient light, wrapped direct light and the finish's own effects, without clamping.
        /// The wrap lets light reach slightly past the edge of shadow: facing 0 still gives 0.15 /
        /// 1.15, about 0.13. Occlusion dims all that is added before it, but not bias, sky or
        /// gloss.
        /// </summary>
        private float Brightness(Vector3 point, Vector3 slope, Finish finish)
        {
            const float wrap = 0.15f;
            var facing = Vector3.Dot(slope, _light);
            var direct = Math.Max(0, (facing + wrap) / (1 + wrap));
            var shadowed = view.CastShadow > 0 && facing > 0 && InShadow(point + slope * 0.15f);
            var brightness = view.Ambient * (0.6f + 0.4f * slope.Y) + view.Key * direct * (shadowed ? 1 - view.CastShadow : 1);
            if (finish.Edge > 0) brightness += finish.Edge * Math.Clamp(Convexity(point, slope) * 1.6f, 0, 1) * (0.4f + 0.6f * direct);
            brightness *= 1 - view.Occlusion * Occlusion(point, slope);
            brightness += finish.Bias + finish.Sky * MathF.Pow(Math.Max(0, slope.Y), 6);
            if (finish.Gloss <= 0) return brightness;
            var half = Vector3.Normalize(_light - into);
            return brightness + finish.Gloss * MathF.Pow(Math.Max(0, Vector3.Dot(slope, half)), finish.GlossPower) * (shadowed ? 0.2f : 1);
        }

        /// <summary>
        /// Starts away from the surface so that it does not shadow itself, and moves at least 0.2
        /// each step so that grazing rays make progress. Running out of steps or distance counts as
        /// lit.
        /// </summary>
        private bool InShadow(Vector3 point)
        {
            var way = 0.8f;
            for (var step = 0; step < 40 && way < 60; step++)
            {
                var distance = model.Distance(point + _light * way);
                if (distance < 0.03f) return true;
                way += Math.Max(distance, 0.2f);
            }
            return false;
        }

        /// <summary>
        /// Compares three points along the slope with the clearance open ground would give. With a
        /// reach of 3 they lie at 1, 2 and 3; finding only 1 unit of room at 2 adds (2 - 1) / 2 /
        /// 3, a sixth.
        /// </summary>
        private float Occlusion(Vector3 point, Vector3 slope)
        {
            var sum = 0f;
            for (var step = 1; step <= 3; step++)
            {
                var away = step * view.OcclusionReach / 3;
                sum += Math.Max(0, away - model.Distance(point + slope * away)) / away / 3;
            }
            return sum;
        }

        /// <summary>
        /// The mean distance to the skin from four points on the tangent plane: zero on a flat,
        /// positive on a bulge, negative in a hollow. A sphere of radius 2 gives about 0.21.
        /// </summary>
        private float Convexity(Vector3 point, Vector3 slope)
        {
            const float near = 0.9f;
            // Changes the helper axis when the slope is nearly vertical, since the cross product
            // of almost parallel vectors is too short to normalise reliably.
            var along = Vector3.Normalize(Vector3.Cross(slope, MathF.Abs(slope.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
            var across = Vector3.Cross(slope, along);
            return (model.Distance(point + along * near) + model.Distance(point - along * near) + model.Distance(point + across * near) + model.Distance(point - across * near)) / (4 * near);
        }
    }
}
