/*
 * Carries one text, both as the echo request and as its answer.
 */
using Engine.Net;

public struct TextMessage : INetRecord
{
    public string text;

    public readonly void Serialize(NetWriter writer) => writer.WriteString(text);

    public void Deserialize(NetReader reader) => text = reader.ReadString();
}
