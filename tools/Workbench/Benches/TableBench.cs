/*
 * Measures frames of the game's full table, first quiet and then with three effects running at
 * once. It also reports the longest frame of a whole battle, which RoadBench measures.
 */
using Engine;
using Game.Fx;

namespace Workbench.Benches;

internal static class TableBench
{
    [Bench("table")]
    public static void Frames()
    {
        using var table = new FullTable(View.Memory);
        for (var i = 0; i < 200; i++) table.Host.Step();
        Bench.Report("quiet table, calls to the card", Graphics.Calls, "", 60);
        Bench.Report("quiet table, our code", DrawingBench.Frames(table.Host, 300, () => { }), "ms", 2);

        var pieces = table.Game.GetGameState()!.figures.ConvertAll(figure => table.Game.GetFigureRenderer(figure)!);
        // The blizzard loops by itself, while the other two effects have to be started again by
        // the callback below.
        BoardCeremony.Create(table.Game, default, BoardCeremony.Blizzard, loops: true);
        PieceBurst? burst = null;
        MeleeCrushVfx? crush = null;
        Bench.Report("table with three effects, our code", DrawingBench.Frames(table.Host, 600, () =>
        {
            // Both variables start as null, which Exists has to accept. A burst that has ended is
            // replaced in the next frame, so the effects keep running through the warm-up and all
            // 600 frames.
            if (!burst.Exists()) burst = PieceBurst.Alone(table.Game.Node, pieces[5].Node.Position2, PieceBurst.Freeze);
            if (!crush.Exists()) crush = MeleeCrushVfx.Create(pieces[20].figureSprite, table.Game.Node, 1);
        }), "ms", 2);
    }

    /// <summary>
    /// Best is lazy, so its separate runs of the game happen once and are shared with the road
    /// benches.
    /// </summary>
    [Bench("table")]
    public static void WholeBattle() => Bench.Report("longest frame of a whole battle, our code", RoadBench.Best.Battle, "ms", 16);
}
