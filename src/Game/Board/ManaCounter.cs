/*
 * Shows a mana number beside a gem and plays up its changes. OnCreated builds the panel and hands
 * Pulse to a CounterChange, which is told each difference. SetMana compares the new number with
 * _mana, updates the text, and plays the shine only for a rise. BeginAnew forgets the number, so
 * that the next one counts as a first and not as a change.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The player's mana; the gem shines when it grows.</summary>
public sealed class ManaCounter : Component
{
    private FlipBook _shine = null!;
    private WorldText _value = null!;
    private SpriteDrawing _gem = null!;
    private CounterChange _change = null!;
    private int? _mana;

    protected override void OnCreated()
    {
        Node.Add<SortingGroup>();
        Node.Add(CourtTheme.WorldPanel(new Vector2(80, 28)));
        var gem = new Node("Gem", Node) { LocalPosition = new Vector3(-22 / Sprite.ArtPixelsPerUnit, 0, 0) };
        _gem = gem.Add(new SpriteDrawing { Sprite = Resources.Sprite("UI/Hud/Mana"), Order = 1 });
        var shine = new Node("Shine", gem) { Active = false };
        shine.Add(new SpriteDrawing { Order = 2 });
        _shine = shine.Add(new FlipBook { Frames = Sprite.Sheet(Resources.Texture("UI/Hud/ManaShine"), 19, 23), FramesPerSecond = 16 });
        _value = new Node("Value", Node) { LocalPosition = new Vector3(10 / Sprite.ArtPixelsPerUnit, 0, 0) }.Add(new WorldText
        {
            Order = 1,
            Color = CourtTheme.Paper,
            Size = new Vector2(46, 20) / Sprite.ArtPixelsPerUnit,
        });
        (_value.Font, _value.FontSize, _value.Wraps) = (Font.Heading, 28, false);
        _change = Node.Add(new CounterChange { From = 22, Follows = Pulse });
    }

    /// <summary>The number beats once, and the gem has a blue light that fades.</summary>
    private void Pulse(float share)
    {
        // The scale is 1 at share 0 and from 1/3 upwards; in between it swells to 1.15 at 1/6.
        _value.Node.LocalScale = new Vector2(1 + 0.15f * MathF.Sin(MathF.PI * Math.Clamp(3 * share, 0, 1)));
        // The gem has its full white from share 0.5 upwards and is at its bluest at 0.
        var white = Math.Clamp(2 * share, 0, 1);
        _gem.Color = new Color(0.65f + 0.35f * white, 0.9f + 0.1f * white, 1);
    }

    /// <summary>What the player reads; null before a battle's first number.</summary>
    public int? Shown => _mana;

    /// <summary>The next mana is told without what was won and spent since the last.</summary>
    public void BeginAnew()
    {
        // The old text stays on screen until the next SetMana, which gets through even with the
        // same number.
        _mana = null;
        _change.Clear();
    }

    public async Task SetMana(int mana)
    {
        if (_mana == mana) return;
        // A comparison with null is false, so a first number never shines.
        var rose = mana > _mana;
        // The subtraction binds before the ??, so a first number reports 0. This must come before
        // _mana is overwritten.
        _change.Tell(mana - _mana ?? 0);
        _mana = mana;
        _value.Text = mana.ToString(CultureInfo.InvariantCulture);
        if (!rose || !Node.Active) return;
        _shine.Node.Active = true;
        _shine.Play();
        await Wait.For(_shine, Lifetime);
        // A later rise may have started the shine again during the wait; it is then left running
        // for that call to switch off.
        if (_shine.Ended) _shine.Node.Active = false;
    }
}
