/*
 * Carries one member change of a party or guild. The type decides how much of the character
 * follows the socialId: the full record for Add and Update, only its id for Remove, nothing for
 * Clear. Both methods must branch alike, or the reader loses its place in the stream.
 */
using Engine.Net;

namespace Torvane;

/// <summary>One change among the members of a party or guild.</summary>
public partial struct UpdateSocialMemberMessage : INetRecord
{
    public enum UpdateType : byte
    {
        Add = 0,
        Update = 1,
        Remove = 2,
        Clear = 3,
    }

    public UpdateType type;

    /// <summary>The party or guild.</summary>
    public int socialId;

    public SocialCharacterData character;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)type);
        writer.WritePackedInt(socialId);
        if (type is UpdateType.Add or UpdateType.Update)
            character.Serialize(writer);
        else if (type == UpdateType.Remove)
            writer.WriteString(character.id);
    }

    /// <summary>
    /// After Remove only character.id comes from the stream, and after Clear the character field is
    /// not touched.
    /// </summary>
    public void Deserialize(NetReader reader)
    {
        type = (UpdateType)reader.ReadByte();
        socialId = reader.ReadPackedInt();
        if (type is UpdateType.Add or UpdateType.Update)
            character = reader.ReadRecord<SocialCharacterData>();
        else if (type == UpdateType.Remove)
            character = new SocialCharacterData { id = reader.ReadString() };
    }
}
