using Engine;

namespace Game.UI;

/// <summary>Something that the player has opened over the table. It goes when the battle does, as if the player had left it.</summary>
public interface IOverTable
{
    void Leave();

    /// <summary>Before a screen comes that the player did not ask for, such as a verdict: what lay over it would have its clicks.</summary>
    public static void LeaveAll()
    {
        foreach (var open in Scenes.FindAll<IOverTable>()) open.Leave();
    }
}
