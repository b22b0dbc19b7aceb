using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>
/// The picture of a piece, cut into chips that fly by the rules of one kind of death. It stands in for the piece from its first frame
/// on and removes itself. Chips move in whole art pixels; the shader eats them away towards the end.
/// </summary>
public abstract class PieceChips : Component
{
    private const string AgeInput = "_Age";

    private Chip[] _chips = [];
    private MeshDrawing _drawing = null!;
    private Sprite _sprite = null!;
    private bool _flipX, _flipY;
    private double _started;
    private SpriteDrawing? _waiting;

    /// <summary>One chip at rest: its place on the piece, and what it was given for its flight.</summary>
    protected struct Chip
    {
        /// <summary>In world units from the effect's node, as everything here.</summary>
        public Vector2 Center, Half;

        /// <summary>Left, bottom, right and top on the sprite, in texels.</summary>
        public Vector4 Texels;

        /// <summary>−1 at the piece's left edge, 1 at its right one.</summary>
        public float Side;

        /// <summary>0 at the foot, 1 at the top.</summary>
        public float Height;

        /// <summary>Two fixed random values.</summary>
        public float Seed, Other;

        public Vector2 Velocity;
        public float Release;

        /// <summary>Quarter turns a second, counter-clockwise.</summary>
        public float Spin;
    }

    /// <summary>How a chip lies at some moment.</summary>
    /// <param name="Slant">Radians on top of the quarters, for chips so small that they may lie askew.</param>
    protected readonly record struct Pose(Vector2 Center, Vector2 Scale, int QuarterTurns = 0, float Slant = 0);

    protected float Cell { get; private set; }

    protected float Pixel => Cell / Sprite.ArtPixelsPerUnit;

    /// <summary>The piece's foot and middle, from the effect's node.</summary>
    protected Vector2 Foot { get; private set; }

    protected Vector2 Middle { get; private set; }

    /// <summary>Until then the piece stands as if nothing had happened.</summary>
    protected float Delay { get; init; }

    protected abstract float Life { get; }

    protected virtual (int Width, int Height) ChipSize => (8, 8);

    /// <summary>Left, bottom, right and top of a chip on the sprite, for pieces that do not break along a grid.</summary>
    protected virtual Vector4 Cut(Vector4 texels, int column, int row) => texels;

    protected abstract void Launch(ref Chip chip, int index);

    protected abstract Pose At(in Chip chip, float age);

    /// <summary>Chips disappear pixel by pixel over this last share of their life.</summary>
    protected virtual float Erosion => 0.45f;

    protected static TEffect Begin<TEffect>(TEffect effect, string name, Node owner, SpriteDrawing source, float cell, SortingLayer layer, int order)
        where TEffect : PieceChips
    {
        var node = new Node(name, owner);
        node.Rotation = 0;
        node.Scale = Vector2.One;
        node.Position = source.Node.Position;
        effect.Cell = cell;
        effect.Build(source, node.Position2);
        effect._drawing = node.Add(new MeshDrawing
        {
            Texture = effect._sprite.Texture,
            Material = PieceArt.Chips,
            Color = source.Color,
            SortingLayer = layer,
            Order = order,
            Fill = effect.Fill,
            Enabled = effect.Delay <= 0,
        });
        if (effect.Delay > 0) effect.StandStill(source);
        effect._drawing.Values.Set("_Life", new Vector2(effect.Life, effect.Erosion));
        effect._started = Clocks.Game.Seconds + effect.Delay;
        return node.Add(effect);
    }

    /// <summary>Until its time has come the piece is seen as it was, with the surface that it wore.</summary>
    private void StandStill(SpriteDrawing source)
    {
        var node = new Node("Waiting piece", Node) { Position = source.Node.Position, Rotation = source.Node.Rotation, Scale = source.Node.Scale };
        _waiting = node.Add(new SpriteDrawing { Sprite = source.Sprite, FlipX = source.FlipX, FlipY = source.FlipY, Color = source.Color, Material = source.Material });
        _waiting.Values.CopyFrom(source.Values);
    }

    private void Build(SpriteDrawing source, Vector2 origin)
    {
        _sprite = source.Sprite!;
        (_flipX, _flipY) = (source.FlipX, source.FlipY);
        var bounds = source.Bounds;
        var low = bounds.Min - origin;
        (Foot, Middle) = (new Vector2(bounds.Center.X, bounds.Y) - origin, bounds.Center - origin);
        var texel = bounds.Size / new Vector2(_sprite.Width, _sprite.Height);
        var (width, height) = ChipSize;
        var columns = (_sprite.Width + width - 1) / width;
        var rows = (_sprite.Height + height - 1) / height;
        _chips = new Chip[columns * rows];
        for (var i = 0; i < _chips.Length; i++)
        {
            var (x, y) = (i % columns * width, i / columns * height);
            var texels = Cut(new Vector4(x, y, Math.Min(x + width, _sprite.Width), Math.Min(y + height, _sprite.Height)), i % columns, i / columns);
            var (min, max) = (new Vector2(texels.X, texels.Y), new Vector2(texels.Z, texels.W));
            _chips[i] = new Chip
            {
                Texels = texels,
                Center = low + (min + max) / 2 * texel,
                Half = (max - min) / 2 * texel,
                Side = (min.X + max.X) / _sprite.Width - 1,
                Height = (min.Y + max.Y) / 2 / _sprite.Height,
                Seed = PixelGrid.Hash(i + 1),
                Other = PixelGrid.Hash(i + 73),
            };
            Launch(ref _chips[i], i);
        }
    }

    protected override void OnUpdate()
    {
        var age = (float)(Clocks.Game.Seconds - _started);
        if (age > Life)
        {
            Node.Destroy();
            return;
        }
        if (age >= 0 && _waiting != null)
        {
            _drawing.Enabled = true;
            _waiting.Node.Destroy();
            _waiting = null;
        }
        _drawing.MarkDirty();
    }

    private void Fill(Mesh mesh)
    {
        var age = (float)(Clocks.Game.Seconds - _started);
        _drawing.Values.Set(AgeInput, Math.Max(age, 0));
        var (width, height) = ((float)_sprite.Texture.Width, (float)_sprite.Texture.Height);
        foreach (ref readonly var chip in _chips.AsSpan())
        {
            var pose = At(chip, age);
            if (pose.Scale.X <= 0 || pose.Scale.Y <= 0) continue;
            var half = chip.Half * pose.Scale;
            var (right, up) = (pose.QuarterTurns & 3) switch
            {
                0 => (new Vector2(half.X, 0), new Vector2(0, half.Y)),
                1 => (new Vector2(0, half.X), new Vector2(-half.Y, 0)),
                2 => (new Vector2(-half.X, 0), new Vector2(0, -half.Y)),
                _ => (new Vector2(0, -half.X), new Vector2(half.Y, 0)),
            };
            var texels = chip.Texels;
            var (left, end) = _flipX ? (_sprite.Width - texels.X, _sprite.Width - texels.Z) : (texels.X, texels.Z);
            var (bottom, top) = _flipY ? (_sprite.Height - texels.Y, _sprite.Height - texels.W) : (texels.Y, texels.W);
            var (u0, u1) = ((_sprite.X + left) / width, (_sprite.X + end) / width);
            var (v0, v1) = ((_sprite.Y + _sprite.Height - bottom) / height, (_sprite.Y + _sprite.Height - top) / height);
            var color = new Color32((byte)(chip.Seed * 255), (byte)(chip.Height * 255), 0);
            Vector2 a = PixelGrid.Snap(pose.Center - right - up, Pixel), b = a + right * 2, c = b + up * 2, d = a + up * 2;
            if (pose.Slant != 0)
            {
                var slant = Matrix3x2.CreateRotation(pose.Slant);
                (right, up) = (Vector2.Transform(right, slant), Vector2.Transform(up, slant));
                (a, b) = (PixelGrid.Snap(pose.Center - right - up, Pixel), PixelGrid.Snap(pose.Center + right - up, Pixel));
                (c, d) = (PixelGrid.Snap(pose.Center + right + up, Pixel), PixelGrid.Snap(pose.Center - right + up, Pixel));
            }
            var first = mesh.Add(a, new Vector2(u0, v0), color);
            mesh.Add(b, new Vector2(u1, v0), color);
            mesh.Add(c, new Vector2(u1, v1), color);
            mesh.Add(d, new Vector2(u0, v1), color);
            mesh.Triangle(first, first + 1, first + 2);
            mesh.Triangle(first, first + 2, first + 3);
        }
    }

    /// <summary>The flight that most kinds share: off at its time, then falling, turning in whole quarters.</summary>
    protected Pose Fly(in Chip chip, float age, float gravity)
    {
        var time = Math.Max(0, age - chip.Release);
        var offset = chip.Velocity * time - new Vector2(0, Cell * gravity * time * time);
        return new Pose(chip.Center + PixelGrid.Snap(offset, Pixel), Vector2.One, Turns(chip, time));
    }

    protected static int Turns(in Chip chip, float time) => Math.Sign(chip.Spin) * (int)(MathF.Abs(chip.Spin) * time);
}
