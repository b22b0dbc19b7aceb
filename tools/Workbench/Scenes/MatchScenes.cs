using Engine;
using Game;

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
}
