/*
 * Opens each listed event map shortly after 18:00 and checks by raycast that its start position
 * and spawn points lie just above the ground.
 */
using Engine.Space;

namespace Events;

public class ArrivalTests : EventTest
{
    [Theory]
    [InlineData("Map02_Ash_Basin_MapInfo")]
    [InlineData("Map03_Storm_Keep_MapInfo")]
    [InlineData("Map04_Dimensional_Bridge_MapInfo")]
    public void NobodyArrivesBelowTheGround(string mapId)
    {
        Open(mapId, new(2027, 3, 3, 18, 1, 0));
        var map = GameInstance.MapInfos[mapId];
        Vector3[] places =
        [
            map.StartPosition, .. (map as BattleRoyaleMapInfo)?.SpawnPoints ?? [], .. (map as CastleWarsMapInfo)?.spawnPoints ?? [],
        ];
        var mask = GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask();
        // The ray falls from height 90 down to -110. A miss gives NaN, which fails the range check
        // too, so a place without ground is reported as well.
        var wrong = places.Select(place =>
            Physics.Raycast(new(place.X, 90, place.Z), new(0, -1, 0), 200, out var hit, mask) ? (place, Height: place.Y - hit.Point.Y)
                : (place, Height: float.NaN))
            .Where(found => found.Height is not (> 0.2f and < 15));
        Assert.Equal([], wrong);
    }
}
