using Engine;

namespace Game.UI;

/// <summary>Dashes and sparkles that the verdict throws off when it lands.</summary>
internal sealed class ResultWordAccents
{
    private readonly MeshGraphic _graphic;
    private readonly bool _won;
    private float _age, _width;

    public ResultWordAccents(Node node, bool won)
    {
        _won = won;
        _graphic = node.Add(new MeshGraphic { TakesHits = false, Color = Color.Hex(won ? "F4CD79" : "B7747E"), Filling = Fill });
    }

    public void Present(float age, float width)
    {
        var shows = age is >= 0.22f and <= 1.45f;
        if (!shows && !_graphic.Enabled) return;
        (_graphic.Enabled, _age, _width) = (shows, age, width);
        _graphic.MarkDirty();
    }

    private static void Quad(Mesh mesh, float x, float y, float width, float height, float alpha)
    {
        x = 2 * MathF.Round(x / 2);
        y = 2 * MathF.Round(y / 2);
        mesh.Quad(new Area(x, y, width, height), new System.Numerics.Vector4(0, 0, 1, 1), Color32.White.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255)));
    }

    private void Fill(Mesh mesh, Area area)
    {
        var dash = (_age - 0.28f) / 0.55f;
        if (dash is > 0 and < 1)
        {
            var spread = dash * MathF.Min(0.62f * _width, 0.49f * area.Width) + 12;
            var alpha = 0.85f * (1 - dash);
            foreach (var x in (float[])[-spread, spread])
            {
                if (_won)
                {
                    Quad(mesh, x - 8, -29, 16, 2, alpha);
                    Quad(mesh, x - 4, 29, 8, 2, alpha * 0.6f);
                }
                else
                {
                    Quad(mesh, x - 5, -25, 10, 2, alpha);
                }
            }
        }
        for (var i = 0; i < 22; i++) Sparkle(mesh, i);
    }

    private static float Hash(int number)
    {
        var x = MathF.Sin(91.73f * number + 1.4f) * 43758.547f;
        return x - MathF.Floor(x);
    }

    private void Sparkle(Mesh mesh, int i)
    {
        var age = _age - (0.25f + 0.042f * (i % 7));
        var life = 0.45f + 0.35f * Hash(i + 18);
        if (age <= 0 || age >= life) return;
        var x = (Hash(i + 7) - 0.5f) * _width + (Hash(i + 3) - 0.5f) * 55 * age;
        var y = _won ? 16 + (20 + 38 * Hash(i)) * age - 18 * age * age : -22 - 52 * age * age;
        if (MathF.Abs(y) > 54) return;
        var alpha = 0.8f * MathF.Sin(MathF.PI * age / life);
        Quad(mesh, x, y, 2, i % 3 == 0 ? 4 : 2, alpha);
        if (_won && i % 6 == 0 && age < 0.6f * life) Quad(mesh, x - 2, y + 1, 6, 2, alpha);
    }
}
