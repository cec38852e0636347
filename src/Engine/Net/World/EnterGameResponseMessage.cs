/*
 * Carries a connection id, a scene name and a scene number in that fixed order; a missing name is
 * read back as an empty text.
 */
namespace Engine.Net;

public struct EnterGameResponseMessage : INetRecord
{
    public long connectionId;
    public string serverSceneName;
    public int sceneNumber;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedLong(connectionId);
        writer.WriteString(serverSceneName);
        writer.WritePackedInt(sceneNumber);
    }

    public void Deserialize(NetReader reader)
    {
        connectionId = reader.ReadPackedLong();
        serverSceneName = reader.ReadString();
        sceneNumber = reader.ReadPackedInt();
    }
}
