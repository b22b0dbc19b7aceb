using Atelier.Painting;

namespace Atelier.Modelling;

/// <summary>Turns a flat outline into a solid, on the lathe or by thickening it. The outline's distances are cached on a fine grid.</summary>
public static class Profiles
{
    private const float Margin = 14, Step = 0.25f;

    extension(Shape shape)
    {
        /// <summary>The outline (x = radius, y = height) turned about an upright axis. Begin and end it left of the axis, or the core stays hollow.</summary>
        public Solid Lathe(float x = 0, float z = 0)
        {
            var distance = shape.Cached();
            return point => distance(MathF.Sqrt((point.X - x) * (point.X - x) + (point.Z - z) * (point.Z - z)), point.Y);
        }

        /// <summary>The outline as a pillow of some thickness; a rounding near half the thickness leaves no flat side, which looks cheap.</summary>
        public Solid Thicken(float half, float rounding, float z = 0)
        {
            var distance = shape.Cached();
            return point => Solids.Corner(distance(point.X, point.Y) + rounding, MathF.Abs(point.Z - z) - half + rounding) - rounding;
        }

        private Func<float, float, float> Cached()
        {
            float left = shape.Points.Min(point => point.X) - Margin, bottom = shape.Points.Min(point => point.Y) - Margin;
            var width = (int)((shape.Points.Max(point => point.X) + Margin - left) / Step) + 2;
            var height = (int)((shape.Points.Max(point => point.Y) + Margin - bottom) / Step) + 2;
            var grid = new float[width * height];
            Parallel.For(0, height, row =>
            {
                for (var column = 0; column < width; column++) grid[row * width + column] = shape.Distance(left + column * Step, bottom + row * Step);
            });

            return (x, y) =>
            {
                float column = (x - left) / Step, row = (y - bottom) / Step;
                float nearColumn = Math.Clamp(column, 0, width - 1.001f), nearRow = Math.Clamp(row, 0, height - 1.001f);
                int i = (int)nearColumn, j = (int)nearRow, at = j * width + i;
                float right = nearColumn - i, up = nearRow - j;
                var distance = (grid[at] * (1 - right) + grid[at + 1] * right) * (1 - up) + (grid[at + width] * (1 - right) + grid[at + width + 1] * right) * up;
                float beyondX = column - nearColumn, beyondY = row - nearRow;
                return beyondX == 0 && beyondY == 0 ? distance : distance + MathF.Sqrt(beyondX * beyondX + beyondY * beyondY) * Step;
            };
        }
    }
}
