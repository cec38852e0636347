using Engine.Net;

namespace Torvane.MMO;

/// <summary>Somebody who is signed in at the central server.</summary>
public struct CentralUserPeerInfo : INetRecord
{
    /// <summary>Of the central server; it isn't sent.</summary>
    public long connectionId;

    public string userId;
    public string accessToken;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(userId);
        writer.WriteString(accessToken);
    }

    public void Deserialize(NetReader reader)
    {
        connectionId = 0;
        userId = reader.ReadString();
        accessToken = reader.ReadString();
    }
}
