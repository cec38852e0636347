namespace Torvane.MMO;

/// <summary>A place to come out at.</summary>
public struct InstanceMapWarpingLocation
{
    public string mapName;
    public Vector3 position;
    public bool overrideRotation;
    public Vector3 rotation;
}
