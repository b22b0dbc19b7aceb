using Engine;
using Game.Ascension;
using Game.Fx;
using Xunit;

namespace Game.Tests;

public sealed class HiddenPiecesTests
{
    [Fact]
    public void An_enemy_moves_and_strikes_below_the_fog_and_the_own_pieces_above_it()
    {
        using var battle = new Battle(new ProfileState(), new BoardSetupConfig
        {
            figures = BoardText.Parse("r3k3/8/8/8/8/8/8/R3K3", "").figures, useFogOfWar = true, revealAroundWhitePiecesOnly = true, fogRevealRadius = 1,
        });
        var fog = battle.Game.fogOfWarManager!.sortingOrder;
        Assert.InRange(HighestWhile("a8", view => MoveTo(view, "a4")), 1, fog - 1);
        Assert.InRange(HighestWhile("e8", view => view.PlayAttackAnimation(battle.Game.GetFigureRenderer(battle.State.At("a8"))!.Node, null)), 1, fog - 1);
        Assert.InRange(HighestWhile("a1", view => MoveTo(view, "a3")), fog + 1, int.MaxValue);

        battle.Game.GetFigureRenderer(battle.State.At("e8"))!.PlayHazardDeath(HazardPieceKind.Mine, System.Numerics.Vector2.UnitY);
        var chips = Assert.Single(Scenes.FindAll<PieceChips>()).Node.Get<MeshDrawing>()!;
        Assert.True(chips.SortingLayer == SortingLayer.Default && chips.Order < fog);

        Task MoveTo(FigureRenderer view, string cell) => battle.Game.MoveFigure(view.figure, BoardPosition.FromFen(cell));

        int HighestWhile(string at, Func<FigureRenderer, Task> what)
        {
            var view = battle.Game.GetFigureRenderer(battle.State.At(at))!;
            var motion = what(view);
            var highest = int.MinValue;
            while (!motion.IsCompleted)
            {
                battle.Host.Step();
                highest = Math.Max(highest, view.Node.FindDeep("Body")!.Get<SortingGroup>()!.Order);
                foreach (var trace in Scenes.FindAll<PieceMotionVfx>()) highest = Math.Max(highest, trace.Node.Get<SpriteDrawing>()!.Order);
            }
            return highest;
        }
    }

    [Fact]
    public void Fog_opens_around_whoever_moves_for_White_and_everywhere_at_the_end()
    {
        using var table = new CardTable(new Battle(new ProfileState(), new BoardSetupConfig
        {
            figures = BoardText.Parse("k6r/8/8/8/8/8/3P4/K7").figures, useFogOfWar = true, revealAroundWhitePiecesOnly = true, fogRevealRadius = 1,
        }));
        string Open() => string.Join(' ', table.State.Cells().Where(table.Game.IsVisible).Select(cell => cell.ToFen()).Order());
        Assert.Equal("a1 a2 b1 c2 d1 d2 d3 e2", Open());
        table.Turn("d2d4", "h8h5");
        Assert.Equal("a1 a2 b1 c2 c4 d1 d2 d3 d4 d5 e2 e4", Open());
        table.Game.PlayerResign();
        Assert.Equal(64, Open().Split(' ').Length);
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

    /// <summary>A pawn is drawn into another piece while somebody strikes it: the blow would last for ever.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_blow_at_a_piece_that_is_hidden_comes_to_its_end(bool before)
    {
        using var battle = new Battle("4k3/8/8/8/8/8/P7/4K3");
        var view = battle.Game.GetFigureRenderer(battle.State.At("a2"))!;
        if (before) view.Node.Active = false;
        var death = view.PlayMeleeDeath(-System.Numerics.Vector2.UnitY, 1);
        battle.Host.Step();
        view.Node.Active = false;
        battle.Run(death);
    }
}
