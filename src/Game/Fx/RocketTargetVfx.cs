/*
 * Draws a target marker of art-pixel blocks around one cell and rebuilds it each frame from its
 * age and the rocket's progress. Until TrackFlight is first called, _flight is -1 and the marker
 * pulses slowly; afterwards it pulses three times as fast and tightens. Create scales the node by
 * the cell size, so Fill can work in fractions of a cell.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Locks onto one cell: brackets that pulse while a rocket is only announced, and close in while it flies.</summary>
public sealed class RocketTargetVfx : Component
{
    private const float Pixel = 1f / Sprite.ArtPixelsPerUnit, AppearSeconds = 0.2f;

    private static readonly Color Dark = new(0.12f, 0.055f, 0.045f, 0.9f), Orange = new(1, 0.33f, 0.075f), Hot = new(1, 0.85f, 0.46f);

    private MeshDrawing _drawing = null!;
    private float _age;
    private float _flight = -1;

    public static RocketTargetVfx Create(Node? owner, Vector2 center, float cell)
    {
        var node = new Node("Rocket target", owner) { Position2 = center };
        node.Scale = new Vector2(cell);
        return node.Add<RocketTargetVfx>();
    }

    protected override void OnCreated() => _drawing = Node.Add(new MeshDrawing { SortingLayer = SortingLayer.BoardOverlay, Order = 15, Fill = Fill });

    /// <param name="progress">The share of the way that the rocket has flown.</param>
    public void TrackFlight(float progress) => _flight = Math.Clamp(progress, 0, 1);

    protected override void OnUpdate()
    {
        _age += Clocks.Game.Step;
        _drawing.MarkDirty();
    }

    private void Fill(Mesh mesh)
    {
        var tracks = _flight >= 0;
        var pulse = 0.5f + 0.5f * MathF.Sin(_age * (tracks ? 15 : 5));
        // Announced, the brackets start at 18 pixels and settle at 17 after 0.1 s, where the
        // rounding tips. In flight they close from 17 to 14; at half the way, 1.5 rounds to 2 and
        // gives 15.
        var reach = 17 + (int)(tracks ? -MathF.Round(3 * _flight) : MathF.Round(1 - Math.Clamp(_age / AppearSeconds, 0, 1)));
        var glow = Color.Lerp(Orange, Hot, tracks ? 0.3f + 0.7f * pulse : 0.35f * pulse);
        void Draw(int x, int y, int width, int height, Color color) => mesh.Block(new Vector2(x, y) * Pixel, Pixel, width, height, (Color32)color);

        for (var i = -1; i <= 1; i += 2)
        {
            for (var j = -1; j <= 1; j += 2)
            {
                // Dark blocks go in before the glowing ones and are two pixels larger both ways,
                // which leaves a dark rim around the light.
                Draw((reach - 3) * i, reach * j, 10, 4, Dark);
                Draw(reach * i, (reach - 3) * j, 4, 10, Dark);
                Draw((reach - 3) * i, reach * j, 8, 2, glow);
                Draw(reach * i, (reach - 3) * j, 2, 8, glow);
                Draw(reach * i, reach * j, 2, 2, Hot);
            }
            Draw(18 * i, 0, 3, 7, Dark);
            Draw(18 * i, 0, 1, 5, glow);
            Draw(5 * i, -17, 3, 2, glow);
        }
        Draw(0, 14, 4, 8, Dark);
        Draw(0, 15, 2, 4, glow);
        Draw(0, 11, 2, 2, Hot);
        if (!tracks) return;
        // Ticks move in from 9 pixels to 4 as the rocket nears. The top has none, since the
        // pointer drawn above occupies it.
        var tick = 9 - (int)MathF.Round(5 * _flight);
        Draw(-tick, 0, 3, 1, Hot);
        Draw(tick, 0, 3, 1, Hot);
        Draw(0, -tick, 1, 3, Hot);
    }
}
