using System.Numerics;
using Engine;

namespace Game.Story;

/// <summary>Seven motes that drift before the open gate and glimmer in turn. Lives on the gate's picture.</summary>
public sealed class MoonlitDust : Component
{
    private const int Count = 7;

    /// <summary>The opening, from the middle of the picture.</summary>
    private static readonly Area Gate = new(-172, -52, 344, 360);

    private readonly Image[] _motes = new Image[Count];

    protected override void OnCreated()
    {
        for (var i = 0; i < Count; i++)
        {
            _motes[i] = Node.AddImage("Moonlit dust", color: Color.White);
            _motes[i].TakesHits = false;
            _motes[i].Rect.Pin(Alignment.Center, default, new Vector2(i % 2 == 0 ? 2 : 4));
        }
    }

    protected override void OnUpdate()
    {
        for (var i = 0; i < Count; i++)
        {
            var phase = 1.71f * i + 0.5f * (float)Clocks.Unscaled.Seconds;
            var rest = Gate.Min + Gate.Size * new Vector2(0.137f * i % 0.65f + 0.22f, 0.213f * i % 0.65f + 0.25f);
            var place = rest + new Vector2(2 * MathF.Sin(phase), 4 * MathF.Cos(0.7f * phase));
            _motes[i].Rect.AnchoredPosition = 2 * Vector2.Round(place / 2);
            _motes[i].Color = Color.White with { A = 0.18f + 0.35f * (0.5f + 0.5f * MathF.Sin(phase)) };
        }
    }
}
