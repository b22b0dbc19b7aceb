/*
 * Create makes three beads and a flash, all switched off, under one node. OnUpdate then does
 * everything from _age: it moves the beads, lets the flash copy the target, sets off one burst and
 * at last destroys the node. The start is fixed when the effect is made, while the end is read
 * from the target at each update.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Three beads of light fly in an arc from an amulet to a piece that it cleanses; the piece flashes when the first one lands.</summary>
public sealed class AmuletCleanseVfx : Component
{
    /// <summary>Seconds until the first bead lands.</summary>
    public const float Flight = 0.28f;

    /// <summary>
    /// Beads leave at 0, 0.045 and 0.09 seconds and land at 0.28, 0.325 and 0.37.
    /// </summary>
    private const float Between = 0.045f, FlashEnd = 0.62f, Duration = 0.8f;

    private static readonly Color Light = new(0.86f, 1, 0.94f);

    private readonly SpriteDrawing[] _beads = new SpriteDrawing[3];
    private SpriteDrawing _target = null!, _flash = null!;
    private Vector2 _start;
    private float _cell, _age;
    /// <summary>
    /// Keeps the burst to a single one, though the flash lasts many updates.
    /// </summary>
    private bool _arrived;

    public static AmuletCleanseVfx Create(Node owner, SpriteDrawing bearer, SpriteDrawing target, float cell)
    {
        var node = new Node("Amulet cleansing pulse", owner);
        var effect = new AmuletCleanseVfx { _target = target, _start = bearer.Bounds.Center, _cell = cell };
        for (var i = 0; i < effect._beads.Length; i++)
        {
            effect._beads[i] = new Node("Cleansing light", node).Add(new SpriteDrawing { Sprite = Resources.Sprite("UI/ArcaneFx/Bead"), Order = PieceBurst.AboveOrder, Enabled = false });
        }
        effect._flash = new Node("Cleansed figure flash", node).Add(new SpriteDrawing { Material = PieceArt.Echo, Order = PieceBurst.AboveOrder - 1, Enabled = false });
        return node.Add(effect);
    }

    protected override void OnUpdate()
    {
        _age += Clocks.Game.Step;
        if (_age >= Duration)
        {
            Node.Destroy();
            return;
        }

        // The beads follow a piece that moves, and go out with one that dies.
        var shown = _target.IsRunning;
        // The default is never used as a goal, because beads and flash are off whenever the target
        // is not shown.
        var end = shown ? _target.Bounds.Center : default;
        for (var i = 0; i < _beads.Length; i++)
        {
            // Below 0 the bead has not left, from 1 on it has landed. At age 0.185 the second bead
            // is at 0.5, the top of its arc, 0.18 of a cell above the straight line.
            var way = (_age - Between * i) / Flight;
            _beads[i].Enabled = shown && way is >= 0 and < 1;
            if (!_beads[i].Enabled) continue;
            var arc = new Vector2(0, MathF.Sin(MathF.PI * way) * 0.18f * _cell);
            _beads[i].Node.Position2 = PixelGrid.Snap(Vector2.Lerp(_start, end, way) + arc, _cell / Sprite.ArtPixelsPerUnit);
        }
        // Begins as the first bead lands and fades evenly to 0.62 seconds; at 0.45 it is half as
        // strong.
        _flash.Enabled = shown && _age is >= Flight and < FlashEnd;
        if (!_flash.Enabled) return;
        // Goes to the parent, so that destroying this node does not take the burst with it.
        if (!_arrived) PieceBurst.Alone(Node.Parent!, end, PieceBurst.AmuletRelease);
        _arrived = true;
        (_flash.Sprite, _flash.FlipX, _flash.Color) = (_target.Sprite, _target.FlipX, Light.WithAlpha(1 - (_age - Flight) / (FlashEnd - Flight)));
        (_flash.Node.Position, _flash.Node.Rotation, _flash.Node.Scale) = (_target.Node.Position, _target.Node.Rotation, _target.Node.Scale);
    }
}
