/*
 * Carries the few fields of a mail that a list needs, without its text or what it brings.
 * Serialize and Deserialize must keep the same field order.
 */
using Engine.Net;

namespace Torvane;

/// <summary>What a mailbox shows of a mail before it is opened.</summary>
public partial class MailListEntry : INetRecord
{
    public string Id { get; set; } = "";
    public string SenderName { get; set; } = "";
    public string Title { get; set; } = "";
    /// <summary>
    /// IsRead and IsClaim travel without the times that Mail keeps beside them.
    /// </summary>
    public bool IsRead { get; set; }
    public bool IsClaim { get; set; }
    public long SentTimestamp { get; set; }

    public void Serialize(NetWriter writer)
    {
        writer.WriteString(Id);
        writer.WriteString(SenderName);
        writer.WriteString(Title);
        writer.WriteBool(IsRead);
        writer.WriteBool(IsClaim);
        writer.WritePackedLong(SentTimestamp);
    }

    public void Deserialize(NetReader reader)
    {
        Id = reader.ReadString();
        SenderName = reader.ReadString();
        Title = reader.ReadString();
        IsRead = reader.ReadBool();
        IsClaim = reader.ReadBool();
        SentTimestamp = reader.ReadPackedLong();
    }
}
