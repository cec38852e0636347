using Engine.Net;

namespace Torvane.MMO;

/// <summary>A server of the cluster, as the central server knows it.</summary>
public struct CentralServerPeerInfo : INetRecord
{
    /// <summary>Of the central server; it isn't sent.</summary>
    public long connectionId;

    public CentralServerPeerType peerType;
    public string networkAddress;
    public int networkPort;
    public string channelId;

    /// <summary>The map, or the instance of one.</summary>
    public string refId;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)peerType);
        writer.WriteString(networkAddress);
        writer.WriteInt(networkPort);
        writer.WriteString(channelId);
        writer.WriteString(refId);
    }

    public void Deserialize(NetReader reader)
    {
        connectionId = 0;
        peerType = (CentralServerPeerType)reader.ReadByte();
        networkAddress = reader.ReadString();
        networkPort = reader.ReadInt();
        channelId = reader.ReadString();
        refId = reader.ReadString();
    }
}
