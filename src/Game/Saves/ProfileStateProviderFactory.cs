namespace Game;

/// <summary>Gives the keeper of saves for the mode that is about to be played.</summary>
public static class ProfileStateProviderFactory
{
    static ProfileStateProviderFactory() => Engine.Host.Ended += () => stateProviderOverride = null;

    /// <summary>Serves every mode when it is set.</summary>
    public static IProfileStateProvider? stateProviderOverride { get; set; }

    public static IProfileStateProvider CreateProvider() => stateProviderOverride ?? GameArguments.gameMode switch
    {
        GameArguments.Mode.Endless => new Ascension.AscensionProfileStateProvider(),
        GameArguments.Mode.Descent => new DescentProfileStateProvider(),
        GameArguments.Mode.Hotseat => new HotseatProfileStateProvider(),
        _ => new DefaultProfileStateProvider(),
    };
}
