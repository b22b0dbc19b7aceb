using System.Numerics;
using Engine;

namespace Game;

/// <summary>One candle. Its flame pops and flies off in sparks when the point is spent.</summary>
public sealed class ActionPointIcon : Component
{
    private const float EvaporateSeconds = 1, PopSeconds = 0.2f, PopScale = 1.3f;

    private static readonly Sprite[] Flames = Sprite.Sheet(Resources.Texture("UI/Hud/CandleFlame"), 9, 11);
    private static readonly Sprite[] Smokes = Sprite.Sheet(Resources.Texture("UI/Hud/CandleSmoke"), 9, 10);

    private SpriteDrawing _wax = null!;
    private SpriteDrawing _flame = null!;
    private FlipBook _flicker = null!;
    private Tween? _end;
    private bool? _lit;

    protected override void OnCreated()
    {
        _wax = Node.Add(new SpriteDrawing { Order = 1 });
        // The wick stands 11 pixels from the candle's left and 9 below its top.
        _flame = new Node("Flame", Node).Add(new SpriteDrawing { Order = 2, Material = Materials.Evaporate });
        _flicker = _flame.Node.Add(new FlipBook { FramesPerSecond = 7 + Chance.Decoration.Float(0, 2), Loop = true, PlaysAtOnce = false });
    }

    public void SetLit(bool lit, bool animated)
    {
        if (_lit == lit) return;
        var burned = _lit == true;
        _lit = lit;
        _end?.Cancel();
        if (!lit && burned && animated) PlayDissolveEffect();
        else Settle();
    }

    private void Settle()
    {
        var lit = _lit == true;
        _wax.Sprite = Resources.Sprite(lit ? "UI/Hud/Candle" : "UI/Hud/CandleSpent");
        _flame.Node.LocalPosition = new Vector3(-0.5f, lit ? 7.5f : 10, 0) / Sprite.ArtPixelsPerUnit;
        _flame.Node.LocalScale = Vector2.One;
        _flame.Values.Set("_EvaporateAmount", 0);
        _flicker.Play(lit ? Flames : Smokes);
    }

    private void PlayDissolveEffect()
    {
        _flame.Values.Set("_RandomSeed", Chance.Decoration.Float(0, 100));
        _end = Tween.Run(EvaporateSeconds, t =>
        {
            var pop = Math.Clamp(t * EvaporateSeconds / PopSeconds, 0, 1);
            _flame.Node.LocalScale = new Vector2(1 + (1 - Ease.SmoothStep(pop)) * (PopScale - 1));
            _flame.Values.Set("_EvaporateAmount", Ease.SmoothStep(t));
        }, owner: Node).Then(Settle);
    }
}
