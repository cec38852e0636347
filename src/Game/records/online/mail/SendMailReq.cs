/*
 * Carries a mail to its receiver, with the receiver's id written ahead of the mail.
 */
using Engine.Net;

namespace Torvane;

public partial struct SendMailReq : IDatabaseRecord
{
    public string? ReceiverId { get; set; }
    public Mail? Mail { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(ReceiverId);
        // Mail must be set before this, since a null one throws.
        Mail!.Serialize(writer);
    }

    public void Deserialize(NetReader reader)
    {
        ReceiverId = reader.ReadString();
        Mail = reader.ReadRecord<Mail>();
    }
}
