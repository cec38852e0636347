using Engine.Net;

namespace Torvane.MMO;

/// <summary>The hash tells a damaged message from a whole one. Who may register is decided by the link's secret.</summary>
public struct RequestAppServerRegisterMessage : INetRecord
{
    public CentralServerPeerInfo peerInfo;

    /// <summary>In Unix seconds.</summary>
    public long time;

    public string hash;

    public readonly bool ValidateHash() => !string.IsNullOrEmpty(hash) && hash == ClusterServer.GetAppServerRegisterHash(peerInfo.peerType, time);

    public readonly void Serialize(NetWriter writer)
    {
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        writer.WriteRecord(peerInfo);
        writer.WritePackedLong(now);
        writer.WriteString(ClusterServer.GetAppServerRegisterHash(peerInfo.peerType, now));
    }

    public void Deserialize(NetReader reader)
    {
        peerInfo = reader.ReadRecord<CentralServerPeerInfo>();
        time = reader.ReadPackedLong();
        hash = reader.ReadString();
    }
}

public partial class ResponseAppServerRegisterMessage : ResponseMessage;
