/*
 * Holds a letter between sender and receiver, the gold, cash, currencies and items it brings, and
 * whether it was read, claimed or deleted. Serialize sends plain fields one by one and the two
 * lists as text from WriteCurrencies and WriteItems. Deserialize reads in the same order and fills
 * the lists through the matching read methods, so the wire shares its text form with any other
 * user of those methods.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A letter with what it brings. Times are Unix seconds.</summary>
public partial class Mail : INetRecord
{
    public string Id { get; set; } = "";
    public string EventId { get; set; } = "";
    public string SenderId { get; set; } = "";
    public string SenderName { get; set; } = "";
    public string ReceiverId { get; set; } = "";
    public string Title { get; set; } = "";
    public string Content { get; set; } = "";
    public int Gold { get; set; }
    public int Cash { get; set; }
    /// <summary>
    /// Has no setter: the list stays the same object, and ReadCurrencies changes its content in
    /// place. The same goes for Items.
    /// </summary>
    public List<CharacterCurrency> Currencies { get; } = [];
    public List<CharacterItem> Items { get; } = [];
    /// <summary>
    /// The flag and its timestamp are independent properties. Setting one doesn't touch the other,
    /// so a caller changes both, here as for claim and delete.
    /// </summary>
    public bool IsRead { get; set; }
    public long ReadTimestamp { get; set; }
    public bool IsClaim { get; set; }
    public long ClaimTimestamp { get; set; }
    public bool IsDelete { get; set; }
    public long DeleteTimestamp { get; set; }
    public long SentTimestamp { get; set; }

    /// <summary>
    /// Looks at the content alone and not at IsClaim, so a mail that was claimed and still holds
    /// its gold answers true.
    /// </summary>
    public bool HaveItemsToClaim() => Gold != 0 || Cash != 0 || Currencies.Count > 0 || Items.Count > 0;

    public void Serialize(NetWriter writer)
    {
        writer.WriteString(Id);
        writer.WriteString(EventId);
        writer.WriteString(SenderId);
        writer.WriteString(SenderName);
        writer.WriteString(ReceiverId);
        writer.WriteString(Title);
        writer.WriteString(Content);
        writer.WritePackedInt(Gold);
        writer.WritePackedInt(Cash);
        writer.WriteString(WriteCurrencies());
        writer.WriteString(WriteItems());
        writer.WriteBool(IsRead);
        writer.WritePackedLong(ReadTimestamp);
        writer.WriteBool(IsClaim);
        writer.WritePackedLong(ClaimTimestamp);
        writer.WriteBool(IsDelete);
        writer.WritePackedLong(DeleteTimestamp);
        writer.WritePackedLong(SentTimestamp);
    }

    public void Deserialize(NetReader reader)
    {
        Id = reader.ReadString();
        EventId = reader.ReadString();
        SenderId = reader.ReadString();
        SenderName = reader.ReadString();
        ReceiverId = reader.ReadString();
        Title = reader.ReadString();
        Content = reader.ReadString();
        Gold = reader.ReadPackedInt();
        Cash = reader.ReadPackedInt();
        // The returned list is dropped because it is the mail's own, already filled.
        ReadCurrencies(reader.ReadString());
        ReadItems(reader.ReadString());
        IsRead = reader.ReadBool();
        ReadTimestamp = reader.ReadPackedLong();
        IsClaim = reader.ReadBool();
        ClaimTimestamp = reader.ReadPackedLong();
        IsDelete = reader.ReadBool();
        DeleteTimestamp = reader.ReadPackedLong();
        SentTimestamp = reader.ReadPackedLong();
    }
}
