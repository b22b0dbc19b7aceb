using System.Numerics;
using Engine;

namespace Game;

/// <summary>A card has just given the piece a quality: a burst around it, and the piece itself feels it.</summary>
public sealed partial class FigureRenderer
{
    /// <summary>What an arrival does to the body at some age: art pixels up and aside, and a squash.</summary>
    private readonly record struct Feeling(float Up = 0, float Aside = 0, float Stretch = 0, float Lean = 0);

    /// <param name="Contact">When the burst hits the piece: its signs appear and the hit is heard, if it is a <paramref name="Heavy"/> one.</param>
    private sealed record Arrival(SheetRun Burst, float Contact, bool Heavy, Func<float, Feeling> Feel)
    {
        /// <summary>The sign shows by itself how it comes, so that it is not hidden until then.</summary>
        public bool Dresses { get; init; }

        /// <summary>The seam between the old picture and the new one, when it begins to rise, and how long it takes.</summary>
        public Color Seam { get; init; } = new(0.87f, 0.96f, 1);

        public (float At, float Seconds) Wipe { get; init; } = (0.23f, 0.3f);
    }

    /// <summary>The jolt with which something arcane takes hold.</summary>
    private static float Seized(float age) => age < 0.3f ? 0 : -0.05f * (1 - Ease.SmoothStep((age - 0.3f) / 0.2f));

    private static float Wave(float age, float seconds) => MathF.Sin(Math.Clamp(age / seconds, 0, 1) * MathF.PI);

    private static Arrival? ArrivalOf(FigureQualifier qualifier) => qualifier switch
    {
        FigureQualifier.Sage => new(PieceBurst.Sage, 0.2f, false, age => new Feeling(1.8f * Wave(age, 0.64f))),
        FigureQualifier.Yassify => new(PieceBurst.Yassify, 0.2f, false, age => new Feeling(1.8f * Wave(age, 0.64f))),
        FigureQualifier.Armored => new(PieceBurst.Armor, 0.2f, false, age => new Feeling(Stretch: -0.045f * Wave(age, 0.38f))),
        FigureQualifier.Amulet => new(PieceBurst.Amulet, 0.3f, false, age => new Feeling(2.4f * Wave(age, 0.7f), Stretch: Seized(age))),
        FigureQualifier.Poisonous => new(PieceBurst.Poison, 0.3f, false, age => new Feeling(-Wave(age, 0.7f), Stretch: Seized(age))),
        FigureQualifier.ShapeShifter => new(PieceBurst.Shifter, 0.3f, false, age => new Feeling(2.4f * Wave(age, 0.7f), Stretch: Seized(age))),
        FigureQualifier.Bodyguard => new(PieceBurst.Guardian, 0.3f, false, _ => default) { Dresses = true },
        FigureQualifier.Ghost => new(PieceBurst.Ghost, 0.26f, true, age => new Feeling(4.4f * Wave(age, 0.98f))),
        FigureQualifier.Berserker => new(PieceBurst.Rage, 0.34f, true, age =>
            new Feeling(0, age is > 0.12f and < 0.33f ? MathF.Round(MathF.Sin(85 * age)) : 0, -0.09f * Wave(age - 0.07f, 0.54f))),
        FigureQualifier.EnPassant => new(PieceBurst.Samurai, 0.46f, true, age => new Feeling(-1.8f * Wave(age, 0.65f), 0, -0.07f * Wave(age - 0.2f, 0.38f))),
        FigureQualifier.Politician => new(PieceBurst.Politician, 0.46f, true, age => new Feeling(Stretch: 0.025f * Wave(age - 0.41f, 0.2f))) { Dresses = true },
        FigureQualifier.Camouflage => new(PieceBurst.Cloak, 0.4f, false, _ => default) { Dresses = true },
        FigureQualifier.TaxCollector => new(PieceBurst.TaxSeal, 0.28f, false, age =>
            new Feeling(Stretch: age < 0.28f ? 0 : -0.065f * (1 - Ease.SmoothStep((age - 0.28f) / 0.19f)))),
        FigureQualifier.Waldo => new(PieceBurst.WaldoCast, 0.4f, false, _ => default) { Dresses = true },
        _ => null,
    };

    /// <param name="before">What the piece looked like until now.</param>
    public Task PlayQualifierArrival(FigureQualifier qualifier, Sprite? before) =>
        ArrivalOf(qualifier) is { } arrival ? SequenceAnimation(() => Arrive(arrival, before, quality: qualifier)) : Task.CompletedTask;

    private async Task Arrive(Arrival arrival, Sprite? before, float delay = 0, FigureQualifier? quality = null)
    {
        // Until the burst has reached the piece it wears its old surface.
        var surface = figureSprite.Material;
        TakeLook();
        if (!MotionVisible) return;
        var rest = Node.Position2;
        var pixel = MotionCell / Sprite.ArtPixelsPerUnit;
        var changes = before != null && before != figureSprite.Sprite;
        PieceBurst? burst = null;
        var hit = false;
        if (changes) BeginChange(before!, arrival.Seam);
        else figureSprite.Material = surface;
        _surfaceOwners++;
        if (quality is { } coming) _arriving = (coming, 0, arrival.Dresses);
        var foot = Foot;
        try
        {
            await MotionPhase(delay, _ => { });
            burst = PieceBurst.Around(this, arrival.Burst);
            await MotionPhase(burst.Duration, t =>
            {
                var age = burst.Duration * t;
                burst.Draw(age);
                if (_arriving is { } arriving) _arriving = arriving with { Age = age, Shown = arriving.Shown || age >= arrival.Contact };
                var feeling = arrival.Feel(age);
                Lean(rest + new Vector2(feeling.Aside, feeling.Up) * pixel, feeling.Lean, foot, feeling.Stretch, Math.Max(0, feeling.Up * pixel));
                if (changes) Change(Ease.SmoothStep((age - arrival.Wipe.At) / arrival.Wipe.Seconds), 0);
                else figureSprite.Values.Set("_Flash", age > arrival.Contact && age < arrival.Contact + 0.1f ? 0.65f : 0);
                if (hit || age < arrival.Contact) return;
                hit = true;
                if (quality is { } arrived) PulseSign(arrived);
                if (!changes) figureSprite.Material = Surface;
                if (arrival.Heavy) _gameController?.audioFx?.OnFigureHit();
            });
        }
        finally
        {
            burst?.Node.Destroy();
            _surfaceOwners--;
            _arriving = null;
            if (this.Exists())
            {
                figureSprite.Values.Remove("_Flash");
                if (changes) EndChange();
                else Redraw();
                Rest(rest);
            }
        }
    }

    /// <summary>The plates burst off and leave the piece unhurt.</summary>
    public async Task PlayArmorBreakAnimation()
    {
        if (!MotionVisible) return;
        _surfaceOwners++;
        figureSprite.Material = Armour;
        var burst = PieceBurst.Around(this, PieceBurst.ArmorBreak);
        try
        {
            await MotionPhase(burst.Duration, t =>
            {
                var age = burst.Duration * t;
                burst.Draw(age);
                figureSprite.Values.Set("_DissolveAmount", Math.Clamp((age - 0.035f) / 0.3f, 0, 1));
                figureSprite.Values.Set("_Flash", age < 0.07f ? 0.85f : 0);
                var shake = age < 0.14f ? MathF.Round(MathF.Sin(95 * age)) : 0;
                figureSprite.Node.LocalPosition = new Vector3(shake / Sprite.ArtPixelsPerUnit, 0, 0);
            });
        }
        finally
        {
            burst.Node.Destroy();
            _surfaceOwners--;
            if (this.Exists())
            {
                figureSprite.Values.Remove("_DissolveAmount");
                figureSprite.Values.Remove("_Flash");
                Stretch(0);
                TakeLook();
            }
        }
    }
}
