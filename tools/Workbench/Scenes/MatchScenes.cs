using Engine;
using Game;
using Game.Fx;

namespace Workbench;

/// <summary>Battles at a moment worth looking at.</summary>
internal static class MatchScenes
{
    /// <summary>A battle that has just begun.</summary>
    [TestScene("match")]
    private static void Match()
    {
        BattleSetup.Default.Install();
        GameScene.Build();
    }

    [TestScene("spotlights")]
    private static void Spotlights()
    {
        Match();
        new Node("Spotlights").Add<DancingSpotlights>();
    }

    [TestScene("vibrancy")]
    private static void Vibrancy()
    {
        Match();
        new VibrancyPass().Enabled = true;
    }

    [TestScene("glitch")]
    private static void Glitch()
    {
        Match();
        GlitchPass.Enabled = true;
    }
}
