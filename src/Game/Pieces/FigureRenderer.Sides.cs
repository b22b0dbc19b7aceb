using Engine;

namespace Game;

/// <summary>How a piece changes sides. The view itself writes the new side; whoever asks for the change does not.</summary>
public sealed partial class FigureRenderer
{
    private static readonly Color CorruptAccent = Color.Hex("D85B80");
    private static readonly Color SadAccent = Color.Hex("BCCBEA");
    private static readonly Color CureAccent = new(0.8f, 1, 0.88f);

    /// <summary>Of the corrupted side, or of Black's melancholy that spreads.</summary>
    public bool AfflictedSurface =>
        _looks.Side == PlayerSide.Corrupted || _looks.Side == PlayerSide.Black && Has(FigureQualifier.Overtaking);

    /// <summary>The figure belongs to its new side when this returns; only the picture takes its time.</summary>
    /// <param name="origin">Who passes the affliction on.</param>
    public Task PlayTransitionAnimation(PlayerSide newSide, FigureRenderer? origin)
    {
        var from = figureSprite.Sprite;
        _figure.side = newSide;
        return newSide is PlayerSide.Black or PlayerSide.Corrupted
            ? SequenceAnimation(() => Infect(from, newSide == PlayerSide.Corrupted, origin))
            : TurnOver(from);
    }

    private async Task Infect(Sprite? from, bool corrupted, FigureRenderer? origin)
    {
        await Wait.NextFrame(Lifetime);
        TakeLook();
        if (!MotionVisible || from == null) return;
        var rest = Node.Position2;
        var pixel = MotionCell / Sprite.ArtPixelsPerUnit;
        var burst = PieceBurst.Around(this, corrupted ? PieceBurst.Corruption : PieceBurst.Melancholy);
        var thread = origin.Exists() && origin.MotionVisible && origin != this ? AfflictionSpreadVfx.Create(MotionOwner, origin.figureSprite, figureSprite, corrupted) : null;
        var spirit = corrupted ? null : new Node("Escaping spirit", Body).Add(new SpriteDrawing { Order = 2, Material = PieceArt.Spirit, Enabled = false });
        BeginChange(from, corrupted ? CorruptAccent : SadAccent);
        _arriving = (FigureQualifier.Overtaking, 0, false);
        try
        {
            await MotionPhase(burst.Duration, t =>
            {
                var age = burst.Duration * t;
                burst.Draw(age);
                thread?.Draw(age);
                if (spirit != null) RiseSpirit(spirit, (age - 0.26f) / 0.68f);
                Change(Ease.SmoothStep((age - 0.19f) / 0.085f), age is >= 0.25f and < 0.3f ? 1 - Math.Clamp((age - 0.27f) / 0.03f, 0, 1) : 0);
                // Bent down by what seizes it, then thrown the other way.
                var seized = Ease.SmoothStep((age - 0.21f) / 0.055f);
                var risen = 1 - Ease.SmoothStep((age - 0.42f) / 0.3f);
                var aside = !corrupted ? 1.8f * seized * risen : age < 0.31f ? -3.4f * seized : 2.3f * (1 - Ease.SmoothStep((age - 0.31f) / 0.3f));
                MotionPose(rest + new System.Numerics.Vector2(aside * pixel, 0), (corrupted ? -2.2f : -4.8f) * seized * risen / Sprite.ArtPixelsPerUnit);
            });
        }
        finally
        {
            burst.Node.Destroy();
            thread?.Node.Destroy();
            spirit?.Node.Destroy();
            _arriving = null;
            EndChange();
            if (this.Exists()) Rest(rest);
        }
    }

    /// <summary>All joy leaves the piece upwards: its own pale shape, which grows and fades as it rises.</summary>
    private void RiseSpirit(SpriteDrawing spirit, float risen)
    {
        spirit.Enabled = risen is > 0 and < 1 && MotionVisible;
        if (!spirit.Enabled) return;
        spirit.Sprite = figureSprite.Sprite;
        spirit.Color = Color.White.WithAlpha(0.86f * Ease.SmoothStep(risen / 0.12f) * (1 - Ease.SmoothStep((risen - 0.28f) / 0.72f)));
        spirit.Node.LocalPosition = new System.Numerics.Vector3(0, MathF.Round(15 * risen) / Sprite.ArtPixelsPerUnit, 0);
        spirit.Node.LocalScale = new System.Numerics.Vector2(1 + 0.1f * risen);
    }

    /// <summary>Whoever an amulet brings home keeps the old look until its light has arrived.</summary>
    public Task PlayCleansing(Sprite? before) => before == figureSprite.Sprite ? Task.CompletedTask : TurnOver(before, AmuletCleanseVfx.Flight);

    /// <summary>Back among friends: the old look wears off. It waits for nothing and ends normally when the piece dies meanwhile.</summary>
    private async Task TurnOver(Sprite? from, float delay = 0)
    {
        TakeLook();
        if (!MotionVisible || from == null) return;
        BeginChange(from, CureAccent);
        try { await Wait.For(Tween.Run(delay + 0.5f, t => Change(Math.Max(0, (t * (delay + 0.5f) - delay) / 0.5f), 0), owner: Node), Lifetime); }
        finally { EndChange(); }
    }

    // The wipe from an old picture to the present one, which other ceremonies use as well.

    /// <summary>How far the piece has turned from an old picture into the present one; 1 as long as nothing changes.</summary>
    internal float Turned { get; private set; } = 1;

    private void BeginChange(Sprite from, Color accent)
    {
        _surfaceOwners++;
        figureSprite.Material = PieceArt.Change;
        var texture = from.TextureCoordinates;
        var values = figureSprite.Values;
        values.Set("_FromTex", from.Texture);
        values.Set("_FromRect", new System.Numerics.Vector4(texture.X, texture.Y, texture.Z - texture.X, texture.W - texture.Y));
        values.Set("_FromSize", new System.Numerics.Vector2(from.Width, from.Height));
        values.Set("_Accent", accent);
        Change(0, 0);
    }

    private void Change(float progress, float flash)
    {
        Turned = progress;
        figureSprite.Values.Set("_Progress", progress);
        figureSprite.Values.Set("_Flash", flash);
    }

    private void EndChange()
    {
        _surfaceOwners--;
        Turned = 1;
        if (!this.Exists()) return;
        foreach (var input in (ReadOnlySpan<string>)["_FromTex", "_FromRect", "_FromSize", "_Accent", "_Progress", "_Flash", "_Prism"]) figureSprite.Values.Remove(input);
        Redraw();
    }
}
