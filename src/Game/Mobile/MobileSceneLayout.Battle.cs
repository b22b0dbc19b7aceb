using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>Where the things of a battle lie in a narrow window. In a wide one <see cref="GameScene"/> places them.</summary>
public sealed partial class MobileSceneLayout
{
    /// <summary>In the world, where it is as large in every window.</summary>
    private const float CardWidth = 73 / Sprite.ArtPixelsPerUnit;

    private const float CandleRow = 64, BesideCandles = 196, FanHeight = 108;

    /// <summary>For the signs of lasting cards and for what a played card asks.</summary>
    private const float PillRoom = 56;

    internal static void LayOutBattle(GameController game, MobileViewport viewport)
    {
        if (Camera.Main is not { } camera) return;
        var unit = viewport.WorldUnitsPerPoint;
        camera.Node.Position2 = SeatAbove(game);

        void Put(Component? thing, float x, float y) => thing?.Node.Position2 = PointToWorld(viewport, new Vector2(x, y));

        var (hand, resources, actions) = (viewport.Hand, viewport.Resources, viewport.Actions);
        // Beside a large board everything is twice as large; then the candles stand above the mana, and the cards on them.
        var size = viewport.ArtScale;
        var candles = size > 1 ? CandleRow : 0;
        if (viewport.Expanded) hand = new Area(hand.X, hand.Y + candles, hand.Width, hand.Height - candles);
        Put(game.handRenderer, hand.Center.X, hand.Center.Y);
        game.KeepHandAway();
        game.handRenderer.stagePoint?.Position2 = PointToWorld(viewport, hand.Center - new Vector2(0, 6));
        Put(game.handRenderer.controllerGlyph, hand.Center.X, hand.Center.Y - FanHeight / 2 * size);
        Put(game.handRenderer.cancelGlyph, hand.Center.X + 41 * size, hand.Center.Y - 56 * size);
        Put(game.manaCounter, resources.X + 42 * size, resources.Center.Y);
        Put(game.actionPointCounter, resources.X + (size > 1 ? 42 * size : 150), resources.Center.Y + candles);
        // Above the mana it ends where the cards begin.
        game.actionPointCounter?.Room = size > 1 ? 82 : ActionPointCounter.UsualRoom;
        PlaceEffects(game, viewport, hand.Center.Y + FanHeight / 2 * size, resources.Center.Y + candles);
        // New cards come from beyond the edge.
        Put(game.drawDeckRenderer, viewport.Size.X + 60 * size, hand.Y);
        var largeUpright = size > 1 && !viewport.Expanded;
        game.danceTimerContainer?.Position2 = PointToWorld(viewport, largeUpright ? actions.Center + new Vector2(-8, 72) : new Vector2(resources.Max.X - 28, resources.Center.Y));

        var pause = game.inGameContainer?.Find("Pause")?.Get<SpriteDrawing>();
        Put(pause, actions.Center.X, actions.Center.Y);
        pause?.SlicedSize = actions.Size * unit;
        if (MobilePlatform.Active) pause?.Node.GetOrAdd<MobileActionButton>();
        if (game.shrineShop is { IsVisited: true } altar) camera.Node.Position2 = altar.Node.Position2;
        if (game.handRenderer.Get<DynamicCardLayout3D>() is not { } row) return;
        (row.verticalScatter, row.portraitWidth) = (0, hand.Width * unit);
        row.cardsOffset = CardWidth;
        row.fan = MobilePlatform.Active ? new MobileHandLayout { Room = hand.Size / viewport.ArtScale } : null;
        row.Snap();
    }

    /// <summary>Where the camera stands above the table in the window as it is now.</summary>
    internal static Vector2 SeatAbove(GameController game) => MobileViewport.IsNarrow && MobileViewport.Current is var viewport
        ? game.boardRenderer.Node.Position2 - (viewport.Board.Center - viewport.Size / 2) * viewport.WorldUnitsPerPoint
        : SceneTable.Middle;

    /// <summary>Between the cards and the board, or where that is too tight, beside the candles or above them.</summary>
    private static void PlaceEffects(GameController game, MobileViewport viewport, float fan, float candles)
    {
        if (game.activeEffectsManager is not { } effects) return;
        var (hand, resources, size) = (viewport.Hand, viewport.Resources, viewport.ArtScale);
        var above = !viewport.Expanded && viewport.Board.Center.Y - MobileViewport.BoardPoints / 2 * size - fan > PillRoom;
        var (left, right, y) = above ? (hand.X, hand.Max.X, fan + PillRoom / 2 - 8)
            : size == 1 ? (resources.X + BesideCandles, viewport.Actions.X - 6, candles)
            : viewport.Expanded ? (resources.X + BesideCandles, hand.Max.X, candles)
            : (resources.X, resources.Max.X, candles + CandleRow);
        effects.Node.Position2 = PointToWorld(viewport, new Vector2((left + right) / 2, y));
        effects.pillLayout.maxTotalWidth = (right - left) * viewport.WorldUnitsPerPoint;
        effects.pillLayout.Refresh();
    }

    /// <summary>What no node's place tells: the hand's row and the button's size.</summary>
    internal static void LayOutWideBattle(GameController game)
    {
        Camera.Main.OrNull()?.Node.Position2 = game.shrineShop is { IsVisited: true } altar ? altar.Node.Position2 : SeatAbove(game);
        game.handRenderer.Node.Position2 = GameScene.HandPlace;
        game.KeepHandAway();
        game.actionPointCounter?.Room = ActionPointCounter.UsualRoom;
        game.activeEffectsManager?.pillLayout.maxTotalWidth = PillLayout.UsualWidth;
        game.activeEffectsManager?.pillLayout.Refresh();
        game.inGameContainer?.Find("Pause")?.Get<SpriteDrawing>()?.SlicedSize = GameScene.PauseSize;
        if (game.handRenderer.Get<DynamicCardLayout3D>() is not { } row) return;
        row.fan = null;
        var usual = GameScene.HandRow();
        (row.cardsOffset, row.verticalScatter, row.width, row.portraitWidth) = (usual.cardsOffset, usual.verticalScatter, usual.width, usual.portraitWidth);
        row.Snap();
    }

    /// <summary>From points to the world, while a battle is laid out.</summary>
    public static Vector2 PointToWorld(MobileViewport viewport, Vector2 point) =>
        Camera.Main!.Node.Position2 + (point - viewport.Size / 2) * viewport.WorldUnitsPerPoint;
}
