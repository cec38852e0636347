/*
 * Carries the wish for a map from a server to the central one, and from there to a waiting server
 * or a machine; the answer names who serves it. Both directions are written by hand, so fields
 * must be read in the order they are written.
 */
using Engine.Net;

namespace Torvane.MMO;

/// <summary>A map is to be served. An instance has an id, and a place where everybody comes out.</summary>
public struct RequestSpawnMapMessage : INetRecord
{
    public string channelId;
    public string mapName;
    public string instanceId;
    public Vec3 instanceWarpPosition;
    public bool instanceWarpOverrideRotation;
    public Vec3 instanceWarpRotation;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(channelId);
        writer.WriteString(mapName);
        writer.WriteString(instanceId);
        // Without an instance id the record ends after three strings. Deserialize makes the same
        // test on the id it has just read; changed on one side only, everything behind it would be
        // read wrongly.
        if (string.IsNullOrEmpty(instanceId))
            return;
        writer.WriteRecord(instanceWarpPosition);
        writer.WriteBool(instanceWarpOverrideRotation);
        writer.WriteRecord(instanceWarpRotation);
    }

    public void Deserialize(NetReader reader)
    {
        channelId = reader.ReadString();
        mapName = reader.ReadString();
        instanceId = reader.ReadString();
        if (string.IsNullOrEmpty(instanceId))
            return;
        instanceWarpPosition = reader.ReadRecord<Vec3>();
        instanceWarpOverrideRotation = reader.ReadBool();
        instanceWarpRotation = reader.ReadRecord<Vec3>();
    }
}

/// <summary>Who serves it now.</summary>
public partial class ResponseSpawnMapMessage : ResponseMessageWithData
{
    public CentralServerPeerInfo peerInfo;
}
