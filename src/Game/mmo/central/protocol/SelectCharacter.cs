using Engine.Net;

namespace Torvane.MMO;

public partial struct RequestSelectCharacterMessage : INetRecord
{
    public string channelId;
    public string characterId;
}

/// <summary>Where the character plays.</summary>
public class ResponseSelectCharacterMessage : ResponseMessage
{
    public string sceneName = "";
    public string networkAddress = "";
    public int networkPort;

    public override void Serialize(NetWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(sceneName);
        writer.WriteString(networkAddress);
        writer.WriteInt(networkPort);
    }

    public override void Deserialize(NetReader reader)
    {
        base.Deserialize(reader);
        sceneName = reader.ReadString();
        networkAddress = reader.ReadString();
        networkPort = reader.ReadInt();
    }
}
