using Engine;

namespace Game.UI;

/// <summary>The way from one scene to another: one change at a time, whoever presses how often.</summary>
public static class SceneChange
{
    public static void To(string scene)
    {
        if (!Scenes.IsChanging) Scenes.Load(scene);
    }
}
