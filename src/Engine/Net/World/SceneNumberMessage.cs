namespace Engine.Net;

/// <summary>Of which scene a client speaks: the server may have gone on to another one, and requests can overtake each other.</summary>
public struct SceneNumberMessage : INetRecord
{
    public int number;

    public readonly void Serialize(NetWriter writer) => writer.WritePackedInt(number);

    public void Deserialize(NetReader reader) => number = reader.ReadPackedInt();
}
