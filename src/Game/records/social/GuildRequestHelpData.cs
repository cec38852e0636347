/*
 * Describes one request for help in a guild, with who asked, who helped and how far it has come.
 * What is asked for lies in the inherited JSON payload. On the wire an item request sends the bare
 * item id instead of that JSON, and Deserialize builds the payload anew from it.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A member's call for help.</summary>
public partial class GuildRequestHelpData : Payload, INetRecord
{
    public int RequestId { get; set; }

    /// <summary>Who asks.</summary>
    public string CharacterId { get; set; } = "";

    public GuildHelpType GuildHelpType { get; set; }

    /// <summary>The characters who helped, in their order.</summary>
    public List<string> PlayerHelpList { get; set; } = [];

    public DateTime RequestTime { get; set; }
    public bool IsFulfilled { get; set; }
    public bool IsCompleted { get; set; }

    public void Serialize(NetWriter writer)
    {
        writer.WriteInt(RequestId);
        writer.WriteString(CharacterId);
        writer.WriteByte((byte)GuildHelpType);
        writer.WriteBool(IsFulfilled);
        writer.WriteBool(IsCompleted);
        writer.WriteDateTime(RequestTime);
        writer.WriteList(PlayerHelpList);
        // Other kinds send nothing of their payload. An item request without a payload object
        // sends 0, so the reader finds an id in either case.
        if (GuildHelpType == GuildHelpType.Item)
            writer.WriteInt(GetObject<GuildRequestItemPayload>()?.ItemDataId ?? 0);
    }

    public void Deserialize(NetReader reader)
    {
        RequestId = reader.ReadInt();
        CharacterId = reader.ReadString();
        GuildHelpType = (GuildHelpType)reader.ReadByte();
        IsFulfilled = reader.ReadBool();
        IsCompleted = reader.ReadBool();
        RequestTime = reader.ReadDateTime();
        // Appends to the list that is there, which is empty in a new record.
        PlayerHelpList.AddRange(reader.ReadList<string>());
        // Depends on the kind read above, so the kind must come earlier in the stream.
        if (GuildHelpType == GuildHelpType.Item)
            InitPayload(new GuildRequestItemPayload { ItemDataId = reader.ReadInt() });
    }
}
