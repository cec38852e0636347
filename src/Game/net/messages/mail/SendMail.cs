/*
 * Sends a mail with gold to a receiver given by name, not by id; the reply is a bare
 * ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestSendMailMessage : INetRecord
{
    public string receiverName;
    public string title;
    public string content;
    public int gold;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(receiverName);
        writer.WriteString(title);
        writer.WriteString(content);
        writer.WriteInt(gold);
    }

    /// <summary>
    /// Must read in the order Serialize writes. The three strings carry no labels, so swapping two
    /// of them here would mix up the texts without an error.
    /// </summary>
    public void Deserialize(NetReader reader)
    {
        receiverName = reader.ReadString();
        title = reader.ReadString();
        content = reader.ReadString();
        gold = reader.ReadInt();
    }
}

public partial class ResponseSendMailMessage : ResponseMessage;
