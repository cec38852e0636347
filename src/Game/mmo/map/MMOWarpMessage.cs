using Engine.Net;

namespace Torvane.MMO;

/// <summary>The character goes on at another server.</summary>
public struct MMOWarpMessage : INetRecord
{
    public string networkAddress;
    public int networkPort;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(networkAddress);
        writer.WriteInt(networkPort);
    }

    public void Deserialize(NetReader reader)
    {
        networkAddress = reader.ReadString();
        networkPort = reader.ReadInt();
    }
}
