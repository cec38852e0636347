using Engine.Net;

namespace Torvane;

public partial struct RequestGetOnlineCharacterDataMessage : INetRecord
{
    public string characterId;

    public readonly void Serialize(NetWriter writer) => writer.WriteString(characterId);

    public void Deserialize(NetReader reader) => characterId = reader.ReadString();
}

public partial class ResponseGetOnlineCharacterDataMessage : ResponseMessageWithData
{
    public PlayerCharacterData character = new();

    protected override void WriteData(NetWriter writer) => writer.WriteRecord(character);

    protected override void ReadData(NetReader reader) => character = reader.ReadRecord<PlayerCharacterData>();
}
