namespace Engine.Net;

/// <summary>Writes its fields in a fixed order and reads them back in the same one. Classes and structs can be records.</summary>
public interface INetRecord
{
    void Serialize(NetWriter writer);

    void Deserialize(NetReader reader);
}
