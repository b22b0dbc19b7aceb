using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>Something has been bought: the player's hand lifts it off its stand, it gleams and is gone. Nobody has to wait for it.</summary>
public sealed class MobileShopPurchase : Component
{
    private const float Duration = 0.72f, ReleasedAt = 0.12f;

    private Rect _flying = null!;
    private Group _opacity = null!;
    private MeshGraphic _flare = null!;
    private Material? _sheen;
    private Vector2 _start;
    private Vector2 _size;
    private bool _figure;
    private bool _released;
    private float _age;

    /// <summary>Takes the thing itself away from where it stood.</summary>
    public static MobileShopPurchase Play(Rect thing, bool figure, Rect? counter)
    {
        var canvas = Canvas.Of(thing.Node)!.Node;
        var root = canvas.AddRect(figure ? "Recruit pickup" : "Card pickup");
        var purchase = new MobileShopPurchase { _figure = figure, _flying = thing, _size = thing.Size };
        purchase._opacity = root.Node.Add(new Group { TakesHits = false, Interactable = false });
        thing.Node.SetParent(root.Node);
        var center = root.Node.ToLocal(thing.Node.ToWorld(thing.Area.Center));
        purchase._start = center;
        thing.Pin(Alignment.Center, center, purchase._size);

        if (thing.Node.Get<Image>()?.Sprite is { } sprite)
        {
            purchase._sheen = new Material("UI/ShopPurchaseSheen");
            var glint = thing.Node.AddImage("Pickup glint", sprite);
            (glint.Material, glint.TakesHits) = (purchase._sheen, false);
            glint.Rect.Fill();
        }
        purchase._flare = new Node("Purchase sparks", root.Node).Add(new MeshGraphic { TakesHits = false, Filling = purchase.FillSparks });
        counter?.Node.SiblingIndex = int.MaxValue;
        Scenes.Find<AudioFx>()?.OnButtonClick();
        root.Node.Add(purchase);
        purchase.Draw();
        return purchase;
    }

    protected override void OnLateUpdate()
    {
        _age += Clocks.Unscaled.Step;
        if (!_released && _age >= ReleasedAt)
        {
            _released = true;
            if (_figure) Scenes.Find<AudioFx>()?.OnPieceMove();
            else Scenes.Find<AudioFx>()?.OnCardDraw();
        }
        Draw();
        if (_age >= Duration) Node.Destroy();
    }

    private static float Share(float age, float from, float seconds) => Math.Clamp((age - from) / seconds, 0, 1);

    private void Draw()
    {
        var squash = MathF.Sin(MathF.PI * Share(_age, 0, 0.1f));
        var lift = Ease.OutCubic(Share(_age, 0.08f, 0.14f)) * (1 - Ease.SmoothStep(Share(_age, 0.26f, 0.46f)));
        var growth = 1 + (_figure ? 0.2f : 0.09f) * lift;
        var up = (_figure ? 4 : 8) * lift - 2 * squash + (_figure ? _size.Y * (growth - 1) / 2 : 0);
        _flying.AnchoredPosition = _start + new Vector2(0, up);
        _flying.Node.LocalScale = new Vector2((1 + 0.07f * squash) * growth, (1 - 0.09f * squash) * growth);
        _flying.Node.LocalRotation = lift * (_figure ? 2 : -3);
        _opacity.Opacity = 1 - Ease.SmoothStep(Share(_age, 0.28f, 0.44f));
        _sheen?.Values.Set("_Progress", Share(_age, 0.1f, 0.28f));
        _flare.Rect.Pin(Alignment.Center, _start, _size + new Vector2(48));
        _flare.MarkDirty();
    }

    /// <summary>Six crosses on an ellipse that widens.</summary>
    private void FillSparks(Mesh mesh, Area area)
    {
        var p = Share(_age, 0.11f, 0.42f);
        if (p is <= 0 or >= 1) return;
        var bright = MathF.Sin(MathF.PI * MathF.Sqrt(p));
        var (brass, paper) = ((Color32)CourtTheme.Brass.WithAlpha(bright), (Color32)CourtTheme.Paper.WithAlpha(bright));
        var reach = _size * new Vector2(0.48f, 0.42f) + new Vector2(8 + 16 * p, 8 + 12 * p);
        var arm = p < 0.5f ? 6 : 4;
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos((15 + 60 * i) * MathF.PI / 180);
            var (x, y) = (2 * MathF.Round(cos * reach.X / 2), 2 * MathF.Round(sin * reach.Y / 2));
            Box(x - arm / 2f, y - 1, arm, 2, brass);
            Box(x - 1, y - arm / 2f, 2, arm, brass);
            Box(x - 1, y - 1, 2, 2, paper);
        }

        void Box(float x, float y, float width, float height, Color32 color) => mesh.Quad(new Area(x, y, width, height), new Vector4(0, 0, 1, 1), color);
    }
}
