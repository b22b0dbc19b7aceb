/*
 * Draws a pixel ribbon from a hole's mouth to a climbing piece, with sparks at the mouth and a
 * ring at the landing place. The effect has no clock of its own: whoever moves the piece calls
 * Draw with the age in seconds and the foot position, which stores both and marks the mesh dirty.
 * Fill then works out the picture from these two values alone. Nothing here ends the effect, so
 * its owner must remove the node.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>A wavy ribbon ties somebody who climbs out of a hole to its mouth. It tears there first; a ring stays for a moment where they land.</summary>
public sealed class HoleEmergenceVfx : Component
{
    /// <summary>When the piece leaves the mouth, and when it lands.</summary>
    public const float Leaves = 0.24f, Lands = 0.6f;

    private const int Sparks = 7;

    private static readonly Color32 Shadow = new(48, 33, 60), Violet = new(117, 74, 142), Pale = new(182, 133, 184);

    private MeshDrawing _drawing = null!;
    private Vector2 _mouth, _foot;
    private float _cell, _pixel, _age;

    public static HoleEmergenceVfx Create(Node owner, Vector2 mouth, float cell, int order)
    {
        var node = new Node("Hole emergence ribbon", owner);
        node.Position2 = Vector2.Zero;
        var effect = new HoleEmergenceVfx
        {
            _mouth = mouth, _foot = mouth, _cell = cell, _pixel = cell / Sprite.ArtPixelsPerUnit, _drawing = node.Add(new MeshDrawing { Order = order }),
        };
        effect._drawing.Fill = effect.Fill;
        return node.Add(effect);
    }

    public void Draw(float age, Vector2 foot)
    {
        (_age, _foot) = (age, foot);
        _drawing.MarkDirty();
    }

    private void Fill(Mesh mesh)
    {
        // The share of ribbon left falls between ages 0.57 and 0.74; at 0.655 it is one half. The
        // landing ring goes as well once it reaches 0.1.
        var left = 1 - Ease.SmoothStep((_age - 0.57f) / 0.17f);
        if (_age >= Leaves) DrawRibbon(mesh, left);
        for (var i = 0; i < Sparks; i++)
        {
            // Sparks start 0.035 seconds apart in columns two pixels from one another, and three
            // rising speeds keep them from forming a line. The last one runs from 0.21 to 0.58.
            var age = _age - 0.035f * i;
            if (age is <= 0 or >= 0.37f) continue;
            var rise = (0.35f + 0.12f * (i % 3)) * age * _cell;
            mesh.Dot(_mouth + new Vector2(2 * (i - Sparks / 2) * _pixel, rise), _pixel, 1, age < 0.1f ? Pale : age < 0.25f ? Violet : Shadow);
        }
        if (_age < Lands || left <= 0.1f) return;
        for (var i = -6; i <= 6; i++)
        {
            mesh.Dot(_foot + new Vector2(i, -1) * _pixel, _pixel, 1, Shadow);
            if (i % 3 == 0) mesh.Dot(_foot + new Vector2(i, i % 2 == 0 ? 0 : 1) * _pixel, _pixel, 1, Violet);
        }
    }

    private void DrawRibbon(Mesh mesh, float left)
    {
        // About one step for each art pixel of distance, which leaves no gaps. With the foot still
        // at the mouth there are 0 steps, and the share below is set to 0 to avoid dividing by
        // zero.
        var steps = (int)MathF.Ceiling(Vector2.Distance(_mouth, _foot) / _pixel);
        var thickness = (int)(5 * _age) % 2 + 2;
        for (var i = 0; i <= steps; i++)
        {
            var share = steps == 0 ? 0 : i / (float)steps;
            // Leaving out the low shares tears the ribbon from the mouth; with a quarter left,
            // just the quarter next to the foot is drawn.
            if (share < 1 - left) continue;
            var at = Vector2.Lerp(_mouth, _foot, share) + new Vector2(0, MathF.Round(1.5f * MathF.Sin(16 * share - 19 * _age)) * _pixel);
            mesh.Dot(at, _pixel, 2, Shadow);
            if (i % 4 < 2) mesh.Dot(at + new Vector2(0, _pixel), _pixel, 1, i % 9 == 0 ? Pale : Violet);
            if (i % 6 == 0) mesh.Dot(at - new Vector2(0, thickness * _pixel), _pixel, 1, Violet);
        }
    }
}
