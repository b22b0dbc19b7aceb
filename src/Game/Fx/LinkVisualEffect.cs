/*
 * Joins two figures with a braid drawn as pixels and a seal at both ends. A link first grows, then
 * follows its figures, and at last breaks in one of two ways: Discharge sends a bolt from the
 * removed figure, while OnLateUpdate starts a fizzle without a bolt when a view no longer exists.
 * Discharge therefore has to come before the removed figure's view goes. Both ways share the break
 * fields, and all drawing is derived from the clock, _born and _breakStarted. The node destroys
 * itself 0.55 seconds after the bolt's arrival, or after the start of a fizzle.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>
/// Two braided strands between linked figures. When one of them falls, a bolt runs along the braid to the other and tears it apart;
/// when a view just vanishes, the braid falls to pieces by itself.
/// </summary>
public sealed class LinkVisualEffect : Component
{
    private const float LinkingSeconds = 64 / 60f, DebrisSeconds = 0.55f, SealSeconds = 0.8f;

    private static readonly Color32 Ink = Color32.Hex("2A1030"), Dark = Color32.Hex("A8488A"), Light = Color32.Hex("E88AB0");
    private static readonly Color32 Pearl = Color32.Hex("FFD0C8"), Cream = Color32.Hex("FFF8E8");
    private static readonly SheetRun Closing = new("UI/LinkFx/NodesAtlas", 64, 0, 64);
    private static readonly SheetRun Breaking = new("UI/LinkFx/NodesAtlas", 64, 64, 48);

    private GameController _game = null!;
    private Figure _first = null!, _second = null!;
    private MeshDrawing _braid = null!;
    private SpriteDrawing _firstSeal = null!, _secondSeal = null!;
    /// <summary>
    /// The braid's ends. They begin at the cell centres, follow the sprites while the link holds,
    /// and stay fixed once it breaks.
    /// </summary>
    private Vector2 _a, _b;
    /// <summary>
    /// _transit is the bolt's travel time in seconds; it stays 0 in a fizzle, so the whole braid
    /// comes apart at once.
    /// </summary>
    private float _cell, _pixel, _transit;
    private double _born, _breakStarted;
    private bool _breaking, _fromFirst, _fizzle;

    public static LinkVisualEffect Create(GameController game, Figure first, Figure second)
    {
        var node = new Node("Link", game.Node) { Position2 = Vector2.Zero };
        SpriteDrawing Seal() => new Node("Link endpoint seal", node).Add(new SpriteDrawing { Order = 999 });
        var cell = game.boardRenderer.cellSize;
        var link = new LinkVisualEffect
        {
            _game = game, _first = first, _second = second, _cell = cell, _pixel = cell / Sprite.ArtPixelsPerUnit, _born = Clocks.Game.Seconds,
            _braid = node.Add(new MeshDrawing { Order = -1 }), _firstSeal = Seal(), _secondSeal = Seal(),
            _a = game.boardRenderer.GetCellCenter(first.position), _b = game.boardRenderer.GetCellCenter(second.position),
        };
        link._braid.Fill = link.Fill;
        link.Draw();
        return node.Add(link);
    }

    /// <summary>The unbroken one that joins these two.</summary>
    public static LinkVisualEffect? Between(Figure a, Figure b) =>
        Scenes.FindAll<LinkVisualEffect>().Find(link => !link._breaking && (link._first == a && link._second == b || link._first == b && link._second == a));

    /// <summary>They have been tied for long.</summary>
    public void SkipLinking() => _born -= LinkingSeconds;

    /// <summary>
    /// A break also ends the wait, so a caller is not held up by a link that falls while it is
    /// forming.
    /// </summary>
    public async Task PlayLinking() => await Wait.Until(() => _breaking || Clocks.Game.Seconds >= _born + LinkingSeconds, Lifetime);

    /// <summary>The break runs from the removed figure to the other; gives the seconds until it arrives there.</summary>
    public float Discharge(Figure removed)
    {
        var now = Clocks.Game.Seconds;
        if (!_breaking)
        {
            // Takes the ends' last positions now, because they are no longer followed after the
            // break begins.
            FollowPieces();
            // In a chain each link waits for the bolt of the one before it.
            var start = now;
            // Looks for bolts on their way to the removed figure. If one started at 10.0 with a
            // transit of 0.2 and this call comes at 10.05, the break starts at 10.2, and the
            // result is 0.15 plus this link's own transit.
            foreach (var link in Scenes.FindAll<LinkVisualEffect>())
            {
                if (link._breaking && !link._fizzle && (link._fromFirst ? link._second : link._first) == removed) start = Math.Max(start, link._breakStarted + link._transit);
            }
            (_breaking, _fromFirst, _breakStarted) = (true, removed == _first, start);
            // Distance sets the travel time within limits: 1 cell gives 0.14 seconds, 4 cells
            // 0.18, and 8 cells 0.34.
            _transit = Math.Clamp(0.045f * Vector2.Distance(_a, _b) / _cell, 0.14f, 0.34f);
            Draw();
        }
        return (float)Math.Max(0, _breakStarted - now) + _transit;
    }

    private void FollowPieces()
    {
        if (CenterOf(_first) is { } a) _a = a;
        if (CenterOf(_second) is { } b) _b = b;
    }

    /// <summary>
    /// Null for a missing view or a switched-off sprite; the end then keeps its last known place.
    /// </summary>
    private Vector2? CenterOf(Figure figure) =>
        _game.GetFigureRenderer(figure) is { } view && view.Exists() && view.figureSprite.Enabled ? view.figureSprite.Bounds.Center : null;

    protected override void OnLateUpdate()
    {
        var now = Clocks.Game.Seconds;
        if (!_breaking)
        {
            if (_game.GetFigureRenderer(_first).Exists() && _game.GetFigureRenderer(_second).Exists()) FollowPieces();
            else (_breaking, _fizzle, _breakStarted) = (true, true, now);
        }
        if (_breaking && now >= _breakStarted + _transit + DebrisSeconds) Node.Destroy();
        else Draw();
    }

    private void Draw()
    {
        _braid.Enabled = _first.visible && _second.visible;
        _braid.MarkDirty();
        DrawSeal(_firstSeal, _a, !_fromFirst);
        DrawSeal(_secondSeal, _b, _fromFirst);
    }

    /// <param name="waits">At the far end the seal breaks when the bolt arrives.</param>
    private void DrawSeal(SpriteDrawing seal, Vector2 at, bool waits)
    {
        // Age counts from the break or from the birth. It is negative while a break waits for an
        // earlier bolt, or the far seal for this one, and the seal stays hidden until it reaches
        // 0.
        var age = (float)(Clocks.Game.Seconds - (_breaking ? _breakStarted : _born)) - (_breaking && waits ? _transit : 0);
        seal.Enabled = _braid.Enabled && !_fizzle && age >= 0 && age < (_breaking ? SealSeconds : LinkingSeconds);
        if (!seal.Enabled) return;
        seal.Node.Position2 = at;
        seal.Sprite = (_breaking ? Breaking : Closing).At(age);
    }

    private void Fill(Mesh mesh)
    {
        var age = (float)(Clocks.Game.Seconds - _born);
        var broken = (float)(Clocks.Game.Seconds - _breakStarted);
        // Length is measured in art pixels, so dividing the perpendicular by it gives a vector
        // exactly one art pixel long. Ends that nearly coincide get a fixed upward vector, which
        // avoids a division by zero.
        var length = Vector2.Distance(_a, _b) / _pixel;
        var across = length > 0.04f ? new Vector2(_a.Y - _b.Y, _b.X - _a.X) / length : new Vector2(0, _pixel);
        var points = Math.Clamp((int)MathF.Ceiling(length), 1, 600);
        // The strands grow from both ends and meet in the middle; the braid moves in steps.
        var missing = _breaking ? 0 : 1 - Ease.SmoothStep((age - 0.16f) / 0.46f);
        var phase = MathF.Floor(age * 20) * 0.1f;
        // The dark outline of both strands comes first, so that where they cross, the outline of
        // one does not cover the coloured core of the other.
        for (var layer = 0; layer < 2; layer++)
        {
            for (var strand = 0; strand < 2; strand++)
            {
                var side = strand == 0 ? 1 : -1;
                for (var i = 0; i <= points; i++)
                {
                    var way = i / (float)points;
                    // Cuts a gap out of the middle: with 0.5 missing, dots between 0.25 and 0.75
                    // of the way are skipped.
                    if (MathF.Abs(way - 0.5f) < missing / 2) continue;
                    // Seconds since the bolt passed this dot, counted from the end where it
                    // started; negative means the dot is still whole. The hash lets neighbouring
                    // dots vanish at different times, and the 193 gives the strands different
                    // patterns.
                    var burning = _breaking ? broken - _transit * (_fromFirst ? way : 1 - way) : -1;
                    if (burning > 0.13f + 0.2f * PixelGrid.Hash(i + 193 * strand)) continue;
                    // The sine crosses the strands, since side mirrors it. After the bolt has
                    // passed, a dot also moves outwards by one pixel 24 times a second.
                    var aside = 1.25f * MathF.Sin(length * way * 0.48f - phase) + (burning > 0 ? MathF.Floor(burning * 24) : 0);
                    var at = Vector2.Lerp(_a, _b, way) + across * (side * aside);
                    if (layer == 0) mesh.Dot(at, _pixel, 3, Ink);
                    else mesh.Dot(at, _pixel, 1, ColorAt(way, strand, age, burning));
                }
            }
        }
        if (!_breaking) Clasp(mesh, age);
        else if (!_fizzle && broken >= 0 && broken <= _transit) Bolt(mesh, broken / _transit);
    }

    private Color32 ColorAt(float way, int strand, float age, float burning)
    {
        // Flashes when the strands have met, or just around the passing bolt.
        if (_breaking ? burning is >= -0.04f and < 0.075f : age is > 0.54f and < 0.65f) return Cream;
        // A bright bead runs from the first figure to the second in about 2.2 seconds, with the
        // two strands half a length apart.
        var bead = (0.45f * age + 0.5f * strand) % 1;
        return MathF.Abs(way - bead) < 0.035f ? Pearl : strand == 0 ? Light : Dark;
    }

    /// <summary>A ring spreads where the strands have met.</summary>
    private void Clasp(Mesh mesh, float age)
    {
        // The ring lives from age 0.52 to 0.83 and widens from 2 to 12 art pixels.
        var spread = (age - 0.52f) / 0.31f;
        if (spread is <= 0 or >= 1) return;
        var middle = (_a + _b) / 2;
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            mesh.Dot(middle + new Vector2(cos, sin) * _pixel * (2 + 10 * spread), _pixel, 1, spread < 0.4f ? Cream : Light);
        }
        mesh.Dot(middle, _pixel, spread < 0.45f ? 3 : 1, Pearl);
    }

    private void Bolt(Mesh mesh, float way)
    {
        // The braid is laid from first to second, so a bolt from the second figure runs the share
        // backwards.
        var at = Vector2.Lerp(_a, _b, _fromFirst ? way : 1 - way);
        mesh.Dot(at, _pixel, 5, Dark);
        mesh.Dot(at, _pixel, 3, Pearl);
        mesh.Dot(at, _pixel, 1, Cream);
    }
}
