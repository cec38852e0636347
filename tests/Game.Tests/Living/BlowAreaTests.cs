/*
 * Checks the shapes in which a blow lands, a circle, an area ahead and a lane, by asking which
 * points they contain. One test compares heights and slopes, the other walks along the traced
 * outline and makes sure that the edge one sees is the edge that counts.
 */
namespace Living;

public class BlowAreaTests
{
    /// <summary>The mark lies on the ground, so whoever stands there is in it, however steep it is. Who stands on a bridge above isn't.</summary>
    [Theory]
    [InlineData(0, 4.4f, 0, true)]
    [InlineData(0.8f, 4.4f, 0, true)]
    [InlineData(-0.8f, 4.4f, 0, true)]
    [InlineData(0.8f, 4.6f, 0, false)]
    [InlineData(0, 1, 3, false)]
    public void A_mark_on_a_slope_is_hit_as_far_as_it_is_seen(float slope, float distance, float above, bool isHit)
    {
        // Both shapes end 4.5 ahead of the origin, so the same rows hold for both. At slope 0.8
        // and distance 4.4 the point lies 3.52 up and is hit, while a point 3 up at distance 1 is
        // not: height counts only in relation to the distance.
        foreach (var area in new[] { BlowArea.Around(Vector3.Zero, 4.5f), BlowArea.Lane(new Vector3(0, 0, -4.5f), Vector3.UnitZ, 1, 9) })
            Assert.Equal(isHit, area.Contains(new Vector3(0, distance * slope + above, distance)));
    }

    [Fact]
    public void The_line_around_a_mark_is_where_the_blow_ends()
    {
        var way = Vector3.Normalize(new Vector3(1, 0, 2));
        foreach (var area in new[] { BlowArea.Around(Vector3.One, 4.5f), BlowArea.Ahead(Vector3.One, way, 3), BlowArea.Lane(Vector3.One, way, 1, 9) })
        {
            for (var turn = 0f; turn < MathF.Tau; turn += 0.1f)
            {
                // Place is relative to the middle, so scaling it by 0.99 and 1.01 gives a point
                // just inside and one just outside.
                var edge = area.Trace(turn, 0).Place;
                Assert.Equal((true, false), (area.Contains(area.Middle + edge * 0.99f), area.Contains(area.Middle + edge * 1.01f)));
            }
        }
    }
}
