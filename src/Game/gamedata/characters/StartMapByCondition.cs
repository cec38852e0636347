namespace Torvane;

/// <summary>Where new characters of one faction enter the world, or of all that have no place of their own.</summary>
public partial struct StartMapByCondition
{
    public Faction? forFaction;
    public BaseMapInfo? startMap;
    public bool useOverrideStartPosition;
    public Vector3 overrideStartPosition;
    public bool useOverrideStartRotation;
    public Vector3 overrideStartRotation;

    public readonly BaseMapInfo? StartMap => startMap.Exists() ? startMap : GameInstance.MapInfos.Values.FirstOrDefault();

    public readonly Vector3 StartPosition => useOverrideStartPosition ? overrideStartPosition : StartMap?.StartPosition ?? default;

    public readonly Vector3 StartRotation => useOverrideStartRotation ? overrideStartRotation : StartMap?.StartRotation ?? default;
}
