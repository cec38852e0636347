namespace Engine.Net;

/// <summary>The version must be the server's; what the game adds follows the record.</summary>
public struct EnterGameMessage : INetRecord
{
    public int packetVersion;

    public readonly void Serialize(NetWriter writer) => writer.WritePackedInt(packetVersion);

    public void Deserialize(NetReader reader) => packetVersion = reader.ReadPackedInt();
}
