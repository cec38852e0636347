/*
 * Checks that ColliderIntersect can compare boxes at a reduced scale, so that slight overlaps
 * between neighbours are accepted.
 */
using Engine.Space;

namespace Core;

public class FootprintTests : EngineTest
{
    [Fact]
    public void NeighboursMayOverlapALittle()
    {
        var house = Make(Vector3.Zero, 2);
        house.Transform.Rotation = Quaternion.CreateFromYawPitchRoll(MathF.PI / 2, 0, 0);
        var shed = Make(new Vector3(1.4f, 0, 0), 1);
        // The boxes reach 1 and 0.5 towards each other over a distance of 1.4, overlapping by 0.1.
        // At 0.8 the house alone shrinks to 0.8, and 1.3 no longer reaches.
        Assert.True(house.ColliderIntersect(shed, 1));
        Assert.False(house.ColliderIntersect(shed, 0.8f));
        // The comparison must leave the house turned as it was.
        Assert.Equal(MathF.PI / 2, 2 * MathF.Asin(house.Transform.Rotation.Y), 0.001f);
    }

    private static BoxCollider Make(Vector3 position, float size)
    {
        var box = new GameObject("Box").Add<BoxCollider>();
        box.Transform.Position = position;
        box.Size = new Vector3(size);
        return box;
    }
}
