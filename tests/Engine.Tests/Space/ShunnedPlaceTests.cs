/*
 * Checks that a route keeps away from a shunned place that lies on the straight line between its
 * ends, both when the goal can be reached and when it is the top of a rock 3 high.
 */
using System.Numerics;
using Engine.Space;

namespace Engine.Tests.Space;

public class ShunnedPlaceTests : EngineTest
{
    /// <summary>Many a place on a map is a rock, and whoever is sent there is to come as safely to its foot.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void A_route_goes_around_it_even_if_nobody_gets_to_its_end(float height)
    {
        CastTests.Place<BoxCollider>("floor", new Vector3(0, -0.5f, 0), box => box.Size = new Vector3(40, 1, 40));
        if (height > 0)
            CastTests.Place<BoxCollider>("rock", new Vector3(14, height / 2, 0), box => box.Size = new Vector3(3, height, 3));
        var route = new Route { Shunned = { new(Vector3.Zero, 5, 6) } };
        Assert.True(Navigation.FindRoute(new Vector3(-15, 0, 0), new Vector3(14, height, 0), route));
        Assert.Equal(height > 0 ? RouteStatus.Partial : RouteStatus.Complete, route.Status);
        Assert.InRange(Vector3.Distance(route.Corners[^1], new Vector3(14, 0, 0)), 0, 3);
        for (var i = 1; i < route.Corners.Count; i++)
        {
            // Points along each leg are tested, not just the corners, since a leg between two good
            // corners may still cut through the middle.
            for (var share = 0f; share <= 1; share += 0.05f)
                Assert.InRange(Vector3.Lerp(route.Corners[i - 1], route.Corners[i], share).Length(), 4, 20);
        }
    }
}
