using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>The verdict's word. Everything about it follows from its age: letters rise or drop in, one after the other.</summary>
public sealed class ResultPresentation : Component
{
    /// <summary>Behind more smoke than this nobody would see the letters arrive.</summary>
    private const float ThickSmoke = 0.15f;

    private static readonly (Color Base, Color Light) Won_ = (Color.Hex("FFE4A0"), Color.Hex("FFF7DB"));
    private static readonly (Color Base, Color Light) Lost = (Color.Hex("E5A0A1"), Color.Hex("FFE5D4"));

    private Label _word = null!;
    private ResultWordAccents _accents = null!;

    public bool Won { get; init; }

    /// <summary>Seconds since it could be seen.</summary>
    public float Age { get; private set; }

    public bool Ready => Age >= 0.9f;

    /// <summary>What the letters cover when they stand.</summary>
    public Area Letters => Area.Around(Node.Rect!.Area.Center, Vector2.Min(_word.PreferredSize, Node.Rect.Size));

    protected override void OnCreated()
    {
        _accents = new ResultWordAccents(Node.AddRect("Letter impact pixels").Node, Won);
        _word = Node.AddLabel("Animated verdict", Won ? "label_victory" : "label_defeat", 80, heading: true);
        (_word.Wraps, _word.MinimumSize, _word.CharacterSpacing, _word.Outline) = (false, 24, 2, Color.Hex("19121F"));
        _word.Shaping = ShapeLetters;
    }

    public void Restart()
    {
        Age = 0;
        Draw();
    }

    protected override void OnLateUpdate()
    {
        if (MobileCourtTransition.Current is not { Opacity: >= ThickSmoke }) Age += Clocks.Unscaled.Step;
        Draw();
    }

    private void Draw()
    {
        if (Age < 3) _word.MarkDirty();
        _accents.Present(Age, MathF.Min(Node.Rect!.Width - 16, _word.PreferredSize.X));
    }

    private void ShapeLetters(Mesh mesh, IReadOnlyList<Letter> letters)
    {
        var count = Math.Max(letters.Count, 1);
        for (var i = 0; i < letters.Count; i++)
        {
            var (rise, stretch, squash, shine, opacity) = Won ? Rising(i, count) : Falling(i);
            var colors = Won ? Won_ : Lost;
            var color = (Color32)Color.Lerp(colors.Base, colors.Light, Math.Clamp(1 - shine, 0, 1)).WithAlpha(opacity);
            var center = letters[i].Area.Center;
            var vertices = mesh.Vertices.Slice(letters[i].FirstVertex, letters[i].VertexCount);
            for (var v = 0; v < vertices.Length; v++)
            {
                ref var vertex = ref vertices[v];
                var place = vertex.Position - center;
                vertex.Position = center + new Vector2(place.X * (1 + stretch), place.Y * (1 - squash) + MathF.Round(rise));
                // The outline's own colour stays.
                vertex.Color = v < vertices.Length - 4 ? vertex.Color.WithAlpha((byte)(opacity * 255)) : color;
            }
        }
    }

    private (float Rise, float Stretch, float Squash, float Shine, float Opacity) Rising(int index, int count)
    {
        var t = Age - 0.08f - 0.042f * index;
        var p = Math.Clamp(t / 0.29f, 0, 1);
        var rise = 3 * MathF.Sin(MathF.PI * p) - 22 * MathF.Pow(1 - p, 3);
        var shine = MathF.Abs(1.8f * (Age - 0.66f) - index / (float)count) / 0.16f;
        return (rise, 0.1f * (1 - p), 0.14f * (1 - p), shine, Math.Clamp(t / 0.07f, 0, 1));
    }

    private (float Rise, float Stretch, float Squash, float Shine, float Opacity) Falling(int index)
    {
        var t = Age - 0.08f - 0.026f * index;
        var p = Math.Clamp(t / 0.22f, 0, 1);
        var drop = t is > 0.22f and < 0.44f ? 1.8f * MathF.Sin(70 * (t - 0.22f)) * MathF.Exp(-16 * (t - 0.22f)) : 27 * (1 - p * p);
        var landing = MathF.Sin(MathF.PI * Math.Clamp((t - 0.22f) / 0.15f, 0, 1));
        return (drop, 0.06f * landing, 0.13f * landing, t / 0.45f, Math.Clamp(t / 0.07f, 0, 1));
    }
}
