namespace Torvane.MMO;

public enum CentralServerPeerType : byte
{
    MapSpawnServer,
    MapServer,
    InstanceMapServer,
    AllocateMapServer,
}
