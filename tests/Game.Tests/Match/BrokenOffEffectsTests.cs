using System.Numerics;
using Engine;
using Game.Fx;
using Xunit;

namespace Game.Tests;

public sealed class BrokenOffEffectsTests
{
    public enum End
    {
        PiecesGo,
        BattleEnds,
        SceneChanges,
    }

    /// <summary>Everything that flies, rolls or breaks is under way when the ground is pulled from under it: nothing stays, nobody waits, nothing is logged.</summary>
    [Theory]
    [InlineData(End.PiecesGo)]
    [InlineData(End.BattleEnds)]
    [InlineData(End.SceneChanges)]
    public void Whatever_is_broken_off_leaves_nothing_behind(End end)
    {
        foreach (var moment in new[] { 0.02f, 0.13f, 0.3f, 0.5f, 0.8f, 1.3f })
        {
            using var battle = new Battle("rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR");
            battle.Host.StepUntil(() => !Interactions.uxLocked, 5);
            var before = Names(battle.Game);
            StartEverything(battle.Game);
            battle.Host.StepUntil(() => false, moment);
            Assert.True(Names(battle.Game).Count > before.Count + 10, "too little is under way");
            switch (end)
            {
                case End.PiecesGo:
                    foreach (var piece in battle.Game.figureContainer.Children.ToArray()) piece.Destroy();
                    break;
                case End.BattleEnds:
                    battle.Game.Cleanup();
                    break;
                default:
                    Scenes.Load("Main Menu");
                    break;
            }
            battle.Host.StepUntil(() => false, 5);
            Assert.True(battle.Errors.Count == 0, $"{end} after {moment}: {string.Join('\n', battle.Errors)}");
            Assert.False(Interactions.uxLocked, $"{end} after {moment}: hands are still tied");
            if (end != End.SceneChanges) Assert.Equal("", string.Join(", ", Names(battle.Game).Except(before)));
        }
    }

    private static List<string> Names(GameController game) => [.. game.Node.Children.Select(node => node.Name)];

    private static void StartEverything(GameController game)
    {
        var views = game.GetGameState()!.figures.ToDictionary(figure => (figure.position.x, figure.position.y), figure => game.GetFigureRenderer(figure)!);
        FigureRenderer At(int x, int y) => views[(x, y)];
        Task Hit(int x, int y, Func<FigureRenderer, Task> what) => At(x, y).Exists() ? what(At(x, y)) : Task.CompletedTask;
        Action Strike(int x, int y, Action<FigureRenderer> what) => () =>
        {
            if (At(x, y).Exists()) what(At(x, y));
        };
        Vector2 Cell(int x, int y) => game.GetBoardRenderer().GetCellCenter(new BoardPosition(x, y));
        At(0, 0).WithRecallMotion(() => At(0, 0).PlayMoveAnimation(Cell(4, 3), easeOut: true)).Forget();
        At(1, 0).WithDriftMotion(Cell(1, 4), () => At(1, 0).PlayMoveAnimation(Cell(4, 4), easeOut: true)).Forget();
        At(2, 0).PlayDanceAnimation(Cell(3, 0), partner: false).Forget();
        At(3, 0).PlayAssemblyPull(Cell(6, 4), 0).Forget();
        At(5, 0).PlaySpatialTeleport(Cell(5, 3), TeleportStyle.Nope).Forget();
        At(6, 0).PlaySamuraiDash(Cell(6, 3), null).Forget();
        At(7, 0).figure.qualifiers.Add(FigureQualifier.RoadRoller);
        At(7, 0).PlayRoadRollerAttackAnimation(At(7, 6).Node, Cell(7, 0), () => Hit(7, 6, view => view.PlayRoadRollerDeath(1)), null).Forget();
        At(0, 1).PlayAttackAnimation(At(0, 6).Node, () => Hit(0, 6, view => view.PlayMeleeDeath(Vector2.UnitY, 1))).Forget();
        At(1, 1).PlayTransitionAnimation(PlayerSide.Corrupted, At(2, 1)).Forget();
        At(2, 1).PlayReinforcementArrival().Forget();
        At(3, 1).PlayTaxCollection([Cell(5, 3), Cell(6, 3)], 3);
        AmuletCleanseVfx.Create(game.Node, At(4, 1).figureSprite, At(5, 1).figureSprite, 1);
        game.PlayGuardianInterception(At(5, 1).figure, At(6, 1).figure).Forget();
        SniperShotVfx.Create(game.Node, At(7, 1).figureSprite, At(1, 6).figureSprite, 1).Play(Strike(1, 6, view => view.PlaySniperDeath(Vector2.UnitY, 1)), ricochet: true).Forget();
        Projectile.FireAndBounce(Cell(6, 1), Cell(2, 6), () => Hit(2, 6, view => view.PlayArmorBreakAnimation())).Forget();
        var link = LinkVisualEffect.Create(game, At(3, 6).figure, At(4, 6).figure);
        game.RegisterCleanupOnGameEnd(link.Node);
        link.PlayLinking().Forget();
        At(4, 6).PlayLinkDeath(Vector2.UnitX, 0.4f);
        IcbmFigure.Create(game.Node, Cell(4, 0)).Launch(game.GetBoardRenderer(), Cell(5, 6), Strike(5, 6, view => view.PlayIcbmDeath(Vector2.Zero, 1))).Forget();
        SmallRocket.Create(game.Node, Cell(4, 0)).Launch(game.GetBoardRenderer(), Cell(6, 6), () => { }).Forget();
        At(6, 7).PlayQualifierArrival(FigureQualifier.Ghost, null).Forget();
        At(5, 7).PlayHazardDeath(HazardPieceKind.Storm, Vector2.UnitX);
        At(4, 7).PlayShapeShiftAnimation(At(3, 7).figureSprite.Sprite!).Forget();
        game.PlayCardInterjection(Card.memory).Forget();
    }
}
