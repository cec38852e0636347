using Engine.Net;

namespace Torvane;

/// <summary>An answer that only says how it went.</summary>
public partial struct ResponseCommonMessage : INetRecord
{
    public UITextKeys message;

    public readonly void Serialize(NetWriter writer) => writer.WritePackedUShort((ushort)message);

    public void Deserialize(NetReader reader) => message = (UITextKeys)reader.ReadPackedUShort();
}
