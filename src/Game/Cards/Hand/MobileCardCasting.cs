using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>
/// A hand card from its release to its end: the glow around it, its flight as a spell, the burst where it strikes, and the way back when
/// the play is called off. It decides nothing; whoever casts hears when it strikes.
/// </summary>
public sealed class MobileCardCasting : Component
{
    private const float GatherSeconds = 0.22f;
    private const float FlightSeconds = 0.4923077f;
    private const float LongestStep = 0.04f;
    private const float StagedGlow = 0.8f;
    private const float AimingGlow = 0.28f;
    private const float LiftSeconds = 0.32f;
    private static Vector2 AuraSize => MobilePlatform.Active ? new(2.28f, 3) : new(2.35f, 2.9f);

    private CardRenderer3D _card = null!;
    private MeshDrawing _aura = null!;
    private float _charge;
    private bool _staged;
    private MobileCastVfx? _castFx;
    private Vector2 _heldScale = Vector2.One;
    private MobileTargetingPrompt? _prompt;

    /// <summary>A finger let go of it over the board, and it stays there until it must aim.</summary>
    public bool KeepReleasePose { get; private set; }

    /// <summary>Its look and place belong to the cast.</summary>
    public bool IsCasting { get; private set; }

    public float AuraStrength { get; private set; }

    public static MobileCardCasting For(CardRenderer3D card) => card.Node.GetOrAdd<MobileCardCasting>();

    protected override void OnCreated()
    {
        _card = Get<CardRenderer3D>()!;
        var size = AuraSize;
        var reach = Area.Around(Vector2.Zero, size);
        _aura = new Node("Card aura", Node).Add(new MeshDrawing
        {
            Order = -1,
            Material = new Material("CardAura"),
            Reach = reach,
            Fill = mesh => mesh.Quad(reach, new Vector4(0, 0, 1, 1), Color32.White),
        });
        _aura.Values.Set("_Size", size * Sprite.ArtPixelsPerUnit);
        _aura.Values.Set("_Card", CardRenderer3D.CardSize * Sprite.ArtPixelsPerUnit);
        DrawAura(0, 1);
    }

    /// <summary>How strongly it glows while it is not staged.</summary>
    public void Charge(float amount) => _charge = Math.Clamp(amount, 0, 1);

    public void PrepareRelease(bool keepPose) => (KeepReleasePose, _staged, _charge) = (keepPose, true, 1);

    private void DrawAura(float amount, float brightness)
    {
        if (MobilePlatform.Active && CardTypes.Shoots(_card.card.type)) amount = 0;
        AuraStrength = amount;
        _aura.Enabled = amount > 0.01f;
        if (!_aura.Enabled) return;
        // Under a finger it is greener and calmer.
        var glow = MobilePlatform.Active ? new Vector4(0.12f * brightness, 0.72f * brightness, 0.92f * brightness, 0.7f * amount)
            : new Vector4(0.1f * brightness, 0.6f * brightness, brightness, amount);
        _aura.Values.Set("_GlowColor", glow);
    }

    protected override void OnLateUpdate()
    {
        if (!IsCasting) DrawAura(!_staged ? _charge : _prompt != null ? AimingGlow : StagedGlow, 1);
    }

    /// <summary>A breath and a glow where a finger let it go.</summary>
    public async Task ReleaseLift()
    {
        var scale = Node.LocalScale;
        var glow = CardTypes.Shoots(_card.card.type) ? null : MobileCastVfx.Create("Card released");
        try
        {
            for (var elapsed = 0f; elapsed < LiftSeconds; elapsed += Clocks.Unscaled.Step)
            {
                if (!this.Exists() || !IsRunning) return;
                Node.LocalScale = scale * (1 + 0.08f * MathF.Sin(MathF.PI * elapsed / LiftSeconds));
                if (glow.Exists()) glow.Gather(Node.Position2, scale * CardRenderer3D.CardSize, elapsed / LiftSeconds);
                await Wait.NextFrame();
            }
            if (this.Exists()) Node.LocalScale = scale;
        }
        finally
        {
            if (glow.Exists()) glow.Node.Destroy();
        }
    }

    /// <summary>Brings a card that still lies where it was let go down to the stage, and says what it waits for.</summary>
    public async Task AwaitTarget(HandRenderer hand, bool square)
    {
        _prompt?.SetInstruction(square);
        if (!_staged || IsCasting || !KeepReleasePose) return;
        KeepReleasePose = false;
        Tween.CancelAll(Node);
        _prompt = MobileTargetingPrompt.Create(hand, _card, square);
        Node.ScaleTo(Vector2.One, LiftSeconds, Ease.OutCubic);
        Node.RotateTo(0, LiftSeconds, Ease.OutCubic);
        await Wait.For(Node.MoveLocalTo(Vector3.Zero, LiftSeconds, Ease.OutCubic), Lifetime);
    }

    private void ClosePrompt()
    {
        _prompt?.Close();
        _prompt = null;
    }

    /// <summary>
    /// Shrinks the card into a spell that flies to the target and bursts there. Ends without a strike when the card or its spell is
    /// destroyed on the way.
    /// </summary>
    public async Task Cast(BoardPosition? target, Action? onImpact)
    {
        if (CardTypes.Shoots(_card.card.type))
        {
            CommitShot();
            onImpact?.Invoke();
            return;
        }
        (KeepReleasePose, IsCasting) = (false, true);
        ClosePrompt();
        Tween.CancelAll(Node);
        var board = GameController.instance?.boardRenderer;
        var from = Node.Position2;
        var to = target is { } aimed && board != null ? board.GetCellCenter(aimed) : from;
        var cell = board?.cellSize ?? 1;
        _heldScale = Node.LocalScale;

        GameController.instance?.audioFx?.OnCardDraw();
        var spell = _castFx = MobileCastVfx.Create("Card spell trail");
        for (var elapsed = 0f; elapsed < GatherSeconds + FlightSeconds; elapsed += MathF.Min(Clocks.Unscaled.Step, LongestStep))
        {
            if (!GoesOn(spell)) return;
            Fly(spell, from, to, target != null ? cell : 0, cell, elapsed);
            await Wait.NextFrame();
        }
        if (!GoesOn(spell)) return;
        _card.SetOpacity(0);
        DrawAura(0, 1);
        GameController.instance?.audioFx?.OnFigureHit();
        if (CardTypes.ShowsItself(_card.card.type))
        {
            spell.Node.Active = false;
            onImpact?.Invoke();
            return;
        }
        spell.Node.Name = "Card cast impact";
        spell.Burst(to, cell, 0);
        onImpact?.Invoke();
        await Burst(spell, target, to, cell);
    }

    private bool GoesOn(MobileCastVfx spell) => this.Exists() && IsRunning && spell.Exists();

    private void Fly(MobileCastVfx spell, Vector2 from, Vector2 to, float bend, float cell, float elapsed)
    {
        var gather = Math.Clamp(elapsed / GatherSeconds, 0, 1);
        var flight = Math.Clamp((elapsed - GatherSeconds) / FlightSeconds, 0, 1);
        var shrink = Ease.SmoothStep(flight / 0.34f);
        var way = Ease.SmoothStep(flight);

        Node.Position2 = MobileCastVfx.Path(from, to, way, bend);
        var swell = 1 + 0.12f * MathF.Sin(gather * MathF.PI / 2);
        Node.LocalScale = _heldScale * (swell + (0.05f - swell) * shrink);
        _card.SetOpacity(shrink < 0.995f ? 1 - shrink : 0);
        DrawAura(1 - shrink, 1 + 1.4f * (1 - flight));
        if (flight <= 0) spell.Gather(from, _heldScale * CardRenderer3D.CardSize, gather);
        else spell.Comet(from, to, way, cell);
    }

    private async Task Burst(MobileCastVfx spell, BoardPosition? target, Vector2 at, float cell)
    {
        var bound = false;
        for (var elapsed = 0f; elapsed < MobileCastVfx.ImpactDuration; elapsed += MathF.Min(Clocks.Unscaled.Step, LongestStep))
        {
            if (!GoesOn(spell)) return;
            if (!bound && target is { } cellOfTarget && GameController.instance is { } game
                && game.GetFigure(cellOfTarget) is { } figure && game.GetFigureRenderer(figure) is { } view && view.Exists())
            {
                spell.BindTarget(view.figureSprite);
                bound = true;
            }
            spell.Burst(at, cell, elapsed / MobileCastVfx.ImpactDuration);
            await Wait.NextFrame();
        }
        if (spell.Exists()) spell.Node.Active = false;
    }

    /// <summary>For cards that shoot: the card is gone, what flies is the shot's own.</summary>
    public void CommitShot()
    {
        (KeepReleasePose, IsCasting) = (false, true);
        ClosePrompt();
        Tween.CancelAll(Node);
        _card.SetOpacity(0);
        DrawAura(0, 1);
    }

    /// <summary>The play was called off: as if nothing had happened.</summary>
    public void ReturnToHand()
    {
        if (IsCasting)
        {
            Node.LocalScale = _heldScale;
            _card.SetOpacity(1);
        }
        (_staged, KeepReleasePose, IsCasting, _charge) = (false, false, false, 0);
        ClosePrompt();
        DrawAura(0, 1);
    }

    protected override void OnDisabled()
    {
        (_charge, KeepReleasePose, _staged) = (0, false, false);
        ClosePrompt();
        if (_castFx.Exists()) _castFx.Node.Destroy();
        _castFx = null;
    }
}
