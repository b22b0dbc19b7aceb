/*
 * Checks that rounds lead to storeys in rising order, that a picture exists for each storey used,
 * and that the hosts have halls of their own. The tests derive lists from Rounds and Characters
 * and compare them as wholes.
 */
using Engine;
using Game.Story;
using Game.UI;
using Xunit;

namespace Game.Tests;

public sealed class CastleTests
{
    /// <summary>A boss is fought on the storey that leads to them, and the way never goes down.</summary>
    [Fact]
    public void Every_battle_has_a_table_of_its_storey()
    {
        var storeys = Rounds.rounds.Select(Rounds.ChapterOf).ToList();
        Assert.Equal([0, 0, 0, 0, 0, 0, 0, 1], storeys[..8]);
        // A list that equals its sorted self never falls.
        Assert.Equal(storeys.Order(), storeys);
        Assert.Equal(7, storeys[^1]);
        Assert.All(storeys, storey => Assert.True(Resources.Exists($"Scenes/Storeys/{storey}.png")));
        // Leading zeros are dropped, and rounds named after somebody have no number.
        Assert.Equal(["", "1", "101", ""], ((string[])[Rounds.INTRO, "Floor 001", "Floor 101", Rounds.ZEZU]).Select(Rounds.FloorNumber));
    }

    [Fact]
    public void Every_host_receives_in_their_own_hall()
    {
        var hosts = Rounds.rounds.Select(Characters.CharacterForRound).OfType<Character>().Distinct().ToList();
        // The picture for null is the general one; hosts who fall back to it are filtered out, so
        // eight different halls must remain.
        Assert.Equal(8, hosts.Select(host => HostsHall.Picture(host)).Where(picture => picture != HostsHall.Picture(null)).Distinct().Count());
    }
}
