/*
 * Tells the central server about a player on a map; only Online news is passed on to other
 * servers. The type goes first because it decides how much of the character follows, so Serialize
 * and Deserialize have to agree case by case.
 */
using Engine.Net;

namespace Torvane.MMO;

/// <summary>Who came to a map, left it, or how he is.</summary>
public struct UpdateUserCharacterMessage : INetRecord
{
    /// <summary>
    /// The numbers go over the wire: Add is 0, Remove 1, Online 2. A new kind belongs at the end.
    /// </summary>
    public enum UpdateType : byte
    {
        Add,
        Remove,
        Online,
    }

    public UpdateType type;
    public SocialCharacterData character;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)type);
        switch (type)
        {
            case UpdateType.Add:
                character.SerializeWithoutHpMp(writer);
                break;
            // Two ids are enough to take him out; the receiver finds the other fields unset.
            case UpdateType.Remove:
                writer.WriteString(character.id);
                writer.WriteString(character.userId);
                break;
            case UpdateType.Online:
                character.Serialize(writer);
                break;
        }
    }

    public void Deserialize(NetReader reader)
    {
        type = (UpdateType)reader.ReadByte();
        // An unknown type reads nothing further and leaves the character as it was.
        switch (type)
        {
            case UpdateType.Add:
                character.DeserializeWithoutHpMp(reader);
                break;
            case UpdateType.Remove:
                character.id = reader.ReadString();
                character.userId = reader.ReadString();
                break;
            case UpdateType.Online:
                character.Deserialize(reader);
                break;
        }
    }
}
