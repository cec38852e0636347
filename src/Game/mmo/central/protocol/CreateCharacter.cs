using Engine.Net;

namespace Torvane.MMO;

public struct RequestCreateCharacterMessage : INetRecord
{
    public string characterName;
    public int entityId;
    public int dataId;
    public int factionId;
    public IList<CharacterDataBoolean> publicBools;
    public IList<CharacterDataInt32> publicInts;
    public IList<CharacterDataFloat32> publicFloats;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(characterName);
        writer.WriteInt(entityId);
        writer.WriteInt(dataId);
        writer.WriteInt(factionId);
        writer.WriteList(publicBools);
        writer.WriteList(publicInts);
        writer.WriteList(publicFloats);
    }

    public void Deserialize(NetReader reader)
    {
        characterName = reader.ReadString();
        entityId = reader.ReadInt();
        dataId = reader.ReadInt();
        factionId = reader.ReadInt();
        publicBools = reader.ReadList<CharacterDataBoolean>();
        publicInts = reader.ReadList<CharacterDataInt32>();
        publicFloats = reader.ReadList<CharacterDataFloat32>();
    }
}

public partial class ResponseCreateCharacterMessage : ResponseMessage;
