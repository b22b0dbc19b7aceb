using System.Numerics;

namespace Engine;

/// <summary>
/// Throws out small pictures that fly, fall and fade. What it has thrown flies on in the world when the node moves. It draws its
/// chance from <see cref="Chance.Decoration"/>, and only where something is drawn.
/// </summary>
public sealed class Particles : Drawing
{
    private Particle[] _flying = new Particle[32];
    private int _count;
    private float _due;
    private double _playedFor;

    /// <summary>Null throws single pixels.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Particles a second while it plays.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>How many come at once when it starts.</summary>
    public int Burst { get; set; }

    /// <summary>Seconds for which it emits; 0 means until it is stopped.</summary>
    public float Duration { get; set; }

    /// <summary>Seconds that a particle lives, from the shortest to the longest.</summary>
    public (float Least, float Most) Life { get; set; } = (0.5f, 1);

    /// <summary>World units a second.</summary>
    public (float Least, float Most) Speed { get; set; } = (0.5f, 1);

    /// <summary>Degrees counter-clockwise from the right, and how far they stray to both sides.</summary>
    public float Direction { get; set; } = 90;

    public float Spread { get; set; } = 30;

    /// <summary>What pulls at them, in world units a second each second.</summary>
    public Vector2 Pull { get; set; }

    /// <summary>Degrees a second.</summary>
    public (float Least, float Most) Spin { get; set; }

    /// <summary>They begin anywhere in this box around the node.</summary>
    public Vector2 Source { get; set; }

    /// <summary>Size at the start and at the end of a life.</summary>
    public (float Start, float End) Scale { get; set; } = (1, 1);

    /// <summary>Colour at the end of a life; it begins with <see cref="Drawing.Color"/>.</summary>
    public Color EndColor { get; set; } = Color.Clear;

    public bool PlaysAtOnce { get; set; } = true;

    /// <summary>Destroys its node once nothing flies any more and nothing will come: for a burst that is thrown and forgotten.</summary>
    public bool DestroysNode { get; set; }

    /// <summary>Whether it still emits; what flies may outlive that.</summary>
    public bool IsPlaying { get; private set; }

    public int Count => _count;

    public override Area Bounds
    {
        get
        {
            var all = Area.Around(Node.Position2, Source);
            for (var i = 0; i < _count; i++) all = all.Union(Area.Around(_flying[i].Place, Sprite?.Size ?? Vector2.Zero));
            return all;
        }
    }

    private struct Particle
    {
        public Vector2 Place, Speed;
        public float Age, Life, Angle, Spin;
    }

    public void Play()
    {
        (IsPlaying, _playedFor, _due) = (true, 0, 0);
        if (Graphics.Draws) Emit(Burst);
    }

    /// <summary>Emits no more; what flies lives on.</summary>
    public void Stop() => IsPlaying = false;

    public void Clear() => _count = 0;

    protected override void OnEnabled()
    {
        if (PlaysAtOnce) Play();
    }

    protected override void OnDisabled()
    {
        Stop();
        Clear();
    }

    protected override void OnUpdate()
    {
        var step = Clocks.Game.Step;
        for (var i = 0; i < _count;)
        {
            ref var particle = ref _flying[i];
            particle.Age += step;
            if (particle.Age >= particle.Life)
            {
                particle = _flying[--_count];
                continue;
            }
            particle.Speed += Pull * step;
            particle.Place += particle.Speed * step;
            particle.Angle += particle.Spin * step;
            i++;
        }
        if (DestroysNode && _playedFor > 0 && _count == 0 && (!IsPlaying || Rate <= 0)) Node.Destroy();
        if (!IsPlaying) return;
        _playedFor += step;
        if (Duration > 0 && _playedFor >= Duration) IsPlaying = false;
        if (!Graphics.Draws) return;
        _due += step * Rate;
        Emit((int)_due);
        _due -= (int)_due;
    }

    private void Emit(int count)
    {
        var dice = Chance.Decoration;
        if (Graphics.Quality == 0) count = (count + (dice.Int(2) == 0 ? 1 : 0)) / 2;
        while (_count + count > _flying.Length) Array.Resize(ref _flying, _flying.Length * 2);
        for (; count > 0; count--)
        {
            var (sin, cos) = MathF.SinCos((Direction + Node.Rotation + dice.Float(-Spread, Spread)) * MathF.PI / 180);
            _flying[_count++] = new Particle
            {
                Place = Node.ToWorld(new Vector2(dice.Float(-0.5f, 0.5f), dice.Float(-0.5f, 0.5f)) * Source),
                Speed = new Vector2(cos, sin) * dice.Float(Speed.Least, Speed.Most),
                Life = dice.Float(Life.Least, Life.Most),
                Spin = dice.Float(Spin.Least, Spin.Most),
            };
        }
    }

    internal override void Render(Batch batch, in ViewFrame view)
    {
        if (_count == 0) return;
        var texture = Sprite?.Texture ?? Texture.White;
        var shares = Sprite?.TextureCoordinates ?? new Vector4(0, 0, 1, 1);
        var size = Sprite?.Size ?? new Vector2(1 / Sprite.ArtPixelsPerUnit);
        batch.Use(texture, Material, OwnValues, new Vector4(shares.X, shares.Y, shares.Z - shares.X, shares.W - shares.Y), size * Sprite.ArtPixelsPerUnit, Clip);
        for (var i = 0; i < _count; i++)
        {
            ref var particle = ref _flying[i];
            var share = particle.Age / particle.Life;
            var own = size * (Scale.Start + (Scale.End - Scale.Start) * share);
            var (sin, cos) = particle.Angle == 0 ? (0, 1) : MathF.SinCos(particle.Angle * MathF.PI / 180);
            var (right, up) = (new Vector2(cos, sin) * own.X, new Vector2(-sin, cos) * own.Y);
            var corner = particle.Place - (right + up) / 2;
            if (particle.Angle == 0) corner = view.Snap(corner);
            batch.Quad(corner, right, up, shares, Color.Lerp(Color, EndColor, share).ToVector());
        }
    }
}
