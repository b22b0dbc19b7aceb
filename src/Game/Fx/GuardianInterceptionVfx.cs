/*
 * While a guardian and the piece it saves move, this drops small pixel feathers along both paths
 * and keeps a ward on the saved piece. OnLateUpdate compares the centre of each drawing with the
 * place of its last feather, and Shed writes new feathers into a ring buffer shared by both. Fill
 * then draws those still young enough from their birth times. The effect removes itself after 1.3
 * seconds, or sooner if the saved piece is gone; a missing guardian just stops shedding.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Golden feathers fall where a guardian and the piece it saves change places, and a ward surrounds the saved one.</summary>
public sealed class GuardianInterceptionVfx : Component
{
    private const float Life = 1.3f, FeatherLife = 0.45f;

    private static readonly Color32 Gold = new(204, 153, 77), Cream = new(255, 242, 199), Shade = new(99, 77, 59);

    /// <summary>
    /// A Born of 0 marks a slot not yet used; Fill skips it.
    /// </summary>
    private readonly (Vector2 At, double Born, bool Guardian)[] _feathers = new (Vector2, double, bool)[48];
    private SpriteDrawing _guardian = null!, _protected = null!;
    private MeshDrawing _drawing = null!;
    private PieceBurst _ward = null!;
    private Vector2 _lastGuardian, _lastProtected;
    private float _age, _pixel;
    private int _next;

    public static GuardianInterceptionVfx Create(Node owner, SpriteDrawing guardian, SpriteDrawing protectedPiece, float cell)
    {
        // The node sits at the origin because feathers are stored as board positions and must not
        // move with a piece.
        var node = new Node("Guardian golden interception", owner) { Position2 = Vector2.Zero };
        var effect = new GuardianInterceptionVfx
        {
            _guardian = guardian, _protected = protectedPiece, _pixel = cell / Sprite.ArtPixelsPerUnit,
            _lastGuardian = guardian.Bounds.Center, _lastProtected = protectedPiece.Bounds.Center,
            _drawing = node.Add(new MeshDrawing { Order = 998 }),
            _ward = PieceBurst.Alone(node, protectedPiece.Bounds.Center, PieceBurst.Protection),
        };
        effect._drawing.Fill = effect.Fill;
        return node.Add(effect);
    }

    protected override void OnLateUpdate()
    {
        _age += Clocks.Game.Step;
        if (_age >= Life || !_protected.Exists())
        {
            Node.Destroy();
            return;
        }
        if (_guardian.Exists() && _guardian.Enabled) Shed(_guardian.Bounds.Center, ref _lastGuardian, guardian: true);
        _drawing.Enabled = _protected.Enabled;
        if (_protected.Enabled) Shed(_protected.Bounds.Center, ref _lastProtected, guardian: false);
        if (_ward.Exists()) _ward.Node.Position2 = _protected.Bounds.Center;
        _drawing.MarkDirty();
    }

    /// <summary>
    /// A feather falls once the piece is at least two art pixels from the last one, so a resting
    /// piece sheds none. The ref parameter moves that anchor along with the feather.
    /// </summary>
    private void Shed(Vector2 at, ref Vector2 last, bool guardian)
    {
        if (Vector2.Distance(at, last) < 2 * _pixel) return;
        _feathers[_next] = (last = at, Clocks.Game.Seconds, guardian);
        // After slot 47 the index returns to 0 and overwrites the oldest feather.
        _next = (_next + 1) % _feathers.Length;
    }

    private void Fill(Mesh mesh)
    {
        foreach (var (at, born, guardian) in _feathers)
        {
            var age = Clocks.Game.Seconds - born;
            if (born == 0 || age > FeatherLife) continue;
            // Feathers sink in whole art pixels, nine a second: at age 0.3 the drop is 2 pixels.
            var point = at - new Vector2(0, MathF.Floor((float)age * 9) * _pixel);
            mesh.Dot(point, _pixel, 1, age < 0.1 ? Cream : guardian ? Gold : Shade);
            mesh.Dot(point + new Vector2(0, _pixel), _pixel, 1, guardian ? Cream : Gold);
            // From 0.28 seconds on, the two lower side dots are left out, so the feather thins
            // before it vanishes at 0.45.
            if (age >= 0.28) continue;
            mesh.Dot(point + new Vector2(_pixel, -_pixel), _pixel, 1, Gold);
            mesh.Dot(point - new Vector2(_pixel), _pixel, 1, Shade);
        }
    }
}
