namespace Torvane;

public partial class PlayerCharacter
{
    public void GetStartMapAndTransform(
        IPlayerCharacterData playerCharacterData, out BaseMapInfo? map, out Vector3 position, out Vector3 rotation)
    {
        (map, position, rotation) = (StartMap, StartPosition, StartRotation);
        var points = CacheStartMapsByCondition;
        if (!points.TryGetValue(playerCharacterData.FactionId, out var own) && !points.TryGetValue(0, out own))
            return;
        var point = own[SharedRandom.Range(0, own.Count)];
        (map, position, rotation) = (point.StartMap, point.StartPosition, point.StartRotation);
    }
}
