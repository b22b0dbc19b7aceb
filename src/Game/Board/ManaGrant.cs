/*
 * Plays a short reward animation whose whole look is computed from its age on the game clock. Play
 * builds the pieces on first use, lays out the number and then waits; OnUpdate calls Draw with the
 * current age until Duration is reached, and End clears _playing, which releases the waiting Play
 * calls. TryCombine raises the amount of a running animation without restarting it. Since Tier,
 * Duration and the layout follow from Amount, LayoutNumber must run after each change of it.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The little fanfare for mana that was earned: a gem, "+N" and flying shards that pop up, rise a few pixels and fade. A young one takes
/// up what is earned in the same place at the same moment.
/// </summary>
public sealed class ManaGrant : Component
{
    private const int PixelsPerCell = 40;
    private const int BurstSize = 64, BurstFrames = 48, DigitSize = 32;
    private const float MergeWindow = 0.3f;
    private const int WidestContent = 68, DigitWidth = 9, GemRoom = 18;

    /// <summary>
    /// Both sheets are cut by the first Prepare and shared by all instances.
    /// </summary>
    private static Sprite[]? _digits;
    private static Sprite[]? _bursts;

    private readonly List<SpriteDrawing> _number = [];
    private Node _content = null!;
    private SpriteDrawing _gem = null!;
    private SpriteDrawing _burst = null!;
    private string _text = "";
    private double _started;
    private double _lastEarned;
    private float _cell = 1;
    /// <summary>
    /// Infinite bounds leave the position alone until SetHorizontalBounds is called.
    /// </summary>
    private float _left = float.NegativeInfinity, _right = float.PositiveInfinity;
    private bool _playing;

    public int Amount { get; private set; }

    /// <summary>0 for a little, 2 for ten and more.</summary>
    public int Tier => Amount <= 2 ? 0 : Amount < 10 ? 1 : 2;

    /// <summary>
    /// 1.05, 1.18 or 1.31 seconds by tier; an amount added on the way can lengthen a running
    /// animation.
    /// </summary>
    public float Duration => 1.05f + 0.13f * Tier;

    public float Age => _playing ? (float)(Clocks.Game.Seconds - _started) : 0;

    /// <summary>Shots of one card fall a little apart; each may follow the last.</summary>
    public bool CanCombine => _playing && Clocks.Game.Seconds - _lastEarned < MergeWindow;

    public float WidthInCells { get; private set; }

    /// <summary>
    /// Shrinks long numbers only: "+9999" needs 9 × 5 + 18 = 63 pixels and keeps its size, while
    /// "+10000" needs 72 and is scaled by 68/72, about 0.94.
    /// </summary>
    private float Fit => MathF.Min(1, WidestContent / (float)(DigitWidth * _text.Length + GemRoom));

    public static ManaGrant Create(Node? container, Vector2 at) => new Node("Mana", container) { Position2 = at }.Add<ManaGrant>();

    /// <summary>Where it must stay, in world units.</summary>
    public void SetHorizontalBounds(float left, float right) => (_left, _right) = (left, right);

    /// <param name="cell">The size of a cell in world units.</param>
    public async Task Play(int amount, float cell)
    {
        if (amount < 1) return;
        if (_playing)
        {
            TryCombine(amount);
            // A call during a running animation completes together with that one.
            await Wait.Until(() => !_playing, Lifetime);
            return;
        }
        Prepare();
        (_cell, Amount, _started, _playing) = (cell, amount, Clocks.Game.Seconds, true);
        _lastEarned = _started;
        LayoutNumber();
        // Sets the scale, colour and burst for age 0 now, so that nothing from an earlier run
        // shows before the next update.
        Draw(0);
        try
        {
            await Wait.Until(() => !_playing, Lifetime);
        }
        finally
        {
            // The wait can also end because the component is going away, and then its nodes must
            // not be touched.
            if (this.Exists()) End();
        }
    }

    /// <summary>Adds to a fanfare that has only just begun; false when it is too late.</summary>
    public bool TryCombine(int amount)
    {
        // The last test asks whether the sum would pass int.MaxValue, written as a subtraction so
        // that the test itself cannot overflow.
        if (amount <= 0 || !CanCombine || int.MaxValue - Amount < amount) return false;
        Amount += amount;
        // Each success opens the merge window anew, so gains 0.2 seconds apart keep joining.
        // _started stays as it is, so the age runs on.
        _lastEarned = Clocks.Game.Seconds;
        LayoutNumber();
        Draw(Age);
        return true;
    }

    protected override void OnUpdate()
    {
        if (!_playing) return;
        if (Age >= Duration) End();
        else Draw(Age);
    }

    protected override void OnDisabled()
    {
        // With this cleared, Age is 0, nothing can be combined, and a later Play starts afresh
        // instead of waiting.
        _playing = false;
        EndScope();
    }

    private void End()
    {
        _playing = false;
        _content.Active = false;
    }

    private void Prepare()
    {
        // The pieces are built once and used again by later plays.
        if (_number.Count > 0) return;
        _digits ??= Sprite.Sheet(Resources.Texture("UI/ManaRewardFx/Digits"), DigitSize, DigitSize, 11);
        // One run of 48 frames for each of the three tiers, one after the other.
        _bursts ??= Sprite.Sheet(Resources.Texture("UI/ManaRewardFx/BurstAtlas"), BurstSize, BurstSize, BurstFrames * 3);
        _content = new Node("Content", Node);
        SpriteDrawing Piece(string name, int order) => new Node(name, _content).Add(new SpriteDrawing { SortingLayer = SortingLayer.BoardOverlay, Order = order });
        _burst = Piece("Mana shard fanfare", 1400);
        _gem = Piece("Gem", 1402);
        _gem.Sprite = Resources.Sprite("UI/Hud/Mana");
        _gem.Material = Materials.Flash;
        // Eleven are enough for any amount: a plus sign and the ten digits of int.MaxValue.
        for (var i = 0; i < 11; i++) _number.Add(Piece("Reward numeral", 1403));
    }

    private void LayoutNumber()
    {
        _text = "+" + Amount.ToString(CultureInfo.InvariantCulture);
        var width = DigitWidth * _text.Length + GemRoom;
        // "+5" takes 9 × 2 + 18 = 36 pixels, which is 0.9 of a cell.
        WidthInCells = width / (float)PixelsPerCell * Fit;
        // 0.615 is half of 1.23, the highest peak in Pop, so the number stays inside the bounds
        // even at its largest.
        var margin = WidthInCells * _cell * 0.615f;
        var x = Node.Position2.X;
        if (x < _left + margin) x = _left + margin;
        else if (x > _right - margin) x = _right - margin;
        Node.Position2 = new Vector2(x, Node.Position2.Y);

        var left = -width / (2f * PixelsPerCell);
        _gem.Node.LocalPosition = _burst.Node.LocalPosition = new Vector3(left + 0.2f, 0, 0);
        for (var i = 0; i < _number.Count; i++)
        {
            _number[i].Enabled = i < _text.Length;
            if (i >= _text.Length) continue;
            // The sheet starts with the plus sign, so the digit 7 is sprite 8.
            _number[i].Sprite = _digits![i == 0 ? 0 : _text[i] - '0' + 1];
            _number[i].Node.LocalPosition = new Vector3(left + (i == 0 ? 23 : 22 + DigitWidth * i) / (float)PixelsPerCell, 0, 0);
        }
        // End switches the content off, so a new run has to switch it on again.
        _content.Active = true;
    }

    private void Draw(float age)
    {
        // The fade fills the last 0.27 seconds, for tier 0 from 0.78 to 1.05.
        var fade = Ease.SmoothStep((age - (Duration - 0.27f)) / 0.27f);
        // Climbs quickly by about 6 art pixels, then to 12 during the fade; rounding keeps it on
        // whole pixels.
        var rise = MathF.Round(PixelsPerCell * (0.16f * (1 - MathF.Exp(-12 * age)) + 0.14f * fade));
        _content.LocalScale = new Vector2(Pop(age) * Fit * _cell);
        _content.LocalPosition = new Vector3(0, rise * _cell / PixelsPerCell, 0);

        var color = Color.White.WithAlpha(1 - fade);
        _gem.Color = color;
        foreach (var numeral in _number) numeral.Color = color;
        _gem.Values.Set("_Flash", age < 0.035f ? 0.85f : age < 0.075f ? 0.35f : 0);

        // At 60 frames a second the 48 frames last 0.8 seconds, less than the shortest duration.
        // If the tier rises meanwhile, the burst goes on at the same frame in the new tier's run.
        var frame = (int)(age * 60);
        _burst.Enabled = frame < BurstFrames;
        if (frame < BurstFrames) _burst.Sprite = _bursts![BurstFrames * Tier + frame];
    }

    /// <summary>Jumps past its size and settles.</summary>
    private float Pop(float age)
    {
        // From 0.72 up to the peak in 0.09 seconds, then back to 1 by 0.23; the peak is 1.16 for
        // tier 0 and 1.23 for tier 2.
        var peak = 1.16f + 0.035f * Tier;
        if (age < 0.09f) return 0.72f + Ease.OutCubic(age / 0.09f) * (peak - 0.72f);
        return age < 0.23f ? peak + Ease.SmoothStep((age - 0.09f) / 0.14f) * (1 - peak) : 1;
    }
}
