using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>The hearts at the feet of both kings, and how one of them breaks.</summary>
public sealed class HotseatKingHearts : Component
{
    private const float Pixel = 1 / Sprite.ArtPixelsPerUnit, Step = 8 * Pixel, PopScale = 3;
    private const float BreakAt = 0.27f, End = 0.77f, HeartRoom = 0.6f;
    private const int PopOrder = 1300;

    private static readonly PlayerSide[] Sides = [PlayerSide.White, PlayerSide.Black];

    private readonly SpriteDrawing[,] _rows = new SpriteDrawing[Sides.Length, VersusRules.KingHearts];
    private readonly float[] _bump = new float[Sides.Length];
    private GameController _game = null!;
    private Sprite _full = null!, _empty = null!;
    private int _breaking;

    public bool Breaking => _breaking > 0;

    public static HotseatKingHearts Create(GameController game) => new Node("Versus king hearts").Add(new HotseatKingHearts { _game = game });

    protected override void OnCreated()
    {
        (_full, _empty) = (Resources.Sprite("UI/Hotseat/HeartFull"), Resources.Sprite("UI/Hotseat/HeartEmpty"));
        for (var row = 0; row < Sides.Length; row++)
        {
            for (var slot = 0; slot < VersusRules.KingHearts; slot++) _rows[row, slot] = Draw($"Heart {Sides[row]} {slot}", _full, slot - VersusRules.KingHearts);
        }
    }

    /// <summary>Over the pieces, under whatever flies above them.</summary>
    private SpriteDrawing Draw(string name, Sprite sprite, int order) =>
        new Node(name, Node).Add(new SpriteDrawing { Sprite = sprite, SortingLayer = SortingLayer.BoardOverlay, Order = order });

    protected override void OnLateUpdate()
    {
        for (var row = 0; row < Sides.Length; row++)
        {
            var view = _game.Versus != null && _game.VersusKing(Sides[row]) is { } king ? _game.GetFigureRenderer(king) : null;
            var visible = view.Exists() && !view.isBeingDestroyed && view.figureSprite.IsRunning && _game.IsRunningGame();
            _bump[row] = MathF.Max(0, _bump[row] - HotseatMatch.FrameTime / 0.3f);
            for (var slot = 0; slot < VersusRules.KingHearts; slot++)
            {
                var heart = _rows[row, slot];
                heart.Enabled = visible;
                if (!visible) continue;
                var left = _game.Versus!.Hearts(Sides[row]);
                heart.Sprite = slot < left ? _full : _empty;
                heart.Node.Position2 = view!.Node.Position2 + new Vector2(Step * (slot - 1), -15 * Pixel);
                heart.Node.LocalScale = new Vector2(slot == left ? 1 + 0.45f * MathF.Sin(MathF.PI * _bump[row]) : 1);
            }
        }
    }

    /// <param name="king">Flinches; null when it is leaving the board.</param>
    public async Task Hit(PlayerSide side, Vector2 square, FigureRenderer? king)
    {
        _breaking++;
        var lost = Draw("Lost heart", _full, PopOrder);
        SpriteDrawing[] halves = [];
        var start = square + new Vector2(0, 0.62f);
        // Over the far row there is little room before the window ends.
        if (Camera.Main is { } camera) start.Y = MathF.Min(start.Y, camera.Node.Position2.Y + camera.ViewSize.Y / 2 - HeartRoom);
        try
        {
            for (var t = 0f; t < End; t += HotseatMatch.FrameTime)
            {
                Flinch(king, t);
                if (t < BreakAt)
                {
                    lost.Node.Position2 = start + new Vector2(0, 0.08f * t / BreakAt);
                    lost.Node.LocalScale = new Vector2(PopScale * Ease.OutBack(MathF.Min(1, t / 0.13f)));
                }
                else
                {
                    if (halves.Length == 0) halves = Break(lost, side);
                    for (var i = 0; i < 2; i++) Fall(halves[i], i * 2 - 1, lost.Node.Position2, t - BreakAt);
                }
                await Wait.NextFrame(Lifetime);
            }
        }
        finally
        {
            _breaking--;
            Flinch(king, End);
            lost.Node.Destroy();
            foreach (var half in halves) half.Node.Destroy();
        }
    }

    private static void Flinch(FigureRenderer? king, float t)
    {
        if (!king.Exists()) return;
        var strength = Math.Clamp(1 - t / 0.36f, 0, 1);
        var body = king.figureSprite.Node;
        body.LocalPosition = body.LocalPosition with { X = MathF.Round(2 * MathF.Sin(70 * t) * strength) * Pixel };
        king.figureSprite.Color = Color.Lerp(Color.White, new Color(1, 0.35f, 0.3f), strength);
    }

    /// <summary>Both halves share the middle column.</summary>
    private SpriteDrawing[] Break(SpriteDrawing lost, PlayerSide side)
    {
        lost.Enabled = false;
        _bump[Array.IndexOf(Sides, side)] = 1;
        _game.audioFx?.OnFigureBlocked();
        return
        [
            Draw("Heart half", new Sprite(_full.Texture, _full.X, _full.Y, 5, _full.Height), PopOrder + 1),
            Draw("Heart half", new Sprite(_full.Texture, _full.X + 4, _full.Y, 5, _full.Height), PopOrder + 1),
        ];
    }

    private static void Fall(SpriteDrawing half, int way, Vector2 from, float t)
    {
        half.Node.Position2 = from + new Vector2(way * (0.12f + 0.7f * t), 0.9f * t - 3.2f * t * t);
        half.Node.LocalRotation = -160 * way * t;
        half.Node.LocalScale = new Vector2(PopScale);
        half.Color = Color.White.WithAlpha(1 - Ease.SmoothStep((t - 0.2f) / 0.3f));
    }
}
