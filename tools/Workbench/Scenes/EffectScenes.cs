/*
 * Stages effects, popups and views over a running battle, to be watched rather than checked. Each
 * scene hands a callback to OnTable, which installs the default battle, builds the game scene and
 * starts the callback once the battle is ready. The callback then drives the game's own
 * controllers and effect classes directly, with waits where steps must follow one another. Many
 * scenes name pieces by fixed squares, so they depend on the default layout and on those pieces
 * still standing there when the callback starts.
 */
using System.Numerics;
using Engine;
using Game;
using Game.Fx;
using Game.UI;

namespace Workbench;

/// <summary>What cards and rewards show on a running battle's table.</summary>
internal static class EffectScenes
{
    /// <summary>A battle in which something happens at second 3.</summary>
    internal static void OnTable(Func<GameController, Task> play)
    {
        // The setup is installed before the scene is built, so that it is in place when the battle
        // starts.
        BattleSetup.Default.Install();
        GameScene.Build();
        async Task Play()
        {
            // The conditions must hold at the same moment: a battle that is still locked at second
            // 3 delays the play. The pattern makes a missing controller count as not ready instead
            // of failing.
            await Wait.Until(() => GameController.instance is { } game && game.IsRunningGame() && !Interactions.uxLocked && Clocks.Game.Seconds >= 3);
            await play(GameController.instance!);
        }
        // Not awaited, so the scene method returns at once while the play is still waiting for the
        // battle.
        Play().Forget();
    }

    /// <summary>
    /// The square must hold a figure that has a renderer, because both null results are waved
    /// through. Coordinates count from zero: (4, 0) is the white king's square and (4, 1) the one
    /// in front of it.
    /// </summary>
    private static FigureRenderer Piece(GameController game, int x, int y) => game.GetFigureRenderer(game.GetFigure(new BoardPosition(x, y))!)!;

    /// <summary>Pills come one after the other; the pointer rests on one, and another one ends.</summary>
    [TestScene("pills", Lasts = 8)]
    private static void Pills() => OnTable(async game =>
    {
        var effects = game.activeEffectsManager!;
        effects.RegisterEffect("investment", Card.Of(CardType.Investment), 3);
        await Wait.Seconds(0.5);
        // The first argument is the key by which RemoveEffect finds the effect below. These two
        // arrive in one step, half a second after the first.
        effects.RegisterEffect("memory", Card.Of(CardType.Memory), null);
        effects.RegisterEffect("echo", Card.Of(CardType.Echo), null);
        await Wait.Seconds(0.5);
        // InjectMove is given screen coordinates, so the point is worked out in the world, 0.75 to
        // the left of the manager's node, and then converted by the camera.
        Input.InjectMove(Camera.Main!.WorldToScreen(effects.Node.Position2 - new Vector2(0.75f, 0)));
        await Wait.Seconds(0.5);
        await effects.RemoveEffect("memory");
    });

    /// <summary>As many as there can be.</summary>
    [TestScene("all-pills")]
    private static void AllPills() => OnTable(game =>
    {
        CardType[] lasting = [CardType.Investment, CardType.Memory, CardType.Echo, CardType.Insurance, CardType.Sacrifice, CardType.Politician, CardType.Outstaff];
        // Each key is the card type's own name, so the seven effects have seven different keys.
        foreach (var type in lasting) game.activeEffectsManager!.RegisterEffect($"{type}", Card.Of(type), 3);
        return Task.CompletedTask;
    });

    /// <summary>A sniper's shot and a shell, each once at flesh and once at armour.</summary>
    [TestScene("shots", Lasts = 7)]
    private static void Shots() => OnTable(async game =>
    {
        // Shooters stand in row 1 and targets in row 6; the arguments are their columns. The
        // target dies only in the callback that the shot calls, and not at all when the shot
        // ricochets.
        Task Snipe(int from, int to, bool ricochet) => SniperShotVfx.Create(game.Node, Piece(game, from, 1).figureSprite, Piece(game, to, 6).figureSprite, 1)
            .Play(() => { if (!ricochet) Piece(game, to, 6).PlaySniperDeath(Vector2.UnitY, 1); }, ricochet);
        // All four shots are started before WhenAll waits, so they fly together. They use separate
        // columns, which keeps one target from being hit twice.
        await Task.WhenAll(
            Snipe(0, 1, ricochet: false), Snipe(5, 2, ricochet: true),
            Projectile.FireProjectile(Piece(game, 6, 1).Node.Position2, Piece(game, 6, 6).Node.Position2),
            Projectile.FireAndBounce(Piece(game, 7, 1).Node.Position2, Piece(game, 7, 6).Node.Position2, () => Task.CompletedTask));
    });

    /// <summary>A chain of three is forged and breaks link by link.</summary>
    [TestScene("links", Lasts = 9)]
    private static void Links() => OnTable(async game =>
    {
        Figure At(int x, int y) => game.GetFigure(new BoardPosition(x, y))!;
        // Both links share the figure on (2, 6), which makes a chain of three: (1, 1), (2, 6), (6,
        // 1).
        var (one, two) = (LinkVisualEffect.Create(game, At(1, 1), At(2, 6)), LinkVisualEffect.Create(game, At(2, 6), At(6, 1)));
        await Task.WhenAll(one.PlayLinking(), two.PlayLinking());
        await Wait.Seconds(0.4);
        Piece(game, 1, 1).PlaySniperDeath(Vector2.UnitX, 1);
        // Each link is discharged from the end that falls first, and the result is handed to the
        // death of the piece at its other end. So the break runs from (1, 1) over (2, 6) to (6,
        // 1).
        Piece(game, 2, 6).PlayLinkDeath(Vector2.UnitY, one.Discharge(At(1, 1)));
        Piece(game, 6, 1).PlayLinkDeath(Vector2.UnitX, two.Discharge(At(2, 6)));
    });

    /// <summary>Effects that meet: two rockets on one cell, a shot at a piece that is just freezing, and a gift to somebody whom a guardian replaces.</summary>
    [TestScene("meetings", Lasts = 8)]
    private static void Meetings() => OnTable(async game =>
    {
        Figure At(int x, int y) => game.GetFigure(new BoardPosition(x, y))!;
        var target = new BoardPosition(3, 5);
        // Neither rocket is awaited, so both are under way to the same cell at once.
        SingleCellRocketAttack.Perform(game, target, new BoardPosition(3, 7)).Forget();
        SingleCellRocketAttack.Perform(game, target, new BoardPosition(4, 7)).Forget();
        foreach (var x in new[] { 1, 6 }) At(x, 6).qualifiers.Add(FigureQualifier.Frozen);
        // Rendering comes after the frost is added but before the armour is. The frost therefore
        // shows through the normal rendering, while the armour is left to the arrival animation
        // below.
        game.RenderState(false);
        At(4, 1).qualifiers.Add(FigureQualifier.Armored);
        Piece(game, 4, 1).PlayQualifierArrival(FigureQualifier.Armored, Piece(game, 4, 1).figureSprite.Sprite).Forget();
        game.PlayGuardianInterception(At(4, 1), At(6, 0)).Forget();
        // The short waits let the deaths cut into what is still playing: the piece on (1, 6) is
        // shot after 0.25 seconds, the one on (6, 6) is hit after 0.55.
        await Wait.Seconds(0.25);
        Piece(game, 1, 6).PlaySniperDeath(Vector2.UnitY, 1);
        await Wait.Seconds(0.3);
        Piece(game, 6, 6).PlayIcbmDeath(Piece(game, 6, 6).Node.Position2 - Vector2.UnitX, 1);
    });

    [TestScene("card-again", Lasts = 9)]
    private static void Interjection() => OnTable(game => game.PlayCardInterjection(Card.Of(CardType.Echo)));

    /// <summary>A mine is laid and trodden on, a guardian changes places, and a chosen piece lights up.</summary>
    [TestScene("dangers", Lasts = 9)]
    private static void Dangers() => OnTable(async game =>
    {
        // The mine is placed as a visual at the cell's centre; the scene adds nothing to the game
        // state for it.
        var mine = HazardVfx.Create(game, game.boardRenderer.GetCellCenter(2, 3), HazardKind.Mine);
        game.PlayApplyEffectCancellable(game.GetFigure(new BoardPosition(0, 1))!).Forget();
        game.PlayGuardianInterception(game.GetFigure(new BoardPosition(4, 1))!, game.GetFigure(new BoardPosition(6, 0))!).Forget();
        await Wait.Seconds(0.6);
        // The press is awaited before the node is destroyed, otherwise the mine would vanish in
        // the middle of its animation. The blast then takes its place on the same cell.
        await mine.Press(game);
        mine.Node.Destroy();
        HazardVfx.Create(game, game.boardRenderer.GetCellCenter(2, 3), HazardKind.Blast);
    });

    /// <summary>The last royal falls, and its army with it.</summary>
    [TestScene("royal-fall", Lasts = 10)]
    private static void RoyalFall() => OnTable(game =>
    {
        var king = Piece(game, 4, 0);
        var place = king.Node.Position2;
        CourtBurstVfx.Create(game.Node, place + new Vector2(0, 0.25f), 0);
        RoyalWaveVfx.Create(game.Node, game.boardRenderer, king.figure.position);
        // The king is left out because the burst above stands for his own fall.
        foreach (var figure in game.GetGameState()!.figures.Where(figure => figure.side == PlayerSide.White && figure != king.figure))
        {
            var piece = game.GetFigureRenderer(figure)!;
            // The delay comes from the wave's own class and from the piece's distance to the king,
            // which ties each ruin to the wave.
            piece.PlayRoyalRuin(place, RoyalWaveVfx.Delay(Vector2.Distance(piece.Node.Position2, place)));
        }
        return Task.CompletedTask;
    });

    [TestScene("deck")]
    private static void Deck() => OnTable(_ =>
    {
        // Takes the first 17 card types in the order of their enum values, or all of them if there
        // were fewer.
        DeckView.Create().ShowCards([.. Enum.GetValues<CardType>().Take(17).Select(Card.Of)]);
        return Task.CompletedTask;
    });

    [TestScene("items")]
    private static void Items() => OnTable(_ =>
    {
        ItemsView.Create().ShowPresents([.. Enum.GetValues<PresentType>().Take(9)]);
        return Task.CompletedTask;
    });

    /// <summary>A present is found, and put away two seconds later.</summary>
    [TestScene("celebration", Lasts = 10)]
    private static void Celebration() => OnTable(async _ =>
    {
        var popup = CelebrationPopup.Create();
        await popup.Celebrate(PresentTypeExtensions.PresentTypeKey(PresentType.Keyring), Assets.Present(PresentType.Keyring));
        // These two seconds start only when Celebrate has completed, not when the popup appears.
        await Wait.Seconds(2);
        await popup.Hide(true);
    });

    [TestScene("items-none")]
    private static void NoItems() => OnTable(_ =>
    {
        // An empty list, to show how the view looks with nothing to present.
        ItemsView.Create().ShowPresents([]);
        return Task.CompletedTask;
    });

    [TestScene("deck-none")]
    private static void NoCards() => OnTable(_ =>
    {
        DeckView.Create().ShowCards([]);
        return Task.CompletedTask;
    });

    /// <summary>Points are set on the heads of the enemy's pawns.</summary>
    [TestScene("bounties", Lasts = 8)]
    private static void Bounties() => OnTable(game =>
    {
        // The bounties live in the ascension battle's state, so one is attached to the game state
        // before any can be set.
        var battle = game.GetGameState()!.ascensionBattle = new Game.Ascension.BattleState();
        foreach (var figure in game.GetGameState()!.figures.Where(figure => figure.side == PlayerSide.Black))
        {
            // The figure's square, as text, becomes both its enemy id and the key of its bounty.
            // No two figures share a square, so the keys stay distinct. Black figures of every
            // type get 50, not pawns alone.
            battle.bounties[figure.ascensionEnemyId = figure.position.ToFen()] = 50;
            // Rendered only after the id and the bounty are set, so that both are there to be
            // drawn.
            game.GetFigureRenderer(figure)!.Render(figure);
        }
        return Task.CompletedTask;
    });
}
