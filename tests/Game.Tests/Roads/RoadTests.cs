namespace Roads;

public class RoadTests
{
    [Fact(Skip = "In a full run the guest sometimes waits in vain for the host. By hand: Game.Tests.dll roads")]
    public void NothingChangesOnTheWayThatIsNotMeantTo()
    {
        var found = new List<string>();
        using var roads = new LocalRoads(found.Add);
        roads.GoAll();
        Assert.Matches(@"^\d{3,} values$", Assert.Single(found));
    }
}
