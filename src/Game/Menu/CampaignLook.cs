using Engine;

namespace Game.Menu;

/// <summary>A campaign that has reached the top of the ladder flickers; one that has left the court shines.</summary>
internal static class CampaignLook
{
    private static readonly Material Glitch = new("UI/ButtonGlitch"), Finale = new("UI/ButtonFinale");

    public static void Apply(Button button, bool completed, bool escaped)
    {
        if (button.Target is Image surface) surface.Material = escaped ? Finale : completed ? Glitch : null;
    }

    /// <summary>For the way to all campaigns: the one that has come furthest counts.</summary>
    public static void ApplyFurthest(Button button)
    {
        var campaigns = Enumerable.Range(0, SaveSlotManager.SlotCount).Select(SaveSlotManager.GetSlotProgressionStatus).ToList();
        Apply(button, campaigns.Exists(campaign => campaign?.completedLoopOnce == true), campaigns.Exists(campaign => campaign?.escaped == true));
    }
}
