/*
 * Draws fans and pointing hands over a bust that is already on the easel, so callers run these
 * after the bust. The open fan is computed from distance and angle around a pivot, while the
 * closed fan and the hands are typed or traced.
 */
using Atelier.Painting;

namespace Atelier.Portraits;

/// <summary>What people hold up when a face alone does not say enough.</summary>
internal static class Props
{
    private const string Hand = """
        .....oooo...........
        ....oyyyxo..........
        ....oyyyxo..........
        ....oyyyxoooooooooo.
        ...oyyyyyyyyyyyyyyxo
        ..oyyyyyyyyyyyyyyxso
        ..oyyyyyyxoooooooooo
        .oyyyyyyyyxxxxso....
        .oyyyyyyooooooooo...
        .oyyyyyyyyyyyxxso...
        .oyyyyyyoooooooo....
        .oxyyyyyyyyyxxso....
        .oxyyyyyooooooo.....
        ..oxyyyyyyyxxso.....
        ..osxxxxxxxssoo.....
        ...oossssssoo.......
        ....oyyyyxxo........
        ....oyyyyxxo........
        """;

    /// <summary>Ivory sticks and lace, just below the eyes.</summary>
    public static void OpenFan(Easel easel, Legend legend)
    {
        // Turn counts blades, 46 to a full circle. Y grows downwards, so negative turns point up,
        // and -20 to -3 leaves 17 blades.
        const float x = 60, y = 122, blades = 46;
        static (float Away, float Turn) At(float column, float row) =>
            (MathF.Sqrt((column - x) * (column - x) + (row - y) * (row - y)), MathF.Atan2(row - y, column - x) / MathF.Tau * blades);
        // The rim swings between 55 at even turns and 57.4 at odd ones, so one scallop spans two
        // blades.
        static float Reach(float turn) => 55 + 2.4f * MathF.Abs(MathF.Sin(turn * MathF.PI / 2));

        easel.Mass((column, row) => At(column, row) is var (away, turn) && away <= Reach(turn) && turn is > -20 and < -3, Palette.Ivory[4]).Fill((column, row) =>
        {
            var (away, turn) = At(column, row);
            // Every second blade is raised: turn -19.5 floors to -20, which is even, and takes the
            // lighter shade.
            var raised = ((int)MathF.Floor(turn) & 1) == 0;
            var shade = column > 70 ? 1 : 0;
            // The tests run from the rim inwards, so their order matters: 4 pixels of lace, 2 of
            // brass, then sticks within 26 of the pivot and ivory between.
            if (away > Reach(turn) - 4) return Palette.Wine[(raised ? 4 : 3) - shade];
            if (away > Reach(turn) - 6) return Palette.Brass[3 - shade];
            if (away < 26) return Palette.Brass[(raised ? 3 : 1) - shade];
            return Palette.Ivory[(raised ? 5 : 3) - shade];
        }).Ink(Anatomy.Ink);
    }

    /// <summary>Folded, and tapping the cheek.</summary>
    public static void ClosedFan(Easel easel, Legend legend)
    {
        easel.Mass("74,79! 84,76! 98,118! 87,118!", Palette.Ivory[4]).Shade("80,76! 85,76! 100,118! 93,118!", Palette.Ivory[3])
            .Line("77,79! 89,118!", Palette.Ivory[1]).Line("80,78! 92,118!", Palette.Ivory[1]).Line("83,77! 95,118!", Palette.Ivory[1])
            .Shade("73,75! 85,73! 87,81! 76,84!", Palette.Wine[3]).Line("77,78! 79,83!", Palette.Wine[1]).Line("81,77! 83,82!", Palette.Wine[1]).Line("76,85! 87,82!", Palette.Brass[3]).Ink(Anatomy.Ink);
        // The hand goes on last, so that it closes over the fan.
        easel.Stamp(84, 101, ".ooooooooooo./oyyyyyyyyyxso/oyyyyyyyyxxso/ooooooooooooo/.oyyyyyyyyxso/.oyyyyyyyxxso/.oooooooooooo/.oxyyyyyyxso./..ossssssso..", legend);
    }

    public static void FingerGuns(Easel easel, Legend legend)
    {
        easel.Stamp(3, 97, Hand, legend);
        // Reversing each row mirrors the hand, so both point inwards.
        easel.Stamp(Easel.Width - 25, 97, string.Join('\n', Hand.Split('\n').Select(row => new string([.. row.Reverse()]))), legend);
    }
}
