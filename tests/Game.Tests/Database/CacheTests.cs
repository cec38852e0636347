/*
 * Checks how LocalDatabaseCache treats the case of names, values that are empty but known, and
 * overlapping changes to one entry. Some of its answers arrive at a later step of the engine loop,
 * so the tests move on with Step or Finish. The test class is created anew for each test, and so
 * is the cache.
 */
namespace Database;

public class CacheTests : EngineTest
{
    private readonly LocalDatabaseCache cache = new();

    [Fact]
    public void NamesAreTakenInAnyCase()
    {
        Assert.True(Finish(cache.AddUsername("Alice")));
        Assert.False(Finish(cache.AddUsername("ALICE")));
        Assert.Equal((true, false), (Finish(cache.ContainsUsername("alice")), Finish(cache.ContainsGuildName("alice"))));
        Assert.Equal((true, false), (Finish(cache.RemoveUsername("aLICE")), Finish(cache.ContainsUsername("Alice"))));
    }

    [Fact]
    public void NothingIsntTheSameAsUnknown()
    {
        var asked = cache.SetUserGold("u1", 0);
        // The value is there after a step and not at once. A gold of 0 then counts as known, while
        // U1 is another user, as ids heed case.
        Assert.False(asked.IsCompleted);
        Step();
        Assert.True(asked.IsCompletedSuccessfully);
        Assert.Equal((true, false), (Finish(cache.GetUserGold("u1")).HasValue, Finish(cache.GetUserGold("U1")).HasValue));
    }

    [Fact]
    public void AChangeOfAMemberKeepsWhatElseHappenedToIt()
    {
        // For an unknown member the change ends at once with false.
        Assert.True(cache.SetSocialCharacterPartyId("a", 5) is { IsCompleted: true, Result: false });
        Finish(cache.SetSocialCharacter(new() { id = "a", level = 1 }));
        // Both changes start before either has finished. If each wrote back a whole copy from its
        // start, the later one would erase the other's id.
        var changes = new[] { cache.SetSocialCharacterPartyId("a", 5), cache.SetSocialCharacterGuildId("a", 6) };
        Assert.Equal([true, true], Finish(Task.WhenAll(changes)));
        var member = Finish(cache.GetSocialCharacter("a")).Value;
        Assert.Equal((1, 5, 6), (member.level, member.partyId, member.guildId));

        // Who was removed meanwhile doesn't come back.
        var (removal, change) = (cache.RemoveSocialCharacter("a"), cache.SetSocialCharacterPartyId("a", 7));
        Finish(Task.WhenAll(removal, change));
        Assert.False(Finish(cache.GetSocialCharacter("a")).HasValue);
    }

    [Fact]
    public void BuildingsAreKnownByChannelAndMap()
    {
        Finish(cache.SetBuilding("a_b", "c", new() { Id = "b1" }));
        // Adds to the buildings already known, so b1 stays beside b2.
        Finish(cache.SetBuildings("a_b", "c", [new() { Id = "b2" }]));
        Assert.Equal(2, Finish(cache.GetBuildings("a_b", "c")).Value.Count());
        // Joined by an underscore, both pairs would read a_b_c; they must not share an entry.
        Assert.False(Finish(cache.GetBuildings("a", "b_c")).HasValue);
        Finish(cache.RemoveBuilding("a_b", "c", "b1"));
        Finish(cache.RemoveBuilding("a_b", "c", "b2"));
        // With its last building gone the map is still known, as one with no buildings.
        // RemoveBuildings forgets it, so the second call finds nothing.
        Assert.Equal((true, true, false),
            (Finish(cache.GetBuildings("a_b", "c")).HasValue, Finish(cache.RemoveBuildings("a_b", "c")), Finish(cache.RemoveBuildings("a_b", "c"))));
    }
}
