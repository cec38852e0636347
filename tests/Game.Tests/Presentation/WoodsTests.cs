using Engine.Pictures;

namespace Presentation;

public class WoodsTests : GameTest
{
    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void Woods_have_the_trees_that_they_ask_for(string land)
    {
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        var thin = new List<string>();
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            var wood = terrain.plants[i];
            if (wood.tag == "Tree" && wood.Grow(terrain, i).Count is var standing && standing < wood.count * 0.9f)
                thin.Add($"{wood.models[0].Name} at {wood.at}: {standing} of {wood.count}");
        }
        Assert.Empty(thin);
    }
}
