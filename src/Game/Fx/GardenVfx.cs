/*
 * Create places one flower drawing on a cell, and from then on OnLateUpdate picks its frame from
 * the game clock alone, so no animation state needs to be kept. Harvest adds to a pending sum and
 * sets the time at which the harvest frames start. Once 0.4 seconds have passed since that time,
 * the sum goes to ShowReward, which runs on its own while the flowers go on.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Mana flowers on a cell: they grow, sway, and give their harvest.</summary>
public sealed class GardenVfx : Component
{
    private const float FramesPerSecond = 60, SwayPerSecond = 20;

    private BoardRenderer _board = null!;
    private SpriteDrawing _flowers = null!;
    private double _born;
    private double _harvest = double.NegativeInfinity;
    private float _phase;
    private int _pending;
    private bool _grows;

    public static GardenVfx Create(Node owner, BoardRenderer board, BoardPosition position, bool grow)
    {
        var node = new Node("Living mana garden", owner) { Position2 = board.GetCellCenter(position) };
        // The position gives a lead in seconds; at 20 frames a second, cell (1, 0) is 7 idle
        // frames ahead of (0, 0), and cell (0, 1) is 11 ahead.
        var garden = new GardenVfx
        {
            _board = board,
            _flowers = node.Add(new SpriteDrawing { SortingLayer = SortingLayer.BoardIcons, Order = -15 }),
            _born = Clocks.Game.Seconds,
            // Neighbours sway out of step.
            _phase = (7 * position.x + 11 * position.y) / 20f,
            _grows = grow,
        };
        garden.Draw();
        if (grow) CourtBurstVfx.Create(node, node.Position2, 1);
        return node.Add(garden);
    }

    /// <summary>Several harvests of one moment are shown as one sum.</summary>
    public void Harvest(int amount)
    {
        _pending += amount;
        // Flowers still growing delay the harvest to 0.78 seconds after birth. A further call
        // before the payout moves the time on, so the frames restart and the reward waits again.
        _harvest = Math.Max(Clocks.Game.Seconds, _grows ? _born + 0.78 : 0);
    }

    protected override void OnLateUpdate()
    {
        Draw();
        if (_pending < 1 || Clocks.Game.Seconds < _harvest + 0.4) return;
        ShowReward(_pending).Forget();
        _pending = 0;
    }

    private void Draw()
    {
        var now = Clocks.Game.Seconds;
        // Growth wins over harvest until it is a full second old, so a harvest at 0.78 first shows
        // at about frame 73. The initial negative infinity makes the harvest age infinite, which
        // falls through to the idle loop.
        _flowers.Sprite = _grows && now - _born < 1 ? Frame("Garden", (int)((now - _born) * FramesPerSecond))
            : now >= _harvest && now - _harvest < 1 ? Frame("Garden", 60 + (int)((now - _harvest) * FramesPerSecond))
            : Frame("Idle", 128 + (int)((now + _phase) * SwayPerSecond) % 64);
    }

    private static Sprite Frame(string sheet, int frame) => SheetRun.FramesOf($"UI/CourtFx/{sheet}Atlas", 64)[frame];

    private async Task ShowReward(int amount)
    {
        var cell = _board.cellSize;
        var grant = ManaGrant.Create(Node, Node.Position2 + new Vector2(0, 0.66f * cell));
        grant.SetHorizontalBounds(_board.MinCellCenter.X - 0.4f * cell, _board.MaxCellCenter.X + 0.4f * cell);
        try { await grant.Play(amount, cell); }
        finally { grant.Node.Destroy(); }
    }
}
