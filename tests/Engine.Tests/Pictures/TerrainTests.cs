using System.Numerics;
using Engine;
using Engine.Pictures;

public class TerrainTests : ContentTest
{
    [Fact]
    public void Things_stand_on_the_ground_wherever_they_are_put()
    {
        Open(
            ("Hills", """
                definition Terrain
                size: 60 60
                shapes:
                  - { kind: Flat, at: [10 10], radius: 6, height: 3 }
                  - { kind: Lake, at: [-15 -15, 0 -15], radius: 3, soft: 4, height: -4, depth: 1.5 }
                """),
            ("Post", "template"),
            ("Farm", """
                template
                + OnGround
                  terrain: @Hills
                > House
                  at: 10 0.5 10
                > Fence
                  + PieceRow
                    terrain: @Hills
                    piece: @Post
                    way: [8 8, 12 8, 12 12]
                """));
        var farm = Assets.Instantiate("Farm")!;
        Assert.Equal(3.5f, farm.Transform.Children[0].Position.Y, 1e-3f);
        var posts = farm.Transform.Children[1].Children;
        Assert.Equal([new Vector2(9, 8), new Vector2(11, 8), new Vector2(12, 9), new Vector2(12, 11)], posts.Select(post => new Vector2(post.Position.X, post.Position.Z)));
        Assert.All(posts, post => Assert.Equal(3, post.Position.Y, 1e-3f));
        // Along its x axis each leads on to the next.
        Assert.Equal(1, posts[2].Right.Z, 1e-3f);
    }

    [Fact]
    public void Water_covers_only_what_lies_lower()
    {
        var ground = new Terrain { size = new Vector2(60, 60), shapes = [new() { kind = TerrainShapeKind.Lake, at = [default], radius = 8, height = -4, depth = 1.5f }] };
        Assert.Equal(-2.5f, ground.FindWater(new Vector3(3, 0, 3)));
        Assert.True(ground.HeightAt(3, 3) < -2.5f);
        Assert.Null(ground.FindWater(new Vector3(20, 0, 0)));
        var reeds = new TerrainPlants { models = [new Model()], count = 40, radius = 16, steepest = 70, onShores = true };
        Assert.NotEmpty(reeds.Grow(ground, 0));
        Assert.All(reeds.Grow(ground, 0), reed => Assert.InRange(reed.Position.Y, -3.1f, -2));
    }
}
