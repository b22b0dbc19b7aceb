/*
 * Reports what a player does with a film as analytics events. The public methods only choose a
 * name and extra fields, and the private Log puts the battle's own fields before them. A film
 * closed before its end is not reported by Watched.
 */
using Orrinvale;

namespace Game.Replay;

/// <summary>What the makers may learn about films, with the player's consent.</summary>
public static class ReelEvents
{
    public static void Offered(VictoryMoment? moment) => Log("reel_offer_view", moment);

    public static void Opened(VictoryMoment? moment) => Log("reel_open", moment);

    public static void Watched(VictoryMoment? moment, bool toTheEnd, string shareLabel)
    {
        if (toTheEnd) Log("reel_complete", moment, ("share_label", shareLabel));
    }

    public static void Delivered(VictoryMoment? moment, bool share, string shareLabel)
    {
        if (share) Log("reel_share", moment, ("share_label", shareLabel));
        else Log("reel_save", moment);
    }

    /// <summary>
    /// Without a battle the fields are "", "" and 0; a battle without a card reports "move".
    /// </summary>
    private static void Log(string name, VictoryMoment? moment, params (string, object)[] more) => AnalyticsSinks.Log(name,
    [
        ("level_name", moment?.roundId ?? ""),
        ("finisher", moment == null ? "" : moment.card?.ToString() ?? "move"),
        ("captured", (long)(moment?.captured ?? 0)),
        .. more,
    ]);
}
