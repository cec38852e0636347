/*
 * Passes only if the local roads tell one line, a count of at least 100 values.
 */
namespace Roads;

public class RoadTests
{
    [Fact]
    public void NothingChangesOnTheWayThatIsNotMeantTo()
    {
        var found = new List<string>();
        using var roads = new LocalRoads(found.Add);
        roads.GoAll();
        Assert.Matches(@"^\d{3,} values$", Assert.Single(found));
    }
}
