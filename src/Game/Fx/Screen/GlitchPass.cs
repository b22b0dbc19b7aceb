using Engine;

namespace Game.Fx;

/// <summary>Tears the picture into bands, for moments in which the court is not what it seems.</summary>
public static class GlitchPass
{
    private static readonly ScreenPass Pass = new("GlitchEffectPass", new Material("Glitch"), order: 6);

    public static bool Enabled
    {
        get => Pass.Enabled;
        set
        {
            if (!ScreenPass.All.Contains(Pass)) ScreenPass.All.Add(Pass);
            Pass.Enabled = value;
        }
    }
}
