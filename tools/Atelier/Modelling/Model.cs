using System.Numerics;
using Engine;

namespace Atelier.Modelling;

/// <summary>
/// Solids with their finishes, standing with the foot at the origin. <see cref="Bake"/> turns them into a picture on the pixel grid:
/// <c>new Model().Add(finish, Solids.Sphere(0, 8, 0, 8)).Bake(new Viewpoint { Width = 24, Height = 24 })</c>.
/// </summary>
public sealed class Model
{
    private readonly List<(Solid Solid, Finish Finish)> _parts = [];
    private readonly List<Action<Bitmap, Viewpoint>> _touches = [];

    /// <summary>Exchanges the finish at single points of the skin, for things that creep over several parts.</summary>
    public Func<Vector3, Finish, Finish>? Cover { get; set; }

    public Model Add(Finish finish, params ReadOnlySpan<Solid> solids)
    {
        foreach (var solid in solids) _parts.Add((solid, finish));
        return this;
    }

    /// <summary>Takes in the parts of another model, so that groups are made of finished figures.</summary>
    public Model Add(Model other)
    {
        _parts.AddRange(other._parts);
        return this;
    }

    /// <summary>Changes every part added so far: bends, turns, moves.</summary>
    public Model Reshape(Func<Solid, Solid> change)
    {
        for (var i = 0; i < _parts.Count; i++) _parts[i] = (change(_parts[i].Solid), _parts[i].Finish);
        return this;
    }

    /// <summary>Draws on the finished picture, for eyes, slits and other stamps. <see cref="Viewpoint.Project"/> finds their pixel.</summary>
    public Model Touch(Action<Bitmap, Viewpoint> draw)
    {
        _touches.Add(draw);
        return this;
    }

    public Bitmap Bake(Viewpoint view)
    {
        var picture = Relief.Of(this, view).Ink();
        foreach (var touch in _touches) touch(picture, view);
        return picture;
    }

    internal float Distance(Vector3 point)
    {
        var nearest = float.MaxValue;
        foreach (var (solid, _) in _parts) nearest = Math.Min(nearest, solid(point));
        return nearest;
    }

    internal Finish FinishAt(Vector3 point)
    {
        var nearest = float.MaxValue;
        var finish = _parts[0].Finish;
        foreach (var part in _parts)
        {
            var distance = part.Solid(point);
            if (distance >= nearest) continue;
            nearest = distance;
            finish = part.Finish;
        }
        return Cover?.Invoke(point, finish) ?? finish;
    }
}
