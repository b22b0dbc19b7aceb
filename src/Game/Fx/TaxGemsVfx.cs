using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Gems leave the taxed pieces one after the other, each with a tail, and land in the collector together.</summary>
public sealed class TaxGemsVfx : Component
{
    /// <summary>When the gems land.</summary>
    public const float DepositAt = 0.56f;

    private const float ImpactAt = 0.28f, End = 0.615f;
    private const int Tail = 4;

    private static readonly Color Wake = new(0.55f, 0.87f, 0.82f);

    private readonly List<SpriteDrawing> _gems = [];
    private IReadOnlyList<Vector2> _origins = [];
    private SpriteDrawing _collector = null!;
    private Action _deposit = null!;
    private float _cell, _age;
    private int _order;
    private bool _struck, _deposited;

    /// <param name="deposit">Called once, when the gems land.</param>
    public static TaxGemsVfx Create(Node owner, SpriteDrawing collector, IReadOnlyList<Vector2> origins, float cell, int order, Action deposit)
    {
        var node = new Node("Tax Collector mana collection", owner);
        var effect = new TaxGemsVfx { _collector = collector, _origins = origins, _cell = cell, _order = order, _deposit = deposit };
        for (var i = 0; i < origins.Count * (Tail + 1); i++)
        {
            var place = i % (Tail + 1);
            var gem = new Node(place == 0 ? "Collected mana gem" : "Mana gem wake", node) { Scale = new Vector2(place == 0 ? 1 : 0.5f - 0.055f * place) };
            effect._gems.Add(gem.Add(new SpriteDrawing { Order = order - place, Color = place == 0 ? Color.White : Wake, Enabled = false }));
        }
        return node.Add(effect);
    }

    protected override void OnUpdate()
    {
        _age += Clocks.Game.Step;
        var shown = _collector.IsRunning;
        var target = shown ? _collector.Bounds.Center : default;
        if (!_struck && _age >= ImpactAt)
        {
            _struck = true;
            if (shown) PieceBurst.Alone(Node.Parent!, target, PieceBurst.TaxCollection, _order);
        }
        if (!_deposited && _age >= DepositAt)
        {
            _deposited = true;
            _deposit();
        }
        if (_age >= End)
        {
            Node.Destroy();
            return;
        }

        var frames = SheetRun.FramesOf("UI/TaxCollectorFx/Gems", 16);
        for (var i = 0; i < _gems.Count; i++)
        {
            var (origin, place) = (i / (Tail + 1), i % (Tail + 1));
            var delay = 0.055f + 0.016f * origin;
            var way = (_age - delay - 0.019f * place) / (DepositAt - delay);
            _gems[i].Enabled = shown && way is >= 0 and < 1;
            if (!_gems[i].Enabled) continue;
            var arc = new Vector2(0, (0.19f + 0.035f * (origin % 3)) * MathF.Sin(MathF.PI * way) * _cell);
            _gems[i].Node.Position2 = PixelGrid.Snap(Vector2.Lerp(_origins[origin], target, way * way) + arc, _cell / Sprite.ArtPixelsPerUnit);
            _gems[i].Sprite = frames[((int)(_age * 24) + 2 * origin) % 12];
        }
    }
}
