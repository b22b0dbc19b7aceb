namespace Game;

/// <summary>The rules of a match for two people on one device that reach into other rooms.</summary>
public static partial class HotseatRules
{
    /// <summary>Whether a match's first shop must not offer something this dear. No campaign profile belongs to a match.</summary>
    public static bool OverOpeningBudget(ProfileState profile, int price) => false;
}
