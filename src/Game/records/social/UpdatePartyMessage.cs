/*
 * Carries one change of a party over the network. The type byte goes first because the reader
 * needs it to know which fields follow. Serialize and Deserialize must keep the same order and the
 * same type tests, since nothing in the stream marks a field.
 */
using Engine.Net;

namespace Torvane;

/// <summary>One change of a party. Its type says which fields travel.</summary>
public partial struct UpdatePartyMessage : INetRecord
{
    public enum UpdateType : byte
    {
        Create = 0,
        ChangeLeader = 1,
        Setting = 2,
        Terminate = 3,
        Member = 4,
    }

    public UpdateType type;
    public int id;
    public bool shareExp;
    public bool shareItem;
    public string characterId;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)type);
        writer.WriteInt(id);
        // Create sends the flags and characterId, Setting only the flags, ChangeLeader only
        // characterId, while Terminate and Member end after the id.
        if (type is UpdateType.Create or UpdateType.Setting)
        {
            writer.WriteBool(shareExp);
            writer.WriteBool(shareItem);
        }
        if (type is UpdateType.Create or UpdateType.ChangeLeader)
            writer.WriteString(characterId);
    }

    /// <summary>
    /// Fields that the type doesn't carry are left as they were before the call.
    /// </summary>
    public void Deserialize(NetReader reader)
    {
        type = (UpdateType)reader.ReadByte();
        id = reader.ReadInt();
        if (type is UpdateType.Create or UpdateType.Setting)
        {
            shareExp = reader.ReadBool();
            shareItem = reader.ReadBool();
        }
        if (type is UpdateType.Create or UpdateType.ChangeLeader)
            characterId = reader.ReadString();
    }
}
