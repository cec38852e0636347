using Engine.Net;

namespace Torvane;

/// <summary>An answer. It begins with what there is to tell the player.</summary>
public abstract class ResponseMessage : INetRecord
{
    public UITextKeys message;

    public virtual void Serialize(NetWriter writer) => writer.WritePackedUShort((ushort)message);

    public virtual void Deserialize(NetReader reader) => message = (UITextKeys)reader.ReadPackedUShort();
}
