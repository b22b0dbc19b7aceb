using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Lets a sprite go sideways, from right to left, with sparks along the edge that eats it.</summary>
public sealed class SparklingDissolve : Component
{
    private const float Seconds = 0.8f, SparksSeconds = 0.5f;

    private static readonly Material Sideways = new("SidewaysDissolve");

    private SpriteDrawing _sprite = null!;
    private Particles _sparks = null!;

    protected override void OnCreated()
    {
        _sprite = Get<SpriteDrawing>() ?? throw new InvalidOperationException("There is no sprite to dissolve.");
        _sparks = new Node("Sparks", Node).Add(new Particles
        {
            PlaysAtOnce = false,
            SortingLayer = _sprite.SortingLayer,
            Order = _sprite.Order + 1,
            Rate = 90,
            Life = (0.2f, SparksSeconds),
            Speed = (0.4f, 1.6f),
            Direction = 30,
            Spread = 70,
            Pull = new Vector2(0, -2.5f),
            Scale = (2, 1),
            Color = Color.Hex("FFFDE8"),
            EndColor = Color.Hex("F2913C"),
        });
    }

    /// <summary>Ends when the last spark is out. The sprite has its own material again then, so hide it in the same frame if it shall stay away.</summary>
    public async Task Dissolve()
    {
        var own = _sprite.Material;
        var bounds = _sprite.Bounds;
        _sprite.Material = Sideways;
        _sparks.Source = new Vector2(0, bounds.Height);
        _sparks.Play();
        try
        {
            await Wait.For(Tween.Run(Seconds, t =>
            {
                _sprite.Values.Set("_RevealAmount", t);
                _sparks.Node.Position2 = new Vector2(bounds.Max.X - bounds.Width * t, bounds.Center.Y);
            }, owner: Node), Lifetime);
            _sparks.Stop();
            await Wait.Seconds(SparksSeconds, Lifetime);
        }
        finally
        {
            _sprite.Material = own;
        }
    }
}
