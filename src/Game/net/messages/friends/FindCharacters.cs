using Engine.Net;

namespace Torvane;

public partial struct RequestFindCharactersMessage : INetRecord
{
    public string characterName;

    public readonly void Serialize(NetWriter writer) => writer.WriteString(characterName);

    public void Deserialize(NetReader reader) => characterName = reader.ReadString();
}

public partial class ResponseSocialCharacterListMessage : ResponseMessageWithData
{
    public List<SocialCharacterData> characters = [];

    protected override void WriteData(NetWriter writer) => writer.WriteList(characters);

    protected override void ReadData(NetReader reader) => characters = reader.ReadList<SocialCharacterData>();
}
