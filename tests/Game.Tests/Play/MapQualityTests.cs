/*
 * Opens a small made-up map at each quality level and checks what the map switches off and how far
 * the gameplay camera and the haze reach. The level is shared by the whole process, so the test
 * puts the old one back when it is disposed of.
 */
using Engine.Pictures;

namespace Play;

/// <summary>A map suits itself to the machine when it opens.</summary>
public sealed class MapQualityTests : EngineTest
{
    private readonly int before = Quality.Level;

    public override void Dispose()
    {
        Quality.Choose(before);
        base.Dispose();
    }

    [Theory]
    [InlineData(0, 150, 0, false)]
    [InlineData(1, 200, 0.5f, true)]
    [InlineData(2, 1000, 1, true)]
    public void EachLevelHasItsSight(int level, float far, float density, bool isAllThere)
    {
        Quality.Choose(level);
        var around = new GameObject("Sky").Add<Surroundings>();
        (around.HazeStart, around.HazeEnd) = (100, 400);
        var other = new GameObject("Other").Add<Camera>();
        var map = new GameObject("Map").Add<Map01Controller>();
        map.terrain = new GameObject("Ground").Add<TerrainView>();
        map.volume = new GameObject("Glow").Add<Sun>();
        var banner = new GameObject("Banner");
        // The empty entry shows that the map passes over gaps in this list.
        map.notRelevantObjects = [null, banner];
        Step(2);
        Assert.Equal((density, isAllThere, isAllThere), (map.terrain.Detail.DetailDensity, banner.ActiveSelf, map.volume.IsEnabled));
        Assert.Equal(400, other.Far);
        other.GameObject.DestroyNow();
        var camera = new GameObject("GameplayCamera (Clone)").Add<Camera>();
        Step(2);
        // The haze never ends beyond the camera's sight and starts at a quarter of its end: level
        // 1 gives 200 and 50, while level 2 sees 1000 far and keeps 400 and 100.
        Assert.Equal((far, Math.Min(400, far), Math.Min(400, far) / 4), (camera.Far, around.HazeEnd, around.HazeStart));
    }
}
