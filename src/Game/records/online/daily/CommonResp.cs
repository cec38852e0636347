/*
 * Reports success or an error on the wire, where success costs only the flag and an error adds its
 * text.
 */
using Engine.Net;

namespace Torvane;

public partial class CommonResp : IDatabaseRecord
{
    public bool IsError;

    /// <summary>Travels only with an error.</summary>
    public string? Message;

    public void Serialize(NetWriter writer)
    {
        writer.WriteBool(IsError);
        if (IsError)
            writer.WriteString(Message);
    }

    public void Deserialize(NetReader reader)
    {
        // The flag decides whether text follows; after false, Message keeps whatever it held
        // before.
        IsError = reader.ReadBool();
        if (IsError)
            Message = reader.ReadString();
    }
}
