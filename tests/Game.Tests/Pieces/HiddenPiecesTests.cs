using Engine;
using Game.Ascension;
using Game.Fx;
using Xunit;

namespace Game.Tests;

public sealed class HiddenPiecesTests
{
    [Fact]
    public void An_enemy_moves_below_the_fog_and_the_own_pieces_above_it()
    {
        using var battle = new Battle(new ProfileState(), new BoardSetupConfig
        {
            figures = BoardText.Parse("r3k3/8/8/8/8/8/8/R3K3", "").figures, useFogOfWar = true, revealAroundWhitePiecesOnly = true, fogRevealRadius = 1,
        });
        Assert.InRange(HighestOnTheWay("a8", "a4"), 1, battle.Game.fogOfWarManager!.sortingOrder - 1);
        Assert.InRange(HighestOnTheWay("a1", "a3"), battle.Game.fogOfWarManager.sortingOrder + 1, int.MaxValue);

        battle.Game.GetFigureRenderer(battle.State.At("e8"))!.PlayHazardDeath(HazardPieceKind.Mine, System.Numerics.Vector2.UnitY);
        var chips = Assert.Single(Scenes.FindAll<PieceChips>()).Node.Get<MeshDrawing>()!;
        Assert.True(chips.SortingLayer == SortingLayer.Default && chips.Order < battle.Game.fogOfWarManager.sortingOrder);

        int HighestOnTheWay(string from, string to)
        {
            var figure = battle.State.At(from);
            var move = battle.Game.MoveFigure(figure, BoardPosition.FromFen(to));
            var highest = int.MinValue;
            while (!move.IsCompleted)
            {
                battle.Host.Step();
                highest = Math.Max(highest, battle.Game.GetFigureRenderer(figure)!.Node.FindDeep("Body")!.Get<SortingGroup>()!.Order);
                foreach (var trace in Scenes.FindAll<PieceMotionVfx>()) highest = Math.Max(highest, trace.Node.Get<SpriteDrawing>()!.Order);
            }
            return highest;
        }
    }

    [Fact]
    public void Every_perk_has_a_picture_on_every_rank()
    {
        using var host = new Host(new HostOptions());
        var missing = new List<string>();
        void Note(string text, string? trace, LogLevel level) => missing.Add(text);
        Log.Written += Note;
        try
        {
            foreach (var flavour in Enum.GetValues<Flavour>().Where(flavour => flavour != Flavour.None))
            {
                for (var type = FigureType.Pawn; type <= FigureType.King; type++)
                {
                    AscensionArt.FigureSprite(flavour, type);
                    AscensionArt.FigureSprite(flavour, type, idle: flavour == Flavour.Vengeful);
                }
            }
        }
        finally
        {
            Log.Written -= Note;
        }
        Assert.Empty(missing);
    }
}
